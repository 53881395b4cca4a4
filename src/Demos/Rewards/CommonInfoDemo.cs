namespace Quillmere.Demos;

/// <summary>What the special chest of an event island will hold.</summary>
public sealed class CommonInfoDemo : WindowDemo
{
    protected override void Open() =>
        UICommonInfoLogic.Create("window.eventchest.title", "window.chest.contain", new OrderedDictionary<string, int> { ["coin"] = 500, ["energy_event"] = 40, ["A3"] = 2, ["CH2_A"] = 1 });

    protected override void Steps() => Step("tells the amounts", () => Assert.That(Stage.Text("Item2/Amount"), Is.EqualTo("40")));
}
