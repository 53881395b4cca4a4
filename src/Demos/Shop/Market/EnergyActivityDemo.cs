/*
 * Opens the free scratch ticket, scratches one field, which has to show the amount configured for
 * the first time, and closes the window again.
 */
namespace Quillmere.Demos;

/// <summary>A new player's scratch ticket.</summary>
public sealed class EnergyActivityDemo : IslandDemo
{
    protected override void Open() => Windows.EnergyActivity(UIEnergyActivityLogic.FreeTicket).Open();

    protected override void Steps()
    {
        Step("scratches a field", () =>
        {
            Stage.Click("Item2/Gift");
            Assert.That(Stage.Text("Item2/Amount"), Is.EqualTo($"x{ConstantsManager.Instance.GetNumber("LotteryEnergyFirstTime")}"));
        });
        Step("is put away", () => Stage.Click("CloseBtn"));
    }
}
