using Engine.Drawing;
using Engine.UI;

namespace CorvellGame;

/// <summary>What a message box says, and what follows from the buttons that it has.</summary>
/// <param name="Content">In the player's language; empty: what stands in the template.</param>
/// <param name="HasYes">The button that agrees.</param>
/// <param name="Yes">Follows from it.</param>
/// <param name="HasNo">The button that refuses.</param>
/// <param name="No">Follows from that one.</param>
internal sealed record Question(string Content = "", bool HasYes = false, Action? Yes = null, bool HasNo = false, Action? No = null)
{
    public void Ask(Label content, Button yes, Button no, RowLayout buttonRow)
    {
        yes.Active = HasYes;
        no.Active = HasNo;
        buttonRow.Active = HasYes || HasNo;
        if (Content.Length > 0)
            content.Text = Content;
    }

    /// <summary>Answers before the box closes, so the answer may open the next one.</summary>
    public void Answer(UIBase box, bool isYes)
    {
        (isYes ? Yes : No)?.Invoke();
        box.OnClose();
    }
}
