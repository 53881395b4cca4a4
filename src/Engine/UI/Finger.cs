using System.Numerics;

namespace Engine.UI;

/// <summary>A finger on the screen. The left mouse button is one too, and so is the right one, which no widget feels.</summary>
public sealed class Finger
{
    /// <summary>The number of the right mouse button. The left one has 0, and what touches the screen counts from 1.</summary>
    public const int RightButton = -1;

    private readonly double _startedAt = World.Current.Clock.RealNow;

    internal Finger(int number, Vector2 position, SceneObject? over, bool startedOverWindow)
    {
        Number = number;
        Start = position;
        Last = position;
        Position = position;
        StartedOverUI = IsRightButton ? startedOverWindow : over is not null;
        StartedOverWindow = startedOverWindow;
    }

    public Vector2 Start { get; }

    /// <summary>Pixels, from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>In the frame before.</summary>
    public Vector2 Last { get; internal set; }

    /// <summary>Real seconds since it went down.</summary>
    public float Age => (float)(World.Current.Clock.RealNow - _startedAt);

    /// <summary>Something took the touch at its start; otherwise the finger belongs to the board.</summary>
    public bool StartedOverUI { get; }

    /// <summary>It is the mouse, which unlike a finger hides nothing on the screen.</summary>
    public bool IsMouse => Number <= 0;

    /// <summary>It takes hold of the ground, whatever stands there.</summary>
    public bool IsRightButton => Number == RightButton;

    /// <summary>The player did not lift it: touch was switched off or the game was paused.</summary>
    public bool WasTakenAway { get; internal set; }

    internal int Number { get; }

    /// <summary>It started over something that belongs to the window, not to the board's own buttons.</summary>
    internal bool StartedOverWindow { get; }
}
