using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>A bubble on the board: there is enough mana or there are enough season tokens, and a click clears the fog.</summary>
public sealed class UIClearFogLogic : UIClearFog
{
    private int _needManaCount;
    private string _icon = "";
    private Action _clear = () => { };
    private Tween? _bouncing;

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

    public override void OnClose()
    {
        m_Arrow.Active = false;
        _bouncing?.Stop();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        m_ClearFogBtn.Show(_icon.Length > 0 ? Sprites.Get(_icon) : CurrencyIcons.Of(Define.Currency.MANA), _needManaCount, owned: null);
        _bouncing = m_Arrow.Transform.LocalMoveTo(m_Arrow.Transform.LocalPosition + new Vector2(0, 10), 0.8f).Ease(Eases.InSine).Loop(back: true);
    }

    protected override void OnClick(string name)
    {
        _clear();
        OnClose();
    }
}
