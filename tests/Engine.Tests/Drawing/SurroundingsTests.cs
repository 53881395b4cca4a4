/*
 * Checks what objects take from those above them: clipping, opacity, locks and the holes of a
 * mask. Seen gives the drawn colour and Front the name of the foremost graphic that takes a touch,
 * so that sight and touch are compared at the same places. Positions are units from the middle of
 * the window. The last test follows ViewWatch, which reports as frames pass and so needs a frame
 * after each move.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class SurroundingsTests : DrawingTests
{
    [Test]
    public void Nothing_below_a_clip_area_is_seen_or_touched_outside_it()
    {
        Image list = Square("List", UI, 300);
        list.Color = new Color(0, 0, 1);
        list.Host.Add<ClipArea>();
        var inner = new SceneObject("Inner", list.Host);
        (inner.Transform as RectTransform)!.Size = new Vector2(200, 1000);
        inner.Transform.LocalPosition = new Vector2(100, 0);
        inner.Add<ClipArea>();
        Square("Row", inner, 1000);

        // The list ends at 150, the inner area begins at 0.
        Assert.That((Seen(-20), Seen(20), Seen(140), Seen(160)), Is.EqualTo(("#0000ff", "#ffffff", "#ffffff", "#000000")));
        Assert.That((Front(-20), Front(20), Front(160)), Is.EqualTo(("List", "Row", "")));

        list.Transform.LocalPosition = new Vector2(0, 500);
        // The clip areas move with the list, so the middle is empty and the row shows at a height
        // of 500.
        Assert.That((Seen(20), Seen(20, 500)), Is.EqualTo(("#000000", "#ffffff")));

        // It may also leave the window, with all that is in it.
        list.Transform.LocalPosition = new Vector2(5000, 0);
        Assert.That(Seen(20), Is.EqualTo("#000000"));
    }

    [Test]
    public void Groups_fade_and_lock_all_below_them()
    {
        Image outer = Square("Outer", UI, 400);
        outer.Color = new Color(1, 0, 0);
        Image inner = Square("Inner", outer.Host);
        var window = outer.Host.Add<CanvasGroup>();
        var part = inner.Host.Add<CanvasGroup>();

        window.Alpha = 0.5f;
        part.Alpha = 0.5f;
        // A quarter of white over half of red.
        Assert.That((Seen(150), Seen()), Is.EqualTo(("#800000", "#a04040")));

        part.Touchable = false;
        Assert.That(Front(0), Is.EqualTo("Outer"));
        // A child cannot undo the lock of a group above it, though its own group is touchable
        // again.
        window.Touchable = false;
        part.Touchable = true;
        Assert.That(Front(0), Is.Empty);

        // A disabled group neither fades nor locks, even with its Alpha and Touchable left as they
        // were.
        window.Enabled = false;
        Assert.That((Front(0), Seen(150)), Is.EqualTo(("Inner", "#ff0000")));
    }

    [Test]
    public void A_lifted_part_still_belongs_to_its_surroundings()
    {
        Image window = Square("Window", UI, 400);
        Image counter = Square("Counter", window.Host);
        counter.Host.Add<CanvasGroup>();
        var canvas = counter.Host.Add<Canvas>();
        canvas.OwnSorting = true;
        // The canvas has been drawn once before the group comes, so the new opacity must reach a
        // canvas that already stands.
        Stage.Frame();

        window.Host.Add<CanvasGroup>().Alpha = 0.5f;
        // The counter is sorted on its own but still fades with the window: 0.5 + 0.5 * 0.5 =
        // 0.75, which is c0.
        Assert.That(Seen(), Is.EqualTo("#c0c0c0"), "white at half opacity, twice");

        canvas.Touchable = false;
        Assert.That(Front(0), Is.EqualTo("Window"));
    }

    [Test]
    public void A_lesson_shows_and_frees_only_what_lies_in_its_holes()
    {
        Square("Board", UI, 2000);
        var mask = new SceneObject("Mask", UI).Add<HoleMask>();
        mask.RectTransform.Fill();
        mask.Color = new Color(0, 0, 1);
        mask.Touchable = true;
        var hole = new SceneObject("Hole", mask.Host).Add<Hole>();
        hole.RectTransform.Size = new Vector2(200, 200);
        hole.Transform.LocalPosition = new Vector2(300, 0);

        // The hole spans 200 to 400, so 300 and 380 show the white board and the others the blue
        // mask.
        Assert.That((Seen(300), Seen(380), Seen(450), Seen()), Is.EqualTo(("#ffffff", "#ffffff", "#0000ff", "#0000ff")));
        // In the hole the touch goes through to the board, although the mask is touchable and
        // fills the window.
        Assert.That((Front(300), Front(0)), Is.EqualTo(("Board", "Mask")));

        hole.Transform.LocalPosition = Vector2.Zero;
        Assert.That((Seen(300), Seen()), Is.EqualTo(("#0000ff", "#ffffff")));
        hole.Enabled = false;
        Assert.That((Seen(), Front(0)), Is.EqualTo(("#0000ff", "Mask")));
    }

    [Test]
    public void A_round_hole_fades_out_widely_and_opens_as_far_as_its_strength()
    {
        Square("Board", UI, 2000);
        var mask = new SceneObject("Mask", UI).Add<HoleMask>();
        mask.RectTransform.Fill();
        mask.Color = new Color(0, 0, 1);
        var hole = new SceneObject("Hole", mask.Host).Add<Hole>();
        hole.RectTransform.Size = new Vector2(400, 200);
        hole.IsRound = true;

        // The hole reaches 200 to each side and 100 up and down. It is fully open at 190 and fully
        // closed at 400 and at a height of 200.
        Assert.That((Seen(190), Seen(400), Seen(0, 200)), Is.EqualTo(("#ffffff", "#0000ff", "#0000ff")));
        // Both points must be a blend: 245 is beyond the rectangle, where the rim is still fading,
        // and the other lies just inside its corner.
        Assert.That(new[] { Seen(245), Seen(195, 95) }, Has.None.AnyOf("#ffffff", "#0000ff"), "the rim, and the corner of its rectangle");

        hole.Strength = 0.5f;
        // Half of the blue stays over the white board, so red and green drop to 80 while blue
        // stays full.
        Assert.That(Seen(), Is.EqualTo("#8080ff"));
    }

    [Test]
    public void A_watch_tells_each_coming_and_going_once()
    {
        string told = "";
        var list = new SceneObject("List", UI);
        (list.Transform as RectTransform)!.Size = new Vector2(400, 400);
        list.Add<ClipArea>();
        var row = new SceneObject("Row", list);
        (row.Transform as RectTransform)!.Size = new Vector2(100, 100);
        var watch = row.Add<ViewWatch>();
        // The list ends at 200 and the row reaches 50 from its middle. With the margin the row
        // counts as in view up to 300, so 290 is in and 310 is out.
        watch.Margin = 50;
        watch.Changed = inView => told += inView ? "in " : "out ";

        MoveTo(0);
        MoveTo(290);
        MoveTo(310);
        MoveTo(250);
        list.Active = false;
        Stage.Frame();
        list.Active = true;
        // No frame runs between the list's return and this move, so no further "in" is told.
        MoveTo(-5000);
        Assert.That(told, Is.EqualTo("in out in out "));

        void MoveTo(float y)
        {
            row.Transform.LocalPosition = new Vector2(0, y);
            Stage.Frame();
        }
    }

    /// <summary>
    /// Gives an empty string where no graphic takes the touch.
    /// </summary>
    private static string Front(float x) =>
        Picker.Under(Camera.Window.ToScreen(new Vector2(x, 0))) is [Graphic front, ..] ? front.Name : "";
}
