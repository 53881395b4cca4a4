using CorvellGame;

namespace Quillmere;

/// <summary>Tells the analytics how far the player gets in a rush.</summary>
internal static class RushAnalytics
{
    /// <param name="slot">Whose event.</param>
    /// <param name="step">0: the event has begun.</param>
    public static void Reached(RushDataSave slot, int step)
    {
        OrderedDictionary<string, object?> properties = Describe(slot, step);
        AddTimes(properties, slot);
        TAEvent.SendEvent("festival_token_event", properties);
    }

    public static void Collected(RushDataSave slot, string obid, int amount)
    {
        var properties = new OrderedDictionary<string, object?>
        {
            ["event_type"] = slot.currentRush,
            ["event_level"] = slot.stepRewards.Count,
            [TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel,
            ["change_type"] = obid,
            ["change_num"] = amount,
        };
        AddTimes(properties, slot);
        TAEvent.SendEvent("user_festival_event_experience", properties);
    }

    /// <summary>What most reports of a rush begin with.</summary>
    public static OrderedDictionary<string, object?> Describe(RushDataSave slot, int step) => new()
    {
        [TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel,
        [TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount(),
        ["event_type"] = slot.currentRush,
        ["event_level"] = step,
    };

    private static void AddTimes(OrderedDictionary<string, object?> properties, RushDataSave slot)
    {
        properties["time_remain"] = slot.delayActivityEndTime;
        properties["start_time"] = Utils.DateTimeTOTimeStampNoLocal(Utils.TimeStampToDateTime(slot.startTime));
    }
}
