namespace Quillmere.Content;

/// <summary>Writes files that somebody may read meanwhile, or after the program was killed: he finds the old one or the new one, whole.</summary>
internal static class PackedFile
{
    private const string Unfinished = ".new";

    public static void Replace(string path, Action<Stream> write)
    {
        using (FileStream file = File.Create(path + Unfinished))
            write(file);
        File.Move(path + Unfinished, path, overwrite: true);
    }

    /// <summary>Files that belong together are written first, and then take their places at one go. What already says the same stays.</summary>
    public static void Replace(params IEnumerable<(string Path, byte[] Content)> files)
    {
        (string Path, byte[] Content)[] changed = [.. files.Where(file => !File.Exists(file.Path) || !File.ReadAllBytes(file.Path).AsSpan().SequenceEqual(file.Content))];
        foreach ((string path, byte[] content) in changed)
            File.WriteAllBytes(path + Unfinished, content);
        foreach ((string path, _) in changed)
            File.Move(path + Unfinished, path, overwrite: true);
    }
}
