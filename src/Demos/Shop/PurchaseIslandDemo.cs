/*
 * Opens the purchase window for one area after another, closing each before the next is offered,
 * and compares its title with the text for that area.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The three islets, one after the other.</summary>
public sealed class PurchaseIslandDemo : IslandDemo
{
    protected override void Open() => Offer("Island1");

    protected override void Steps()
    {
        foreach (string areaId in (string[])["Island2", "Island3"])
        {
            Step(areaId, () =>
            {
                Stage.Click("CloseBtn");
                Stage.Run(1.5f);
                Offer(areaId);
                Stage.Frame();
                Assert.That(Stage.Text("UIPurchaseIsland/Title"), Is.EqualTo(Texts.Get($"window.offer.title.{areaId}")));
            });
        }
    }

    private static void Offer(string areaId)
    {
        // An area that is already clear goes straight to its window. Any other is unlocked and
        // freed of its fog first.
        if (!DataMap.Instance.IsClearArea(areaId))
        {
            Island.UnlockArea(areaId);
            Island.ClearFog(areaId);
        }
        Windows.PurchaseIsland(areaId).Open();
    }
}
