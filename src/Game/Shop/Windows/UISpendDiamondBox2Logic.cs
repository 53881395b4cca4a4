using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Asks before something is bought for crystals. Whoever opens it sells the thing.</summary>
public sealed class UISpendDiamondBox2Logic : UISpendDiamondBox2
{
    private Action? _callback;
    private int _diamond;
    private int _count;
    private string _icon = "";

    /// <param name="callback">Runs if the player agrees.</param>
    /// <param name="diamond">The price.</param>
    /// <param name="count">How many things he gets.</param>
    /// <param name="icon">Their picture.</param>
    public static UISpendDiamondBox2Logic Create(Action? callback, int diamond, int count, [ContentName(ContentKind.Sprite, Except = PictureNames.Shared)] string icon)
    {
        UISpendDiamondBox2Logic box = CreateUI<UISpendDiamondBox2Logic>(CoreUILayer.Guide);
        (box._callback, box._diamond, box._count, box._icon) = (callback, diamond, count, icon);
        return box;
    }

    protected override void OnCreate()
    {
        m_ConfirmBtn.Show(Define.Currency.CRYSTAL, _diamond, owned: null);
        m_Text_02.Text = $"x{_count}";
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(_icon);
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.ConfirmBtn)
            _callback?.Invoke();
        OnClose();
    }
}
