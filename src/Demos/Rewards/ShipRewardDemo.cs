/*
 * Announces a filled ship in a window first; ContinueBtn brings the ship itself, and RewardBtn
 * then unloads it. The second step needs the first, as there is no ship to click before.
 */
namespace Quillmere.Demos;

/// <summary>A ship is announced, lands and is unloaded.</summary>
public sealed class ShipRewardDemo : IslandDemo
{
    protected override void Open() =>
        Windows.ShipReward(DataShip.Instance.UpdateShip(new OrderedDictionary<string, int> { ["Soft2"] = 2, ["A2"] = 1, ["CH1_A"] = 1 })).Open();

    protected override void Steps()
    {
        Step("lands", () =>
        {
            Stage.Run(0.2f);
            Stage.Click("ContinueBtn");
        });
        Step("unloads", () =>
        {
            Stage.Click("RewardBtn");
            Stage.Run(1);
            Assert.That(Stage.All<UIShipLogic>(), Is.Empty);
        });
    }
}
