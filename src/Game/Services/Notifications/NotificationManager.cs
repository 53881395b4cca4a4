/*
 * Works out from the current save data how many seconds remain until a building, crop, order,
 * energy refill or similar is ready; it schedules nothing itself. Init loads a list of switches
 * from the game table, and a readable remote list later replaces it whole. NotificationSender asks
 * for the delays and drops what is not above 0. Figures for work on the map go through Soonest or
 * LongestCut, which give 0 while MayNotify is false, and take each job's remaining time from
 * SecondsLeft.
 */
using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows which notifications are switched on, and in how many seconds each is due. 0 or less: there is nothing to announce.</summary>
public sealed class NotificationManager : Singleton<NotificationManager>
{
    /// <summary>
    /// 82,800 seconds, one hour short of a full day.
    /// </summary>
    public const int SecondsUntilCallBack = 23 * 3600;

    // Jobs up to these lengths are over before the player would want to be called back.
    private const int ShortBuilding = 300;
    /// <summary>
    /// Compared with the seconds left, and strictly: an order with 600 left is passed over, one
    /// with 601 counts.
    /// </summary>
    private const int ShortOrder = 600;
    /// <summary>
    /// Compared with the whole length of the cut, not with what is left of it, and 900 itself
    /// counts.
    /// </summary>
    private const int LongCut = 900;

    private const int HourOfTaskReminder = 20;
    private const int SecondsAfterFullEnergy = 30;
    private const int SecondsBeforeTicketCloses = 900;

    /// <summary>
    /// Replaced as a whole, never changed row by row.
    /// </summary>
    private List<NotificationControlObject> notificationControlObjects = [];

    /// <summary>Nobody is called back before he has entered the board and finished the lessons.</summary>
    public static bool MayNotify => GameManager.Instance.enterGame && DataGuide.Instance.IsGuideFinish();

    /// <summary>
    /// The table comes first, so there are switches to go by even if no remote list ever arrives.
    /// </summary>
    public void Init()
    {
        LoadData();
        Listen(EventDefine.NOTIFICATION_CONFIG, NotificationConfig);
    }

    /// <summary>
    /// Calling this again discards a remote list that was taken over in the meantime.
    /// </summary>
    public void LoadData() => notificationControlObjects = GameTables.NotificationControl.Rows();

    /// <summary>
    /// Replaces the list and does not merge it: an id that the remote list leaves out is switched
    /// off from then on.
    /// </summary>
    public void NotificationConfig(string? config)
    {
        // FirebaseManager sends an empty text when it has no entry, and then the present switches
        // stay.
        if (string.IsNullOrEmpty(config))
            return;
        try
        {
            notificationControlObjects = Json.Read<List<NotificationControlObject>>(config);
        }
        catch (JsonException error)
        {
            // The field is assigned only after the reading has succeeded, so malformed text leaves
            // the earlier list in force.
            Log.Warn($"The remote switches of the notifications cannot be read: {error.Message}");
        }
    }

    /// <summary>
    /// The first row with this id decides; a missing id, or any number other than 1, means off. A
    /// list read from JSON can hold null rows, hence the null check.
    /// </summary>
    public bool IsActivate(string pointKey) => notificationControlObjects.Find(row => row?.Uid == pointKey) is { Activate: 1 };

    public bool MayNotifyOf(string pointKey) => MayNotify && IsActivate(pointKey);

    public int GetBackGame() => MayNotifyOf("BackToGame") ? SecondsUntilCallBack : 0;

    /// <summary>
    /// Jobs with 120, 301 and 900 seconds left give 301, because 120 is not above the limit. The
    /// switch is not asked here; NotificationSender does that through its own entry.
    /// </summary>
    public int GetBuildingFinishedDelay() =>
        Soonest(DataMap.Instance.GetAllBuildingPiece().Where(piece => !piece.isBuildingActive).Select(BuildingSecondsLeft).Where(seconds => seconds > ShortBuilding));

    /// <summary>
    /// Without the filters of the desktop figure, so short jobs count too; NotificationSender uses
    /// it to tell when workers are busy.
    /// </summary>
    public int GetBuildingFinishedDelayGaming() =>
        Soonest(DataMap.Instance.GetAllBuildingPiece().Select(BuildingSecondsLeft));

    /// <summary>
    /// Asks its own switch, because its entry in NotificationSender has none. A plant counts only
    /// while it is bearing, has a start time and has some of its limit left.
    /// </summary>
    public int GetPlantFinishedDelay() => !IsActivate("PlantComplete") ? 0 : Soonest(DataMap.Instance.GetAllPlantPiece()
        .Where(piece => piece is { level: Plant.Bearing, startCollectTime: > 0, curLimit: > 0 })
        .Select(piece => SecondsLeft(piece, piece.startCollectTime, PiecesReproductionManager.Instance.GetReproductionObject(piece.obid ?? "")?.Delay)));

    /// <summary>
    /// Asks its own switch, like the plants.
    /// </summary>
    public int GetOrderFinishedDelay() => !IsActivate("OrderComplete") ? 0
        : Soonest(DataGameOrder.Instance.GetOrderList().Select(order => order.SecondsLeft).Where(seconds => seconds > ShortOrder));

    public int GetTaskDailyDelay()
    {
        if (!MayNotifyOf("DailyQuestAlmostDone") || DataQuestDaily.Instance.GetAllQuestWithNoReward().Count == 0)
            return 0;
        DateTime today = Utils.TimeStampToDateTime(Utils.GetTimeStamp()).Date;
        // At 18:00 this gives 7,200; after 20:00 the difference is negative and becomes 0, so
        // nothing is announced until the next day.
        return Math.Max(0, Utils.SecondsUntil(Utils.DateTimeToTimeStamp(today.AddHours(HourOfTaskReminder))));
    }

    public int GetChestFreeDelay() => MayNotifyOf("FreeChestRefresh") ? ConstantsManager.Instance.CalShopDelay() : 0;

    /// <summary>
    /// The extra 30 seconds go only on a positive wait: 100 becomes 130, but energy that is already
    /// full stays at 0.
    /// </summary>
    public int GetFullEnergyDelay() => MayNotify && DataUser.Instance.SecondsUntilFullEnergy is > 0 and var seconds ? seconds + SecondsAfterFullEnergy : 0;

    /// <summary>Energy that fills up after the end of its event is of no use to anybody.</summary>
    public int GetFullEventEnergyDelay()
    {
        int delay = MayNotify && ShopManager.Instance.Island?.SecondsUntilFullEnergy is > 0 and int seconds ? seconds + SecondsAfterFullEnergy : 0;
        // The refill must come strictly before the end: a delay of 130 with 130 seconds of event
        // left gives 0.
        return delay < Utils.SecondsUntil(DataRush.Instance.EventSlot.endTime) ? delay : 0;
    }

    /// <summary>
    /// No table length is passed on, so only the castTime saved with the piece sets the end.
    /// </summary>
    public int GetCastleDelay() => Soonest(DataMap.Instance.GetAllCastlePiece()
        .Where(castle => castle is { isBase: true, startBuildingTime: > 0 })
        .Select(castle => SecondsLeft(castle, castle.startBuildingTime)));

    public int GetScratchEnergyDelay()
    {
        if (!MayNotify || DataUser.Instance.HoldsFreeEnergy)
            return 0;
        // Slots open for 3,600 seconds give 2,700. With no slots the sum is -900, which becomes 0.
        return Math.Max(0, (ShopManager.Instance.GetEnergySlots()?.OpenSeconds ?? 0) - SecondsBeforeTicketCloses);
    }

    public int GetMineDelay() => Soonest(DataMap.Instance.GetAllMinePiece()
        .Where(mine => mine.startMineBuildingTime > 0)
        .Select(mine => SecondsLeft(mine, mine.startMineBuildingTime)));

    /// <summary>
    /// Narrower than the in-game figure: cutTimes must have reached the level and the whole cut
    /// must be a long one.
    /// </summary>
    public int GetRemoveObstacleDelay() => LongestCut(obstacle => obstacle.cutTimes == obstacle.level && obstacle.castTime >= LongCut);

    public int GetRemoveObstacleDelayGaming() => LongestCut(_ => true);

    /// <summary>What has ended while the player is on an event island does not count.</summary>
    private static int Soonest(IEnumerable<int> seconds) => MayNotify ? seconds.Where(left => left > 0).DefaultIfEmpty().Min() : 0;

    /// <summary>
    /// A piece that has not been started gives 0, which Soonest leaves out.
    /// </summary>
    private static int BuildingSecondsLeft(PieceSaveData piece) =>
        piece.startBuildingTime > 0 ? SecondsLeft(piece, piece.startBuildingTime, PieceManager.Instance.GetPieceById(piece.obid ?? "")?.delay) : 0;

    /// <summary>A job keeps the length with which it began, which on a boost day is not the table's.</summary>
    private static int SecondsLeft(PieceSaveData piece, long start, int? tableSeconds = null) =>
        Utils.SecondsUntil(start + (piece.castTime > 0 ? piece.castTime : tableSeconds ?? 0));

    /// <summary>
    /// The appended 0 keeps Max from throwing when nothing is being cut, and hides cuts already
    /// over: -5, 40 and 200 give 200, while -5 alone gives 0.
    /// </summary>
    private static int LongestCut(Func<PieceSaveData, bool> counts) => !MayNotify ? 0 : DataMap.Instance.GetAllObstaclePiece()
        .Where(obstacle => obstacle.lastActiveTime > 0 && counts(obstacle))
        .Select(obstacle => SecondsLeft(obstacle, obstacle.lastActiveTime)).Append(0).Max();
}
