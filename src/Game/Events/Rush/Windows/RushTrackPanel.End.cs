using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>Closing. After the end of the event the first close makes an offer, and the next one pays what is left.</content>
public sealed partial class RushTrackPanel
{
    private const float SecondsOfPayout = 1;
    private const float SecondsOfFading = 0.5f;

    private bool _isEnding;
    private bool _isPayingOut;

    /// <summary>Does what a close means at this moment.</summary>
    /// <returns>The window goes. False: it stays for an offer, or while prizes fly.</returns>
    public bool TryClose()
    {
        // Once the window manager has let go of the window, it must go. An ended event then waits in its slot.
        bool mayStay = ReferenceEquals(UIManager.Instance.GetOpenedUI(_slot.IsMain ? ModuleEnum.UIRushChestActivityLogic : ModuleEnum.UIRushEventIslandActivityLogic), Window);
        if (mayStay && (_isPayingOut || (_slot.IsMain && _flying.Count > 0)))
            return false;
        if (mayStay && HoldsItsEvent && DataRush.Instance.IsLast(_slot) && (Offer() || !EndReward()))
            return false;
        SendShip();
        return true;
    }

    /// <returns>An offer has opened: the missing step, or else the premium rewards.</returns>
    private bool Offer()
    {
        if (_isEnding)
            return false;
        _isEnding = true;
        Refresh();
        if (DataRush.Instance.IsLastRewarded(_slot) || (Track.IsComplete && _slot.isLockPremiumReward))
            return false;
        if (Track.IsComplete)
        {
            OpenGoldKey(isLastGame: true);
            return true;
        }
        Windows.AlomstDone(UpdateStepData, _slot, OfferAgain).Open();
        if (!_slot.IsMain)
            RushIsland.AnnounceEnd();
        return true;
    }

    /// <summary>The player went to buy gems for the offer. The next close makes it once more.</summary>
    private void OfferAgain() => _isEnding = false;

    /// <summary>Pays all that is left in this frame. If anything flies, the window closes by itself afterwards.</summary>
    /// <returns>Nothing was left, and the slot is free.</returns>
    private bool EndReward()
    {
        List<RushPrize> left = Track.Unclaimed;
        if (left.Count == 0)
        {
            Expire();
            return true;
        }
        foreach (RushPrize prize in left)
            Claim(prize, m_Steps[prize.Row.Step - 1].SlotOf(prize.IsPremium));
        AudioManager.PlaySound("quest_done");
        UpdateStepData();
        _isPayingOut = true;
        m_BtnComplete.Interactable = false;
        Window.AddTimer(SecondsOfPayout, _ =>
        {
            _isPayingOut = false;
            DropIcons();
            if (HoldsItsEvent)
                Expire();
            Window.OnClose();
        });
        return false;
    }

    private void Expire() => RushManager.Instance.ActivityExpire(_slot.IsMain, !_slot.IsMain);

    private void SendShip()
    {
        DropIcons();
        if (!_hasClaimed || _isTravelling)
            return;
        if (_shipIndex == RushClaims.NoShip)
        {
            m_Ship.LeaveForTravelButton();
            return;
        }
        m_Ship.LeaveForMiddle();
        RushClaims.AnnounceShip(_shipIndex);
    }

    private void DropIcons()
    {
        foreach (Image icon in _flying)
        {
            icon.Host.StopMotion();
            icon.FadeTo(0, SecondsOfFading).Done(() => icon.Host.Destroy());
        }
        _flying.Clear();
    }
}
