/*
 * Checks when picture pages are filled, kept, given back and packed together. Show puts a sprite
 * into the scene, RunFrames lets the pages do their work over time, and Seen runs one more frame
 * and takes its pixels. The tests then compare the texture bytes and fills that the headless
 * backend counted, and the picture before and after. The last test needs no stage: it tries the
 * packing of rectangles by itself.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;

namespace Engine.Tests.Assets;

/// <summary>With the game's own pictures.</summary>
public sealed class PicturePagesTests
{
    /// <summary>
    /// Four bytes for each pixel of a square page. TextureBytes divided by this is the number of
    /// pages that exist.
    /// </summary>
    private const long PageBytes = 4L * PicturePages.Side * PicturePages.Side;

    private Stage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new Stage(320, 180) { DrawsEachFrame = true };

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void A_page_stays_while_something_may_show_it_and_comes_back_after_it_was_given_back()
    {
        Image house = Show("A3");
        byte[] first = Seen();
        // A picture that is black throughout has just the bytes 0 and 255, and two of those would
        // be equal without proving anything.
        Assert.That(first, Has.Some.InRange(1, 254), "there is something to see");

        // Far outside the view but still active, so the page must outlive FramesKept. One fill in
        // all shows that it was not dropped and read again.
        house.Transform.LocalPosition = new Vector2(9000, 0);
        RunFrames(PicturePages.FramesKept + 20);
        Assert.That((_stage.Backend.TextureBytes, _stage.Backend.Filled), Is.EqualTo((PageBytes, 1)), "out of view");

        // Once switched off, the house can no longer show its page, which is given back after
        // FramesKept frames. The 20 more are a margin.
        house.Active = false;
        RunFrames(PicturePages.FramesKept + 20);
        Assert.That(_stage.Backend.TextureBytes, Is.Zero, "switched off");

        (house.Active, house.Transform.LocalPosition) = (true, Vector2.Zero);
        // Seen runs a single frame, so the page must be filled again within the very frame that
        // shows the house anew.
        Assert.That(Seen(), Is.EqualTo(first));
    }

    [Test]
    public void A_piece_outside_the_view_is_read_before_it_is_seen()
    {
        Show("A3").Transform.LocalPosition = new Vector2(9000, 0);

        // The house is never in view here, so the one fill can only come from reading ahead.
        RunFrames(PicturePages.FramesOfRound);

        Assert.That(_stage.Backend.Filled, Is.EqualTo(1));
    }

    [Test]
    public void Ground_is_read_ahead_of_the_view_and_takes_the_room_of_what_was_left_behind()
    {
        foreach (Sprite ground in Sprites.InFolder("Island"))
            Show(ground.Name).Transform.LocalPosition = new Vector2(0, 2000);
        Camera.Main.Size = 312;
        byte[] first = Seen();
        RunFrames(PicturePages.FramesOfRound);
        // More than twice as many fills as quads drawn means that pieces beyond the view were read
        // too.
        Assert.That(_stage.Backend.Filled, Is.GreaterThan(2 * _stage.Backend.Drawn.Quads));

        for (int turn = 0; turn < 600; turn++)
        {
            // Two sines of different pace sweep the view over the ground: in 600 turns it swings
            // almost four times sideways and a little more than once up and down.
            Camera.Main.Transform.LocalPosition = new Vector2(2400 * MathF.Sin(turn * 0.04f), 1700 * MathF.Sin(turn * 0.013f));
            _stage.Frame();
        }
        Assert.That(_stage.Backend.Filled, Is.GreaterThan(300));
        // Over 300 fills still fit four pages, so pieces left behind must have made room for new
        // ones.
        Assert.That(_stage.Backend.TextureBytes, Is.EqualTo(4 * PageBytes));

        Camera.Main.Transform.LocalPosition = Vector2.Zero;
        Assert.That(DifferenceTo(first), Is.LessThan(3));
    }

    [Test]
    public void What_stays_after_many_others_have_gone_moves_together()
    {
        List<Image> all = [.. Sprites.InFolder("Building").Select(static sprite => Show(sprite.Name))];
        // One in twenty stays in view and the others go far away, so those that stay are spread
        // through the whole list instead of sitting together at its start.
        for (int i = 0; i < all.Count; i++)
            all[i].Transform.LocalPosition = new Vector2(i % 20 == 0 ? 0 : 9000, 0);
        RunFrames(PicturePages.FramesOfRound);
        Assert.That(_stage.Backend.TextureBytes, Is.AtLeast(3 * PageBytes));
        byte[] first = Seen();

        foreach (Image gone in all.Where(static image => image.Transform.LocalPosition.X > 0))
            gone.Active = false;
        // Long enough for the pieces switched off to be given back, and then for the rest to move
        // onto one page.
        RunFrames(5 * PicturePages.FramesKept);

        Assert.That(_stage.Backend.TextureBytes, Is.EqualTo(PageBytes));
        Assert.That(Seen(), Is.EqualTo(first));
    }

    [Test]
    public void Ground_that_lies_on_a_second_page_moves_to_the_first_once_that_has_room()
    {
        foreach (Sprite ground in Sprites.InFolder("Island"))
            Show(ground.Name).Transform.LocalPosition = new Vector2(0, 2000);
        // A view this wide needs more ground at once than the small one, and so a fifth page.
        Camera.Main.Size = 3000;
        RunFrames(PicturePages.FramesOfRound);
        Assert.That(_stage.Backend.TextureBytes, Is.EqualTo(5 * PageBytes));
        // What is read last, at the east coast, lies on the second page.
        (Camera.Main.Size, Camera.Main.Transform.LocalPosition) = (312, new Vector2(2000, 0));
        byte[] first = Seen();

        // With the small view most of the ground is out of sight and gives up its room, so the
        // fifth page can be emptied and dropped.
        RunFrames(5 * PicturePages.FramesKept);

        Assert.That(_stage.Backend.TextureBytes, Is.EqualTo(4 * PageBytes));
        Assert.That(DifferenceTo(first), Is.LessThan(3));
    }

    [Test]
    public void Rectangles_fill_a_page_without_meeting()
    {
        // The fixed seed gives the same rectangles in each run. Their sides are multiples of 8
        // from 40 to 392.
        var random = new Random(1);
        var room = new FreeRoom(2048, 2048);
        List<Rect> placed = [];
        for (int i = 0; i < 300; i++)
        {
            (int width, int height) = (8 * random.Next(5, 50), 8 * random.Next(5, 50));
            // No place for this one does not end the loop, as a smaller one may still fit.
            if (room.Place(width, height) is not (int x, int y))
                continue;
            var next = new Rect(x, y, width, height);
            Assert.That(placed.Any(next.Touches) || next.Right > 2048 || next.Top > 2048, Is.False);
            placed.Add(next);
        }
        Assert.That(placed.Sum(rect => rect.Width * rect.Height), Is.GreaterThan(0.85 * 2048 * 2048));
    }

    private static Image Show(string sprite)
    {
        Image image = new SceneObject(sprite).Add<Image>();
        (image.Standing, image.Sprite) = (true, Sprites.Get(sprite));
        return image;
    }

    private void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
            _stage.Frame();
    }

    /// <summary>
    /// The largest difference between two bytes at the same place. It runs a frame through Seen, so
    /// calling it also moves time on.
    /// </summary>
    private int DifferenceTo(byte[] picture) => Seen().Zip(picture, static (now, before) => Math.Abs(now - before)).Max();

    private byte[] Seen()
    {
        // The frame must come first, or the picture would miss what the test has changed since the
        // last one.
        _stage.Frame();
        return _stage.Backend.TakePicture().Rgba;
    }
}
