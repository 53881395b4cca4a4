using Engine.Assets;

namespace Engine.UI;

/// <summary>Finds and reads template files. Remembers what was read, to notice when somebody edits it.</summary>
internal sealed class TemplateFiles
{
    public const string SceneFolder = "Scenes/";

    private const string Ending = ".xml";

    /// <summary>The folders that hold templates.</summary>
    private static readonly string[] Folders = ["Parts", "Prefabs", "Scenes"];

    private readonly Dictionary<string, DateTime> _read = [];

    /// <summary>All templates, as <see cref="Templates.Make"/> wants them.</summary>
    public static IEnumerable<string> Names => Folders.SelectMany(folder => ContentFiles.List(folder, Ending)).Select(file => file[..^Ending.Length]);

    public static bool Has(string template) => ContentFiles.Has(template + Ending);

    /// <summary>Null if there is no such template.</summary>
    public string? ReadTemplate(string template) => Read(template + Ending);

    /// <summary>The text of a file; null if there is none.</summary>
    public string? Read(string file)
    {
        _read[file] = ContentFiles.ChangedAt(file);
        if (!ContentFiles.Has(file))
            return null;
        using var reader = new StreamReader(ContentFiles.Open(file));
        return reader.ReadToEnd();
    }

    /// <summary>Whether a file was written, made or deleted since it was read.</summary>
    public bool Changed() => _read.Any(file => ContentFiles.ChangedAt(file.Key) != file.Value);

    public void Forget() => _read.Clear();
}
