using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>The buttons below the sentence of a <see cref="UIPurchasePackagePopupLogic"/>.</summary>
public enum OfferPopupType
{
    None = 0,
    Ok = 1,
    Stay = 2,
    StayAndLeave = 3,
}

/// <summary>One sentence about an offer. After a purchase it shows the goods, which are saved already; closing only sends them off.</summary>
public sealed class UIPurchasePackagePopupLogic : UIPurchasePackagePopup
{
    private string desc = "";
    private OfferPopupType offerPopupType;
    private OfferParcel? _parcel;
    private Sprite? _picture;

    /// <param name="desc">The key of the sentence.</param>
    /// <param name="offerPopupType">Its buttons.</param>
    /// <param name="parcel">What was bought.</param>
    /// <param name="picture">What the sentence is about.</param>
    public static UIPurchasePackagePopupLogic Create([ContentName(ContentKind.Text)] string desc, OfferPopupType offerPopupType, OfferParcel? parcel = null, Sprite? picture = null)
    {
        UIPurchasePackagePopupLogic window = CreateUI<UIPurchasePackagePopupLogic>(CoreUILayer.Popup);
        (window.desc, window.offerPopupType, window._parcel, window._picture) = (desc, offerPopupType, parcel, picture);
        return window;
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        base.OnClose();
        _parcel?.Unpack([.. m_Goods.Slots.Select(slot => slot.Icon.Transform.Position)]);
    }

    protected override void OnCreate()
    {
        OfferReports.Trace(_parcel?.OrderId ?? "", 4);
        m_Desc.Key = desc;
        m_OkBtn.Active = offerPopupType == OfferPopupType.Ok;
        m_StayBtn.Active = m_LeaveBtn.Active = offerPopupType == OfferPopupType.StayAndLeave;
        m_Picture.Sprite = _picture;
        m_Picture.Active = _picture is not null;
        m_Speaker.Active = _picture is null;
        m_Things.Active = m_Confetti.Active = _parcel is not null;
        if (_parcel is null)
            return;
        m_Goods.Show(_parcel.Things.Select(OfferReward.Shown));
        if (_parcel.Offer.Hero.Length > 0)
            m_Figure.Sprite = Sprites.Get(_parcel.Offer.Hero);
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.LeaveBtn && UIManager.Instance.GetOpenedUI(ModuleEnum.UIPurchasePackageLogic) is UIPurchasePackageLogic offer)
            offer.ForceClose();
        OnClose();
    }
}
