/*
 * Runs seasons through real starts of the game at chosen dates. Specials on the island give
 * sprites, here called suns, whose tokens pay for clearing one foggy cell after another, while a
 * quest asks for the next special. Begin creates the stage with an empty board; Drop, Collect and
 * ClearCell then play one step each, and the static properties read the outcome from the save and
 * the managers. Tests move between dates by restarting or by playing through, because beginning,
 * ending and returning of a season are decided by the clock. The stage is held in _events and
 * removed after each test.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Events;

/// <summary>Seasons through the real start: their tokens, quest, cells and window.</summary>
public sealed class SeasonTests
{
    private const int X = 27;
    private const int Y = 11;

    /// <summary>A Saturday of "SeasonC", with the rush "Merge".</summary>
    private static readonly DateTime InWinter = new(2026, 12, 26, 9, 0, 0);

    /// <summary>
    /// The midnight at which "SeasonC" ends. From here to SpringStart no season runs, and then
    /// "SeasonD" begins.
    /// </summary>
    private static readonly DateTime WinterEnd = new(2027, 1, 11);
    private static readonly DateTime SpringStart = new(2027, 3, 20);

    private EventStage? _events;

    /// <summary>
    /// Turns a forgotten Begin into a clear message, while End can still clean up after a test that
    /// never began.
    /// </summary>
    private EventStage Events => _events ?? throw new InvalidOperationException("The test has not begun.");

    private static SeasonDataSave Season => DataSeason.Instance.datasave;

    /// <summary>
    /// A fresh copy on each call, so a sun taken from it stays valid as a value after the manager
    /// has dropped it from its own list.
    /// </summary>
    private static List<UIActivitySprite> Suns => [.. SeasonManager.Instance.rushActivitySpriteList.Shown];

    /// <summary>
    /// The id of the special that the quest wants now, or null if there is no quest.
    /// </summary>
    private static string? Asked => DataQuest.Instance.GetByQuestId(SeasonQuest.Id)?.Quest().pieceObid;

    private static IEnumerable<string> Baskets => MarketManager.Instance.GetMainSpecial().Where(row => row.IsFreeChest && row.Obid != "CH_Free").Select(row => row.Obid);

    /// <summary>
    /// Throws unless exactly one badge has an id. When none is expected, the tests ask
    /// Island.SeasonBadge instead.
    /// </summary>
    private UIFogUnlockSingle Badge => Events.Stage.All<UIFogUnlockSingle>().Single(badge => badge.uid.Length > 0);

    /// <summary>
    /// Counts specials and not marks: one with several active suns among its children counts once.
    /// </summary>
    private int Marks => Events.Stage.All<UISpecial>().Count(special => special.Transform.Children.Any(child => child.Active && child.Name.Contains("season_sun", StringComparison.Ordinal)));

    [TearDown]
    public void End()
    {
        _events?.Dispose();
        _events = null;
    }

    [Test]
    public void AFirstSeasonLeadsFromTheChestOfARushToTheChestOfTheMarketAndTheNextOneGoesOnFromThere()
    {
        Begin(InWinter, EventCalendar.RushExtra);
        // Its lesson would hold back all windows.
        DataQuest.Instance.CreateQuest(QuestFinder.MarketChest, 1);
        // Calls the quest of the market rewarded, which keeps its lesson from starting.
        DataQuest.Instance.SetQuestState(QuestFinder.MarketChest, QuestStatus.Rewarded);
        Events.Stage.Extras = [EventCalendar.SeasonExtra, EventCalendar.RushExtra, StoryManager.Extra];
        Events.Restart();
        // The season already runs, but until the first token its window, its badge and its free
        // chest all stay away.
        Assert.That(Events.CloseWindows(), Has.No.Member(ModuleEnum.UISeasonInfoLogic));
        Assert.That((Season.currSeason, Island.SeasonBadge), Is.EqualTo(("SeasonC", (UIFogUnlockSingle?)null)));
        Assert.That(Baskets, Is.Empty);
        // Taken from the track itself, so the test follows the prize wherever it stands among the
        // steps.
        string basket = EventStage.Track.Steps.SelectMany(row => new RushPrize(row, false).Pieces).First(piece => piece.Currency.StartsWith("SN_CH", StringComparison.Ordinal)).Currency;

        LayOut((basket, X, Y));
        ((UIChest)PieceAt(X, Y)).OpenChest();
        Events.Stage.Run(1);
        // The arrow belongs on the first sun alone. Not.Empty is needed, since with no suns two
        // empty lists would be equal.
        Assert.That(Suns.Select(sun => sun.isShowArrow), Is.EqualTo(Suns.Select((_, i) => i == 0)).And.Not.Empty);
        Assert.That(Badge.uid, Is.EqualTo("Mist 1"));
        var told = new List<string?>();
        EventDefine.STORY_FINISHED.Listen(told.Add);
        Assert.That(Events.CloseWindows(), Is.SupersetOf([ModuleEnum.UITaskCompletedLogic, ModuleEnum.UITaskNewLogic]));
        Assert.That(told, Has.Member("Story_1053"));
        // The chest has delivered what the first row of the quest wanted, so the quest has moved
        // on to the second.
        Assert.That((Season.QuestIndex, Asked), Is.EqualTo((1, "SN_C3")));

        // Collects from the end of the list and drops another special whenever the suns run out,
        // until the badge can be paid.
        while (Season.token < Badge.Price)
        {
            if (Suns.Count == 0)
                Drop("SN_A2");
            Collect(Suns[^1]);
        }
        // What remains after the first cell is paid. With a price of 10 and 12 tokens it would be
        // 2, and the next season has to start with just that.
        int left = Season.token - MapManager.Instance.seaAreas[0].unlockMistMana;
        ClearCell();
        // Clearing the first cell opens the window that was held back, once, and brings the free
        // chest of the season to the market.
        Assert.That(Events.CloseWindows().Count(window => window == ModuleEnum.UISeasonInfoLogic), Is.EqualTo(1));
        Assert.That(Baskets, Is.EqualTo(["SN_CH_C_Free"]));
        Assert.That((Season.QuestIndex, Season.EventGameInPrograss), Is.EqualTo((1, "SeasonA")));

        Drop("SN_C2");
        // These suns are not collected: they must vanish with the season and be there again in the
        // next one.
        int suns = Suns.Count;
        Events.Restart(at: WinterEnd.AddDays(1));
        Assert.That((Season.currSeason, Suns.Count, Asked), Is.EqualTo(("", 0, (string?)null)));
        Assert.That(Baskets, Is.Empty);
        Events.CloseWindows();

        // Tokens, suns and cleared cells outlive the pause. The badge stands at the second cell,
        // and the free chest is the one of the new season.
        Events.Restart(at: SpringStart.AddHours(9));
        Assert.That(Events.CloseWindows(), Has.Member(ModuleEnum.UISeasonInfoLogic));
        Assert.That((Season.token, Suns.Count, Badge.uid, Texts.Get(SeasonManager.TitleKey)), Is.EqualTo((left, suns, "Mist 2", "Blossom Feast")));
        Assert.That(CellTile(0), Has.Property("FogStatus").EqualTo(TileFog.None).And.Property("IsAvailable").True);
        Assert.That(Baskets, Is.EqualTo(["SN_CH_D_Free"]));
    }

    [Test]
    public void TheQuestPaysEachRowOnceForItsOwnSpecialAlsoOverAKillAndThenIsGone()
    {
        Begin(InWinter);
        // The first piece of the chain starts no quest; the second does, and fulfils the first row
        // at the same time.
        Drop("SN_C1");
        Assert.That(Asked, Is.Null);
        Drop("SN_C2");
        foreach ((int index, SeasonManager.Season row) in SeasonManager.Instance.Seasons.Index())
        {
            if (index > 0)
            {
                // Row 1 wants SN_C3: the piece below it, SN_C2, and the equally high SN_A3 of
                // another chain must not count.
                LayOut(($"SN_C{index + 1}", X, Y), ($"SN_A{index + 2}", X - 1, Y));
                Assert.That(DataQuest.Instance.CheckQuestState(SeasonQuest.Id), Is.EqualTo(QuestStatus.Doing));
                LayOut(($"SN_C{index + 2}", X, Y));
            }
            Assert.That(DataQuest.Instance.CheckQuestState(SeasonQuest.Id), Is.EqualTo(QuestStatus.Claimable));
            // One restart between reaching and claiming, to see that a claimable row survives it.
            if (index == 2)
                Events.Restart();
            (Define.Currency currency, int amount) = row.Rewards.Single();
            int before = Owned(currency);
            // Closing the window of the finished quest is what pays, so the balance is taken just
            // before.
            Windows.TaskCompleted(SeasonQuest.Id).Open();
            Events.CloseWindows();
            Assert.That(Owned(currency) - before, Is.EqualTo(amount), $"row {index}");
        }
        // After the last row another special must not begin the quest again.
        Drop("SN_B2");
        Assert.That(Asked, Is.Null);

        // Reads the balance of the reward's currency; whatever is neither coins nor gems is looked
        // up as energy.
        static int Owned(Define.Currency currency) => currency switch
        {
            Define.Currency.COIN => DataUser.Instance.dataUserSave.coin,
            Define.Currency.CRYSTAL => DataUser.Instance.dataUserSave.crystal,
            _ => DataUser.Instance.dataUserSave.curEnergy,
        };
    }

    [Test]
    public void WhatWasToBeSaidAboutTheQuestGoesWithItsSeason()
    {
        Begin(InWinter);
        Events.Stage.Extras = [EventCalendar.SeasonExtra, StoryManager.Extra];
        // Calls LooksDrop itself and not Drop, because Drop would run time and the story must
        // still be waiting when the season is switched off.
        GameManager.Instance.LooksDrop(TileAt(X, Y), new Dictionary<string, int> { ["SN_C2"] = 1 }, CreatePieceSource.OpenChest);
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UIStoryLogic));
        EventDefine.SEASON_EVENT_CONFIG.Send("""{"on":0}""");
        Assert.That(Events.CloseWindows(), Is.Empty);
    }

    [Test]
    public void ASpecialThatTheCodexKnowsBeginsNoQuest()
    {
        // Five days before the season starts on 21 December: the special becomes known, yet gives
        // no sun.
        Begin(InWinter.AddDays(-10));
        Drop("SN_C2");
        Assert.That(Season.activitySpriteDataList, Is.Empty);
        Events.Restart(at: InWinter);
        Drop("SN_C2");
        // Within the season the same special pays its sun, but the quest stays away since its
        // first row would be nothing new.
        Assert.That((Suns.Count, Asked), Is.EqualTo((1, (string?)null)));
    }

    [Test]
    public void MergingAndBuildingLeaveOneSpriteEachAlsoOvernight()
    {
        Begin(InWinter);
        // The third SN_C1 stands apart until it is dragged. SN_C3 and SN_B5 still have to be
        // built, and they carry the two marks counted below.
        LayOut(("SN_C1", X - 1, Y), ("SN_C1", X, Y), ("SN_C1", X - 3, Y), ("SN_C3", X, Y - 2), ("SN_B5", X - 2, Y - 2));
        Events.Game.Drag(X - 3, Y, X, Y);
        Events.Stage.Run(1);
        Assert.That(Marks, Is.EqualTo(2));
        ((UISpecial)PieceAt(X, Y - 2)).StartBuilding();
        ((UISpecial)PieceAt(X, Y - 2)).BuildingFinished();
        ((UISpecial)PieceAt(X - 2, Y - 2)).StartBuilding();
        Events.Restart();
        // One sun comes from the merge and one from the finished SN_C3; the mark that is left
        // belongs to SN_B5, which is still being built.
        Assert.That((Suns.Count, Marks), Is.EqualTo((2, 1)));

        // SN_B5 is finished while the game is closed and adds its sun at the start, with no second
        // one for the other two.
        Events.Restart(at: InWinter.AddDays(1));
        EventStage.Return();
        Events.Stage.Run(1);
        Assert.That(Events.Stage.All<UIActivitySprite>().Select(sun => sun.obid), Is.EquivalentTo(["SN_C2", "SN_C3", "SN_B5"]));
        Assert.That(Marks, Is.Zero);
    }

    [Test]
    public void AKillLosesNeitherASpriteThatIsJumpingNorTokensThatAreFlying()
    {
        Begin(InWinter);
        Island.RandomCreatePiece("SN_C3");
        // No time has run since the piece was created, so its sun has not landed when the game is
        // killed.
        Events.Restart();
        Collect(Suns.Single());
        Events.Restart();
        Assert.That((Season.token, Suns.Count), Is.EqualTo((SeasonManager.Instance.GetToken("SN_C3"), 0)));
        // Without this, a special worth zero tokens would let the check above pass.
        Assert.That(Season.token, Is.Positive);
    }

    [Test]
    public void AllCellsCanBeClearedAndTheLastOneIsPaidByATrade()
    {
        Begin(InWinter);
        LayOut(("SN_C3", X - 2, Y), ("SN_A2", X, Y));
        Drop("SN_C2");
        // The last cell is left out, as it is paid by a trade and not with tokens.
        foreach (SeasionArea cell in MapManager.Instance.seaAreas.SkipLast(1))
        {
            Assert.That((Badge.uid, Marks), Is.EqualTo((cell.areaId, 1)));
            // One token below the price must not be enough and the next one must. This works only
            // if each cell uses up its tokens entirely, so that the next round starts from zero.
            DataSeason.Instance.UpdateToken(cell.unlockMistMana - 1, onlyData: false);
            Assert.That(Badge.IsOffering, Is.False);
            DataSeason.Instance.UpdateToken(1, onlyData: false);
            ClearCell();
            Events.CloseWindows();
        }
        Drop("SN_C4");
        // With just the traded cell left, tokens have no use: SN_C4 adds no sun to the one of
        // SN_C2, and the mark of SN_C3 is gone.
        Assert.That((Suns.Count, Marks), Is.EqualTo((1, 0)));

        // Brings SN_A2 into view, so that the tap selects it and its panel offers the trade.
        Camera.Main.Transform.Position = TileAt(X, Y).Transform.Position;
        Events.Game.Tap(X, Y);
        Events.Stage.Run(1);
        Events.Stage.Click("SellBtn");
        ClearCell();
        Events.Restart();
        Assert.That((Season.token, Island.SeasonBadge), Is.EqualTo((0, (UIFogUnlockSingle?)null)));
        // Each cell must hold its own piece, usable; a missing or locked one becomes null and
        // breaks the comparison.
        Assert.That(MapManager.Instance.seaAreas.Select((_, i) => CellTile(i).Piece is { data.IsAvailable: true } piece ? piece.obid : null),
            Is.EqualTo(MapManager.Instance.seaAreas.Select(cell => cell.piece)));
    }

    [Test]
    public void ACellThatTheSaveCallsClearedLosesItsFogAndGetsItsPieceOnce()
    {
        Begin(InWinter);
        // Changes the save alone, so the tile still has its fog, as after a kill between saving
        // and clearing.
        DataSeason.Instance.ClearArea(MapManager.Instance.seaAreas[0].areaId);
        int cleared = 0;
        EventDefine.FOG_CLEARED.Listen(_ => cleared++);
        // Checking twice must clear the fog and create the piece once, which the counter of the
        // event shows.
        for (int i = 0; i < 2; i++)
            MapManager.Instance.CheckSeasonUnlockFogCondition();
        Assert.That((CellTile(0).FogStatus, CellTile(0).Piece is { data.IsAvailable: true } piece ? piece.obid : null, cleared), Is.EqualTo((TileFog.None, MapManager.Instance.seaAreas[0].piece, 1)));
        Assert.That(CellTile(1).FogStatus, Is.EqualTo(TileFog.Thick));
    }

    [TestCase(false, TestName = "a tap on the fog of the cell leads to a sprite or else to a special")]
    [TestCase(true, TestName = "so does the quest")]
    public void LookingForTokens(bool isByQuest)
    {
        Begin(InWinter);
        // Two suns: one is collected at once, the other is there for the first search to find.
        Drop("SN_C2");
        Drop("SN_C2");
        Collect(Suns[0]);
        Look();
        Assert.That(Suns.Single().isShowArrow);
        Collect(Suns[0]);
        Look();
        // With no sun left, the search has to point to a special that could still give one.
        Assert.That(Island.GetAllSpecialPieces().Exists(special => special.isShowArrow));

        // Searches either through the button in the quest window or by pressing the fog of the
        // first cell, for which the camera has to move there first.
        void Look()
        {
            if (isByQuest)
                Windows.TaskMainInfo(new QuestData { questId = SeasonQuest.Id, targetValue = 1 }).Open();
            else
                Camera.Main.Transform.Position = CellTile(0).Transform.Position;
            Events.Stage.Run(1);
            if (isByQuest)
            {
                Events.Stage.Click("SeasonFindBtn");
            }
            else
            {
                Events.Stage.Press(ScreenPlace(CellTile(0).Transform.Position));
                Events.Stage.Release();
            }
            Events.Stage.Run(2);
        }
    }

    [Test]
    public void AGameLeftRunningAnnouncesRecallsAndEndsASeasonEachOnce()
    {
        DateTime start = WinterEnd.AddDays(-21);
        Begin(start.AddHours(-1));
        // Marks the first visit as done; until then the window of the season is held back.
        DataSeason.Instance.SetIsFirstOpenActivityUI(false);
        var days = new List<int>();
        // The season lasts 21 days, and its window is due at the start, with ten days left on day
        // 11 and with five left on day 16. The days around these must stay quiet.
        foreach (int day in (int[])[0, 1, 10, 11, 12, 15, 16, 17])
        {
            Events.PlayThrough(start.AddDays(day));
            days.AddRange(Events.CloseWindows().Where(window => window == ModuleEnum.UISeasonInfoLogic).Select(_ => day));
        }
        Assert.That(days, Is.EqualTo([0, 11, 16]));

        LayOut(("SN_C3", X, Y));
        Drop("SN_C2");
        Windows.SeasonInfo().Open();
        // The window is open when the season ends two seconds later, and it has to close by
        // itself.
        Events.Stage.Sleep(WinterEnd.AddSeconds(-2) - Events.Stage.Now);
        Events.Stage.Run(3.5f);
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UISeasonInfoLogic), Is.False);
        Assert.That((Season.currSeason, Season.EventGameInPrograss, Events.Stage.All<UIActivitySprite>().Count, Marks, Asked), Is.EqualTo(("", "", 0, 0, (string?)null)));
    }

    [Test]
    public void WhoeverComesInTheLastDaysGetsOneWindow()
    {
        Begin(InWinter.AddDays(-10));
        DataSeason.Instance.SetIsFirstOpenActivityUI(false);
        // Day 19 lies past all three announcements, yet they may not pile up: one window comes,
        // and a restart does not repeat it.
        Events.Restart(at: WinterEnd.AddDays(-2));
        Assert.That(Events.CloseWindows(), Is.EqualTo([ModuleEnum.UISeasonInfoLogic]));
        Events.Restart();
        Assert.That(Events.CloseWindows(), Is.Empty);
    }

    [Test]
    public void ASeasonThatIsSwitchedOffLeavesTheRushAloneAndStaysAway()
    {
        Begin(InWinter, EventCalendar.RushExtra);
        Drop("SN_C2");
        // A sprite of the rush lies beside the one of the season, to show that clearing away the
        // season spares it.
        RushManager.Instance.CreateMergeActivitySprite(RushManager.FiveTokens, TileAt(X, Y).PiecePlace);
        EventDefine.SEASON_EVENT_CONFIG.Send("""{"on":0}""");
        Events.Stage.Frame();
        Assert.That(Events.Stage.All<UIActivitySprite>().Select(sprite => sprite.obid), Is.EqualTo([RushManager.FiveTokens]));
        Events.Restart();
        // The sun is hidden but stays in the save, so it can return with a later season.
        Assert.That((Season.currSeason, Season.activitySpriteDataList.Count, Asked), Is.EqualTo(("", 1, (string?)null)));
    }

    /// <summary>
    /// A month back is 26 November, when no season runs. A year back is the same day of an earlier
    /// winter, so "SeasonC" runs with another end.
    /// </summary>
    [TestCase(30, "", TestName = "A season is back after a clock that was a month behind")]
    [TestCase(365, "SeasonC", TestName = "A season is back after a clock that was a year behind")]
    public void AWrongClock(int daysBehind, string meanwhile)
    {
        Begin(InWinter);
        Drop("SN_C2");
        Events.Restart(at: InWinter.AddDays(-daysBehind));
        EventStage.Return();
        Events.Stage.Run(1);
        Assert.That((Events.Logged("clock has gone back"), Season.currSeason), Is.EqualTo((1, meanwhile)));

        Events.Restart(at: InWinter.AddHours(1));
        // The end date tells the right season from the same one a year earlier, and the sun must
        // have survived the detour.
        Assert.That((Season.currSeason, Utils.TimeStampToDateTime(Season.endTime), Suns.Count), Is.EqualTo(("SeasonC", WinterEnd, 1)));
    }

    [TestCase(30, TestName = "A season is back after a clock that was a month ahead")]
    [TestCase(365, TestName = "A season is back after a clock that was a year ahead")]
    public void AClockThatWasAhead(int days)
    {
        Begin(InWinter);
        // A month ahead the season is over, and a year ahead the next "SeasonC" runs. Neither may
        // keep this one from returning with its own end.
        Events.Restart(at: InWinter.AddDays(days));
        Events.Restart(at: InWinter.AddHours(1));
        Assert.That((Season.currSeason, Utils.TimeStampToDateTime(Season.endTime)), Is.EqualTo(("SeasonC", WinterEnd)));
    }

    [Test]
    public void WhoTravelsWestHasEachSeasonOnce()
    {
        Begin(WinterEnd.AddHours(-1));
        Events.PlayThrough(WinterEnd);
        // The zone changes while the game is closed, so the next start finds it; the season that
        // has just ended must not begin again.
        Events.Restart(at: WinterEnd.AddHours(1), meanwhile: () => Events.Stage.Zone = TimeZoneInfo.FindSystemTimeZoneById("America/New_York"));
        Assert.That(Season.currSeason, Is.Empty);
        Events.Restart(at: SpringStart.AddHours(1));
        Assert.That(Season.currSeason, Is.EqualTo("SeasonD"));
    }

    /// <summary>
    /// The schedules are cut off, name a season that does not exist, or have a start that is no
    /// date. Each must cost one line in the log and leave the game without a season.
    /// </summary>
    [TestCase("{\"on\":", TestName = "A broken schedule of seasons")]
    [TestCase("""{"on":1,"eventList":[{"rushName":"SeasonX","startTime":"2026-12-01","endTime":"2027-01-01"}]}""", TestName = "An unknown season")]
    [TestCase("""{"on":1,"eventList":[{"rushName":"SeasonA","startTime":"soon","endTime":"2027-01-01"}]}""", TestName = "A season without a date")]
    public void BadInputIsOneLineAndNoSeason(string schedule)
    {
        // Begins before the season, so that none is running yet when the bad schedule is read.
        Begin(InWinter.AddDays(-10));
        Events.Restart(at: InWinter, () => EventStage.KeepRemote((FireBaseDefine.RemoteConfigSeasonConfig, schedule)));
        EventStage.Return();
        Events.Stage.Run(1);
        Assert.That((Events.Logged($"\"{FireBaseDefine.RemoteConfigSeasonConfig}\""), Season.currSeason), Is.EqualTo((1, "")));
    }

    [Test]
    public void TheSeasonBeginsWithItsLevel()
    {
        // Creates the stage without Begin, because the player has to be one level too low for a
        // season at first.
        _events = new EventStage(InWinter, RushManager.FirstLevel - 1, [EventCalendar.SeasonExtra]);
        Assert.That(Season.currSeason, Is.Empty);
        // UpdateExp takes a difference, which here brings the player exactly to the needed level.
        DataUser.Instance.UpdateExp(ExpOfLevel(RushManager.FirstLevel) - DataUser.Instance.dataUserSave.exp, onlyData: false);
        Events.CloseWindows();
        Assert.That(SeasonManager.Instance.IsActiveSeason() && DataSeason.Instance.IsActivityIn());
    }

    [Test]
    public void AWeekThatBeginsOvernightHasTheChestOfTheSeason()
    {
        Begin(InWinter);
        Drop("SN_C2");
        // Two days after this Saturday a new week of quests starts, and the game is closed when it
        // does.
        Events.Restart(at: InWinter.AddDays(2));
        Assert.That(QuestWeeklyManager.Instance.GetWeeklyStep(QuestWeeklyManager.Template)[3].Rewards[0].Currency, Is.EqualTo("SN_CH1_C"));
    }

    [Test]
    public void UntilTheFirstCellAChestOfASeasonHoldsASpecialThatPays()
    {
        Begin(InWinter);
        LayOut(("SN_CH_C_Free", X, Y));
        Assert.That(PieceAt(X, Y).isShowArrow);
        Events.Restart();
        Assert.That(PieceAt(X, Y).data.loots, Does.ContainKey("SN_A2"));
        // The chest already holds its extra special, so reaching the level again must not put in a
        // second.
        EventDefine.LEVEL_UP.Send(RushManager.FirstLevel);
        Events.Stage.Run(1);
        Assert.That(PieceAt(X, Y).data.loots.GetValueOrDefault("SN_A2"), Is.EqualTo(1));
        // Once the first visit is done, a newly created chest comes without the extra special.
        DataSeason.Instance.SetIsFirstOpenActivityUI(false);
        LayOut(("SN_CH_C_Free", X, Y));
        Assert.That(PieceAt(X, Y).data.loots, Does.Not.ContainKey("SN_A2"));
    }

    /// <summary>
    /// Finds the tile by the id of its area; Single demands that an area has exactly one tile.
    /// </summary>
    private static UIGrass CellTile(int index) => Island.grassList.Single(tile => tile.data.areaId == MapManager.Instance.seaAreas[index].areaId);

    private void Begin(DateTime now, params string[] extras)
    {
        // The season is switched on in each stage; a test that needs a rush as well passes it as
        // an extra.
        _events = new EventStage(now, extras: [EventCalendar.SeasonExtra, .. extras]);
        LayOut();
    }

    /// <summary>
    /// Lets a piece fall as from an opened chest, which is how it earns a sun and counts for the
    /// quest, and waits until it has landed.
    /// </summary>
    private void Drop(string obid)
    {
        GameManager.Instance.LooksDrop(TileAt(X, Y), new Dictionary<string, int> { [obid] = 1 }, CreatePieceSource.OpenChest);
        Events.Stage.Run(1.5f);
    }

    private void Collect(UIActivitySprite sun)
    {
        // The tap needs the sprite in view, and the frame lets the camera arrive before it.
        Camera.Main.Transform.Position = sun.Transform.Position;
        Events.Stage.Frame();
        Events.Tap(sun);
        Assert.That(Suns, Has.No.Member(sun));
    }

    /// <summary>Waits for the view to reach the offer by itself, and takes it.</summary>
    private void ClearCell()
    {
        Events.Stage.Run(3.5f);
        Events.Stage.Click("ClearFogBtn");
    }
}
