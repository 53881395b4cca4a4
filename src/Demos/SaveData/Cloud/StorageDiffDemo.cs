/*
 * Compares the loaded player with a made-up remote island, and picks each side in turn. Every
 * choice is taken back in the next step, so neither island replaces the other.
 */
namespace Quillmere.Demos;

/// <summary>Two islands, of which the player keeps one.</summary>
public sealed class StorageDiffDemo : WindowDemo
{
    protected override void Open()
    {
        // The player is loaded first, as the local column shows his values: 24850 coins against
        // the 1020 passed in.
        DemoPlayer.Load();
        UIStorageDiffLogic.Create(new OrderedDictionary<string, string> { ["coin"] = "1020", ["crystal"] = "12", ["exp"] = "480", ["level"] = "4" });
    }

    protected override void Steps()
    {
        Step("would take the other one", () =>
        {
            Assert.That((Stage.Text("Local/coin/Text"), Stage.Text("remote/coin/Text")), Is.EqualTo(("24850", "1020")));
            Stage.Click("RemoteBtn");
        });
        Step("thinks again", () => Stage.Click("CancelBtn"));
        Step("would keep this one", () => Stage.Click("LocalBtn"));
        Step("thinks again after all", () => Stage.Click("CloseExBtn"));
    }
}
