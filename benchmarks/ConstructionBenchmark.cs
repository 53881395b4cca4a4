using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What all castles and mines cost while workers are at them, and how long the player waits for a gate's window.</summary>
internal static class ConstructionBenchmark
{
    private const int Frames = 600;

    public static void Run() => Measure.OnCores(1, RunHere);

    private static void RunHere()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        stage.Restart();
        Island.Arrive(stage);
        stage.Run(60); // Long enough for the code of a frame to be compiled for good, or the first figure would be the slower one.
        UIConstruction[] big = [.. Island.Board.Pieces.OfType<UIConstruction>().Where(piece => piece.IsBigSize())];
        Times resting = Measure.Work(Frames, stage.Frame);

        foreach (UIConstruction piece in big)
            SetToWork(piece);
        stage.Run(3);
        Times working = Measure.Work(Frames, stage.Frame);
        Measure.Print($"a quiet frame, {big.Length} castles and mines at rest", aim: 0.002, resting);
        Measure.Print("    at work: at most 0.3 ms more", aim: Math.Round((resting.Median / 1e3) + 0.0003, 5), working);
        long garbage = Enumerable.Range(0, 9).Select(_ => Garbage.Of(stage.Frame)).Order().ElementAt(4);
        Console.WriteLine($"{"its garbage",-44} {garbage,8} bytes   aim 0{(garbage > 0 ? "   MISSED" : "")}");

        UICastle castle = big.OfType<UICastle>().First();
        castle.BuildingFinished();
        Measure.Time("a gate's window, until it is seen", aim: 0.05, times: 10, () =>
        {
            castle.OpenUI();
            stage.Frame();
            stage.All<UICastleWaitCollectLogic>().Single().Host.Destroy();
            stage.Frame();
        });
    }

    /// <summary>The player has not so many workers, so the job is written into the piece.</summary>
    private static void SetToWork(UIConstruction piece)
    {
        ((IBuiltByWorker)piece.data).startBuildingTime = Utils.GetTimeStamp();
        piece.UpdateView();
        piece.ShowBuildingTimeUI();
    }
}
