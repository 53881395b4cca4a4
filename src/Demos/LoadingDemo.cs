using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The title picture while an island is being built, and then the veil of a short wait.</summary>
public sealed class LoadingDemo : WindowDemo
{
    private UIBase? _window;

    protected override void Open() => _window = UIMainLoadingLogic.Create();

    protected override void Steps()
    {
        Step("the island stands", () =>
        {
            EventDefine.GAME_START.Send();
            Stage.Run(2.1f);
            Assert.That(_window == null);
        });
        Step("waits for an answer", () => _window = UIWaitLoadingLogic.Create());
        Step("the answer is there", () =>
        {
            _window!.OnClose(); // The step before has made it.
            Assert.That(_window == null);
        });
    }
}
