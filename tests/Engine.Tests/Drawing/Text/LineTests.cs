/*
 * Breaks text into lines at a given width and compares the result with the expected lines, joined
 * by a bar. Both tests go through Broken, which builds the signs of the text, breaks them and
 * hands each line to Letters to become a string again. Lines_end fills each line as far as it
 * goes, while Centred_lines_are_balanced asks for lines of similar length.
 */
using System.Text;
using Engine.Drawing.Text;
using Engine.Testing;

namespace Engine.Tests.Drawing.Text;

public sealed class LineTests
{
    private Stage _stage = null!; // Set before each test.

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    // The width is that of the text behind it.
    [TestCase("One two three", "One two", "One two|three", TestName = "at spaces, which hang beyond the edge")]
    [TestCase("Wetterfahnenhalterung ist da", "Wetter", "Wetterfahnenhalterung|ist da", TestName = "never inside a word")]
    [TestCase("把铲子拖到东西上", "把铲子", "把铲子|拖到东|西上", TestName = "Chinese between any two characters")]
    [TestCase("把铲子，拖到", "把铲子", "把铲|子，拖|到", TestName = "no line begins with a comma")]
    [TestCase("Tu es prête ?", "Tu es prête", "Tu es|prête ?", TestName = "nor with a question mark after a space")]
    [TestCase("Tu es prête\u202f?", "Tu es prête", "Tu es|prête\u202f?", TestName = "nor at the narrow space that French has there")]
    [TestCase("a\n\nb", "a", "a||b", TestName = "its own breaks")]
    public void Lines_end(string text, string width, string expected) => Assert.That(Broken(text, width, balances: false), Is.EqualTo(expected));

    /// <summary>
    /// Filled greedily, the first case would leave "kept." alone on the second line. Balanced,
    /// "Everything is" moves down to join it, though the first line had room.
    /// </summary>
    [TestCase("Close the map for today? Everything is kept.", "Close the map for today? Everything is", "Close the map for today?|Everything is kept.", TestName = "no word is left alone")]
    [TestCase("aa bb cc dd\nee ff gg hh ii jj", "ee ff gg hh ii", "aa bb cc dd|ee ff gg|hh ii jj", TestName = "each paragraph by itself")]
    [TestCase("把铲子拖到东西。", "把铲子拖到东", "把铲子拖|到东西。", TestName = "in Chinese")]
    [TestCase("Wetterfahnenhalterung da", "Wetter", "Wetterfahnenhalterung|da", TestName = "beside a word that is too long")]
    public void Centred_lines_are_balanced(string text, string width, string expected) => Assert.That(Broken(text, width, balances: true), Is.EqualTo(expected));

    private static string Broken(string text, string width, bool balances)
    {
        Font body = World.Current.Service<FontList>().Get("body");
        var style = new SignStyle(body, body.Size, null);
        var lines = new TextLines(text, style);
        // The width is measured in the same style as the text, so the cases hold whatever the
        // font's letters measure.
        lines.Break(new TextLines(width, style).FullWidth, balances);
        return string.Join('|', lines.Lines.ToArray().Select(line => Letters(lines, line)));
    }

    /// <summary>
    /// The spaces that hang beyond the edge still belong to the line, so they are trimmed before
    /// comparing.
    /// </summary>
    private static string Letters(TextLines lines, Line line) =>
        string.Concat(lines.Signs[line.First..line.End].ToArray().Select(sign => new Rune(sign.Letter))).TrimEnd();
}
