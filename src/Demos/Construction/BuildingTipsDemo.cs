using System.Numerics;

namespace Quillmere.Demos;

/// <summary>Offers to build a sketch.</summary>
public sealed class BuildingTipsDemo : IslandDemo
{
    private bool _begun;

    protected override void Open() => UIBuildingTipsLogic.Create(Put("A4").Transform.Position + new Vector2(0, 140), needTime: 30, () => _begun = true);

    protected override void Steps() => Step("sends a worker", () =>
    {
        Stage.Click("BuidlingBtn");
        Assert.That(_begun);
    });
}
