namespace CorvellGame;

/// <summary>
/// The messages by which the parts of the game tell each other what happened. Each feature declares its own in a file
/// of this folder. A sender finishes and saves its own change first, because an exception in a listener ends the sender's method.
/// </summary>
public static partial class EventDefine
{
    /// <summary>What a line of the debug log is about.</summary>
    public enum DebugType
    {
        DATA_ACCESS = 0,
        DATA_INFO = 1,
        DATA_ERROR = 2,
        GAMEPLAY_INFO = 3,
        GAMEPLAY_ERROR = 4,
        STAT_INFO = 5,
    }
}
