using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Backends;
using Engine.Drawing;
using Engine.Testing;

namespace Benchmarks;

/// <summary>
/// What a frame costs in a real window while everything in it moves. The software driver can leave out the filling of
/// pixels; what is left is the program's own work. Each trial is a program of its own, because a driver decides at its start.
/// </summary>
internal static class SceneBenchmark
{
    public static void Run()
    {
        using var screen = new VirtualScreen();
        Console.WriteLine($"{"milliseconds for a frame of 1920 x 1080",-44} {"own work",9} {"",-18} {"with its pixels",15}");
        foreach ((string scene, double aim) in new[] { ("flat", 2.2), ("board", 1.4) })
        {
            foreach (string distance in new[] { "near", "far" })
            {
                double own = Trial(screen, scene, distance, fills: false);
                double whole = Trial(screen, scene, distance, fills: true);
                Console.WriteLine($"{$"{scene} scene, {distance}",-44} {own,9:0.00}    aim {aim} {(own > aim ? "MISSED" : ""),-7} {whole,15:0.00}");
            }
        }
    }

    /// <summary>Prints what a frame costs.</summary>
    public static void Try(string scene, string distance)
    {
        const int WarmUp = 120;
        const int Frames = 1000;
        const float Nearest = 312;
        const float Farthest = 600;
        using var stage = new Stage(new DesktopBackend("Benchmark", (1920, 1080)) { IsInHurry = true }, GameFolders.Find(Path.GetTempPath(), AppContext.BaseDirectory));
        if (scene == "flat")
            ShowFlatScene();
        else
            new FullBoard(1000).MakePieces();
        Camera.Main.Size = distance == "near" ? Nearest : Farthest;
        int turn = 0;
        Measure.Best(WarmUp, Frame);
        bool fills = Environment.GetEnvironmentVariable(VirtualScreen.LeavesOutPixels) is null;
        Console.WriteLine((fills ? Measure.Best(Frames, Frame) : Measure.BestWork(Frames, Frame)).ToString(CultureInfo.InvariantCulture));

        void Frame()
        {
            // A picture that looks like the last one would not be drawn at all.
            Camera.Main.Transform.LocalPosition = new Vector2(turn++ % 100, 0);
            stage.Frame();
        }
    }

    private static double Trial(VirtualScreen screen, string scene, string distance, bool fills)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(SceneBenchmark).Assembly.Location, "trial", scene, distance]) { RedirectStandardOutput = true };
        // Where there are no loudspeakers, each trial would say so in the middle of the table.
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        screen.FillsPixels = fills;
        using Process trial = Process.Start(screen.Show(start))!; // Only a shell starts nothing.
        return double.Parse(trial.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
    }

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
}
