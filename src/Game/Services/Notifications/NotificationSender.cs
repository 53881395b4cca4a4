/*
 * Turns the delays of NotificationManager into notices of two sorts. When the app pauses, every
 * desktop kind goes through Send, which asks its switch and delay and schedules a translated text
 * with Notices. The in-game kinds are sent by id too, but are registered with
 * GamingNotificationManager, which calls Show when the time has come. Init has to run before
 * anything can be scheduled; AdInit calls it at the start. A click on a desktop notice comes back
 * as its id and is reported.
 */
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Tells a player who is away what has become ready: on the desktop while the game is minimised, in the game while he is on an event island.</summary>
public sealed class NotificationSender : Singleton<NotificationSender>
{
    /// <summary>
    /// The ids are the keys of the two tables below and go out with the reports, so each must stay
    /// unique. The tests count up from this one in steps of 100, which keeps them clear of 10001 to
    /// 10016.
    /// </summary>
    public const int TEST = 10000;
    public const int NOTIFICATIONS_PLAYER_CALL_BACK = 10001;
    public const int NOTIFICATIONS_SCRATCH_TICKET_READY = 10002;
    public const int NOTIFICATIONS_BUILDING_FINISHED = 10003;
    public const int NOTIFICATIONS_ORDER_FINISHED = 10004;
    public const int NOTIFICATIONS_PLANT_FINISHED = 10005;
    public const int NOTIFICATIONS_DAILYQUESTALMOSTDONE = 10006;
    public const int NOTIFICATIONS_FREECHESTREFRESH = 10007;
    public const int NOTIFICATIONS_FULLOFENERGY = 10008;
    public const int NOTIFICATIONS_CASTLECOMPLETE = 10009;
    public const int NOTIFICATIONS_ENERGYLOTTERYALMOSTMISS = 10010;
    public const int NOTIFICATIONS_MINECOMPLETE = 10011;
    public const int NOTIFICATIONS_TREECUTCOMPLETE = 10012;
    /// <summary>
    /// This id and the next two belong to the in-game table; a pause does not send them.
    /// </summary>
    public const int NOTIFICATIONS_GAMING_ENERGYSCRATCH = 10013;
    public const int NOTIFICATIONS_GAMING_ENERGYFULL = 10014;
    public const int NOTIFICATIONS_GAMING_WORKERS = 10015;
    /// <summary>
    /// A desktop kind again, although its number follows the in-game ones.
    /// </summary>
    public const int NOTIFICATIONS_FULLOFEVENTENERGY = 10016;

    /// <summary>What the in-game notices leave in <see cref="GameManager.bubbleTips"/>.</summary>
    public const string FreeEnergyTip = "energyScratch", FullEnergyTip = "energyFull", IdleWorkerTip = "workerIdle";

    /// <summary>In the order in which they are asked for at a pause. An empty switch: the delay asks its own, or there is none.</summary>
    private static readonly OrderedDictionary<int, DesktopKind> OnDesktop = new()
    {
        [NOTIFICATIONS_PLAYER_CALL_BACK] = new("", _ => NotificationManager.SecondsUntilCallBack, "player.call.back"),
        [NOTIFICATIONS_SCRATCH_TICKET_READY] = new("", _ => (int)ShopManager.Instance.GetShopEnergyDelay(), "scratch.ticket.ready"),
        [NOTIFICATIONS_BUILDING_FINISHED] = new("BuildingComplete", due => due.GetBuildingFinishedDelay(), "building.complete"),
        [NOTIFICATIONS_ORDER_FINISHED] = new("", due => due.GetOrderFinishedDelay(), "order.complete"),
        [NOTIFICATIONS_PLANT_FINISHED] = new("", due => due.GetPlantFinishedDelay(), "crop.ripe"),
        [NOTIFICATIONS_DAILYQUESTALMOSTDONE] = new("", due => due.GetTaskDailyDelay(), "daily.quest.almost.done"),
        [NOTIFICATIONS_FREECHESTREFRESH] = new("", due => due.GetChestFreeDelay(), "new.free.chest"),
        [NOTIFICATIONS_FULLOFENERGY] = new("FullOfEnergy", due => due.GetFullEnergyDelay(), "energy.refill"),
        [NOTIFICATIONS_CASTLECOMPLETE] = new("CastleComplete", due => due.GetCastleDelay(), "castle.complete"),
        [NOTIFICATIONS_ENERGYLOTTERYALMOSTMISS] = new("EnergyLotteryAlmostMiss", due => due.GetScratchEnergyDelay(), "scratch.ticket.pass"),
        [NOTIFICATIONS_MINECOMPLETE] = new("MineComplete", due => due.GetMineDelay(), "mine.restore"),
        [NOTIFICATIONS_TREECUTCOMPLETE] = new("TreeCutComplete", due => due.GetRemoveObstacleDelay(), "tree.cut.finish"),
        [NOTIFICATIONS_FULLOFEVENTENERGY] = new("FullOfEnergy", due => due.GetFullEventEnergyDelay(), "energy.refill"),
    };

    /// <summary>
    /// The tip is also the id under which a notice is registered and the key by which NameOf finds
    /// it, so two kinds must not share one.
    /// </summary>
    private static readonly Dictionary<int, GameKind> InGame = new()
    {
        [NOTIFICATIONS_GAMING_ENERGYSCRATCH] = new("GamingEnergyScratchNotice", due => due.GetScratchEnergyDelay(), "tips.island.attention.lottery.ready", FreeEnergyTip, "FreeEnergyReady"),
        [NOTIFICATIONS_GAMING_ENERGYFULL] = new("GamingEnergyFullNotice", due => due.GetFullEnergyDelay(), "tips.island.attention.full.energy", FullEnergyTip, "EnergyFull"),
        [NOTIFICATIONS_GAMING_WORKERS] = new("GamingWorkerIdle", SecondsUntilAllWorkIsDone, "tips.island.attention.worker.ready", IdleWorkerTip, "WorkerFree"),
    };

    private bool _isInitialised;

    /// <summary>An in-game notice is due; the translated text.</summary>
    public Signal<string> LandTip { get; } = new();

    /// <summary>What reports call the notice with this tip.</summary>
    public static string NameOf(string tip) => InGame.Values.First(notice => notice.Tip == tip).Name;

    public void Init()
    {
        // A second pass would add the listeners again, and each click would be reported twice.
        if (_isInitialised)
            return;
        _isInitialised = true;
        Listen(Notices.Clicked, ReportReturn);
        // The delays are worked out at the moment of the pause, so they start from the state in
        // which the player leaves.
        Listen(App.Paused, () =>
        {
            foreach (int id in OnDesktop.Keys)
                Send(id);
        });
    }

    /// <summary>Schedules one kind, if it is switched on and has something to announce.</summary>
    public void Send(int id)
    {
        // A call that comes before Init only does the set-up and returns; that notice is not
        // scheduled.
        if (!_isInitialised)
        {
            Init();
            return;
        }
        // Holds for the tests too, and for kinds whose delay does not ask for itself, such as the
        // call back after 23 hours.
        if (!NotificationManager.MayNotify)
            return;
        // The test id is in neither table, so it is handled first. An id that is unknown, switched
        // off or without a positive delay does nothing.
        if (id == TEST)
            SendTests();
        else if (OnDesktop.TryGetValue(id, out DesktopKind? kind) && SecondsOf(kind.Switch, kind.Delay) is > 0 and var seconds)
            Notices.Schedule(id, seconds, Texts.Get($"notifications.title.{kind.Text}"), Texts.Get($"notifications.{kind.Text}"));
        else if (InGame.TryGetValue(id, out GameKind? notice) && SecondsOf(notice.Switch, notice.Delay) is > 0 and var delay)
            GamingNotificationManager.Instance.OnRegistEvent(notice.Tip, delay, () => Show(notice));
    }

    /// <summary>
    /// Leaves the in-game notices alone; ReInitGamingNote drops those.
    /// </summary>
    public void DismissAll()
    {
        if (_isInitialised)
            Notices.Clear();
    }

    /// <summary>Drops the in-game notices that are still to come.</summary>
    public void ReInitGamingNote()
    {
        // Removing a tip that is not registered does no harm. Tips already put into bubbleTips
        // stay there.
        foreach (GameKind notice in InGame.Values)
            GamingNotificationManager.Instance.OnDeleteEvent(notice.Tip);
    }

    /// <summary>
    /// The delay is worked out only if the switch is on or there is none, so a kind that is off
    /// costs no search through the map.
    /// </summary>
    private static int SecondsOf(string pointKey, Func<NotificationManager, int> delay) =>
        pointKey.Length == 0 || NotificationManager.Instance.IsActivate(pointKey) ? delay(NotificationManager.Instance) : 0;

    /// <summary>
    /// A free worker means there is nothing to wait for. Otherwise the largest of four figures
    /// counts, the longest cut and the soonest building, castle and mine: 40, 300, 0 and 120 give
    /// 300.
    /// </summary>
    private static int SecondsUntilAllWorkIsDone(NotificationManager due) => DataUser.Instance.dataUserSave.curWorker > 0
        ? 0
        : new[] { due.GetRemoveObstacleDelayGaming(), due.GetBuildingFinishedDelayGaming(), due.GetCastleDelay(), due.GetMineDelay() }.Max();

    private static void SendTests()
    {
        int[] delays = [10, 60, 120, 180, 240, 360];
        // The third round, with i = 2, schedules id 10200 in 120 seconds with the number 3 in its
        // text. Separate ids keep the six apart.
        for (int i = 0; i < delays.Length; i++)
            Notices.Schedule(TEST + (100 * i), delays[i], nameof(Quillmere), $"🎁 test notifications{i + 1}");
    }

    /// <summary>
    /// The id tells which kind brought the player back; one report gets it as text, the other as a
    /// number.
    /// </summary>
    private static void ReportReturn(int id)
    {
        UmengEvent.UmengOnEvent(UmengConst.BACK_FROM_NOTIFICATION, $"{id}");
        TAEvent.SendEvent("notification_enter", new Dictionary<string, object?> { ["id"] = id });
    }

    /// <summary>
    /// Runs as the callback of GamingNotificationManager, which has already taken the notice out,
    /// so it appears once for each registration.
    /// </summary>
    private void Show(GameKind notice)
    {
        // Added before the signal goes out, so a listener of LandTip already finds the tip in the
        // collection.
        GameManager.Instance.bubbleTips.Add(notice.Tip);
        LandTip.Send(Texts.Get(notice.Text));
        TAEvent.SendEvent(TAEvent.ISLAND_NOTIFICATION, new Dictionary<string, object?> { ["msg_name"] = notice.Name, ["action_type"] = "MsgPopup" });
    }

    /// <summary>
    /// Switch is a Uid of the notification switches. Text is only the end of a key: Send puts one
    /// prefix before it for the title and another for the body.
    /// </summary>
    private sealed record DesktopKind(string Switch, Func<NotificationManager, int> Delay, string Text);

    /// <summary>
    /// Here Text is the complete key, which Show looks up as it stands. Name is what the reports
    /// get.
    /// </summary>
    private sealed record GameKind(string Switch, Func<NotificationManager, int> Delay, string Text, string Tip, string Name);
}
