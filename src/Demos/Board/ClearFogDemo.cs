using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>There is enough ink to write the mist away.</summary>
public sealed class ClearFogDemo : IslandDemo
{
    private bool _cleared;

    protected override void Open() => UIClearFogLogic.Create(12, () => _cleared = true, Camera.Main.Transform.Position);

    protected override void Steps() => Step("writes it away", () =>
    {
        Stage.Click("ClearFogBtn");
        Assert.That(_cleared);
    });
}
