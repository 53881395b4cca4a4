using Quillmere;

namespace CorvellGame;

/// <summary>Asks the player yes or no. Without buttons it only tells him something.</summary>
public sealed class UIMessageBoxLogic : UIMessageBox
{
    private string _content = "";
    private MeessageType _type;
    private Action? _yes;
    private Action? _no;

    /// <param name="content">In the player's language.</param>
    /// <param name="meessageType">Which buttons there are.</param>
    /// <param name="yes">Runs before the box closes, so it may open the next one.</param>
    /// <param name="no">The same for the other button. Closing the box in another way runs neither.</param>
    public static UIMessageBoxLogic Create(string content, MeessageType meessageType, Action? yes = null, Action? no = null)
    {
        UIMessageBoxLogic box = CreateUI<UIMessageBoxLogic>("Prefabs/UI/UIMessageBox", CoreUILayer.Guide);
        (box._content, box._type, box._yes, box._no) = (content, meessageType, yes, no);
        return box;
    }

    protected override void OnCreate()
    {
        SetActive("Window/Buttons", _type != MeessageType.None);
        m_Yes.Active = _type is MeessageType.Yes or MeessageType.YesAndNo;
        m_No.Active = _type is MeessageType.No or MeessageType.YesAndNo;
        if (_content.Length > 0)
            m_Content.Text = _content;
    }

    protected override void OnClick(string name)
    {
        (name == "Yes" ? _yes : _no)?.Invoke();
        OnClose();
    }
}

/// <summary>The buttons of a <see cref="UIMessageBoxLogic"/>.</summary>
public enum MeessageType
{
    None = 0,
    Yes = 1,
    No = 2,
    YesAndNo = 3,
}
