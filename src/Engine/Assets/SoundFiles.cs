namespace Engine.Assets;

/// <summary>Knows the files of all sounds.</summary>
internal sealed class SoundFiles
{
    private const string Ending = ".ogg";

    private readonly Dictionary<string, string> _files;
    private readonly HashSet<string> _missing = [];

    public SoundFiles()
    {
        string folder = Path.Combine(World.Current.Folders.Content, "sounds");
        _files = Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*" + Ending).ToDictionary(file => Path.GetFileNameWithoutExtension(file))
            : [];
    }

    public IEnumerable<string> Names => _files.Keys;

    /// <summary>The file of a sound; null, and one line in the log, if there is none.</summary>
    public string? Find(string name)
    {
        if (_files.TryGetValue(name, out string? file))
            return file;
        if (_missing.Add(name))
            Log.Warn($"There is no sound \"{name}\". Near it: {NearNames.To(name, _files.Keys)}.");
        return null;
    }
}
