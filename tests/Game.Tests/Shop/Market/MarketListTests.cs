/*
 * Checks which goods, prices and times the shop computes for a given player, without a click on
 * its pages. The goods come from MarketManager's lists, which Sold flattens into a line of piece
 * ids in order of sale, so one comparison covers choice, order and repeats. Energy offers come
 * from ShopManager and the free slots from EnergySlots.At. State such as codex, level, castles and
 * watched ads is set before a list is read, because the lists depend on it.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Shop.Market.MarketStage;

namespace Game.Tests.Shop.Market;

public sealed class MarketListTests
{
    /// <summary>
    /// Chests come first, in the newest letter found, then pieces from the newest letter back to
    /// the oldest. With one castle, "A6 B2 B4 B6 C2" gives the chests of C, then C2, then B2 B4 B6,
    /// then A6.
    /// </summary>
    [TestCase("", "", "CH1_A CH2_A CH3_A", TestName = "an empty codex counts as the first letter")]
    [TestCase("", "A2 A6 B2", "CH1_B CH2_B CH3_B A2 A6", TestName = "without a castle only the first letter is sold, and only what was found")]
    [TestCase("AM", "A6 B2 B4 B6 C2", "CH1_C CH2_C CH3_C C2 B2 B4 B6 A6", TestName = "one castle and two open letters")]
    [TestCase("AM", "A6 B2 C2 D2", "CH1_D CH2_D CH3_D D2 C2 A6", TestName = "the finished letter is sold once while letters are left over")]
    [TestCase("AM BM", "A6 B6", "CH1_B CH2_B CH3_B B6", TestName = "two castles and nothing beyond them")]
    [TestCase("AM", "A4", "CH1_A CH2_A CH3_A", TestName = "a finished letter whose house was never found")]
    public void Homes(string castles, string codex, string sold)
    {
        using var market = new MarketStage();
        BoardStage.LayOut();
        // An empty collection is saved and loaded again, so the codex holds just the pieces the
        // case names and nothing left from the setup.
        GameSaveData.Instance.Save(DataCollection.DataSaveName, new DataCollectionSave());
        DataCollection.Instance.Init();
        MarketCustomer.Know(Words(codex));
        foreach (string castle in Words(castles))
            PieceManager.Instance.FixCreatePieceById(castle, BoardStage.Island.Tiles.Free.First(HasRoomForCastle), level: 1);

        // The first result is dropped and the second is checked, so goods that pile up from call
        // to call would fail the test.
        Lists.GetMainBuilding();
        Assert.That(Sold(Lists.GetMainBuilding()), Is.EqualTo(sold));

        // Exactly four free neighbours are asked for, which also rules out a tile at the edge that
        // has fewer than four.
        static bool HasRoomForCastle(UIGrass tile) => BoardStage.Island.Tiles.FourFrom(tile).Count(BoardTiles<UIGrass>.IsFree) == 4;
    }

    [Test]
    public void Both_shelves_of_fruit_begin_with_the_newest_plant_and_end_with_the_plants()
    {
        using var market = new MarketStage(level: 6);
        PieceManager.Instance.UpdateLevelLootWeight(4);
        List<MarketObject> goods = Lists.GetMainMaterials();
        Assert.That(Sold(goods), Is.EqualTo("PR_C5 PR_B5 PR_A5 PR_C5 PR_B5 PR_A5 SK1_PR SK2_PR SK3_PR"));
        // A row without an unlock level is expected to be locked, since comparing null with 6
        // gives false.
        Assert.That(goods.Select(row => row.IsUnlock), Is.EqualTo(goods.Select(row => row.UnlockLevel?.Amount <= 6)));

        ScriptedAds.Install();
        PieceManager.Instance.UpdateLevelLootWeight(0);
        Assert.That(Sold(Lists.GetMainMaterials()), Is.EqualTo("SK1_PR SK2_PR SK3_PR"), "Without a plant the ad has nothing to draw from.");
    }

    [Test]
    public void Keepsakes_are_those_of_the_next_friend_and_every_card_shows_a_real_piece()
    {
        using var market = new MarketStage(level: 30);
        ScriptedAds.Install();
        List<string> keepsakes = [];
        while (true)
        {
            List<MarketObject> goods = [.. Lists.GetMainMaterials(), .. Lists.GetMainBuilding(), .. Lists.GetMainSpecial()];
            // Stock is counted by Uid, so two rows with the same one would use up each other's
            // goods.
            Assert.That(goods.Select(row => row.Uid), Is.Unique);
            Assert.That(Words(Sold(goods)).Where(obid => PieceManager.Instance.GetPieceNameById(obid) == "" || SpritesManager.Instance.GetSpriteById(obid) is null), Is.Empty);
            // Added before the loop can end, so the last entry is the list of a player with no
            // friend left to find.
            keepsakes.Add(Sold(goods.Where(row => row.RandomType == "NPCPieces")));
            if (CollectionManager.Instance.GetNextChracter() is not { } friend)
                break;
            MarketCustomer.Know(friend);
        }
        Assert.That(keepsakes[..3], Is.EqualTo(["NPC_A1 CH_NPC", "NPC_B1 NPC_B2 CH_NPC", "NPC_C1 NPC_C2 CH_NPC"]));
        Assert.That(keepsakes[^1], Is.Empty, "Every friend is home.");
    }

    [Test]
    public void The_row_of_an_ad_keeps_its_piece_until_it_is_watched_and_only_that_of_coins_stays_meanwhile()
    {
        using var market = new MarketStage();
        ScriptedAds.Install();
        MarketObject row = Lists.GetMainSpecial().Single(IsForAd);
        Assert.That(Enumerable.Range(0, 20).Select(_ => Sold(Lists.GetMainSpecial().Where(IsForAd))).Distinct().Count(), Is.EqualTo(1));
        // A hundred new draws must between them hit every choice of the row, and nothing else.
        Assert.That(Enumerable.Range(0, 100).Select(_ => DrawAnew()).Distinct(), Is.EquivalentTo(row.Weights.Select(choice => choice.Uid)));

        foreach (string placement in new[] { AdPlaces.ShopFreeCoin, AdPlaces.ShopFreeMaterials, AdPlaces.ShopFreeSpecial })
            ADManager.Instance.UpdateDataVideo(placement);
        Assert.That(new[] { Lists.GetMainCoins(), Lists.GetMainMaterials(), Lists.GetMainSpecial() }.Select(list => list.Exists(IsForAd)), Is.EqualTo([true, false, false]));

        string DrawAnew()
        {
            MarketManager.DrawAgain(row);
            return Sold(Lists.GetMainSpecial().Where(IsForAd));
        }

        static bool IsForAd(MarketObject row) => row.Price?.Currency == "AD";
    }

    /// <summary>
    /// One energy costs a seventieth of the pack's price, and the purse is rounded down: 395 coins
    /// at 700 a pack are 10 each, so 39 for 390. The handful is missing when the purse can pay the
    /// pack (350 of 350) or not even one energy (4 coins at 5 each).
    /// </summary>
    [TestCase(0, 349, 350, "69 for 345")]
    [TestCase(2, 350, 350, "")]
    [TestCase(0, 4, 350, "")]
    [TestCase(3, 395, 700, "39 for 390")]
    [TestCase(7, 699, 700, "69 for 690")]
    [TestCase(8, 1049, 1050, "69 for 1035")]
    public void Energy_gets_dearer_with_the_packs_of_the_day(int packs, int coins, int packPrice, string handful)
    {
        using var game = new BoardStage();
        (User.bigEnergyPackCount, User.coin) = (packs, coins);
        List<Quillmere.Shop> items = ShopManager.Instance.GetShopEnergy();
        Assert.That(items.Single(item => item.uid == ShopManager.BigEnergyPack).Cost, Is.EqualTo(packPrice));
        Assert.That(string.Concat(items.Where(item => item.uid == ShopManager.EnergyForCoins).Select(item => $"{item.Grant} for {item.Cost}")), Is.EqualTo(handful));
    }

    /// <summary>
    /// A slot is open for two hours and its end no longer counts: at 13:30 the slot of 12 has 1800
    /// seconds left and that of 18 is 16200 away, while at 14:00 none is open. Where slots overlap,
    /// as 8 and 9 do at 09:30, the later one is taken. After the last slot, the next is the first
    /// of tomorrow: from 19:00 to 08:00 are 46800 seconds.
    /// </summary>
    [TestCase("07:59", "8 12 18", -1, -1, 0, 60, false)]
    [TestCase("13:30", "8 12 18", -1, 1, 1800, 16200, false)]
    [TestCase("14:00", "8 12 18", 0, -1, 0, 14400, false)]
    [TestCase("19:00", "8 12 18", 2, -1, 0, 46800, true)]
    [TestCase("09:30", "8 9", -1, 1, 5400, 81000, false)]
    [TestCase("08:10", "8.5", -1, -1, 0, 85800, false)]
    public void Slots_of_free_energy_go_by_local_hours(string time, string hours, int used, int open, int left, int next, bool isLastUsed)
    {
        // The zone is half an hour off a whole number of hours, so counting by UTC would give
        // other slots. It must be set before the time stamp below is made.
        using var stage = new Engine.Testing.Stage { Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(5.5), "", "") };
        long now = Utils.DateTimeToTimeStamp(new DateTime(2026, 6, 1) + TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture));
        int[] delays = [.. Words(hours).Select(hour => (int)(float.Parse(hour, System.Globalization.CultureInfo.InvariantCulture) * 3600))];
        Assert.That(EnergySlots.At(delays, now, index => index == used), Is.EqualTo(new EnergySlots(open, left, next, isLastUsed)));
    }

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// A row without a piece leaves an empty word, so it still shows in an exact comparison; Words
    /// drops it again.
    /// </summary>
    private static string Sold(IEnumerable<MarketObject> goods) => string.Join(' ', goods.Select(row => row.Weight?.Uid));
}
