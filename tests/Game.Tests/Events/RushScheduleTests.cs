/*
 * Feeds the rush calendar with schedules, step tables, clocks and old records from outside, and
 * checks which rush runs, what it pays and which windows it shows. Most tests start an EventStage,
 * write remote entries with KeepRemote while the game is down, and let the next start read them;
 * one goes through a ConfigServer instead. Schedule and OneStep supply sound texts, which the
 * tests for bad input then spoil. Slot is the rush at home and Island the one on an island, and
 * both live in DataRush, so tests compare the two after moving the clock with PlayThrough or
 * Restart.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Events.EventStage;

namespace Game.Tests.Events;

/// <summary>Slots under schedules and tables that come from outside.</summary>
public sealed class RushScheduleTests
{
    private const string Since = "2027-01-09 00:00:00";
    /// <summary>
    /// Midnight at the end of Monday, so a rush with these dates runs at the start of a test, and
    /// PlayThrough to Monday.Date plus one day crosses its end.
    /// </summary>
    private const string Until = "2027-01-12 00:00:00";
    private const string ScheduleKey = FireBaseDefine.RemoteConfigEventConfig;
    private const string StepsKey = FireBaseDefine.RemoteConfigRushActivityConfig;

    /// <summary>
    /// A track of a single step at 3 points, with A2 as its normal and A3 as its premium prize. The
    /// tests for bad tables replace exact pieces of this text, such as "Step":1, so its spelling
    /// and spacing matter.
    /// </summary>
    private const string OneStep = """
        {"Merge":[{"Step":1,"Prices":[{"Amount":3}],"SourceNormalRewards":[{"Currency":"A2","Amount":1}],"NormalRewardsPrice":{"Amount":1},
        "SourcePremiumRewards":[{"Currency":"A3","Amount":1}],"PremiumRewardsPrice":{"Amount":1},"StepRewards":[{"Currency":"Coins","Amount":7}]}]}
        """;

    private static RushDataSave Island => DataRush.Instance.EventSlot;

    /// <summary>
    /// The ending "_event" alone decides the type, and with it whether a rush goes to Island or to
    /// Slot.
    /// </summary>
    internal static string Schedule(params (string Name, string Start, string End)[] events) => Json.Write(new EventConfigList
    {
        on = 1,
        eventList = [.. events.Select(each => new EventConfig
        {
            rushName = each.Name, startTime = each.Start, endTime = each.End, eventType = each.Name.EndsWith("_event", StringComparison.Ordinal) ? DataRush.EventType : DataRush.ActivityType,
        })],
    });

    [Test]
    public void AServerPutsItsRushInTheCalendarsPlaceAndTakesItBack()
    {
        // Declared before the game, so it is disposed after it and can answer for as long as the
        // game exists.
        using var server = new ConfigServer();
        using var game = new EventStage(Monday);
        // The game already runs by now; the address takes effect at the restart inside Publish.
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.json"), Json.Write(new Dictionary<string, string> { ["ConfigHost"] = server.Address }));
        Publish(1, (ScheduleKey, Schedule(("Merge", Since, Until), ("Order", Since, Until))), (StepsKey, OneStep));
        Assert.That((Slot.currentRush, Track.Steps.Count), Is.EqualTo(("Merge", 1)));
        // Pays for the golden key, without which the premium prize A3 would not be owed below.
        DataUser.Instance.UpdateCrystal(1000, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        RushClaims.BuyGoldenKey(Slot);
        Reach(1);

        // The second version has no step table at all, yet the rush must still pay by the single
        // step that it began with.
        Publish(2, (ScheduleKey, """{"on":0}"""));
        Assert.That(InShips, Is.EqualTo(["1 A2", "1 A3"]), "by the steps that it began with, and before any window");
        Assert.That(Slot.HasEvent, Is.False);
        Assert.That(game.Stage.All<TokenButton>(), Is.Empty);
        game.Stage.Run(2);
        Assert.That(game.CloseWindows(), Does.Contain(ModuleEnum.UIShipRewardLogic));
        // On Wednesday the calendar would run Chest, but a schedule that is switched off keeps it
        // out. The unchanged ships show that the prizes are not paid twice.
        game.Restart(at: Monday.AddDays(2));
        Assert.That(InShips, Is.EqualTo(["1 A2", "1 A3"]));
        Assert.That(Slot.HasEvent, Is.False, "the calendar stays out");

        // The version file names the number that is part of the second file's name, so both have
        // to be on the server before the restart.
        void Publish(int version, params (string, string)[] entries)
        {
            server.Files["configs/config_version_2.json"] = $$"""{"base_config":{{version}}}""";
            server.Files[$"configs/base_config_{version}.json"] = RemoteFile(entries);
            game.Restart();
            FirebaseManager.Instance.Init(isRelease: true);
            // Two rounds, because the entries can only be requested once the version has arrived
            // and a frame has handled it.
            for (int i = 0; i < 2; i++)
            {
                WebRequest.WaitForAll();
                game.Stage.Frame();
            }
            // Sends the schedules again, now with the entries just fetched.
            Return();
        }
    }

    /// <summary>
    /// ORDER is replaced by a sound entry. One bad neighbour must not stop it, and however many
    /// dates of that neighbour are bad, one line is logged. A missing list is no error and costs
    /// none.
    /// </summary>
    [TestCase("{\"on\":1,\"eventList\":[{", "", 1, TestName = "a schedule that breaks off")]
    [TestCase("null", "", 1, TestName = "a schedule that is null")]
    [TestCase("{\"on\":1}", "", 0, TestName = "a schedule without a list")]
    [TestCase("{\"on\":1,\"eventList\":[null,{\"rushName\":\"Order\",\"startTime\":\"soon\",\"endTime\":null,\"eventType\":\"Main\"},ORDER]}", "Order", 1, TestName = "dates that are none")]
    [TestCase("{\"on\":1,\"eventList\":[{\"rushName\":\"Chest\",\"startTime\":\"08:00\",\"endTime\":\"9999-12-31\",\"eventType\":\"Main\"},ORDER]}", "Order", 1, TestName = "dates beyond the calendar")]
    public void ABadScheduleCostsOneLine(string schedule, string running, int lines)
    {
        using var game = new EventStage(Monday);
        // Writes a schedule, reads it back and writes its only entry again, which yields the text
        // of one event without the list around it.
        string order = Json.Write(Json.Read<EventConfigList>(Schedule(("Order", Since, Until))).eventList[0]);
        game.Restart(meanwhile: () => KeepRemote((ScheduleKey, schedule.Replace("ORDER", order, StringComparison.Ordinal))));
        // The same schedule is handled a second time here, and the count of lines must not grow.
        Return();
        Assert.That(Slot.currentRush, Is.EqualTo(running));
        Assert.That(game.Logged($"\"{ScheduleKey}\""), Is.EqualTo(lines));
    }

    /// <summary>
    /// Each case breaks one part of OneStep. The whole table is then dropped for the shipped one of
    /// 12 steps, rather than being used in part.
    /// </summary>
    [TestCase("]}", "", TestName = "a table that breaks off")]
    [TestCase("\"Merge\"", "\"MergeMore\"", TestName = "a table with only the letters of the name")]
    [TestCase("[{\"Amount\":3}]", "null", TestName = "a step without a price")]
    [TestCase("\"Step\":1", "\"Step\":2", TestName = "a step out of order")]
    [TestCase("\"A2\"", "\"Dragon\"", TestName = "a prize that is no piece")]
    public void ABadTableGivesWayToTheShippedOne(string sound, string spoilt)
    {
        using var game = new EventStage(Monday);
        game.Restart(meanwhile: () => KeepRemote((ScheduleKey, Schedule(("Merge", Since, Until))), (StepsKey, OneStep.Replace(sound, spoilt, StringComparison.Ordinal))));
        Assert.That((Track.Steps.Count, game.Logged("The steps of")), Is.EqualTo((12, 1)));
        // The next start still has the 12 steps but does not log the complaint again.
        game.Restart();
        Assert.That((Track.Steps.Count, game.Logged("The steps of")), Is.EqualTo((12, 0)));
    }

    /// <summary>
    /// With one step the track is complete after Reach(1). Its key must remain for sale once the
    /// time is up, since the premium prize can still be won by it.
    /// </summary>
    [Test]
    public void AShortTrackThatIsCompleteSellsItsKeyAfterTheEnd()
    {
        using var game = new EventStage(Monday);
        game.Restart(meanwhile: () => KeepRemote((ScheduleKey, Schedule(("Merge", Since, Until))), (StepsKey, OneStep)));
        DataUser.Instance.UpdateCrystal(1000, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        Reach(1);
        game.PlayThrough(Monday.Date.AddDays(1));
        Assert.That(RushClaims.BuyGoldenKey(Slot), Is.EqualTo(RushPurchase.Bought));
    }

    /// <summary>
    /// None of these has a closing window, so nothing may wait for one: the slot must be free for
    /// Merge, which starts at the very moment they end.
    /// </summary>
    [TestCase("Jousting", Since, TestName = "a rush that nobody knows")]
    [TestCase("Atlantis_event", Since, TestName = "an island that nobody knows")]
    [TestCase("Order", "2027-01-11 00:00:00", TestName = "an event of one day")]
    public void WhatHasNoWindowLeavesAtItsEnd(string name, string start)
    {
        using var game = new EventStage(Monday);
        game.Restart(meanwhile: () => KeepRemote((ScheduleKey, Schedule((name, start, Until), ("Merge", Until, "2027-01-15 00:00:00")))));
        // One slot is expected to be empty, so joining both names gives the name of the one rush
        // without asking which slot holds it.
        Assert.That(Slot.currentRush + Island.currentRush, Is.EqualTo(name));
        game.CloseWindows();
        game.PlayThrough(Monday.Date.AddDays(1));
        Assert.That(game.CloseWindows(), Is.EqualTo([ModuleEnum.UIActivityTokenPrepareLogic]));
        Assert.That(Slot.currentRush + Island.currentRush, Is.EqualTo("Merge"));
    }

    [Test]
    public void AClockPutBackEndsTheRushAndPaysIt()
    {
        using var game = new EventStage(Monday.AddDays(2));
        Reach(1);
        // The list is built here and not when it is compared, so it keeps what was owed before the
        // rush is gone.
        IEnumerable<string> prizes = PiecesOf(Track.Unclaimed);
        // 357 days are 51 whole weeks, so it is a Wednesday again, but one on which Gnome runs and
        // not Chest.
        game.Restart(at: Monday.AddDays(2 - 357));
        Return();
        Assert.That(game.Logged("The clock has gone back"), Is.EqualTo(1));
        game.CloseWindows();
        Assert.That(InShips, Is.EqualTo(prizes));
        Assert.That((Slot.currentRush, Slot.token), Is.EqualTo(("Gnome", 0)));
    }

    /// <summary>
    /// Chest ends at midnight before Friday. Five hours further west that moment is 19:00 on
    /// Thursday, and in the five hours left until the local midnight the calendar must not start
    /// Chest again.
    /// </summary>
    [Test]
    public void WhoTravelsWestHasEachRushOnceUntilItsNextTurn()
    {
        using var game = new EventStage(Monday.AddDays(2));
        Reach(1);
        IEnumerable<string> prizes = PiecesOf(Track.Unclaimed);
        game.Restart(at: Monday.AddDays(2).AddHours(-5), meanwhile: () => game.Stage.Zone = TimeZoneInfo.FindSystemTimeZoneById("America/New_York"));
        game.PlayThrough(Monday.Date.AddDays(4).AddHours(-5));
        game.CloseWindows();
        game.Restart();
        Assert.That((Slot.currentRush, Slot.lastRush), Is.EqualTo(("", "Chest")));
        Assert.That(InShips, Is.EqualTo(prizes));

        List<string> next = [];
        // Days after Monday: 4 is Friday with Order, 7 the next Monday with nothing, and 15 the
        // Tuesday two weeks after the first Chest.
        foreach (int day in (int[])[4, 7, 15])
        {
            game.PlayThrough(Monday.Date.AddDays(day));
            game.CloseWindows();
            next.Add(Slot.currentRush);
        }
        Assert.That(next, Is.EqualTo(["Order", "", "Chest"]));
    }

    /// <summary>
    /// The days are added to Wednesday, when Chest runs. The wrong start may lie in another rush,
    /// in a gap or in another turn of Chest; an hour after the first start, with the clock right
    /// again, Chest must still be running.
    /// </summary>
    [TestCase(3, TestName = "A start during the next rush costs no running one")]
    [TestCase(6, TestName = "A start between two rushes costs no running one")]
    [TestCase(14, TestName = "A start during the next turn of the same rush costs no running one")]
    [TestCase(-14, TestName = "A start during its last turn costs no running one")]
    public void AClockThatIsWrongForOneStart(int days)
    {
        using var game = new EventStage(Monday.AddDays(2));
        game.Restart(at: Monday.AddDays(2 + days));
        game.CloseWindows();
        game.Restart(at: Monday.AddDays(2).AddHours(1));
        game.CloseWindows();
        Assert.That((Slot.currentRush, Slot.isActivityIn), Is.EqualTo(("Chest", true)));
    }

    /// <summary>
    /// Chest runs a day longer than the island, so the end of the island can be watched while the
    /// rush at home goes on.
    /// </summary>
    [Test]
    public void AnIslandHasItsOwnTrackButtonAndEnd()
    {
        using var game = new EventStage(Monday);
        game.Restart(meanwhile: () => KeepRemote((ScheduleKey, Schedule(("Chest", Since, "2027-01-13 00:00:00"), (DataRush.TutorialIsland, Since, Until)))));
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UIStoryLogic), "its hosts speak");
        // Set by hand and saved, so that the restart reads it and shows the island's button beside
        // that of Chest.
        Island.isOpenActivityUI = true;
        DataRush.Instance.Save();
        game.Restart();
        Assert.That(game.Stage.All<TokenButton>(), Has.Count.EqualTo(2));
        int ofChests = ConstantsManager.Instance.GetConstantsData("ActivityTokenPassPrise").Split(',')[0].ToInt();
        Assert.That(new[] { Slot, Island }.Select(ConstantsManager.Instance.GetRushGoldPrice), Is.EqualTo([ofChests, 600]));
        // Leaves one sprite at home; it is the one that the last assertion still finds after the
        // island has gone.
        RushManager.Instance.CreateChestActivitySprite(RushManager.FiveTokens, default);

        // On the island a family names the piece, and claimed prizes wait for the way home.
        GameManager.Instance.SwapLand(DataRush.TutorialIsland);
        // The way to the template drops the level, from E99_B6 to Ev_B, while the way back expects
        // a level and keeps it.
        Assert.That(PieceManager.Instance.GetTemplateObidByObid("E99_B6"), Is.EqualTo("Ev_B"));
        Assert.That(PieceManager.Instance.GetObidByTemplateObid("Ev_B6"), Is.EqualTo("E99_B6"));
        RushManager.Instance.GetEventToken("E99_B6", default);
        // Twelve points go to the island alone, which is enough for the claim below to find
        // prizes.
        Assert.That((Island.token, Slot.token), Is.EqualTo((12, 0)));
        int ship = RushClaims.NoShip;
        // The claimed pieces are kept in eventLooks instead of a ship for as long as the player is
        // on the island.
        Assert.That(RushClaims.Claim(Island, ref ship, RushManager.Instance.TrackOf(Island).Unclaimed), Is.Not.Empty.And.EqualTo(Island.eventLooks));
        Assert.That(InShips, Is.Empty);
        GameManager.Instance.SwapLand(GameManager.MainLand);
        game.CloseWindows();

        game.PlayThrough(Monday.Date.AddDays(1).AddMinutes(-5));
        Assert.That(game.CloseWindows(), Is.EqualTo([ModuleEnum.UIExplainLogic]));
        game.PlayThrough(Monday.Date.AddDays(1));
        Assert.That(game.CloseWindows(), Does.Contain(ModuleEnum.UIRushEventIslandActivityLogic));
        Assert.That((Island.currentRush, Island.lastRush, Island.eventLooks.Count), Is.EqualTo(("", DataRush.TutorialIsland, 1)));
        Assert.That(game.Stage.All<UIActivitySprite>(), Has.Count.EqualTo(1), "the rush at home keeps its own");
    }

    /// <summary>
    /// The schedule is off, so the tutorial state alone brings the island. Its start is set a day
    /// back, 86,400 seconds, and its end three days ahead, 259,200; a start four days later is past
    /// that and clears the state.
    /// </summary>
    [Test]
    public void TheTutorialIslandComesEvenWhileTheScheduleIsOff()
    {
        using var game = new EventStage(Monday);
        DataRush.Instance.SetTutorialState(true);
        EventDefine.EVENT_CONFIG.Send("""{"on":0}""");
        Assert.That((Island.currentRush, Utils.SecondsSince(Island.startTime), Utils.SecondsUntil(Island.delayActivityEndTime)), Is.EqualTo((DataRush.TutorialIsland, 86_400, 259_200)));
        game.Restart(at: Monday.AddDays(4));
        Assert.That(DataRush.Instance.GetTutorialState(), Is.False);
    }

    /// <summary>
    /// The points are booked as data only and the game is left directly after, so the next start
    /// has to notice level seven by itself.
    /// </summary>
    [Test]
    public void WhoClosesTheGameWhileThePointsForLevelSevenFlyIsOfferedTheIslandAllTheSame()
    {
        using var game = new EventStage(Monday, level: 6, extras: [EventCalendar.RushExtra, EventCalendar.IslandExtra]);
        DataUser.Instance.UpdateExp(ExpOfLevel(7) - DataUser.Instance.dataUserSave.exp, onlyData: true);
        game.Restart();
        Assert.That(Island.currentRush, Is.EqualTo(DataRush.TutorialIsland));
    }

    /// <summary>
    /// Starts on Thursday and plays through four midnights, up to Monday. What was queued for the
    /// weekend is over by then and must be dropped instead of shown.
    /// </summary>
    [Test]
    public void AGameThatWasLeftOnAnnouncesOnlyWhatStillRuns()
    {
        using var game = new EventStage(Monday.AddDays(3), extras: [EventCalendar.RushExtra, EventCalendar.IslandExtra, EventCalendar.BoostDayExtra]);
        game.CloseWindows();
        // The window of the rush that ends on Friday stays open over the holm and the boost day of the weekend.
        for (int day = 1; day <= 4; day++)
            game.PlayThrough(Monday.Date.AddDays(3 + day));
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UIEnergeticTimeLogic) && UIManager.Instance.IsExistUI(ModuleEnum.UIStoryLogic), "they wait");

        // The second round catches windows that come up only after the first has closed
        // everything.
        List<ModuleEnum> seen = [.. game.CloseWindows(), .. game.CloseWindows()];
        Assert.That(seen.Intersect([ModuleEnum.UIStoryLogic, ModuleEnum.UIEnergeticTimeLogic, ModuleEnum.UIGuideTaskTipLogic]), Is.Empty);
    }

    /// <summary>
    /// An old record holds one slot and its type decides where it goes: an empty type counts as
    /// Main. The null history must become an empty list, and Init writes the record under the new
    /// name at once.
    /// </summary>
    [TestCase("", true)]
    [TestCase("EventIsland", false)]
    public void TheRecordOfOneSlotIsTakenOver(string type, bool isMain)
    {
        // A bare stage without the game's start, so that Init is the first to read the record.
        using var stage = new Engine.Testing.Stage();
        Preferences.Set(DataRush.SaveName, $$"""{"currentRush":"Old","token":9,"eventType":"{{type}}","historyRushs":null}""");
        DataRush.Instance.Init();
        Assert.That((Slot.token, Island.token), Is.EqualTo(isMain ? (9, 0) : (0, 9)));
        Assert.That((Slot.eventType, Island.eventType, Slot.historyRushs.Count), Is.EqualTo(("Main", "EventIsland", 0)));
        Assert.That(Preferences.Get(DataRush.NewSaveName), Does.Contain("Old"));
    }
}
