using Engine.Assets;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class LookTests : DrawingTests
{
    [TestCase("Gray", "#4c4c4c", TestName = "red without its colour")]
    [TestCase("GrayBuilding", "#363639", TestName = "greyed, then tinted")]
    public void Named_looks_change_what_is_seen(string name, string expected)
    {
        Image image = Square("Piece", UI, 200, PaintedSprite.Make(["r"]));
        image.Look = Look.Named(name);
        Assert.That(Seen(), Is.EqualTo(expected));
        image.Look = null;
        Assert.That(Seen(), Is.EqualTo("#ff0000"));
    }

    [Test]
    public void An_unknown_look_is_named_with_its_neighbours() =>
        Assert.That(() => Look.Named("Grey"), Throws.ArgumentException.With.Message.Contains("Gray"));

    [TestCase("<Look name='A' gray='1'/>", "(1,24)", TestName = "an unknown attribute")]
    [TestCase("<Look name='A' tint='red'/>", "(1,24)", TestName = "no colour")]
    [TestCase("<Look grey='1'/>", "(1,10)", TestName = "no name")]
    public void Mistakes_are_told_with_their_place(string look, string place)
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-styles-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "Styles.xml"), $"<Styles>{look}</Styles>");
            World.Current.Folders = new GameFolders("", "", folder);
            Assert.That(() => Look.Named("A"), Throws.TypeOf<ContentException>().With.Message.StartsWith("Styles.xml" + place));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
