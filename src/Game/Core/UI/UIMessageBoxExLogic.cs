using Quillmere;

namespace CorvellGame;

/// <summary>Tells the player something that matters more than all else on the screen, and lets him agree or think again.</summary>
public sealed class UIMessageBoxExLogic : UIMessageBoxEx
{
    private string _content = "";
    private MessageExType _type;
    private Action? _ok;
    private Action? _cancle;

    /// <param name="content">In the player's language.</param>
    /// <param name="messageType">Which buttons there are.</param>
    /// <param name="ok">Runs before the box closes, so it may open the next one.</param>
    /// <param name="cancle">The same for the other button. Closing the box in another way runs neither.</param>
    public static UIMessageBoxExLogic Create(string content, MessageExType messageType, Action? ok = null, Action? cancle = null)
    {
        UIMessageBoxExLogic box = CreateUI<UIMessageBoxExLogic>("Prefabs/UI/UIMessageBoxEx", CoreUILayer.Notice);
        (box._content, box._type, box._ok, box._cancle) = (content, messageType, ok, cancle);
        return box;
    }

    protected override void OnCreate()
    {
        SetActive("Window/Buttons", _type != MessageExType.None);
        m_OKBtn.Active = _type is MessageExType.Ok or MessageExType.CancelAndOk;
        m_CancleBtn.Active = _type is MessageExType.Cancel or MessageExType.CancelAndOk;
        if (_content.Length > 0)
            m_Content.Text = _content;
    }

    protected override void OnClick(string name)
    {
        (name == "OKBtn" ? _ok : _cancle)?.Invoke();
        OnClose();
    }
}

/// <summary>The buttons of a <see cref="UIMessageBoxExLogic"/>.</summary>
public enum MessageExType
{
    None = 0,
    Cancel = 1,
    Ok = 2,
    CancelAndOk = 3,
}
