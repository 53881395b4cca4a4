/*
 * Puts a countdown bubble over a piece and counts in _done how often it reports its end. The steps
 * share the bubble's clock and this count, so each expects the number that the one before has
 * left, and their order must stay.
 */
namespace Quillmere.Demos;

/// <summary>Counts down while a building is built, and lets the player skip the end.</summary>
public sealed class BuildingTimeDemo : IslandDemo
{
    private int _done;

    private UIBuildingTimeLogic Bubble => Stage.All<UIBuildingTimeLogic>()[^1];

    protected override void Open() => UIBuildingTimeLogic.Create(Put("A4").Transform.Position, delay: 86400, () => _done++);

    protected override void Steps()
    {
        Step("rolls to a new time", () =>
        {
            Bubble.UpdateDelay(32);
            Stage.Run(0.5f);
            Assert.That(Stage.Text("UIBuildingTime/Time"), Has.Length.EqualTo("12:00:00".Length));
        });
        Step("skips the end", () =>
        {
            // With the half second of the step before, about 29.5 of the 32 seconds are left at
            // the click.
            Stage.Run(2);
            Stage.Click("FreeBtn");
            Assert.That(_done, Is.EqualTo(1));
        });
        Step("waits until no window is open", () =>
        {
            Windows.CompleteNow(100, () => { }, isDay: false).Open();
            // Longer than the rest of the countdown, yet the count stays at 1 while the window is
            // open and rises within a second of its closing.
            Stage.Run(32);
            Assert.That(_done, Is.EqualTo(1));
            UIManager.Instance.CloseUI(ModuleEnum.UICompleteNowLogic);
            Stage.Run(1);
            Assert.That(_done, Is.EqualTo(2));
        });
        Step("ends once, a second after it was cut short", () =>
        {
            Bubble.UpdateDelay(2);
            Stage.Run(0.8f);
            Assert.That((_done, Bubble.m_FreeBtn.Active), Is.EqualTo((2, false)));
            Stage.Run(3);
            Assert.That(_done, Is.EqualTo(3));
        });
    }
}
