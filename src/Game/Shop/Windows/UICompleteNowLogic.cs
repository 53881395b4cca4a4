using CorvellGame;

namespace Quillmere;

/// <summary>
/// Finishes a running job for crystals; the price falls with the time that is left. A worker's job can also be stopped. Ads
/// that take off some time come with the ad service, and prices in coins with the boost days.
/// </summary>
public sealed class UICompleteNowLogic : UICompleteNow
{
    private long _end;
    private Action? _cb;
    private bool _isDay;
    private UIPiece? _piece;

    private int Price => _isDay
        ? ConstantsManager.Instance.CalBaseDayKillCdNeedDiamond((int)m_Countdown.SecondsLeft)
        : ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond((int)m_Countdown.SecondsLeft);

    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Finishes the job. Runs once at most, and never after the window was closed.</param>
    /// <param name="isDay">The price counts by days and not by hours.</param>
    /// <param name="uIPiece">Whose job it is; null for a dish.</param>
    public static UICompleteNowLogic Create(int delay, Action cb, bool isDay = true, UIPiece? uIPiece = null)
    {
        UICompleteNowLogic window = CreateUI<UICompleteNowLogic>(CoreUILayer.Popup);
        (window._end, window._cb, window._isDay, window._piece) = (Utils.GetTimeStamp() + delay, cb, isDay, uIPiece);
        return window;
    }

    public override void OnClose()
    {
        _cb = null;
        base.OnClose();
    }

    protected override void OnCreate()
    {
        m_StopBtn.Active = _piece != null && _piece.dataType is Define.PieceType.BUILDING or Define.PieceType.SN or Define.PieceType.OBSTACLE
            or Define.PieceType.RESOURCE or Define.PieceType.CASTLE or Define.PieceType.MINE && _piece is not UISketch { IsServedByRedWorker: true };
        m_Countdown.RunUntil(_end, ended: Finish, ticked: _ => CalDiamond());
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.BuyBtn)
        {
            Buy();
        }
        else if (name == Buttons.StopBtn)
        {
            if (_piece != null)
                _piece.StopWork();
            OnClose();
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

    private void CalDiamond() => m_BuyBtn.Show(Define.Currency.CRYSTAL, Price, DataUser.Instance.dataUserSave.crystal);

    private void Buy()
    {
        int price = Price;
        if (price > 0 && DataUser.Instance.dataUserSave.crystal < price)
        {
            if (Shortage.OfCrystals())
                OnClose();
            return;
        }
        if (price > 0)
            DataUser.Instance.UpdateCrystal(-price, onlyData: false, Define.CurrencyChangeType.SPEEDUP, KindOf(_piece));
        Finish();
    }

    private void Finish()
    {
        Action? cb = _cb;
        _cb = null;
        cb?.Invoke();
        OnClose();
    }
}
