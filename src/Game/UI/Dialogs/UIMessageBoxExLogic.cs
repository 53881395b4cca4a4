using Quillmere;

namespace CorvellGame;

/// <summary>Tells the player something that matters more than all else on the screen, and lets him agree or think again.</summary>
public sealed class UIMessageBoxExLogic : UIMessageBoxEx
{
    private Question _question = new();

    /// <inheritdoc cref="UIMessageBoxLogic.Create"/>
    public static UIMessageBoxExLogic Create(string content, MessageExType messageType, Action? ok = null, Action? cancle = null)
    {
        UIMessageBoxExLogic box = CreateUI<UIMessageBoxExLogic>(CoreUILayer.Notice);
        box._question = new Question(content, (messageType & MessageExType.Ok) != 0, ok, (messageType & MessageExType.Cancel) != 0, cancle);
        return box;
    }

    protected override void OnCreate() => _question.Ask(m_Content, m_OKBtn, m_CancleBtn, m_ButtonRow);

    protected override void OnClick(string name) => _question.Answer(this, isYes: name == Buttons.OKBtn);
}

/// <summary>The buttons of a <see cref="UIMessageBoxExLogic"/>.</summary>
[Flags]
public enum MessageExType
{
    None = 0,
    Cancel = 1,
    Ok = 2,
    CancelAndOk = Cancel | Ok,
}
