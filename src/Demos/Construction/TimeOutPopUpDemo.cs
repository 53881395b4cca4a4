namespace Quillmere.Demos;

/// <summary>A red worker is used up.</summary>
public sealed class TimeOutPopUpDemo : IslandDemo
{
    protected override void Open() => Windows.TimeOutPopUp().Open();

    protected override void Steps() => Step("was read", () =>
    {
        Stage.Click("Mask");
        Stage.Run(1);
        Assert.That(Stage.All<UITimeOutPopUpLogic>(), Is.Empty);
    });
}
