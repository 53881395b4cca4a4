/*
 * Checks that entries in the player's settings.json replace the defaults, and that a file which
 * cannot be parsed leaves them standing.
 */
using Engine;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Core;

public sealed class SettingsTests
{
    [TestCase("""{ "StorePage": "https://example.org" }""", "https://example.org", TestName = "the player's own entry wins")]
    [TestCase("""{ "StorePage": """, "", TestName = "a damaged file changes nothing")]
    public void AnOwnFile(string content, string storePage)
    {
        using var stage = new Stage();
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.json"), content);

        // Neither file names a time server, so its default must remain.
        Assert.That((Settings.StorePage, Settings.NtpServer), Is.EqualTo((storePage, "pool.ntp.org")));
    }
}
