/*
 * Checks when the loading windows close, by running the stage to just before and just after the
 * expected moment. The main one waits for GAME_START or ON_CLOSE_MAINLOADING, the waiting one for
 * about six seconds.
 */
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Boot;

public sealed class LoadingWindowTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        TimerManager.Instance.Init();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheBarHurriesUpWhenTheIslandStands()
    {
        bool areQuestsChecked = false;
        EventDefine.CHECK_TASK_COMPLETE.Listen(() => areQuestsChecked = true);
        UIMainLoadingLogic window = UIMainLoadingLogic.Create();
        _stage.Run(1);
        Assert.That(window.m_Loading.RectTransform.Size.X, Is.InRange(106, 400));
        AudioManager.PlaySound("lift");
        EventDefine.GAME_START.Send();
        _stage.Run(1.9f);
        // 710 is the full bar. The window closes between 1.9 and 2.1 seconds after GAME_START, and
        // the sound asked for during loading is not heard.
        Assert.That(window.m_Loading.RectTransform.Size.X, Is.EqualTo(710));
        Assert.That(_stage.Backend.Sounds, Is.Empty);

        _stage.Run(0.2f);
        Assert.That(window.IsDestroyed);
        Assert.That((AudioManager.isLoading, GameManager.Instance.CanUnlockCollection, areQuestsChecked), Is.EqualTo((false, true, false)));
        // The quests are checked only after the window has gone, within the next half second.
        _stage.Run(0.5f);
        Assert.That(areQuestsChecked);
    }

    [Test]
    public void AnotherLanguageClosesItAtOnce()
    {
        UIMainLoadingLogic window = UIMainLoadingLogic.Create();
        _stage.Run(1);
        EventDefine.ON_CLOSE_MAINLOADING.Send();
        Assert.That(window.IsDestroyed);
        // Messages that arrive after the closing must not raise an error.
        EventDefine.ON_CLOSE_MAINLOADING.Send();
        EventDefine.GAME_START.Send();
        _stage.Run(3);
    }

    [Test]
    public void WaitingEndsByItself()
    {
        UIWaitLoadingLogic window = UIWaitLoadingLogic.Create();
        _stage.Run(5.9f);
        Assert.That(window.IsDestroyed, Is.False);
        _stage.Run(0.2f);
        Assert.That(window.IsDestroyed);
    }
}
