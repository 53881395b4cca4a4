/*
 * Checks the two waits of GuideManager that lessons pause on: one ends when isContinue is set or
 * its time runs out, the other when a step is reached.
 */
using Engine;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Tutorial;

public sealed class GuideWaitTests
{
    [TestCase(false, 1.1f, TestName = "nobody goes on, and the time is up")]
    [TestCase(true, 0.5f, TestName = "somebody goes on")]
    public void Waiting_to_go_on(bool goesOn, float seconds)
    {
        using var stage = new Stage();
        GuideManager guide = GuideManager.Instance;
        // A flag left true from earlier must not end the new wait at once; it is still running
        // after 0.3 seconds.
        guide.isContinue = true;
        var wait = Routine.Run(guide.WaitForContinue(1));
        stage.Run(0.3f);
        Assert.That((wait.IsRunning, guide.isWaiting), Is.EqualTo((true, true)));

        guide.isContinue = goesOn;
        stage.Run(seconds - 0.3f);

        Assert.That((wait.IsRunning, guide.isWaiting), Is.EqualTo((false, false)));
    }

    [Test]
    public void Waiting_for_a_step()
    {
        using var stage = new Stage();
        var wait = Routine.Run(GuideManager.Instance.WaitForStep(12));
        GuideManager.Instance.SetCurrentStep(11);
        stage.Run(5);
        Assert.That(wait.IsRunning);

        // Step 12 itself is never set. Passing it is enough to end the wait.
        GuideManager.Instance.SetCurrentStep(13);
        stage.Run(0.25f);

        Assert.That(wait.IsRunning, Is.False);
    }
}
