using CorvellGame;

namespace Quillmere;

/// <summary>The time of a job, or of a wait. Nothing counts it down, so it goes on while the game is closed.</summary>
/// <param name="Start">In seconds since 1970; 0: no job runs.</param>
/// <param name="Length">Seconds of the whole job.</param>
public readonly record struct JobTime(long Start, int Length)
{
    /// <summary>Never more than the whole job: the clock may have gone back. 0 or less when it is over.</summary>
    public int SecondsLeft => Math.Min(Length, Utils.SecondsUntil(Start + Length));

    /// <summary>A tap ends what is left for nothing.</summary>
    public bool IsFree => SecondsLeft <= ConstantsManager.FreeSeconds;

    /// <summary>How much is done after some more seconds, 0 to 1.</summary>
    public float PartAfter(int seconds) => Start > 0 ? Math.Clamp(1 - ((SecondsLeft - seconds) / (float)Math.Max(1, Length)), 0, 1) : 0;
}
