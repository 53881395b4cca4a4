/*
 * Checks scrolling by finger, wheel, code and scrollbar. The list shows 400 units of rows that are
 * 1000 high, so it can travel 600: the Y of the rows is 200 at the top and 800 at the bottom, and
 * it grows as the rows move up. Most tests act through the finger helpers of TouchTests and then
 * read that Y, running the stage for a while where springing or gliding has to settle.
 */
using System.Numerics;
using Engine.Testing;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class ScrollViewTests : TouchTests
{
    // The rows hang 300 below the middle of the window.
    private const float Raised = 300;

    private ScrollView _list = null!;
    private RectTransform _rows = null!;

    [SetUp]
    public void MakeList()
    {
        _list = Box("list", Window, 0, 0, 600, 400).Host.Add<ScrollView>();
        // Once the pivot is at the upper edge, 200 is the height of that edge and matches the top
        // of the list. The middle of the rows is then at 200 - 500 = -300, which Raised makes up
        // for.
        _rows = Box("rows", _list.Host, 0, 200, 600, 1000);
        _rows.Pivot = new Vector2(0.5f, 1);
        _list.Content = _rows;
    }

    [Test]
    public void Pressing_a_button_and_dragging_the_list_is_no_click()
    {
        int clicks = 0;
        Box("button", _rows.Host, 0, Raised, 200, 100).Host.Add<Button>().Clicked = () => clicks++;
        Press(0, 0);
        MoveTo(0, 50);
        // Back within the reach of a click, but the drag has begun at 50 and stays one. The rows
        // follow the finger exactly, to 200 + 10, and the button hears no click.
        MoveTo(0, 10);
        Assert.That(_rows.AnchoredPosition.Y, Is.EqualTo(210));
        Release(0, 10);
        Assert.That(clicks, Is.Zero);
    }

    /// <summary>
    /// The first move decides which view gets the drag, and the later bend cannot change it: after
    /// -100, 10 the 200 upwards move nothing. With 60, 60 neither direction is longer, and the list
    /// wins.
    /// </summary>
    [TestCase(-100, 10, 0, -100, 0, TestName = "sideways the strip")]
    [TestCase(-100, 10, 200, -100, 0, TestName = "sideways the strip, also when the drag bends")]
    [TestCase(10, 100, 0, 0, 100, TestName = "upwards the list")]
    [TestCase(60, 60, 0, 0, 60, TestName = "exactly 45 degrees is upwards")]
    public void A_drag_moves_one_of_two_nested_views(float x, float y, float bend, float strip, float list)
    {
        var inner = Box("strip", _rows.Host, 0, Raised, 600, 200).Host.Add<ScrollView>();
        (inner.Horizontal, inner.Vertical) = (true, false);
        // The items are 1200 wider than the strip, so a move of 100 sideways stays clear of its
        // ends.
        inner.Content = Box("items", inner.Host, 0, 0, 1800, 200);

        Press(0, 0);
        MoveTo(x, y);
        MoveTo(x, y + bend);
        Assert.That(inner.Content.AnchoredPosition.X, Is.EqualTo(strip).Within(1e-3f));
        Assert.That(_rows.AnchoredPosition.Y - 200, Is.EqualTo(list).Within(1e-3f));
    }

    [Test]
    public void What_does_not_scroll_leaves_the_drag_to_the_view_around_it()
    {
        var inner = Box("short", _rows.Host, 0, Raised, 600, 200).Host.Add<ScrollView>();
        // Content of 600 × 100 fits into the view of 600 × 200, so there is nothing to scroll and
        // the drag passes to the list.
        inner.Content = Box("items", inner.Host, 0, 0, 600, 100);
        Drag(Vector2.Zero, new Vector2(0, 50));
        // Not an exact 250, because the list may already glide on when the finger lifts.
        Assert.That(_rows.AnchoredPosition.Y, Is.GreaterThanOrEqualTo(250));
        Assert.That(inner.Content.AnchoredPosition, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void A_position_is_read_and_set_from_the_bottom_to_the_top()
    {
        var heard = new List<Vector2>();
        _list.Changed = heard.Add;
        Assert.That(_list.Position, Is.EqualTo(new Vector2(0, 1)));

        _list.Position = Vector2.Zero;
        // Setting the same position again must not be reported: Changed is heard once.
        _list.Position = Vector2.Zero;
        Assert.That(_rows.AnchoredPosition, Is.EqualTo(new Vector2(0, 800)));
        Assert.That(heard, Is.EqualTo(new[] { Vector2.Zero }));

        // The rows are now shorter than the list, so no position but the top makes sense, and the
        // list has to return there by itself.
        _rows.SizeDelta = new Vector2(600, 100);
        Stage.Run(1);
        Assert.That(_rows.BoundsIn(_list.Transform).Top, Is.EqualTo(200).Within(1e-3f), "what fits goes back to the top");
    }

    /// <summary>
    /// The finger pulls down by 200 from the top. The elastic edge lets the rows follow by 40 to
    /// 100 and then brings them back to 200, the hard one by nothing, and without an edge they stay
    /// at 200 - 200 = 0.
    /// </summary>
    [TestCase(ScrollEdge.Elastic, 200, 40, 100, TestName = "an elastic edge gives way and springs back")]
    [TestCase(ScrollEdge.Hard, 200, 0, 0, TestName = "a hard edge stops")]
    [TestCase(ScrollEdge.Free, 0, 200, 200, TestName = "without an edge it stays where it was put")]
    public void At_its_edge(ScrollEdge edge, float rest, float atLeast, float atMost)
    {
        _list.Edge = edge;
        Press(0, 0);
        MoveTo(0, -200);
        Assert.That(200 - _rows.AnchoredPosition.Y, Is.InRange(atLeast, atMost));
        // The finger rests before it lifts, so the release adds no glide to what is measured.
        Stage.Run(0.5f);
        Release(0, -200);
        Stage.Run(1);
        Assert.That(_rows.AnchoredPosition.Y, Is.EqualTo(rest).Within(1));
    }

    [Test]
    public void It_glides_on_in_real_time_until_a_finger_catches_it()
    {
        int clicks = 0;
        var button = Box("button", _rows.Host, 0, 0, 0, 0).Host.Add<Button>();
        button.RectTransform.Fill();
        button.Clicked = () => clicks++;
        // Leaves a long way to glide, so that the list does not stop at its end before it is
        // caught.
        _rows.SizeDelta = new Vector2(600, 9000);
        // Stops game time. The glide has to go on regardless.
        Time.Scale = 0;
        Drag(Vector2.Zero, new Vector2(0, 100));
        float released = _rows.AnchoredPosition.Y;
        Stage.Run(0.2f);
        float gliding = _rows.AnchoredPosition.Y;
        Assert.That(gliding, Is.GreaterThan(released + 50));

        // This click only catches the gliding list. The button that fills the rows must not hear
        // it, but it hears the next one, made at rest.
        Click(0, 0);
        Stage.Run(0.2f);
        Assert.That(_rows.AnchoredPosition.Y, Is.EqualTo(gliding).Within(0.1f));
        Assert.That(clicks, Is.Zero);
        Click(0, 0);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void The_wheel_scrolls_and_stops_at_the_edge()
    {
        TurnWheel(-1, 0, 0);
        Stage.Run(1);
        // One notch is worth 120 units, covered over several frames: 200 + 120.
        Assert.That(_rows.AnchoredPosition.Y, Is.EqualTo(320).Within(0.1f));
        Assert.That(Fingers.Pinch, Is.Null);

        // Three notches back would be 360, but only 120 are left to the top. Looking after each
        // frame shows that the rows do not even pass the edge for a moment.
        TurnWheel(3, 0, 0);
        for (int i = 0; i < 60; i++)
        {
            Stage.Frame();
            Assert.That(_rows.AnchoredPosition.Y, Is.GreaterThan(199.9f));
        }
    }

    [Test]
    public void A_drag_that_ends_with_the_window_leaves_the_list_at_rest()
    {
        Press(0, 0);
        MoveTo(0, 100);
        Window.Active = false;
        // The window is off, so this move is lost, and switching it on again neither resumes the
        // drag nor starts a glide: the rows stay at 200 + 100.
        MoveTo(0, 200);
        Window.Active = true;
        Stage.Run(0.5f);
        Assert.That(_rows.AnchoredPosition.Y, Is.EqualTo(300).Within(1e-3f));
    }

    [Test]
    public void A_quiet_frame_with_widgets_makes_no_garbage()
    {
        for (int i = 0; i < 50; i++)
            Box("button", _rows.Host, 0, -i * 20, 200, 20).Host.Add<Button>();
        // Lets the new buttons settle first, so that only quiet frames are measured.
        Stage.Run(2);

        Assert.That(Garbage.Of(() => Stage.Run(1)), Is.Zero);
    }

    [Test]
    public void A_bar_moves_the_list_and_follows_it()
    {
        Scrollbar bar = MakeBar();
        Stage.Frame();
        // 400 of 1000 are seen, and the top of them first.
        Assert.That(bar.Handle!.BoundsIn(bar.Transform).Y, Is.EqualTo(40).Within(0.01f));

        // Taken near its upper end, it stays under the finger.
        Drag(new Vector2(400, 190), new Vector2(400, 70));
        Assert.That(_list.Position.Y, Is.EqualTo(0.5f).Within(1e-3f));
        // Below the handle, which now reaches from -80 to 80. A click on the free part of the bar
        // moves the list as well, here to its very end.
        Click(400, -190);
        Assert.That(_list.Position.Y, Is.Zero);

        _list.Position = Vector2.One;
        Stage.Frame();
        Assert.That(bar.Handle.BoundsIn(bar.Transform).Top, Is.EqualTo(200).Within(0.01f));
    }

    /// <summary>
    /// For 100,000 units of rows the true share would be 400 × 400 / 100,000 = 1.6, too little to
    /// grasp, so the length does not go below 40.
    /// </summary>
    [TestCase(400, 0, TestName = "a bar hides where everything is seen")]
    [TestCase(100_000, 40, TestName = "in an endless list the handle can still be taken")]
    public void The_handle_is_as_long_as_what_is_seen(float rows, float handle)
    {
        Scrollbar bar = MakeBar();
        _rows.Size = new Vector2(600, rows);
        Stage.Frame();
        Assert.That(bar.Handle!.Host.IsActiveInScene ? bar.Handle.Size.Y : 0, Is.EqualTo(handle).Within(0.01f));
    }

    [Test]
    public void A_bar_that_comes_at_the_end_of_a_frame_is_drawn_right()
    {
        Scrollbar bar = MakeBar();
        bar.Host.Active = false;
        // The bar is switched on in the late step of the frame and has had no frame of its own
        // before. Its handle must still have its length of 160 when that frame is over.
        Window.Add<LateOpener>().Opens = bar.Host;
        Stage.Frame();
        Assert.That(bar.Handle!.Size.Y, Is.EqualTo(160).Within(0.01f));
    }

    private Scrollbar MakeBar()
    {
        var bar = Box("bar", Window, 400, 0, 20, 400).Host.Add<Scrollbar>();
        bar.Handle = Box("handle", bar.Host, 0, 0, 0, 0);
        bar.Handle.Fill();
        bar.Scrolls = _list;
        return bar;
    }

    private sealed class LateOpener : Component
    {
        public SceneObject? Opens { get; set; }

        protected override void OnLateFrame() => Opens!.Active = true;
    }
}
