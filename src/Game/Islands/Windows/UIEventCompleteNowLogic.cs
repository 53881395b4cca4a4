using CorvellGame;

namespace Quillmere;

/// <summary>Finishes a running job of an event island for crystals; the price falls with the time that is left.</summary>
public sealed class UIEventCompleteNowLogic : UIEventCompleteNow
{
    private EarlyFinish _offer = new(0, () => { }, isDay: false);
    private PieceData? _piece;

    private static bool HadSupplyOffer => DataOffer.Instance.GetOfferDataByUid(OfferNames.EventSupply) is not null;

    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Finishes the job. Runs once at most, and never after the window was closed.</param>
    /// <param name="piece">The building or obstacle that waits.</param>
    public static UIEventCompleteNowLogic Create(int delay, Action cb, Piece piece)
    {
        UIEventCompleteNowLogic window = CreateUI<UIEventCompleteNowLogic>(CoreUILayer.Popup);
        (window._offer, window._piece) = (new EarlyFinish(delay, cb, isDay: false), piece.data);
        window.m_Piece.Sprite = piece.PictureOf(piece.data is EventBuildingData building ? building.GetRealObid() : piece.obid);
        return window;
    }

    public override void OnClose()
    {
        _offer.Withdraw();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        // Otherwise it would sell the end of a job whose island has gone.
        Listen(EventDefine.LAND_GAME_LEAVE, OnClose);
        m_Countdown.RunUntil(_offer.End, ended: Finish, ticked: _ => CalDiamond());
    }

    protected override void OnClick(string name)
    {
        if (_offer.TryPay("event", _piece is ObstaclePieceData ? "ObstaclePiece" : "EventBuildingPiece"))
            Finish();
        else if (!HadSupplyOffer)
            CallForOffer();
        else if (Shortage.OfCrystals(waitsForShopButton: false))
            OnClose();
    }

    private static void CallForOffer()
    {
        EventDefine.LACKOFRESOUCE.Send("CrystalsAndCoins");
        // The offer asks for a higher level than the island does, and the click must not go unanswered.
        if (!HadSupplyOffer)
            GameManager.Instance.ShowTip(Tip.NotEnoughGems);
    }

    private void CalDiamond() => m_BuyBtn.Show(Define.Currency.CRYSTAL, _offer.Crystals, DataUser.Instance.dataUserSave.crystal);

    private void Finish()
    {
        _offer.Take();
        OnClose();
    }
}
