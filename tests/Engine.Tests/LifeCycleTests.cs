/*
 * Follows components and objects through their life: the first frame, changes in the middle of a
 * frame, destruction, reuse from a pool, and errors in hooks. Most tests hang an action on a hook
 * with Probe.When, run frames by hand and compare the shared log of Probe, whose entries read
 * "object.Hook". Probe.Read returns that log and empties it, so a second call shows only what came
 * after the first.
 */
using Engine.Testing;

namespace Engine.Tests;

public sealed class LifeCycleTests : StageTests
{
    [Test]
    public void Arguments_set_after_making_are_there_in_the_first_frame()
    {
        string argument = "";
        string seen = "";
        // The action reads the variable when the hook runs, not here. It can see the later text
        // only if FirstFrame waits for the frame.
        new SceneObject("window").Add<Probe>().When("FirstFrame", () => seen = argument);
        argument = "Dig this up?";

        Stage.Frame();

        Assert.That(seen, Is.EqualTo("Dig this up?"));
    }

    [Test]
    public void What_is_made_during_a_frame_is_ready_before_it_is_drawn_and_moves_from_the_next_frame_on()
    {
        // This puts the moment of drawing into the same log as the hooks, so their order can be
        // compared.
        World.Current.At(FrameStep.Drawing, () => Probe.Log.Add("drawn"));
        Probe maker = new SceneObject("maker").Add<Probe>();
        maker.When("Frame", () =>
        {
            // One object makes the next in its own first frame. Both must get through FirstFrame
            // before drawing, though neither gets a Frame until the next round.
            new SceneObject("late").Add<Probe>().When("FirstFrame", () => new SceneObject("later").Add<Probe>());
            // With the maker gone, the second frame logs only the two new objects.
            maker.Destroy();
        });
        Stage.Frame();
        Assert.That(Probe.Read(), Does.EndWith("late.FirstFrame later.Added later.SwitchedOn later.FirstFrame drawn"));

        Stage.Frame();
        Assert.That(Probe.Read(), Is.EqualTo("late.Frame later.Frame late.LateFrame later.LateFrame drawn"));
    }

    [Test]
    public void Who_switches_itself_off_in_its_first_frame_gets_no_frame_and_no_second_first_one()
    {
        Probe shy = new SceneObject("shy").Add<Probe>();
        // The first frame counts as done although it was cut short, so switching on again brings
        // Frame and no second FirstFrame.
        shy.When("FirstFrame", () => shy.Active = false);
        Stage.Frame();
        Assert.That(Probe.Read(), Does.EndWith("shy.FirstFrame shy.SwitchedOff"));

        shy.Active = true;
        Stage.Frame();
        Assert.That(Probe.Read(), Is.EqualTo("shy.SwitchedOn shy.Frame shy.LateFrame"));
    }

    /// <summary>
    /// The object named 2 does the destroying in its own Frame, when parent and 1 have already run.
    /// So only 3 can still be skipped, either by itself or together with the parent.
    /// </summary>
    [TestCase("2", "parent.Frame 1.Frame 2.Frame 3.Frame", TestName = "destroying oneself skips nobody")]
    [TestCase("parent", "parent.Frame 1.Frame 2.Frame", TestName = "destroying the parent skips only those below it")]
    [TestCase("3", "parent.Frame 1.Frame 2.Frame", TestName = "destroying a later sibling skips only that one")]
    [TestCase("1", "parent.Frame 1.Frame 2.Frame 3.Frame", TestName = "destroying an earlier sibling skips nobody")]
    public void Destroying_during_a_frame(string victim, string expected)
    {
        var parent = new SceneObject("parent");
        parent.Add<Probe>();
        foreach (string name in new[] { "1", "2", "3" })
            new SceneObject(name, parent).Add<Probe>();
        // This one stands outside the parent and must get its frame in all the cases.
        new SceneObject("other").Add<Probe>();
        Stage.Frame();
        // The log is read directly below, so the entries of the first frame have to go now.
        Probe.Read();

        parent.Transform.Child("2")!.Host.Get<Probe>()!.When("Frame", () => World.Current.Root.Transform.FindBelow(victim)!.Host.Destroy());
        Stage.Frame();

        // The dot keeps FirstFrame and LateFrame out, as "2.LateFrame" does not end with ".Frame".
        string frames = string.Join(' ', Probe.Log.Where(line => line.EndsWith(".Frame", StringComparison.Ordinal)));
        Assert.That(frames, Is.EqualTo(expected + " other.Frame"));
    }

    [TestCase("SwitchedOff")]
    [TestCase("Destroy")]
    public void Who_destroys_itself_again_while_it_ends_ends_once(string hook)
    {
        Probe stubborn = new SceneObject("stubborn").Add<Probe>();
        Probe.Read();
        // The hook destroys both the component and its object while the component is already
        // ending. Neither call may start the hooks again.
        stubborn.When(hook, () =>
        {
            stubborn.Destroy();
            stubborn.Host.Destroy();
        });

        stubborn.Destroy();

        Assert.That(Probe.Read(), Is.EqualTo("stubborn.SwitchedOff stubborn.Destroy"));
    }

    [Test]
    public void What_is_made_below_a_dying_object_dies_with_it()
    {
        var parent = new SceneObject("parent");
        SceneObject? late = null;
        // Making a child is still possible in this hook, but the child is destroyed too by the
        // time Destroy returns.
        parent.Add<Probe>().When("Destroy", () => late = new SceneObject("late", parent));

        parent.Destroy();

        Assert.That(late!.IsDestroyed);
    }

    [Test]
    public void A_destroyed_object_equals_null_at_once_and_refuses_changes()
    {
        var host = new SceneObject("UIShop");
        Probe part = host.Add<Probe>();
        host.Destroy();

        // The name stays readable, and the error message below uses it.
        Assert.That(host.Name, Is.EqualTo("UIShop"));
        // Changes through the component are refused with the name of its object, just like those
        // made on the object itself.
        Action[] changes =
        [
            () => host.Active = false,
            () => host.Add<Probe>(),
            () => new SceneObject("child", host),
            () => host.Destroy(after: 1),
            () => host.Transform.LocalRotation = 90,
            () => part.Enabled = false,
            () => part.After(1, () => { }),
            () => part.Listen(new Message<int>("news"), _ => { }),
        ];
        foreach (Action change in changes)
            Assert.That(change, Throws.TypeOf<DestroyedException>().With.Message.EqualTo("\"UIShop\" was destroyed. Ask IsNullOrDestroyed() first."));
        // Both variables still hold their references; the comparison with null answers for the
        // destroyed state.
        Assert.That(part == null && host == null && part.IsNullOrDestroyed());
    }

    [Test]
    public void The_next_owner_of_a_pooled_object_finds_nothing_of_the_last_one()
    {
        var news = new Message<int>("news");
        var pooled = new SceneObject("piece");
        Probe view = pooled.Add<Probe>();
        int calls = 0;
        // The timer would be due after 1 second, and the run below lasts 1.1. Neither it nor the
        // message may raise the count once the component is destroyed.
        view.After(1, () => calls++);
        view.Listen(news, _ => calls++);
        Stage.Frame();

        pooled.Active = false;
        pooled.StopMotion();
        // Only the component ends here. The object lives on, as a pooled one does, and can be
        // given a new component.
        view.Destroy();
        pooled.Active = true;
        news.Send(1);
        Stage.Run(1.1f);

        Assert.That(calls, Is.Zero);
        Assert.That(view == null && pooled.Get<Probe>() == null);
        Assert.That(pooled.GetOrAdd<Probe>(), Is.Not.SameAs(view));
    }

    [Test]
    public void Destroy_after_some_time_waits_for_game_time()
    {
        var effect = new SceneObject("effect");
        effect.Destroy(after: 0.5f);
        // At scale 0 the whole second adds nothing to the 0.5 that must pass. Afterwards 0.4 is
        // too little, and another 0.1 makes it full.
        Time.Scale = 0;
        Stage.Run(1);
        Time.Scale = 1;
        Stage.Run(0.4f);
        Assert.That(effect.IsDestroyed, Is.False);
        Stage.Run(0.1f);
        Assert.That(effect.IsDestroyed);
    }

    [Test]
    public void An_error_in_a_hook_fails_the_test_and_harms_nobody_else()
    {
        new SceneObject("bad").Add<Probe>().When("Frame", () => throw new InvalidOperationException("oops"));
        new SceneObject("good").Add<Probe>();
        var lines = new List<string>();
        Log.Written.Listen(line => lines.Add(line.Text));

        // The error comes out of Frame only when the frame is finished: the log below has the good
        // object's Frame and the LateFrame of both.
        Assert.That(Stage.Frame, Throws.InvalidOperationException.With.Message.EqualTo("oops"));

        Assert.That(Probe.Read(), Does.Contain("good.Frame").And.EndWith("bad.LateFrame good.LateFrame"));
        Assert.That(lines, Has.One.StartsWith("Probe on \"bad\": System.InvalidOperationException: oops"));
    }

    [Test]
    public void A_quiet_frame_makes_no_garbage()
    {
        for (int i = 0; i < 100; i++)
            new SceneObject("piece").Add<Watching>().StartWaiting();
        // The first frames may allocate, so they are over before the measuring starts.
        Stage.Run(0.5f);

        Assert.That(Garbage.Of(() => Stage.Run(1.5f)), Is.LessThan(1000));
    }

    private sealed class Watching : Component
    {
        private int _frames;

        /// <summary>
        /// The wait is far longer than the test, so a pending timer is there in each measured frame
        /// and never runs out.
        /// </summary>
        public void StartWaiting() => After(1000, () => _frames = 0);

        protected override void OnFrame() => _frames++;

        protected override void OnLateFrame() => _frames++;
    }
}
