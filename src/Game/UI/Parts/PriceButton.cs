using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// A button that shows what it costs: "Parts/PriceBtn" or "Parts/PriceBtnLarge". It takes no payment, and it can be clicked
/// while the player is short, so that its window can tell him where to get more.
/// </summary>
public sealed class PriceButton : Button
{
    private static readonly Color Short = Color.Parse("#f84547");

    /// <summary>The font of the template, kept while a price is red.</summary>
    private string _ownFont = "";

    public required Image Icon { get; init; }

    public required Label Amount { get; init; }

    /// <summary>The price that is shown is more than the player has.</summary>
    public bool IsShort { get; private set; }

    /// <summary>Shows a price in a currency; 0 reads "Free".</summary>
    /// <param name="currency">What is paid with.</param>
    /// <param name="amount">How much of it.</param>
    /// <param name="owned">What the player has; a higher price is red. Null where that was checked before.</param>
    public void Show(Define.Currency currency, int amount, int? owned) => Show(CurrencyIcons.Of(currency), amount, owned);

    /// <summary>Shows a price in something else, such as the token of an event; 0 reads "Free".</summary>
    /// <param name="icon">What is paid with.</param>
    /// <param name="amount">How much of it.</param>
    /// <param name="owned">What the player has; a higher price is red. Null where that was checked before.</param>
    public void Show(Sprite? icon, int amount, int? owned)
    {
        if (amount > 0)
            Show(icon, Texts.Number(amount), isShort: owned < amount);
        else
            ShowFree();
    }

    public void ShowFree()
    {
        ShowText("");
        Amount.Key = "common.button.free";
    }

    /// <summary>Shows a price that comes as a text, such as "$1.99", without an icon.</summary>
    public void ShowText(string price) => Show(null, price, isShort: false);

    private void Show(Sprite? icon, string text, bool isShort)
    {
        // Red cannot be read inside the dark outline of a caption, so it gets a white one.
        if (!IsShort)
            _ownFont = Amount.Font;
        if (isShort != IsShort)
            Amount.Font = isShort ? "OleoScript-Bold_BTN_Not_Enough" : _ownFont;
        IsShort = isShort;
        Icon.Sprite = icon;
        // An icon in a box of its own takes the box along, or a gap would stay.
        Transform? box = Icon.Transform.Parent;
        Transform shown = box != null && box != Amount.Transform.Parent ? box : Icon.Transform;
        shown.Active = icon is not null;
        Amount.Text = text;
        Amount.Color = isShort ? Short : Color.White;
    }
}
