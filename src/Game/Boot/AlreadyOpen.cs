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
        UIMessageBoxExLogic.Create(Texts.Get("window.save.open"), MessageExType.Ok, ok: App.Quit);
    }
}
