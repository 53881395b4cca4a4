/*
 * Checks looks and clip areas by drawing squares and comparing the pixels that Seen reads back.
 * Seen with one or two numbers takes units from the middle of the window, with four it takes
 * pixels from the lower left corner. The last test needs its own styles folder set in
 * World.Current before it calls Look.Named.
 */
using System.Numerics;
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

    /// <summary>
    /// The hue is an angle around the grey axis. At 60 degrees red becomes (2/3, 2/3, -1/3): two
    /// thirds of 255 is aa, and the negative blue ends at 0.
    /// </summary>
    [TestCase(120, "#00ff00")]
    [TestCase(-120, "#0000ff")]
    [TestCase(60, "#aaaa00")]
    public void A_hue_turns_the_colours_of_its_picture_and_of_no_other(float hue, string expected)
    {
        Sprite red = PaintedSprite.Make(["r"]);
        Square("Turned", UI, 400, red).Look = new Look(0, Color.White, Color.Clear, hue);
        Square("Plain", UI, 200, red);
        // 150 lies outside the small plain square but still on the turned one. Both share one
        // sprite, so a hue kept with the sprite would show in the middle.
        Assert.That((Seen(150), Seen()), Is.EqualTo((expected, "#ff0000")));
    }

    [Test]
    public void A_clip_area_can_open_a_part_of_its_rectangle()
    {
        ClipArea clip = new SceneObject("Clip", UI).Add<ClipArea>();
        (clip.RectTransform.Size, clip.Part) = (new Vector2(40), new Rect(0.25f, 0.5f, 0.5f, 0.25f));
        // Forty units are four pixels. The part starts a quarter from the left and half way up,
        // which leaves two pixels in the second row from the top.
        Square("Picture", clip.Host);
        Assert.That(Seen(94, 52, 4, 4), Is.EqualTo(["....", ".ww.", "....", "...."]));
    }

    [Test]
    public void An_unknown_look_is_named_with_its_neighbours() =>
        Assert.That(() => Look.Named("Grey"), Throws.ArgumentException.With.Message.Contains("Gray"));

    /// <summary>
    /// Column 24 is where the second attribute starts, after the 8 characters of the Styles tag;
    /// column 10 is the element's name.
    /// </summary>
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
