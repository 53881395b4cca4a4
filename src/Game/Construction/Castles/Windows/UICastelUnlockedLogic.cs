using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Celebrates a castle that has just been built.</summary>
public sealed class UICastelUnlockedLogic : UICastelUnlocked
{
    private string _obid = "";
    private bool _isClick;
    private bool _isContinued;

    /// <param name="obid">The castle, such as "AM".</param>
    public static UICastelUnlockedLogic Create(string obid)
    {
        UICastelUnlockedLogic window = CreateUI<UICastelUnlockedLogic>(CoreUILayer.Guide);
        window._obid = obid;
        return window;
    }

    protected override void OnCreate()
    {
        AudioManager.PlaySound("level_up");
        m_image1.Sprite = SpritesManager.Instance.GetSpriteById(_obid);
        m_Text.Text = Texts.Get($"piece.name.{_obid}");
        AddTimer(1, _ => _isClick = true);
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.ContinueBtn || !_isClick)
            return;
        _isContinued = true;
        OnClose();
    }

    /// <summary>Only the button lets it fade; a click beside it closes it at once.</summary>
    protected override void CloseAnimator(ModuleEnum m)
    {
        if (!_isContinued)
        {
            FinishClose();
            return;
        }
        m_UIBgDecoration.Play("UIbgDecoration_out");
        m_effects_UICastelUnlocked.Play("effects_UICastelUnlocked_out", FinishClose);
    }
}
