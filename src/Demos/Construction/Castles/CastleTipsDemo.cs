/*
 * Shows the window for AM, then for MM, and goes on from there to the codex. The first window is
 * closed before the second opens, so that the texts read by path are those of MM.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>What the first site and the last one need.</summary>
public sealed class CastleTipsDemo : IslandDemo
{
    protected override void Open() => Windows.CastleTips("AM").Open();

    protected override void Steps()
    {
        Step("closes", () => Stage.Click("UICastleTips/CloseBtn"));
        Step("explains the last castle", () =>
        {
            Windows.CastleTips("MM").Open();
            Stage.Run(1);
            Assert.That(Stage.Text("UICastleTips/Title"), Is.EqualTo(Texts.Get("piece.name.MM")));
            // The icon's sprite is named by the letter and the number of buildings in the chain.
            Assert.That(Stage.Find<Image>("UICastleTips/1/Icon").Sprite, Is.EqualTo(Sprites.Get($"M{ChainTops.OfBuilding(Define.BuildingType.M)}")));
        });
        Step("leads to the codex and stays open", () =>
        {
            Stage.Click("UICastleTips/CodexBtn");
            Stage.Run(1);
            Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UICollectionLogic));
            Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UICastleTipsLogic));
        });
    }
}
