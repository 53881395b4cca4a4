/*
 * Drives the choice of a web page from outside: a test stores the player's record through
 * DataUser, sends GAME_START and then FIREBASE_REQUEST_DONE with the list of pages as JSON, and
 * looks at the record and at the open windows. UISurveyLogic stands for an offered page,
 * UISurveySuccessLogic for a reward. The record has to be stored before the two events, because
 * the outcome depends on it.
 */
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

/// <summary>Pages on the web that reward a visit. It is noon of 1 June 2026, and the player has level 1.</summary>
public sealed class WebLinkTests
{
    /// <summary>
    /// Seen from noon of 1 June, Past has ended, while Open, Higher and Lower have begun and still
    /// run. Higher asks for levels 5 to 10 and Lower for 1 to 4, so a player of level 1 can get
    /// only Lower of the two. Wrong has a start that is no date, and must be passed over without
    /// spoiling the list.
    /// </summary>
    private const string Past = """{"url":"https://example.org/past","startTime":"2026-05-01 00:00:00","endTime":"2026-05-20 00:00:00","rewards":{"coin":50}}""";
    private const string Open = """{"url":"https://example.org/open","startTime":"2026-06-01 11:00:00","endTime":"2026-06-05 00:00:00"}""";
    private const string Higher = """{"url":"https://example.org/higher","startTime":"2026-06-01 11:30:00","endTime":"2026-06-06 00:00:00","level":"5,10"}""";
    private const string Lower = """{"url":"https://example.org/lower","startTime":"2026-06-01 11:40:00","endTime":"2026-06-07 00:00:00","level":"1,4"}""";
    private const string Wrong = """{"url":"https://example.org/wrong","startTime":"soon","endTime":"2026-06-06 00:00:00"}""";

    private Stage _stage = null!;

    private static DataUser User => DataUser.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        PlayerStage.Load(arrives: false);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// 1780315200 is 12:00 UTC on 1 June 2026. The first text names no zone and must not be read as
    /// local time; 14:00 at +02:00 is the same moment.
    /// </summary>
    [TestCase("2026-06-01 12:00:00")]
    [TestCase("2026-06-01T12:00:00Z")]
    [TestCase("2026-06-01T14:00:00+02:00")]
    public void ATimeIsWorldTimeUnlessItNamesItsZone(string time) =>
        Assert.That(new OpenUrlActiveClass { startTime = time, endTime = time }.Times()?.Start, Is.EqualTo(1780315200));

    /// <summary>
    /// A visited page of "null" means an empty record, and stored is the last part of the kept
    /// page's address. In the second case Past is over, Wrong has no readable start and Higher is
    /// above level 1, which leaves Open, the last in the list.
    /// </summary>
    [TestCase("null", false, false, "[]", "", "")]
    [TestCase("null", false, false, $"[{Past},{Wrong},{Higher},{Open}]", "open", "page", TestName = "the first that is open to him")]
    [TestCase(Open, false, false, $"[{Lower}]", "open", "page", TestName = "he has not been there yet")]
    [TestCase(Open, true, false, $"[{Lower}]", "open", "reward", TestName = "his visit is rewarded")]
    [TestCase(Past, true, false, $"[{Lower}]", "past", "reward", TestName = "also when the page has closed")]
    [TestCase(Open, true, true, $"[{Open}]", "open", "", TestName = "each page rewards once")]
    [TestCase(Open, true, true, $"[{Lower}]", "lower", "page", TestName = "the next page")]
    [TestCase(Past, false, false, $"[{Open}]", "open", "page", TestName = "a page that he missed gives way")]
    [TestCase(Past, false, false, "[]", "", "", TestName = "a page that he missed is forgotten")]
    [TestCase(Higher, false, false, $"[{Higher},{Lower}]", "lower", "page", TestName = "not for his level")]
    public void ThePlayerIsOffered(string visited, bool hasClicked, bool getReward, string pages, string stored, string window)
    {
        User.OnSetOpenUrlActiveData(new OpenUrlActiveUserData
        {
            hasClicked = hasClicked,
            getReward = getReward,
            openUrlData = visited == "null" ? null : Engine.Assets.Json.Read<OpenUrlActiveClass>(visited),
        });
        EventDefine.GAME_START.Send();
        EventDefine.FIREBASE_REQUEST_DONE.Send(pages);

        Assert.That(User.GetOpenUrlActiveData().openUrlData?.url.Split('/')[^1] ?? "", Is.EqualTo(stored));
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UISurveyLogic), Is.EqualTo(window == "page"));
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UISurveySuccessLogic), Is.EqualTo(window == "reward"));
    }

    [Test]
    public void WhoWantsNoReminderSeesThePageOnceADay()
    {
        User.OnSetOpenUrlActiveNotiBool(true);
        User.OnSetOpenUrlActiveTodayShow(false);
        User.OnSetOpenUrlActiveData(new OpenUrlActiveUserData { openUrlData = Engine.Assets.Json.Read<OpenUrlActiveClass>(Open) });
        EventDefine.GAME_START.Send();
        EventDefine.FIREBASE_REQUEST_DONE.Send($"[{Open}]");
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UISurveyLogic), Is.False);

        // Noon plus 13 hours is 01:00 on 2 June: a new day, but still before Open ends on 5 June,
        // so only the date can bring the window back.
        _stage.Now += TimeSpan.FromHours(13);
        _stage.Restart(isKilled: false);
        PlayerStage.Load(arrives: false);
        EventDefine.GAME_START.Send();
        EventDefine.FIREBASE_REQUEST_DONE.Send($"[{Open}]");
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UISurveyLogic));
    }
}
