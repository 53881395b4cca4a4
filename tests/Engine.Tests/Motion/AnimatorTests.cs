/*
 * Plays controllers written as XML on a small piece with one child and checks what they do to
 * transforms, states, parameters, calls and callbacks. Play writes the controller into a temporary
 * content folder and gives it to a new Animator on the piece; Run then lets time pass on the stage
 * of that folder. Clips work on top of the pose found at their start, and much of the arithmetic
 * here follows from that.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;

namespace Engine.Tests.Motion;

public sealed class AnimatorTests
{
    /// <summary>
    /// It also holds the stage, so it has to be made before the scene objects.
    /// </summary>
    private TemplateFolder _content = null!;
    private Transform _piece = null!;
    private Transform _body = null!;

    [SetUp]
    public void Begin()
    {
        _content = new TemplateFolder();
        _piece = new SceneObject("piece").Transform;
        _body = new SceneObject("Body", _piece.Host).Transform;
        // Neither position nor scale is neutral, so a clip that set its values outright would give
        // other numbers than one that works relative to them.
        _body.LocalPosition = new Vector2(0, 45);
        _body.SetScale(2);
    }

    [TearDown]
    public void End() => _content.Dispose();

    /// <summary>
    /// The numbers are the frames out of 16 in which the scale changed.
    /// </summary>
    [TestCase(0, 16)]
    [TestCase(9000, 2, TestName = "A loop outside the window is moved only now and then")]
    public void A_loop_in_the_window_is_moved_in_each_frame(float x, int moves)
    {
        // A loop is in the window if the last frames have drawn it.
        _content.Stage.DrawsEachFrame = true;
        // Without a picture there would be nothing to draw, and the loop would not count as in the
        // window.
        _body.Host.Add<Image>().Sprite = Sprites.White;
        _piece.LocalPosition = new Vector2(x, 0);
        Play("""<State name="grow" seconds="2" loop="true"><Scale of="Body" keys="0:1 2:3" ease="Linear"/></State>""").Play("grow");
        // Some frames have to be drawn before the loop can be known to be in the window.
        Run(0.2f);

        int moved = 0;
        for (int frame = 0; frame < 16; frame++)
        {
            Vector2 before = _body.LocalScale;
            Run(1f / 60);
            moved += _body.LocalScale == before ? 0 : 1;
        }
        Assert.That(moved, Is.EqualTo(moves));
    }

    [Test]
    public void A_loop_goes_on_when_a_frame_ends_just_before_its_end()
    {
        // At 60 frames a second one frame ends at 0.5, only 0.00005 before the end of the round.
        // After 0.75 seconds the second round is about 0.25 of 0.5 along, so progress is near one
        // half.
        Animator animator = Play("""<State name="grow" seconds="0.50005" loop="true"><Scale of="Body" keys="0:1 0.5:3" ease="Linear"/></State>""");
        animator.Play("grow");

        Run(0.75f);

        Assert.That(animator.Progress, Is.EqualTo(0.5f).Within(0.05f));
    }

    [Test]
    public void A_clip_starts_from_how_things_are_and_wins_over_tweens_while_it_plays()
    {
        Animator animator = Play("""
            <State name="hop" seconds="0.4">
              <Move of="Body" keys="0:0,0 0.2:0,10 0.4:0,0" ease="Linear"/>
              <Scale of="Body" keys="0:0.5 0.4:1" ease="Linear"/>
            </State>
            """);
        _body.LocalMoveTo(new Vector2(100, 45), 0.6f).Ease(Eases.Linear);

        animator.Play("hop");
        Run(0.3f);
        // At 0.3 the move is halfway back from 10, so 45 + 5 = 50. The scale has come to 0.875 of
        // the 2 it started with, which is 1.75.
        Assert.That((_body.LocalPosition.Y, _body.LocalScale.X), Is.EqualTo((50f, 1.75f)).Within(0.01f));
        // The tween alone would be at 50 by now. The limit leaves room for one step of it, 100 /
        // 36 or about 2.8.
        Assert.That(_body.LocalPosition.X, Is.LessThan(3));
        Assert.That((animator.State, animator.Progress), Is.EqualTo(("hop", 0.75f)).Within(0.01f));

        Run(0.3f);
        // The clip ended at 0.4 and the tween went on to its end at 0.6.
        Assert.That(_body.LocalPosition.X, Is.EqualTo(100).Within(0.01f));
        Assert.That(animator.Progress, Is.EqualTo(1));
    }

    [Test]
    public void The_next_state_puts_back_what_the_last_one_left_behind()
    {
        Animator animator = Play("""
            <State name="rest"/>
            <State name="clear" seconds="0.2">
              <Alpha of="Body" keys="0:1 0.2:0"/><Scale of="Body" keys="0:1 0.2:0"/><Active keys="0:true"/><Turn keys="0.2:90"/>
            </State>
            """, start: "rest");
        animator.Play("clear");
        Run(0.3f);
        // The test adds no CanvasGroup; playing the Alpha track brings it.
        Assert.That((_body.LocalScale.X, _body.Host.Get<CanvasGroup>()!.Alpha, _piece.LocalRotation), Is.EqualTo((0f, 0f, 90f)));

        // As a pool does it.
        _piece.Host.Active = false;
        // Once stopped and switched on again, the animator returns to its start state. That state
        // has no tracks, yet scale, alpha and turn go back to what they were before the clip.
        _piece.Host.StopMotion();
        _piece.Host.Active = true;
        Run(0.1f);

        Assert.That(animator.State, Is.EqualTo("rest"));
        Assert.That((_body.LocalScale.X, _body.Host.Get<CanvasGroup>()!.Alpha, _piece.LocalRotation), Is.EqualTo((2f, 1f, 0f)));
    }

    [Test]
    public void What_was_changed_after_a_clip_has_ended_stays()
    {
        Animator animator = Play("""
            <State name="click" seconds="0.1"><Scale of="Body" keys="0:1 0.05:1.2 0.1:1"/></State>
            <State name="other" seconds="0.1"/>
            """);
        animator.Play("click");
        Run(0.2f);
        // The clip has ended at 1, the scale it found. The next state must not put the old 2 over
        // this later change.
        _body.SetScale(3);

        animator.Set("anything", 1);
        animator.Play("other");
        Run(0.2f);
        Assert.That(_body.LocalScale.X, Is.EqualTo(3));
    }

    [Test]
    public void Done_comes_after_the_clip_and_in_the_next_frame_where_there_is_none()
    {
        Animator animator = Play("""<State name="open" seconds="0.5"/>""");
        var log = new List<string>();
        // The name is misspelt on purpose. A missing state still calls back, in the next frame,
        // and does not keep the following one from playing.
        animator.Play("opne", () => log.Add("missing"));
        animator.Play("open", () => log.Add("open"));
        _content.Stage.Frame();
        Assert.That(log, Is.EqualTo(new[] { "missing" }));
        Assert.That((animator.State, animator.Length("open"), animator.Length("opne")), Is.EqualTo(("open", 0.5f, 0f)));
        Run(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "missing", "open" }));
    }

    [Test]
    public void A_state_leads_to_the_next_ones_without_losing_time()
    {
        // One of the two names in "then" is chosen each time.
        Animator animator = Play("""
            <State name="in" seconds="0.25" then="idle wink"/>
            <State name="idle" seconds="0.25" then="in"/>
            <State name="wink" seconds="0.25" then="in"/>
            """, start: "in");
        var seen = new HashSet<string>();
        // A round takes 0.25 + 0.25 seconds, so each one ends at the start of "in". Time lost at a
        // change would add up over the twenty changes and show in the last check.
        for (int i = 0; i < 10; i++)
        {
            Run(0.25f);
            seen.Add(animator.State);
            Run(0.25f);
        }
        Assert.That(seen, Is.EquivalentTo(new[] { "idle", "wink" }));
        Assert.That((animator.State, animator.Progress), Is.EqualTo(("in", 0f)).Within(0.1f));
    }

    [Test]
    public void Parameters_change_the_state_and_its_speed()
    {
        Animator animator = Play("""
            <State name="still" seconds="0.1"><When parameter="wind" is="2" go="turning"/></State>
            <State name="turning" seconds="1" loop="true" speed="wind">
              <Turn keys="0:0 1:360"/><When parameter="wind" is="0" go="still"/>
            </State>
            """, start: "still");
        // By now the clip of "still" is long over, but its condition must go on being watched.
        Run(0.5f);
        // The condition asks for exactly 2, so 1 changes nothing.
        animator.Set("wind", 1);
        Run(0.1f);
        Assert.That(animator.State, Is.EqualTo("still"));

        animator.Set("wind", 2);
        // The change of state gets a frame of its own. The 0.1 seconds after it then turn the
        // piece by 0.1 * 2 * 360 = 72 degrees, as wind is also the speed.
        _content.Stage.Frame();
        Run(0.1f);
        Assert.That((animator.State, _piece.LocalRotation), Is.EqualTo(("turning", 72f)).Within(0.1f));

        animator.Set("wind", 0);
        Run(0.1f);
        // "still" does not turn anything, so the rotation goes back to where it was before
        // "turning".
        Assert.That((animator.State, _piece.LocalRotation), Is.EqualTo(("still", 0f)));
    }

    [Test]
    public void Calls_reach_the_components_beside_it_in_every_round()
    {
        // Calls run by their time, not in the order written. Swing has no time and comes at the
        // start of the round; it has no value either, so it is heard with a space behind it.
        Animator animator = Play("""
            <State name="work" seconds="0.2" loop="true">
              <Call at="0.15" name="Sound" value="chop"/><Call name="Swing"/>
            </State>
            <State name="stop"/>
            """);
        Listener listener = _piece.Host.Add<Listener>();
        animator.Play("work");
        // This is one round and 0.17 of the next, enough for the call at 0.15 but not for a third
        // Swing.
        Run(0.37f);
        Assert.That(listener.Heard, Is.EqualTo(new[] { "Swing ", "Sound chop", "Swing ", "Sound chop" }));

        // The fifth call changes the state from inside the callback, and no call of the old state
        // may follow it.
        listener.Next = () => animator.Play("stop");
        Run(0.5f);
        Assert.That(listener.Heard, Has.Count.EqualTo(5));
        Assert.That(animator.State, Is.EqualTo("stop"));
    }

    [Test]
    public void What_is_made_late_in_a_frame_is_never_drawn_without_its_clip()
    {
        _content.Write("Controllers/Test.xml", """
            <Controller start="in"><State name="in" seconds="1">
              <Scale keys="0:0.5 1:1"/><Active of="Light" keys="0:true"/>
            </State></Controller>
            """);
        SceneObject? window = null;
        Probe? light = null;
        // The window is made after the Frame hooks have run. LateFrame comes again in later
        // frames, so the check inside keeps it to one window.
        _piece.Host.Add<Probe>().When("LateFrame", () =>
        {
            if (window != null)
                return;
            window = new SceneObject("window");
            // The light is off until the clip switches it on, and it still gets its first frame
            // before drawing.
            light = new SceneObject("Light", window) { Active = false }.Add<Probe>();
            window.Add<Animator>().Controller = "Test";
        });
        World.Current.At(FrameStep.Drawing, () => Probe.Log.Add("drawn"));
        _content.Stage.Frame();
        Assert.That(window!.Transform.LocalScale.X, Is.EqualTo(0.5f));
        Assert.That(Probe.Read(), Does.EndWith("Light.SwitchedOn Light.FirstFrame drawn"));
    }

    [Test]
    public void Resting_animators_cost_nothing_and_playing_ones_make_no_garbage()
    {
        _content.Write("Controllers/Test.xml", """
            <Controller start="in">
              <State name="in" seconds="0.1"><Scale keys="0:0.5 0.1:1"/></State>
              <State name="idle" seconds="0.3" loop="true"><Move keys="0:0,0 0.1:3,4 0.3:0,0"/><Alpha keys="0:1"/></State>
            </Controller>
            """);
        for (int i = 0; i < 50; i++)
        {
            Animator animator = new SceneObject("piece").Add<Animator>();
            animator.Controller = "Test";
            // The other 45 play the start state, which is over after 0.1 seconds and leads
            // nowhere. Only the five loops may still be counted after half a second.
            if (i < 5)
                animator.Play("idle");
        }
        Run(0.5f);
        Assert.That(World.Current.Service<AnimatorRunner>().Count, Is.EqualTo(5));

        Assert.That(Garbage.Of(() => Run(1)), Is.LessThan(1000));
    }

    [TestCase("""<State nme="in"/>""", "(2,8): error: State has no \"nme\"; near it: name, then, loop")]
    [TestCase("""<State name="in"><Scal keys="0:1"/></State>""", "(2,19): error: here stands no Scal; near it: Scale, Call, Fill")]
    [TestCase("""<State name="in"><Scale keys="0:1;2"/></State>""", "(2,25): error: \"1;2\" is no number")]
    [TestCase("""<State name="in" seconds="0.2"><Scale keys="0:1 0.3:1"/></State>""", "(2,39): error: the state is over after 0.2 seconds, before 0.3")]
    [TestCase("""<State name="in"><Alpha/></State>""", "(2,19): error: Alpha needs \"keys\"")]
    [TestCase("""<State name="in"><Alpha keys="0:1" ease="OutQad"/></State>""", "(2,36): error: there is no ease \"OutQad\"; near it: OutQuad, InOutQuad, OutBack")]
    [TestCase("""<State name="in" then="idel"/><State name="idle"/>""", "(2,18): error: there is no state \"idel\"; near it: idle, in")]
    [TestCase("""<State name="in" loop="true"/>""", "(2,2): error: a state that repeats needs its length in seconds")]
    public void Mistakes_name_their_place(string states, string message) =>
        Assert.That(() => Play(states), Throws.TypeOf<ContentException>().With.Message.EqualTo("Controllers/Test.xml" + message));

    [Test]
    public void A_trigger_is_followed_once_also_from_the_end_of_a_clip()
    {
        // The call at 0.1 falls on the very end of the clip and sets the trigger there, which
        // leads to "go". If the trigger were not used up by that, "rest" would follow it back to
        // "wait".
        Animator animator = Play("""
            <State name="wait" seconds="0.1"><Call at="0.1" name="Over"/><When parameter="Go" go="go"/></State>
            <State name="go" seconds="0.1" then="rest"/>
            <State name="rest"><When parameter="Go" go="wait"/></State>
            """);
        _piece.Host.Add<Listener>().Next = () => animator.Trigger("Go");
        animator.Play("wait");
        Run(0.3f);
        Assert.That(animator.State, Is.EqualTo("rest"));
    }

    [Test]
    public void A_missing_controller_or_object_is_named()
    {
        Animator animator = Play("""<State name="in"><Scale of="Boby" keys="0:1"/></State>""");
        // An unknown controller is refused as soon as it is set, and the animator keeps the one it
        // had.
        Assert.That(() => animator.Controller = "Tset", Throws.TypeOf<ContentException>().With.Message.EqualTo("there is no controller \"Tset\"; near it: Test"));
        animator.Play("in");
        // A missing object is noticed only when the state is played in a frame, as the controller
        // itself does not know which objects it will meet.
        Assert.That(_content.Stage.Frame, Throws.InvalidOperationException.With.Message.EqualTo("The controller \"Test\" moves \"Boby\", which \"piece\" does not have."));
    }

    private Animator Play(string states, string? start = null)
    {
        string attribute = start is null ? "" : $" start=\"{start}\"";
        _content.Write("Controllers/Test.xml", $"<Controller{attribute}>\n{states}\n</Controller>");
        Animator animator = _piece.Host.Add<Animator>();
        animator.Controller = "Test";
        return animator;
    }

    private void Run(float seconds) => _content.Stage.Run(seconds);

    private sealed class Listener : Component, IAnimationEvents
    {
        public List<string> Heard { get; } = [];

        public Action? Next { get; set; }

        public void OnAnimationEvent(string name, string value)
        {
            Heard.Add($"{name} {value}");
            // The call is noted before this runs, so whatever a test does here happens in the
            // middle of the event.
            Next?.Invoke();
        }
    }
}
