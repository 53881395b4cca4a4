using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The title picture while an island is being built.</summary>
public sealed class MainLoadingDemo : WindowDemo
{
    private UIBase? _window;

    protected override void Open() => _window = UIMainLoadingLogic.Create();

    protected override void Steps() => Step("the island stands", () =>
    {
        EventDefine.GAME_START.Send();
        Stage.Run(2.1f);
        Assert.That(_window == null);
    });
}
