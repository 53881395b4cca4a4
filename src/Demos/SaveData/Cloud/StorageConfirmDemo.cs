namespace Quillmere.Demos;

/// <summary>Asks once more before one island replaces the other.</summary>
public sealed class StorageConfirmDemo : IslandDemo
{
    protected override void Open() => Windows.StorageConfirm(UIStorageConfirmLogic.Remote).Open();

    protected override void Steps() => Step("thinks again", () =>
    {
        Stage.Click("CancelBtn");
        Stage.Run(1);
        Assert.That(Stage.All<UIStorageConfirmLogic>(), Is.Empty);
    });
}
