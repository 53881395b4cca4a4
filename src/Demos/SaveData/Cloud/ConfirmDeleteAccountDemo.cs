namespace Quillmere.Demos;

/// <summary>Asks before the copy on the server is deleted.</summary>
public sealed class ConfirmDeleteAccountDemo : IslandDemo
{
    protected override void Open() => UIConfirmDeleteAccountLogic.Create();

    protected override void Steps() => Step("keeps it", () =>
    {
        Stage.Click("NoBtn");
        Stage.Run(1);
        Assert.That(Stage.All<UIConfirmDeleteAccountLogic>(), Is.Empty);
    });
}
