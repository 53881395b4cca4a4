using Engine.Assets;

namespace Quillmere;

/// <summary>The icon of a special offer on the main screen, named like it. Its dot says that an offer or a gift waits.</summary>
public sealed partial class SpecialOfferBadge : UIRow
{
    public void Show(SpecialOfferObject offer)
    {
        DataSpecialOfferSaveObject? record = DataSpecialOffer.Instance.GetItem(offer.Uid);
        bool isBought = record is { IsBought: true };
        Name = offer.Uid;
        m_Icon.Sprite = Sprites.Get(isBought ? offer.RewardIcon : offer.OfferIcon);
        m_Tips.Active = isBought ? SpecialOfferManager.Instance.CanClaim(offer.Uid) : record is { checkbox: false };
    }
}
