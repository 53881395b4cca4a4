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
    public void Lines_end(string text, string width, string expected)
    {
        Font body = World.Current.Service<FontList>().Get("body");
        var style = new SignStyle(body, body.Size, null);
        var lines = new TextLines(text, style);
        lines.Break(new TextLines(width, style).FullWidth);
        Assert.That(string.Join('|', lines.Lines.ToArray().Select(line => Letters(lines, line))), Is.EqualTo(expected));
    }

    private static string Letters(TextLines lines, Line line) =>
        string.Concat(lines.Signs[line.First..line.End].ToArray().Select(sign => new Rune(sign.Letter))).TrimEnd();
}
