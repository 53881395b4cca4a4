using System.Text.Json;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Reads the schedules of one kind. The same text comes at each return to the game, so its mistakes are logged only once.</summary>
/// <param name="key">The remote entry, for the log.</param>
/// <param name="isKnown">Whether the game has the event that an entry names.</param>
public sealed class ScheduleReader(string key, Func<EventConfig, bool> isKnown)
{
    private readonly HashSet<string> _logged = [];

    /// <returns>Null for a text that is empty or cannot be read; the last schedule stays then.</returns>
    public EventConfigList? Read(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        EventConfigList schedule;
        try
        {
            schedule = Json.Read<EventConfigList>(text);
        }
        catch (JsonException error)
        {
            Warn($"cannot be read: {error.Message}");
            return null;
        }
        schedule.eventList.RemoveAll(entry => entry is null || string.IsNullOrWhiteSpace(entry.rushName));
        foreach (EventConfig entry in schedule.eventList)
        {
            if (entry.Times is null)
                Warn($"lets \"{entry.rushName}\" run from \"{entry.startTime}\" to \"{entry.endTime}\", which is no span of time.");
            else if (!isKnown(entry))
                Warn($"names \"{entry.rushName}\", which is no event of the type \"{entry.eventType}\".");
        }
        return schedule;
    }

    private void Warn(string mistake)
    {
        if (_logged.Add(mistake))
            Log.Warn($"The remote entry \"{key}\" {mistake}");
    }
}
