using CorvellGame;

namespace Quillmere;

/// <summary>Says that there is no higher level yet.</summary>
public sealed class UIMaxLevelTipLogic : UIMaxLevelTip
{
    public static UIMaxLevelTipLogic Create() => CreateUI<UIMaxLevelTipLogic>(CoreUILayer.Guide);

    protected override void OnClick(string name) => OnClose();
}
