using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Asks before a magic ball is used up, and shows what would come of it.</summary>
public sealed class UIConfirmPopupLogic : UIConfirmPopup
{
    private IReadOnlyList<MergeObject> _results = [];
    private Action<bool>? _answer;

    /// <param name="results">What the merge would make.</param>
    /// <param name="answer">Runs once, whatever the player does.</param>
    public static UIConfirmPopupLogic Create(IReadOnlyList<MergeObject> results, Action<bool> answer)
    {
        UIConfirmPopupLogic window = CreateUI<UIConfirmPopupLogic>(CoreUILayer.Normal);
        (window._results, window._answer) = (results, answer);
        return window;
    }

    public override void OnClose()
    {
        Answer(false);
        base.OnClose();
    }

    protected override void OnCreate()
    {
        string made = _results[0].obid;
        string picture = SpritesManager.Instance.GetSpriteById(made)?.Name ?? made;
        m_TargetPiece.Sprite = SpritesManager.Instance.GetSpriteById(made);
        m_Text.Text = Texts.Get("window.confirmpopup.content", "Boost_CR", _results.Count(piece => piece.obid == made), picture);
    }

    protected override void OnClick(string name)
    {
        Answer(name == Buttons.YesBtn);
        OnClose();
    }

    private void Answer(bool isYes)
    {
        Action<bool>? answer = _answer;
        _answer = null;
        answer?.Invoke(isYes);
    }
}
