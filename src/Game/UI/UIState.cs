namespace CorvellGame;

/// <summary>How far a window has come.</summary>
public enum UIState
{
    /// <summary>Made, but before its first frame.</summary>
    None = 0,
    Opening = 1,
    Opened = 2,

    /// <summary>Plays its closing animation. From now on it takes no clicks.</summary>
    Closing = 3,
    Closed = 4,
}
