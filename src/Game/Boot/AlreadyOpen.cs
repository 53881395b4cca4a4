using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Tells the player that another running game uses the same save folder, and quits.</summary>
public static class AlreadyOpen
{
    public static void Show()
    {
        LayerManager.Instance.Init();
        UIMainLoadingLogic.Create();
        new SceneObject(nameof(ExitGame)).Add<ExitGame>();
        StartFailure.TellAndQuit(Texts.Get("window.save.open"));
    }
}
