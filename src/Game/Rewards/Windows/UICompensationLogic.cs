/*
 * Create hands the window its parcels and a payout built from their joint contents, which OnCreate
 * then displays. A click on whatever button only closes the window. The payment happens in
 * OnClose, which also records each parcel in DataCompensation unless the parcels come from a code.
 */
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Presents compensations and pays them when it closes, in whatever way.</summary>
public sealed class UICompensationLogic : UICompensation
{
    private List<CompensationObject> _rewardObjects = [];
    private bool _isRedeem;
    private bool _isPaid;
    private Payout _loots = new([]);

    /// <param name="rewardObjects">Their contents are shown together, with the text of the first.</param>
    /// <param name="isRedeem">They come from a code, and are not noted as received.</param>
    public static UICompensationLogic Create(List<CompensationObject> rewardObjects, bool isRedeem = false)
    {
        UICompensationLogic window = CreateUI<UICompensationLogic>(CoreUILayer.Popup);
        Log.Info($"isRedeem: {isRedeem}");
        (window._rewardObjects, window._isRedeem) = (rewardObjects, isRedeem);
        window._loots = new Payout(rewardObjects.SelectMany(parcel => parcel.Rewards()));
        return window;
    }

    public override void OnClose()
    {
        base.OnClose();
        if (_isPaid)
            return;
        // Set before the payment, so that a further call of OnClose neither pays nor records
        // again.
        _isPaid = true;
        _loots.Pay(Define.CurrencyChangeType.COMPENSATION);
        foreach (CompensationObject parcel in _rewardObjects)
        {
            if (!parcel.Rewards().Any())
                Log.Warn($"The compensation \"{parcel.UniqueID}\" has no items.");
            // A parcel without items is recorded too, so StorageManager does not offer it again at
            // the next start.
            if (!_isRedeem)
                DataCompensation.Instance.AddCompensationObject(parcel);
        }
    }

    protected override void OnCreate()
    {
        // With no parcel there is no text to choose, so the window closes at once.
        if (_rewardObjects is not [CompensationObject first, ..])
        {
            OnClose();
            return;
        }
        AudioManager.PlaySound("notice");
        // The general text steps in if the first parcel names no key, or if its key finds no text
        // or an empty one.
        m_Desc.Text = first.ShowText is { Length: > 0 } key && Texts.Find(key) is { Length: > 0 } text ? text : Texts.Get("tips.compensation.defalt");
        m_Items.Show(_loots.Shown, (row, reward) => row.Show(reward));
        m_Nothing.Active = _loots.IsEmpty;
    }

    protected override void OnClick(string name) => OnClose();
}
