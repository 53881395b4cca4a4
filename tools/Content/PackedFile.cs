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

    /// <summary>Leaves a file alone that already says the same.</summary>
    public static void Replace(string path, ReadOnlyMemory<byte> content)
    {
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(content.Span))
            Replace(path, file => file.Write(content.Span));
    }
}
