/*
 * Keeps the icons of the special offers in step with the list that arrives by event. A new list
 * replaces everything, while news about one offer redraws only its icon. Both ways rely on
 * _specialOffers and m_SpecialBtn sharing one order, so that a place found in the first is valid
 * in the second.
 */
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The icons of the special offers.</content>
public sealed partial class UIFrameLogic
{
    private List<SpecialOfferObject> _specialOffers = [];

    /// <summary>The icon of a special offer; null if there is none.</summary>
    public SceneObject? GetSpecialOfferObjectByName(string childName) => m_SpecialBtn.FirstOrDefault(icon => icon.Name == childName) is { } found ? found.Host : null;

    /// <summary>
    /// Only a record marked as bought leads to the welfare entrance. If the record is missing, the
    /// pattern fails on null and the purchase window opens.
    /// </summary>
    private static void OpenSpecialOffer(SpecialOfferObject offer)
    {
        UIManager.Instance.CloseUI(ModuleEnum.UIGuideDailyTipLogic);
        if (DataSpecialOffer.Instance.GetItem(offer.Uid) is { IsBought: true })
            Windows.PurchaseWelfareEntrance(offer).Open();
        else
            Windows.PurchaseDiamondCard(offer).Open();
    }

    private void ListenToSpecialOffers()
    {
        Listen(EventDefine.UPDATE_SPECIAL_PACKAGE, UpdateSpecialOfferList);
        Listen(EventDefine.UPDATE_SPECIAL_PACKAGE_ITEM, UpdateSpecialOfferItem);
        Listen(EventDefine.UPDATE_SPECIAL_ICON_TIPS, UpdateSpecialIconTips);
    }

    private void UpdateSpecialOfferList(List<SpecialOfferObject> offers)
    {
        // Offers without a record in DataSpecialOffer get no icon.
        _specialOffers = [.. offers.Where(offer => DataSpecialOffer.Instance.GetItem(offer.Uid) is not null)];
        m_SpecialBtn.Show(_specialOffers, (icon, offer) =>
        {
            icon.Show(offer);
            icon.Clicked = () => OpenSpecialOffer(offer);
        });
        m_SpecialOfferFrame.Active = _specialOffers.Count > 0;
        // These icons count towards the limit above the shovel together with the purchase
        // packages, so the columns are chosen anew once the icons are set.
        FitOffers();
    }

    private void UpdateSpecialOfferItem(SpecialOfferObject offer) => UpdateSpecialIconTips(offer.Uid);

    private void UpdateSpecialIconTips(string uid)
    {
        int place = _specialOffers.FindIndex(offer => offer.Uid == uid);
        // An unknown uid gives -1 and is ignored.
        if (place >= 0)
            m_SpecialBtn[place].Show(_specialOffers[place]);
    }
}
