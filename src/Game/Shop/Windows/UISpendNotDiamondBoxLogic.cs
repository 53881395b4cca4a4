using CorvellGame;

namespace Quillmere;

/// <summary>Tells that the crystals are not enough, and leads to more if the player wants.</summary>
public sealed class UISpendNotDiamondBoxLogic : UISpendNotDiamondBox
{
    private Action? _callback;

    /// <param name="callback">Leads there.</param>
    public static UISpendNotDiamondBoxLogic Create(Action? callback)
    {
        UISpendNotDiamondBoxLogic box = CreateUI<UISpendNotDiamondBoxLogic>(CoreUILayer.Guide);
        box._callback = callback;
        return box;
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.Ok)
            _callback?.Invoke();
        OnClose();
    }
}
