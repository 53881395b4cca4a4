namespace Engine.UI;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : PushWidget
{
    /// <summary><c>=</c> replaces earlier handlers, <c>+=</c> adds one.</summary>
    public Action? Clicked { get; set; }

    private protected override void Push() => Clicked?.Invoke();
}
