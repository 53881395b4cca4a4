/*
 * Feeds faulty font lists and damaged font files to the loader and checks that the message names
 * the file and, in Fonts.xml, the line and column. The files are written to a TemplateFolder,
 * which must exist before the fonts are looked up.
 */
using Engine.Assets;
using Engine.Drawing.Text;
using Engine.Testing;

namespace Engine.Tests.Drawing.Text;

public sealed class FontListTests
{
    /// <summary>
    /// Its 36 characters follow the 7 of the Fonts tag, so a Font placed after it starts at column
    /// 44 and its faces attribute at 59.
    /// </summary>
    private const string Face = "<Face name='round' file='some.ttf'/>";

    [TestCase(Face + "<Font name='a' faces='rond' size='20'/>", "(1,59): error: There is no face \"rond\"; near it: round", TestName = "an unknown face")]
    [TestCase(Face + "<Font name='a' faces='round' size='large'/>", "(1,73): error: \"large\" is no number.", TestName = "no number")]
    [TestCase(Face + "<Font name='a' faces='round' size='20' outlin='#ffffff 2'/>", "(1,83): error: A font has no \"outlin\"", TestName = "an unknown attribute")]
    [TestCase("<Face name='round' file='other.ttf'/>", "(1,27): error: There is no file \"other.ttf\".", TestName = "a missing file")]
    public void Mistakes_are_told_with_their_place(string fonts, string message)
    {
        using var folder = new TemplateFolder();
        folder.Write("Fonts.xml", $"<Fonts>{fonts}</Fonts>");
        // An empty file will do: it only has to exist for the expected mistake to be the one that
        // is told.
        folder.Write("some.ttf", "");
        Assert.That(() => new FontList().Find("a"), Throws.TypeOf<ContentException>().With.Message.StartsWith("Fonts.xml" + message));
    }

    [TestCase(7, TestName = "a font file that is no font")]
    [TestCase(30_000, TestName = "a font file of which half is missing")]
    public void Broken_font_files_are_named(int length)
    {
        byte[] torn = new byte[length];
        // The real font is read while a Stage stands, and that Stage is gone before the
        // TemplateFolder is made. ReadExactly throws if the font is shorter than the wanted
        // length.
        using (new Stage())
        using (Stream whole = ContentFiles.Open("fonts/Nunito-ExtraBold.ttf"))
            whole.ReadExactly(torn);

        using var folder = new TemplateFolder();
        folder.Write("torn.ttf", torn);
        Assert.That(() => new FontFile("torn.ttf"), Throws.TypeOf<ContentException>().With.Message.StartsWith("torn.ttf is no font file"));
    }
}
