/*
 * Opens the window of a building chain for type A at level 1 and for type M at the top level.
 * Closing it leads to the gate's window, which has a CloseBtn too, so each chain takes two clicks
 * to leave.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The shortest chain of buildings and the longest, each with its upgrade points.</summary>
public sealed class CastleBuildTipsDemo : IslandDemo
{
    protected override void Open() => Show(Define.BuildingType.A, level: 1);

    protected override void Steps()
    {
        Step("leads back to the gate", () => Close(Define.BuildingType.A));
        Step("leaves the gate", () => Stage.Click("CloseBtn"));
        Step("has room for the longest chain", () => Show(Define.BuildingType.M, GateRules.TopLevel));
        Step("leads back again", () => Close(Define.BuildingType.M));
        Step("leaves", () => Stage.Click("CloseBtn"));
    }

    private static void Show(Define.BuildingType letter, int level) =>
        Windows.CastleBuildTips(null, null, new Castle(letter, isBase: false) { level = level, curUpgradePrice = 12 }, isCollect: true).Open();

    private void Close(Define.BuildingType letter)
    {
        // Counted before the click, while the rows still exist: one for each building of the
        // chain.
        Assert.That(Stage.All<CastleBuildingRow>(), Has.Count.EqualTo(ChainTops.OfBuilding(letter)));
        Stage.Click("CloseBtn");
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UICastleWaitCollectLogic));
    }
}
