/*
 * Opens the window about removing tiles and closes it with its own button.
 */
namespace Quillmere.Demos;

/// <summary>What the shovel is for.</summary>
public sealed class RemoveTileDemo : IslandDemo
{
    protected override void Open() => UIRemoveTileLogic.Create();

    protected override void Steps() => Step("was read", () => Stage.Click("CloseBtn"));
}
