/*
 * Shops as a player does: the tests open a tab through MarketStage, click on cards and compare
 * purse, stock, ships and the count of purchases. Stock is kept in DataShop by the Uid of a row
 * and is filled again after Period, so many tests move the clock with Wait. What is bought is put
 * on one ship, which is shown once the shop is closed. Kills and restarts in between check that a
 * purchase is saved when it is made and not when the window closes.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Shop.Market.MarketStage;

namespace Game.Tests.Shop.Market;

public sealed class ShoppingTests
{
    private const int Hour = 3600;

    /// <summary>
    /// In seconds: it is handed to Wait and compared with the seconds left on the window's clock.
    /// </summary>
    private static int Period => ConstantsManager.Instance.GetNumber("MarketUpdateDelay");

    [Test]
    public void One_boat_brings_all_that_was_bought([Values("cross", "escape", "kill")] string ending)
    {
        using var market = new MarketStage();
        (MarketObject chest, MarketObject fruit) = (Lists.GetMainBuilding()[0], Lists.GetMainMaterials()[0]);
        market.Click("ShopBtn", andWaits: 1);
        market.Click("Materials", 0, "CoinBuyBtn");
        market.Click("Materials", 0, "CoinBuyBtn");
        Assert.That(market.Stage.Text("Materials/Card1/Left"), Is.EqualTo(Texts.Get("window.shop.resitem.left", fruit.Capacity - 2)));
        market.Click("BuildingToggle");
        market.Click("Buildings", 0, "CoinBuyBtn");
        // While the shop is open no ship is shown, so that later purchases can still join the
        // load.
        Assert.That(market.Stage.All<UIShipLogic>(), Is.Empty);
        Assert.That(market.Purchases, Is.EqualTo(3));

        if (ending == "cross")
            market.Stage.Click("UIShop/CloseBtn");
        else if (ending == "escape")
            market.Stage.Press(Key.Escape);
        else
            market.Game.Restart(isKilled: true);
        // All three endings must lead to the same result, so the checks below are shared,
        // including the one after a kill with the shop still open.
        market.Stage.Run(2);

        Assert.That(User.coin, Is.EqualTo(1000 - chest.Price?.Amount - (2 * fruit.Price?.Amount)));
        Assert.That((MarketManager.GetStock(chest), MarketManager.GetStock(fruit)), Is.EqualTo((chest.Capacity - 1, fruit.Capacity - 2)));
        // Two purchases of fruit make 6, thus 3 each, and they share one ship with the chest. Two
        // ships would give two strings.
        Assert.That(Ships, Is.EqualTo([$"{fruit.Weight?.Uid}×6 CH1_A×1"]));
        Assert.That(market.Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));
        Assert.That(market.Stage.All<ShopBoat>(), Is.Empty);
    }

    [TestCase("a coin short", Tip.NotEnoughCoins)]
    [TestCase("a gem short", Tip.NotEnoughGems)]
    [TestCase("sold out", null)]
    [TestCase("locked", null)]
    [TestCase("not now", null)]
    public void Nothing_moves(string why, Tip? tip)
    {
        using var market = new MarketStage(level: why == "locked" ? 4 : 10);
        bool isForGems = why is "a gem short" or "not now" or "locked";
        MarketObject row = Lists.GetMainBuilding()[isForGems ? 2 : 0];
        int price = row.Price?.Amount ?? 0;
        // Outside the two cases of shortage the purse holds exactly the price, so what stops the
        // purchase is the stock, the level or the player's answer, and not a lack of money.
        User.coin = why == "a coin short" ? price - 1 : price;
        User.crystal = why == "a gem short" ? price - 1 : price;
        // Books one sale for each piece in stock, which empties the row without paying.
        for (int i = 0; why == "sold out" && i < row.Capacity; i++)
            DataShop.Instance.UpdateCapacity(row.Uid);
        (int, int, int) before = (User.coin, User.crystal, DataShop.Instance.GetCapacity(row.Uid));
        market.Open(ShopTab.Buildings);

        // Presses a place on the screen instead of a named button, because a card that is locked
        // or sold out shows another button there.
        market.Stage.Press(Camera.Window.ToScreen(market.Window.m_BuildingCards[isForGems ? 2 : 0].ButtonPlace.Position + new Vector2(0, 28)));
        market.Stage.Release();
        market.Stage.Run(0.7f);
        if (why == "not now")
            market.Click("UISpendDiamondBox2/CloseBtn");

        Assert.That((User.coin, User.crystal, DataShop.Instance.GetCapacity(row.Uid)), Is.EqualTo(before));
        Assert.That(market.Tips, Is.EqualTo(tip is { } shown ? new[] { TextOf(shown) } : []));
        // The one window left is the shop itself, so no question or offer has stayed open.
        Assert.That((market.Purchases, Ships.Count(), UIManager.Instance.GetUICount()), Is.EqualTo((0, 0, 1)));
    }

    [Test]
    public void Gems_buy_goods_and_coins_after_a_question()
    {
        using var market = new MarketStage();
        (MarketObject chest, MarketObject coins) = (Lists.GetMainBuilding()[2], Lists.GetMainCoins()[1]);
        int timings = 0;
        EventDefine.WORKER_RUBY_TIMING_EVENT.Listen(_ => timings++);
        market.Open(ShopTab.Buildings);
        market.Click("Buildings/Card3/BuyBtn");
        market.Click("ConfirmBtn");
        // A single purchase sells this card out.
        Assert.That(market.Stage.Find<Image>("Buildings/Card3/SoldOut").Active);
        market.Click("CoinToggle");
        market.Click("Coins/Card2/BuyBtn");
        // No time runs between this click and the restart below, so the coins must be credited and
        // saved at once.
        market.Stage.Click("ConfirmBtn");
        Assert.That((market.Purchases, timings), Is.EqualTo((2, 2)));

        market.Game.Restart(isKilled: true);
        Assert.That((User.coin, User.crystal), Is.EqualTo((1000 + coins.Amount, 100 - chest.Price?.Amount - coins.Price?.Amount)));
        // Coins go straight to the purse; the ship carries the chest alone.
        Assert.That(Ships, Is.EqualTo(["CH3_A×1"]));
    }

    [Test]
    public void After_four_hours_the_stalls_are_full_and_the_red_points_are_back([Values] bool isOpen)
    {
        using var market = new MarketStage();
        // The frame's red point also follows open slots of free energy, so this slot is marked as
        // used before the point is expected to be dark.
        DataShop.Instance.AddEnergyRewardIndex(1);
        UIFrameLogic frame = market.Stage.Find<UIFrameLogic>("UIFrame");
        market.Open(ShopTab.Special);
        Assert.That(market.Window.m_SpecialPoint.Active);
        market.Click("Special/Card1/RewardBtn");
        // A free gift puts out both points but does not count as a purchase.
        Assert.That((market.Window.m_SpecialPoint.Active, frame.m_ShopRedPoint.Active, market.Purchases), Is.EqualTo((false, false, 0)));
        Assert.That(Ships, Is.EqualTo(["CH_Free×1"]));
        if (!isOpen)
            market.Click("UIShop/CloseBtn");

        // Wait adds 1.1 seconds awake to the sleep, so the refill is still some seconds off and
        // the point must be dark. The 30 seconds that follow pass it with the game running.
        market.Wait(Period - 30);
        Assert.That(frame.m_ShopRedPoint.Active, Is.False);
        market.Stage.Run(30);

        Assert.That(frame.m_ShopRedPoint.Active);
        // The window's own point can be read only while the shop is open, as Window expects
        // exactly one.
        if (!isOpen)
            market.Open(ShopTab.Special);
        Assert.That(market.Window.m_SpecialPoint.Active);
        Assert.That(market.Stage.Find<Button>("Special/Card1/RewardBtn").Active);
    }

    /// <summary>
    /// The price goes by hours left: two hours cost two units, 25 seconds cost none. In the last
    /// case the two hours pass while the question is open, so the market has refilled by itself and
    /// the answer must not charge for it.
    /// </summary>
    [TestCase(2 * Hour, 0, 2, TestName = "an early refill with two hours left")]
    [TestCase(25, 0, 0, TestName = "a refill of seconds is free and still asks")]
    [TestCase(2 * Hour, 2 * Hour, 0, TestName = "a market that refills under the question charges nothing")]
    public void Refilling(int left, int hesitates, int hoursPaid)
    {
        using var market = new MarketStage();
        market.Open(ShopTab.Buildings);
        market.Click("Buildings/Card1/CoinBuyBtn");
        // Sleeps through all but the given rest of the period. The clicks and the waking second
        // take a little more, so slightly under two hours remain and two are still charged.
        market.Wait(ConstantsManager.Instance.CalShopDelay() - left);
        market.Click("RefreshBtn");
        market.Wait(hesitates);
        market.Click("Ok");

        Assert.That(User.crystal, Is.EqualTo(100 - (hoursPaid * ConstantsManager.Instance.GetNumber("MarketUpdatePrice"))));
        Assert.That(market.Stage.Text("Buildings/Card1/Left"), Is.EqualTo(Texts.Get("window.shop.resitem.left", Lists.GetMainBuilding()[0].Capacity)));
        // The clock starts again from a full period, whether the player or the time did the
        // refill; 3 seconds are allowed for the clicks.
        Assert.That(market.Window.m_Time.SecondsLeft, Is.EqualTo(Period).Within(3));
    }

    [Test]
    public void Too_few_gems_for_a_refill_lead_to_more()
    {
        using var market = new MarketStage(crystals: 3);
        market.Open(ShopTab.Materials);
        // With 3 gems the click leads to the box for missing gems and from there to the gem shop,
        // and the gems stay as they were.
        market.Click("RefreshBtn");
        market.Click("UISpendNotDiamondBox/Ok");
        market.Click("UIGemShop/CloseBtn");
        Assert.That(User.crystal, Is.EqualTo(3));
    }

    [Test]
    public void An_ad_pays_what_its_button_showed([Values("Coins", "Materials", "Special")] string page, [Values("seen", "closed", "broken off")] string ending)
    {
        using var market = new MarketStage();
        var ads = ScriptedAds.Install();
        (int tab, List<MarketObject> rows) = page switch
        {
            "Coins" => (ShopTab.Coins, Lists.GetMainCoins()),
            "Materials" => (ShopTab.Materials, Lists.GetMainMaterials()),
            _ => (ShopTab.Special, Lists.GetMainSpecial()),
        };
        int index = rows.FindIndex(row => row.Price?.Currency == "AD");
        (string? piece, int amount) = (rows[index].Weight?.Uid, rows[index].Amount);
        // Piece and amount were read before the ad is shown, because a paid row has its piece
        // replaced by "Empty".
        market.Open(tab);
        market.Click(page, index, "AdBtn");
        // The shop is closed while the ad still plays, so the reward comes when its window is
        // gone.
        if (ending == "closed")
            market.Click("UIShop/CloseBtn", andWaits: 2);
        if (ending == "broken off")
            ads.BreakOff();
        else
            ads.Finish();
        market.Stage.Run(2);

        bool isPaid = ending != "broken off";
        // The row for coins has no piece and pays into the purse; the other two pay by ship.
        Assert.That(User.coin, Is.EqualTo(isPaid && piece is null ? 1000 + amount : 1000));
        Assert.That(Ships, Is.EqualTo(isPaid && piece is not null ? new[] { $"{piece}×{amount}" } : []));
        // A ship is seen only in the closed case, since the open shop holds it back in the others.
        Assert.That(market.Stage.All<UIShipLogic>(), Has.Count.EqualTo(ending == "closed" && piece is not null ? 1 : 0));
        Assert.That(rows[index].Weight?.Uid, Is.EqualTo(isPaid && piece is not null ? "Empty" : piece));
        Assert.That(market.Purchases, Is.Zero);
    }

    [Test]
    public void Three_ads_for_coins_rest_between_them_and_come_again_after_midnight()
    {
        using var market = new MarketStage(coins: 0);
        var ads = ScriptedAds.Install();
        market.Open(ShopTab.Coins);
        for (int i = 0; i < 3; i++)
        {
            Assert.That(market.Window.m_CoinPoint.Active);
            market.Click("Coins/Card4/AdBtn");
            ads.Finish();
            // The second click comes about 282 seconds after the ad and is refused with a tip. The
            // 20 seconds below bring the rest past 300, and the next round expects the point to be
            // lit again.
            market.Wait(280);
            market.Click("Coins/Card4/AdBtn");
            Assert.That((ads.Playing, market.Tips.Count, market.Window.m_CoinPoint.Active), Is.EqualTo(((string?)null, i + 1, false)));
            market.Wait(20);
        }
        Assert.That(User.coin, Is.EqualTo(3 * Lists.GetMainCoins()[3].Amount));
        // After the third ad the card shows no countdown but puts the player off to the next day.
        Assert.That(market.Stage.Text("Coins/Card4/NextTime"), Is.EqualTo("Tomorrow"));

        market.Wait(12 * Hour);
        market.Stage.Run(2);
        Assert.That(market.Stage.Text("Coins/Card4/AdBtn/Text"), Is.EqualTo(Texts.Get("window.ad.firefly.btn")));
        market.Click("Coins/Card4/AdBtn");
        Assert.That(ads.Playing, Is.EqualTo(AdPlaces.ShopFreeCoin));
    }

    [Test]
    public void The_i_of_every_card_tells_about_its_piece()
    {
        using var market = new MarketStage();
        ScriptedAds.Install();
        market.Open(ShopTab.Materials);
        foreach ((string toggle, string page, List<MarketObject> goods) in new[] { ("MaterialToggle", "Materials", Lists.GetMainMaterials()), ("SpecialToggle", "Special", Lists.GetMainSpecial()) })
        {
            market.Click(toggle, andWaits: 2);
            // Index pairs each piece with its place in the list, which is also the place of its
            // card.
            foreach ((int index, string obid) in goods.Select(row => row.Weight?.Uid ?? "").Index())
            {
                market.Click(page, index, "Quest");
                market.Stage.Run(0.6f);
                // Chests and packs open the window of chances, with the name as its title; other
                // pieces open the plain explanation, which begins with the name.
                string told = PieceFactory.Create(obid) is Chest or SKPack ? market.Stage.All<UIChestProbabilityLogic>().Single().m_TitleText.Text : market.Stage.Text("UIExplain/Desc");
                Assert.That(told, Does.StartWith(PieceManager.Instance.GetPieceNameById(obid)));
                market.Stage.Press(Key.Escape);
                market.Stage.Run(0.6f);
            }
        }
        Assert.That(market.Purchases, Is.Zero);
    }

    [Test]
    public void A_locked_card_names_its_level_on_the_button_and_behind_the_i()
    {
        using var market = new MarketStage(level: 8);
        market.Open(ShopTab.Materials);
        (int index, MarketObject good) = Lists.GetMainMaterials().Index().First(row => !row.Item.IsUnlock);
        string level = $"from level {good.UnlockLevel?.Amount}";
        Assert.That(market.Stage.Text($"Materials/Card{index + 1}/SoldOutBtn/Text"), Is.EqualTo(level).IgnoreCase);
        market.Click("Materials", index, "Quest");
        market.Stage.Run(0.6f);
        Assert.That(market.Stage.Text("UIExplain/Desc"), Does.Contain(level));
    }

    [Test]
    public void A_card_that_is_used_again_keeps_nothing_of_its_last_goods()
    {
        using var market = new MarketStage(level: 8);
        market.Open(ShopTab.Special);
        string first = Shown();
        // With the first character home a second keepsake is listed, and all later goods move to the next card.
        MarketCustomer.Know("NPC_A");
        market.Click("Special/Card1/RewardBtn");
        // Deals the changed list onto the cards of the open window, so cards that showed other
        // goods are used again.
        market.Window.UpdateCurrentTab();
        market.Stage.Run(0.5f);
        string reused = Shown();
        // The button must buy what the card shows now, the second keepsake, and not the goods it
        // held before.
        market.Click("Special/Card3/CoinBuyBtn");
        Assert.That(Ships, Is.EqualTo(["CH_Free×1 NPC_B2×1"]));

        market.Click("UIShop/CloseBtn", andWaits: 1.5f);
        // Brings stock and purse back to what they were when the second picture was taken: only
        // the gift is gone. A newly opened window must then look exactly like the reused cards.
        DataShop.Instance.ClearCapacity();
        DataShop.Instance.UpdateCapacity(Lists.GetMainSpecial()[0].Uid);
        User.coin = 1000;
        market.Open(ShopTab.Special);
        Assert.That(reused, Is.EqualTo(Shown()).And.Not.EqualTo(first));

        // Takes name, content, look and colour of every graphic on the page, so a leftover sprite
        // or tint shows as a difference.
        string Shown() => string.Join('\n', market.Window.m_Special.Host.GetAll<Graphic>().Select(part => $"{part.Name} {ContentOf(part)} {part.Look} {part.Color}"));

        static string? ContentOf(Graphic part) => part switch
        {
            Label label => label.Text,
            Image image => image.Sprite?.Name,
            _ => null,
        };
    }

    [Test]
    public void Odd_counts_and_a_refill_in_the_future_leave_the_market_working()
    {
        using var market = new MarketStage();
        MarketObject chest = Lists.GetMainBuilding()[0];
        // The save holds an unknown Uid, the same chest twice, a count of 900 beyond its stock,
        // and a refill time at the largest number there is.
        GameSaveData.Instance.Save(DataShop.SaveName, new ShopDataSave
        {
            refreshTime = long.MaxValue,
            shopList = [new() { uid = 999, capacity = 5 }, new() { uid = chest.Uid, capacity = 1 }, new() { uid = chest.Uid, capacity = 900 }],
        });
        DataShop.Instance.Init();
        market.Open(ShopTab.Buildings);
        // More sales than stock read as 0 left, not as a negative number.
        Assert.That(market.Stage.Text("Buildings/Card1/Left"), Is.EqualTo(Texts.Get("window.shop.resitem.left", 0)));

        // One normal period is enough for the refill, although the saved time lies far beyond it.
        market.Wait(Period);
        market.Click("Buildings/Card1/CoinBuyBtn");
        Assert.That(Ships, Is.EqualTo(["CH1_A×1"]));
    }

    [Test]
    public void The_frame_marks_an_open_slot_until_it_closes_but_not_for_a_new_player()
    {
        using var market = new MarketStage(level: 5);
        UIFrameLogic frame = market.Stage.Find<UIFrameLogic>("UIFrame");
        EventDefine.SHOP_REDPOINT.Send();
        Assert.That((frame.m_ShopRedPoint.Active, frame.m_EnergyRedPoint.Active), Is.EqualTo((false, false)));

        MarketCustomer.Become(market.Stage, level: 6, coins: 0, crystals: 0);
        Assert.That((User.freebigEnergyPack, User.freeScratchEnergyPack, frame.m_AddEnergyBtn.Active), Is.EqualTo((false, true, true)));
        MarketCustomer.Become(market.Stage, level: 7, coins: 0, crystals: 0);
        // With the free gift taken, the shop's point depends on the energy slot alone.
        DataShop.Instance.UpdateCapacity(Lists.GetMainSpecial()[0].Uid);
        // Stops about 4 seconds before the slot closes, counting the waking second; the 6 seconds
        // run below then pass its end, and both points must go out without a click.
        market.Wait((ShopManager.Instance.GetEnergySlots()?.OpenSeconds ?? 0) - 5);
        Assert.That((frame.m_ShopRedPoint.Active, frame.m_EnergyRedPoint.Active), Is.EqualTo((true, true)));
        market.Stage.Run(6);
        Assert.That((frame.m_ShopRedPoint.Active, frame.m_EnergyRedPoint.Active), Is.EqualTo((false, false)));
    }
}
