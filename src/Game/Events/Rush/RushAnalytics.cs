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
        TAEvent.SendEvent(TAEvent.FESTIVAL_TOKEN_EVENT, properties);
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
        TAEvent.SendEvent(TAEvent.USER_FESTIVAL_EVENT_EXPERIENCE, properties);
    }

    /// <summary>The window of the golden key has closed.</summary>
    public static void KeyOffered(RushDataSave slot) => SendAtLastStep("festival_token_golden_key", slot, "golden_key", slot.isLockPremiumReward ? 1 : 0);

    /// <param name="slot">Its event is over.</param>
    /// <param name="purchase">What was bought at the end: the number of a step, "GoldenKey" or "None".</param>
    public static void Finished(RushDataSave slot, string purchase) => SendAtLastStep("festival_token_finish", slot, "end_purchase", purchase);

    private static void SendAtLastStep(string report, RushDataSave slot, string key, object value)
    {
        OrderedDictionary<string, object?> properties = Describe(slot, DataRush.Instance.GetLastRushStep(slot)?.step ?? 0);
        properties[key] = value;
        TAEvent.SendEvent(report, properties);
    }

    /// <summary>What most reports of a rush begin with.</summary>
    private static OrderedDictionary<string, object?> Describe(RushDataSave slot, int step) => new()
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
