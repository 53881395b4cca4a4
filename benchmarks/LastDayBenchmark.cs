using Engine.Testing;
using Quillmere;
using Quillmere.Tables;

namespace Benchmarks;

/// <summary>The game of somebody who has seen it all: the last level, no fog, all friends, and a piece of any kind on nearly every tile.</summary>
internal static class LastDayBenchmark
{
    private const int Level = 32;
    private const int Starts = 5;
    private const int Windows = 20;
    private const int Trips = 5;
    private const double Megabyte = 1 << 20;

    public static void Run() => Measure.OnCores(1, RunHere);

    private static void RunHere()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        Times ofNew = Starting(stage);
        Grow(stage);
        Times ofGrown = Starting(stage);
        Measure.Print("until a new island stands", aim: 3, ofNew);
        Measure.Print("until the grown one stands", aim: Math.Round((ofNew.Median / 1000) + 1, 1), ofGrown);
        stage.Run(8);

        BoardBenchmark.RestAndDrag(stage, Island.Board, piece => piece.data is Building);
        Measure.Print("a frame that saves the island", aim: 0.004, Measure.Work(300, () =>
        {
            DataMap.Instance.Save();
            DataUser.Instance.UpdateMana(1, onlyData: true);
            stage.Frame();
        }));

        // The first round fills the pools.
        PlayOn(stage);
        (double before, string left) = (Held(), stage.Left);
        PlayOn(stage);
        double after = Held();
        Console.WriteLine($"{$"held after {Windows} windows and {Trips} trips",-44} {after - before,9:0.00} MB more than {before:0}   aim 1{(after - before > 1 ? "   MISSED" : "")}");
        Console.WriteLine($"    before: {left}\n    after:  {stage.Left}");
    }

    private static Times Starting(Stage stage) => new([.. Enumerable.Range(0, Starts).Select(_ =>
    {
        stage.Restart();
        return Measure.Work(1, () => Island.Arrive(stage)).First;
    })]);

    private static void Grow(Stage stage)
    {
        DataUser.Instance.UpdateExp(LevelManager.Instance.levelConfig.Take(Level - 1).Sum(row => row.exp) + 1, onlyData: true);
        DataUser.Instance.SetRewardedLevel(Level);
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        stage.Restart();
        Island.Arrive(stage);
        MergeObject[] kinds = [.. GameTables.Pieces.Rows().Where(row => row.Uid[0] != 'E').Select(row => PieceFactory.Create(row.Uid)).OfType<MergeObject>().Where(piece => piece is not (Castle or Mine))];
        int next = 0;
        foreach (UIGrass tile in Island.Board.grassList.Where(tile => tile.Piece == null && tile.GrassIndex % 10 > 0))
            DataMap.Instance.UpdatePieces(0, Island.NewPiece(kinds[next++ % kinds.Length].obid).Save(tile.GrassIndex));
        foreach (MergeObject piece in kinds)
            DataCollection.Instance.UpdateCollection(piece);
        stage.Frame();
    }

    /// <summary>Opens the windows of an evening and sails to the holm and back.</summary>
    private static void PlayOn(Stage stage)
    {
        ModuleEnum[] windows = [ModuleEnum.UIShopLogic, ModuleEnum.UIOrderLogic, ModuleEnum.UICollectionLogic, ModuleEnum.UITaskDailyLogic, ModuleEnum.UISettingLogic];
        for (int i = 0; i < Windows; i++)
        {
            ModuleEnum window = windows[i % windows.Length];
            UIManager.Instance.OpenUI(window);
            stage.Run(1);
            UIManager.Instance.CloseUI(window);
            stage.Run(1);
        }
        for (int i = 0; i < Trips; i++)
        {
            LandManager.Instance.CreateEventLand(DataRush.TutorialIsland);
            WaitFor(() => GameBoard.Shown is LandBase);
            MapManager.Instance.CreateMainLand();
            WaitFor(() => GameBoard.Shown is UIMap);
        }

        void WaitFor(Func<bool> isThere)
        {
            while (!isThere())
                stage.Frame();
            stage.Run(2);
        }
    }

    /// <summary>What the program cannot give back, in megabytes.</summary>
    private static double Held()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
    }
}
