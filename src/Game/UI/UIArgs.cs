namespace Quillmere;

/// <summary>How a window waits its turn in the queue of <see cref="UIManager"/>.</summary>
public readonly record struct UIArgs
{
    public const int UsualPriority = 1;
    public const float UsualDelay = 1;

    private UIArgs(bool isHideUI, int priority, float delay, Func<bool>? isDue)
    {
        this.isHideUI = isHideUI;
        this.priority = priority;
        this.delay = delay;
        this.isDue = isDue;
    }

    /// <summary>Hides the lower bar and the middle of the main screen while this window is shown.</summary>
    public bool isHideUI { get; }

    /// <summary>Lower ones open first; equal ones in the order in which they came.</summary>
    public int priority { get; }

    /// <summary>Game seconds before it may open at the earliest.</summary>
    public float delay { get; }

    /// <summary>Asked once, when its turn comes, which may be days later: false drops it. Null: it is shown in any case.</summary>
    public Func<bool>? isDue { get; }

    public static UIArgs defaultValue() => Value();

    /// <summary>Name what differs from the usual: <c>UIArgs.Value(priority: -2, delay: 0.1f)</c>.</summary>
    public static UIArgs Value(bool isHideUI = true, int priority = UsualPriority, float delay = UsualDelay, Func<bool>? isDue = null) =>
        new(isHideUI, priority, delay, isDue);
}
