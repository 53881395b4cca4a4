using Quillmere;

namespace CorvellGame;

/// <summary>Covers the screen while an answer from outside is on its way, but never for long.</summary>
public sealed class UIWaitLoadingLogic : UIWaitLoading
{
    private const float SecondsAtMost = 6;

    public static UIWaitLoadingLogic Create() => CreateUI<UIWaitLoadingLogic>(CoreUILayer.Notice);

    protected override void OnCreate() => AddTimer(SecondsAtMost, _ => OnClose());

    protected override void RemoveFromScene(float time) => Host.Destroy();
}
