using System.Numerics;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>The fullest island that anybody can have: no fog, and 900 pieces.</summary>
internal static class BoardBenchmark
{
    private const int Pieces = 900;
    private const int Frames = 300;

    public static void Run() => Measure.OnCores(1, RunHere);

    /// <summary>Measures the frames of a board at rest, and while a piece is dragged over it.</summary>
    public static void RestAndDrag<TTile, TPiece>(Stage stage, PieceBoard<TTile, TPiece> board, Predicate<TPiece> isLoose)
        where TTile : class, IPieceTile
        where TPiece : PieceView
    {
        TPiece Loose() => board.Pieces.First(piece => isLoose(piece) && piece.Figure is { } figure && board.GetPieceByPicture(figure.Center) == piece);
        Measure.PrintFrames("a quiet frame", aim: 0.002, Measure.Work(Frames, stage.Frame));
        long garbage = Garbage.Of(stage.Frame);
        Console.WriteLine($"{"its garbage",-44} {garbage,8} bytes   aim 0{(garbage > 0 ? "   MISSED" : "")}");
        Measure.PrintFrames("a frame of the first drag", aim: 0.004, Drag(stage, Loose()));
        Measure.PrintFrames("a frame of the second drag", aim: 0.004, Drag(stage, Loose()));
    }

    private static void RunHere()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        FillIsland();
        List<double> entering = [];
        for (int i = 0; i < 3; i++)
        {
            stage.Restart();
            entering.Add(Measure.Work(1, () => Island.Arrive(stage)).First);
        }
        Measure.Print("entering the fullest island", aim: 1, new Times(entering));
        UIMap board = Island.Board;
        stage.Run(8);

        RestAndDrag(stage, board, piece => piece.data is Building);

        Measure.Print("tiles for 40 new pieces", aim: 0.005, Measure.Work(20, () =>
        {
            for (int i = 0; i < 40; i++)
                _ = board.FindEmptyGrass(board.grassList[i * 20], "PR_C1", count: 1).FirstOrDefault();
        }));
        Measure.Print("paths to 300 enclosed tiles", aim: 0.005, Measure.Work(20, () =>
        {
            foreach (UIGrass tile in board.grassList.Where(tile => tile.FogStatus == TileFog.None).Take(300))
                DataMapFull.Instance.AddTileByGrassIndex(tile.GrassIndex);
            board.CalTileAvailable();
        }));
    }

    private static void FillIsland()
    {
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        string[] kinds = ["PR_C2", "A1", "OB3_A", "Mana1", "CH1_A", "NPC_B1", "PR_A4", "B2", "Soft1"];
        UIMap board = Island.Board;
        int taken = DataMap.Instance.GetDataMap().pieces.Count;
        foreach (UIGrass tile in board.grassList.Where(tile => tile.Piece == null).Take(Pieces - taken))
            DataMap.Instance.UpdatePieces(0, Island.NewPiece(kinds[tile.GrassIndex % kinds.Length]).Save(tile.GrassIndex));
    }

    private static Times Drag(Stage stage, PieceView piece)
    {
        Camera.Main.Transform.Position = piece.Transform.Position;
        stage.Frame();
        Vector2 start = Camera.Main.ToScreen(piece.Figure.GetValueOrDefault().Center);
        stage.Press(start);
        int turn = 0;
        Times frames = Measure.Work(Frames, () =>
        {
            stage.MoveTo(start + new Vector2(300 * MathF.Sin(turn * 0.05f), 200 * MathF.Cos(turn * 0.03f)), seconds: 0);
            turn++;
        });
        stage.Release();
        stage.Run(1);
        return frames;
    }
}
