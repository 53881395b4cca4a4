/*
 * Fills a ship through DataShip, shows it directly, and checks that RewardBtn empties and closes
 * it within a second.
 */
namespace Quillmere.Demos;

/// <summary>A ship with gifts.</summary>
public sealed class ShipDemo : IslandDemo
{
    protected override void Open() =>
        UIShipLogic.Create(DataShip.Instance.UpdateShip(new OrderedDictionary<string, int> { ["Soft2"] = 2, ["A2"] = 1, ["CH1_A"] = 1 }));

    protected override void Steps() => Step("unloads", () =>
    {
        Stage.Click("RewardBtn");
        Stage.Run(1);
        Assert.That(Stage.All<UIShipLogic>(), Is.Empty);
    });
}
