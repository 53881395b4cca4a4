using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The shop's catalogue: gem packs, energy, extra workers and the prizes of the lottery.</summary>
public sealed class ShopManager : Singleton<ShopManager>
{
    public const int EnergyForCoins = 502000;
    public const int BigEnergyPack = 503000;
    public const int EnergyForAd = 504000;
    public const int EventEnergyForCoins = 551000;
    public const int BigEventEnergyPack = 552000;
    public const int EventEnergyForAd = 553000;

    /// <summary>With so many big packs bought in a day energy gets dearer, and again with <see cref="SecondPackLimit"/>.</summary>
    private const int EnergyPackLimit = 3;

    private const int SecondPackLimit = 8;
    private const int PriceStep = 350;
    private const int CoinsPerPointStep = 5;

    private List<Shop> _shops = [];
    private List<LotteryObject> _lotteryObjects = [];

    /// <summary>In coins: the day's first big pack of energy.</summary>
    public int originalPrice { get; private set; }

    /// <summary>The same on an event island.</summary>
    public int eventOriginalPrice { get; private set; }

    /// <summary>Null before the start has made the island known.</summary>
    public IMarketIsland? Island { get; set; }

    /// <summary>The coins for a big pack of energy after so many were bought today.</summary>
    public static int BigPackPrice(int basePrice, int boughtToday) => basePrice + (PriceStep * StepOf(boughtToday));

    public void LoadData()
    {
        _shops = [.. GameTables.Shop.Rows().Select(row => new Shop(row))];
        originalPrice = _shops.Find(item => item.uid == BigEnergyPack)?.Cost ?? 0;
        eventOriginalPrice = _shops.Find(item => item.uid == BigEventEnergyPack)?.Cost ?? 0;
        _lotteryObjects = [.. GameTables.Lottery.Rows()];
    }

    public List<Shop> GetShopDiamond() => _shops.FindAll(item => item.id == "Crystals" && (!item.IsForAd || ADManager.Instance.IsActiveAD(AdPlaces.ShopFreeGem)));

    public Shop? GetShopDiamondByPurchaseKey(string purchaseKey) => _shops.Find(item => item.id == "Crystals" && item.purchaseKey == purchaseKey);

    public Shop? GetShopWorker(int id) => _shops.Find(item => item.id == "Worker" && item.uid == id);

    public Shop? GetShopWorkerByPurchaseKey(string purchaseKey) => _shops.Find(item => item.id == "Worker" && item.purchaseKey == purchaseKey);

    /// <summary>The energy of the main island, at the prices of this moment. The first article is the ticket.</summary>
    public List<Shop> GetShopEnergy() => ListEnergy("Energy", AdPlaces.EnergyShop, originalPrice, DataUser.Instance.GetBigEnergyPackCount());

    /// <summary>The energy of the event island, at the prices of this moment.</summary>
    public List<Shop> GetShopEventEnergy() => ListEnergy("EventEnergy", AdPlaces.EventEnergyShop, eventOriginalPrice, Island?.GetBigEnergyPackCount() ?? 0);

    public List<LotteryObject> GetLotteryObjectsWithMain() => _lotteryObjects.FindAll(row => row.IsMain);

    /// <summary>The slots of free energy as they are now; null if the shop has no energy.</summary>
    public EnergySlots? GetEnergySlots() =>
        GetShopEnergy() is [var ticket, ..] ? EnergySlots.At(ticket.delays, Utils.GetTimeStamp(), DataShop.Instance.IsExist) : null;

    /// <summary>Seconds until the notification of the next free ticket is due; 0: none is.</summary>
    public float GetShopEnergyDelay() =>
        NotificationManager.Instance.MayNotifyOf("EnergyLotteryAvailable") ? Math.Max(0, GetEnergySlots()?.NextSeconds ?? 0) : 0;

    private static int StepOf(int boughtToday) => boughtToday < EnergyPackLimit ? 0 : boughtToday < SecondPackLimit ? 1 : 2;

    /// <param name="family">Also the currency that its articles grant.</param>
    private List<Shop> ListEnergy(string family, string placement, int basePrice, int boughtToday)
    {
        int packPrice = BigPackPrice(basePrice, boughtToday);
        int coinsPerPoint = CoinsPerPointStep * (StepOf(boughtToday) + 1);
        int coins = DataUser.Instance.dataUserSave.coin;
        List<Shop> listed = [];
        foreach (Shop item in _shops.Where(item => item.id == family))
        {
            switch (item.uid)
            {
                case EnergyForAd or EventEnergyForAd when !ADManager.Instance.IsActiveAD(placement):
                case EnergyForCoins or EventEnergyForCoins when coins >= packPrice || coins < coinsPerPoint:
                    continue;
                case EnergyForCoins or EventEnergyForCoins:
                    item.products[family] = coins / coinsPerPoint;
                    item.price["Coins"] = coins / coinsPerPoint * coinsPerPoint;
                    break;
                case BigEnergyPack or BigEventEnergyPack:
                    item.price["Coins"] = packPrice;
                    break;
            }
            listed.Add(item);
        }
        return listed;
    }
}
