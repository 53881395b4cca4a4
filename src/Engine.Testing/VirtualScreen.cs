using System.Diagnostics;
using System.Globalization;

namespace Engine.Testing;

/// <summary>An invisible screen on Linux, for programs that need a real window. Has a mouse, but neither a desktop nor a graphics card.</summary>
public sealed class VirtualScreen : IDisposable
{
    public const int Width = 1920;
    public const int Height = 1080;

    /// <summary>The variable with which the software driver does everything but fill pixels.</summary>
    public const string LeavesOutPixels = "LP_NO_RAST";

    private readonly Process _server;

    /// <param name="options">More options for Xvfb.</param>
    /// <exception cref="System.ComponentModel.Win32Exception">Xvfb is not installed.</exception>
    public VirtualScreen(params string[] options)
    {
        // It looks for a free number itself and tells which one it took.
        // Without "-noreset" it begins anew when its last program leaves, and a game that restarts may find no screen.
        string[] arguments = ["-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-nolisten", "tcp", "-noreset", .. options];
        _server = Process.Start(new ProcessStartInfo("Xvfb", arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!; // Only a shell starts nothing.
        _server.BeginErrorReadLine();
        Name = ":" + (_server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The virtual screen did not start."));
    }

    /// <summary>What a program finds in its variable DISPLAY.</summary>
    public string Name { get; }

    /// <summary>Filling pixels without a graphics card keeps several cores busy. Switch it off where the picture is not looked at.</summary>
    public bool FillsPixels { get; set; } = true;

    /// <summary>Lets a program appear here.</summary>
    public ProcessStartInfo Show(ProcessStartInfo program)
    {
        program.Environment["DISPLAY"] = Name;
        // Otherwise a window could open on the real desktop of whoever runs the tests.
        program.Environment["SDL_VIDEO_DRIVER"] = "x11";
        program.Environment.Remove("WAYLAND_DISPLAY");
        if (!FillsPixels)
            program.Environment[LeavesOutPixels] = "1";
        return program;
    }

    public void Dispose()
    {
        // A forced kill would leave the server's lock file behind. Goes through the shell, because not every system has the program "kill".
        using (Process stopping = Process.Start("sh", ["-c", string.Create(CultureInfo.InvariantCulture, $"kill {_server.Id}")]))
            stopping.WaitForExit();
        _server.WaitForExit();
        _server.Dispose();
    }
}
