namespace Quillmere.Demos;

/// <summary>A demo that starts the offers that it needs, whatever their conditions.</summary>
public abstract class OfferDemo : IslandDemo
{
    /// <summary>Starts an offer anew, whose window does not open by itself.</summary>
    public static OfferObject Begin(string uid)
    {
        OfferObject offer = OfferManager.Instance.GetOfferObject(uid) ?? throw new ArgumentException($"There is no offer \"{uid}\".", nameof(uid));
        DataOffer.Instance.DelOffer(uid);
        DataOffer.Instance.AddNewOffer(offer with { ShowDelay = int.MaxValue }, "");
        CorvellGame.EventDefine.UPDATE_PACKAGE_LIST.Send();
        return offer;
    }

    /// <summary>The same, with its window open.</summary>
    public static OfferObject Show(string uid)
    {
        OfferObject offer = Begin(uid);
        Windows.PurchasePackage(uid, UIPurchasePackageLogic.ByButton).Open();
        return offer;
    }

    /// <summary>Closes the offer's window without a question, and forgets all offers.</summary>
    protected void EndOffers()
    {
        foreach (OfferObject offer in OfferManager.Instance.offerObjects)
            DataOffer.Instance.DelOffer(offer.Uid);
        Stage.Run(1);
    }
}
