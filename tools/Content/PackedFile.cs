namespace Quillmere.Content;

/// <summary>Replaces files in one step, so that a running game never reads half a file and a killed build leaves none.</summary>
internal static class PackedFile
{
    private const string Unfinished = ".new";

    public static void CreateFolderOf(string file) => new FileInfo(file).Directory?.Create();

    public static void Replace(string path, Action<Stream> write)
    {
        using (FileStream file = File.Create(path + Unfinished))
            write(file);
        File.Move(path + Unfinished, path, overwrite: true);
    }

    /// <summary>Writes all files before it moves any into place, because they belong together. Unchanged files are not touched.</summary>
    public static void Replace(params IEnumerable<(string Path, byte[] Content)> files)
    {
        (string Path, byte[] Content)[] changed = [.. files.Where(file => !File.Exists(file.Path) || !File.ReadAllBytes(file.Path).AsSpan().SequenceEqual(file.Content))];
        foreach ((string path, byte[] content) in changed)
            File.WriteAllBytes(path + Unfinished, content);
        foreach ((string path, _) in changed)
            File.Move(path + Unfinished, path, overwrite: true);
    }
}
