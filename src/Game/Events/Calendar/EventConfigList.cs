using System.Globalization;
using CorvellGame;

namespace Quillmere;

/// <summary>A schedule of rushes or of seasons, as the calendar or a server sends it.</summary>
public sealed class EventConfigList
{
    /// <summary>0 switches the events off.</summary>
    public int on { get; init; }

    /// <summary>The first entry that runs wins.</summary>
    public List<EventConfig> eventList { get; init => field = value ?? []; } = [];

    /// <summary>The first entry that began before this second and ends after it.</summary>
    /// <param name="now">In seconds since 1970.</param>
    /// <param name="type">Its slot; null: any.</param>
    /// <param name="isSkipped">For which entries the next one steps in.</param>
    public EventConfig? Running(long now, string? type = null, Func<EventConfig, bool>? isSkipped = null) => eventList.Find(entry =>
        (type is null || entry.eventType == type) && entry.Times is (var start, var end) && start < now && now < end && isSkipped?.Invoke(entry) != true);
}

/// <summary>One event of a schedule.</summary>
public sealed record EventConfig
{
    /// <summary>The last time zone ends a day so much later than the first.</summary>
    private const int SecondsOfAllZones = 26 * 3600;

    public string rushName { get; init => field = value ?? ""; } = "";

    /// <summary>Date and time; local unless the text names its zone.</summary>
    public string startTime { get; init; } = "";

    /// <inheritdoc cref="startTime"/>
    public string endTime { get; init; } = "";

    /// <summary>"Main" or "EventIsland". Seasons do not read it.</summary>
    public string eventType { get; init; } = "";

    /// <summary>In seconds since 1970. Null if a text is no date, or the end is not after the start.</summary>
    internal (long Start, long End)? Times => TimeOf(startTime) is { } start && TimeOf(endTime) is { } end && start < end ? (start, end) : null;

    /// <summary>
    /// The player has had it to its end, and then travelled west, where it is not over yet. While that end is still ahead it may
    /// begin again, because a wrong clock has ended it.
    /// </summary>
    /// <param name="lastEnd">When the last event of its kind was to end, in seconds since 1970.</param>
    internal bool WasHadUntil(long lastEnd) =>
        Utils.GetTimeStamp() >= lastEnd && Times is (var start, var end) && start < lastEnd && end - lastEnd <= SecondsOfAllZones;

    /// <summary>An entry by time stamps. It is written in world time, because a local hour can come twice.</summary>
    public static EventConfig Between(string name, string type, long start, long end) =>
        new() { rushName = name, eventType = type, startTime = TextOf(start), endTime = TextOf(end) };

    private static string TextOf(long timeStamp) => DateTime.UnixEpoch.AddSeconds(timeStamp).ToString("u", CultureInfo.InvariantCulture);

    private static long? TimeOf(string? text)
    {
        const DateTimeStyles Styles = DateTimeStyles.AdjustToUniversal | DateTimeStyles.NoCurrentDateDefault;
        if (!DateTime.TryParse(text, CultureInfo.InvariantCulture, Styles, out DateTime time) || time.Year is < 1971 or > 9998)
            return null;
        return time.Kind == DateTimeKind.Utc ? Utils.DateTimeTOTimeStampNoLocal(time) : Utils.DateTimeToTimeStamp(time);
    }
}
