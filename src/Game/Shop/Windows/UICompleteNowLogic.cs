/*
 * Offers to end a running job early and keeps price, countdown and ad button in step with the time
 * left. Create stores the job in _offer, which OnCreate needs when it sets the buttons and starts
 * the countdown. Three ways lead to Finish: a payment, the countdown reaching its end, and an ad
 * that uses up the remaining time. Finish takes the offer and then closes; closing in another way
 * withdraws it untaken. An ad that leaves some time rolls the clock to the new end, and the
 * countdown goes on from there.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>
/// Finishes a running job for crystals, on one boost day for coins; the price falls with the time that is left. A worker's job
/// can also be stopped, and an ad takes some time off a building.
/// </summary>
public sealed class UICompleteNowLogic : UICompleteNow
{
    private const float SecondsOfRoll = 1;

    private readonly VideoAdNextTimeObject _nextTimeObject = new();
    /// <summary>
    /// Finishes nothing; Create puts the real job in its place.
    /// </summary>
    private EarlyFinish _offer = new(0, () => { }, isDay: false);
    private UIPiece? _piece;
    /// <summary>
    /// Coins per crystal; 0 keeps the price in crystals.
    /// </summary>
    private float _timersPriceModifier;

    /// <summary>The ad was offered at some time.</summary>
    private bool _isClickAd;

    private int Delay => _offer.SecondsLeft;

    private bool CostsCoins => _timersPriceModifier > 0;

    /// <summary>
    /// Fractions are dropped: 7 crystals at a modifier of 2.5 make 17.5, so the price is 17 coins.
    /// </summary>
    private int Price => CostsCoins ? (int)MathF.Floor(_timersPriceModifier * _offer.Crystals) : _offer.Crystals;

    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Finishes the job. Runs once at most, and never after the window was closed.</param>
    /// <param name="isDay">The price counts by days and not by hours.</param>
    /// <param name="uIPiece">Whose job it is; null for a dish.</param>
    public static UICompleteNowLogic Create(int delay, Action cb, bool isDay = true, UIPiece? uIPiece = null)
    {
        UICompleteNowLogic window = CreateUI<UICompleteNowLogic>(CoreUILayer.Popup);
        (window._offer, window._piece) = (new EarlyFinish(delay, cb, isDay), uIPiece);
        return window;
    }

    public override void OnClose()
    {
        // Tested before base.OnClose, so that only the first close reports.
        if (_isClickAd && !UIIsClose())
            ADManager.ReportVideo(AdPlaces.BuildSpeedUp, "btn_click", 0);
        _offer.Withdraw();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        // Jobs other than buildings and mines keep 0 and so cost crystals.
        if (_piece != null && _piece.dataType is Define.PieceType.BUILDING or Define.PieceType.MINE)
            _timersPriceModifier = FestivalLimitManager.Instance.GetTimersPriceModifier();
        // Comes first because UpdateADTime, which the ticks call, does nothing unless the ad box
        // is active.
        UpdateButtonState();
        CountDown();
    }

    protected override void OnClick(string name)
    {
        switch (name)
        {
            case Buttons.BuyBtn:
                Buy();
                break;
            case Buttons.ADBtn:
                WatchAd();
                break;
            case Buttons.StopBtn:
                // The offer is not taken here, so closing withdraws it.
                if (_piece != null)
                    _piece.StopWork();
                OnClose();
                break;
        }
    }

    /// <summary>The kind of job, for the report of what crystals are spent on.</summary>
    private static string KindOf(UIPiece? piece) => piece == null ? "order" : piece.dataType switch
    {
        Define.PieceType.OBSTACLE or Define.PieceType.RESOURCE => "obstacle",
        Define.PieceType.PLANT => "plant",
        Define.PieceType.BUILDING => "building",
        Define.PieceType.CASTLE => "castle",
        Define.PieceType.MINE => "mine",
        _ => "order",
    };

    /// <summary>
    /// When the time runs out, Finish runs without a payment. Until then each tick shows the price
    /// anew, as it depends on the time left.
    /// </summary>
    private void CountDown() => m_Countdown.RunUntil(_offer.End, ended: Finish, ticked: _ =>
    {
        CalDiamond();
        UpdateADTime();
    });

    private void UpdateButtonState()
    {
        m_ADBox.Active = _piece is UISketch && Delay > ConstantsManager.Instance.GetNumber("AdBuildingMinTime");
        // Stays true once set, even if a skip brings the time down to the minimum and hides the
        // box.
        _isClickAd |= m_ADBox.Active;
        // The red worker test applies to the whole list and not just to mines. Plants, and dishes,
        // which have no piece, get no stop button.
        m_StopBtn.Active = _piece != null && _piece.dataType is Define.PieceType.BUILDING or Define.PieceType.SN or Define.PieceType.OBSTACLE
            or Define.PieceType.RESOURCE or Define.PieceType.CASTLE or Define.PieceType.MINE && _piece is not UISketch { IsServedByRedWorker: true };
    }

    private void CalDiamond()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        m_BuyBtn.Show(CostsCoins ? Define.Currency.COIN : Define.Currency.CRYSTAL, Price, CostsCoins ? user.coin : user.crystal);
    }

    private void UpdateADTime()
    {
        if (!m_ADBox.Active)
            return;
        int wait = ADManager.Instance.GetVideoDelay(AdPlaces.BuildSpeedUp, _nextTimeObject);
        bool rests = wait > 0;
        m_ADBtn.Host.Require<Image>().Sprite = rests ? Sprites.Get("button_disabled_large") : Sprites.Get("button_blue_large");
        m_AdText.Font = rests ? "caption.grey" : "caption.blue";
        m_AdText.Text = Texts.Get(rests ? "common.button.wait" : "common.button.free");
        m_AdIcon.Active = !rests;
        m_TimeBox.Active = rests;
        // With an empty nextTime the wait is shown as a time beside its icon; otherwise the text
        // itself is shown without the icon.
        m_TimeIcon.Active = _nextTimeObject.nextTime.Length == 0;
        m_ADTime.Text = m_TimeIcon.Active ? Utils.GetTimeText(Math.Max(0, wait)) : _nextTimeObject.nextTime;
        ADManager.ReportVideo(AdPlaces.BuildSpeedUp, "show", rests ? 0 : 1);
    }

    private void Buy()
    {
        if (CostsCoins ? PayCoins(Price) : PayCrystals())
            Finish();
    }

    private static bool PayCoins(int price)
    {
        // Unlike a lack of crystals, a lack of coins leaves this window open.
        if (DataUser.Instance.dataUserSave.coin < price)
        {
            Shortage.OfCoins();
            return false;
        }
        DataUser.Instance.UpdateCoin(-price, onlyData: false, Define.CurrencyChangeType.SPEEDUP, "building");
        return true;
    }

    private bool PayCrystals()
    {
        if (_offer.TryPay("main", KindOf(_piece)))
            return true;
        // If only a tip was shown, the window stays open and the countdown goes on.
        if (Shortage.OfCrystals())
            OnClose();
        return false;
    }

    private void WatchAd()
    {
        if (_piece is not UISketch sketch)
            return;
        // The time is taken off in the callback, not when the ad starts.
        if (ADManager.Instance.IsShowAD(AdPlaces.BuildSpeedUp))
            ADManager.Instance.ShowRewardedVideo(AdPlaces.BuildSpeedUp, () => Skip(sketch));
        else
            GameManager.Instance.ShowTip(Tip.NoAd);
    }

    /// <summary>The ad was counted, so the job gets its time even if this window has closed meanwhile.</summary>
    private void Skip(UISketch sketch)
    {
        // The building may have been finished or removed while the ad ran.
        if (sketch == null || !sketch.IsUnderConstruction)
            return;
        sketch.UpdateBuildingTime(-ConstantsManager.Instance.GetNumber("AdBuildingSkipTime"));
        if (IsDestroyed || UIIsClose())
            return;
        // The skip may have used up all the time that was left.
        if (sketch.IsUnderConstruction)
            RollTo(sketch.GetBuildingTimeDelay());
        else
            Finish();
    }

    private void RollTo(int delay)
    {
        // Read before End moves, because the roll starts from the old time.
        int before = Delay;
        _offer.End = Utils.GetTimeStamp() + delay;
        m_Countdown.ShowStill(before);
        // The countdown starts again only after the roll, while the buttons and the price below
        // follow the new end at once.
        m_Time.RollTimeText(before, delay, SecondsOfRoll).Done(CountDown);
        m_Time.Transform.ScaleTo(1.15f, 0.2f).Then(m_Time.Transform.ScaleTo(1, 0.2f).Delay(0.6f));
        UpdateButtonState();
        CalDiamond();
        UpdateADTime();
    }

    private void Finish()
    {
        // Must come before OnClose, which withdraws the offer.
        _offer.Take();
        OnClose();
    }
}
