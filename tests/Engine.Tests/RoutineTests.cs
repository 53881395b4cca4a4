/*
 * Checks routines: iterators that yield a Wait and go on when it is over. Some are started freely
 * with Routine.Run, others through a Probe that owns them and ends them with itself. The tests
 * move time with Stage.Frame and Stage.Run and read from _log or from frame numbers what ran when.
 */
namespace Engine.Tests;

public sealed class RoutineTests : StageTests
{
    private readonly List<string> _log = [];

    /// <summary>
    /// NUnit shares one instance of the class among its tests by default, so the log must be
    /// emptied.
    /// </summary>
    [SetUp]
    public void Clear() => _log.Clear();

    [Test]
    public void The_first_step_runs_inside_the_call_and_later_ones_after_their_waits()
    {
        Routine.Run(Steps());
        Assert.That(_log, Is.EqualTo(new[] { "begins" }));

        Stage.Frame();
        Assert.That(_log, Is.EqualTo(new[] { "begins", "a frame later" }));

        Stage.Run(0.5f);
        Assert.That(_log, Has.Count.EqualTo(3));

        IEnumerator<Wait> Steps()
        {
            _log.Add("begins");
            yield return Wait.Frame;
            _log.Add("a frame later");
            yield return Wait.Seconds(0.5f);
            _log.Add("half a second later");
        }
    }

    [Test]
    public void Who_waits_for_another_goes_on_in_the_frame_in_which_that_one_ends()
    {
        int inner = 0;
        int outer = 0;
        // The waiting one comes first, so it cannot simply profit from its place in the list.
        var gate = Routine.Run(Inner());
        Routine.Run(Outer());
        Stage.Run(0.2f);

        // Above 0 shows that both really ran; otherwise two untouched zeros would be equal.
        Assert.That(outer, Is.EqualTo(inner).And.GreaterThan(0));

        IEnumerator<Wait> Inner()
        {
            yield return Wait.Seconds(0.1f);
            inner = Time.Frame;
        }

        IEnumerator<Wait> Outer()
        {
            yield return gate;
            // By now the gate has ended, so this second wait must let the routine go on at once. A
            // frame lost here would make outer greater than inner.
            yield return gate;
            outer = Time.Frame;
        }
    }

    [Test]
    public void Stopping_an_ended_routine_harms_no_other()
    {
        Probe owner = new SceneObject("owner").Add<Probe>();
        Routine ended = owner.After(0.1f, () => _log.Add("first"));
        Stage.Run(0.2f);
        // The second timer starts only after the first has ended and may take over its place. The
        // old handle must know that it no longer stands for anything, or Stop would end "second".
        owner.After(0.1f, () => _log.Add("second"));

        ended.Stop();
        Stage.Run(0.2f);

        Assert.That(_log, Is.EqualTo(new[] { "first", "second" }));
    }

    [Test]
    public void All_routines_with_a_tag_stop_and_others_go_on()
    {
        Routine first = Routine.Run(Endless(), "rain");
        Routine second = Routine.Run(Endless(), "rain");
        Routine third = Routine.Run(Endless(), "sun");

        // No frame runs between this call and the check, so the routines must be stopped when it
        // returns.
        Routine.StopTagged("rain");

        Assert.That((first.IsRunning, second.IsRunning, third.IsRunning), Is.EqualTo((false, false, true)));

        static IEnumerator<Wait> Endless()
        {
            while (true)
                yield return Wait.Frame;
        }
    }

    [Test]
    public void Stopped_game_time_holds_game_waits_and_not_real_ones()
    {
        Time.Scale = 0;
        Routine.Run(After(Wait.Seconds(0.1f), "game"));
        Routine.Run(After(Wait.RealSeconds(0.1f), "real"));
        Stage.Run(0.2f);
        Assert.That(_log, Is.EqualTo(new[] { "real" }));

        Time.Scale = 2;
        // At double speed 0.05 s of real time make the 0.1 s of game time the wait still needs;
        // while the scale was 0 it made no progress.
        Stage.Run(0.05f);
        Assert.That(_log, Is.EqualTo(new[] { "real", "game" }));

        IEnumerator<Wait> After(Wait wait, string what)
        {
            yield return wait;
            _log.Add(what);
        }
    }

    [Test]
    public void A_repeated_action_runs_on_while_its_object_is_off_and_ends_with_its_component()
    {
        Probe owner = new SceneObject("owner").Add<Probe>();
        owner.Every(0.1f, () => _log.Add("tick"));
        Assert.That(_log, Is.Empty);

        owner.Active = false;
        // Ticks fall at 0.1, 0.2 and 0.3 s although the component is off. Only destroying it ends
        // them.
        Stage.Run(0.3f);
        Assert.That(_log, Has.Count.EqualTo(3));

        owner.Destroy();
        Stage.Run(0.3f);
        Assert.That(_log, Has.Count.EqualTo(3));
    }

    [Test]
    public void A_repeated_action_keeps_its_pace_between_the_frames()
    {
        // At 60 frames a second, 0.025 s is one and a half frames. To reach 40 ticks the timer
        // must carry the remainder over; starting afresh at a frame would tick on every second one
        // and give 30.
        new SceneObject("owner").Add<Probe>().Every(0.025f, () => _log.Add("tick"));
        Stage.Run(1);
        Assert.That(_log, Has.Count.EqualTo(40));
    }

    [Test]
    public void A_test_that_throws_ends_its_routine_and_no_other()
    {
        Routine bad = Routine.Run(WaitFor(() => throw new InvalidOperationException("oops")));
        Routine good = Routine.Run(WaitFor(() => false));

        // The test is first called in this frame, not in Run, and its error comes out of Frame.
        // The next frame must pass quietly, since the bad routine is gone by then.
        Assert.That(Stage.Frame, Throws.InvalidOperationException);
        Stage.Frame();

        Assert.That((bad.IsRunning, good.IsRunning), Is.EqualTo((false, true)));

        static IEnumerator<Wait> WaitFor(Func<bool> test)
        {
            yield return Wait.Until(test);
        }
    }
}
