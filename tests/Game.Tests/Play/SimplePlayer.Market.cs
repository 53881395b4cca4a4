/*
 * Does the shopping: free gifts, energy, goods for coins, and coins for gems. Each move first
 * decides from the game's data whether a visit is worth it, and only then goes through GoShopping,
 * which opens the shop and acts if it is in front. The shop stays open afterwards, and
 * CloseWindows, which comes earlier in the list of moves, closes it before the next visit. Only
 * the round of the market remembers anything between visits, namely the delivery it has seen.
 */
using CorvellGame;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Play;

/// <content>What the shop gives away, and its big pack of energy.</content>
internal sealed partial class SimplePlayer
{
    /// <summary>
    /// Callers use the result unchecked, so a missing main screen ends the test here with a clear
    /// message.
    /// </summary>
    private static UIFrameLogic MainScreen => UIFrameLogic.instance != null ? UIFrameLogic.instance : throw new InvalidOperationException("There is no main screen.");

    /// <summary>
    /// One free tile will do, where most purchases of goods wait until the board is no longer
    /// crowded.
    /// </summary>
    private bool FetchFreeChest() => MainScreen.ShopIsActive() && Room > 0 && MarketManager.Instance.HasFreeChest() && GoShopping("fetching the morning gift", "ShopBtn", () =>
    {
        _hand.Click("SpecialToggle");
        _hand.Click("Special/RewardBtn");
    });

    /// <summary>Takes what is free. He tries the day's first big pack in any case, and buys more when he runs short.</summary>
    private bool FetchEnergy()
    {
        if (!MainScreen.ShopIsActive() || !MainScreen.m_AddEnergyBtn.Active)
            return false;
        // What is free comes before what costs coins, and one visit takes one offer. The next call
        // looks again.
        if (User.freebigEnergyPack)
            return GoShopping("fetching the free pack", "AddEnergyBtn", () => _hand.Click("UIShop/Energy/BuyBtn"));
        if (User.freeScratchEnergyPack || ShopManager.Instance.GetEnergySlots() is { IsOpen: true })
        {
            return GoShopping("scratching a ticket", "AddEnergyBtn", () =>
            {
                _hand.Click("UIShop/Energy/ClaimedBtn");
                _hand.Click("Item2/Gift");
                _game.Stage.Run(2);
                _hand.Click("UIEnergyActivity/CloseBtn");
            });
        }
        // The price depends on how many packs were bought already. The first is bought at any
        // level of energy, a later one at 29 but not at 30.
        int packPrice = ShopManager.BigPackPrice(ShopManager.Instance.originalPrice, User.bigEnergyPackCount);
        return User.coin >= packPrice && (User.bigEnergyPackCount == 0 || User.curEnergy < EnergyToSpare)
            && GoShopping("buying a big pack", "AddEnergyBtn", () => _hand.Click("UIShop/Energy/CoinBuyBtn"));
    }

    /// <summary>Buys what his friends' dishes lack, and after each delivery whatever he can well afford.</summary>
    private bool GoRoundTheMarket()
    {
        const int HighestCard = 30;
        if (!MainScreen.ShopIsActive() || Room < Crowded || !(DataShop.Instance.GetRefreshTime() != _lastDelivery || HasWantedFood))
            return false;
        // Noted before he goes, so a round that breaks off is not repeated for the same delivery,
        // unless food is still wanted.
        _lastDelivery = DataShop.Instance.GetRefreshTime();
        return GoShopping("going round the market", "ShopBtn", () =>
        {
            foreach ((string tab, string page, Func<List<MarketObject>> list) in Stalls)
            {
                // Without its tab the cards of a stall cannot be reached, so the whole round ends.
                if (!_hand.Click(tab))
                    return;
                List<MarketObject> goods = list();
                for (int i = 0; i < Math.Min(goods.Count, HighestCard); i++)
                {
                    // The stock is read once and counted down, but Wants is asked before each
                    // purchase, because the coins dwindle.
                    for (int stock = MarketManager.GetStock(goods[i]); stock > 0 && Wants(goods[i]); stock--)
                    {
                        // Cards count from 1 and the list from 0. A failed click gives up this
                        // card only.
                        if (!_hand.ClickInList($"{page}/Card{i + 1}/CoinBuyBtn"))
                            break;
                    }
                }
            }
        });
    }

    /// <summary>
    /// The lists are functions, so that each round reads the goods of that moment. Their order must
    /// match the numbers of the cards on the page.
    /// </summary>
    private static readonly (string Tab, string Page, Func<List<MarketObject>> List)[] Stalls =
    [
        ("MaterialToggle", "Materials", () => MarketManager.Instance.GetMainMaterials()),
        ("BuildingToggle", "Buildings", () => MarketManager.Instance.GetMainBuilding()),
        ("SpecialToggle", "Special", () => MarketManager.Instance.GetMainSpecial()),
    ];

    /// <summary>
    /// Compared for equality only, as a mark of the delivery he saw last.
    /// </summary>
    private long _lastDelivery;

    private static bool HasWantedFood => MarketManager.Instance.GetMainMaterials().Exists(good => IsFood(good) && MarketManager.GetStock(good) > 0 && Wants(good));

    private static bool IsFood(MarketObject good) => PieceGrammar.GetPieceInfo(good.Obid) is { pieceType: Define.PieceType.PLANT, level: Plant.Ripe };

    private static bool IsSeedPack(MarketObject good) => PieceGrammar.GetPieceInfo(good.Obid).pieceType == Define.PieceType.SK;

    /// <summary>More than the few that wait for others of their kind.</summary>
    private static bool HasSeeds => Island.Pieces.Count(piece => piece.data is Plant { level: 1 }) > 10;

    private static bool Wants(MarketObject good)
    {
        const int Reserve = 1000;
        if (!good.IsUnlock || good.PaidIn != Define.Currency.COIN || User.coin < good.Cost || (IsSeedPack(good) && HasSeeds))
            return false;
        // Food needs no reserve, but an order must lack it. Anything else must leave 1000 coins:
        // at a price of 100 he buys with 1250 and 1150, and stops at 1050.
        return IsFood(good)
            ? DataGameOrder.Instance.GetOrderCantMake().Exists(food => food.id == good.Obid && food.count > 0)
            : User.coin >= good.Cost + Reserve;
    }

    /// <summary>Gems that have piled up become coins.</summary>
    private bool ChangeGems()
    {
        const int GemsToKeep = 100;
        List<MarketObject> coins = MainScreen.ShopIsActive() && User.coin < ShopManager.Instance.originalPrice ? MarketManager.Instance.GetMainCoins() : [];
        // The last pack in the list that leaves him 100 gems wins, so one for 50 needs 150.
        // Without a match, or with an empty list, the index is -1 and he stays away.
        int best = coins.FindLastIndex(pack => pack.IsUnlock && pack.PaidIn == Define.Currency.CRYSTAL && User.crystal >= pack.Cost + GemsToKeep);
        return best >= 0 && GoShopping("changing gems", "ShopBtn", () =>
        {
            if (_hand.Click("CoinToggle") && _hand.ClickInList($"Coins/Card{best + 1}/BuyBtn"))
                _hand.Click("UISpendDiamondBox2/ConfirmBtn");
        });
    }

    /// <summary>The shop is left open, to be closed like any window.</summary>
    private bool GoShopping(string move, string entrance, Action act) => Watch(move, _ => false, () =>
    {
        _hand.Click(entrance);
        // A window may have come between.
        if (FrontWindow is UIShopLogic)
            act();
    });
}
