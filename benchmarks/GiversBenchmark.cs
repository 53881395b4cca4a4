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
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        stage.Restart();
        Island.Arrive(stage);
        stage.Run(8);

        for (int i = 0; i < Bubbles; i++)
        {
            bool isTree = i % 2 == 0;
            MergeObject data = Island.NewPiece(isTree ? "PR_C4" : "OB5_A");
            data.loots = isTree ? new OrderedDictionary<string, int> { ["PR_C5"] = 3 } : [];
            if (data is Obstacle obstacle)
                obstacle.cutTimes = 2;
            _ = Put(data);
        }
        stage.Run(3);
        Measure.PrintFrames("a quiet frame with 200 bubbles and bars", aim: 0.002, Measure.Work(Frames, stage.Frame));
        long garbage = Garbage.Of(stage.Frame);
        Console.WriteLine($"{"its garbage",-44} {garbage,8} bytes   aim 0{(garbage > 0 ? "   MISSED" : "")}");

        Measure.PrintFrames("a frame of the first chest of 30 pieces", aim: 0.008, OpenChest(stage));
        Measure.PrintFrames("    of the second", aim: 0.008, OpenChest(stage));
        Measure.PrintFrames("a frame of gathering 60 fruits", aim: 0.008, GatherFruit(stage));
        Measure.PrintFrames("    again", aim: 0.008, GatherFruit(stage));
    }

    private static Times OpenChest(Stage stage)
    {
        MergeObject chest = Island.NewPiece("CH3_A");
        chest.loots = new OrderedDictionary<string, int> { ["A1"] = 15, ["Soft1"] = 15 };
        UIPiece piece = Put(chest);
        Camera.Main.Transform.Position = piece.Transform.Position;
        stage.Run(1);
        piece.OpenUI();
        stage.Run(1);
        stage.Click("UIChests/OpenBtn");
        return FramesOf(stage, seconds: 2);
    }

    private static Times GatherFruit(Stage stage)
    {
        UIPiece[] fruit = [.. Enumerable.Range(0, 60).Select(_ => Put(Island.NewPiece("PR_C5")))];
        stage.Run(2);
        fruit[^1].OpenUI();
        return FramesOf(stage, seconds: 7);
    }

    private static Times FramesOf(Stage stage, int seconds) => Measure.Work(seconds * stage.FramesPerSecond, stage.Frame);

    private static UIPiece Put(MergeObject data)
    {
        UIMap board = Island.Board;
        UIPiece? piece = board.CreatePieceToMap(data, board.grassList.First(tile => tile.Piece == null && tile.IsAvailable && tile.FogStatus == TileFog.None));
        return piece != null ? piece : throw new InvalidOperationException($"The board did not take \"{data.obid}\".");
    }
}
