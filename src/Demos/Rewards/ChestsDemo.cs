namespace Quillmere.Demos;

/// <summary>What a chest can hold, and how it is opened.</summary>
public sealed class ChestsDemo : WindowDemo
{
    private int _opened;

    protected override void Open()
    {
        LoadTables();
        Show("CH3_B");
    }

    /// <summary>What the contents of chests are worked out from, unless a game has it already.</summary>
    internal static void LoadTables()
    {
        if (PieceManager.Instance.plantLootWeight.Count > 0)
            return;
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
        Step("has gems", () => Show("CH2_TR"));
        Step("is opened once", () =>
        {
            Stage.Click("OpenBtn");
            Stage.Run(1);
            Assert.That(_opened, Is.EqualTo(1));
        });
    }

    private void Show(string obid) => UIChestsLogic.Create(Unplaced(obid), () => _opened++);
}
