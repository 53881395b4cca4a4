/*
 * Checks how an Image lays its sprite into its rectangle: borders, shadows, filling, tiling,
 * shape, foot and size. PaintedSprite.Make paints sprites from rows of letters, the upper row
 * first, and one letter is ten canvas units, thus one window pixel. SeenAround moves the image
 * onto whole pixels and reads them back as the same letters, so expected pictures can be written
 * like the sprites. Places within a sprite count from its upper left corner.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class ImageTests : DrawingTests
{
    [Test]
    public void A_picture_with_borders_keeps_its_corners()
    {
        Image image = Square("Frame", UI, 0, PaintedSprite.Make(["rggggb", "gwwwwg", "gwwwwg", "gwwwwg", "gwwwwg", "bggggr"], border: new Sides(2, 2, 2, 2)));
        image.RectTransform.Size = new Vector2(90, 60);
        Assert.That(SeenAround(image), Is.EqualTo(new[] { "rgggggggb", "gwwwwwwwg", "gwwwwwwwg", "gwwwwwwwg", "gwwwwwwwg", "bgggggggr" }));

        // Four pixels are just the two borders of 2, so the middle gets no room.
        image.RectTransform.Size = new Vector2(40, 40);
        Assert.That(SeenAround(image), Is.EqualTo(new[] { "rggb", "gwwg", "gwwg", "bggr" }), "no room for the middle");

        // Here borders of 4 pixels share 2, so each window pixel mixes several colours and reads
        // as a question mark.
        image.RectTransform.Size = new Vector2(20, 20);
        Assert.That(SeenAround(image, more: 1), Is.EqualTo(new[] { "....", ".??.", ".??.", "...." }), "corners become smaller");
    }

    [Test]
    public void A_shadow_reaches_beyond_the_rectangle_and_does_not_count()
    {
        // Size 0 leaves the size to the sprite. It is 4 pixels wide and high, but the outermost
        // one at the right and below is shadow, so the rectangle is 30 units and not 40.
        Image image = Square("Button", UI, 0, PaintedSprite.Make(["rrr.", "rrrb", "rrrb", ".bbb"], outside: new Sides(0, 0, 1, 1)));
        Assert.That(image.RectTransform.Size, Is.EqualTo(new Vector2(30, 30)));
        Assert.That(SeenAround(image, more: 1), Is.EqualTo(new[] { ".....", ".rrr.", ".rrrb", ".rrrb", "..bbb" }));
        Assert.That(Picker.Under(Camera.Window.ToScreen(image.Transform.Position + new Vector2(14, -14))), Has.Count.EqualTo(1));
        // The rectangle ends 15 units from its middle, so 16 down is already shadow: seen, but not
        // touched.
        Assert.That(Picker.Under(Camera.Window.ToScreen(image.Transform.Position + new Vector2(14, -16))), Is.Empty);
    }

    /// <summary>
    /// The square is 4 x 4 pixels, so a quarter is one row or column. Around begins at the top and
    /// goes clockwise: 0.25 is the upper right quarter, and 0.75 lacks only the upper left.
    /// </summary>
    [TestCase(FillFrom.Left, 0.5f, "rr..", "rr..", "rr..", "rr..")]
    [TestCase(FillFrom.Right, 0.25f, "...r", "...r", "...r", "...r")]
    [TestCase(FillFrom.Bottom, 0.75f, "....", "rrrr", "rrrr", "rrrr")]
    [TestCase(FillFrom.Top, 0.25f, "rrrr", "....", "....", "....")]
    [TestCase(FillFrom.Top, 1f, "rrrr", "rrrr", "rrrr", "rrrr")]
    [TestCase(FillFrom.Around, 0.25f, "..rr", "..rr", "....", "....")]
    [TestCase(FillFrom.Around, 0.75f, "..rr", "..rr", "rrrr", "rrrr")]
    [TestCase(FillFrom.Around, 0f, "....", "....", "....", "....")]
    public void Filling(FillFrom side, float part, params string[] expected)
    {
        Image image = Square("Bar", UI, 40, PaintedSprite.Make(["r"]));
        (image.Fill, image.FillFrom) = (part, side);
        Assert.That(SeenAround(image), Is.EqualTo(expected));
    }

    [Test]
    public void A_bar_keeps_its_ends_while_it_fills()
    {
        Image image = Square("Bar", UI, 0, PaintedSprite.Make(["rrwwwbb"], border: new Sides(2, 0, 2, 0)));
        image.RectTransform.Size = new Vector2(140, 10);
        // Half of 14 pixels is 7, and the bar is laid out anew in that width: 2 for each end and 3
        // between. Cutting it off instead would lose the blue end.
        image.Fill = 0.5f;
        Assert.That(SeenAround(image), Is.EqualTo(new[] { "rrwwwbb......." }));

        image.FillFrom = FillFrom.Right;
        Assert.That(SeenAround(image), Is.EqualTo(new[] { ".......rrwwwbb" }));
    }

    [Test]
    public void A_picture_that_keeps_its_shape_is_never_bent()
    {
        Image image = Square("Icon", UI, 40, PaintedSprite.Make(["rr"]));
        image.KeepShape = true;
        // Twice as wide as high, the sprite becomes 40 x 20 units in the square of 40, centred
        // with one empty row above and below.
        Assert.That(SeenAround(image), Is.EqualTo(new[] { "....", "rrrr", "rrrr", "...." }));
    }

    [Test]
    public void A_fitted_figure_fills_the_rectangle_without_the_room_around_it()
    {
        // The body is the 4 x 4 pixels from the second column on. It is fitted to the 40 units,
        // and the empty columns and row around it fall outside.
        Image image = Square("Icon", UI, 40, PaintedSprite.Make([".rrgg..", ".rrgg..", ".bbww..", ".bbww..", "......."], body: new Rect(1, 0, 4, 4)));
        image.FitsFigure = true;
        Assert.That(SeenAround(image), Is.EqualTo(new[] { "rrgg", "rrgg", "bbww", "bbww" }));
    }

    [Test]
    public void A_figure_fills_from_its_own_edge_and_not_from_its_shadow()
    {
        Image image = Square("Sketch", UI, 0, PaintedSprite.Make(["r", "r", "r", "r", "b", "b"], body: new Rect(0, 0, 1, 4)));
        (image.Fill, image.FillFrom) = (0.5f, FillFrom.Bottom);
        // Half of the body's 4 rows is 2, and the shadow below stays whole. Half of all 6 rows
        // would have left a single red one.
        Assert.That(SeenAround(image), Is.EqualTo(new[] { ".", ".", "r", "r", "b", "b" }));
    }

    [Test]
    public void A_tiled_picture_is_repeated_from_the_lower_left()
    {
        Image image = Square("Sea", UI, 50, PaintedSprite.Make(["rg", "bw"]));
        image.RectTransform.Size = new Vector2(50, 30);
        image.Tiled = true;
        // Five by three pixels do not hold whole tiles. Counting from the lower left, the cut
        // tiles are at the right and the top.
        Assert.That(SeenAround(image), Is.EqualTo(new[] { "bwbwb", "rgrgr", "bwbwb" }));
    }

    [Test]
    public void What_the_page_left_out_is_empty()
    {
        // Of a picture of 4 x 4 only 2 x 2 pixels were worth keeping.
        Sprite cut = PaintedSprite.Make(["rg", "bw"], shown: new Rect(1, 0, 2, 2));
        // The size of 4 x 4 makes the image lay out the whole picture, with the kept pixels at
        // their old place in it.
        Image image = Square("Piece", UI, 40, new Sprite("Cut", new Vector2(4, 4), cut.Shown, cut.Patches));
        Assert.That(SeenAround(image), Is.EqualTo(new[] { ".rg.", ".bw.", "....", "...." }));

        (image.Fill, image.FillFrom) = (0.5f, FillFrom.Left);
        // Filling is measured on the whole picture: half of 4 columns is 2, of which the first is
        // empty and only the second has pixels.
        Assert.That(SeenAround(image), Is.EqualTo(new[] { ".r..", ".b..", "....", "...." }));

        (image.Fill, image.FillFrom) = (0.25f, FillFrom.Around);
        Assert.That(SeenAround(image), Is.EqualTo(new[] { "..g.", "..w.", "....", "...." }));
    }

    [Test]
    public void A_standing_picture_has_its_foot_in_its_place_whatever_it_shows()
    {
        var image = new SceneObject("Piece", UI).Add<Image>();
        image.Standing = true;
        image.Sprite = PaintedSprite.Make([".w.", ".w.", "rgb"], foot: new Vector2(1, 2));
        // The image stands at pixel 96, 54, the middle of the window. The foot is 1 from the left
        // and 2 from the top, so two rows stand above that line, one hangs below, and the sprite
        // begins at 95.
        Assert.That(Seen(94, 52, 4, 4), Is.EqualTo(new[] { "..w.", "..w.", ".rgb", "...." }));

        image.Sprite = PaintedSprite.Make(["w", "w"], foot: new Vector2(0, 2));
        Assert.That(Seen(94, 52, 4, 4), Is.EqualTo(new[] { "..w.", "..w.", "....", "...." }));
    }

    [Test]
    public void Without_a_size_it_has_that_of_its_sprite()
    {
        Sprite small = PaintedSprite.Make(["r"]);
        Sprite large = PaintedSprite.Make(["rr", "rr", "rr"]);
        var image = new SceneObject("Icon", UI).Add<Image>();
        image.Sprite = small;
        image.Sprite = null;
        // The size was only ever taken from a sprite, so it follows the new one, even with none in
        // between.
        image.Sprite = large;
        Assert.That(image.RectTransform.Size, Is.EqualTo(new Vector2(20, 30)));

        image.RectTransform.Size = new Vector2(62, 62);
        image.Sprite = small;
        Assert.That(image.RectTransform.Size, Is.EqualTo(new Vector2(62, 62)));

        image.SetNativeSize();
        // SetNativeSize counts as setting a size: it takes 10 x 10 from the small sprite, and the
        // large one no longer changes it.
        image.Sprite = large;
        Assert.That(image.RectTransform.Size, Is.EqualTo(new Vector2(10, 10)));
    }

    /// <summary>What one sees in the rectangle of an image, and so many pixels around it.</summary>
    private string[] SeenAround(Image image, int more = 0)
    {
        Vector2 size = image.RectTransform.Size;
        // With its lower left corner in the middle, where a pixel begins.
        image.Transform.LocalPosition = size / 2;
        // Ten units are a pixel, and 96, 54 is the middle of the window. An image of 30 x 30 with
        // one more pixel around it is read from 95, 53 as 5 x 5.
        return Seen(96 - more, 54 - more, (int)(size.X / 10) + (2 * more), (int)(size.Y / 10) + (2 * more));
    }
}
