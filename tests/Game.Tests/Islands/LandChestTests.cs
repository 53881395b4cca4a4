/*
 * Checks what chests, creatures and currencies on an event island give, when they give it, and
 * that a restart of the game neither loses nor repeats it. A test calls Begin with its map;
 * Restart writes the preferences out, starts the game again and, through Arrive, stands on the
 * same map. Piece objects from before a restart belong to the old game, so Find and LootsOf look
 * them up by obid, on the board and in the save. GiftsOf reads expected numbers from the game's
 * own tables.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

/// <summary>Chests, creatures and what is picked up on an event island.</summary>
public sealed class LandChestTests
{
    private readonly List<string> _tips = [];
    private HolmStage _holm = null!;
    /// <summary>
    /// Kept from Begin, so that Restart can arrive on the same map.
    /// </summary>
    private string[] _map = [];

    private Stage Stage => _holm.Stage;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static List<string> InSave => [.. Saved.datasave.pieces.Values.Select(piece => piece.obid).Order()];

    private static List<string> Discovered => [.. Saved.datasave.collections.Select(entry => entry.obid)];

    private static int Tokens => DataRush.Instance.EventSlot.token;

    [TearDown]
    public void End() => _holm.Dispose();

    [Test]
    public void A_chest_is_rolled_once_and_keeps_what_does_not_fit()
    {
        Begin("....");
        Put("E99_CH2_A", 0, 0);
        // A copy of the roll made when the chest was put down; what falls later is measured
        // against it.
        Dictionary<string, int> rolled = LootsOf("E99_CH2_A");
        Assert.That(rolled.Keys, Is.SubsetOf(["E99_B2", "E99_B3"]));
        Assert.That((rolled.Values.Sum(), Find("E99_CH2_A").ShowsLoot), Is.EqualTo((6, false)));

        OpenByHand("E99_CH2_A");
        Restart();
        // Four tiles, one taken by the chest: three of the six pieces fall and three stay inside,
        // also after the restart. Opening it again on the full board changes nothing and shows one
        // tip.
        Assert.That((InSave.Count, LootsOf("E99_CH2_A").Values.Sum()), Is.EqualTo((4, 3)));
        OpenByHand("E99_CH2_A");
        Assert.That((InSave.Count, LootsOf("E99_CH2_A").Values.Sum(), _tips.Count), Is.EqualTo((4, 3, 1)));

        List<string> fallen = InSave.FindAll(obid => obid != "E99_CH2_A");
        Land.Tiles.All.Skip(1).ToList().ForEach(tile => tile.RemovePiece());
        ((ChestPiece)Find("E99_CH2_A")).OpenChest();
        Restart();
        // What fell first and what is in the save now must add up to the roll, obid by obid; a
        // chest left over would be one obid too many.
        Assert.That(fallen.Concat(InSave).CountBy(obid => obid), Is.EquivalentTo(rolled));
    }

    [Test]
    public void The_preview_shows_pieces_and_the_tile_of_an_emptied_chest_is_free_again()
    {
        Begin(".....");
        _holm.Tap(Put("E99_CH1_B", 0, 0));
        Stage.Run(1);
        Assert.That(Stage.All<ChestItemRow>().Select(row => row.Host.GetAll<Engine.Drawing.Image>().Last().Sprite?.Name), Is.EqualTo(["E99_B2", "E99_B3"]));

        Stage.Click("OpenBtn");
        Stage.Run(2);
        Assert.That((InSave.Count, Land.FindAllEmptyTileData().Count), Is.EqualTo((3, 2)));
    }

    [TestCase("E99_CH1_A", 3, TestName = "a saved chest with nothing known is rolled anew")]
    [TestCase("E_CH1_Special", 0, TestName = "a prize chest is never rolled")]
    public void Unknown_contents_are_left_out(string chest, int held)
    {
        Begin("..");
        // Writes over the saved chest, under its own index and tile, with contents that no piece
        // answers to; the restart has to load this.
        Saved.UpdatePieces(new ChestData(Put(chest, 0, 0).data.pieceType) { objectIndex = Find(chest).data.objectIndex, loots = new() { ["Nonsense"] = 2 } }, TileAt(0, 0).tileIndex);
        Restart();
        Assert.That((LootsOf(chest).Values.Sum(), _holm.Events.Logged("Nonsense")), Is.EqualTo((held, 1)));
    }

    [TestCase("E_CH2_Special", "SK2_PR")]
    [TestCase(ChestData.Final, "CH3_TR")]
    public void A_prize_chest_stays_until_it_has_paid_and_pays_once(string chest, string piece)
    {
        Begin("...");
        int crystals = User.crystal;
        // Two prize chests are opened in a row without a pause. Closing the reward by its mask
        // leads to the progress window, and no second reward follows.
        Put(chest, 0, 0).OpenUI();
        Put("E_CH1_Special", 2, 0).OpenUI();
        Stage.Run(2);
        Stage.Click("UIEventChestRewardPanel/Mask");
        Stage.Run(2);
        Assert.That((Stage.All<UIUnlockProgressPanelLogic>().Count, Stage.All<UIEventChestRewardPanelLogic>().Count), Is.EqualTo((1, 0)));
        Stage.Click("UIUnlockProgressPanel/CloseBtn");
        Stage.Run(1);
        _holm.Tap(Find(chest));
        Stage.Run(2);
        Assert.That(Stage.All<UIEventChestRewardPanelLogic>(), Has.Count.EqualTo(1));
        Restart();
        // Closed without taking: after the restart there are no new crystals, the chest is not
        // marked as opened and both chests still stand.
        Assert.That((User.crystal, LandProgress.IsOpened(chest), InSave.Count), Is.EqualTo((crystals, false, 2)));

        _holm.Tap(Find(chest));
        Stage.Run(2);
        string before = Stage.Text("UnlockedProgress/progress/Text");
        // The progress text is read on both sides of the click, and the restart comes right after
        // it, so the payment must be in the save by then.
        Stage.Click("ContinueBtn");
        Assert.That(Stage.Text("UnlockedProgress/progress/Text"), Is.Not.EqualTo(before));
        Restart();
        Assert.That((User.crystal, LandProgress.IsOpened(chest), InSave.Single()), Is.EqualTo((crystals + EventChangeManager.Instance.GetChestRewards(chest)?["crystal"], true, "E_CH1_Special")));
        _holm.SailHome();
        // The prize also holds a piece for the home, which waits there in a ship's loot, exactly
        // one over all ships.
        Assert.That(DataShip.Instance.GetShipList().Sum(ship => ship.loots.GetValueOrDefault(piece)), Is.EqualTo(1));
    }

    [TestCase("E_CH2_Special")]
    [TestCase(ChestData.Final)]
    public void A_prize_that_is_taken_after_the_end_of_the_event_does_not_count_for_the_next_one(string chest)
    {
        Begin("..");
        int crystals = User.crystal;
        Put(chest, 0, 0).OpenUI();
        Stage.Run(2);
        // The event's data goes while the reward window is still open. The click then pays the
        // crystals, but the opening must not be noted in the new event of the same name.
        DataRush.Instance.ResetData(clearActivity: false, clearEvent: true);
        Stage.Click("ContinueBtn");
        DataRush.Instance.CreateNewActivityTest(Name);
        Assert.That((User.crystal > crystals, LandProgress.IsOpened(chest)), Is.EqualTo((true, false)));
    }

    [TestCase(true, TestName = "the enclosed final chest tells what waits")]
    [TestCase(false, TestName = "so does one under thin fog")]
    public void The_final_chest_out_of_reach(bool isEnclosed)
    {
        Begin("..");
        Piece chest = Put(ChestData.Final, 1, 0);
        if (isEnclosed)
            chest.Tile.SetPurple(true);
        else
            chest.Tile.SetFog(TileFog.Thin);
        _holm.Tap(chest);
        Stage.Run(2);
        Assert.That((Stage.All<UIUnlockProgressPanelLogic>().Count, Stage.All<UICommonInfoLogic>().Count, Stage.All<UIEventChestRewardPanelLogic>().Count), Is.EqualTo((1, 1, 0)));
    }

    [Test]
    public void The_three_ways_of_counting_differ()
    {
        Begin();
        int areas = Land.areaList.Count;
        Saved.ClearArea("Fog 2");
        DataRush.Instance.SetSpecialChestRewardCompleteList("E_CH1_Special");
        Land.CreatePieceById("E_CH2_Special", Land.FindAllEmptyTileData()[0], null, CreatePieceSource.Normal);
        // One area is cleared, one chest is paid and another stands unopened. With 11 areas, for
        // instance, the three fills would be 0.125, 0.175 and about 0.186.
        Assert.That(new[] { LandProgress.OfButton.Fill, LandProgress.OfPanel.Fill, LandProgress.OfChestPanel.Fill },
            Is.EqualTo([0.05f + (0.75f / (areas - 1)), 0.1f + (0.75f / (areas - 1)), 0.05f + (1.5f / areas)]).Within(0.0001f));
    }

    [Test]
    public void The_window_with_boxes_is_held_open_for_a_chest_and_leads_to_a_locked_one()
    {
        Begin("...");
        Piece chest = Put("E_CH3_Special", 2, 0);
        Windows.UnlockHalloweenProgressPanel("E_CH1_Special").Open();
        Stage.Run(2);
        Assert.That(Stage.All<Transform>().Count(shown => shown.Name is "Finish" or "CloseBtn"), Is.EqualTo(1));
        Stage.Run(1.5f);
        Stage.Click("Box3/Question");
        Stage.Run(1);
        Assert.That((chest.isShowArrow, Stage.All<UIUnlockHalloweenProgressPanelLogic>().Count), Is.EqualTo((true, 0)));
    }

    [TestCase(3, 1, 0, TestName = "a merged creature drops its flowers and pays crowns")]
    [TestCase(4, 1, 1, TestName = "the one that comes back drops too, and pays none")]
    public void New_creatures_drop_once(int merged, int raised, int back)
    {
        Begin("......", "......");
        int tokens = Tokens;
        // Marked as not new, so that these add no flowers of their own and those counted below
        // come from the merge.
        for (int x = 0; x < merged - 1; x++)
            Put("E_SP_TA2", x, 0).data.newCreatePiece = false;
        _holm.Drag(Put("E_SP_TA2", 5, 0), TileAt(1, 0));
        Stage.Run(3);
        Restart();
        Stage.Run(2);
        // Four creatures make one E_SP_TA3 and give one E_SP_TA2 back: both drop flowers, but the
        // first alone pays crowns. The count is taken after a restart, which must not make them
        // drop again.
        Assert.That(InSave.Count(obid => obid == "E99_B1"), Is.EqualTo((raised * GiftsOf("E_SP_TA3")) + (back * GiftsOf("E_SP_TA2"))));
        Assert.That((Tokens - tokens, Find("E_SP_TA3").ShowsLoot), Is.EqualTo((RushManager.Instance.GetToken("E_SP_TA3"), false)));
    }

    [TestCase(0.1f, 0, TestName = "killed before the drop, the flowers wait in the bubble")]
    [TestCase(2.5f, 1, TestName = "what does not fit waits in the bubble")]
    public void A_creature_keeps_its_flowers(float secondsUntilKill, int fallen)
    {
        Begin("..");
        Drop("E_SP_TA3");
        Stage.Run(secondsUntilKill);
        // With one free tile beside the creature, a single flower can fall; the bubble for the
        // rest shows up after that drop.
        Assert.That(Find("E_SP_TA3").ShowsLoot, Is.EqualTo(fallen > 0));
        Restart();
        Stage.Run(2);
        // After the restart nothing more falls by itself: the remaining flowers wait in the
        // bubble, and the tap below takes out one.
        Assert.That((InSave.Count - 1, LootsOf("E_SP_TA3").GetValueOrDefault("E99_B1"), Find("E_SP_TA3").ShowsLoot), Is.EqualTo((fallen, GiftsOf("E_SP_TA3") - fallen, true)));

        TileAt(1, 0).RemovePiece();
        _holm.Tap(Find("E_SP_TA3"));
        Assert.That((InSave.Count, LootsOf("E_SP_TA3").GetValueOrDefault("E99_B1")), Is.EqualTo((2, GiftsOf("E_SP_TA3") - fallen - 1)));
    }

    [Test]
    public void A_creature_that_merges_again_at_once_hands_its_flowers_on()
    {
        Begin("......", "......");
        foreach ((string obid, int x) in new[] { ("E_SP_TA2", 0), ("E_SP_TA2", 1), ("E_SP_TA3", 3), ("E_SP_TA3", 4) })
            Put(obid, x, 0);
        // The game's own Drag and a short wait, so that the new E_SP_TA3 goes into the next merge
        // at once. Its E99_B1 must still turn up, beside the gifts of E_SP_TA4.
        _holm.Events.Game.Drag(Put("E_SP_TA2", 2, 1), TileAt(1, 0));
        Stage.Run(0.3f);
        _holm.Drag(Island.Pieces.Single(piece => piece.Tile == TileAt(1, 0)), TileAt(3, 0));
        Stage.Run(2);
        Assert.That((InSave.Count(obid => obid == "E99_B1"), InSave.Count(obid => obid == "E99_B2")), Is.EqualTo((GiftsOf("E_SP_TA3"), GiftsOf("E_SP_TA4"))));
    }

    [TestCase(true, true, false, TestName = "after the last step and the bouquet creatures drop no more")]
    [TestCase(true, false, true, TestName = "without the bouquet they do")]
    [TestCase(false, true, true, TestName = "with steps left they do")]
    public void The_end_of_the_gifts(bool hasAllSteps, bool hasBouquet, bool drops)
    {
        Begin("....");
        // Marks the steps of the current event as rewarded. This and the bouquet together end the
        // gifts; either alone does not.
        if (hasAllSteps)
            DataRush.Instance.EventSlot.stepRewards.AddRange(RushManager.Instance.GetCurrEventData()?.Select(row => new RushStepState { step = row.Step }) ?? []);
        if (hasBouquet)
            Put("E99_B9", 3, 0).ActualUnlockPiece();
        Drop("E_SP_TA2");
        // The gifts are entered with the creature itself, before a flower falls, so no time has to
        // pass here.
        Assert.That(LootsOf("E_SP_TA2").Count > 0, Is.EqualTo(drops));
    }

    [Test]
    public void A_creature_that_arrives_late_drops_after_it_has_landed()
    {
        Begin("....");
        GameManager.Instance.LandLooksDrop(TileAt(0, 0), new Dictionary<string, int> { ["E_SP_TA2"] = 1 }, delay: 1.5f);
        Stage.Run(1.8f);
        // At 1.8 seconds the creature is in the save but has dropped nothing; its flowers have
        // followed by 2.8.
        Assert.That(InSave, Has.Count.EqualTo(1));
        Stage.Run(1);
        Assert.That(InSave, Has.Count.EqualTo(1 + GiftsOf("E_SP_TA2")));
    }

    [Test]
    public void A_creature_out_of_the_fog_drops_nothing()
    {
        Begin();
        AreaObject area = Land.areaList[1];
        Land.UnlockArea(area.Uid);
        TileData tile = Land.GetAllTileDataByAreaId(area.Uid)?[0] ?? throw new InvalidOperationException("The area has no tiles.");
        tile.RemovePiece();
        Land.CreatePieceById("E_SP_TA5", tile, null, CreatePieceSource.Normal);
        int pieces = InSave.Count(obid => obid == "E99_B2");
        Land.ClearFog(area.Uid);
        // Clearing the fog discovers the creature, yet gives it no loot and adds no E99_B2 to the
        // save.
        Assert.That((Discovered.Contains("E_SP_TA5"), LootsOf("E_SP_TA5").Count, InSave.Count(obid => obid == "E99_B2")), Is.EqualTo((true, 0, pieces)));
    }

    [Test]
    public void The_first_creature_at_the_top_is_celebrated_once()
    {
        Begin("..");
        int energy = Energy + UIMaxLevelCompletedLogic.Energy;
        Drop("E_SP_TA8");
        Drop("E_SP_TA8");
        // Two creatures have come, but the energy is paid once, and within the call, before the
        // stage runs and the window shows.
        Assert.That(Energy, Is.EqualTo(energy));
        Stage.Run(2);
        Assert.That(Stage.All<UIMaxLevelCompletedLogic>(), Has.Count.EqualTo(1));
        Restart();
        Assert.That((Energy, UIManager.Instance.IsExistUI(ModuleEnum.UIMaxLevelCompletedLogic)), Is.EqualTo((energy, false)));
    }

    [TestCase("Soft1", false)]
    [TestCase("Mana1", false)]
    [TestCase("Soft2", true)]
    [TestCase("Hard5", true)]
    [TestCase("IslandEnergy1", true)]
    [TestCase("IslandEnergy3", true)]
    [TestCase("Boost_CR", false)]
    public void A_tap_picks_up(string obid, bool isPickedUp)
    {
        Begin("..");
        // One sum for all four currencies, because a piece may pay into any of them.
        int purse = User.coin + User.crystal + User.mana + Energy;
        List<string> announced = [];
        EventDefine.ACTUAL_UNLOCK_PIECE.Listen(piece => announced.Add(piece.obid));
        Drop(obid);
        Stage.Run(1.5f);
        bool isOfTheHolm = obid.StartsWith("Island", StringComparison.Ordinal);
        Assert.That((Discovered.Contains(obid), announced.Contains(obid)), Is.EqualTo((isOfTheHolm, !isOfTheHolm)));

        _holm.Tap(Find(obid));
        Restart();
        int worth = isPickedUp ? PieceManager.Instance.GetPieceById(obid)?.spawnResources.Values.Sum() ?? 0 : 0;
        Assert.That((User.coin + User.crystal + User.mana + Energy - purse, InSave.Count), Is.EqualTo((worth, isPickedUp ? 0 : 1)));
    }

    [TestCase("E99_CH1_A", "E99_CH2_A")]
    [TestCase("E_SP_TA1", "E_SP_TA2")]
    [TestCase("IslandEnergy1", null)]
    public void A_globe_stands_in_for_the_third(string obid, string? merged)
    {
        Begin(".....");
        Put(obid, 0, 0);
        Put(obid, 1, 0);
        _holm.Drag(Put("Boost_CR", 4, 0), TileAt(1, 0));
        // If there is nothing to merge into, all three pieces remain, the globe included.
        Assert.That(InSave, merged is null ? Is.EquivalentTo([obid, obid, "Boost_CR"]) : Does.Contain(merged).And.Not.Contain(obid));
    }

    private static Piece Find(string obid) => Island.Pieces.First(piece => piece.obid == obid);

    /// <summary>
    /// A copy, so that later changes to the piece's loot do not reach it; empty if the piece is not
    /// in the save.
    /// </summary>
    private static Dictionary<string, int> LootsOf(string obid) => new(Saved.GetPieceById(obid)?.loots ?? []);

    private static int GiftsOf(string obid) => PieceManager.Instance.GetPieceSpawnConfig(obid)?.SpawnPieces.Sum(gift => gift.Amount) ?? 0;

    private static void Drop(string obid) => GameManager.Instance.LandLooksDrop(TileAt(0, 0), new Dictionary<string, int> { [obid] = 1 });

    private void Begin(params string[] map)
    {
        (_holm, _map) = (new HolmStage(), map);
        Arrive();
    }

    private void Restart()
    {
        Stage.Frame();
        // The new game reads what has been written out, so changes must be flushed before it
        // starts.
        Preferences.Flush();
        _holm.Events.Restart(at: Stage.Now);
        Arrive();
    }

    private void Arrive()
    {
        _holm.Events.CloseWindows();
        _holm.Stand(_map);
        Stage.All<UIFrameLogic>().Single().SwapEventLand();
        // Tips from the arrival are thrown away, so that a test counts its own. The listener is
        // added on each arrival, since the one from before a restart is heard no more.
        _tips.Clear();
        EventDefine.SHOW_TIP.Listen(_tips.Add);
    }

    private void OpenByHand(string chest)
    {
        _holm.Tap(Find(chest));
        Stage.Run(1);
        Stage.Click("OpenBtn");
        Stage.Run(2);
    }
}
