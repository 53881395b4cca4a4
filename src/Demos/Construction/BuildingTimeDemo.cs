namespace Quillmere.Demos;

/// <summary>Counts down while a building is built, and lets the player skip the end.</summary>
public sealed class BuildingTimeDemo : IslandDemo
{
    private int _done;

    protected override void Open() => UIBuildingTimeLogic.Create(Put("A4").Transform.Position, delay: 32, () => _done++);

    protected override void Steps()
    {
        Step("skips the end", () =>
        {
            Stage.Run(2);
            Stage.Click("FreeBtn");
            Assert.That(_done, Is.EqualTo(1));
        });
        Step("waits until no window is open", () =>
        {
            Windows.CompleteNow(100, () => { }, isDay: false).Open();
            Stage.Run(32);
            Assert.That(_done, Is.EqualTo(1));
            UIManager.Instance.CloseUI(ModuleEnum.UICompleteNowLogic);
            Stage.Run(1);
            Assert.That(_done, Is.EqualTo(2));
        });
    }
}
