using System.Diagnostics;
using Engine.Testing;
using Microsoft.Win32.SafeHandles;

namespace Benchmarks;

/// <summary>
/// How long a new player waits after "./play" for the first picture. It is read off the screen, so all counts: the script,
/// the runtime, the window and the driver.
/// </summary>
internal static class TitleBenchmark
{
    private const int Starts = 7;

    /// <summary>The line of the screen that runs through the loading bar, from below.</summary>
    private const int BarLine = 56;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    /// <summary>The rest of a picture that was caught on its way to the screen must not count as the bar.</summary>
    private static readonly TimeSpan UntilPictureIsWhole = TimeSpan.FromMilliseconds(20);

    public static void Run()
    {
        string play = Path.Combine(Sources.Checkout.Root, "play");
        Build(play);
        var starts = new List<(double Picture, double Bar)>();
        for (int i = 0; i < Starts; i++)
            starts.Add(Watch(play));
        Print("./play until the first picture", starts.Select(start => start.Picture));
        Print("./play until the bar moves", starts.Select(start => start.Bar));
    }

    private static void Print(string what, IEnumerable<double> milliseconds) => Measure.Print(what, aim: 1, new Times([.. milliseconds]));

    private static void Build(string play)
    {
        using Process build = Process.Start(new ProcessStartInfo(play, "--help") { RedirectStandardOutput = true })!; // Only a shell starts nothing.
        string said = build.StandardOutput.ReadToEnd();
        build.WaitForExit();
        if (build.ExitCode != 0)
            throw new InvalidOperationException($"The game could not be built. {said}");
    }

    private static (double Picture, double Bar) Watch(string play)
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-benchmark-").FullName;
        try
        {
            // With this option the screen keeps its pixels in a file in the folder.
            using var screen = new VirtualScreen("-fbdir", folder);
            using SafeFileHandle pixels = File.OpenHandle(Path.Combine(folder, "Xvfb_screen0"), share: FileShare.ReadWrite);
            byte[] empty = ReadBarLine(pixels);
            string[] options = ["--data", Path.Combine(folder, "data"), "--window", $"{VirtualScreen.Width}x{VirtualScreen.Height}"];

            long start = Stopwatch.GetTimestamp();
            using Process game = Process.Start(screen.Show(new ProcessStartInfo(play, options) { RedirectStandardError = true }))!; // As above.
            game.BeginErrorReadLine();
            try
            {
                double picture = TimeOfChange(pixels, empty, start);
                Task.Delay(UntilPictureIsWhole).Wait();
                return (picture, TimeOfChange(pixels, ReadBarLine(pixels), start));
            }
            finally
            {
                game.Kill();
                game.WaitForExit();
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Waits until the line looks different; milliseconds since the start.</summary>
    private static double TimeOfChange(SafeFileHandle pixels, byte[] before, long start)
    {
        const int MillisecondsBetweenLooks = 2;
        while (ReadBarLine(pixels).AsSpan().SequenceEqual(before))
        {
            if (Stopwatch.GetElapsedTime(start) > Patience)
                throw new InvalidOperationException("Nothing happens on the screen.");
            Task.Delay(MillisecondsBetweenLooks).Wait();
        }
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>The file ends with the lowest line.</summary>
    private static byte[] ReadBarLine(SafeFileHandle pixels)
    {
        byte[] line = new byte[VirtualScreen.Width * sizeof(uint)];
        RandomAccess.Read(pixels, line, RandomAccess.GetLength(pixels) - (BarLine * line.Length));
        return line;
    }
}
