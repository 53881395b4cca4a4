/*
 * Checks what WindowCheck reports about an open window. Each test writes a small window as a
 * template into a temporary content folder, makes it on the stage of that folder and compares the
 * findings. The font is taken from the real content, so the widths of the texts are real ones.
 */
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;

namespace Engine.Tests;

/// <summary>What the check of open windows finds.</summary>
public sealed class WindowCheckTests
{
    private TemplateFolder _content = null!;

    [SetUp]
    public void Begin()
    {
        using var font = new MemoryStream();
        // The content can be opened only while a stage exists. This one is closed again before
        // TemplateFolder brings its own, so the font is kept in memory in between.
        using (new Stage())
        using (Stream file = ContentFiles.Open("fonts/Nunito-ExtraBold.ttf"))
            file.CopyTo(font);
        _content = new TemplateFolder();
        _content.Write("plain.ttf", font.ToArray());
        _content.Write("Fonts.xml", "<Fonts><Face name='plain' file='plain.ttf'/><Font name='body' faces='plain' size='28'/></Fonts>");
    }

    [TearDown]
    public void End() => _content.Dispose();

    [TestCase("<Button name='B' size='200 39'/>", "is too small to be hit: 200 × 39 units")]
    [TestCase("<Button name='B' size='200 60'/><Image size='300 100' touchable='true'/>", "cannot be clicked anywhere: \"Image\" is in front of it")]
    [TestCase("<Button name='B' size='200 60'/><Image size='300 100' at='90 0' touchable='true'/>", "")]
    [TestCase("<Button name='B' size='200 60' anchor='left' at='-10 0'/>", "lies partly outside the window")]
    [TestCase("<Button name='B' anchor='fill'/>", "")]
    [TestCase("<Label name='B' size='60 40' text='Wheelbarrow'/>", "has no room for \"Wheelbarrow\"")]
    [TestCase("<Label name='B' size='150 40' text='Wheelbarrow' smallestSize='6'/>", "")]
    [TestCase("<Label name='B' size='60 40' text='Wheelbarrow' smallestSize='6'/>", "is too small to be read: \"Wheelbarrow\"")]
    [TestCase("<Label name='B' size='200 40' text='Wheelbarrow, wheelbarrow' wrap='true'/>", "has no room for")]
    public void Mistakes(string content, string mistake)
    {
        Make(content);
        // An empty mistake demands no findings at all. Otherwise exactly three findings must
        // contain the text.
        Assert.That(WindowCheck.Look(_content.Stage), mistake.Length == 0 ? Is.Empty : Has.Exactly(3).Contains("Shop/B " + mistake));
    }

    [Test]
    public void A_text_that_nobody_set_is_a_sample()
    {
        // A is given a new text and C holds only "x2". Neither may be listed, which leaves B.
        SceneObject window = Make("<Label name='A' size='400 40' text='Two jars of jam'/><Label name='B' size='400 40' text='Two jars of jam'/><Label name='C' text='x2'/>");
        window.Transform.Child("A")!.Host.Get<Label>()!.Text = "Three jars of jam";
        Assert.That(WindowCheck.SampleTexts(_content.Stage), Is.EqualTo(new[] { "Shop/B still shows the sample text \"Two jars of jam\"" }));
    }

    /// <summary>
    /// Wraps the content in a canvas that fills the screen. The findings call the window Shop,
    /// after its template.
    /// </summary>
    private SceneObject Make(string content)
    {
        _content.Write("Prefabs/Shop.xml", $"<Object anchor='fill' view=''><With><Canvas/></With>{content}</Object>");
        return Templates.Make("Prefabs/Shop");
    }
}
