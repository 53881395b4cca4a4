using System.Numerics;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What the mask, the lights and the hand of a lesson add to a frame.</summary>
internal static class LessonBenchmark
{
    private const int Frames = 600;
    private const double MostAdded = 0.001;

    /// <summary>The step in which the most holes are open.</summary>
    private const int Step = 11;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Enter(stage);
        Times quiet = Measure.Work(Frames, stage.Frame);
        Measure.PrintFrames("a quiet frame", aim: 0.002, quiet);
        double aim = Math.Round((quiet.Median / 1000) + MostAdded, 5);

        (UIGrass start, UIGrass target) = (Tile(26, 6), Tile(28, 8));
        Camera.Main.Transform.Position = Tile(26, 9).Transform.Position;
        GuideMaskControl mask = UIControl.Shown.guideMaskControl;
        mask.InitGuide();
        mask.SwtichMask(Step);
        UIGrassLight.Show(start);
        UIGrassLight.Show(target);
        UIHand.Create(start, target).PlayAnimate();
        stage.Run(1);
        Measure.Print("a frame with sheet and hand", aim, Measure.Work(Frames, stage.Frame));

        // The sheet is painted anew only in such frames.
        Measure.PrintFrames("the same while all holes move", aim: 0.004, Measure.Work(Frames, () =>
        {
            Camera.Main.Transform.Position += new Vector2(0.1f, 0);
            stage.Frame();
        }));
    }

    private static UIGrass Tile(int x, int y) => Island.Board.grassList.First(tile => tile.Cell == BoardGrid.ToCell(new PositionObject(x, y)));
}
