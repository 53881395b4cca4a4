namespace Quillmere.Demos;

/// <summary>The number of frames that the game draws in a second.</summary>
public sealed class ShowFPSDemo : WindowDemo
{
    protected override void Open() => ShowFPS.Switch();

    protected override void Steps()
    {
        Step("counts", () => Assert.That(Stage.Text("ShowFPS/Text"), Does.Match(@"^FPS:\d+\.\d\d$")));
        Step("goes", () =>
        {
            ShowFPS.Switch();
            Assert.That(Stage.All<ShowFPS>(), Is.Empty);
        });
    }
}
