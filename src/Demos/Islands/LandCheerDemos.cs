/*
 * Opens two windows of the holm's event, one for a cleared fog area and one for a finished chain,
 * and leaves each by its continue button.
 */
namespace Quillmere.Demos;

/// <summary>The energy of a cleared area.</summary>
public sealed class FogClearedDemo : LandDemo
{
    protected override void Open()
    {
        Begin(DataRush.TutorialIsland);
        Windows.FogCleared("Fog 2").Open();
    }

    protected override void Steps()
    {
        // The expected amount is asked for by the same area name that Open gave to the window, so
        // the two names must stay alike.
        Step("the clouds have parted", () => Assert.That(Stage.Text("Amount"), Is.EqualTo($"+{EventChangeManager.Instance.GetEventFogClearReward("Fog 2")}")));
        Step("goes on", () =>
        {
            Stage.Click("ContinueBtn");
            Stage.Run(3);
        });
    }
}

/// <summary>The top piece of the holm's special chain.</summary>
public sealed class MaxLevelCompletedDemo : LandDemo
{
    protected override void Open() => Windows.MaxLevelCompleted("E_SP_TA8").Open();

    protected override void Steps() => Step("goes on", () =>
    {
        Stage.Click("ContinueBtn");
        Stage.Run(3);
    });
}
