using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>An island full of things that offer something, and what it takes when they give it.</summary>
internal static class GiversBenchmark
{
    private const int Bubbles = 200;
    private const int Frames = 300;

    public static void Run() => Measure.OnCores(1, RunHere);

    private static void RunHere()
    {
        using var stage = new Stage();
        Arrive(stage);
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        stage.Restart();
        Arrive(stage);
        stage.Run(8);

        for (int i = 0; i < Bubbles; i++)
        {
            bool isTree = i % 2 == 0;
            MergeObject data = PieceFactory.Create(isTree ? "PR_C4" : "OB5_A")!; // The tables know them.
            data.loots = isTree ? new OrderedDictionary<string, int> { ["PR_C5"] = 3 } : [];
            if (data is Obstacle obstacle)
                obstacle.cutTimes = 2;
            _ = Put(data);
        }
        stage.Run(3);
        Measure.Print("a quiet frame with 200 bubbles and bars", aim: 0.002, Measure.BestWork(Frames, stage.Frame));
        long garbage = Garbage.Of(stage.Frame);
        Console.WriteLine($"{"its garbage",-44} {garbage,8} bytes   aim 0{(garbage > 0 ? "   MISSED" : "")}");

        // The first round does not count, because the runtime still compiles code during it.
        _ = OpenChest(stage);
        Measure.Print("the slowest frame of a chest of 30 pieces", aim: 0.008, OpenChest(stage));
        _ = GatherFruit(stage);
        Measure.Print("the slowest frame of gathering 60 fruits", aim: 0.008, GatherFruit(stage));
    }

    private static double OpenChest(Stage stage)
    {
        MergeObject chest = PieceFactory.Create("CH3_A")!; // The tables know it.
        chest.loots = new OrderedDictionary<string, int> { ["A1"] = 15, ["Soft1"] = 15 };
        UIPiece piece = Put(chest);
        Camera.Main.Transform.Position = piece.Transform.Position;
        stage.Run(1);
        piece.OpenUI();
        stage.Run(1);
        stage.Click("UIChests/OpenBtn");
        return SlowestFrame(stage, seconds: 2);
    }

    private static double GatherFruit(Stage stage)
    {
        UIPiece? last = null;
        for (int i = 0; i < 60; i++)
            last = Put(PieceFactory.Create("PR_C5")!); // The tables know it.
        stage.Run(2);
        last!.OpenUI(); // There are sixty.
        return SlowestFrame(stage, seconds: 7);
    }

    private static double SlowestFrame(Stage stage, int seconds)
    {
        double slowest = 0;
        for (int i = 0; i < seconds * stage.FramesPerSecond; i++)
            slowest = Math.Max(slowest, Measure.BestWork(1, stage.Frame));
        return slowest;
    }

    private static UIPiece Put(MergeObject data)
    {
        UIMap board = UIMap.Current!; // It has arrived.
        return board.CreatePiece(data, board.grassList.First(tile => tile.Piece == null && tile.IsAvailable && tile.FogStatus == TileFog.None))!; // There is room for all.
    }

    private static void Arrive(Stage stage)
    {
        Init.Start();
        while (UIMap.Current == null)
            stage.Frame();
    }
}
