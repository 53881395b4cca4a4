namespace Quillmere.Content.Sounds;

/// <summary>Hands out the sounds. The game reads them as they are.</summary>
public static class SoundPacker
{
    private const string Folder = "sounds";

    /// <param name="sourceFolder">The folder "content" of the checkout.</param>
    /// <param name="outFolder">The content folder of the game.</param>
    public static void Pack(string sourceFolder, string outFolder)
    {
        string packed = Directory.CreateDirectory(Path.Combine(outFolder, Folder)).FullName;
        FileInfo[] sounds = new DirectoryInfo(Path.Combine(sourceFolder, Folder)).GetFiles();
        foreach (FileInfo sound in sounds)
        {
            var copy = new FileInfo(Path.Combine(packed, sound.Name));
            if (copy.Exists && copy.Length == sound.Length && copy.LastWriteTimeUtc == sound.LastWriteTimeUtc)
                continue;
            // Under another name until it is whole: the program may be stopped at any moment.
            string unfinished = copy.FullName + ".new";
            sound.CopyTo(unfinished, overwrite: true);
            File.Move(unfinished, copy.FullName, overwrite: true);
        }
        foreach (string old in Directory.EnumerateFiles(packed).Where(file => sounds.All(sound => sound.Name != Path.GetFileName(file))))
            File.Delete(old);
    }
}
