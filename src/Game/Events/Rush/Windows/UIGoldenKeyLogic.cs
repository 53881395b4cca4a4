using CorvellGame;

namespace Quillmere;

/// <summary>Sells the premium rewards of an event.</summary>
public sealed class UIGoldenKeyLogic : UIGoldenKey
{
    private RushDataSave _slot = new();
    private Action? _bought;
    private Action? _leftForGems;

    /// <param name="cb">Runs after the purchase.</param>
    /// <param name="slot">Whose rewards.</param>
    /// <param name="leftForGems">Runs if the player lacks the gems, and is led to their shop.</param>
    /// <returns>Null for a free slot.</returns>
    public static UIGoldenKeyLogic? Create(Action? cb, RushDataSave slot, Action? leftForGems = null)
    {
        if (!slot.HasEvent)
            return null;
        UIGoldenKeyLogic window = CreateUI<UIGoldenKeyLogic>(CoreUILayer.Popup);
        (window._bought, window._slot, window._leftForGems) = (cb, slot, leftForGems);
        return window;
    }

    public override void OnClose()
    {
        if (!UIIsClose() && _slot.HasEvent)
            RushAnalytics.KeyOffered(_slot);
        base.OnClose();
    }

    protected override void OnCreate()
    {
        m_Content.Show(RushManager.Instance.TrackOf(_slot).Steps.Select(step => new RushPrize(step, IsPremium: true).Shown));
        m_OpenBtn.Show(Define.Currency.CRYSTAL, ConstantsManager.Instance.GetRushGoldPrice(_slot), DataUser.Instance.GetUserCrystal());
    }

    protected override void OnClick(string name)
    {
        RushPurchase purchase = RushClaims.BuyGoldenKey(_slot);
        if (purchase == RushPurchase.TooFewGems)
        {
            Shortage.OfCrystals(waitsForShopButton: false);
            _leftForGems?.Invoke();
        }
        else if (purchase == RushPurchase.Bought)
        {
            AudioManager.PlaySound("quest_done");
            _bought?.Invoke();
        }
        OnClose();
    }
}
