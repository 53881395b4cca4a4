using CorvellGame;
using Engine;
using Engine.Testing;
using Quillmere;
using Quillmere.Demos;

namespace Trader;

/// <summary>
/// A player who buys from the test store without a pause, until somebody kills him. After each frame he writes a line: "frame",
/// and "paid ORDER PRODUCT" for each order that the store has. Asked to count, he buys nothing and writes "owns THING AMOUNT",
/// and "gives THING AMOUNT PRODUCT" for one order of each product.
/// </summary>
internal static class Buyer
{
    private const int FramesToArrive = 30;

    /// <summary>An offer of gems and pieces.</summary>
    private const string Pack = "StarterPack3";

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static OfferObject Offer => OfferManager.Instance.GetOfferObject(Pack) ?? throw new InvalidOperationException($"There is no offer \"{Pack}\".");

    /// <summary>What he buys, and what one order brings.</summary>
    private static Dictionary<string, (string Thing, long Amount)[]> Products => new()
    {
        [IAPManager.M_RUBY_PACK] = GoodsOfGemPack(IAPManager.M_RUBY_PACK),
        [IAPManager.XS_RUBY_PACK] = GoodsOfGemPack(IAPManager.XS_RUBY_PACK),
        [Offer.PurchaseKey] = [.. Offer.RewardsDef.Select(thing => (thing.Currency, (long)thing.Amount))],
        [IAPManager.EXTRA_WORKER] = [("hire", ConstantsManager.Instance.GetNumber("ExtraWorkerDelay"))],
    };

    /// <summary>All things that his products bring. None of them may change by itself.</summary>
    private static Dictionary<string, long> Owned => new(Offer.RewardsDef.ToDictionary(thing => thing.Currency, thing => InShips(thing.Currency)))
    {
        ["Crystals"] = User.crystal,
        ["Coins"] = User.coin,
        ["hire"] = DataExtraWorker.Instance.GetDataWorker().endTime - DataExtraWorker.Instance.GetDataWorker().startTime,
    };

    public static void Buy(Stage stage)
    {
        Arrive(stage);
        string[] products = [.. Products.Keys];
        while (true)
        {
            stage.Frame();
            Console.WriteLine("frame");
            if (!TestStoreFile.TryRead(out List<OrvikListener.PayOrderInfo>? orders))
                throw new IOException("The store's file cannot be read.");
            foreach (OrvikListener.PayOrderInfo order in orders)
                Console.WriteLine($"paid {order.orderId} {order.productId}");
            if (orders.Count > 0)
                continue;
            UIBase? window = LayerManager.Instance.GetFrontWindow();
            if (window != null && window is not UIFrameLogic)
                window.OnClose();
            IAPManager.Instance.BuyProductID(products[App.Random.Next(products.Length)]);
            stage.ChooseWithoutWaiting(TestStoreChoice.Buy);
        }
    }

    public static void Count(Stage stage)
    {
        Arrive(stage);
        foreach ((string thing, long amount) in Owned)
            Console.WriteLine($"owns {thing} {amount}");
        foreach ((string product, (string Thing, long Amount)[] goods) in Products)
        {
            foreach ((string thing, long amount) in goods)
                Console.WriteLine($"gives {thing} {amount} {OrvikPayManager.Instance.producs.GetId(product)}");
        }
    }

    private static (string Thing, long Amount)[] GoodsOfGemPack(string product) =>
        ShopManager.Instance.GetShopDiamondByPurchaseKey(product) is { } pack ? [.. pack.products.Concat(pack.extras).Select(good => (good.Key, (long)good.Value))] : [];

    private static long InShips(string obid) => DataShip.Instance.GetShipList().Sum(ship => ship.loots.GetValueOrDefault(obid));

    private static void Arrive(Stage stage)
    {
        (stage.Extras, stage.AsksForTime, stage.SecondsOfFrame) = ([], false, 0.1f);
        Init.Start();
        while (!GameManager.Instance.enterGame)
            stage.Frame();
        for (int i = 0; i < FramesToArrive; i++)
            stage.Frame();
    }
}
