namespace Engine.Motion;

/// <summary>What a tween goes through: one movement, or several other tweens.</summary>
internal abstract class Course
{
    /// <summary>An answer of <see cref="Advance"/>.</summary>
    public const float StillRunning = -1;

    /// <summary>Frames are added up in floating point; what lacks fewer seconds than this is at its end.</summary>
    public const float Tolerance = 1e-4f;

    /// <summary>Reads the values from which it starts.</summary>
    public abstract void Begin();

    /// <summary>Goes on, and returns the seconds that were left over at its end, or <see cref="StillRunning"/>.</summary>
    public abstract float Advance(float seconds);

    /// <summary>Goes back to its start for another round.</summary>
    /// <param name="backwards">This round leads from the end to the start.</param>
    public abstract void Repeat(bool backwards);

    /// <summary>Jumps to the end of its last round.</summary>
    /// <param name="backwards">That round leads from the end to the start.</param>
    public abstract void Finish(bool backwards);

    /// <summary>The tween ends here, wherever it is.</summary>
    public virtual void Stop()
    {
    }

    /// <summary>Another tween takes over the same property.</summary>
    public virtual void GiveWay()
    {
    }
}
