/*
 * Plays trips between the home island and the event island through the real buttons and checks
 * what may cross over: windows, hints, ships, prizes, workers and the end of the event. SetUp
 * starts a stage with the player at home and its opening windows closed; Visit, SailHome or the
 * Travel helper then move him. A trip needs SecondsOfTrip of simulated time before its result can
 * be read. Prizes for home wait in the event slot's eventLooks while he is away and become a ship
 * when he lands. Tests that restart the game go on with the same saved data.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Events;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class LandTripTests
{
    /// <summary>
    /// The three lists hold the names of screen widgets exactly as the scene spells them, because
    /// Widgets matches them letter by letter.
    /// </summary>
    private static readonly string[] AtHome = ["UserLevel", "Worker", "Energy", "Mana", "Order", "Daily", "Remove", "EventToKen"];
    private static readonly string[] OnHolm = ["EventEnergy", "EventActivityToKen"];
    private static readonly string[] OnBoth = ["Coins", "Crystals", "Collection", "Travel"];

    private HolmStage _holm = null!;

    private Stage Stage => _holm.Stage;

    /// <summary>What draws the player to the travel button.</summary>
    private IEnumerable<string> Marks => new[] { "Travel/RedPoint", "Travel/StateTips", "Travel/effects_UI_Arrowtip" }.Where(IsShown);

    /// <summary>
    /// Looked up at each use, so that a test which restarts the game or begins a new event does not
    /// hold on to an old slot.
    /// </summary>
    private static RushDataSave Slot => DataRush.Instance.EventSlot;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// Sorted text of obid and place, so two snapshots compare equal whatever order the island
    /// lists its pieces in.
    /// </summary>
    private static List<string> MainIsland => [.. BoardStage.Island.Pieces.Select(piece => $"{piece.data.obid} {piece.Transform.Position}").Order()];

    [SetUp]
    public void Begin()
    {
        // The extras switch on greetings and guide hints, which this class needs for its arrows,
        // tips and stories.
        _holm = new HolmStage(GreetingManager.Extra, GuideManager.HintsExtra);
        _holm.Events.CloseWindows();
    }

    [TearDown]
    public void End() => _holm.Dispose();

    [Test]
    public void An_event_begins_with_the_tip_that_leads_through_the_portal_and_the_clouds()
    {
        // Replaces the event that SetUp started, so that its story and its guide tip appear from
        // the beginning.
        DataRush.Instance.ResetData(clearActivity: false, clearEvent: true);
        DataRush.Instance.CreateNewActivityTest(Name);
        Stage.Run(3);
        UIManager.Instance.CloseUI(ModuleEnum.UIStoryLogic);
        Stage.Run(3);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIGuideTaskTipLogic));

        // Queued without a delay just before the click, this window is ready to open at the worst
        // moment: during the trip or over the arrival.
        Windows.MaxLevelTip().Push(delay: 0);
        Click("TravelBtn");
        Assert.That((Stage.All<UIGuideTaskTipLogic>().Count, Stage.All<UILandPortalItem>().Count), Is.EqualTo((0, 3)));
        Assert.That(IsShown("Island2/effects_UI_Arrowtip") && IsShown("Island1/TipsImg"));
        Click("GoBtn");
        Assert.That(IsShown("Event_cloudopen"));
        Stage.Run(5);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIMaxLevelTipLogic), Is.False, "it has waited while he clicked and sailed, and does not hide the arrival");

        Assert.That(IsShown("Event_cloudopen"), Is.False);
        Assert.That((Music.Current, Stage.Text("EventEnergy/Text")), Is.EqualTo(("blossom_holm", "75/75")));
        Assert.That(Reports.Last("island_enter"), Does.Contain(Name));
    }

    [Test]
    public void Ten_trips_leave_home_as_it_was_and_what_became_due_is_done_once()
    {
        // Starts from an island that has been visited and left, so that the first-time arrow does
        // not show up among the marks checked in the loop.
        _holm.Events.Restart(at: EventStage.Monday.AddDays(2));
        _holm.Events.CloseWindows();
        _holm.Visit();
        _holm.SailHome();
        BoardStage.LayOut(("A3", 25, 9), ("CH1_A", 27, 9));
        // The chest's token sprite is the one UIActivitySprite expected at home; it must vanish on
        // the holm and come back once, not pile up.
        BoardStage.PieceAt(27, 9).CreateTokenSprite();
        var house = (UIConstruction)BoardStage.PieceAt(25, 9);
        ((Building)house.data).isBuildingActive = false;
        // The building gets 5 seconds to run and is saved in that state, so it falls due during
        // the first trip. Experience and the number of workers are noted in the same step, before
        // anything is paid.
        house.StartBuilding();
        (house.data.castTime, int exp, int workers) = (5, User.exp, User.worker);
        UIMap.Save(house);
        UIShipLogic.Moor(DataShip.Instance.UpdateShip(new Dictionary<string, int> { ["B2"] = 1 }));
        List<string> before = MainIsland;
        (int paid, string left) = (0, "");
        // Full energy would be a mark that belongs at home.
        Saved.UpdateEnergy(-10, onlyData: false, Define.CurrencyChangeType.UNKNOW);

        for (int trip = 1; trip <= 10; trip++)
        {
            // Raises both kinds of hint right before leaving. The arrow is asked for 60 seconds,
            // long enough to outlast the trip unless leaving removes it.
            EventDefine.ON_SHOW_TRAVEL_RED_TIPS.Send();
            ShopManager.Instance.Island?.ShowTravelArrow(60);
            Travel();
            Assert.That(Marks, Is.Empty, "they spoke of the holm");
            Assert.That(Widgets(), Is.EquivalentTo(OnHolm.Concat(OnBoth)));
            Assert.That((Stage.All<UIShipLogic>().Count, Stage.All<UIActivitySprite>().Count), Is.EqualTo((0, 0)));
            // The same check the other way: a notice about home is sent on the holm and must be
            // gone once he is back.
            NotificationSender.Instance.LandTip.Send("The workers at home are idle.");
            Travel();
            Assert.That(Marks, Is.Empty, "they spoke of home");
            Assert.That(Widgets(), Is.EquivalentTo(AtHome.Concat(OnBoth)));
            Assert.That((Stage.All<UIShipLogic>().Count, Stage.All<UIActivitySprite>().Count, Music.Current, UIManager.Instance.WaitOpenUICount()), Is.EqualTo((1, 1, "quillmere", 0)));
            // The first trip shows what the finished building pays. The total after ten trips must
            // equal it, so a second payment on any later return would be seen.
            if (trip == 1)
                paid = User.exp - exp;
            // Stage.Left is noted after the third trip and compared after the tenth, so whatever
            // it lists must not grow with further trips.
            if (trip == 3)
                left = Stage.Left;
        }

        Assert.That(MainIsland, Is.EqualTo(before));
        Assert.That(((Building)BoardStage.PieceAt(25, 9).data).isBuildingActive);
        Assert.That((User.exp - exp, User.curWorker), Is.EqualTo((paid, workers)));
        Assert.That(paid, Is.Positive);
        Assert.That(Stage.Left, Is.EqualTo(left));
    }

    [Test]
    public void Who_has_been_on_the_holm_is_not_led_there_again()
    {
        _holm.Visit();
        _holm.SailHome();
        Click("TravelBtn");

        // The same arrow is expected in the first test, where the event is new; here one visit is
        // enough to end it.
        Assert.That(IsShown("Island2/effects_UI_Arrowtip"), Is.False);
    }

    [Test]
    public void A_prize_flies_home_with_one_trip_however_he_clicks_and_arrives_by_boat()
    {
        _holm.Visit();
        DataRush.Instance.UpdateToken(10, Slot, onlyData: true);
        Click("EventActivityToKenBtn", "UIActivityItem1/NormalItem/Card", "CloseBtn");
        Assert.That(IsShown("Travel/RedPoint"));
        // Noted before the trip, because landing empties eventLooks into the ship.
        List<string> won = [.. Slot.eventLooks.Select(loot => $"{loot.Value} {loot.Key}").Order()];
        int starts = 0;
        EventDefine.GAME_START.Listen(() => starts++);

        Click("TravelBtn");
        Stage.Find<ShipFlight>("Ship");
        // Stage.Click is used here instead of the Click helper, which would let 1.2 seconds pass
        // after each button. So three inputs arrive while the ship's flight is still under way,
        // and GAME_START may be sent only once.
        Stage.Click("GoBtn");
        Stage.Click("CloseBtn");
        Stage.Find<UILandPortalItem>("Island1").Clicked?.Invoke();
        Assert.That((Stage.All<UILandPortalLogic>().Single().UIIsClose(), Scenes.Active), Is.EqualTo((false, LandManager.Scene)));
        Stage.Run(SecondsOfTrip);

        Assert.That((starts, IsShown("Travel/RedPoint")), Is.EqualTo((1, true)), "The holm's energy is full.");
        // The list must match exactly: one window for the ship's reward and none besides.
        Assert.That(_holm.Events.CloseWindows(), Is.EqualTo([ModuleEnum.UIShipRewardLogic]));
        Assert.That(EventStage.InShips, Is.EquivalentTo(won).And.Not.Empty);
        Assert.That((Stage.All<UIShipLogic>().Count, Slot.eventLooks.Count), Is.EqualTo((1, 0)));
        Assert.That(Reports.Last("island_notification"), Does.Contain("GoButtonClick"));
        Assert.That(Reports.Last("island_enter"), Does.Contain("Home"));
    }

    [Test]
    public void On_the_holm_the_screen_counts_its_energy_and_leads_to_its_shop_and_its_gifts()
    {
        // Marks what stands at home as rewarded, so that the red point can only speak of gifts
        // found on the holm.
        foreach (UIPiece piece in BoardStage.Island.Pieces)
            DataCollection.Instance.GetCollectionById(piece.obid)?.isRewarded = true;
        _holm.Visit();
        EventDefine.COLLECTION_REDPOINT.Send();
        Assert.That((IsShown("Collection/RedPoint"), IsShown("EventEnergy/Refill")), Is.EqualTo((true, false)));

        // Leaves 3 of 75. Three seconds are far below the 180 of one unit, so the count stays at 3
        // while the refill timer appears.
        Saved.UpdateEnergy(-72, onlyData: false, Define.CurrencyChangeType.ISLAND);
        Stage.Run(3);
        Assert.That((Stage.Text("EventEnergy/Text"), Stage.Text("EventEnergy/Refill/Time")), Is.EqualTo(("3/75", Utils.FormatTime(Saved.energyTime))));
        Click("AddEventEnergyBtn");
        Assert.That(_holm.Events.CloseWindows(), Does.Contain(ModuleEnum.UIShopLogic));

        // The arrow is asked for 3 seconds: after 2 it must still be there, after 4 it must be
        // gone.
        ShopManager.Instance.Island?.ShowTravelArrow(3);
        Stage.Run(2);
        Assert.That(IsShown("Travel/effects_UI_Arrowtip"));
        Stage.Run(2);
        Assert.That(IsShown("Travel/effects_UI_Arrowtip"), Is.False);
    }

    [Test]
    public void At_home_the_portal_tells_of_full_event_energy_and_closes_with_the_event()
    {
        _holm.Visit();
        _holm.SailHome();
        Click("TravelBtn");
        Assert.That(Stage.Text("Island2/State/Content"), Is.EqualTo(Texts.Get("tips.island.attention.full.energy.text")));

        // Plays up to the end of the event with the portal still open, which has to close by
        // itself.
        _holm.Events.PlayThrough(Utils.TimeStampToDateTime(Slot.endTime));

        Assert.That(Stage.All<UILandPortalLogic>(), Is.Empty);
    }

    [Test]
    public void Neither_an_arrow_nor_a_notice_of_one_island_comes_along_to_the_other()
    {
        UIFrameLogic screen = Stage.Find<UIFrameLogic>("UIFrame");
        screen.ShowShop();
        // Raised at home and still showing when he leaves; the holm's own guide must not show it.
        screen.EnergyArrow();
        Assert.That(IsShown("effects_UI_Arrowtip"));
        _holm.Visit();
        Assert.That(IsShown("Guide/effects_UI_Arrowtip"), Is.False);

        TileData free = Land.Tiles.All.First(tile => tile is { isGrass: true, Occupant: null, FogStatus: TileFog.None });
        GameManager.Instance.LandLooksDrop(free, new Dictionary<string, int> { ["E_SP_TA8"] = 1 });
        // IsExistUI also accepts a window that is not open yet. It is left unanswered on purpose,
        // so that the trip home has something to discard.
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UIMaxLevelCompletedLogic));
        _holm.SailHome();
        Assert.That(_holm.Events.CloseWindows(), Is.Empty);
        _holm.Visit();
        Assert.That(Stage.Text("EventEnergy/Text"), Is.EqualTo($"{Energy}/75"));
    }

    [TestCase(true, TestName = "the portal arranges the notices of home")]
    [TestCase(false, TestName = "so does the button of the track")]
    public void Notices(bool byPortal)
    {
        _holm.Visit();
        _holm.SailHome();
        BoardStage.LayOut(("OB1_A", 27, 9));
        ((UIObstacle)BoardStage.PieceAt(27, 9)).StartCut();
        // With no free worker at home, the end of the cut is news worth a notice. Its delay is
        // read before he leaves, while the cut has just begun.
        User.curWorker = 0;
        int cut = NotificationManager.Instance.GetRemoveObstacleDelayGaming();

        Click(byPortal ? ["TravelBtn", "GoBtn"] : ["EventToKenBtn", "BtnStart"]);
        // Waits for the longer of the two, since the notice can only be read once he has landed
        // and the cut is done.
        Stage.Run(Math.Max(cut, SecondsOfTrip));
        Assert.That(Stage.Text("StateTips/Text2"), Is.EqualTo(Texts.Get("tips.island.attention.worker.ready")));
        // The delay is asked for again here, because part of the refill has already passed; the
        // extra 31 seconds let the notice come through.
        Stage.Run(NotificationManager.Instance.GetFullEnergyDelay() + 31);
        Assert.That(IsShown("Travel/RedPoint"));

        Click("TravelBtn");
        Assert.That(Stage.Text("State/Content"), Is.EqualTo(Texts.Get("tips.island.attention.full.energy.text")), "It is more urgent.");
        Assert.That(Reports.Last("island_notification"), Does.Contain("GateClick").And.Contain("EnergyFull"));
        Click("GoBtn");
        // Sailing home has to clear the notices, as they spoke of the island he now stands on.
        Assert.That(GameManager.Instance.bubbleTips, Is.Empty);
    }

    [Test]
    public void A_prize_claimed_at_home_just_before_he_sails_waits_at_home()
    {
        DataRush.Instance.UpdateToken(10, Slot, onlyData: true);
        // BtnStart follows the claim directly, so the prize's ship is made just as he leaves. Its
        // window must not follow him to the holm, and the ship has to be at home later.
        Click("EventToKenBtn", "UIActivityItem1/NormalItem/Card", "BtnStart");
        Stage.Run(SecondsOfTrip);
        Assert.That(_holm.Events.CloseWindows(), Does.Not.Contain(ModuleEnum.UIShipRewardLogic));
        _holm.SailHome();
        Assert.That(Stage.All<UIShipLogic>().Count, Is.EqualTo(1));
    }

    [Test]
    public void A_greeting_that_he_sails_away_from_is_not_said_on_the_holm_and_leaves_its_gift_at_home()
    {
        GreetingManager.Instance.Greet(GameTables.Greetings.Rows().First(greeting => greeting.Type > 1));
        // Sails at once, before the greeting had time to open, so its story is still waiting when
        // the scene changes.
        Assert.That(Land.SailTo(Name));
        Stage.Run(SecondsOfTrip);
        Assert.That(_holm.Events.CloseWindows(), Does.Not.Contain(ModuleEnum.UIStoryLogic));
        _holm.SailHome();
        Assert.That(Stage.All<UIShipLogic>().Count, Is.EqualTo(1));
    }

    [Test]
    public void What_windows_pay_on_the_holm_comes_back_with_him_once()
    {
        _holm.Visit();
        new Payout([new("Soft2", 2)]).PayByShip(Define.CurrencyChangeType.ISLAND);
        // This window belongs to the home store but is opened on the holm. Its goods therefore go
        // into eventLooks, and no ship is left holding them.
        Windows.ShipReward(DataShip.Instance.UpdateShip(new Dictionary<string, int> { ["A2"] = 2 }), UIShipRewardLogic.MainStore).Open();
        Stage.Run(1.2f);
        Click("UIShipReward/ContinueBtn");
        Assert.That((IsShown("Travel/RedPoint"), Slot.eventLooks.GetValueOrDefault("A2"), EventStage.InShips.Count()), Is.EqualTo((true, 2, 0)));

        _holm.SailHome();
        Assert.That(_holm.Events.CloseWindows(), Does.Contain(ModuleEnum.UIShipRewardLogic));
        // The direct payment and the window's goods come back together in one ship, and the empty
        // eventLooks shows that a second trip would not bring them again.
        Assert.That((Stage.All<UIShipLogic>().Count, string.Join(", ", EventStage.InShips), Slot.eventLooks.Count), Is.EqualTo((1, "2 A2, 2 Soft2", 0)));
    }

    [Test]
    public void What_comes_for_home_while_he_is_away_is_paid_and_waits_there()
    {
        BoardStage.Island.UnlockArea("Island1");
        BoardStage.Island.ClearFog("Island1");
        _holm.Visit();
        int level = LevelManager.Instance.currentLevel, coins = User.coin;

        // The amount is the distance to the threshold, so he reaches exactly the next level
        // whatever experience he starts with.
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(level + 1) - User.exp, onlyData: false);
        new Payout([new("A2", 3), new("coin", 5), new("Island1", 1)]).Pay(Define.CurrencyChangeType.COMPENSATION);
        Stage.Run(1);

        Assert.That(_holm.Events.CloseWindows(), Does.Contain(ModuleEnum.UILevelUpLogic));
        // More than the 5 coins of the payout, because the new level pays coins as well.
        Assert.That(User.coin, Is.GreaterThan(coins + 5));
        Assert.That(Widgets(), Is.EquivalentTo(OnHolm.Concat(OnBoth)));
        Assert.That(Stage.All<UIShipLogic>(), Is.Empty);
        // Noted again after everything is paid; the trip home may neither add coins nor show the
        // new level a second time.
        coins = User.coin;
        _holm.SailHome();
        Assert.That(_holm.Events.CloseWindows(), Does.Not.Contain(ModuleEnum.UILevelUpLogic));
        Assert.That((Stage.All<UIShipLogic>().Count, User.coin), Is.EqualTo((1, coins)));
        Assert.That(BoardStage.Island.IsEnclosedIslet("Island1"), Is.False);
    }

    [Test]
    public void A_worker_who_digs_at_the_departure_is_free_at_the_return()
    {
        BoardStage.LayOut();
        PieceManager.Instance.FixCreatePieceById("MN_A", BoardStage.TileAt(27, 10), 1);
        ((UIMine)BoardStage.PieceAt(27, 10)).StartMineUnearth();
        // No step here waits for the digging to finish, so the return itself has to settle it and
        // give the worker back.
        _holm.Visit();
        _holm.SailHome();
        Assert.That(User.curWorker, Is.EqualTo(User.worker));
    }

    [Test]
    public void A_friend_at_home_asks_for_something_else_once_his_dish_has_retired()
    {
        BoardStage.LayOut(("NPC_B", 25, 9));
        // ToList copies the orders first, since removing them while walking through the live list
        // would disturb the loop.
        DataGameOrder.Instance.GetOrderList().ToList().ForEach(order => DataGameOrder.Instance.RemoveOrder(order.uid));
        DataGameOrder.Instance.InsertNewOrder("NPC_B", "RC_W");
        _holm.Visit();
        // Level 26 is reached while he is away, so the order for RC_W is outdated by the time home
        // is loaded and has to be exchanged there.
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(26) - User.exp, onlyData: false);
        _holm.SailHome();
        Assert.That(DataGameOrder.Instance.GetOrderByCharacterId("NPC_B"), Has.Property(nameof(GameOrderData.uid)).Not.EqualTo("RC_W"));
        Assert.That(DataGameOrder.Instance.GetOrderCantMake().Select(food => food.id), Has.None.EqualTo("PR_C5"), "which an order pack would sell for money");
    }

    [Test]
    public void The_guide_to_the_extra_worker_does_not_shut_the_holm()
    {
        _holm.Visit();
        DataExtraWorker.Instance.OfferAfterMine(Define.BuildingType.B);
        Stage.Run(2);
        Click("TravelBtn");
        Assert.That(Stage.All<UILandPortalLogic>(), Has.Count.EqualTo(1));
    }

    [TestCase("clock", 1, TestName = "the end comes in mid-drag, and its notice takes him home")]
    [TestCase("clock", 99, TestName = "with every step reached he goes home without a notice")]
    [TestCase("closed", 1, TestName = "the end came while the game was closed")]
    [TestCase("server", 1, TestName = "a server switches the event off under him")]
    public void The_end(string cause, int steps)
    {
        _holm.Visit();
        RushTrack track = RushManager.Instance.TrackOf(Slot);
        // Take stops at the end of the track, so 99 means all its steps. The tokens are then
        // raised to the threshold of the last one reached.
        List<RushObject> reached = [.. track.Steps.Take(steps)];
        DataRush.Instance.UpdateToken(track.ThresholdOf(reached[^1]), Slot, onlyData: false);
        // The restart and the closed windows clear away what the new steps announced, so windows
        // seen later belong to the end of the event.
        _holm.Events.Restart();
        _holm.Events.CloseWindows();
        _holm.Visit();
        DateTime end = Utils.TimeStampToDateTime(Slot.endTime);
        TileData tile = Land.Tiles.All.First(tile => tile is { Occupant.obid: "E99_B1", FogStatus: TileFog.None });
        // Holds a piece in mid-drag while the event ends. The button is released only after the
        // end, when its board may already be gone.
        Stage.Press(BoardStage.ScreenPlace(tile.PiecePlace));
        Stage.MoveTo(BoardStage.ScreenPlace(tile.PiecePlace) + new Vector2(160, 0));

        if (cause == "closed")
            _holm.Events.Restart(at: end.AddHours(1));
        else if (cause == "server")
            RushManager.Instance.EventConfig(Json.Write(new EventConfigList { on = 0 }));
        else
            _holm.Events.PlayThrough(end);
        Stage.Release();
        List<ModuleEnum> seen = [];
        // Windows and trips can follow one another: closing a notice may start the trip home, and
        // the landing may open more. Three rounds of closing and waiting cover that chain.
        for (int i = 0; i < 3; i++)
        {
            seen.AddRange(CloseWindowsBetweenTrips());
            Stage.Run(SecondsOfTrip);
        }

        Assert.That((UIMap.Current != null, IsShown("Travel"), IsShown("Energy")), Is.EqualTo((true, false, true)));
        // Only an end by the clock, with steps still open, explains itself. A restart, a server's
        // switch or a finished track takes him home without that window.
        Assert.That(seen.Contains(ModuleEnum.UIExplainLogic), Is.EqualTo(cause == "clock" && steps == 1));
        _holm.Events.Restart();
        // The prizes were reached but never claimed, so they must lie in the ships at home, and
        // still do after a restart.
        Assert.That(EventStage.InShips, Is.EqualTo(EventStage.PiecesOf(reached.Select(row => new RushPrize(row, false)))));
        Assert.That((Saved.datasave.pieces.Count, Saved.GetAreaList().Count), Is.EqualTo((0, 0)));
        DataRush.Instance.CreateNewActivityTest(Name);
        Assert.That((Energy, Saved.IsNewEventState()), Is.EqualTo((75, true)));
    }

    [Test]
    public void Nothing_on_a_board_whose_event_has_gone_reaches_the_next_one()
    {
        _holm.Visit();
        TileData free = Land.Tiles.All.First(tile => tile is { isGrass: true, Occupant: null, FogStatus: TileFog.None });
        // The end is announced before the data expires, which leaves the player on a board whose
        // event no longer exists.
        RushIsland.AnnounceEnd();
        RushManager.Instance.ActivityExpire(clearActivity: false, clearEvent: true);

        // The piece can still be made on that board, but nothing of it may enter the save, or the
        // next event would begin with it.
        Land.CreatePieceById("E99_B5", free, null, CreatePieceSource.Normal);
        Stage.Run(1);

        Assert.That(Scenes.Active, Is.EqualTo(LandManager.Scene), "He is still reading.");
        Assert.That((Saved.datasave.pieces.Count, Saved.GetAreaList().Count, Saved.datasave.collections.Count), Is.EqualTo((0, 0, 0)));

        DataRush.Instance.CreateNewActivityTest(Name);
        _holm.GoHome();
        _holm.SailToMap("..");
        // Saving has to work again for the new event: after a restart the piece is found on tile
        // 1.
        Put("E99_B2", 1, 0);
        _holm.Events.Restart();
        _holm.SailToMap("..");
        Assert.That(OnBoard, Is.EqualTo(["E99_B2 1"]), "The next event is saved again.");
    }

    [Test]
    public void The_market_closes_with_its_island_and_what_was_bought_waits_there()
    {
        _holm.Visit();
        User.coin = 5000;
        Windows.Shop(ShopTab.EventLand).Open();
        Stage.Run(1);
        Stage.Click("EventLand/Card1/CoinBuyBtn");
        // Switched off right after the purchase, with the shop still open. The goods stay in the
        // holm's own ship list and do not move to the one at home.
        RushManager.Instance.EventConfig(Json.Write(new EventConfigList { on = 0 }));
        Stage.Run(SecondsOfTrip);

        Assert.That((UIMap.Current != null, Stage.All<UIShopLogic>().Count), Is.EqualTo((true, 0)));
        Assert.That((Saved.GetShipList().Count, DataShip.Instance.GetShipList().Count), Is.EqualTo((1, 0)));
    }

    [Test]
    public void The_market_closes_at_the_last_midnight_of_its_island()
    {
        _holm.Visit();
        Windows.Shop(ShopTab.Energy).Open();
        _holm.Events.PlayThrough(Utils.TimeStampToDateTime(Slot.endTime));
        // Unlike a switch by the server, the end by the clock leaves him on the holm at first: the
        // shop closes and the event's own window takes its place.
        Assert.That((Scenes.Active, Stage.All<UIShopLogic>().Count), Is.EqualTo((LandManager.Scene, 0)));
        Stage.Find<UIRushEventIslandActivityLogic>("UIRushEventIslandActivity");
    }

    [Test]
    public void An_event_that_goes_while_he_sets_off_turns_him_back()
    {
        Land.SailTo(Name);
        // SailTo has only begun here, as no time has run yet. The trip must end at home without
        // saving a piece of the event or leaving its loading window behind.
        RushManager.Instance.ActivityClose(Slot);
        Stage.Run(SecondsOfTrip);

        Assert.That((UIMap.Current != null, GameManager.Instance.currentLandName, Saved.datasave.pieces.Count), Is.EqualTo((true, GameManager.MainLand, 0)));
        Assert.That(Stage.All<UIMainLoadingLogic>(), Is.Empty);
    }

    [Test]
    public void A_portal_that_outlasts_its_event_leads_nowhere()
    {
        Click("TravelBtn");
        RushManager.Instance.ActivityClose(Slot);
        Click("GoBtn");
        Stage.Run(SecondsOfTrip);
        Assert.That((GameManager.Instance.currentLandName, Saved.datasave.pieces.Count, Stage.All<UILandPortalLogic>().Count), Is.EqualTo((GameManager.MainLand, 0, 0)));
    }

    [Test]
    public void A_full_holm_keeps_the_rest_in_a_ship_that_can_be_dragged_and_is_there_after_a_restart()
    {
        _holm.Visit();
        // Two more than the free grass tiles can take, so unloading must leave exactly 2 in the
        // ship.
        int room = Island.GetEmptyGrassCount(), ship = Saved.UpdateShip(new Dictionary<string, int> { ["E99_B7"] = room + 2 });
        Land.Moor(ship);
        // Mooring the same ship again must not make a second one; Single further down would fail
        // on two.
        Land.Moor(ship);
        Stage.Run(1);

        Click("RewardBtn");
        Stage.Drag("RewardBtn", Stage.Where("RewardBtn") + new Vector2(300, 120));
        Stage.Run(1);
        Vector2 place = Stage.All<UILandShipLogic>().Single().Transform.Position;
        // Preferences are flushed before the restart, after which the ship has to lie within 1
        // unit of where it was dropped.
        Preferences.Flush();
        _holm.Events.Restart();
        Assert.That(Stage.All<UIShipLogic>(), Is.Empty);
        _holm.Events.CloseWindows();
        _holm.Visit();

        Assert.That(Vector2.Distance(Stage.All<UILandShipLogic>().Single().Transform.Position, place), Is.LessThan(1));
        Assert.That((OnBoard.Count(piece => piece.StartsWith("E99_B7 ", StringComparison.Ordinal)), Saved.GetShipList().Single().loots["E99_B7"]), Is.EqualTo((room, 2)));
        // Frees two tiles for the two pieces left, so that the next click can empty the ship and
        // remove it.
        Land.Tiles.All.Where(tile => tile.Occupant?.obid == "E99_B7").Take(2).ToList().ForEach(tile => tile.RemovePiece());
        // Brings the dragged ship back into view so that its button can be clicked.
        Camera.Main.Transform.Position = place;
        Click("RewardBtn");
        Assert.That((Stage.All<UIShipLogic>().Count, Saved.GetShipList().Count), Is.EqualTo((0, 0)));
    }

    /// <summary>
    /// A day has 86,400 seconds, so the two cases lie 10 seconds on either side of it. The steps
    /// below run for 5 seconds, which keeps the second case above a day to the end.
    /// </summary>
    [TestCase(86_390, 1, TestName = "a cleared area only shows its energy, and calls for the offer of the last day")]
    [TestCase(86_410, 0, TestName = "a day earlier it calls for none")]
    public void Cheer(int secondsLeft, int calls)
    {
        _holm.Visit();
        // Set after the visit, so that the arrival does not already call for the offer.
        Slot.delayActivityEndTime = Utils.GetTimeStamp() + secondsLeft;
        int heard = 0;
        EventDefine.EVENTREMAINDATE.Listen(_ => heard++);
        Land.UnlockArea("Fog 2");
        // Energy is read before ClearFogForReward is called, so the sum is the old balance plus
        // the reward. Opening the window afterwards must not pay it again.
        int energy = Energy + (Land.ClearFogForReward("Fog 2") ?? 0);

        Windows.FogCleared("Fog 2").Open();
        Stage.Run(1);
        Stage.Click("ContinueBtn");
        UIManager.Instance.CloseUI(ModuleEnum.UIFogClearedLogic);
        Stage.Run(4);

        Assert.That((Energy, Stage.Text("EventEnergy/Text"), heard), Is.EqualTo((energy, $"{energy}/75", calls)));
    }

    [TestCase(20, 1, TestName = "arriving on the last day calls for its offer")]
    [TestCase(30, 0, TestName = "arriving earlier calls for none")]
    public void Arrive(int hoursLeft, int calls)
    {
        int heard = 0;
        // Listens before he sails, because the call is expected during the arrival. 20 hours lie
        // within the last day and 30 do not.
        EventDefine.EVENTREMAINDATE.Listen(_ => heard++);
        Slot.delayActivityEndTime = Utils.GetTimeStamp() + (hoursLeft * 3600);
        Assert.That(Land.SailTo(Name));
        Stage.Run(SecondsOfTrip);
        Assert.That((Stage.All<UIMainLoadingLogic>().Count, heard), Is.EqualTo((0, calls)));
    }

    private bool IsShown(string path)
    {
        // Only the first and last names of a path count: the last is the object and the first its
        // direct parent. "Travel/RedPoint" thus differs from "Collection/RedPoint", while a single
        // name matches anywhere.
        string[] names = path.Split('/');
        return Stage.All<Transform>().Any(shown => shown.Name == names[^1] && (names.Length == 1 || (shown.Parent != null && shown.Parent.Name == names[0])));
    }

    private IEnumerable<string> Widgets()
    {
        // Reads the names under the main screen only, then keeps those in the three lists; a
        // widget missing from the lists would go unnoticed.
        HashSet<string> shown = [.. Stage.Find<UIFrameLogic>("UIFrame").Host.GetAll<Transform>().Select(widget => widget.Name)];
        return AtHome.Concat(OnHolm).Concat(OnBoth).Where(shown.Contains);
    }

    /// <summary>One window after the other, until none is left or a loading window covers them.</summary>
    private List<ModuleEnum> CloseWindowsBetweenTrips() => _holm.Events.CloseWindows(until: () => Stage.All<UIMainLoadingLogic>().Count > 0);

    private void Travel()
    {
        // The same two buttons work on both islands, so one call goes to the other side and a
        // second one returns.
        Click("TravelBtn", "GoBtn");
        Stage.Run(SecondsOfTrip);
    }

    private void Click(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            Stage.Click(button);
            // Gives the window that a button opens time to appear before the next button in the
            // list is looked for.
            Stage.Run(1.2f);
        }
    }
}
