using CorvellGame;

namespace Quillmere;

/// <summary>Sells the premium rewards of an event.</summary>
public sealed class UIGoldenKeyLogic : UIGoldenKey
{
    private RushDataSave _slot = new();
    private Action? _bought;

    public static UIGoldenKeyLogic Create(Action? cb, RushDataSave slot)
    {
        UIGoldenKeyLogic window = CreateUI<UIGoldenKeyLogic>(CoreUILayer.Popup);
        (window._bought, window._slot) = (cb, slot);
        return window;
    }

    protected override void OnCreate() => m_Content.Text = $"{ConstantsManager.Instance.GetRushGoldPrice(_slot)}";

    protected override void OnClick(string name)
    {
        if (RushClaims.BuyGoldenKey(_slot) == RushPurchase.Bought)
            _bought?.Invoke();
        OnClose();
    }
}
