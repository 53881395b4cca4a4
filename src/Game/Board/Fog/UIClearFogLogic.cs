using System.Numerics;
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>A bubble on the board: there is enough mana or there are enough season tokens, and a click clears the fog.</summary>
public sealed class UIClearFogLogic : UIClearFog
{
    private int _needManaCount;
    private string _icon = "";
    private Action _clear = () => { };

    /// <param name="manaCount">The price.</param>
    /// <param name="cb">Runs at the click.</param>
    /// <param name="pos">On the board.</param>
    /// <param name="icon">The sprite of what is paid with; empty: mana.</param>
    public static UIClearFogLogic Create(int manaCount, Action cb, Vector2 pos, string icon = "")
    {
        UIClearFogLogic bubble = UIControl.Hover<UIClearFogLogic>(pos);
        (bubble._needManaCount, bubble._clear, bubble._icon) = (manaCount, cb, icon);
        return bubble;
    }

    protected override void OnCreate()
    {
        ShowPrice();
        Listen(Texts.LanguageChanged, ShowPrice);
    }

    /// <summary>While an arrow points at something on the board, the hand is away, so that one thing is asked at a time.</summary>
    protected override void OnFrame() => m_Arrow.Enabled = UIControl.Shown.GetGuideArrow() == null;

    protected override void OnClick(string name)
    {
        _clear();
        OnClose();
    }

    private void ShowPrice() => m_ClearFogBtn.Show(_icon.Length > 0 ? Sprites.Get(_icon) : CurrencyIcons.Of(Define.Currency.MANA), _needManaCount, owned: null);
}
