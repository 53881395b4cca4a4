/*
 * Puts a special piece on the island, opens its tips, and checks that selling it leaves no special
 * piece.
 */
namespace Quillmere.Demos;

/// <summary>An animal whose season is not running.</summary>
public sealed class TradeTipsDemo : IslandDemo
{
    protected override void Open() => ((UISpecial)Put("SN_A1")).CheckBuildingTips();

    protected override void Steps() => Step("trades it", () =>
    {
        Stage.Click("SellBtn");
        Assert.That(Island.GetAllSpecialPieces(), Is.Empty);
    });
}
