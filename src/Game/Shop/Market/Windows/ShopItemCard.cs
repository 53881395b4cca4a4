using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>
/// The tall card that sells an amount of a currency. <see cref="Show"/> comes first and leaves it without a button; one of the
/// other methods adds that, and it leads to <see cref="UIRow.Clicked"/>.
/// </summary>
public sealed partial class ShopItemCard : ShopCard
{
    /// <summary>Where what it grants sets off from, in the units of windows.</summary>
    public Vector2 GrantPlace => m_Diamond.Transform.Position;

    /// <summary>For arrows: all buttons take turns in this place.</summary>
    public RectTransform ButtonPlace => m_AdWait.RectTransform;

    protected override Component Face => m_ShopInfo;

    protected override Component InfoButton => m_Quest;

    public void Show(string name, Sprite? picture, Define.Currency grant, int amount)
    {
        IsDealt = true;
        m_Name.Text = name;
        m_Icon.Sprite = picture;
        m_GrantIcon.Sprite = CurrencyIcons.Of(grant);
        m_Amount.Text = Texts.Number(amount);
        m_Diamond.Active = true;
        m_Violet.Active = m_ScratchClaimde.Active = m_WholeCard.Active = m_ScratchBox.Active = m_Marker.Active = m_EnergyActivityMark.Active = false;
        m_BoxTime.ShowStill(0);
        ShowInfo(null);
        ShowButton(null);
        ShowLocked(false);
    }

    /// <summary>What comes on top of the grant.</summary>
    public void ShowExtra(Define.Currency currency, int amount)
    {
        m_Marker.Active = true;
        m_MarkerText.Text = $"+{Texts.Number(amount)} {CurrencyIcons.InText(currency)}";
    }

    public void ShowBoostMark(bool isShown) => m_EnergyActivityMark.Active = isShown;

    /// <summary>An orange button for coins, else a green one; 0 reads "Free".</summary>
    public void ShowPrice(Define.Currency currency, int amount, int? owned)
    {
        PriceButton button = currency == Define.Currency.COIN && amount > 0 ? m_CoinBuyBtn : m_BuyBtn;
        ShowButton(button);
        button.Show(currency, amount, owned);
    }

    /// <summary>A price in money.</summary>
    public void ShowProduct(string productKey)
    {
        ShowButton(m_BuyBtn);
        m_BuyBtn.ShowProduct(productKey);
    }

    /// <summary>The button of an ad: ready, counting down, or grey until another day.</summary>
    /// <param name="delay">Seconds until the ad may be watched.</param>
    /// <param name="nextTime">When that is, in words, if today's ads are used up; else empty.</param>
    /// <param name="ready">Runs when the wait is over.</param>
    public void ShowAd(int delay, string nextTime, Action ready)
    {
        bool isUsedUp = delay > 0 && nextTime.Length > 0;
        bool isResting = delay > 0 && !isUsedUp;
        ShowButton(m_AdBtn);
        ShowLocked(isUsedUp);
        m_AdText.Key = isUsedUp ? "common.button.wait" : "window.ad.firefly.btn";
        m_AdText.Active = m_AdCamera.Active = !isResting;
        m_AdClock.Active = m_AdTime.Active = isResting;
        m_NextTime.Active = isUsedUp;
        m_NextTime.Text = nextTime;
        if (delay > 0)
            m_AdWait.RunFor(delay, ready);
    }

    /// <summary>Makes it the violet card of the scratch ticket, which tells no amount.</summary>
    /// <param name="isOpen">It can be scratched now.</param>
    /// <param name="seconds">For how long, or until when it cannot; 0: no countdown.</param>
    /// <param name="ended">Runs when those seconds are over.</param>
    /// <param name="isTaken">Why it cannot be scratched; else there is none yet.</param>
    public void ShowTicket(bool isOpen, int seconds, Action? ended, bool isTaken = false)
    {
        ShowButton(m_ClaimedBtn);
        ShowLocked(!isOpen);
        m_Diamond.Active = false;
        m_Violet.Active = true;
        m_ScratchClaimde.Active = isOpen;
        m_WholeCard.Active = !isOpen;
        m_TicketName.Text = m_Name.Text;
        m_ClaimedText.Key = isOpen ? "common.button.claim" : isTaken ? "common.button.claimed" : "common.button.wait";
        m_ScratchText.Key = isOpen ? "window.shop.ticket.open" : "window.shop.ticket.next";
        m_ScratchBox.Active = seconds > 0;
        if (seconds > 0)
            m_BoxTime.RunFor(seconds, ended);
    }

    private void ShowButton(Component? shown)
    {
        foreach (Component button in (ReadOnlySpan<Component>)[m_CoinBuyBtn, m_BuyBtn, m_AdBtn, m_ClaimedBtn])
            button.Active = button == shown;
        m_NextTime.Active = false;
        m_AdWait.ShowStill(0);
    }

    /// <summary>The buttons only look grey: a click on them tells the player why he has to wait.</summary>
    private void ShowLocked(bool isLocked)
    {
        m_Lock.Active = isLocked;
        m_Rays.Active = !isLocked;
        m_Icon.Look = m_GrantIcon.Look = isLocked ? Look.Named("Locked") : null;
        m_AdBtn.Host.Require<Image>().Sprite = isLocked ? Sprites.Get("button_disabled_large") : Sprites.Get("button_blue_large");
        m_ClaimedBtn.Host.Require<Image>().Sprite = isLocked ? Sprites.Get("button_disabled_large") : Sprites.Get("button_green_large");
        m_AdText.Font = isLocked ? "caption.grey" : "caption.blue";
        m_ClaimedText.Font = isLocked ? "caption.grey" : "caption";
    }
}
