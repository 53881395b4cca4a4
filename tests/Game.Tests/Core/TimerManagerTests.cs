/*
 * Checks the timers by moving their clock by hand. Begin gives each test a fresh stage and a
 * started TimerManager; the tests add timers with static calls, then let time pass in steps of
 * 0.02 seconds with Run, in one large Tick, or through the stage. Callbacks write to local
 * counters and lists, which are read afterwards.
 */
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Core;

public sealed class TimerManagerTests
{
    private const float Tick = 0.02f;

    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        TimerManager.Instance.Init();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// The expected count is the delay in whole steps of 20 ms, plus one: 0.019 gives 0 + 1, 0.02
    /// gives 1 + 1 and 5.1 gives 255 + 1. A negative delay counts as zero.
    /// </summary>
    [TestCase(-1, 1)]
    [TestCase(0, 1)]
    [TestCase(0.019f, 1)]
    [TestCase(0.02f, 2)]
    [TestCase(0.28f, 15, TestName = "milliseconds are cut in single precision")]
    [TestCase(5.1f, 256, TestName = "the last place of the finest wheel")]
    public void ShortDelaysCountTicks(float delay, int ticks)
    {
        int fired = 0;
        TimerManager.Add(delay, _ => fired++);

        Run(ticks - 1);
        Assert.That(fired, Is.Zero);
        // Goes on past the due tick, so that a second call would show.
        Run(10);
        Assert.That(fired, Is.EqualTo(1));
    }

    [TestCase(10f, 100, Tick)]
    [TestCase(2000f, 1, Tick)]
    [TestCase(2 * 86400f, 77, 0.25f)]
    [TestCase(5 * 86400f, 0, 0.25f)]
    public void LongDelaysFireOnceAndInTime(float delay, int ticksBefore, float frame)
    {
        Run(ticksBefore);
        int fired = 0;
        double passed = 0;
        double firedAt = 0;
        TimerManager.Add(delay, _ =>
        {
            fired++;
            firedAt = passed;
        });
        // Runs 1000 seconds past the delay to catch a second call. The frame is added before the
        // tick, so the callback sees the end of the step in which it fires.
        while (passed < delay + 1000)
        {
            passed += frame;
            TimerManager.Instance.Tick(frame);
        }

        Assert.That(fired, Is.EqualTo(1));
        Assert.That(firedAt, Is.InRange(delay - Tick, delay + 0.04 + frame));
    }

    [Test]
    public void AStepOfASecondFiresAllThatIsDueInOrder()
    {
        List<string> fired = [];
        // So that a wheel comes round in the middle of the step.
        Run(250);
        TimerManager.Add(0.9f, _ => fired.Add("0.9"));
        TimerManager.Add(0.1f, _ => fired.Add("0.1"));
        TimerManager.Add(6, _ => fired.Add("6"));
        int deleted = TimerManager.Add(0.5f, _ => fired.Add("deleted"));
        // Changes the timers from inside a callback: the one due at 0.5 must stay silent though
        // this same step passes it, and the new one waits for the next tick though its delay is 0.
        TimerManager.Add(0.3f, _ =>
        {
            fired.Add("0.3");
            TimerManager.Delete(deleted);
            TimerManager.Add(0, _ => fired.Add("added"));
        });

        TimerManager.Instance.Tick(1);
        Assert.That(fired, Is.EqualTo(["0.1", "0.3", "0.9"]));
        Run(1);
        Assert.That(fired[^1], Is.EqualTo("added"));
        // 1 + 0.02 + 4.9 makes 5.92 seconds, too few for 6; the next 0.2 makes 6.12.
        TimerManager.Instance.Tick(4.9f);
        Assert.That(fired, Does.Not.Contain("6"));
        TimerManager.Instance.Tick(0.2f);
        Assert.That(fired[^1], Is.EqualTo("6"));
    }

    [Test]
    public void ALoopRunsAsLongAsItWants()
    {
        int calls = 0;
        // The callback returns whether to go on, so the third call ends the loop.
        int id = TimerManager.Add(0, 1, _ => ++calls < 3);

        Run(1);
        Assert.That(calls, Is.EqualTo(1));
        TimerManager.Instance.Tick(5);
        Assert.That(calls, Is.EqualTo(2), "lost time is not caught up on");
        Assert.That(TimerManager.IsExist(id));
        Run(60);
        Assert.That((calls, TimerManager.IsExist(id)), Is.EqualTo((3, false)));
    }

    [Test]
    public void ATimerThatThrowsIsReportedAndTheOthersRun()
    {
        int calls = 0;
        TimerManager.Add(0, 0.02f, _ => throw new InvalidOperationException("broken"));
        TimerManager.Add(0, _ => calls++);

        Assert.That(() => _stage.Run(0.1f), Throws.InvalidOperationException);
        // The loop that threw is gone by now, or it would throw again here.
        Assert.That(() => _stage.Run(0.1f), Throws.Nothing);
        Assert.That(calls, Is.EqualTo(1));
    }

    [Test]
    public void AllEndAtOnce()
    {
        int calls = 0;
        int next = TimerManager.Add(0, _ => calls++);
        int far = TimerManager.Add(100, _ => calls++);
        TimerManager.DeleteAll();
        // Adds 10 instead of 1, which tells this timer from the two deleted ones.
        TimerManager.Add(0, _ => calls += 10);

        TimerManager.Instance.Tick(200);
        Assert.That((calls, TimerManager.IsExist(next), TimerManager.IsExist(far)), Is.EqualTo((10, false, false)));
    }

    [Test]
    public void BeforeTheStartThereAreNone()
    {
        // The new stage gets no Init, unlike the one from Begin. End disposes of it.
        _stage.Dispose();
        _stage = new Stage();

        Assert.That(TimerManager.Add(0, _ => { }), Is.EqualTo(-1));
        Assert.That(TimerManager.IsExist(-1), Is.False);
    }

    private static void Run(int ticks)
    {
        for (; ticks > 0; ticks--)
            TimerManager.Instance.Tick(Tick);
    }
}
