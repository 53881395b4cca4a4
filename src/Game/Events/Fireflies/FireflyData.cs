namespace Quillmere;

/// <summary>One kind of fireflies in this run of the game. It is not saved.</summary>
public sealed class FireflyData(string uid)
{
    private readonly List<FireflySprite> _flying = [];

    public string uid { get; } = uid;

    /// <summary>Those that have not ended. One that was destroyed with its island is not among them, and holds up no wave.</summary>
    public int curFireFlyCount => _flying.Count(sprite => sprite != null);

    /// <summary>Catches since the game was started.</summary>
    public int tapFireFlyCount { get; private set; }

    internal void Add(FireflySprite sprite)
    {
        // Each of those that went down with their island would keep all of it in memory.
        _flying.RemoveAll(static other => other == null);
        _flying.Add(sprite);
    }

    internal void End(FireflySprite sprite, bool isCaught)
    {
        _flying.RemoveAll(other => other == null || other == sprite);
        if (isCaught)
            tapFireFlyCount++;
    }

    /// <returns>Seconds until the next wave. A first wave without a catch counts as one.</returns>
    internal float EndWave(FireflyObject row)
    {
        tapFireFlyCount = Math.Max(1, tapFireFlyCount);
        return row.TapDelay * Math.Min(row.TapDelayLimit, tapFireFlyCount);
    }
}
