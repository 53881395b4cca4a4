namespace Quillmere.Demos;

/// <summary>What a chest and a pack of seeds can hold, and how one of them is opened.</summary>
public sealed class ChestsDemo : WindowDemo
{
    private int _opened;

    protected override void Open()
    {
        if (PieceManager.Instance.plantLootWeight.Count == 0)
            Load();
        Show("CH3_B");
    }

    private static void Load()
    {
        PieceTypesManager.Instance.Init();
        PieceManager.Instance.LoadData();
        LevelManager.Instance.LoadLevelData();
        CollectionManager.Instance.LoadData();
        ChestsManager.Instance.Init();
        PieceManager.Instance.UpdateLevelLootWeight(level: 12);
    }

    protected override void Steps()
    {
        Step("stays shut", () =>
        {
            Stage.Click("CloseBtn");
            Stage.Run(1);
            Assert.That(_opened, Is.Zero);
        });
        Step("has seeds", () => Show("SK2_PR"));
        Step("is opened once", () =>
        {
            Stage.Click("OpenBtn");
            Stage.Run(1);
            Assert.That(_opened, Is.EqualTo(1));
        });
    }

    private void Show(string obid) => UIChestsLogic.Create(Unplaced(obid), () => _opened++);
}
