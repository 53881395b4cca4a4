using System.Numerics;

namespace Engine.Motion;

/// <summary>The way of one property of one object through a clip.</summary>
/// <param name="kind">What it moves.</param>
/// <param name="of">The path of the object below the animator's; empty: that one itself.</param>
/// <param name="channels">One curve for each number of the value.</param>
internal sealed class Track(TrackKind kind, string of, Curve[] channels)
{
    public TrackKind Kind => kind;

    public string Of => of;

    /// <summary>The value at a moment, in as many numbers as it has; the others are 0.</summary>
    public Vector4 At(float time)
    {
        Vector4 value = default;
        for (int i = 0; i < channels.Length; i++)
            value[i] = channels[i].At(time);
        return value;
    }
}

/// <summary>What a track can move; the elements of a state have these names.</summary>
internal enum TrackKind
{
    /// <summary>Away from where the object stands.</summary>
    Move,

    /// <summary>A factor of the size that the object has.</summary>
    Scale,

    /// <summary>Degrees, added to the angle that the object has.</summary>
    Turn,

    /// <summary>The opacity of the object with all below it.</summary>
    Alpha,
    Color,
    Fill,
    Active,

    /// <summary>Four numbers for a component of the object that is an <see cref="IAnimatedValues"/>.</summary>
    Values,
}
