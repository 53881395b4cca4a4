using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine.Testing;
using Quillmere.Workbench;

namespace Quillmere.Tests;

/// <summary>The real game in a real window. It is told what to do on its standard input, and touched by a mouse that is as real.</summary>
internal sealed class RunningProgram : IDisposable
{
    public const int Width = 1600;
    public const int Height = 900;

    private readonly VirtualScreen _screen;
    private readonly Process _program;
    private readonly Task<string> _log;

    public RunningProgram(VirtualScreen screen, params string[] options)
    {
        _screen = screen;
        _program = Process.Start(screen.Show(new ProcessStartInfo("dotnet", [Assembly, "--drive", "--window", $"{Width}x{Height}", .. options])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        }))!; // Only a shell starts nothing.
        _log = _program.StandardError.ReadToEndAsync();
        Do("wait 0"); // Until it has its window.
    }

    /// <summary>What the program said in the end.</summary>
    public string Log => _log.Result;

    public static string Assembly => typeof(WorkbenchOptions).Assembly.Location;

    /// <summary>Gives a command and waits until it was obeyed.</summary>
    public string Do(string command)
    {
        _program.StandardInput.WriteLine(command);
        return _program.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"The program ended at \"{command}\": {Log}");
    }

    /// <summary>Presses the mouse on an object, takes it along and lets go.</summary>
    /// <param name="name">As the stage knows it.</param>
    /// <param name="by">Pixels, y upwards.</param>
    public void Drag(string name, Vector2 by)
    {
        string[] place = Do("where " + name).Split(' ');
        Drag(new Vector2(Number(place[0]), Number(place[1])), by);
    }

    /// <summary>Does the same at any place.</summary>
    /// <param name="from">In pixels, from the lower left corner.</param>
    /// <param name="by">The same.</param>
    public void Drag(Vector2 from, Vector2 by)
    {
        const int Steps = 8;
        Mouse([.. MoveTo(from), "mousedown", "1"]);
        if (by != Vector2.Zero)
            Mouse([.. Enumerable.Range(1, Steps).SelectMany(step => (string[])[.. MoveTo(from + (by * step / Steps)), "sleep", "0.02"])]);
        Mouse("mouseup", "1");
        try
        {
            Do("wait 0.1");
        }
        catch (Exception error) when (error is IOException or InvalidOperationException)
        {
            // A click may end the program. Whoever goes on with it hears of that from the next command.
        }
    }

    /// <summary>Waits until it can be clicked, and clicks it.</summary>
    public void Click(string name)
    {
        WaitFor(name);
        Drag(name, Vector2.Zero);
    }

    public void WaitFor(string name)
    {
        const int Patience = 60;
        for (int i = 0; i < Patience && Do("where " + name).StartsWith("failed", StringComparison.Ordinal); i++)
            Do("wait 0.5");
    }

    /// <summary>Waits for its end and returns what it tells the system.</summary>
    public int End()
    {
        const int Patience = 20_000;
        Assert.That(_program.WaitForExit(Patience), "It goes on.");
        return _program.ExitCode;
    }

    /// <summary>Lets the mouse do something with the window.</summary>
    /// <param name="commands">Of xdotool; "%1" is the window.</param>
    public void Mouse(params string[] commands) => Mouse(_screen, commands);

    /// <inheritdoc cref="Mouse(string[])"/>
    public static void Mouse(VirtualScreen screen, params string[] commands)
    {
        using Process mouse = Process.Start(screen.Show(new ProcessStartInfo("xdotool", ["search", "--name", "^Quillmere$", .. commands])))!; // As above.
        mouse.WaitForExit();
        Assert.That(mouse.ExitCode, Is.Zero);
    }

    public void Dispose()
    {
        _program.Kill();
        _program.Dispose();
    }

    private static string[] MoveTo(Vector2 place) => ["mousemove", "--window", "%1", Text(place.X), Text(Height - place.Y)];

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static string Text(float number) => number.ToString("0", CultureInfo.InvariantCulture);
}
