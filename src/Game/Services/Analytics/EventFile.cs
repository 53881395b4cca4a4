using System.Text;
using Engine;
using Engine.Assets;

namespace CorvellGame;

/// <summary>The notes of <see cref="TAEvent"/>: one JSON object a line, written once a second. A full file becomes the old one.</summary>
public sealed class EventFile : Singleton<EventFile>
{
    private const int MaxBytes = 2_500_000;

    /// <summary>More is written at once, so that no single writing can overfill the file.</summary>
    private const int MaxWaitingLetters = 200_000;

    private readonly StringBuilder _lines = new();
    private bool _hasFailed;

    public static string Path => System.IO.Path.Combine(Folder, "events.jsonl");

    public static string OldPath => System.IO.Path.Combine(Folder, "events.old.jsonl");

    private static string Folder => System.IO.Path.Combine(App.DataFolder, "Log");

    /// <param name="common">Stand before the properties, which win over them.</param>
    internal void Write(string kind, string key, IReadOnlyDictionary<string, object?> properties, IReadOnlyDictionary<string, object?>? common = null)
    {
        if (_hasFailed)
            return;
        var line = new OrderedDictionary<string, object?> { ["at"] = Utils.GetTimeStamp(), [kind] = key };
        foreach ((string name, object? value) in common?.Concat(properties) ?? properties)
            line[name] = value;
        // Turned into text now, because some values are maps that go on changing.
        _lines.Append(Json.Write(line)).Append('\n');
        if (_lines.Length > MaxWaitingLetters)
            Save();
    }

    internal void Save()
    {
        if (_lines.Length == 0)
            return;
        try
        {
            byte[] bytes = Encoding.UTF8.GetBytes(_lines.ToString());
            Directory.CreateDirectory(Folder);
            if (new FileInfo(Path) is { Exists: true } file && file.Length + bytes.Length > MaxBytes)
                File.Move(Path, OldPath, overwrite: true);
            File.AppendAllBytes(Path, bytes);
        }
        catch (Exception error)
        {
            _hasFailed = true;
            Log.Warn($"What happens in the game is no longer noted: {error.Message}");
        }
        _lines.Clear();
    }

    protected override void OnAdded()
    {
        Every(1, Save);
        Listen(App.Paused, Save);
    }

    protected override void OnDestroy() => Save();
}
