/*
 * Handles the three outcomes of buying an offer: paid, failed and cancelled. A success brings an
 * order id, which PurchaseDelivery resolves to an order whose product name finds the offer. The
 * returned Goods split the work into Give, which hands out the parcel and records the purchase,
 * and Show, which reports it and updates the windows. The other two outcomes bring the product
 * name itself and share one method.
 */
using CorvellGame;

namespace Quillmere;

/// <content>Delivers the offers that were paid, and tells the player when one was not.</content>
public sealed partial class OfferManager
{
    private static int PriceOf(OfferObject offer) => offer.Price?.Amount ?? 0;

    private void ListenToPurchases()
    {
        Listen(EventDefine.PURCHASE_SUCCESS, BuyGemSucess);
        Listen(EventDefine.PURCHASE_FAIL, BuyGemFail);
        Listen(EventDefine.PURCHASE_USERCANCELLED, BuyUserCancelled);
    }

    private void BuyGemSucess(string orderId) => PurchaseDelivery.Deliver(orderId, order =>
    {
        OfferReports.Trace(orderId, 1);
        OfferReports.Trace(orderId, 2, order.produceName);
        // An order whose trace stops at step 2 matched no offer: null goes back before step 3, and
        // nothing is given here.
        if (GetOfferByPurchaseKey(order.produceName) is not { } offer)
            return null;
        OfferReports.Trace(orderId, 3, order.produceName, offer.Uid);
        // Both callbacks share this parcel, so the window gets the same one that Give handed out.
        var parcel = new OfferParcel(offer, order);
        return new Goods(
            Give: () =>
            {
                parcel.Give();
                Records.BuyOffer(offer.Uid);
                SpecialOfferManager.Instance.BuyCard(offer.Uid);
            },
            Show: () =>
            {
                PurchaseReports.Delivered(offer.Uid, orderId, PriceOf(offer), withPlayer: false);
                PurchaseDelivery.ShowWindow(Windows.PurchasePackagePopup("window.offer.buy.success", OfferPopupType.Ok, parcel));
                // Not left to the thanks, which may have to wait: the offer could be bought again meanwhile.
                if (UIPurchasePackageLogic.Showing(offer.Uid) != null)
                    UIManager.Instance.CloseUI(ModuleEnum.UIPurchasePackageLogic);
                // The purchase and the card are recorded in Give, but their announcements wait for
                // Show.
                DataOffer.AnnounceBuy(offer.Uid);
                SpecialOfferManager.Instance.AnnounceCard(offer.Uid);
            });
    });

    private void BuyGemFail(string produceName) => TellUnpaid(produceName, isCancelled: false);

    private void BuyUserCancelled(string produceName) => TellUnpaid(produceName, isCancelled: true);

    private void TellUnpaid(string produceName, bool isCancelled)
    {
        // A product that is no offer ends here, with neither popup nor report.
        if (GetOfferByPurchaseKey(produceName) is not { } offer)
            return;
        Windows.PurchasePackagePopup(isCancelled ? "window.purchase.cancel.text" : "window.offer.buy.fail", OfferPopupType.Ok).Open();
        PurchaseReports.Unpaid(offer.Uid, PriceOf(offer), isCancelled);
    }
}
