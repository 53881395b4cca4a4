using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;

namespace Benchmarks;

/// <summary>
/// What a frame costs in a real window while the camera moves. The software driver can leave out the filling of pixels;
/// what is left is the program's own work. On the boards one piece changes its place in each frame.
/// The empty scene shows how much of each figure is the driver's.
/// </summary>
internal static class SceneBenchmark
{
    private const double FarToNear = 1.2;

    /// <summary>In the first seconds the compiler still works, on a thread of its own, and exchanges what runs.</summary>
    private const int FramesOfCompiler = 600;

    public static void Run()
    {
        using var screen = new VirtualScreen();
        Console.WriteLine($"{"1920 x 1080, near / far",-24} {"own work, ms",13} {"95th",13} {"99th",13} {"whole frame",13} {"on all cores",13} {"batches",13} {"quads",13} {"layers",13} {"memory, MB",13}");
        foreach ((string scene, double? aim) in new (string, double?)[] { ("empty", null), ("early", 1.4), ("all-kinds", 1.4), ("new-island", 1.4), ("flat", 2.2) })
        {
            foreach ((string build, string program) in Trial.Builds)
            {
                Figures[] own = Trials(fills: false);
                Figures[] whole = Trials(fills: true);
                string[] missed = aim is null ? [] :
                [
                    .. own.Any(found => found.Work > aim) ? [$"own work {aim}"] : Array.Empty<string>(),
                    .. own.Any(found => found.Work95 > 2 * found.Work) ? ["95th twice the median"] : Array.Empty<string>(),
                    .. whole[1].Clock > FarToNear * whole[0].Clock ? [$"far {FarToNear} times near"] : Array.Empty<string>(),
                ];
                Console.WriteLine(
                    $"{$"{scene} {build}",-24} {Cell(own, found => found.Work, "0.00")} {Cell(own, found => found.Work95, "0.00")} {Cell(own, found => found.Work99, "0.00")} "
                    + $"{Cell(whole, found => found.Clock, "0.0")} {Cell(whole, found => found.WorkOfAll, "0.0")} {Cell(whole, found => found.Batches, "0")} "
                    + $"{Cell(whole, found => found.Quads, "0")} {Cell(whole, found => found.Layers, "0.0")} {Cell(whole, found => found.Memory, "0")}"
                    + (missed.Length > 0 ? $"   MISSED {string.Join(", ", missed)}" : ""));

                Figures[] Trials(bool fills) => [Trial.Run<Figures>(screen, program, fills, scene, "near"), Trial.Run<Figures>(screen, program, fills, scene, "far")];
            }
        }
    }

    public static void Try(string scene, string distance) => Trial.InWindow((stage, window) =>
    {
        bool fills = Environment.GetEnvironmentVariable(VirtualScreen.LeavesOutPixels) is null;
        int frames = fills ? 30 : 600;
        FullBoard? board = scene is "early" or "all-kinds" ? new FullBoard(1000, hasAllKinds: scene == "all-kinds") : null;
        board?.MakePieces();
        if (scene == "flat")
            ShowFlatScene();
        if (scene == "empty")
        {
            var speck = new SceneObject("Speck");
            speck.Transform.SetScale(0.01f);
            Meadow.Show(speck, Sprites.White, Vector2.Zero);
        }
        if (scene == "new-island")
            Island.Enter(stage);
        Vector2 home = Camera.Main.Transform.LocalPosition;
        int turn = 0;

        // The table is about play that goes on; what first frames cost, the other benchmarks tell.
        Measure.Clock(FramesOfCompiler, Frame);
        Times work = Measure.Work(frames, Frame);
        (int quads, int batches, double layers) = window.Drawn;
        return new Figures(
            work.Median, work.Percentile(95), work.Percentile(99), Measure.Clock(frames, Frame).Median, Measure.WorkOfAll(frames, Frame).Median, batches, quads, layers, Trial.Memory);

        void Frame()
        {
            // A picture that looks like the last one would not be drawn at all.
            Camera.Main.Transform.LocalPosition = home + new Vector2(turn++ % 100, 0);
            Camera.Main.Size = distance == "near" ? Island.Nearest : Island.Farthest;
            board?.MovePiece(turn);
            stage.Frame();
        }
    });

    private static string Cell(Figures[] nearAndFar, Func<Figures, double> figure, string format) =>
        string.Join(" / ", nearAndFar.Select(found => figure(found).ToString(format, CultureInfo.InvariantCulture))).PadLeft(13);

    /// <summary>Thousands of things that stand side by side, none below another.</summary>
    private static void ShowFlatScene()
    {
        const int Columns = 80;
        const int Rows = 50;
        const int Pictures = 1500;
        const int Widgets = 200;
        const int Texts = 100;
        var meadow = new Meadow(Columns, Rows);
        var pictures = new SceneObject("Pictures");
        IReadOnlyList<Sprite> kinds = Sprites.InFolder("Building");
        for (int i = 0; i < Pictures; i++)
            Meadow.Show(pictures, kinds[i * 7 % kinds.Count], meadow.Place((float)i * Columns * Rows / Pictures));
        Meadow.ShowWidgets(Widgets);
        var texts = new SceneObject("Texts");
        texts.Add<Canvas>();
        for (int i = 0; i < Texts; i++)
        {
            Label label = new SceneObject("Text", texts).Add<Label>();
            label.Text = string.Create(CultureInfo.InvariantCulture, $"Turret House {i}");
            label.Transform.LocalPosition = new Vector2((i % 10 * 190) - 860, (i / 10 * 100) - 420);
        }
    }

    /// <summary>Times are milliseconds; layers say how often each pixel of the window is painted.</summary>
    private sealed record Figures(double Work, double Work95, double Work99, double Clock, double WorkOfAll, int Batches, int Quads, double Layers, double Memory);
}
