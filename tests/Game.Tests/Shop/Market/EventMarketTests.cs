/*
 * Plays the shop as it appears on an event island. MarketStage builds the game and the player,
 * ScriptedIsland then puts him on the island, and only after that is a tab opened or a list read,
 * so the goods are those of that island. The results are read from two sides: the island's own
 * ships and energy, and the purse, ships and energy of the home game.
 */
using CorvellGame;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Shop.Market.MarketStage;

namespace Game.Tests.Shop.Market;

public sealed class EventMarketTests
{
    [Test]
    public void Goods_are_stored_when_they_are_paid_and_gems_go_without_a_question()
    {
        using var market = new MarketStage();
        ScriptedIsland holm = ScriptedIsland.Enter("E99_CH2_B");
        market.Open(ShopTab.EventLand);
        Assert.That(market.Stage.All<Engine.UI.Toggle>().Select(tab => tab.Name), Is.EqualTo(["CoinToggle", "EnergyToggle", "EventLandToggle"]));
        List<MarketObject> goods = Lists.GetEventLand();

        market.Click("EventLand", 0, "CoinBuyBtn");
        // No click on a confirm button follows, so a question about gems would leave this purchase
        // undone and break the sums below.
        market.Click("EventLand", 2, "BuyBtn");
        // One string means one ship: both goods were added to the same load, though one was paid
        // in coins and one in gems.
        Assert.That(holm.Ships.Select(LoadOf), Is.EqualTo(["E99_CH1_B×1 E99_CH3_B×1"]));
        Assert.That((User.coin, User.crystal, market.Purchases), Is.EqualTo((1000 - goods[0].Price?.Amount, 100 - goods[2].Price?.Amount, 2)));
        Assert.That(MarketManager.GetStock(goods[2]), Is.Zero);

        market.Click("UIShop/CloseBtn");
        Assert.That(IsOpen, "It stays while its goods fly.");
        market.Click("UIShop/CloseBtn");
        // Ships reads the list of the home game, so its zero shows that event goods did not go
        // there.
        Assert.That((IsOpen, string.Concat(holm.Moored), Ships.Count()), Is.EqualTo((false, "1", 0)));
    }

    [Test]
    public void No_chests_are_sold_before_one_is_found()
    {
        using var market = new MarketStage();
        ScriptedIsland.Enter(knownChest: null);
        Assert.That(Lists.GetEventLand(), Is.Empty);
    }

    [Test]
    public void A_player_who_is_short_is_shown_to_the_offers_only_off_the_main_scene([Values] bool isAway)
    {
        using var market = new MarketStage(coins: 0);
        ScriptedIsland holm = ScriptedIsland.Enter("E99_CH1_A");
        if (isAway)
            Engine.Scenes.Load("EventLand");
        List<string> lacks = [];
        EventDefine.LACKOFRESOUCE.Listen(lacks.Add);
        market.Open(ShopTab.EventLand);
        market.Click("EventLand", 0, "CoinBuyBtn");
        Assert.That(market.Tips, Is.EqualTo([TextOf(Tip.NotEnoughCoins)]));
        User.crystal = 0;
        market.Click("CoinToggle");
        market.Click("Coins/Card1/BuyBtn");
        // The messages are joined without a separator, so a repeated or additional one would
        // change the text; at home none may be sent.
        Assert.That((string.Concat(lacks), holm.Ships.Count), Is.EqualTo((isAway ? "CrystalsAndCoins" : "", 0)));
    }

    [TestCase(4, true)]
    [TestCase(5, false)]
    public void A_beginner_who_has_shopped_and_has_no_energy_is_shown_the_way_home(int energy, bool isShown)
    {
        using var market = new MarketStage();
        ScriptedIsland holm = ScriptedIsland.Enter("E99_CH1_A");
        holm.curEnergy = energy;
        Engine.Scenes.Load("EventLand");
        market.Open(ShopTab.EventLand);
        market.Click("EventLand/Card1/CoinBuyBtn");
        market.Click("UIShop/CloseBtn");
        Assert.That(holm.ShowsTravelArrow, Is.EqualTo(isShown));
    }

    [Test]
    public void The_island_has_energy_and_prices_of_its_own_and_its_ad_counts_as_a_purchase()
    {
        using var market = new MarketStage(coins: 5000);
        ScriptedIsland holm = ScriptedIsland.Enter("E99_CH1_A");
        (holm.curEnergy, holm.BigPacks, User.curEnergy) = (0, 2, 500);
        var ads = ScriptedAds.Install();
        market.Open(ShopTab.Energy);
        // Counts the clicks below: the coin pack is bought twice and the ad is watched once, hence
        // the factors 2 and 1.
        int granted = ShopManager.Instance.GetShopEventEnergy().Sum(item => item.Grant * (item.IsForAd ? 1 : 2));

        market.Click("Energy/Card1/CoinBuyBtn");
        market.Click("Energy/Card1/CoinBuyBtn");
        market.Click("Energy/Card2/AdBtn");
        ads.Finish();
        Assert.That((holm.curEnergy, User.curEnergy, market.Purchases), Is.EqualTo((granted, 500, 3)));
        // The island starts with 2 packs counted, and two more cost two base prices plus 350
        // together. The home game's own count of packs stays 0.
        Assert.That((User.coin, DataUser.Instance.GetBigEnergyPackCount()), Is.EqualTo((5000 - (2 * ShopManager.Instance.eventOriginalPrice) - 350, 0)));
        Assert.That(DataVideo.Instance.GetMaxLimit(AdPlaces.EventEnergyShop), Is.EqualTo(1));
    }
}
