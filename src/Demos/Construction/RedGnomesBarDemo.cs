namespace Quillmere.Demos;

/// <summary>A red worker who was tapped shows the time that he holds.</summary>
public sealed class RedGnomesBarDemo : IslandDemo
{
    protected override void Open()
    {
        UIPiece worker = Put("Boost_WR");
        worker.data.delay = 2700;
        worker.OpenUI();
    }

    protected override void Steps() => Step("tells the time", () => Assert.That(Stage.Text("UIRedGnomesBar/Time"), Is.EqualTo("45:00")));
}
