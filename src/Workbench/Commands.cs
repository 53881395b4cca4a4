using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Testing;

namespace Quillmere.Workbench;

/// <summary>Plays the game by commands from the standard input, one a line, and answers each with a line.</summary>
internal sealed class Commands(Stage stage, IBackend window)
{
    /// <summary>Places are pixels from the lower left corner.</summary>
    private const string List =
        "click NAME, press X Y, move X Y, release, drag X Y X Y, scroll NOTCHES X Y, key NAME, type TEXT, wait SECONDS, text NAME, where NAME, picture FILE, quit";

    /// <summary>Static, so that commands that are still waiting survive a restart of the game.</summary>
    private static readonly Lazy<ConcurrentQueue<string>> Lines = new(static () =>
    {
        var lines = new ConcurrentQueue<string>();
        new Thread(() => Read(lines)) { IsBackground = true, Name = "Commands" }.Start();
        return lines;
    });

    /// <summary>A command has failed, so the program has to end with an error code.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Obeys the next command, if one has come.</summary>
    public void Obey()
    {
        if (!Lines.Value.TryDequeue(out string? line))
            return;
        try
        {
            Console.WriteLine(Obey(line));
        }
        catch (Exception error)
        {
            HasFailed = true;
            Console.WriteLine($"failed: {error.Message}");
        }
    }

    private string Obey(string line)
    {
        // Names and texts may hold blanks.
        string[] words = line.Split(' ');
        string rest = line[words[0].Length..].TrimStart();
        switch (words)
        {
            case ["click", _, ..]:
                stage.Click(rest);
                break;
            case ["press", string x, string y]:
                stage.Press(Place(x, y));
                break;
            case ["move", string x, string y]:
                stage.MoveTo(Place(x, y));
                break;
            case ["release"]:
                stage.Release();
                break;
            case ["drag", string fromX, string fromY, string toX, string toY]:
                stage.Press(Place(fromX, fromY));
                stage.MoveTo(Place(toX, toY));
                stage.Release();
                break;
            case ["scroll", string notches, string x, string y]:
                stage.Scroll(Number(notches), Place(x, y));
                break;
            case ["key", string name] when Enum.TryParse(name, ignoreCase: true, out Key key):
                stage.Press(key);
                break;
            case ["type", _, ..]:
                stage.Type(rest);
                break;
            case ["wait", string seconds]:
                stage.Run(Number(seconds));
                break;
            case ["text", _, ..]:
                return stage.Text(rest);
            case ["where", _, ..]:
                Vector2 place = stage.Where(rest);
                return string.Create(CultureInfo.InvariantCulture, $"{place.X:0} {place.Y:0}");
            case ["picture", _, ..]:
                window.TakePicture().Save(rest);
                break;
            case ["quit"]:
                App.Quit();
                break;
            default:
                throw new FormatException($"\"{line}\" is no command. There are: {List}.");
        }
        return "done";
    }

    /// <summary>On a thread of its own, because a frame cannot wait for somebody who types.</summary>
    private static void Read(ConcurrentQueue<string> lines)
    {
        while (Console.ReadLine() is { } line)
            lines.Enqueue(line);
        lines.Enqueue("quit");
    }

    private static Vector2 Place(string x, string y) => new(Number(x), Number(y));

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
