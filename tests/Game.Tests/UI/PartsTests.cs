/*
 * Tests countdowns and floating bubbles made from templates. Counting starts a countdown that
 * writes each remaining number and its end into _told, so the order and number of calls can be
 * compared. Board stands in for the game board and records what the bubble asks of the camera.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Testing;
using Engine.UI;
using Quillmere;

namespace Game.Tests.UI;

/// <summary>What the demos of the parts cannot show: a computer that sleeps, and a board of another scale.</summary>
public sealed class PartsTests
{
    private readonly List<string> _told = [];
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _told.Clear();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// After 40 seconds asleep, 100 - 40 = 60 is told at once, without the numbers between. The
    /// half second run afterwards is too short for another tick.
    /// </summary>
    [TestCase(40, "01:00", "100 60", TestName = "a countdown takes off the time that the computer slept")]
    [TestCase(5000, "00:00", "100 0 ended", TestName = "a countdown that ran out during sleep ends once")]
    public void Sleeping(int seconds, string text, string told)
    {
        Countdown countdown = Counting(100);

        _stage.Sleep(TimeSpan.FromSeconds(seconds));
        _stage.Run(0.5f);

        Assert.That((countdown.Label.Text, string.Join(' ', _told)), Is.EqualTo((text, told)));
    }

    [Test]
    public void A_countdown_whose_end_has_passed_ends_in_the_next_frame()
    {
        Counting(-5);
        // A time already past is told as 0, not -5, and the end is not called within RunUntil
        // itself.
        Assert.That(_told, Is.EqualTo(["0"]));
        _stage.Run(2);
        Assert.That(_told, Is.EqualTo(["0", "ended"]));
    }

    [Test]
    public void A_countdown_that_is_used_again_forgets_its_old_end()
    {
        // The first countdown must drop its old "ended" for "second", and the other, once set
        // still, must not end at all. Three seconds outlast both.
        Counting(1).RunFor(2, () => _told.Add("second"));
        Counting(1).ShowStill(30);
        _stage.Run(3);
        Assert.That(_told, Is.EqualTo(["1", "1", "second"]));
    }

    [Test]
    public void A_hidden_countdown_ends_when_it_is_shown_again()
    {
        Countdown countdown = Counting(1);
        // While hidden it neither counts nor ends, although its second passes; the first frame
        // after it is shown tells both 0 and the end.
        countdown.Active = false;
        _stage.Run(3);
        Assert.That(_told, Is.EqualTo(["1"]));

        countdown.Active = true;
        _stage.Frame();
        Assert.That(_told, Is.EqualTo(["1", "0", "ended"]));
    }

    [Test]
    public void A_countdown_does_not_end_in_a_window_that_is_closing()
    {
        TimerManager.Instance.Init();
        UIMessageBoxLogic window = UIMessageBoxLogic.Create("?", MeessageType.YesAndNo);
        _stage.Run(1);
        // The end is already due, but the window starts closing before the next frame could call
        // it.
        Counting(0, window.Host);

        window.OnClose();
        _stage.Run(2);

        Assert.That(_told, Is.EqualTo(["0"]));
    }

    [TestCase(1f, TestName = "a bubble floats over its place on the main island")]
    [TestCase(0.01f, TestName = "a bubble floats over its place on an event island")]
    public void Floating(float scale)
    {
        var canvas = new SceneObject("Canvas");
        canvas.Transform.SetScale(scale);
        var board = new Board();
        Bubble bubble = Templates.Make("Parts/Bubble", canvas).Require<Bubble>();

        // The place shrinks with the canvas, so dividing by scale below makes both cases expect
        // the same numbers.
        bubble.FloatOver(board, new Vector2(300, 100) * scale);
        _stage.Run(1);

        Assert.That(Vector2.Distance(bubble.Transform.Position / scale, new Vector2(300, 100 + bubble.Height)), Is.LessThan(0.1));
        (Vector2 room, Vector2 place) = board.Asked.Single();
        Assert.That(place, Is.EqualTo(bubble.Transform.Position));
        // A little more than the bubble, and in units of its canvas whatever the scale.
        Vector2 air = room - bubble.RectTransform.Size;
        // With room scaled down by 0.01, the difference would be negative and fall outside this
        // range.
        Assert.That(new[] { air.X, air.Y }, Is.All.InRange(0, 100));
    }

    private Countdown Counting(long seconds, SceneObject? parent = null)
    {
        Countdown countdown = Templates.Make("Parts/Countdown", parent).Require<Countdown>();
        // RunUntil tells the remaining seconds once straight away, which is why the lists in the
        // tests begin with the starting number.
        countdown.RunUntil(Utils.GetTimeStamp() + seconds, () => _told.Add("ended"), left => _told.Add($"{left}"));
        return countdown;
    }

    private sealed class Board : IBoard
    {
        public List<(Vector2 Size, Vector2 Place)> Asked { get; } = [];

        public void CalCameraPosWithUI(Vector2 uiSize, Vector2 uiPos) => Asked.Add((uiSize, uiPos));

        /// <summary>
        /// Throws so that a bubble calling more than the camera method fails the test.
        /// </summary>
        public void ResetPieceAndCamera() => throw new NotSupportedException();

        public void CloseOperation() => throw new NotSupportedException();
    }
}
