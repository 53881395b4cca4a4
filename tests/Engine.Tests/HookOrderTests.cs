/*
 * Checks the order of component hooks against a table, one row for each event. Hooks makes the
 * pair, brings it into the state the row starts from, empties the log of Probe, lets the event
 * happen and compares what was logged since. Expected entries read "object.Hook", parents before
 * children when things begin and children before parents when they end.
 */
namespace Engine.Tests;

/// <summary>What runs when: a parent "a" and its child "b" with one component each, made as a template makes them.</summary>
public sealed class HookOrderTests : StageTests
{
    /// <summary>
    /// The table is static and exists before any test does, so its actions get the running test and
    /// its parent object as arguments.
    /// </summary>
    private static readonly TestCaseData[] Table =
    [
        Row("a template is made", "a.Added b.Added a.SwitchedOn b.SwitchedOn", before: _ => { }, (test, _) => test.MakePair()),
        Row(
            "the first frame",
            "a.FirstFrame b.FirstFrame a.Frame b.Frame a.LateFrame b.LateFrame",
            before: _ => { },
            (test, _) => test.Stage.Frame()),
        Row("the parent is switched off", "b.SwitchedOff a.SwitchedOff", Frame, (_, a) => a.Active = false),
        Row(
            "the parent is switched on again",
            "a.SwitchedOn b.SwitchedOn a.Frame b.Frame a.LateFrame b.LateFrame",
            before: test =>
            {
                // This frame uses up FirstFrame, which is why switching on again leads straight to
                // Frame.
                test.Stage.Frame();
                test._a.Active = false;
            },
            (test, a) =>
            {
                a.Active = true;
                test.Stage.Frame();
            }),
        Row("the parent is destroyed", "b.SwitchedOff a.SwitchedOff b.Destroy a.Destroy", Frame, (_, a) => a.Destroy()),
        Row(
            "the parent is destroyed while it is off",
            "b.Destroy a.Destroy",
            before: test => test._a.Active = false,
            (_, a) => a.Destroy()),
        Row(
            "a component is added to an active object",
            "c.Added c.SwitchedOn",
            Frame,
            (_, a) => new SceneObject("c", a).Add<Probe>()),
        Row(
            "a component is added to an inactive object",
            "c.Added",
            before: test => test._a.Active = false,
            (_, a) => new SceneObject("c", a).Add<Probe>()),
        Row(
            "a component is switched off before its first frame",
            "b.SwitchedOff a.FirstFrame a.Frame a.LateFrame b.SwitchedOn b.FirstFrame a.Frame b.Frame a.LateFrame b.LateFrame",
            before: _ => { },
            (test, _) =>
            {
                // The child has not had a first frame yet. While it is off only the parent gets
                // frames, and its FirstFrame comes in the frame after it is switched on, before
                // the Frame hooks of both.
                test._b.Enabled = false;
                test.Stage.Frame();
                test._b.Enabled = true;
                test.Stage.Frame();
            }),
        Row(
            "another scene is loaded",
            "b.SwitchedOff a.SwitchedOff b.Destroy a.Destroy",
            Frame,
            (test, _) =>
            {
                Scenes.Load("Elsewhere");
                test.Stage.Frame();
            }),
    ];

    /// <summary>
    /// Each call of MakePair replaces both fields, also in the row that makes a second pair.
    /// </summary>
    private SceneObject _a = null!;
    private Probe _b = null!;

    [TestCaseSource(nameof(Table))]
    public void Hooks(string expected, Action<HookOrderTests> before, Action<HookOrderTests, SceneObject> happens)
    {
        MakePair();
        before(this);
        // Reading empties the log, so the hooks of the preparation do not count.
        Probe.Read();

        happens(this, _a);

        Assert.That(Probe.Read(), Is.EqualTo(expected));
    }

    /// <summary>
    /// The values must stand in the order of the parameters of Hooks.
    /// </summary>
    private static TestCaseData Row(string what, string expected, Action<HookOrderTests> before, Action<HookOrderTests, SceneObject> happens) =>
        new TestCaseData(expected, before, happens).SetName(what);

    private static void Frame(HookOrderTests test) => test.Stage.Frame();

    private void MakePair()
    {
        // While they are being built, neither object is switched on. Finishing the parent finishes
        // the child too, so both Added hooks come before the first SwitchedOn.
        _a = new SceneObject("a", World.Current.Root, withRectangle: true, isBuilding: true);
        _a.Add<Probe>();
        _b = new SceneObject("b", _a, withRectangle: true, isBuilding: true).Add<Probe>();
        _a.FinishBuilding();
    }
}
