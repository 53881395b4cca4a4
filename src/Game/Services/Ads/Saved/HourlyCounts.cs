using CorvellGame;

namespace Quillmere;

/// <summary>How often something has happened today whose table limits it by spans of hours, such as the ads of one placement.</summary>
public abstract class HourlyCounts
{
    [Owned]
    public string uid { get; set; } = "";

    /// <summary>In all spans together.</summary>
    [Owned]
    public int curMaxLimit { get; set; }

    /// <summary>Of the last one, in seconds since 1970.</summary>
    [Owned]
    public long startTime { get; set; }

    [Owned]
    public List<LifeTime> lifeTime { get; set; } = [];

    internal int CountIn(int index) => Find(index)?.curLimitPerLife ?? 0;

    /// <summary>Counts one, for the day and for a span.</summary>
    internal void Count(int index)
    {
        if (Find(index) is not { } span)
            lifeTime.Add(span = new LifeTime { index = index });
        curMaxLimit++;
        startTime = Utils.GetTimeStamp();
        span.curLimitPerLife++;
    }

    private LifeTime? Find(int index)
    {
        foreach (LifeTime span in lifeTime)
        {
            if (span.index == index)
                return span;
        }
        return null;
    }

    /// <summary>Today's count within one span of hours.</summary>
    public sealed class LifeTime
    {
        /// <summary>The span's position in the row of the table.</summary>
        public int index { get; set; }

        [Owned]
        public int curLimitPerLife { get; set; }
    }
}
