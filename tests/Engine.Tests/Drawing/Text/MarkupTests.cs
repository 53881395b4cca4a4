/*
 * Reads text with tags into signs and compares them with a short notation that Describe writes.
 * Signs in the body font at its own size and without a colour stand bare, other ones stand in
 * brackets behind their font, colour and size, and pictures stand in braces. A tag that was not
 * understood therefore shows up as plain letters in the result.
 */
using System.Buffers.Binary;
using System.Text;
using Engine.Drawing.Text;
using Engine.Testing;

namespace Engine.Tests.Drawing.Text;

public sealed class MarkupTests
{
    private Stage _stage = null!; // Set before each test.

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// A bracket holds the whole style in force, not just the tag that opened last. So c, which is
    /// inside two tags, is expected as [#c03060 40 c], and d drops back to the colour alone.
    /// </summary>
    [TestCase("a<color=#c03060>b<size=40>c</size>d</color>e", "a[#c03060 b][#c03060 40 c][#c03060 d]e", TestName = "tags in tags")]
    [TestCase("<font=title>a</font>b", "[title a]b", TestName = "another font")]
    [TestCase("<font=\"Some Face\" material=\"title\">a</font>", "[title a]", TestName = "of a face and its material the material counts")]
    [TestCase("<font=title><font=\"OleoScript-Bold_BTN\">a</font></font>", "[title a]", TestName = "a name for the letters around it")]
    [TestCase("<sprite name=img_coin> <sprite name=\"img_coin\">", "{img_coin} {img_coin}", TestName = "pictures, with and without quotes")]
    [TestCase("a<br>b\nc", "a\nb\nc", TestName = "line breaks")]
    [TestCase("1 < 2 <b>a</b> <color=pink> <font=titel> <sprite name=coin>", "1 < 2 <b>a</b> <color=pink> <font=titel> <sprite name=coin>", TestName = "what is unknown is shown")]
    [TestCase("a</color>𠮷", "a𠮷", TestName = "an end without a start, and a letter of two characters")]
    public void Tags(string text, string expected)
    {
        Font body = World.Current.Service<FontList>().Get("body");
        Assert.That(Describe(Markup.Read(text, new SignStyle(body, body.Size, null)), body), Is.EqualTo(expected));
    }

    /// <summary>Letters as they are, in brackets with what a tag made of them.</summary>
    private static string Describe(List<Sign> signs, Font usual)
    {
        var described = new StringBuilder();
        string last = "";
        foreach (Sign sign in signs)
        {
            // What equals the body font is left out, so plain text has an empty style and gets no
            // bracket.
            string font = sign.Style.Font == usual ? "" : sign.Style.Font.Name + " ";
            // Packed colours have red in the lowest byte.
            string color = sign.Style.Color is { } own ? $"#{BinaryPrimitives.ReverseEndianness(own.Packed()) >> 8:x6} " : "";
            string size = sign.Style.Size == usual.Size ? "" : $"{sign.Style.Size} ";
            string style = font + color + size;
            // A bracket opens or closes only where the style changes. From b to c above, "]" ends
            // the first one and "[#c03060 40 " begins the next.
            if (style != last)
                described.Append(last.Length > 0 ? "]" : "").Append(style.Length > 0 ? "[" + style : "");
            last = style;
            described.Append(sign.Picture is { } picture ? $"{{{picture.Name}}}" : new Rune(sign.Letter).ToString());
        }
        // A style that lasts to the last sign still has its bracket open here.
        return described.Append(last.Length > 0 ? "]" : "").ToString();
    }
}
