using System.Globalization;
using CorvellGame;

namespace Quillmere;

/// <summary>A page on the web that rewards its visitors, as the remote configuration describes it.</summary>
public sealed record OpenUrlActiveClass
{
    /// <summary>By language.</summary>
    public OrderedDictionary<string, string> title { get; init; } = [];

    public string startTime { get; init; } = "";

    public string endTime { get; init; } = "";

    /// <summary>By language.</summary>
    public OrderedDictionary<string, string> content { get; init; } = [];

    /// <summary>"coin", "crystal", "energy", "mana", packs and pieces, and how many of each.</summary>
    public OrderedDictionary<string, int> rewards { get; init; } = [];

    public string url { get; init; } = "";

    /// <summary>The lowest and the highest level, "5,10"; empty: all.</summary>
    public string level { get; init; } = "";

    /// <summary>The seconds at which it opens and closes; null if it says neither.</summary>
    internal (long Start, long End)? Times() => Parse(startTime) is { } start && Parse(endTime) is { } end ? (start, end) : null;

    internal bool IsOpen(long now) => Times() is var (start, end) && start <= now && now <= end;

    internal bool IsFor(int userLevel) => level is not { Length: > 0 }
        || (level.Split(',') is [string lowest, string highest]
            && int.TryParse(lowest, CultureInfo.InvariantCulture, out int from) && int.TryParse(highest, CultureInfo.InvariantCulture, out int to)
            && from <= userLevel && userLevel <= to);

    /// <summary>The configuration gives times in UTC, unless they name their zone.</summary>
    private static long? Parse(string time) =>
        DateTime.TryParse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime parsed)
            ? Utils.DateTimeTOTimeStampNoLocal(parsed)
            : null;
}

/// <summary>How far the player has come with such a page.</summary>
public sealed class OpenUrlActiveUserData
{
    public bool getReward { get; set; }

    public bool hasClicked { get; set; }

    public OpenUrlActiveClass? openUrlData { get; set; }
}
