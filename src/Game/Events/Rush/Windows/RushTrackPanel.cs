using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The track of a slot, as both of its windows show it: head, progress, the road of steps, and the ship that takes the claims.</summary>
public sealed partial class RushTrackPanel : UIPart
{
    /// <summary>Up to this part of the road, the list stays at its start.</summary>
    private const float RoadInFirstView = 0.25f;

    private const float SecondsOfBar = 0.25f;
    private const float SecondsBetweenLocks = 0.13f;

    private readonly OrderedDictionary<string, int> _aboard = [];
    private readonly List<Image> _flying = [];
    private RushDataSave _slot = new();
    private (string Name, long Start) _event;
    private int _shipIndex = RushClaims.NoShip;
    private bool _hasClaimed;

    /// <summary>The player sails to the island. His ship waits at home, where it moors by itself at his return.</summary>
    private bool _isTravelling;

    private RushTrack Track => RushManager.Instance.TrackOf(_slot);

    private UIBase Window => Host.GetInParents<UIBase>() is { } window ? window : throw new InvalidOperationException("A track needs a window around it.");

    /// <summary>The slot has not been freed or filled anew since the window opened.</summary>
    private bool HoldsItsEvent => _slot.HasEvent && (_slot.currentRush, _slot.startTime) == _event;

    private bool IsRunning => _slot.delayActivityEndTime > Utils.GetTimeStamp();

    /// <summary>The player may claim and buy.</summary>
    private bool IsOpen => HoldsItsEvent && !_isPayingOut && !Window.UIIsClose();

    public void Show(RushDataSave slot)
    {
        (_slot, _event) = (slot, (slot.currentRush, slot.startTime));
        if (RushLook.Of(slot.currentRush) is { } look)
        {
            (m_Title.Text, m_Desc.Text, m_ActivityBg.Sprite) = (look.Title, look.Rule, look.TrackHead);
            m_Desc.Active = !string.IsNullOrWhiteSpace(look.Rule);
        }
        m_ExpireTime.Format = RushLook.TimeText;
        if (IsRunning)
            m_ExpireTime.RunUntil(slot.delayActivityEndTime, Refresh);
        UpdateStepData();
    }

    protected override void OnClick(string name)
    {
        if (!IsOpen)
            return;
        switch (name)
        {
            case Buttons.BuyPremiumRewards when Track.SellsKey:
                OpenGoldKey(isLastGame: false);
                break;
            case Buttons.BtnDetails:
                Windows.ActivityTokenInfo(_slot).Open();
                break;
            case Buttons.BtnTips:
                Windows.ActivityTips().Open();
                break;
            case Buttons.BtnComplete:
                Window.OnClose();
                break;
            case Buttons.BtnStart when IsRunning:
                _isTravelling = true;
                Window.OnClose();
                if (!LandManager.Instance.SailTo(_event.Name))
                    RushClaims.AnnounceShip(_shipIndex);
                break;
        }
    }

    /// <summary>Shows all, and scrolls to the step that is being worked on.</summary>
    private void UpdateStepData()
    {
        if (IsDestroyed || !HoldsItsEvent)
            return;
        Refresh();
        RushTrack track = Track;
        (int step, int have, int need) = track.Current;
        float part = (float)have / need, road = (step - 1 + part) / track.Steps.Count;
        (m_TokenText.Text, m_CurIndex.Text) = ($"{have}/{need}", $"{step}");
        m_PremiumMiddleBar.FillTo(part, SecondsOfBar);
        m_Slider.Fill = road;
        m_ScrollView.Position = new Vector2(road <= RoadInFirstView ? 0 : road, 1);
    }

    private void Refresh()
    {
        if (!HoldsItsEvent)
            return;
        RushTrack track = Track;
        m_Steps.Show(track.Steps, (row, step) => row.Show(track, step, Click));
        m_BuyPremiumRewards.Active = m_BtnTips.Active = track.SellsKey;
        m_GoldKeyActive.Active = _slot.isLockPremiumReward;
        m_BuyPremiumRewards.Show(Define.Currency.CRYSTAL, ConstantsManager.Instance.GetRushGoldPrice(_slot), owned: null);
        m_BoxTime.Active = IsRunning;
        m_Over.Active = !IsRunning;
        m_BtnStart.Active = !_slot.IsMain && !RushIsland.IsShown && IsRunning;
        m_BtnComplete.Active = !m_BtnStart.Active && (_isEnding || (track.IsComplete && track.Unclaimed.Count == 0));
        m_BtnDetails.Active = !m_BtnStart.Active && !_isEnding && !track.IsComplete;
    }

    private void Click(RushPrizeSlot place, RushPrize prize)
    {
        if (!IsOpen)
            return;
        if (prize.IsPremium && !_slot.isLockPremiumReward)
        {
            m_GoldKey.Play("reaction");
        }
        else if (Track.CanClaim(prize))
        {
            ADManager.Instance.ShowInsertAD(AdPlaces.EventReward, () =>
            {
                if (IsDestroyed || !IsOpen || !Claim(prize, place))
                    return;
                AudioManager.PlaySound("pop");
                Refresh();
            });
        }
    }

    /// <summary>Pays a prize, and then lets its picture fly.</summary>
    /// <returns>False: it could not be claimed.</returns>
    private bool Claim(RushPrize prize, RushPrizeSlot place)
    {
        OrderedDictionary<string, int> loots = RushClaims.Claim(_slot, ref _shipIndex, prize);
        if (loots.Count == 0)
            return false;
        _hasClaimed = true;
        Image icon = place.Icon.Host.Copy(LayerManager.Instance.GetLayer(CoreUILayer.Guide)).Require<Image>();
        // A prize that is scrolled out of sight starts at the edge of the list.
        Rect list = m_ScrollView.RectTransform.Area;
        Vector2 start = m_ScrollView.Transform.ToLocal(place.Icon.Transform.Position);
        icon.Transform.Position = m_ScrollView.Transform.ToWorld(start with { X = Math.Clamp(start.X, list.X, list.Right) });
        _flying.Add(icon);
        Vector2 ship = m_point.Transform.Position;
        (_slot.IsMain ? PrizeFlight.Straight(icon.Transform, ship) : PrizeFlight.Swoop(icon.Transform, ship)).Done(() =>
        {
            _flying.Remove(icon);
            icon.Host.Destroy();
            Load(loots);
        });
        return true;
    }

    private void Load(OrderedDictionary<string, int> loots)
    {
        if (IsDestroyed || Window.UIIsClose())
            return;
        foreach ((string obid, int amount) in loots)
            _aboard[obid] = _aboard.GetValueOrDefault(obid) + amount;
        m_Empty.Active = false;
        m_Ship.Load(new ShipData { loots = _aboard });
        AudioManager.PlaySound("place");
    }

    /// <param name="isLastGame">It is the offer at the end of the event.</param>
    private void OpenGoldKey(bool isLastGame) => Windows.GoldenKey(() =>
    {
        if (isLastGame)
            RushAnalytics.Finished(_slot, "GoldenKey");
        if (IsDestroyed)
            return;
        UpdateStepData();
        foreach ((int i, RushStepRow row) in m_Steps.Index())
            row.SlotOf(isPremium: true).Unlock(i * SecondsBetweenLocks);
    }, _slot, isLastGame ? OfferAgain : null).Open();
}
