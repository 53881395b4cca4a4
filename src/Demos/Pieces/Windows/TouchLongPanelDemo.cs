namespace Quillmere.Demos;

/// <summary>The whole chain of a piece, while a finger rests on it.</summary>
public sealed class TouchLongPanelDemo : IslandDemo
{
    protected override void Open() => UITouchLongPanelLogic.Create(Put("A3"));

    protected override void Steps() => Step("lets go", () =>
    {
        Stage.Find<UITouchLongPanelLogic>("UITouchLongPanel").DoClose();
        Stage.Run(1);
        Assert.That(Stage.All<UITouchLongPanelLogic>(), Is.Empty);
    });
}
