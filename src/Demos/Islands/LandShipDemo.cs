/*
 * Loads a ship with four things of three kinds, sails to the holm, unloads it there and sails
 * home.
 */
namespace Quillmere.Demos;

/// <summary>A ship on the holm, with flowers and energy.</summary>
public sealed class LandShipDemo : LandDemo
{
    protected override void Open()
    {
        BeginHolm();
        // Comes after BeginHolm, which clears the event's data, and before Sail, so that the ship
        // is loaded on arrival.
        DataEventLand.Instance.UpdateShip(new OrderedDictionary<string, int> { ["E99_B2"] = 2, ["E99_CH1_A"] = 1, ["IslandEnergy1"] = 1 });
        Sail();
    }

    protected override void Steps()
    {
        Step("unloads", () =>
        {
            Stage.Click("RewardBtn");
            Assert.That(DataEventLand.Instance.GetShipList().Count, Is.EqualTo(0));
        });
        Step("sails home", () =>
        {
            LandManager.Instance.SailHome();
            WaitForArrival();
        });
    }
}
