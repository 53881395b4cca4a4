using CorvellGame;

namespace Quillmere;

/// <summary>The reports of the trips between islands.</summary>
internal static class LandReports
{
    public const string Home = "Home";

    public static void Entered(string island) => TAEvent.SendEvent(TAEvent.ISLAND_ENTER, new OrderedDictionary<string, object?> { ["island_name"] = island });

    /// <summary>A click on the way home, with the notice that may have called the player there.</summary>
    public static void Clicked(string action)
    {
        var properties = new OrderedDictionary<string, object?>();
        if (GameManager.Instance.FirstBubbleTip is { } tip)
            properties["msg_name"] = NotificationSender.NameOf(tip);
        properties["event_level"] = DataRush.Instance.GetLastRushStep(DataRush.Instance.EventSlot)?.step ?? 0;
        properties["island_name"] = LandManager.Instance.landName;
        properties["action_type"] = action;
        TAEvent.SendEvent(TAEvent.ISLAND_NOTIFICATION, properties);
    }
}
