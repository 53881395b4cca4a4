using CorvellGame;

namespace Quillmere;

/// <content>News from the event island for a player who is at home.</content>
public sealed partial class GameManager
{
    public const string eventBubbleTipsKey = "eventLand";

    /// <summary>The name of the notice, and of its tip. A trip to the event island deletes the notice.</summary>
    public const string EventEnergyFull = "eventEnergyFull";

    /// <summary>What has become ready on other islands, by the kind of island.</summary>
    public Dictionary<string, List<string>> eventAndAnimalsBubbleTips { get; } = [];

    /// <summary>The most urgent of the <see cref="bubbleTips"/>; null if nothing waits at home.</summary>
    public string? FirstBubbleTip => Array.Find([NotificationSender.FreeEnergyTip, NotificationSender.FullEnergyTip, NotificationSender.IdleWorkerTip], bubbleTips.Contains);

    /// <summary>After so many seconds the travel button says that something waits on the event island.</summary>
    public void OnRigestEventLandNoticeList(int time, string eventKey) => GamingNotificationManager.Instance.OnRegistEvent(eventKey, time, () =>
    {
        // The event may have ended meanwhile.
        if (!IsEventLandOpen())
            return;
        if (!eventAndAnimalsBubbleTips.TryGetValue(eventBubbleTipsKey, out List<string>? tips))
            eventAndAnimalsBubbleTips[eventBubbleTipsKey] = tips = [];
        if (!tips.Contains(eventKey))
            tips.Add(eventKey);
        EventDefine.ON_SHOW_TRAVEL_RED_TIPS.Send();
    });

    private static bool IsEventLandOpen() => DataRush.Instance.EventSlot is { isLast: false, isActivityIn: true };

    private void WatchEventEnergy()
    {
        if (currentLandName == MainLand && IsEventLandOpen())
            OnRigestEventLandNoticeList(DataEventLand.Instance.SecondsUntilFullEnergy, EventEnergyFull);
    }
}
