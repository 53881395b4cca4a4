/*
 * Checks what login data outlives a restart: whether a login is the first of its day, and where a
 * login and an upload came from. Begin loads a player on a new Stage, and each test restarts it
 * and asks the singletons again.
 */
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

public sealed class LoginTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        PlayerStage.Load();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Eleven hours later it is still the same UTC day, and twelve hours later it is the next. A
    /// clock set back thirteen hours shows another date but gives no first login.
    /// </summary>
    [TestCase(0, false, TestName = "the same day")]
    [TestCase(11, false, TestName = "late that evening")]
    [TestCase(12, true, TestName = "after midnight, world time")]
    [TestCase(-13, false, TestName = "a clock that went back")]
    public void TheFirstLoginOfADay(int hoursLater, bool isFirst)
    {
        FirebaseUserData logins = FirebaseUserData.Instance;
        logins.CheckFirebaseUserData();
        Assert.That(logins.CheckTodayLogin());
        logins.ResetData();

        _stage.Restart(isKilled: false, TimeSpan.FromHours(hoursLater));
        FirebaseUserData.Instance.CheckFirebaseUserData();
        Assert.That(FirebaseUserData.Instance.CheckTodayLogin(), Is.EqualTo(isFirst));
    }

    [Test]
    public void WhereItCameFromIsKept()
    {
        // The callback must stay silent, for it fails the test if called.
        FacebookManager.Instance.InitSdk(() => Assert.Fail("A login is told by its message."));
        FacebookManager.Instance.OnInitComplete();
        FacebookManager.Instance.Login(FacebookManager.FromRecovery);
        DataStorage.Instance.SetUploadSource(FacebookManager.FromSettings);
        // The frame lets both sources be stored before the kill.
        _stage.Frame();

        _stage.Restart(isKilled: true, TimeSpan.Zero);
        Assert.That((DataStorage.Instance.GetResumeSource(), DataStorage.Instance.GetUploadSource()), Is.EqualTo((FacebookManager.FromRecovery, FacebookManager.FromSettings)));
    }
}
