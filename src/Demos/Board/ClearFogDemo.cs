/*
 * Opens the fog window at the camera's place with a callback that sets _cleared, and checks that a
 * click on its button has called it.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>There is enough mana to clear the fog.</summary>
public sealed class ClearFogDemo : IslandDemo
{
    private bool _cleared;

    protected override void Open() => UIClearFogLogic.Create(12, () => _cleared = true, Camera.Main.Transform.Position);

    protected override void Steps() => Step("clears it", () =>
    {
        Stage.Click("ClearFogBtn");
        Assert.That(_cleared);
    });
}
