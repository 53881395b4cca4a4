/*
 * Checks the life of managers and scenes, actions posted to the main thread, pauses and the clock.
 * What is asked for, such as a scene change or a posted action, takes effect in the next frame, so
 * the tests ask, run Stage.Frame and then look. Probe components write their callbacks into one
 * shared log, whose order shows the steps of a frame. Probe.Read returns that log and empties it.
 */
namespace Engine.Tests;

/// <summary>Managers, scenes, posted actions and pauses.</summary>
public sealed class WorldTests : StageTests
{
    [Test]
    public void A_manager_that_asks_for_itself_while_it_is_being_made_gets_itself()
    {
        // Curious asks for its own manager in OnAdded, before this call has returned. It must be
        // known by then, or the request would make a second one or never end.
        Curious curious = App.Manager<Curious>()!;

        Assert.That(curious.Found, Is.SameAs(curious));
        Assert.That(curious.Name, Is.EqualTo("(singleton) " + typeof(Curious).FullName));
    }

    [Test]
    public void A_manager_that_stood_in_the_scene_goes_with_it_and_a_made_one_stays()
    {
        // Stands in the scene like any other object and is found there as the manager, so the
        // scene takes it along when it goes. Curious is made by the request itself and survives.
        Probe standing = new SceneObject("UIControl").Add<Probe>();
        Curious made = App.Manager<Curious>()!;
        Assert.That(App.Manager<Probe>(), Is.SameAs(standing));

        Scenes.Load("Elsewhere");
        Stage.Frame();

        Assert.That(App.Manager<Probe>() == null);
        Assert.That(App.Manager<Curious>(), Is.SameAs(made));
    }

    [Test]
    public void A_scene_changes_in_the_next_frame_before_anything_else_sees_it()
    {
        World.Current.Scenes.Maker = (name, root) => new SceneObject(name, root).Add<Probe>();
        var kept = new SceneObject("kept") { KeepAcrossScenes = true };
        kept.Add<Probe>();
        // Logs the name of the active scene during the destruction. The "()" expected below shows
        // that the old scene is still the active one at that moment.
        new SceneObject("old").Add<Probe>().When("Destroy", () => Probe.Log.Add($"({Scenes.Active})"));
        Scenes.Load("MainScene");
        Assert.That(Scenes.Active, Is.Empty);
        // Throws away what making the objects has logged, so that the comparison covers the frame
        // alone.
        Probe.Read();

        Stage.Frame();

        Assert.That(Scenes.Active, Is.EqualTo("MainScene"));
        // The old scene goes before the new one is made, and both happen ahead of the first
        // callback of the frame. After that each step runs for all objects before the next step
        // begins, with the kept object first.
        Assert.That(Probe.Read(), Is.EqualTo(
            "old.SwitchedOff old.Destroy () MainScene.Added MainScene.SwitchedOn "
            + "kept.FirstFrame MainScene.FirstFrame kept.Frame MainScene.Frame kept.LateFrame MainScene.LateFrame"));
    }

    [Test]
    public void A_scene_can_be_added_to_another_and_taken_away_again()
    {
        World.Current.Scenes.Maker = (name, root) => new SceneObject(name, root).Add<Probe>();
        Scenes.Load("MainScene");
        Scenes.Load("Splash", additive: true);
        // Asking twice for the same added scene makes it once: two probes in all, one for each
        // scene.
        Scenes.Load("Splash", additive: true);
        Stage.Frame();
        Assert.That((Scenes.Active, Scenes.IsLoaded("Splash"), Stage.All<Probe>().Count), Is.EqualTo(("MainScene", true, 2)));

        Scenes.Unload("Splash");
        Stage.Frame();
        Assert.That((Scenes.IsLoaded("Splash"), Stage.Find<Probe>("MainScene").Name), Is.EqualTo((false, "MainScene")));

        Scenes.Load("Splash", additive: true);
        Stage.Frame();
        // A load that is not additive clears away the added scenes too.
        Scenes.Load("Elsewhere");
        Stage.Frame();
        Assert.That(Scenes.IsLoaded("Splash"), Is.False);
    }

    [Test]
    public void A_scene_that_cannot_be_made_does_not_hold_up_the_frame()
    {
        World.Current.Scenes.Maker = (_, _) => throw new InvalidOperationException("oops");
        var kept = new SceneObject("kept") { KeepAcrossScenes = true };
        kept.Add<Probe>();
        Scenes.Load("MainScene");
        // The error comes out of the frame only after the frame has done its work: the kept object
        // has had its late step.
        Assert.That(Stage.Frame, Throws.InvalidOperationException.With.Message.EqualTo("oops"));
        Assert.That(Probe.Read(), Does.EndWith("kept.LateFrame"));
    }

    [Test]
    public void Posted_actions_run_in_the_next_frame_in_order_whatever_one_of_them_does()
    {
        // The inner action is posted while the posted actions are running. It waits for the
        // following frame, so actions that post themselves again cannot hold a frame forever.
        App.Post(() => App.Post(() => Probe.Log.Add("next")));
        App.Post(() => Probe.Log.Add("first"));
        App.Post(() => throw new InvalidOperationException("oops"));
        App.Post(() => Probe.Log.Add("second"));

        // The error is thrown on only after the remaining actions have run, which is why "second"
        // is logged.
        Assert.That(Stage.Frame, Throws.InvalidOperationException);
        Assert.That(Probe.Read(), Is.EqualTo("first second"));

        Stage.Frame();
        Assert.That(Probe.Read(), Is.EqualTo("next"));
    }

    [Test]
    public void An_action_from_another_thread_runs_on_the_main_one()
    {
        int where = 0;
        var thread = new Thread(() => App.Post(() => where = Environment.CurrentManagedThreadId));
        thread.Start();
        // After this the action has surely been posted, and 0 shows that it has not run on the
        // other thread.
        thread.Join();
        Assert.That(where, Is.Zero);

        Stage.Frame();

        Assert.That(where, Is.EqualTo(Environment.CurrentManagedThreadId));
    }

    [Test]
    public void A_pause_stops_everything_and_the_next_frame_is_an_ordinary_one()
    {
        App.Paused.Listen(() => Probe.Log.Add("paused"));
        App.Resumed.Listen(() => Probe.Log.Add("resumed"));
        new SceneObject("a").Add<Probe>();
        Stage.Frame();
        Probe.Read();
        double before = Time.Now;

        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Pause));
        // A whole second of frames passes, and the probe hears none of them.
        Stage.Run(1);
        Assert.That(Probe.Read(), Is.EqualTo("paused"));

        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Resume));
        Stage.Frame();
        Assert.That(Probe.Read(), Is.EqualTo("resumed a.Frame a.LateFrame"));
        // The paused second is not caught up on: time moves on by a single frame.
        Assert.That(Time.Now - before, Is.EqualTo(1 / 60.0).Within(1e-6));
    }

    [Test]
    public void A_stall_of_an_hour_counts_as_a_quarter_of_a_second()
    {
        var clock = new Clock { Scale = 2 };
        // The hour is first cut to 0.25 seconds of real time and then scaled: 0.25 × 2 = 0.5.
        clock.Advance(3600);
        Assert.That((clock.RealDelta, clock.Delta), Is.EqualTo((0.25f, 0.5f)));
    }

    /// <summary>
    /// Keeps what it was given when it asked for itself, for the test to compare.
    /// </summary>
    private sealed class Curious : Component
    {
        public Curious? Found { get; private set; }

        protected override void OnAdded() => Found = App.Manager<Curious>();
    }
}
