/*
 * Checks what Fingers and Keys report after simulated device events. The tests press, move and
 * turn the wheel at points counted from Middle, and _heard records each finger that goes down or
 * up with its x from there. A touchable widget around x = -500 stands for the window, while points
 * near the middle belong to the board.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.UI;

namespace Engine.Tests.UI;

/// <summary>What the boards hear of fingers, wheel and keys.</summary>
public sealed class FingersTests : TouchTests
{
    private readonly List<string> _heard = [];

    [SetUp]
    public void Listen()
    {
        _heard.Clear();
        Fingers.Down.Listen(finger => _heard.Add($"down {finger.Start.X - Middle.X}"));
        Fingers.Up.Listen(finger => _heard.Add($"up {finger.Position.X - Middle.X}{(finger.WasTakenAway ? " taken" : "")}"));
        Box("widget", Window, -500, 0, 100, 100).Host.Add<Image>().Touchable = true;
    }

    [Test]
    public void A_second_finger_reaches_the_board_while_one_drags()
    {
        Press(-500, 0, finger: 1);
        MoveTo(-450, 0, finger: 1);
        Press(100, 0, finger: 2);
        MoveTo(120, 30, finger: 2);

        // Both fingers are listed in the order they went down, and only the first began on the
        // widget.
        Assert.That(Fingers.All.Select(finger => finger.StartedOverUI), Is.EqualTo(new[] { true, false }));
        Finger second = Fingers.All[1];
        // Last is still the place of the press, because the finger has moved in one frame only.
        Assert.That((second.Start, second.Last, second.Position), Is.EqualTo(
            (Middle + new Vector2(100, 0), Middle + new Vector2(100, 0), Middle + new Vector2(120, 30))));
        Assert.That(second.Age, Is.EqualTo(1 / 60f).Within(1e-4f));
        Assert.That(Fingers.Pinch, Is.Null, "one of the fingers belongs to the window");

        Release(120, 30, finger: 2);
        // Down is heard for the finger on the widget as well; it has no "up" because it is still
        // held.
        Assert.That(_heard, Is.EqualTo(new[] { "down -500", "down 100", "up 120" }));
    }

    [Test]
    public void While_the_window_is_moved_the_game_goes_on_and_hears_each_press_once()
    {
        Stage.Frame();
        int before = Time.Frame;
        Stage.Backend.HeldFrames = 3;
        Press(0, 0);

        // Three held frames and the one of the press make four, yet the press is heard once.
        Assert.That(Time.Frame - before, Is.EqualTo(4));
        Assert.That(_heard, Is.EqualTo(new[] { "down 0" }));
    }

    [Test]
    public void Two_fingers_on_the_board_pinch()
    {
        Press(0, 0, finger: 1);
        Press(100, 0, finger: 2);
        MoveTo(160, 0, finger: 2);
        // The centre lies midway between 0 and 160, and the distance went from 100 to 160.
        Assert.That(Fingers.Pinch, Is.EqualTo(new Pinch(Middle + new Vector2(80, 0), 100, 160)));

        Release(0, 0, finger: 1);
        Assert.That(Fingers.Pinch, Is.Null);
    }

    [Test]
    public void The_wheel_pinches_the_board_and_undoes_itself()
    {
        TurnWheel(2, 50, 60);
        Pinch apart = Fingers.Pinch!.Value;
        // Two notches change the distance by 120.
        Assert.That((apart.Center, apart.Now - apart.Before), Is.EqualTo((Middle + new Vector2(50, 60), 120)));

        TurnWheel(-2, 50, 60);
        Pinch together = Fingers.Pinch!.Value;
        // Turning back swaps the two distances exactly, so zooming in and out ends where it began.
        Assert.That((together.Before, together.Now), Is.EqualTo((apart.Now, apart.Before)));

        // Half a notch waits in the queue and joins the 1.5 of the next call in one frame.
        // Together they must equal the two notches turned at first.
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Wheel, Position: apart.Center, Notches: 0.5f));
        TurnWheel(1.5f, 50, 60);
        Assert.That(Fingers.Pinch, Is.EqualTo(apart), "a touchpad turns it several times a frame");

        TurnWheel(1, -500, 0);
        Assert.That(Fingers.Pinch, Is.Null, "the pointer is over the window");
    }

    [Test]
    public void Fingers_are_taken_away_when_touch_is_switched_off_or_the_game_is_paused()
    {
        Press(0, 0);
        Fingers.Enabled = false;
        // This finger lands while touch is off, so its later move must not make it known.
        Press(10, 0, finger: 1);
        Fingers.Enabled = true;
        MoveTo(20, 0, finger: 1);
        Assert.That(Fingers.All, Is.Empty);

        Press(30, 0);
        // No release is sent: the pause alone has to end the finger, marked as taken.
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Pause));
        Stage.Frame();
        Assert.That(_heard, Is.EqualTo(new[] { "down 0", "up 0 taken", "down 30", "up 30 taken" }));
    }

    [Test]
    public void A_key_goes_down_once_however_long_it_is_held()
    {
        KeyEvent(DeviceEventKind.KeyDown);
        Assert.That(Keys.WentDown(Key.Escape));
        // A second KeyDown without a KeyUp between them is a repeat and does not count.
        KeyEvent(DeviceEventKind.KeyDown);
        Assert.That(Keys.WentDown(Key.Escape), Is.False);

        // Up and down arrive in the same frame here, and that is a new press.
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.KeyUp, Key: Key.Escape));
        KeyEvent(DeviceEventKind.KeyDown);
        Assert.That(Keys.WentDown(Key.Escape));
    }

    private void KeyEvent(DeviceEventKind kind)
    {
        Stage.Backend.Events.Add(new DeviceEvent(kind, Key: Key.Escape));
        Stage.Frame();
    }
}
