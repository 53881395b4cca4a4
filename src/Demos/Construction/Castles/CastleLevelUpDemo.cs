/*
 * Opens the level-up window for a castle of level 3, gives its star half a second, and checks that
 * the window is gone a second after the click.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A castle gets its third star.</summary>
public sealed class CastleLevelUpDemo : IslandDemo
{
    protected override void Open() => Windows.CastleLevelUp(new Castle(Define.BuildingType.E, isBase: false) { level = 3 }).Open();

    protected override void Steps()
    {
        Step("lets the star drop in", () => Stage.Run(0.5f));
        Step("goes on", () =>
        {
            Stage.Click("ContinueBtn");
            Stage.Run(1);
            Assert.That(Stage.All<UICastleLevelUpLogic>(), Is.Empty);
        });
    }
}
