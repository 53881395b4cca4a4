namespace Quillmere.Demos;

/// <summary>The whole chain of a piece, while a finger rests on it.</summary>
public sealed class TouchLongPanelDemo : IslandDemo
{
    private UITouchLongPanelLogic? _panel;

    protected override void Open() => _panel = UITouchLongPanelLogic.Create(Put("A3"));

    protected override void Steps() => Step("lets go", () =>
    {
        _panel!.DoClose(); // Cottages have a chain.
        Stage.Run(1);
        Assert.That(_panel == null);
    });
}
