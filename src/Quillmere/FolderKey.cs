namespace Quillmere;

/// <summary>
/// Keeps a folder of saved games for one game alone, because two would write over each other. The system takes the key back
/// from a game that is gone, however it ended.
/// </summary>
internal sealed class FolderKey : IDisposable
{
    private const string Name = "open";

    /// <summary>A game that has just been closed may still be busy with its last save.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    private FileStream? _file;

    private FolderKey()
    {
    }

    /// <summary>Null if another game has the folder.</summary>
    public static FolderKey? Take(string folder)
    {
        var key = new FolderKey();
        return SpinWait.SpinUntil(() => key.Fits(folder), Patience) ? key : null;
    }

    public void Dispose() => _file?.Dispose();

    private bool Fits(string folder)
    {
        string path = Path.Combine(folder, Name);
        try
        {
            Directory.CreateDirectory(folder);
            _file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException)
        {
            // Without such a file nobody has the folder: the disk is full, and the game itself says so.
            return !File.Exists(path);
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
    }
}
