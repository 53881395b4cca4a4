/*
 * Takes each concrete component type of the engine except transforms through making, switching off
 * and on and destroying, twice. What World.Current.Left reports must be the same after both
 * rounds.
 */
namespace Engine.Tests;

public sealed class LeftOverTests : StageTests
{
    private static IEnumerable<Type> Components =>
        typeof(Component).Assembly.GetTypes().Where(type =>
            type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsAssignableTo(typeof(Transform)));

    [TestCaseSource(nameof(Components))]
    public void A_component_leaves_nothing_behind(Type type)
    {
        MakeAndDestroy(type);
        // The first one may have made managers, which stay.
        string before = World.Current.Left;
        MakeAndDestroy(type);
        Assert.That(World.Current.Left, Is.EqualTo(before));
    }

    private void MakeAndDestroy(Type type)
    {
        var host = new SceneObject(type.Name);
        // This needs a public constructor without parameters; a component without one fails its
        // case.
        host.Add((Component)Activator.CreateInstance(type)!);
        Stage.Frame();
        host.Active = false;
        Stage.Frame();
        host.Active = true;
        Stage.Frame();
        host.Destroy();
        Stage.Frame();
    }
}
