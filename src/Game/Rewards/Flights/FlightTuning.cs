namespace Quillmere;

/// <summary>The table "AnimationData": how things fly to their places on the main screen.</summary>
public sealed record FlightTuning
{
    /// <summary>Where the icons of one gain spring to before they set off, from the place of the gain.</summary>
    public IReadOnlyList<PositionObject> Burst { get; init; } = [];

    public float MinScale { get; init; }

    public float MaxScale { get; init; }

    public float BurstSeconds { get; init; }

    public float FlySeconds { get; init; }

    /// <summary>Between two icons of one gain.</summary>
    public float SecondsBetween { get; init; }

    /// <summary>What bursts in a window is pulled to the middle of the screen; 1: not at all.</summary>
    public float WindowPull { get; init; }

    /// <summary>A piece that flies to a button takes so long.</summary>
    public float ThingSeconds { get; init; }

    public float ThingStartScale { get; init; }

    public float ThingMaxScale { get; init; }

    /// <summary>For this part of its flight it grows, from 0 to 1. Then it shrinks to <see cref="MinScale"/>.</summary>
    public float ThingGrowingShare { get; init; }

    /// <summary>So far it swings back first.</summary>
    public float Rebound { get; init; }
}
