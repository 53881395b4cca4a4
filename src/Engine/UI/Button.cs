namespace Engine.UI;

/// <summary>Does something when it is clicked. A game may derive buttons that show more, such as a price.</summary>
public class Button : PushWidget
{
    /// <summary><c>=</c> replaces earlier handlers, <c>+=</c> adds one.</summary>
    public Action? Clicked { get; set; }

    /// <summary>It lies on the board and costs nothing, as the bubble over a piece does. Quick clicks always mean it, as they do the piece.</summary>
    public bool IsOfBoard { get; set; }

    private protected sealed override void Push() => Clicked?.Invoke();
}
