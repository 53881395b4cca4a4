namespace Engine;

/// <summary>The clock of the frames. What is saved or promised to the player counts by the game's own clock.</summary>
public static class Time
{
    /// <summary>Game seconds of this frame.</summary>
    public static float Delta => World.Current.Clock.Delta;

    /// <summary>Real seconds of this frame, at most a quarter.</summary>
    public static float RealDelta => World.Current.Clock.RealDelta;

    /// <summary>Game seconds since the start.</summary>
    public static double Now => World.Current.Clock.Now;

    public static double RealNow => World.Current.Clock.RealNow;

    public static int Frame => World.Current.Clock.Frame;

    /// <summary>How fast game time runs; 0 stops it.</summary>
    public static float Scale
    {
        get => World.Current.Clock.Scale;
        set => World.Current.Clock.Scale = value;
    }
}

/// <summary>The numbers behind <see cref="Time"/>.</summary>
internal sealed class Clock
{
    /// <summary>Frames are added up in floating point; a wait that lacks less than this is over.</summary>
    public const double Tolerance = 1e-6;

    /// <summary>After a stall the game goes on where it was, in place of leaping ahead.</summary>
    private const float LongestFrame = 0.25f;

    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    public double Now { get; private set; }

    public double RealNow { get; private set; }

    public int Frame { get; private set; }

    public float Scale { get; set; } = 1;

    public void Advance(float seconds)
    {
        Frame++;
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        Delta = RealDelta * Scale;
        RealNow += RealDelta;
        Now += Delta;
    }
}
