namespace Quillmere.Demos;

/// <summary>A red worker who has spent half of his time, among the pieces of his chain.</summary>
public sealed class RedGnomesMiniBarDemo : IslandDemo
{
    protected override void Open()
    {
        var worker = (UIBoostWR)Put("Boost_WR");
        worker.data.delay /= 2;
        worker.ShowRedMiniBar();
        for (int level = 1; level < worker.data.level; level++)
            Put(BoostWR.GetObid(level));
    }

    protected override void Steps() => Step("is half full", () => Assert.That(Stage.All<UIRedGnomesMiniBarLogic>()[0].m_RedBar.Fill, Is.EqualTo(0.5f)));
}
