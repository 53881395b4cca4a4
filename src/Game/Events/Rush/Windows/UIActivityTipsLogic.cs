using CorvellGame;

namespace Quillmere;

/// <summary>Tells what the golden key does.</summary>
public sealed class UIActivityTipsLogic : UIActivityTips
{
    public static UIActivityTipsLogic Create() => CreateUI<UIActivityTipsLogic>(CoreUILayer.Guide);

    protected override void OnClick(string name) => OnClose();
}
