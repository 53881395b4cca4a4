using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Another game has the player's island. This one says so and ends.</summary>
public static class AlreadyOpen
{
    public static void Show()
    {
        LayerManager.Instance.Init();
        UIMainLoadingLogic.Create();
        UIMessageBoxExLogic.Create(Texts.Get("window.save.open"), MessageExType.Ok, ok: App.Quit);
    }
}
