/*
 * Checks which notices the player gets while the game is minimised and which tips come up while it
 * runs, and at what second. The helpers Build, Cut, Cook, Harvest and SetEnergy put a job on the
 * board with its remaining seconds set by hand, and SwitchOnOnly sends the list of notices that
 * are allowed. A test then either minimises the stage, moves the clock with Pass and reads Shown,
 * or asks the delay methods behind Due directly, where zero means that nobody is called. Jobs and
 * switches are in place before Stage.Minimise. The tests work on singletons, so a new BoardStage
 * is made before each test and disposed after it.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Services;

public sealed class NotificationTests
{
    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    private static NotificationManager Due => NotificationManager.Instance;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// The backend's list may be null, which counts as no notices. New ones are added at the end,
    /// so Last is the newest and index 0 the oldest.
    /// </summary>
    private IEnumerable<string> Shown => Stage.Backend.Notices?.Select(notice => notice.Message) ?? [];

    [SetUp]
    public void Begin() => _game = new BoardStage(tasks: true);

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void While_minimised_each_comes_at_its_second_in_the_players_language()
    {
        Texts.Language = "German";
        LayOut(("A7", 25, 9));
        Build(25, 9, secondsLeft: 4000);
        Cook(secondsLeft: 700);
        // Ten points are missing afterwards. The expected 1830 seconds fit 180 a point plus 30
        // more, and so do the 17070 of the energy case further down: 120 for the running step, 94
        // times 180, plus 30.
        DataUser.Instance.UpdateEnergy(-10, onlyData: false, Define.CurrencyChangeType.UNKNOW, null);
        SwitchOnOnly("BuildingComplete", "OrderComplete", "FullOfEnergy");

        Stage.Minimise();

        int passed = 0;
        // The last entry has no switch in the list above and comes all the same, 23 hours after
        // the game was minimised.
        foreach ((int second, string text) in new[] { (700, "order.complete"), (1830, "energy.refill"), (4000, "building.complete"), (82800, "player.call.back") })
        {
            // Stops two seconds short of the notice, and the next step goes one second past it. In
            // the second round that is 1830 - 2 - 701 = 1127, which brings the clock to 1828 and
            // then to 1831.
            Pass(second - 2 - passed);
            Assert.That(Shown, Does.Not.Contain(Texts.Get($"notifications.{text}")));
            Pass(3);
            Assert.That(Shown.Last(), Is.EqualTo(Texts.Get($"notifications.{text}")));
            passed = second + 1;
        }
        // Four in all, so the jobs brought no notice beyond the ones in the table.
        Assert.That(Shown.Count(), Is.EqualTo(4));

        // Acts as a click on the oldest notice, that of the order. The event has to be queued
        // before Restore, so that the return finds it, clears the notices and reports the one that
        // was clicked.
        Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Notice, Notice: Stage.Backend.Notices?[0].Number ?? 0));
        Stage.Restore();
        Stage.Run(1.1f);
        Assert.That(Shown, Is.Empty);
        Assert.That(Reports.Last("notification_enter"), Does.Contain("\"id\":10004"));
    }

    [TestCase(true, 0, TestName = "during the lessons nobody is called")]
    [TestCase(false, 1, TestName = "with all switches off only the call after a day is left")]
    public void Switched_off(bool isInLesson, int notices)
    {
        LayOut(("A7", 25, 9));
        Build(25, 9, secondsLeft: 4000);
        if (isInLesson)
            PretendLesson(20);
        else
            SwitchOnOnly();

        Stage.Minimise();
        Pass(100_000);

        Assert.That(Shown.Count(), Is.EqualTo(notices));
    }

    [Test]
    public void Remote_switches_that_cannot_be_read_leave_ours()
    {
        // Text that is not JSON must leave the switches as they were, so the notices still come,
        // among them two for which nothing was laid out here.
        EventDefine.NOTIFICATION_CONFIG.Send("<html>");
        LayOut(("A7", 25, 9));
        Build(25, 9, secondsLeft: 4000);

        Stage.Minimise();
        Pass(100_000);

        Assert.That(Shown, Does.Contain(Texts.Get("notifications.building.complete")).And.Contain(Texts.Get("notifications.new.free.chest")).And.Contain(Texts.Get("notifications.scratch.ticket.ready")));
    }

    [Test]
    public void Short_jobs_count_only_for_the_notices_in_the_game()
    {
        LayOut(("A7", 25, 9), ("A7", 27, 9));
        Build(25, 9, secondsLeft: 200);
        Build(27, 9, secondsLeft: 4000);

        // The delay for a minimised game passes over the job of 200 seconds and gives 4000. The
        // delay for the running game counts it and gives 200.
        Assert.That((Due.GetBuildingFinishedDelay(), Due.GetBuildingFinishedDelayGaming()), Is.EqualTo((4000, 200)));
    }

    [TestCase("plants", 500, "PlantComplete", "crop.ripe", TestName = "the first of two plants, however soon")]
    [TestCase("castle", 5000, "CastleComplete", "castle.complete", TestName = "a castle that is being built")]
    [TestCase("mine", 3000, "MineComplete", "mine.restore", TestName = "a mine that is being built")]
    [TestCase("last cuts", 5000, "TreeCutComplete", "tree.cut.finish", TestName = "the longer of two last cuts")]
    [TestCase("energy", 17070, "FullOfEnergy", "energy.refill", TestName = "5 of 100 energy, with 120 seconds left of a step")]
    public void A_notice_comes_at_its_second_and_only_with_its_switch(string what, int second, string name, string text)
    {
        Arrange(what);
        SwitchOnOnly(name);
        Stage.Minimise();
        Pass(second - 2);
        Assert.That(Shown, Is.Empty);
        Pass(3);
        Assert.That(Shown, Is.EqualTo([Texts.Get($"notifications.{text}")]));

        Stage.Restore();
        // The first pass has used up the job, so it is laid out again with its full time.
        Arrange(what);
        SwitchOnOnly();
        Stage.Minimise();
        Pass(second + 1);
        Assert.That(Shown, Is.Empty);
    }

    [Test]
    public void Idle_pieces_and_cuts_that_are_short_or_not_the_last_call_nobody()
    {
        LayOut(("PR_C4", 24, 9), ("OB7_A", 25, 9), ("OB9_A", 26, 9));
        PutBig(new Castle(Define.BuildingType.A, isBase: true));
        PutBig(new Mine(Define.BuildingType.B, level: 0));
        // Two reasons for silence: this cut has only 600 seconds left, and the next has 1200 but
        // is number 8 on a piece whose last cut is number 9, as in the "last cuts" case.
        Cut(25, 9, number: 7, secondsLeft: 600);
        Cut(26, 9, number: 8, secondsLeft: 1200);

        Assert.That(new[] { Due.GetPlantFinishedDelay(), Due.GetCastleDelay(), Due.GetMineDelay(), Due.GetRemoveObstacleDelay() }, Is.All.Zero);
        // The running game makes no such difference and takes the longer of the two cuts.
        Assert.That(Due.GetRemoveObstacleDelayGaming(), Is.EqualTo(1200));
    }

    /// <summary>
    /// The limit itself still counts as short: 600 seconds give no notice, 601 give one after 601.
    /// </summary>
    [TestCase(600, 0)]
    [TestCase(601, 601)]
    public void A_dish(int secondsLeft, int delay)
    {
        Cook(secondsLeft);

        Assert.That(Due.GetOrderFinishedDelay(), Is.EqualTo(delay));
    }

    [TestCase("19:59:30", 30)]
    [TestCase("20:00:30", 0)]
    public void The_reminder_of_the_days_tasks(TimeSpan time, int delay)
    {
        SaveLevel(10);
        // The clock is set ten seconds early because the restart takes time of its own. The run
        // below then covers what is left, so that the delay is read at the named time. The next
        // day is used so that the clock only moves forward.
        Stage.Now = Stage.Now.Date.AddDays(1) + time - TimeSpan.FromSeconds(10);
        DateTime moment = Stage.Now.AddSeconds(10);
        _game.Restart(isKilled: false);
        Stage.Run((float)(moment - Stage.Now).TotalSeconds);

        // The reminder is due at 20:00: half a minute before, the delay is 30, and half a minute
        // after, it is 0 and not a negative number.
        Assert.That(Due.GetTaskDailyDelay(), Is.EqualTo(delay).Within(1));
    }

    /// <summary>
    /// The call is due 6300 seconds after the opening, so 6000 leaves 300 and 7200 is too late.
    /// When the second flag is set there is no call at all.
    /// </summary>
    [TestCase(6000, false, 300)]
    [TestCase(6000, true, 0)]
    [TestCase(7200, false, 0)]
    public void The_last_call_for_a_ticket(int secondsOpen, bool hasFreeGift, int delay)
    {
        Stage.Now = Stage.Now.Date.AddDays(1).AddSeconds(ShopManager.Instance.GetShopEnergy()[0].delays[1] + secondsOpen);
        _game.Restart(isKilled: false, andWaits: 0);
        (User.freebigEnergyPack, User.freeScratchEnergyPack) = (false, hasFreeGift);

        Assert.That(Due.GetScratchEnergyDelay(), Is.EqualTo(delay).Within(3));
    }

    [TestCase(false, TestName = "the notice of idle workers follows the longest job")]
    [TestCase(true, TestName = "coming home drops it")]
    public void In_the_game(bool comesHome)
    {
        var tips = new List<string>();
        NotificationSender.Instance.LandTip.Listen(tips.Add);
        LayOut(("A7", 25, 9), ("OB1_A", 27, 9));
        Build(25, 9, secondsLeft: 6);
        ((UIObstacle)PieceAt(27, 9)).StartCut();
        // Leaves no worker free, as the house and the cut would have it.
        User.curWorker = 0;

        NotificationSender.Instance.Send(NotificationSender.NOTIFICATIONS_GAMING_WORKERS);
        // The cut was started the regular way, so its length comes from the game's data. The
        // notice must wait for whichever of the two jobs ends last.
        int longest = Math.Max(6, Due.GetRemoveObstacleDelayGaming());
        Stage.Run(longest - 1);
        Assert.That(tips, Is.Empty);
        // Comes one second before the end of the longest job, while the notice is still waiting,
        // so the three seconds that follow must stay silent.
        if (comesHome)
            NotificationSender.Instance.ReInitGamingNote();
        Stage.Run(3);

        Assert.That(GameManager.Instance.bubbleTips, Is.EqualTo(comesHome ? [] : new[] { "workerIdle" }));
        Assert.That(tips, Is.EqualTo(comesHome ? [] : new[] { Texts.Get("tips.island.attention.worker.ready") }));
        Assert.That(Reports.Last("island_notification"), comesHome ? Is.Null : Does.Contain("WorkerFree"));
    }

    [TestCase(0, false, TestName = "energy that is full already brings no notice in the game")]
    [TestCase(1, true, TestName = "energy that fills up brings its notice in the game")]
    public void Full_energy(int lacking, bool isTold)
    {
        SetEnergy(100 - lacking, stepLeft: 2);

        NotificationSender.Instance.Send(NotificationSender.NOTIFICATIONS_GAMING_ENERGYFULL);
        // Two seconds for the last step, the 30 that are added once energy is full, and two to
        // spare.
        Stage.Run(34);

        Assert.That(GameManager.Instance.bubbleTips, Is.EqualTo(isTold ? new[] { "energyFull" } : []));
    }

    [Test]
    public void A_notice_may_register_itself_again_and_a_second_of_its_name_replaces_it()
    {
        GamingNotificationManager notices = GamingNotificationManager.Instance;
        var ran = new List<string>();
        // Is replaced under the same name before its second comes, so it must not run.
        notices.OnRegistEvent("a", 1, () => ran.Add("replaced"));
        notices.OnRegistEvent("a", 3, () =>
        {
            ran.Add("first");
            // Registers and deletes from inside a running notice, which the manager has to bear
            // while it goes through its entries. "again" is due at second 6, the same second as
            // "b", which is deleted at second 3.
            notices.OnRegistEvent("a", 3, () => ran.Add("again"));
            notices.OnDeleteEvent("b");
        });
        notices.OnRegistEvent("b", 6, () => ran.Add("deleted"));

        Stage.Run(10);

        Assert.That(ran, Is.EqualTo(["first", "again"]));
    }

    /// <summary>
    /// A notice counts as switched off when its name is missing from the list, so calling this
    /// without names turns off all that have a switch.
    /// </summary>
    private static void SwitchOnOnly(params string[] names) =>
        EventDefine.NOTIFICATION_CONFIG.Send(Json.Write(names.Select(name => new NotificationControlObject { Uid = name, Activate = 1 }).ToList()));

    private void Arrange(string what)
    {
        // Clears the board first, since A_notice_comes_at_its_second_and_only_with_its_switch
        // arranges the same case twice.
        LayOut();
        switch (what)
        {
            case "plants":
                LayOut(("PR_C4", 25, 9), ("PR_C4", 27, 9));
                Harvest(25, 9, secondsLeft: 900);
                Harvest(27, 9, secondsLeft: 500);
                break;
            case "castle":
                Build(PutBig(new Castle(Define.BuildingType.A, isBase: true)), secondsLeft: 5000);
                break;
            case "mine":
                Build(PutBig(new Mine(Define.BuildingType.B, level: 0)), secondsLeft: 3000);
                break;
            case "last cuts":
                LayOut(("OB8_A", 25, 9), ("OB9_A", 27, 9));
                Cut(25, 9, number: 8, secondsLeft: 1000);
                Cut(27, 9, number: 9, secondsLeft: 5000);
                break;
            case "energy":
                SetEnergy(5, stepLeft: 120);
                break;
        }
    }

    /// <summary>Of 100. The running step can be set only in a pause.</summary>
    private void SetEnergy(int energy, int stepLeft)
    {
        Stage.Minimise();
        (User.curEnergy, User.energy, User.energyTime) = (energy, 100, stepLeft);
        Stage.Restore();
    }

    /// <summary>
    /// Big pieces cover four tiles, so this takes the first free tile from which all four are free.
    /// First throws when the board has no such place.
    /// </summary>
    private static UIConstruction PutBig(MergeObject piece) =>
        (UIConstruction)Island.CreatePieceToMap(piece, Island.Tiles.Free.First(tile => Island.Tiles.FourFrom(tile).Count(BoardTiles<UIGrass>.IsFree) == 4))!;

    private static void Harvest(int x, int y, int secondsLeft)
    {
        var tree = (UIPlant)PieceAt(x, y);
        tree.data.loots.Clear();
        // Set before the start, because StartNextCollect begins the countdown with it.
        tree.data.castTime = secondsLeft;
        tree.StartNextCollect();
    }

    /// <summary>
    /// Puts the piece straight into cut number `number` instead of starting it with StartCut, so
    /// any cut and any time can be had. The time counts from now, and ProcessObstacleTime makes the
    /// piece take up the values that were written.
    /// </summary>
    private static void Cut(int x, int y, int number, int secondsLeft)
    {
        var piece = (UIObstacle)PieceAt(x, y);
        var obstacle = (Obstacle)piece.data;
        (obstacle.cutTimes, obstacle.lastActiveTime, obstacle.castTime) = (number, Utils.GetTimeStamp(), secondsLeft);
        UIMap.Save(piece);
        piece.ProcessObstacleTime(isInit: false);
    }

    private static void Build(int x, int y, int secondsLeft)
    {
        var house = (UIConstruction)PieceAt(x, y);
        ((Building)house.data).isBuildingActive = false;
        Build(house, secondsLeft);
    }

    private static void Build(UIConstruction piece, int secondsLeft)
    {
        piece.StartBuilding();
        // Comes after StartBuilding, so that the start cannot put the building's own time over it.
        piece.data.castTime = secondsLeft;
        UIMap.Save(piece);
    }

    private static void Cook(int secondsLeft)
    {
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        // When the order is not found, the assignments are skipped without an error, and the test
        // then fails on its delay.
        DataGameOrder.Instance.GetOrder("RC_A")?.startTime = Utils.GetTimeStamp();
        DataGameOrder.Instance.GetOrder("RC_A")?.castTime = secondsLeft;
    }

    /// <summary>
    /// Moves the clock in one jump, however long, and then runs a single frame in which the game
    /// and the backend can act on it.
    /// </summary>
    private void Pass(int seconds)
    {
        Stage.Sleep(TimeSpan.FromSeconds(seconds));
        Stage.Frame();
    }
}
