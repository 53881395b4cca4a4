/*
 * Opens a building tip 140 units above a placed piece, and passes if a click on its button runs
 * the callback that sets _begun.
 */
using System.Numerics;

namespace Quillmere.Demos;

/// <summary>Offers to ink a sketch in.</summary>
public sealed class BuildingTipsDemo : IslandDemo
{
    private bool _begun;

    protected override void Open() => UIBuildingTipsLogic.Create(Put("A4").Transform.Position + new Vector2(0, 140), needTime: 30, () => _begun = true);

    protected override void Steps() => Step("sends a Nib", () =>
    {
        Stage.Click("BuidlingBtn");
        Assert.That(_begun);
    });
}
