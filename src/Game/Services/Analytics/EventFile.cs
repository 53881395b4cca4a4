using System.Text;
using Engine;
using Engine.Assets;

namespace CorvellGame;

/// <summary>The notes of <see cref="TAEvent"/>: one JSON object a line, written once a second.</summary>
public sealed class EventFile : Singleton<EventFile>
{
    private const int MaxBytes = 5 * 1024 * 1024;

    private readonly StringBuilder _lines = new();
    private bool _hasFailed;

    public static string Path => System.IO.Path.Combine(Folder, "events.jsonl");

    private static string Folder => System.IO.Path.Combine(App.DataFolder, "Log");

    internal void Write(string kind, string key, IReadOnlyDictionary<string, object?> properties)
    {
        if (_hasFailed)
            return;
        var line = new OrderedDictionary<string, object?> { ["time"] = Utils.GetTimeStamp(), [kind] = key };
        foreach ((string name, object? value) in properties)
            line[name] = value;
        _lines.Append(Json.Write(line)).Append('\n');
    }

    protected override void OnAdded()
    {
        Every(1, Save);
        Listen(App.Paused, Save);
    }

    protected override void OnDestroy() => Save();

    private void Save()
    {
        if (_lines.Length == 0)
            return;
        try
        {
            Directory.CreateDirectory(Folder);
            File.AppendAllText(Path, _lines.ToString());
            DropOlderHalf();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _hasFailed = true;
            Log.Warn($"What happens in the game is no longer noted: {error.Message}");
        }
        _lines.Clear();
    }

    private static void DropOlderHalf()
    {
        if (new FileInfo(Path).Length <= MaxBytes)
            return;
        string[] lines = File.ReadAllLines(Path);
        File.WriteAllLines(Path, lines[(lines.Length / 2)..]);
    }
}
