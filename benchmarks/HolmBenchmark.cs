using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for the event island, and its frames with a piece on every tile and fireflies in the air.</summary>
internal static class HolmBenchmark
{
    private const double HalfASecond = 0.5;

    private static LandManager Land => LandManager.Instance;

    public static void Run() => Measure.OnCores(1, RunHere);

    private static void RunHere()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Enter(stage);
        DataRush.Instance.EventSlot.isOpenActivityUI = true;
        DataRush.Instance.CreateNewActivityTest(DataRush.TutorialIsland);
        Measure.Time("the holm stands for the first time", HalfASecond, times: 1, () => Sail(stage));

        foreach (AreaObject area in Land.areaList)
        {
            Land.UnlockArea(area.Uid);
            Land.ClearFog(area.Uid);
        }
        foreach (TileData tile in Land.FindAllEmptyTileData())
            Land.CreatePieceById($"E99_B{1 + (tile.tileIndex % 3)}", tile, null, CreatePieceSource.Normal);
        Measure.Time("the full holm stands", HalfASecond, times: 5, () => Sail(stage));
        Measure.Time("the exchange panel is open", aim: 0.05, times: 10, () =>
        {
            UIChangePanelLogic window = UIChangePanelLogic.Create(0);
            stage.Frame();
            window.Host.Destroy();
        });

        LandBase island = Sail(stage);
        FireflyManager.Instance.CreatetEventFirefly(0);
        stage.Run(8);
        BoardBenchmark.RestAndDrag(stage, island, piece => piece.data is EventBuildingData);
    }

    private static LandBase Sail(Stage stage)
    {
        GameBoard? left = GameBoard.Shown;
        Land.CreateEventLand(DataRush.TutorialIsland);
        while (left != null || GameBoard.Shown == null)
            stage.Frame();
        return (LandBase)GameBoard.Shown;
    }
}
