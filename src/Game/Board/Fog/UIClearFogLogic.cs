using System.Numerics;
using CorvellGame;
using Engine.Motion;

namespace Quillmere;

/// <summary>A bubble on the board: there is enough mana, a click clears the fog.</summary>
public sealed class UIClearFogLogic : UIClearFog
{
    private int _needManaCount;
    private Action _clear = () => { };
    private Tween? _bouncing;

    public static UIClearFogLogic Create(int manaCount, Action cb, Vector2 pos)
    {
        UIClearFogLogic bubble = UIControl.Hover<UIClearFogLogic>(pos);
        (bubble._needManaCount, bubble._clear) = (manaCount, cb);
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
        m_ClearFogBtn.Show(Define.Currency.MANA, _needManaCount, owned: null);
        _bouncing = m_Arrow.Transform.LocalMoveTo(m_Arrow.Transform.LocalPosition + new Vector2(0, 10), 0.8f).Ease(Eases.InSine).Loop(back: true);
    }

    protected override void OnClick(string name)
    {
        _clear();
        OnClose();
    }
}
