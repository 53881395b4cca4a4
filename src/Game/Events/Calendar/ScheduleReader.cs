namespace Quillmere;

/// <summary>Reads the schedules of one kind, and logs their mistakes.</summary>
/// <param name="key">The remote entry, for the log.</param>
/// <param name="isKnown">Whether the game has the event that an entry names.</param>
public sealed class ScheduleReader(string key, Func<EventConfig, bool> isKnown)
{
    private readonly RemoteReader _remote = new(key);

    /// <returns>Null for a text that is empty or cannot be read; the last schedule stays then.</returns>
    public EventConfigList? Read(string? text)
    {
        if (_remote.Read<EventConfigList>(text) is not { } schedule)
            return null;
        schedule.eventList.RemoveAll(entry => entry is null || string.IsNullOrWhiteSpace(entry.rushName));
        foreach (EventConfig entry in schedule.eventList)
        {
            if (entry.Times is null)
                _remote.Warn($"lets \"{entry.rushName}\" run from \"{entry.startTime}\" to \"{entry.endTime}\", which is no span of time.");
            else if (!isKnown(entry))
                _remote.Warn($"names \"{entry.rushName}\", which is no event of the type \"{entry.eventType}\".");
        }
        return schedule;
    }
}
