/*
 * Checks tweens on a single piece: when they begin and end, how a newer one replaces an older one,
 * and how they join into sequences and loops. A tween is made by a call such as MoveTo, shaped by
 * calls chained to it, and moved on by the stage's frames. The callbacks write into _log through
 * Note, and Lines joins the log so that one comparison covers both what ran and in which order.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;

namespace Engine.Tests.Motion;

public sealed class TweenTests : StageTests
{
    private readonly List<string> _log = [];
    private Transform _piece = null!;

    [SetUp]
    public void MakePiece()
    {
        // NUnit keeps one instance of the class for its tests by default, so the log of the test
        // before would still be here.
        _log.Clear();
        _piece = new SceneObject("piece").Transform;
    }

    [Test]
    public void A_tween_begins_where_its_object_is_then_and_ends_exactly_at_its_goal()
    {
        Tween tween = _piece.MoveTo(new Vector2(100, 50), 0.5f).Ease(Eases.Linear).Done(Note("done"));
        // The piece moves after the tween was made but before its first frame. Half way it must
        // stand at 20 + 80 / 2 = 60; a start taken at the call would give 50.
        _piece.Position = new Vector2(20, 50);

        Stage.Run(0.25f);
        Assert.That(_piece.Position.X, Is.EqualTo(60).Within(0.01));
        Stage.Run(0.25f);

        Assert.That(_piece.Position, Is.EqualTo(new Vector2(100, 50)));
        Assert.That((Lines, tween.IsRunning), Is.EqualTo(("done", false)));
    }

    [Test]
    public void A_tween_ends_in_the_same_frame_as_a_routine_of_the_same_length()
    {
        Probe owner = _piece.Host.Add<Probe>();
        // Both begin inside the same hook, so their 0.3 s count from the same frame.
        owner.When("FirstFrame", () =>
        {
            owner.After(0.3f, () => _log.Add($"routine {Time.Frame}"));
            _piece.ScaleTo(2, 0.3f).Done(() => _log.Add($"tween {Time.Frame}"));
        });
        Stage.Run(0.5f);
        // The two lines must hold the same frame number. The routine must also come first: were
        // the order reversed, Replace would change nothing and the texts would differ.
        Assert.That(_log[1], Is.EqualTo(_log[0].Replace("routine", "tween", StringComparison.Ordinal)));
    }

    [Test]
    public void The_newer_tween_wins_once_it_begins_and_the_older_one_is_never_done()
    {
        _piece.MoveTo(new Vector2(100, 0), 1).Ease(Eases.Linear).Done(Note("older"));
        // The delay keeps the newer tween from replacing the older one at once. The older goes on
        // to about 50 at 0.5 s, where the newer begins, and its "older" is not noted.
        _piece.LocalMoveTo(Vector2.Zero, 0.2f).Delay(0.5f).Began(() => _log.Add($"begins at {_piece.Position.X:0}")).Done(Note("newer"));

        Stage.Run(0.49f);
        Assert.That(_piece.Position.X, Is.EqualTo(48).Within(1));
        Stage.Run(1);

        Assert.That(Lines, Is.EqualTo("begins at 50, newer"));
        Assert.That(_piece.Position, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void Who_waits_for_a_replaced_tween_goes_on_in_the_same_frame()
    {
        int replaced = 0;
        int wentOn = 0;
        // The routine runs up to its first yield inside this call, so the tween it waits for
        // exists before the frame below.
        Routine.Run(Steps());
        Stage.Frame();
        _piece.ScaleTo(1, 1).Began(() => replaced = Time.Frame);
        Stage.Run(0.1f);

        // Not.Zero rules out that neither callback ran, which would leave both numbers equal at 0.
        Assert.That(wentOn, Is.EqualTo(replaced).And.Not.Zero);

        IEnumerator<Wait> Steps()
        {
            yield return _piece.ScaleTo(2, 1);
            wentOn = Time.Frame;
        }
    }

    [Test]
    public void A_sequence_runs_its_steps_in_turn_and_some_side_by_side()
    {
        // The growing ends at 0.2 s. Move and turn then start together and end at 0.3 and 0.4 s;
        // the next Then waits for the longer one. "called" comes at 0.4 s, and the last shrinking
        // ends the sequence at 0.5 s.
        _piece.ScaleTo(2, 0.2f).Done(Note("grown"))
            .Then(_piece.LocalMoveTo(new Vector2(10, 0), 0.1f).Done(Note("moved")))
            .With(_piece.RotateTo(90, 0.2f).Done(Note("turned")))
            .Then(Note("called"))
            .Then(_piece.ScaleTo(1, 0.1f))
            .Done(Note("all"));

        Stage.Run(0.35f);
        Assert.That(Lines, Is.EqualTo("grown, moved"));
        Stage.Run(0.15f);
        Assert.That(Lines, Is.EqualTo("grown, moved, turned, called, all"));
        Assert.That(_piece.LocalScale, Is.EqualTo(Vector2.One));
    }

    [Test]
    public void A_sequence_goes_on_when_a_step_is_replaced_or_fails()
    {
        _piece.ScaleTo(2, 0.2f).Done(Note("replaced"))
            .Then(Tween.Value(_piece, 0, 1, 0.1f, _ => throw new InvalidOperationException("oops")))
            .Then(Note("goes on"));
        Stage.Frame();
        // Another tween of the scale takes the place of the sequence's first step, which counts as
        // ended but not as done, so "replaced" stays out of the log.
        _piece.ScaleTo(3, 0.5f);

        // The error of the second step comes out of Run, yet by then the sequence has already gone
        // on to its third step.
        Assert.That(() => Stage.Run(0.1f), Throws.InvalidOperationException);
        Assert.That(Lines, Is.EqualTo("goes on"));
        Stage.Run(0.5f);
        Assert.That(_piece.LocalScale.X, Is.EqualTo(3));
    }

    [Test]
    public void Finish_jumps_to_the_last_values_and_calls_each_done_once()
    {
        Tween all = _piece.ScaleTo(2, 1).Done(Note("first"))
            .Then(_piece.ScaleTo(0.5f, 1).Delay(1).Done(Note("second")))
            .Done(Note("all"));
        Stage.Run(0.5f);

        // Finish comes in the middle of the first step. It must still pass through the second,
        // delay and all, so that the notes keep their order and the scale ends at 0.5. The second
        // Finish must add nothing.
        all.Finish();
        all.Finish();
        Stage.Run(3);

        Assert.That(Lines, Is.EqualTo("first, second, all"));
        Assert.That(_piece.LocalScale.X, Is.EqualTo(0.5f));
    }

    [TestCase(2, false, 1, 100, TestName = "twice")]
    [TestCase(2, true, 1, 0, TestName = "there and back")]
    [TestCase(3, true, 1.5f, 100, TestName = "there, back and there")]
    public void Loops(int times, bool back, float seconds, float end)
    {
        // One pass takes 0.5 s, so two take 1 s and three 1.5 s. With back, an even number of
        // passes ends at 0 and an odd one at 100. The check 0.1 s before the end shows that "done"
        // is not called after the single passes.
        _piece.LocalMoveTo(new Vector2(100, 0), 0.5f).Loop(times, back).Done(Note("done"));
        Stage.Run(seconds - 0.1f);
        Assert.That(_log, Is.Empty);
        Stage.Run(0.1f);
        Assert.That((Lines, _piece.LocalPosition.X), Is.EqualTo(("done", end)).Within(1e-3f));
    }

    [Test]
    public void An_endless_to_and_fro_ends_where_it_began()
    {
        Tween preview = _piece.LocalMoveTo(new Vector2(20, 0), 0.3f).Loop(back: true);
        Stage.Run(10);
        Assert.That(preview.IsRunning);
        // Without a number of times the loop has no last pass, so Finish returns to the start, 0,
        // and not to the goal of 20.
        preview.Finish();
        Assert.That(_piece.LocalPosition, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void A_repeated_sequence_begins_anew_until_its_owner_ends()
    {
        // One round takes 0.1 + 0.1 = 0.2 s, with its beat at the end, so 0.65 s holds three
        // beats. The inner sequence is a single step of the outer one and must begin anew with it.
        _piece.ScaleTo(2, 0.1f).Then(_piece.ScaleTo(1, 0.1f).Then(Note("beat"))).Loop();
        Stage.Run(0.65f);
        Assert.That(Lines, Is.EqualTo("beat, beat, beat"));

        _piece.Host.StopMotion();
        Stage.Run(0.5f);
        Assert.That(_log, Has.Count.EqualTo(3));
        Assert.That(World.Current.Left, Does.EndWith(" 0 tweens"));
    }

    [Test]
    public void A_punch_on_a_punch_leaves_the_size_as_it_was()
    {
        for (int click = 0; click < 5; click++)
        {
            // A click comes every 0.05 s while a punch lasts 0.4 s, so the later ones start on a
            // piece that is already swollen and shaken. Taking that state as the one to return to
            // would leave the size and place wrong at the end.
            _piece.PunchScale(0.3f, 0.4f);
            _piece.Shake(10, 0.4f);
            Stage.Run(0.05f);
            Assert.That(_piece.LocalScale.X, Is.GreaterThan(1.05f));
        }
        Stage.Run(0.5f);
        Assert.That((_piece.LocalScale, _piece.LocalPosition), Is.EqualTo((Vector2.One, Vector2.Zero)));
    }

    [Test]
    public void Speed_and_real_time()
    {
        Time.Scale = 0;
        Tween game = _piece.ScaleTo(2, 0.5f);
        // At speed 2 the turn of one second is over in half a second, and real time lets it run
        // although the game's time stands still.
        _piece.RotateTo(90, 1).RealTime().Speed = 2;
        Stage.Run(0.5f);

        Assert.That((_piece.LocalRotation, _piece.LocalScale.X, game.IsRunning), Is.EqualTo((90f, 1f, true)));
    }

    [Test]
    public void A_tween_ends_with_its_object_without_being_done()
    {
        var group = new SceneObject("window").Add<CanvasGroup>();
        group.FadeTo(0, 0.2f).Done(Note("done"));
        Tween.Value(group, 0, 1, 0.2f, _ => _log.Add("set"));
        // The object goes before a frame has run, so neither the setter nor Done may be called.
        group.Host.Destroy();
        Stage.Run(0.5f);
        Assert.That(_log, Is.Empty);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void A_path_has_even_speed_and_reports_each_point(bool curved)
    {
        // The second point repeats the first, a stretch without length that must still be
        // reported. The start counts as point 0, so four points give the numbers 0 to 4.
        var points = new Vector2[] { new(100, 0), new(100, 0), new(100, 30), new(400, 30) };
        _piece.PathTo(points, 1, curved, point => _log.Add($"{point}")).Ease(Eases.Linear);
        var steps = new List<float>();
        Vector2 last = _piece.Position;
        for (int i = 0; i < 60; i++)
        {
            Stage.Frame();
            steps.Add(Vector2.Distance(last, _piece.Position));
            last = _piece.Position;
        }

        Assert.That(last, Is.EqualTo(points[^1]));
        Assert.That(Lines, Is.EqualTo("0, 1, 2, 3, 4"));
        // Only a corner cut within a frame makes a step shorter.
        Assert.That(steps.Order().Skip(3), Has.All.EqualTo(steps.Max()).Within(3).Percent);
    }

    [Test]
    public void Running_tweens_make_no_garbage()
    {
        for (int i = 0; i < 50; i++)
        {
            Transform piece = new SceneObject("piece").Transform;
            piece.ScaleTo(2, 0.1f).Loop(back: true);
            piece.LocalMoveTo(new Vector2(10, 10), 100);
        }
        // Both tweens of a piece outlast the measured second: one loops without end, the other
        // takes 100 s. This first half second lets them begin before garbage is counted.
        Stage.Run(0.5f);

        Assert.That(Garbage.Of(() => Stage.Run(1)), Is.LessThan(1000));
    }

    private string Lines => string.Join(", ", _log);

    /// <summary>
    /// Returns an action that writes the line when it is called, not now.
    /// </summary>
    private Action Note(string line) => () => _log.Add(line);
}
