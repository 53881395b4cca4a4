using System.Diagnostics;
using System.Text.Json;
using Engine;
using Engine.Backends;
using Engine.Testing;

namespace Benchmarks;

/// <summary>A measurement in a real window. Each is a program of its own, because a driver decides at its start whether it fills pixels.</summary>
internal static class Trial
{
    /// <summary>This build, and before it the one that the command line names after the benchmark, to be measured in turn.</summary>
    public static IReadOnlyList<(string Name, string Program)> Builds =>
        Environment.GetCommandLineArgs() is [_, _, string other] ? [("other", other), ("this", ThisProgram)] : [("", ThisProgram)];

    /// <summary>All that this program holds, with the textures of a software driver, in megabytes.</summary>
    public static double Memory => Environment.WorkingSet / 1e6;

    private static string ThisProgram => typeof(Trial).Assembly.Location;

    /// <summary>Runs a trial and returns what it has found.</summary>
    public static T Run<T>(VirtualScreen screen, string program, bool fills, params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [program, "trial", .. arguments]) { RedirectStandardOutput = true };
        // Where there are no loudspeakers, each trial would say so in the middle of the table.
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        screen.FillsPixels = fills;
        using Process trial = Process.Start(screen.Show(start)) ?? throw new InvalidOperationException($"{program} did not start.");
        return JsonSerializer.Deserialize<T>(trial.StandardOutput.ReadToEnd()) ?? throw new InvalidDataException("The trial has found nothing.");
    }

    /// <summary>The other side of <see cref="Run"/>: opens the window for a new player, and tells what was found in it.</summary>
    public static void InWindow<T>(Func<Stage, DesktopBackend, T> find, (int Width, int Height)? size = null)
    {
        string data = Directory.CreateTempSubdirectory("quillmere-benchmark-").FullName;
        var window = new DesktopBackend("Benchmark", size ?? (VirtualScreen.Width, VirtualScreen.Height)) { IsInHurry = true };
        using (var stage = new Stage(window, GameFolders.Find(data, AppContext.BaseDirectory)) { Extras = [] })
        {
            (stage.Now, stage.AsksForTime) = (new DateTime(2026, 6, 1, 12, 0, 0), false);
            Console.WriteLine(JsonSerializer.Serialize(find(stage, window)));
        }
        Directory.Delete(data, recursive: true);
    }
}
