using System.Diagnostics;
using System.Globalization;
using Engine.Testing;

namespace Quillmere.Tests;

/// <summary>The real game on a Wayland desktop, which is itself a window of the virtual screen and so has a mouse.</summary>
[Platform("Linux"), Parallelizable]
public sealed class WaylandTests
{
    private readonly VirtualScreen _screen = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmere-wayland-").FullName;
    private readonly List<Process> _running = [];

    private string Events => Path.Combine(_folder, "Log", "events.jsonl");

    [OneTimeTearDown]
    public void End()
    {
        foreach (Process process in _running)
        {
            process.Kill(entireProcessTree: true);
            process.WaitForExit();
            process.Dispose();
        }
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Wayland tells no program that nobody sees its window, however that came about.</summary>
    [Test]
    public void It_pauses_while_the_screen_is_dark()
    {
        // Otherwise who wakes the screen would have to unlock it.
        string settings = Path.Combine(_folder, "weston.ini");
        File.WriteAllText(settings, "[shell]\nlocking=false");
        File.WriteAllText(Path.Combine(_folder, Settings.FileName), """{"NtpServer":""}""");
        Start("weston", "--config=" + settings, "--backend=x11-backend.so", "--use-pixman", "--socket=desktop", "--idle-time=1");
        WaitUntil("there is a desktop", () => File.Exists(Path.Combine(_folder, "desktop")));
        Start("dotnet", typeof(RunningGame).Assembly.Location, "--data", _folder);

        WaitUntil("the island stands", () => LastPlaceOf("end_loading") >= 0, movesMouse: true);
        WaitUntil("it pauses", () => LastPlaceOf("app_pause") > LastPlaceOf("app_return"));
        WaitUntil("it goes on", () => LastPlaceOf("app_return") > LastPlaceOf("app_pause"), movesMouse: true);
    }

    private void Start(string program, params string[] arguments)
    {
        ProcessStartInfo start = _screen.Show(new ProcessStartInfo(program, arguments) { RedirectStandardError = true });
        start.Environment["XDG_RUNTIME_DIR"] = _folder;
        start.Environment["WAYLAND_DISPLAY"] = "desktop";
        start.Environment["SDL_VIDEO_DRIVER"] = "wayland";
        _running.Add(Process.Start(start)!); // Only a shell starts nothing.
        _running[^1].BeginErrorReadLine();
    }

    /// <summary>The patience is for a busy computer.</summary>
    /// <param name="what">For the error.</param>
    /// <param name="happens">Looks whether it has happened.</param>
    /// <param name="movesMouse">Keeps the screen on, or wakes it. Otherwise the mouse rests beside the desktop, and the game loses the focus too.</param>
    private void WaitUntil(string what, Func<bool> happens, bool movesMouse = false)
    {
        var waited = Stopwatch.StartNew();
        for (int x = 0; !happens(); x = (x + 1) % 500)
        {
            Assert.That(waited.Elapsed.TotalMinutes, Is.LessThan(3), $"Never came: {what}.");
            string place = (movesMouse ? x : VirtualScreen.Width - 1).ToString(CultureInfo.InvariantCulture);
            using Process mouse = Process.Start(_screen.Show(new ProcessStartInfo("xdotool", ["mousemove", place, "300", "sleep", "0.1"])))!; // As above.
            mouse.WaitForExit();
        }
    }

    private int LastPlaceOf(string happened) => File.Exists(Events) ? File.ReadAllText(Events).LastIndexOf($"\"{happened}\"", StringComparison.Ordinal) : -1;
}
