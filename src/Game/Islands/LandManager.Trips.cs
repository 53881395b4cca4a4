using CorvellGame;

namespace Quillmere;

/// <content>A trip as the player makes it: behind the loading window, with the main screen and the notices of where he goes.</content>
public sealed partial class LandManager
{
    private bool _isSailingHome;

    /// <returns>False: he stays, because another trip is under way or the island has no map.</returns>
    public bool SailTo(string island)
    {
        if (_isSailingHome || !CreateEventLand(island))
            return false;
        SetOff(static screen => screen.SwapEventLand());
        GamingNotificationManager.Instance.OnDeleteEvent(GameManager.EventEnergyFull);
        NotificationSender.Instance.Send(NotificationSender.NOTIFICATIONS_GAMING_ENERGYFULL);
        NotificationSender.Instance.Send(NotificationSender.NOTIFICATIONS_GAMING_ENERGYSCRATCH);
        NotificationSender.Instance.Send(NotificationSender.NOTIFICATIONS_GAMING_WORKERS);
        return true;
    }

    /// <summary>From an event island, or from the way to one.</summary>
    /// <returns>False: he is at home already, or on his way there.</returns>
    public bool SailHome()
    {
        if (_isSailingHome || !(RushIsland.IsShown || _entering is { IsRunning: true }))
            return false;
        _isSailingHome = true;
        _entering?.Stop();
        SetOff(static screen => screen.SwapEventMainLand());
        GameManager.Instance.eventAndAnimalsBubbleTips.GetValueOrDefault(GameManager.eventBubbleTipsKey)?.Clear();
        MapManager.Instance.CreateMainLand();
        return true;
    }

    private static void SetOff(Action<UIFrameLogic> swap)
    {
        UIMainLoadingLogic.Create();
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            swap(screen);
        NotificationSender.Instance.ReInitGamingNote();
        GameManager.Instance.bubbleTips.Clear();
    }
}
