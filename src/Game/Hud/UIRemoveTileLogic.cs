using CorvellGame;

namespace Quillmere;

/// <summary>Says what the shovel is for. It digs when it is dragged onto the board.</summary>
public sealed class UIRemoveTileLogic : UIRemoveTile
{
    public static UIRemoveTileLogic Create() => CreateUI<UIRemoveTileLogic>(CoreUILayer.Normal);

    protected override void OnClick(string name) => OnClose();
}
