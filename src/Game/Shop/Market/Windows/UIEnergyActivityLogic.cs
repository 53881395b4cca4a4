using CorvellGame;

namespace Quillmere;

/// <summary>The scratch ticket. Its prize is drawn when it opens, so every field hides the same.</summary>
public sealed class UIEnergyActivityLogic : UIEnergyActivity
{
    /// <summary>In place of a slot: the ticket that a new player is given.</summary>
    public const int FreeTicket = -1;

    private const float SecondsBeforeFlight = 0.4f;
    private const float SecondsBetweenShimmers = 0.35f;

    private List<LotteryObject> _lotteryObjects = [];
    private LotteryObject? _lotteryObject;
    private ScratchField? _chosen;
    private int _rewardIndex;
    private int _shimmers;

    /// <param name="rewardIndex">The slot of free energy that is claimed, or <see cref="FreeTicket"/>.</param>
    public static UIEnergyActivityLogic Create(int rewardIndex)
    {
        UIEnergyActivityLogic window = CreateUI<UIEnergyActivityLogic>(CoreUILayer.Guide);
        window._rewardIndex = rewardIndex;
        return window;
    }

    /// <summary>Any value but 0 draws the prize anew, by the remote column of weights.</summary>
    public void RefreshEnergyLottery(int toggle)
    {
        if (toggle != 0)
            _lotteryObject = LotteryRules.Draw(_lotteryObjects, LotteryRules.RemoteColumn);
    }

    public override void OnClose()
    {
        if (_chosen != null && !UIIsClose())
        {
            UIFrameLogic? screen = UIFrameLogic.instance;
            if (screen != null)
                screen.ShowEnergy();
            EventDefine.SHOP_NEXT_ENERGY_ACTIVITY_TIP.Send();
        }
        base.OnClose();
    }

    protected override void OnStart()
    {
        OpenAnimation();
        Shade.Lock(m_Mask);
        _lotteryObjects = ShopManager.Instance.GetLotteryObjectsWithMain();
        string remote = FirebaseManager.Instance.GetConfig(FireBaseDefine.RemoteConfigEnergyLottery, "0");
        _lotteryObject = LotteryRules.Draw(_lotteryObjects, LotteryRules.ChooseColumn(remote, DataUser.Instance.GetAppVersion()));
    }

    protected override void OnCreate()
    {
        m_Items.Show(_lotteryObjects, (field, _) =>
        {
            field.Cover();
            field.Clicked = () => Choose(field);
        });
        AddLoopTimer(SecondsBetweenShimmers, SecondsBetweenShimmers, _ => ShimmerNext());
    }

    private bool ShimmerNext()
    {
        if (_chosen != null || m_Items.Count == 0)
            return false;
        m_Items[_shimmers++ % m_Items.Count].Shimmer();
        return true;
    }

    private void Choose(ScratchField field)
    {
        if (_chosen != null)
            return;
        _chosen = field;
        ADManager.Instance.ShowInsertAD(AdPlaces.ScratchTicket, () =>
        {
            if (!IsDestroyed && !UIIsClose())
                Reveal(field);
        });
    }

    /// <summary>The ticket is used up and paid in this frame; only the flight waits for the foil to come off.</summary>
    private void Reveal(ScratchField chosen)
    {
        if (_lotteryObject?.Reward is not { } prize)
            return;
        bool isFirst = _rewardIndex == FreeTicket || DataUser.Instance.FreeScratchEnergyPack();
        int amount = isFirst ? ConstantsManager.Instance.GetNumber("LotteryEnergyFirstTime") : prize.Amount;
        GameManager.Instance.PlayCurrencyAnimate(Define.Currency.ENERGY, amount, UIControl.UiToGamePosition(chosen.Transform.Position), Define.CurrencyChangeType.LOTTO, SecondsBeforeFlight);
        if (_rewardIndex >= 0)
            DataShop.Instance.AddEnergyRewardIndex(_rewardIndex);
        DataUser.Instance.UpdateFreeScratchEnergyPack();
        EventDefine.SHOP_UPDATE_ENERGY_ACTIVITY.Send();
        EventDefine.SHOP_REDPOINT.Send();
        EventDefine.BONUS_ENERGY.Send();

        AudioManager.PlaySound("scratch");
        foreach (ScratchField other in m_Items.Where(field => field != chosen))
            other.ShowBlank();
        chosen.ShowPrize(amount);
        m_Text.Active = m_CloseBtn.Interactable = false;
        AddTimer(SecondsBeforeFlight, _ => m_CloseBtn.Interactable = m_Mask.Interactable = true);
    }
}
