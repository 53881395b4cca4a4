using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A demo that needs the special offer of the gem cards.</summary>
public abstract class GemCardDemo : IslandDemo
{
    protected static SpecialOfferObject Offer => SpecialOfferManager.Instance.specialOfferData[0];

    /// <summary>Puts the offer's icon onto the main screen, as if nothing had been bought yet.</summary>
    public static void ShowOffer()
    {
        DataSpecialOffer.Instance.GetUserSave().specialOfferList.Clear();
        DataSpecialOffer.Instance.SetNewItem(Offer);
        SpecialOfferManager.Instance.OnGameStart();
    }

    /// <summary>The player has had one card, 0 for the small one, for so many days.</summary>
    protected static void Own(int size, int day)
    {
        ShowOffer();
        SpecialOfferManager.Instance.BuyCard(Offer.ChildGroup[size]);
        DataSpecialOffer.Instance.GetItem(Offer.Uid)?.buyTime[0] -= (long)TimeSpan.FromDays(day - 1).TotalSeconds;
        DataSpecialOffer.Instance.Save();
        EventDefine.UPDATE_SPECIAL_PACKAGE_ITEM.Send(Offer);
    }
}
