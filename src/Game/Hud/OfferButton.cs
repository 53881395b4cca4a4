using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>The button of a running offer on the main screen, over the time that is left.</summary>
public sealed partial class OfferButton : UIRow
{
    public void Show(OfferObject offer)
    {
        Name = offer.Uid;
        m_Icon.Sprite = Sprites.Get(offer.OfferIcon);
        m_Clock.Format = Utils.GetDayTimeText;
        m_Clock.RunUntil(DataOffer.Instance.EndOf(offer));
        Clicked = () =>
        {
            Windows.PurchasePackage(offer.Uid, UIPurchasePackageLogic.ByButton).Open();
            OfferReports.Clicked(offer, isPrice: false);
        };
    }
}
