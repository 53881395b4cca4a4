/*
 * Checks how finger events become presses, clicks and drags, and which object receives them. The
 * tests queue device events through the helpers of TouchTests, which also run the frame that
 * handles them, and then compare the text a Feeler has logged. Read hands out what was logged
 * since the last Read, so a call in the middle of a test also clears the log for the next step.
 * Places are counted from the middle of the window, where the box lies.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.UI;

namespace Engine.Tests.UI;

/// <summary>Who gets what a finger does.</summary>
public sealed class PointerTests : TouchTests
{
    private RectTransform _box = null!;
    private Feeler _feeler = null!;

    [SetUp]
    public void MakeFeeler()
    {
        // The box reaches from -100 to 100 across and from -50 to 50 upwards. Its parent UIShop is
        // there to be named by PointerEvents.WhoTook.
        _box = Box("box", new SceneObject("UIShop", Window), 0, 0, 200, 100);
        _box.Host.Add<Image>().Touchable = true;
        _feeler = _box.Host.Add<Feeler>();
    }

    [Test]
    public void A_click_may_begin_and_end_within_one_frame()
    {
        Click(0, 0);
        Assert.That(_feeler.Read(), Is.EqualTo("down up click1"));
        Assert.That(PointerEvents.WhoTook, Is.EqualTo("Click: box of UIShop"));
    }

    [TestCase(0.1f, "click2", TestName = "two quick clicks are a double click")]
    [TestCase(0.5f, "click1", TestName = "two slow clicks are two clicks")]
    public void Clicks_are_counted(float pause, string second)
    {
        Click(0, 0);
        Stage.Run(pause);
        // Drops the log of the first click, so that only the second one is judged.
        _feeler.Read();
        Click(5, 5);
        Assert.That(_feeler.Read(), Does.EndWith(second));
    }

    [TestCase(0.2f, 1, false, TestName = "a double click does nothing to what has opened under it")]
    [TestCase(0.6f, 1, true, TestName = "a slow click is meant for what has opened")]
    [TestCase(0.2f, 4, false, TestName = "who hammers has not seen it yet")]
    [TestCase(0.2f, 6, true, TestName = "who hammers on and on has seen it")]
    public void A_run_of_clicks_means_one_thing(float pause, int more, bool isMeant)
    {
        // The first click must meet nothing. The box appears only after it, as a window would that
        // opens under the finger.
        _box.Host.Active = false;
        Click(0, 0);
        _box.Host.Active = true;
        for (int i = 0; i < more; i++)
        {
            // Clearing before each click leaves only the last one to be judged. With a pause of
            // 0.2, four more clicks end about 0.8 seconds after the first and are still ignored,
            // while six end after about 1.2 seconds and get through.
            _feeler.Read();
            Stage.Run(pause);
            Click(8, 0); // A hand does not rest quite still.
        }
        Assert.That(_feeler.Read().Length > 0, Is.EqualTo(isMeant));
    }

    [Test]
    public void Clicks_on_the_background_do_not_hold_up_the_button_that_comes()
    {
        RectTransform card = Box("card", Window, 0, 0, 400, 400);
        card.Host.Add<Image>().Touchable = true;
        // Both are off, so the first click hits nothing. The next four land on the card, which
        // catches touches but has no handler.
        card.Host.Active = _box.Host.Active = false;
        Click(0, 0);
        card.Host.Active = true;
        for (int i = 0; i < 4; i++)
        {
            Stage.Run(0.25f);
            Click(0, 0);
        }
        card.Host.Active = false;
        _box.Host.Active = true;
        // The box has been there for only a quarter of a second when it is clicked, a pause as
        // short as those before it, and it must hear the click all the same.
        Stage.Run(0.25f);
        Click(0, 0);
        Assert.That(_feeler.Read(), Is.Not.Empty);
    }

    [Test]
    public void A_press_goes_to_the_nearest_object_above_that_wants_it()
    {
        // The icon catches the touch but has no handler, so the press climbs to its parent, the
        // box.
        RectTransform icon = Box("icon", _box.Host, 0, 0, 50, 50);
        icon.Host.Add<Image>().Touchable = true;
        Click(0, 0);
        Assert.That(_feeler.Read(), Is.EqualTo("down up click1"));

        // In front of it, but not part of it.
        Box("panel", Window, 0, 0, 50, 50).Host.Add<Image>().Touchable = true;
        Click(0, 0);
        Assert.That(_feeler.Read(), Is.Empty);
    }

    /// <summary>
    /// The two cases enclose the limit between a click and a drag: 9 units still click, 11 begin a
    /// drag, and a drag ends without a click.
    /// </summary>
    [TestCase(9, "down up click1", TestName = "a tremble is a click")]
    [TestCase(11, "down up begin 11 end", TestName = "a longer way is a drag")]
    public void A_press_is_a_click_or_a_drag(float way, string expected)
    {
        _feeler.Drags = true;
        Press(0, 0);
        MoveTo(way, 0);
        Release(way, 0);
        Assert.That(_feeler.Read(), Is.EqualTo(expected));
    }

    [Test]
    public void A_press_that_nobody_drags_goes_on()
    {
        Press(0, 0);
        // Nobody wants drags at this moment, so even 500 units leave the press a press. It ends as
        // a click because the finger is back on the box when it lifts.
        MoveTo(500, 0);
        _feeler.Drags = true;
        MoveTo(0, 0);
        Release(0, 0);
        Assert.That(_feeler.Read(), Is.EqualTo("down up click1"));

        _feeler.Drags = false;
        Press(0, 0);
        // 500 is far outside the box, whose edge is at 100, so the press ends with "up" but
        // without a click.
        Release(500, 0);
        Assert.That(_feeler.Read(), Is.EqualTo("down up"));
    }

    [Test]
    public void Touch_switched_off_in_the_middle_of_a_drag_ends_it_once()
    {
        _feeler.Drags = true;
        // Switches touch off from inside the drag handler, while the event is still being handed
        // out. The end must arrive in that same frame, and only once.
        _feeler.WhenDragged = () => PointerEvents.Enabled = false;
        Press(0, 0);
        MoveTo(50, 0);
        Assert.That(_feeler.Read(), Is.EqualTo("down up begin 50 end"));

        MoveTo(60, 0);
        PointerEvents.Enabled = true;
        // The finger is still down when touch comes back, but its old press is over: neither the
        // move nor the release may reach the box.
        MoveTo(70, 0);
        Release(0, 0);
        Assert.That(_feeler.Read(), Is.Empty);
    }

    [Test]
    public void A_pause_ends_what_is_held_without_a_click()
    {
        Press(0, 0);
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Pause));
        // The release is queued behind the pause and handled in the same frame. The "up" must come
        // without a click, even though the finger lifts over the box.
        Release(0, 0);
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Resume));
        Stage.Frame();
        Assert.That(_feeler.Read(), Is.EqualTo("down up"));

        Click(0, 0);
        Assert.That(_feeler.Read(), Is.EqualTo("down up click1"));
    }

    [TestCase(true, TestName = "an object destroyed under the finger gets nothing more")]
    [TestCase(false, TestName = "an object switched off and on under the finger gets nothing more")]
    public void What_goes_away_is_forgotten(bool destroy)
    {
        RectTransform behind = Box("behind", Window, 0, 0, 500, 500);
        // Puts it behind the box, so that it lies under the finger as soon as the box is gone. It
        // must not inherit the press.
        behind.ToFirst();
        behind.Host.Add<Image>().Touchable = true;
        Feeler other = behind.Host.Add<Feeler>();

        Press(0, 0);
        if (destroy)
            _box.Host.Destroy();
        else
            _box.Host.Active = false;
        // A frame has to pass while the box is away. Being back in time for the release does not
        // revive the press, so the box has logged only "down".
        Stage.Frame();
        if (!destroy)
            _box.Host.Active = true;
        Release(0, 0);
        Assert.That((_feeler.Read(), other.Read()), Is.EqualTo(("down", "")));
    }

    [Test]
    public void A_list_can_be_dragged_by_a_row_that_is_gone()
    {
        Feeler list = Window.Add<Feeler>();
        list.Drags = true;
        // The box destroys itself while it handles the press. The drag must still find its way to
        // the Feeler on the window, above the lost box.
        _feeler.WhenPressed = _box.Host.Destroy;

        Press(0, 0);
        MoveTo(50, 0);
        Assert.That(list.Read(), Is.EqualTo("begin 50"));
    }

    [Test]
    public void Widgets_follow_one_finger_at_a_time()
    {
        Press(0, 0, finger: 1);
        // The second finger lands on the same box, but the box is already held by the first, so
        // neither its press nor its release is logged.
        Press(10, 0, finger: 2);
        Release(10, 0, finger: 2);
        Assert.That(_feeler.Read(), Is.EqualTo("down"));
        Release(0, 0, finger: 1);
        Assert.That(_feeler.Read(), Is.EqualTo("up click1"));
    }

    [Test]
    public void An_error_in_a_handler_is_reported_and_the_touch_goes_on()
    {
        _feeler.WhenPressed = () => throw new InvalidOperationException("torn");
        // Press runs the frame, so the handler's exception comes out of it. "down" is logged all
        // the same, and the release completes the click.
        Assert.That(() => Press(0, 0), Throws.InvalidOperationException.With.Message.EqualTo("torn"));
        Release(0, 0);
        Assert.That(_feeler.Read(), Is.EqualTo("down up click1"));
    }

    [TestCase(3.12f)]
    [TestCase(4f)]
    [TestCase(6f)]
    public void A_button_on_an_island_can_be_clicked_at_every_zoom(float size)
    {
        // Takes the screen window away, so that only the canvas in the world is left to be hit.
        Window.Destroy();
        Camera.Main.Size = size;
        Camera.Main.Transform.Position = new Vector2(2, -20);
        var bubble = new SceneObject("bubble");
        bubble.Add<Canvas>().Camera = Camera.Main;
        // At this scale the button of 80 units is 0.8 wide in the world and reaches 0.4 to each
        // side. Hence 0.39 must hit and 0.41 must miss.
        bubble.Transform.SetScale(0.01f);
        bubble.Transform.Position = new Vector2(2.5f, -20.5f);
        int clicks = 0;
        Box("button", bubble, 0, 0, 80, 40).Host.Add<Button>().Clicked = () => clicks++;

        // Click adds Middle itself, so it is taken off here.
        Vector2 at = Camera.Main.ToScreen(new Vector2(2.5f, -20.5f)) - Middle;
        // Half the screen height, 540 pixels, shows Size units of the world: at size 6 one unit is
        // 90 pixels.
        float pixelsPerUnit = 540 / size;
        Click(at.X, at.Y);
        Click(at.X + (0.39f * pixelsPerUnit), at.Y);
        Assert.That(clicks, Is.EqualTo(2));
        Click(at.X + (0.41f * pixelsPerUnit), at.Y);
        Assert.That(clicks, Is.EqualTo(2));
    }
}
