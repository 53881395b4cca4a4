using CorvellGame;

namespace Quillmere;

/// <summary>One thing of an offer, with a button that says what it is.</summary>
public sealed partial class OfferReward : UIRow
{
    private const string CharacterChest = "CH_NPC";

    /// <summary>With its own icon, or else the picture of its currency or piece.</summary>
    public static ShownReward Shown(CurrencyObject thing)
    {
        if (thing.RewardIcon.Length == 0 && Define.ToCurrency(thing.Currency) is not Define.Currency.UNKNOW and var currency)
            return ShownReward.Of(currency, thing.Amount);
        return new ShownReward(SpritesManager.Instance.GetSpriteById(thing.RewardIcon.Length > 0 ? thing.RewardIcon : thing.Currency), thing.Amount);
    }

    /// <summary>Opens the window that says what a thing of an offer is.</summary>
    public static void Explain(CurrencyObject thing)
    {
        if (thing.Currency == CharacterChest)
            Windows.PurchasePackageInfo(thing).Open();
        else
            Windows.PurchasePackagePopup(thing.Desc, OfferPopupType.Ok, picture: Shown(thing).Picture).Open();
    }

    public void Show(CurrencyObject thing)
    {
        m_Slot.Show(Shown(thing));
        Clicked = () => Explain(thing);
    }
}
