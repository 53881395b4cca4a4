/*
 * Lays out pieces and lets the GuideManager light three of them, then a pair. After that it drags
 * the shovel out and back, and checks that no hint is shown any more.
 */
using System.Numerics;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>The lights of the idle hint, of the magic ball and of the shovel.</summary>
public sealed class HintsDemo : IslandDemo
{
    private static readonly string[] Pieces = ["NPC_B1", "Mana2", "PR_C5", "CH1_A", "OB2_A"];

    protected override void Open()
    {
        // An island that already has a chest piece is not filled again.
        if (Island.GetAllChestPieces().Count == 0)
        {
            foreach (string obid in Pieces)
                Put(obid).HideArrowDelay();
            // Three of one kind, while Pieces names each of its kinds once.
            GameManager.Instance.LooksDrop(dropPos: null, new Dictionary<string, int> { ["Soft2"] = 3 }, CreatePieceSource.Normal);
        }
        GuideManager.Instance.ShowThreeMergeTips();
    }

    protected override void Steps()
    {
        Step("lights three for a player who rests", () => Assert.That(GuideManager.Instance.isShowTips));
        Step("lights a pair for the magic ball", () =>
        {
            // The lights of the first hint go before the pair is lit.
            GuideManager.Instance.ClearLightList();
            GuideManager.Instance.ShowMergeTips();
            Assert.That(GuideManager.Instance.isShowTips);
        });
        Step("takes the shovel", () =>
        {
            Stage.Press(Stage.Where("RemoveBtn"));
            // The offset grows with the screen's ratio. The button stays pressed at the end of
            // this step, and the next one releases it.
            Stage.MoveTo(Stage.Where("RemoveBtn") + (new Vector2(-160, 120) * Screen.Ratio));
        });
        Step("puts it back", () =>
        {
            Stage.MoveTo(Stage.Where("RemoveBtn"));
            Stage.Release();
            Assert.That(GuideManager.Instance.isShowTips, Is.False);
        });
    }
}
