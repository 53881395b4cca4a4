namespace Quillmere;

/// <summary>
/// Locks a folder of saved games for one running game, because two would overwrite each other's saves. The lock is a file
/// that is held open, so the system releases it when the program ends, even after a crash.
/// </summary>
internal sealed class FolderLock : IDisposable
{
    private const string FileName = "open";

    /// <summary>A game that has just been closed may still be busy with its last save.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(1);

    private FileStream? _file;

    private FolderLock()
    {
    }

    /// <summary>Null if another game has locked the folder.</summary>
    public static FolderLock? Take(string folder)
    {
        var folderLock = new FolderLock();
        return SpinWait.SpinUntil(() => folderLock.TryTake(folder), LongestWait) ? folderLock : null;
    }

    public void Dispose() => _file?.Dispose();

    /// <summary>False only if another game holds the lock. A folder that cannot be written is reported by the game itself.</summary>
    private bool TryTake(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            _file = new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (Exception error)
        {
            return !IsHeld(error);
        }
    }

    /// <summary>The system's own numbers for a file that somebody else has locked.</summary>
    private static bool IsHeld(Exception error) => OperatingSystem.IsWindows()
        ? (error.HResult & 0xFFFF) == 32
        : error.HResult == (OperatingSystem.IsLinux() ? 11 : 35);
}
