using CorvellGame;

namespace Quillmere;

/// <summary>Offers three rewards, of which an ad earns one.</summary>
public sealed class UIFireflyAdLogic : UIFireflyAd
{
    private List<FireflyAdRewardObject> _rewards = [];
    private Action<bool, CurrencyObject?>? _callback;
    private bool _isEarned;

    /// <param name="rewardObjects">One for each card.</param>
    /// <param name="callback">Hears false when the window closes without a reward. An ad that was running then may still bring true.</param>
    public static UIFireflyAdLogic Create(List<FireflyAdRewardObject> rewardObjects, Action<bool, CurrencyObject?> callback)
    {
        UIFireflyAdLogic window = CreateUI<UIFireflyAdLogic>(CoreUILayer.Popup);
        (window._rewards, window._callback) = (rewardObjects, callback);
        return window;
    }

    public override void OnClose()
    {
        if (!_isEarned && !UIIsClose())
            _callback?.Invoke(false, null);
        base.OnClose();
    }

    protected override void OnCreate()
    {
        bool hasAd = ADManager.Instance.IsShowAD(AdPlaces.FireflyAd);
        foreach ((FireflyAdCard card, FireflyAdRewardObject row) in m_Items.Zip(_rewards))
            card.Show(row, hasAd ? () => ADManager.Instance.ShowRewardedVideo(AdPlaces.FireflyAd, () => Earn(row.Reward)) : null);
        if (!hasAd)
            GameManager.Instance.ShowTip(Tip.NoAd);
    }

    private void Earn(CurrencyObject? reward)
    {
        if (_isEarned)
            return;
        _isEarned = true;
        _callback?.Invoke(true, reward);
        if (!IsDestroyed)
            OnClose();
    }
}
