/*
 * Tests that a folder's lock shuts out a second taker and nothing else: Take gives null while
 * another lock is held, but still gives a lock if the file cannot be opened for another reason.
 */
using System.Net.Sockets;

namespace Quillmere.Tests;

public sealed class FolderLockTests
{
    private string _folder = "";

    [SetUp]
    public void Begin() => _folder = Directory.CreateTempSubdirectory("quillmere-lock-").FullName;

    [TearDown]
    public void End() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void Another_game_keeps_one_out_until_it_ends()
    {
        using (FolderLock.Take(_folder))
            Assert.That(FolderLock.Take(_folder), Is.Null);
        using FolderLock? free = FolderLock.Take(_folder);
        Assert.That(free, Is.Not.Null);
    }

    /// <summary>As on a disk that may only be read, the file is there and does not open.</summary>
    [Test, Platform(Exclude = "Win", Reason = "Not every Windows has such sockets.")]
    public void Nothing_else_does()
    {
        using var obstacle = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        // Binding leaves a socket file named "open" in the folder. It exists but cannot be opened
        // like an ordinary file.
        obstacle.Bind(new UnixDomainSocketEndPoint(Path.Combine(_folder, "open")));

        using FolderLock? taken = FolderLock.Take(_folder);
        Assert.That(taken, Is.Not.Null);
    }
}
