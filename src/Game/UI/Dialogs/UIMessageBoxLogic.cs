using Quillmere;

namespace CorvellGame;

/// <summary>Asks the player yes or no. Without buttons it only tells him something.</summary>
public sealed class UIMessageBoxLogic : UIMessageBox
{
    private Question _question = new();

    /// <param name="content">In the player's language.</param>
    /// <param name="meessageType">Which buttons there are.</param>
    /// <param name="yes">Runs before the box closes, so it may open the next one.</param>
    /// <param name="no">The same for the other button. Closing the box in another way runs neither.</param>
    public static UIMessageBoxLogic Create(string content, MeessageType meessageType, Action? yes = null, Action? no = null)
    {
        UIMessageBoxLogic box = CreateUI<UIMessageBoxLogic>(CoreUILayer.Guide);
        box._question = new Question(content, (meessageType & MeessageType.Yes) != 0, yes, (meessageType & MeessageType.No) != 0, no);
        return box;
    }

    protected override void OnCreate() => _question.Ask(m_Content, m_Yes, m_No, m_ButtonRow);

    protected override void OnClick(string name) => _question.Answer(this, isYes: name == Buttons.Yes);
}

/// <summary>The buttons of a <see cref="UIMessageBoxLogic"/>.</summary>
[Flags]
public enum MeessageType
{
    None = 0,
    Yes = 1,
    No = 2,
    YesAndNo = Yes | No,
}
