using Engine.Assets;

namespace Quillmere.Content;

/// <summary>Copies the content that the game reads unchanged: texts, templates, styles, fonts, sounds.</summary>
internal static class FilePacker
{
    /// <param name="sourceFolder">The folder "content" of the checkout.</param>
    /// <param name="outFolder">The content folder of the game.</param>
    public static void Pack(string sourceFolder, string outFolder)
    {
        HashSet<string> packed = [];
        foreach (FileInfo file in new DirectoryInfo(sourceFolder).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(sourceFolder, file.FullName);
            if (IsPackedOtherwise(path))
                continue;
            packed.Add(path);
            Copy(file, new FileInfo(Path.Combine(outFolder, path)));
        }
        foreach (string path in Directory.EnumerateFiles(outFolder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(outFolder, file)))
        {
            // Files that lie right in the folder may belong to the build.
            if (path.Contains(Path.DirectorySeparatorChar) && !packed.Contains(path) && !IsPackedOtherwise(path))
                File.Delete(Path.Combine(outFolder, path));
        }
    }

    private static bool IsPackedOtherwise(string path) =>
        path == Settings.FileName || path.Split(Path.DirectorySeparatorChar)[0] is PictureIndex.Folder or Checkout.TableFolder or Pelmor.Assets.Bundles;

    private static void Copy(FileInfo file, FileInfo copy)
    {
        if (copy.Exists && copy.Length == file.Length && copy.LastWriteTimeUtc == file.LastWriteTimeUtc)
            return;
        PackedFile.CreateFolderOf(copy.FullName);
        using (FileStream source = file.OpenRead())
            PackedFile.Replace(copy.FullName, source.CopyTo);
        File.SetLastWriteTimeUtc(copy.FullName, file.LastWriteTimeUtc);
    }
}
