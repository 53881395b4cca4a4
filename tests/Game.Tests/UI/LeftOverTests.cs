/*
 * Opens and closes each listed window twice and compares what the stage holds after each round, so
 * a window that leaves objects or timers behind is caught. Openers maps a readable case name to
 * the call that makes the window, and Names feeds those keys to the test.
 */
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.UI;

public sealed class LeftOverTests
{
    private static readonly Dictionary<string, Func<UIBase>> Openers = new()
    {
        ["loading"] = UIMainLoadingLogic.Create,
        ["waiting"] = UIWaitLoadingLogic.Create,
        ["question"] = () => UIMessageBoxLogic.Create("Dig this up?", MeessageType.YesAndNo),
        ["notice"] = () => UIMessageBoxExLogic.Create("", MessageExType.Ok),
        ["update"] = () => UIUpdateTipLogic.Create(new VersionUpdate()),
        ["by number"] = () => Windows.WaitLoading().Open()!, // Init has found it.
    };

    private static IEnumerable<string> Names => Openers.Keys;

    [TestCaseSource(nameof(Names))]
    public void AWindowLeavesNothingBehind(string window)
    {
        using var stage = new Stage();
        TimerManager.Instance.Init();
        UIManager.Instance.Init();
        // The first time may make managers, which stay.
        OpenAndClose();
        string before = stage.Left;
        OpenAndClose();
        Assert.That(stage.Left, Is.EqualTo(before));
        Assert.That(UIManager.Instance.WaitOpenUICount(), Is.Zero);

        void OpenAndClose()
        {
            UIBase opened = Openers[window]();
            // This timer throws if it still fires once the window has closed; the two seconds run
            // after OnClose give it time to do so.
            opened.AddLoopTimer(0, 1, _ => opened.UIIsClose() ? throw new InvalidOperationException("The timer outlived its window.") : true);
            stage.Run(1);
            opened.OnClose();
            stage.Run(2);
            Assert.That(opened.IsDestroyed);
        }
    }
}
