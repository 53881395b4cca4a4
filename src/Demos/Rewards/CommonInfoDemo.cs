/*
 * Shows the same contents twice: without a callback they can only be looked at, with one they can
 * be taken. The first window is closed before the second opens.
 */
namespace Quillmere.Demos;

/// <summary>What the special chest of an event island will hold, and then the same where it can be taken.</summary>
public sealed class CommonInfoDemo : IslandDemo
{
    private int _taken;

    protected override void Open()
    {
        // The count starts afresh with each opening, as the later check expects exactly one.
        _taken = 0;
        Show(null);
    }

    protected override void Steps()
    {
        Step("tells the amounts", () =>
        {
            Assert.That(Stage.Text("Item2/Amount"), Is.EqualTo("40"));
            Stage.Click("CloseBtn");
        });
        Step("offers them", () => Show(() => _taken++));
        Step("pays them", () =>
        {
            // Coins are compared by their difference, so the player's balance does not matter: 500
            // more, and one call of the callback.
            int coins = DataUser.Instance.dataUserSave.coin;
            Stage.Click("OpenBtn");
            Assert.That((DataUser.Instance.dataUserSave.coin - coins, _taken), Is.EqualTo((500, 1)));
            Stage.Run(2);
        });
        Step("unloads the ship", () =>
        {
            Stage.Click("RewardBtn");
            Stage.Run(2);
        });
    }

    private static void Show(Action? taken) =>
        UICommonInfoLogic.Create("window.eventchest.title", "window.chest.contain", new OrderedDictionary<string, int> { ["coin"] = 500, ["energy_event"] = 40, ["A3"] = 2, ["CH2_A"] = 1 }, taken);
}
