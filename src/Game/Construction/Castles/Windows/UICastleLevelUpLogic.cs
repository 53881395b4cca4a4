/*
 * Shows a castle's level as a row of stars and replays the newest one being earned. Create copies
 * id and level out of the castle before OnCreate draws from them, and a timer started there
 * unlocks the click that closes the window.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Celebrates a castle's new level: its star drops in beside the others.</summary>
public sealed class UICastleLevelUpLogic : UICastleLevelUp
{
    private const float SecondsUntilStar = 1.2f;

    private string _obid = "";
    private int _level;
    private bool _isClick;

    public static UICastleLevelUpLogic Create(Castle ca)
    {
        UICastleLevelUpLogic window = CreateUI<UICastleLevelUpLogic>(CoreUILayer.Guide);
        (window._obid, window._level) = (ca.obid, ca.level);
        return window;
    }

    protected override void OnCreate()
    {
        AudioManager.PlaySound("level_up");
        m_image.Sprite = SpritesManager.Instance.GetSpriteById(_obid);
        m_Name.Text = Texts.Get(PieceManager.NameKeyOf(_obid));
        for (int i = 0; i < m_Full.Length; i++)
            m_Full[i].Active = i < _level;
        // Level 3 lights indexes 0 to 2 and animates index 2, so the level must lie between 1 and
        // the number of stars.
        Animator earned = m_Full[_level - 1];
        earned.Play("Star_empty");
        AddTimer(SecondsUntilStar, _ => earned.Play("hit_star"));
        AddTimer(1, _ => _isClick = true);
    }

    protected override void OnClick(string name)
    {
        if (_isClick)
            OnClose();
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_UIBgDecoration.Play("UIbgDecoration_out");
        // FinishClose hangs on this second animation, not on the background's.
        m_effects_UICastleLevelUp.Play("effects_UICastleLevelUp_out", FinishClose);
    }
}
