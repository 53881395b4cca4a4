/*
 * Tests the rules of ADManager on a BoardStage, with ScriptedAds in place of real films. Rules
 * come in as JSON through AD_CONFIG and INSERT_AD_CONFIG, time is moved by hand on the stage's
 * clock, and the counts are read back from DataVideo. Rewarded ads are judged by GetVideoDelay and
 * IsShowAD, interstitials by what ScriptedAds has recorded and by the callbacks that ran. A test
 * that restarts the game for a new level must install its ads again, which SwitchOnInterstitials
 * does.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Services.Ads;

/// <summary>When an ad may be shown, and what counts as one.</summary>
public sealed class AdPolicyTests
{
    private const string Place = AdPlaces.ShopFreeCoin;
    private const int Hour = 3600;

    private BoardStage _game = null!;
    private ScriptedAds _ads = null!;
    /// <summary>
    /// Midnight at which the second day begins. It is fixed once in Begin, so that the hours of a
    /// test fall on the same day however far the clock has moved.
    /// </summary>
    private DateTime _tomorrow;

    private static ADManager Policy => ADManager.Instance;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        _ads = ScriptedAds.Install();
        _tomorrow = _game.Stage.Now.Date.AddDays(1);
    }

    [TearDown]
    public void End() => _game.Dispose();

    // Spans are "first hour, last hour, ads within"; the cool-down is two hours.
    [TestCase(3, "0 23 3", "12", 13, Hour, false, TestName = "The cool-down runs from the last ad")]
    [TestCase(3, "0 23 3", "12", 15, -Hour, false, TestName = "After the cool-down the next ad may come")]
    [TestCase(2, "8 11 1, 18 21 1", "9", 13, 5 * Hour, false, TestName = "Between two spans one waits for the second")]
    [TestCase(2, "8 11 1, 18 21 1", "9 19", 22, 10 * Hour, true, TestName = "The day's limit waits for tomorrow's first span")]
    [TestCase(2, "18 21 1, 8 11 1", "9 19", 22, 20 * Hour, true, TestName = "The first span of the list decides, not the earliest")]
    [TestCase(2, "8 11 1, 18 21 1", "9", 22, 10 * Hour, false, TestName = "After the last span one waits for tomorrow, with a countdown")]
    [TestCase(2, "8 11 1, 12 15 1", "11", 12, 0, false, TestName = "A new span begins without a cool-down")]
    [TestCase(1, "8 11 1", "", 11, 0, false, TestName = "The last hour of a span counts in")]
    [TestCase(1, "8 11 1", "7", 8, 0, false, TestName = "An ad outside all spans is not counted")]
    public void Waiting(int limit, string spans, string seenAt, int hour, int delay, bool inWords)
    {
        // "8 11 1, 18 21 1" becomes two spans, 8 to 11 and 18 to 21, with one ad in each. The
        // blank after the comma does no harm, since Numbers drops empty parts.
        LifeTimeObject[] hours = [.. spans.Split(',').Select(Numbers).Select(span => new LifeTimeObject(span[0], span[1], span[2]))];
        EventDefine.AD_CONFIG.Send(Json.Write(new[] { new VideoAdDefaultObject { Uid = Place, Activate = 1, MaxLimit = limit, Cooldown = 2 * Hour, LifeTime = hours } }));
        // The hours in seenAt must rise and lie before the hour asked for, as the clock is only
        // meant to go forward. With "12" and a cool-down of two hours the next ad is due at 14: at
        // 13 the delay is 3600, at 15 it is -3600.
        foreach (int seen in Numbers(seenAt))
        {
            SetClock(seen);
            Policy.UpdateDataVideo(Place);
        }
        SetClock(hour);

        // The stale text shows that GetVideoDelay writes the field in both cases: the hint in
        // words when the day's limit is used up, otherwise an empty text. The two seconds of
        // tolerance cover the 1.5 that SetClock runs past the full hour.
        var next = new VideoAdNextTimeObject { nextTime = "stale" };
        Assert.That(Policy.GetVideoDelay(Place, next), Is.EqualTo(delay).Within(2));
        Assert.That(next.nextTime, Is.EqualTo(inWords ? Texts.Get("window.shop.time.hint.am") : ""));
        Assert.That(Policy.IsShowAD(Place), Is.EqualTo(delay <= 0));
    }

    /// <summary>
    /// A film broken off leaves payment and count at 0 and the place open. After the finished one
    /// the game is killed a frame later, so the counts of 1 must have been saved by then.
    /// SetClock(0) then moves to midnight, where the place's count is 0 again.
    /// </summary>
    [Test]
    public void OnlyAnAdSeenToItsEndPaysAndCountsUntilMidnight()
    {
        int paid = 0;
        Policy.ShowRewardedVideo(Place, () => paid++);
        _ads.BreakOff();
        Assert.That((paid, DataVideo.Instance.GetMaxLimit(Place), Policy.IsShowAD(Place)), Is.EqualTo((0, 0, true)));

        Policy.ShowRewardedVideo(Place, () => paid++);
        _ads.Finish();
        _ads.Call();
        _game.Stage.Frame();
        _game.Restart(isKilled: true);
        Assert.That((paid, DataVideo.Instance.GetMaxLimit(Place), DataUser.Instance.dataUserSave.addDayRewardAD), Is.EqualTo((1, 1, 1)));

        SetClock(0);
        Assert.That(DataVideo.Instance.GetMaxLimit(Place), Is.Zero);
    }

    /// <summary>
    /// The first three texts are no list of places, and the place stays on. The last two are read,
    /// but without a LifeTime the place is off although its delay is 0, so a delay of 0 alone does
    /// not mean that an ad may be shown.
    /// </summary>
    [TestCase("nonsense", true)]
    [TestCase("null", true)]
    [TestCase("""{"Uid":7}""", true)]
    [TestCase("""[{"Uid":"ShopFreeCoin","Activate":1,"MaxLimit":3}]""", false)]
    [TestCase("""[null,{"Uid":"ShopFreeCoin","Activate":1,"MaxLimit":3,"LifeTime":null}]""", false)]
    public void ABadRemoteTableIsOneLineInTheLog(string config, bool isOn)
    {
        int warnings = 0;
        Log.Written.Listen(line => warnings += line.Severity == "Warn" ? 1 : 0);
        EventDefine.AD_CONFIG.Send(config);
        Assert.That((warnings, Policy.IsShowAD(Place), Policy.GetVideoDelay(Place)), Is.EqualTo((1, isOn, 0)));
    }

    // One interstitial has run already, so many seconds ago.
    [TestCase(7, 1, 2, 601, true, TestName = "An interstitial comes when all rules allow it")]
    [TestCase(6, 1, 2, 601, false, TestName = "No interstitial comes at level 6")]
    [TestCase(7, 0, 2, 601, false, TestName = "No interstitial comes where it is switched off")]
    [TestCase(7, 1, 1, 601, false, TestName = "No interstitial comes beyond the day's limit")]
    [TestCase(7, 1, 2, 590, false, TestName = "No interstitial comes within the cool-down")]
    public void Interstitials(int level, int activate, int limit, int secondsAgo, bool comes)
    {
        // With two dollar signs only doubled braces are filled in, and single ones stay part of
        // the JSON.
        SwitchOnInterstitials(level, $$"""{"MaxLimit":{{limit}},"Cooldown":600,"Showcase":[{"Uid":"LevelUp","activate":{{activate}}}]}""");
        // Counts the earlier interstitial and starts the cool-down of 600 seconds: 601 later it is
        // over, 590 later it is not. A limit of 1 is already used up by it.
        DataVideo.Instance.UpdateInsertADMaxLimit();
        _game.Stage.Sleep(TimeSpan.FromSeconds(secondsAgo));
        _game.Stage.Frame();
        List<string> done = [];

        Policy.ShowInsertAD(AdPlaces.LevelUp, () => done.Add("first"));
        // An interstitial that comes holds its callback back, so nothing is done yet; one that is
        // refused runs the callback at once, so that the game goes on.
        Assert.That(done, Has.Count.EqualTo(comes ? 0 : 1));
        Policy.ShowInsertAD(AdPlaces.LevelUp, () => done.Add("second"));
        _game.Stage.Run(2);

        Assert.That(done, Is.EqualTo(comes ? ["first"] : (string[])["first", "second"]), "a request during another is dropped");
        Assert.That((_ads.Interstitials.Count, DataVideo.Instance.GetData().curInsertADMaxLimit), Is.EqualTo(comes ? (1, 2) : (0, 1)));
    }

    /// <summary>
    /// The claim is checked right after the click, before any further time runs, and the
    /// interstitial only two seconds later. A Showcase of null does not keep it from coming.
    /// </summary>
    [Test]
    public void AQuestIsPaidBeforeItsInterstitial()
    {
        SwitchOnInterstitials(level: 7, """{"MaxLimit":5,"Showcase":null}""");
        DataQuest.Instance.CreateQuest("3_KillTree", 1);
        DataQuest.Instance.SetQuestState("3_KillTree", QuestStatus.Claimable);
        Windows.TaskCompleted("3_KillTree").Open();
        _game.Stage.Run(2);

        _game.Stage.Click("ContinueBtn");
        Assert.That(DataQuest.Instance.CheckQuestRewarded("3_KillTree"));
        _game.Stage.Run(2);
        Assert.That(_ads.Interstitials, Is.EqualTo([AdPlaces.TaskReward]));
    }

    private static int[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    /// <summary>
    /// The level is saved before the restart, so that the game starts with it, and the rules are
    /// sent after it, to the game that is then running.
    /// </summary>
    private void SwitchOnInterstitials(int level, string config)
    {
        BoardStage.SaveLevel(level);
        _game.Restart(isKilled: false);
        _ads = ScriptedAds.Install();
        EventDefine.INSERT_AD_CONFIG.Send(config);
    }

    /// <summary>Moves on to an hour of the second day.</summary>
    private void SetClock(int hour)
    {
        _game.Stage.Sleep(_tomorrow.AddHours(hour) - _game.Stage.Now);
        _game.Stage.Run(1.5f);
    }
}
