namespace Engine.UI;

/// <summary>Does something when it is clicked. A game may derive buttons that show more, such as a price.</summary>
public class Button : PushWidget
{
    /// <summary><c>=</c> replaces earlier handlers, <c>+=</c> adds one.</summary>
    public Action? Clicked { get; set; }

    private protected sealed override void Push() => Clicked?.Invoke();
}
