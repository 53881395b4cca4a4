/*
 * Plays waves of fireflies in the real game: when they come, what a tap on one yields, and how
 * remote rows change them. Start builds the game with the firefly extra alone and then installs
 * the scripted ads; StartWithWave also makes a wave at once. SecondsUntilWave lets game time pass
 * until something flies, and CatchOfWave taps part of a wave and sends the rest off, so a test can
 * alternate the two. They share _game, which End disposes after each test, while Flying and Caught
 * read the live state.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Events.EventStage;

namespace Game.Tests.Events;

public sealed class FireflyTests
{
    private EventStage _game = null!;
    private ScriptedAds _ads = null!;

    private static FireflyManager Manager => FireflyManager.Instance;

    /// <summary>
    /// The day's count for the main kind: a catch raises it by one, midnight sets it back to 0, and
    /// fireflies with energy leave it alone.
    /// </summary>
    private static int Caught => DataFirefly.Instance.GetData().curMaxLimit;

    private Stage Stage => _game.Stage;

    /// <summary>
    /// Built anew at each read, so a caught firefly is missing from the next list, while a loop
    /// over a list already read can tap its members.
    /// </summary>
    private List<UIFireflySprite> Flying => [.. Stage.All<UIFireflySprite>().Where(sprite => sprite.IsFlying)];

    /// <summary>
    /// A test has to call Start or StartWithWave first, since _game is null until then.
    /// </summary>
    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TheyComeAMinuteAfterLevelSixAndDriftThroughTheView()
    {
        Start(Monday, level: 5);
        Assert.That(SecondsUntilWave(70), Is.Null);
        // The difference lands exactly on the threshold of level six, whatever experience the
        // player had before.
        DataUser.Instance.UpdateExp(ExpOfLevel(6) - DataUser.Instance.dataUserSave.exp, onlyData: false);
        Assert.That(SecondsUntilWave(70), Is.EqualTo(60).Within(1));

        Vector2[] starts = [.. Flying.Select(sprite => sprite.Transform.Position)];
        Assert.That(Flying.Where(IsInView), Is.Empty);
        Stage.Run(10);
        Assert.That(Flying.Select(sprite => sprite.Transform.Position), Is.EqualTo(starts), "the level's window is open");

        _game.CloseWindows();
        HashSet<UIFireflySprite> seen = [];
        // The 400 seconds only bound the wait; the loop ends earlier, once the last firefly has
        // left by itself. The look once a second has to find each of them in view at least once.
        for (int second = 0; second < 400 && Flying.Count > 0; second++)
        {
            Stage.Run(1);
            seen.UnionWith(Flying.Where(IsInView));
        }
        Assert.That(seen, Has.Count.EqualTo(starts.Length));
        Assert.That(SecondsUntilWave(200), Is.EqualTo(120).Within(2), "after a wave without a catch");
    }

    [Test]
    public void FiveInEachSpanOfHoursEndTheDayAndTomorrowTheyAreBack()
    {
        // Twenty minutes before noon leave time for two waves, 2 + 3 = 5 catches, before the span
        // of hours changes.
        Start(Monday.Date.AddHours(11).AddMinutes(40));
        Assert.That(SecondsUntilWave(60), Is.Not.Null);
        CatchOfWave(2);
        Assert.That(SecondsUntilWave(300), Is.EqualTo(240).Within(2), "the pause grows with each catch");
        CatchOfWave(3);
        // Five catches use up the morning, so nothing comes until a minute after noon. The result
        // is dropped because the clock is checked instead, and 1200 seconds from about 11:45 reach
        // beyond 12:01.
        SecondsUntilWave(1200);
        Assert.That(Stage.Now, Is.EqualTo(Monday.Date.AddHours(12).AddMinutes(1)).Within(TimeSpan.FromSeconds(2)));
        CatchOfWave(5);

        // The next span opens at 18:00: two minutes until then and one minute of waiting make the
        // 180 seconds.
        _game.Restart(at: Monday.Date.AddHours(17).AddMinutes(58));
        Assert.That(SecondsUntilWave(200), Is.EqualTo(180).Within(8), "a start in hours that are used up waits for the next");
        CatchOfWave(5);
        // Five catches in each of three spans make 15, which is the limit of the day, so even 620
        // seconds bring no wave.
        Assert.That((Caught, SecondsUntilWave(620)), Is.EqualTo((15, (int?)null)));

        _game.PlayThrough(Monday.Date.AddDays(1));
        Assert.That((Caught, SecondsUntilWave(60) is not null), Is.EqualTo((0, true)));
        for (int i = 0; i < 15; i++)
            Manager.UpdateFireflyOnTap(FireflyManager.MainKind, "PR_A1");
        Assert.That(Manager.IsMainFireflyReady(), Is.False, "the night has no span, but the limit of the day");
    }

    /// <summary>
    /// Up to 15 pixels between press and release still pass as a click, while 200 are a drag and
    /// catch nothing. The last case shows that a catch is kept at once and not only when its
    /// animation is over.
    /// </summary>
    [TestCase(0, true, false, TestName = "a click on a firefly plants its seed and not the piece below")]
    [TestCase(15, true, false, TestName = "a click on a firefly may slip")]
    [TestCase(200, false, false, TestName = "a firefly that is dragged flies on")]
    [TestCase(0, true, true, TestName = "a kill in the frame of the catch keeps the seed")]
    public void Catching(int pixels, bool isCaught, bool isKilled)
    {
        StartWithWave();
        LayOut(("Soft1", 25, 9));
        int collected = 0;
        EventDefine.COLLECT_FIRE_FLY.Listen(() => collected++);
        UIFireflySprite firefly = Flying[0];
        firefly.delaySpawn = 0;
        (string seed, Vector2 place) = (firefly.obid, firefly.Transform.Position = PieceAt(25, 9).Transform.Position);

        Stage.Press(ScreenPlace(place));
        Stage.MoveTo(ScreenPlace(place) + new Vector2(pixels, 0), 0.1f);
        Stage.Release();
        // Only the frame that Restart runs first lies between the release and the kill, so the
        // seed survives only if it is saved by then.
        if (isKilled)
            _game.Restart();
        Stage.Run(1);

        int one = isCaught ? 1 : 0;
        Assert.That((Caught, collected, Stage.All<UICollectPopup>().Count), Is.EqualTo((one, one, 0)));
        // After a restart no pop is among the sounds, so the killed case expects none although its
        // catch counts.
        Assert.That(Stage.Backend.Sounds.Any(sound => Path.GetFileName(sound.File) == "pop.ogg"), Is.EqualTo(isCaught && !isKilled));
        Assert.That(Island.GetAllPiecesByObid("Soft1"), Has.Count.EqualTo(1));
        Assert.That(Island.GetAllPiecesByObid(seed).Where(piece => piece.data.IsAvailable && !piece.Tile.Locked).ToList(), Has.Count.EqualTo(one));
        // Ten pixels beyond the point of release prove that it moved by itself: after a drag of
        // 200 it must be more than 210 to the right of its start.
        if (!isCaught)
            Assert.That(ScreenPlace(firefly.Transform.Position).X, Is.GreaterThan(ScreenPlace(place).X + pixels + 10));
    }

    /// <summary>
    /// The seed finds no free tile, so the tap must cost nothing: the firefly stays in the air, the
    /// day's count stays 0 and a single tip appears.
    /// </summary>
    [Test]
    public void OnAFullBoardItFliesOn()
    {
        StartWithWave();
        FillUp();
        List<string> tips = [];
        EventDefine.SHOW_TIP.Listen(tips.Add);
        UIFireflySprite firefly = Flying[0];
        Tap(firefly);

        Assert.That((firefly.IsFlying, Caught), Is.EqualTo((true, 0)));
        Assert.That(tips, Is.EqualTo([Texts.Get("tips.7")]));
    }

    [Test]
    public void OfAnAdsThreePiecesOneLandsOnTheLastTileAndTwoWaitInAShip([Values] bool isKilled)
    {
        StartWithWave();
        LayOut(("A1", 25, 9));
        FillUp();
        // Frees the only tile of a full board, so of three pieces one lands here and 3 - 1 = 2
        // have to go to a ship.
        TileAt(25, 9).RemovePiece(destroy: true);
        UIFireflySprite firefly = Flying.Single(sprite => sprite.obid == UIFireflySprite.Ad);
        Tap(firefly);
        Stage.Run(1);
        List<FireflyAdRewardObject>? offered = firefly.rewardObjects;
        Stage.Click("CloseBtn");
        Stage.Run(1);
        Assert.That(firefly.isMove);

        // Changes the firefly's own list, which the second tap offers again, so the outcome does
        // not hang on what was drawn.
        offered![0] = offered[0] with { Reward = new CurrencyObject { Currency = "Soft3", Amount = 3 } };
        Tap(firefly);
        Stage.Run(1);
        Stage.Click("Item1/AdBtn");
        _ads.Finish();
        if (isKilled)
            _game.Restart();
        Stage.Run(2);

        Assert.That((PieceAt(25, 9).obid, Caught, firefly.IsFlying, UIManager.Instance.GetUICount()), Is.EqualTo(("Soft3", 1, false, 0)));
        Assert.That(InShips, Is.EqualTo(["2 Soft3"]));
        Assert.That(Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));
    }

    [Test]
    public void WithoutAnAdTheWindowSaysSoAndNoneComesWithTheNextWave()
    {
        StartWithWave();
        // Switched off only now, because the wave needs a loaded ad to contain the firefly that is
        // tapped below.
        _ads.IsLoaded = false;
        List<string> tips = [];
        EventDefine.SHOW_TIP.Listen(tips.Add);
        Tap(Flying.Single(sprite => sprite.obid == UIFireflySprite.Ad));
        Stage.Run(1);
        Assert.That((tips.Single(), Stage.Find<Button>("Item3/AdBtn").Interactable), Is.EqualTo((Texts.Get("tips.11"), false)));

        // The second wave joins the first, so the one that is counted is the firefly already
        // tapped.
        Manager.CreatetFirefly(0);
        Assert.That(Flying.Count(sprite => sprite.obid == UIFireflySprite.Ad), Is.EqualTo(1));
    }

    /// <summary>
    /// The pieces follow the board: A3 and A4 when it is empty, C3 and C4 with CMFake, M3 and M4
    /// with an MM that is no base. The keepsake is that of the next friend not yet known: NPC_B3
    /// after NPC_A, and NPC_C3 once A, B and D are known.
    /// </summary>
    [Test]
    public void TheAdsRewardsFollowThePlayer()
    {
        Start(Monday);
        LayOut();
        Assert.That(Offered(), Is.EquivalentTo(["A3", "A4", "Boost_CR2"]), "the first friend has one keepsake");
        MarketCustomer.Know("NPC_A");
        Assert.That(Offered(), Is.EquivalentTo(["A3", "A4", "NPC_B3", "Boost_CR2"]));
        LayOut(("CMFake", 25, 9));
        MarketCustomer.Know("NPC_B", "NPC_D");
        Assert.That(Offered(), Is.EquivalentTo(["C3", "C4", "NPC_C3", "Boost_CR2"]));
        LayOut(("MM", 25, 9));
        ((Castle)PieceAt(25, 9).data).isBase = false;
        while (CollectionManager.Instance.GetNextChracter() is { } friend)
            MarketCustomer.Know(friend);
        MarketCustomer.Know("Boost_WR2");
        Assert.That(Offered(), Is.EquivalentTo(["M3", "M4", "Boost_CR2", "Boost_WR2"]), "all friends are home");

        // Sixty draws give each possible row many chances to turn up. The first row of a draw is
        // left out, and the list is built during the call, so it shows the state of that moment.
        static IEnumerable<string?> Offered() =>
            [.. Enumerable.Range(0, 60).SelectMany(_ => FireflyAdRewards.Draw(Manager.GetFireflyAdRewardObjects()).Skip(1)).Select(row => row.Reward?.Currency).Distinct()];
    }

    /// <summary>
    /// With no ad and no seed to choose, the wave due after 60 seconds is empty. The next is due
    /// 120 seconds later, at about 180, which the 70 + 120 = 190 seconds played here just cover.
    /// </summary>
    [Test]
    public void AWaveOfWhichNoneWasMadeIsFollowedByTheNext()
    {
        Start(Monday);
        _ads.IsLoaded = false;
        PieceManager.Instance.plantLootWeight.Clear();
        Assert.That(SecondsUntilWave(70), Is.Null);
        _ads.IsLoaded = true;
        Assert.That(SecondsUntilWave(120), Is.Not.Null);
    }

    [Test]
    public void ThoseWithEnergyCrossTheMeadowAndComeOnlyOnTheirDay()
    {
        Start(Monday);
        // Minute 1430 is 23:50. The remote rows keep only the energy kind, so whatever flies
        // afterwards is of that kind.
        _game.Restart(at: Monday.Date.AddMinutes(1430), meanwhile: () => KeepRemote(
            (FireBaseDefine.RemoteConfigFestivalLimitAddition, """{"week":1,"on":1,"activitylist":["EnergyFirefly"]}"""),
            (FireBaseDefine.RemoteConfigFireflyConfig, Json.Write(new[] { Quillmere.Tables.GameTables.Firefly.Rows().Single(row => row.Uid == FireflyManager.EnergyKind) }))));
        _game.CloseWindows();
        Assert.That(SecondsUntilWave(60), Is.Not.Null);
        int seconds = 0;
        for (; seconds < 250 && !Flying.Exists(IsInView); seconds++)
            Stage.Run(1);
        Assert.That(seconds, Is.LessThan(250));

        (int energy, int count) = (DataUser.Instance.dataUserSave.curEnergy, Flying.Count);
        // Flying shrinks with each catch, so the count had to be taken before. Each one gives 3
        // energy and none uses up the day's limit.
        Flying.ForEach(Tap);
        Assert.That((DataUser.Instance.dataUserSave.curEnergy - energy, Caught), Is.EqualTo((3 * count, 0)));
        // From 23:50 or later, 750 seconds run past midnight, when the day of this kind is over.
        Assert.That(SecondsUntilWave(750), Is.Null, "the next wave would be due after midnight");
    }

    /// <summary>
    /// Text that cannot be read costs one logged line and fireflies still come. An empty list is
    /// valid and means none, without a line. A null row, a null LifeTime and a Min of 30 above a
    /// Max of 2 are survived silently.
    /// </summary>
    [TestCase("[{\"Uid\":", true, 1, TestName = "rows of fireflies that break off")]
    [TestCase("[]", false, 0, TestName = "no rows of fireflies")]
    [TestCase("""[null,{"Uid":"main","MaxLimit":5,"LifeTime":null,"AmountProduction":{"Min":30,"Max":2}}]""", true, 0, TestName = "odd rows of fireflies")]
    public void AServersRows(string text, bool isComing, int lines)
    {
        Start(Monday);
        _game.Restart(meanwhile: () => KeepRemote((FireBaseDefine.RemoteConfigFireflyConfig, text)));
        Return();
        Assert.That((SecondsUntilWave(60) is not null, _game.Logged($"entry \"{FireBaseDefine.RemoteConfigFireflyConfig}\"")), Is.EqualTo((isComing, lines)));
    }

    /// <summary>
    /// Judged by the sprite's position on a screen of 1920 by 1080; a point exactly on the edge is
    /// out of view.
    /// </summary>
    private static bool IsInView(UIFireflySprite sprite) => ScreenPlace(sprite.Transform.Position) is { X: > 0 and < 1920, Y: > 0 and < 1080 };

    private void Start(DateTime now, int level = RushManager.FirstLevel)
    {
        _game = new EventStage(now, level, extras: [FireflyManager.Extra]);
        _ads = ScriptedAds.Install();
    }

    private void StartWithWave()
    {
        Start(Monday);
        Manager.CreatetFirefly(0);
    }

    /// <summary>Null if none comes in that time.</summary>
    private int? SecondsUntilWave(int atMost)
    {
        // If something flies already, the answer is 1, so an earlier wave must be gone before the
        // call. The time stays spent even when the answer is null.
        for (int seconds = 1; seconds <= atMost; seconds++)
        {
            Stage.Run(1);
            if (Flying.Count > 0)
                return seconds;
        }
        return null;
    }

    private void Tap(UIFireflySprite firefly)
    {
        // Tapped fireflies are all put on the same point, the middle of the view, so this one goes
        // last in order to receive the press.
        firefly.Transform.ToLast();
        Stage.Press(ScreenPlace(firefly.Transform.Position = Camera.Main.Transform.Position));
        Stage.Release();
    }

    /// <summary>The others reach the edge of their area.</summary>
    private void CatchOfWave(int count)
    {
        // An open window would hold the fireflies still, and a full board would refuse the seeds,
        // so both are cleared before the taps.
        _game.CloseWindows();
        LayOut();
        Flying.Take(count).ToList().ForEach(Tap);
        // Flying now holds only those not tapped. They must leave too, or the next
        // SecondsUntilWave would return 1 at once.
        Flying.ForEach(sprite => (sprite.delaySpawn, sprite.Transform.Position) = (0, sprite.targetPos));
        Stage.Frame();
    }
}
