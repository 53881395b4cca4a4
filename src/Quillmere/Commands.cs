using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Testing;

namespace Quillmere;

/// <summary>Plays the game by commands from the standard input, one a line, and answers each with a line.</summary>
internal sealed class Commands
{
    /// <summary>Places are pixels from the lower left corner.</summary>
    private const string List =
        "click NAME, press X Y, move X Y, release, drag X Y X Y, scroll NOTCHES X Y, key NAME, type TEXT, wait SECONDS, text NAME, where NAME, picture FILE, quit";

    private readonly Stage _stage;
    private readonly IBackend _window;
    private readonly ConcurrentQueue<string> _lines = new();

    public Commands(Stage stage, IBackend window)
    {
        _stage = stage;
        _window = window;
        new Thread(Read) { IsBackground = true, Name = "Commands" }.Start();
    }

    /// <summary>Something did not work, so the program must not end as if all were well.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Obeys the next command, if one has come.</summary>
    public void Obey()
    {
        if (!_lines.TryDequeue(out string? line))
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
                _stage.Click(rest);
                break;
            case ["press", string x, string y]:
                _stage.Press(Place(x, y));
                break;
            case ["move", string x, string y]:
                _stage.MoveTo(Place(x, y));
                break;
            case ["release"]:
                _stage.Release();
                break;
            case ["drag", string fromX, string fromY, string toX, string toY]:
                _stage.Press(Place(fromX, fromY));
                _stage.MoveTo(Place(toX, toY));
                _stage.Release();
                break;
            case ["scroll", string notches, string x, string y]:
                _stage.Scroll(Number(notches), Place(x, y));
                break;
            case ["key", string name] when Enum.TryParse(name, ignoreCase: true, out Key key):
                _stage.Press(key);
                break;
            case ["type", _, ..]:
                _stage.Type(rest);
                break;
            case ["wait", string seconds]:
                _stage.Run(Number(seconds));
                break;
            case ["text", _, ..]:
                return _stage.Text(rest);
            case ["where", _, ..]:
                Vector2 place = _stage.Where(rest);
                return string.Create(CultureInfo.InvariantCulture, $"{place.X:0} {place.Y:0}");
            case ["picture", _, ..]:
                _window.TakePicture().Save(rest);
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
    private void Read()
    {
        while (Console.ReadLine() is { } line)
            _lines.Enqueue(line);
        _lines.Enqueue("quit");
    }

    private static Vector2 Place(string x, string y) => new(Number(x), Number(y));

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
