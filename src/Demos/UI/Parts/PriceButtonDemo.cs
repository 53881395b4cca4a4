/*
 * Shows price buttons with a currency, a plain text and no price, then follows one of them, Gems,
 * through its states. Clicking it spends from _gems and shows the price again with what is left.
 * The steps rely on that running balance, so they must run in this order.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Prices in currencies and in money, and one that becomes too high and then free.</summary>
public sealed class PriceButtonDemo : Demo
{
    private const int Price = 40;

    /// <summary>
    /// Pays for two clicks: 80 becomes 40 after the first and 0 after the second.
    /// </summary>
    private int _gems = 2 * Price;

    private PriceButton Gems => Stage.Find<PriceButton>("Gems");

    protected override void Build()
    {
        Templates.Make("Prefabs/Demos/PriceButton");
        Stage.Find<PriceButton>("Coins").Show(Define.Currency.COIN, 1250, owned: 2000);
        Stage.Find<PriceButton>("Gift").ShowFree();
        Stage.Find<PriceButton>("Money").ShowText("$1.99");
        Gems.Show(Define.Currency.CRYSTAL, Price, _gems);
        // The subtraction happens while the arguments are evaluated, so the button is shown with
        // the balance after the purchase.
        Gems.Clicked = () => Gems.Show(Define.Currency.CRYSTAL, Price, _gems -= Price);
    }

    protected override void Steps()
    {
        Step("is just enough", () =>
        {
            Stage.Click("Gems");
            // 40 owned against a price of 40 is still enough; only less than the price counts as
            // short.
            Assert.That((Gems.Amount.Text, Gems.Amount.Color, Gems.IsShort), Is.EqualTo(("40", Color.White, false)));
        });
        Step("is too much", () =>
        {
            Stage.Click("Gems");
            Assert.That(Gems.IsShort);
            Assert.That(Gems.Amount.Color, Is.Not.EqualTo(Color.White));
        });
        Step("is free", () =>
        {
            Gems.Show(Define.Currency.CRYSTAL, 0, _gems);
            Assert.That((Gems.Amount.Text, Gems.Amount.Color, Gems.Icon.Active), Is.EqualTo((Texts.Get("common.button.free"), Color.White, false)));
        });
        Step("costs energy", () =>
        {
            // With null for the owned amount the button is not short, whatever the price.
            Gems.Show(Define.Currency.ENERGY, 5, owned: null);
            Assert.That((Gems.Amount.Text, Gems.Icon.Sprite?.Name, Gems.Icon.Active, Gems.IsShort), Is.EqualTo(("5", "img_energy", true, false)));
        });
    }
}
