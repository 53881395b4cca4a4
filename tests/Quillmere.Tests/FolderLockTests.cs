using System.Net.Sockets;

namespace Quillmere.Tests;

public sealed class FolderLockTests
{
    [Test]
    public void Only_another_game_keeps_one_out()
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-lock-").FullName;
        using (FolderLock.Take(folder))
            Assert.That(FolderLock.Take(folder), Is.Null);
        // As on a disk that may only be read, the file is there and does not open.
        File.Delete(Path.Combine(folder, "open"));
        using var obstacle = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        obstacle.Bind(new UnixDomainSocketEndPoint(Path.Combine(folder, "open")));

        using (FolderLock? taken = FolderLock.Take(folder))
            Assert.That(taken, Is.Not.Null);
        Directory.Delete(folder, recursive: true);
    }
}
