using Engine.Testing;

namespace Benchmarks;

/// <summary>
/// What a frame of the first lesson costs in a real window where one core does everything, the filling of pixels too. The work
/// of all threads is counted and not the clock: that core can draw no faster, and other programs do not disturb the figure.
/// </summary>
internal static class OneCoreBenchmark
{
    private const double MillisecondsForSixtyPictures = 1000 / 60.0;
    private const int Frames = 300;

    public static void Run()
    {
        using var screen = new VirtualScreen();
        foreach ((string build, string program) in Trial.Builds)
        {
            double work = Trial.Run<double>(screen, program, fills: true, "lesson");
            Console.WriteLine($"{$"first lesson, 1280 x 720 {build}",-44} {work,9:0.0} ms   aim {MillisecondsForSixtyPictures:0.0} ms{(work > MillisecondsForSixtyPictures ? "   MISSED" : "")}");
        }
    }

    public static void Try() => Measure.OnCores(1, static () => Trial.InWindow(
        static (stage, _) =>
        {
            stage.Extras = null;
            Island.Enter(stage);
            stage.Click("UIGuide3/NextBtn");
            // The hand begins its round, and the compiler ends its work.
            stage.Run(5);
            return Measure.WorkOfAll(Frames, stage.Frame).Median;
        },
        (1280, 720)));
}
