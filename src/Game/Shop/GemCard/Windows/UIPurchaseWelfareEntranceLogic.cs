/*
 * Shows how far the bought cards of one special offer have run and lets the player claim, renew or
 * leave. Nothing is cached: Refresh works out the days from the saved record whenever a gift or
 * card event arrives. Claiming goes through SpecialOfferManager.Claim, which marks and pays the
 * gift and sends the event that refreshes this window before it closes.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Hands out today's gift of a bought card, and offers the next card on its last day.</summary>
public sealed class UIPurchaseWelfareEntranceLogic : UIPurchaseWelfareEntrance
{
    /// <summary>The one special offer that has a panel.</summary>
    public const string DiamondCard = "DiamondInvestCard";

    private SpecialOfferObject data = new();

    public static UIPurchaseWelfareEntranceLogic Create(SpecialOfferObject data)
    {
        UIPurchaseWelfareEntranceLogic window = CreateUI<UIPurchaseWelfareEntranceLogic>(CoreUILayer.Normal);
        window.data = data;
        return window;
    }

    protected override void OnCreate()
    {
        m_ImgGroup.Active = data.Uid == DiamondCard;
        // Also sent when a new day begins.
        Listen(EventDefine.UPDATE_SPECIAL_ICON_TIPS, _ => Refresh());
        Listen(EventDefine.UPDATE_SPECIAL_PACKAGE_ITEM, _ => Refresh());
        Refresh();
    }

    protected override void OnClick(string name)
    {
        switch (name)
        {
            case Buttons.BtnReward:
                // Claim checks the date and the record again, so a tap can still fail; the window
                // then stays open.
                if (SpecialOfferManager.Instance.Claim(data.Uid))
                    OnClose();
                break;
            case Buttons.BtnNextDay:
                GameManager.Instance.ShowTip(Tip.DailyGiftIsTaken);
                break;
            case Buttons.BtnRenew:
                UIMessageBoxLogic.Create(Texts.Get("common.text.renewtext"), MeessageType.YesAndNo, yes: Renew);
                break;
            case Buttons.OkBtn:
                OnClose();
                break;
        }
    }

    private void Renew()
    {
        OnClose();
        Windows.PurchaseDiamondCard(data).Open();
    }

    private void Refresh()
    {
        if (UIIsClose())
            return;
        CardDays days = SpecialOfferManager.DaysOf(DataSpecialOffer.Instance.GetItem(data.Uid));
        bool canClaim = SpecialOfferManager.Instance.CanClaim(data.Uid);
        m_Title.Text = Texts.Get(days.Card?.Title ?? data.Title);
        m_Panel.Show(days, canClaim);
        m_BtnReward.Active = canClaim;
        // Exactly one of claim, next day and OK shows, since a card that has run out has no gift
        // to claim.
        m_BtnNextDay.Active = !canClaim && !days.HasRunOut;
        m_OkBtn.Active = days.HasRunOut;
        // A 30-day card bought 29 days ago has 0 days left and can be renewed; with a second card
        // queued behind it, 30 are left and the button stays hidden.
        m_BtnRenew.Active = days.IsLastDay && OfferManager.Instance.IsActivateOffer(data.Uid);
    }
}
