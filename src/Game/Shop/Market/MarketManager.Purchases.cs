/*
 * Routes the outcome of a real purchase to the player. ListenToPurchases binds three handlers, and
 * LoadData calls it before it reads the table. A success carries an order id, so the article is
 * found through the order's product name, and PurchaseDelivery gets Goods with one callback that
 * credits and one that shows. A failure or cancellation carries the product key itself and ends in
 * TellUnpaid.
 */
using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>Delivers gem packs and the extra worker, and tells the player when they were not paid.</content>
public sealed partial class MarketManager
{
    private static ShopManager Catalogue => ShopManager.Instance;

    private void ListenToPurchases()
    {
        Listen(EventDefine.PURCHASE_SUCCESS, BuyGemSucess);
        Listen(EventDefine.PURCHASE_FAIL, BuyGemFail);
        Listen(EventDefine.PURCHASE_USERCANCELLED, BuyUserCancelled);
    }

    private static void BuyGemSucess(string orderId) => PurchaseDelivery.Deliver(orderId, order =>
    {
        if (Catalogue.GetShopDiamondByPurchaseKey(order.produceName) is { } pack)
            return GoodsOfGemPack(pack, orderId);
        // A name that is neither a gem pack nor a worker yields null instead of Goods.
        return Catalogue.GetShopWorkerByPurchaseKey(order.produceName) is { } hire ? GoodsOfHire(hire, orderId) : null;
    });

    private static void BuyGemFail(string productKey) => TellUnpaid(productKey, isCancelled: false);

    private static void BuyUserCancelled(string productKey) => TellUnpaid(productKey, isCancelled: true);

    private static Goods GoodsOfGemPack(Shop pack, string orderId)
    {
        // Asked once, outside both callbacks, so the energy that Give credits is the same amount
        // that Show animates.
        bool hasBonus = FestivalLimitManager.Instance.GetShoppingEnergyReward(out int energy);
        return new Goods(
            Give: () =>
            {
                // A Grant of 100 with 50 ExtraCoins makes two credits, 100 CRYSTAL and 50 COIN;
                // without extra coins only the crystals remain.
                foreach ((Define.Currency currency, int amount) in pack.GemPackGoods)
                    GameManager.Instance.CreditForWindow(currency, amount, Define.CurrencyChangeType.SHOP);
                if (hasBonus)
                    GameManager.Instance.CreditForWindow(Define.Currency.ENERGY, energy, Define.CurrencyChangeType.ENERGY_FIREFLY);
            },
            Show: () =>
            {
                PurchaseReports.Delivered(pack.uid, orderId, pack.Cost, withPlayer: false);
                PurchaseDelivery.ShowWindow(Windows.PurchaseSucceed(orderId));
                if (hasBonus)
                    AnimateManager.Instance.PushAnimateData(Define.Currency.ENERGY, energy, Vector2.Zero, isUIAnimate: true);
            });
    }

    private static Goods GoodsOfHire(Shop hire, string orderId) => new(
        Give: () => DataExtraWorker.Instance.Hire(hire.uid),
        Show: () =>
        {
            DataExtraWorker.ShowArrival();
            PurchaseReports.Delivered(hire.uid, orderId, hire.Cost, withPlayer: true);
        });

    private static void TellUnpaid(string productKey, bool isCancelled)
    {
        // Workers are searched only when no gem pack has the key. An unknown key opens no window
        // and reports nothing.
        if ((Catalogue.GetShopDiamondByPurchaseKey(productKey) ?? Catalogue.GetShopWorkerByPurchaseKey(productKey)) is not { } article)
            return;
        Windows.PurchaseFail(isCancelled ? "window.purchase.cancel.text" : null).Open();
        PurchaseReports.Unpaid(article.uid, article.Cost, isCancelled);
    }
}
