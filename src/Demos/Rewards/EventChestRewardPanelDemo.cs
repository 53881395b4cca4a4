/*
 * Opens the reward window with currencies and a piece, takes them, and then unloads the piece with
 * RewardBtn. The callback sets _isOpened, which Open clears first so that an earlier run cannot
 * satisfy the check.
 */
namespace Quillmere.Demos;

/// <summary>The special chest of an event island.</summary>
public sealed class EventChestRewardPanelDemo : IslandDemo
{
    private bool _isOpened;

    protected override void Open()
    {
        _isOpened = false;
        Windows.EventChestRewardPanel(new OrderedDictionary<string, int> { ["coin"] = 500, ["crystal"] = 25, ["energy"] = 40, ["Soft2"] = 2 }, () => _isOpened = true).Open();
    }

    protected override void Steps()
    {
        Step("pays", () =>
        {
            Stage.Run(0.2f);
            Stage.Click("ContinueBtn");
            Assert.That(_isOpened);
        });
        Step("unloads its pieces", () =>
        {
            Stage.Click("RewardBtn");
            Stage.Run(2);
        });
    }
}
