using System.Numerics;

namespace Engine.UI;

/// <summary>All fingers on the screen, for the boards, which do not use widgets.</summary>
public static class Fingers
{
    /// <summary>Switching it off takes away all fingers that are down.</summary>
    public static bool Enabled
    {
        get => States.IsEnabled;
        set => States.IsEnabled = value;
    }

    /// <summary>In the order in which they came down.</summary>
    public static IReadOnlyList<Finger> All => States.All;

    /// <summary>The player has used a touch screen in this run, and not only a mouse.</summary>
    public static bool HaveTouched => States.HaveTouched;

    public static Signal<Finger> Down => States.Down;

    public static Signal<Finger> Up => States.Up;

    /// <summary>What two fingers or the wheel did in this frame.</summary>
    public static Pinch? Pinch => States.Pinch;

    private static FingerStates States => World.Current.Service<FingerStates>();
}

/// <summary>Two fingers that move apart or together.</summary>
/// <param name="Center">Between them, in pixels.</param>
/// <param name="Before">Their distance in the frame before, in pixels.</param>
/// <param name="Now">Their distance now.</param>
public readonly record struct Pinch(Vector2 Center, float Before, float Now);
