using CorvellGame;

namespace Quillmere;

/// <summary>Sells the step that was missing at the end of an event.</summary>
public sealed class UIAlomstDoneLogic : UIAlomstDone
{
    private RushDataSave _slot = new();
    private Action? _closed;
    private Action? _leftForGems;
    private int _step;
    private bool _isBuyAlomst;

    /// <param name="callback">Runs when the window closes, with or without a purchase.</param>
    /// <param name="slot">Whose step.</param>
    /// <param name="leftForGems">Runs before that if the player lacks the gems, and is led to their shop.</param>
    /// <returns>Null if no step is missing.</returns>
    public static UIAlomstDoneLogic? Create(Action? callback, RushDataSave slot, Action? leftForGems = null)
    {
        RushTrack track = RushManager.Instance.TrackOf(slot);
        if (track.NextStep is not { } step)
            return null;
        UIAlomstDoneLogic window = CreateUI<UIAlomstDoneLogic>(CoreUILayer.Popup);
        (window._closed, window._slot, window._leftForGems, window._step) = (callback, slot, leftForGems, step.Step);
        window.Show(track, step);
        return window;
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        if (_slot.HasEvent)
            RushAnalytics.Finished(_slot, _isBuyAlomst ? $"{_step}" : "None");
        _closed?.Invoke();
        base.OnClose();
    }

    protected override void OnClick(string name)
    {
        RushPurchase purchase = RushClaims.BuyStep(_slot);
        _isBuyAlomst = purchase == RushPurchase.Bought;
        if (_isBuyAlomst)
        {
            AudioManager.PlaySound("quest_done");
        }
        else if (purchase == RushPurchase.TooFewGems)
        {
            Shortage.OfCrystals(waitsForShopButton: false);
            _leftForGems?.Invoke();
        }
        OnClose();
    }

    private void Show(RushTrack track, RushObject step)
    {
        m_Coin.Show(new RushPrize(step, IsPremium: false).Shown);
        m_Diamond.Show(new RushPrize(step, IsPremium: true).Shown);
        m_Diamond.Active = _slot.isLockPremiumReward;
        (_, int have, int need) = track.Current;
        (m_Fill.Fill, m_Tokens.Text, m_Step.Text) = ((float)have / need, $"{have}/{need}", $"{step.Step}");
        m_OpenBtn.Show(Define.Currency.CRYSTAL, track.GemsFor(step), DataUser.Instance.GetUserCrystal());
    }
}
