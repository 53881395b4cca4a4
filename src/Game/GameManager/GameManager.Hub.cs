using System.Globalization;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.UI;
using Pelmor;
using Quillmere.Tables;

namespace Quillmere;

/// <content>The islands, and news for the whole game: the player leaves or comes back, or there is a newer version.</content>
public sealed partial class GameManager
{
    public const string MainLand = "Main";
    private const float MBSize = 1048576;

    private const int SecondsBetweenGivingBack = 60;
    private const int SecondsOfRest = 4;

    private OrderedDictionary<string, ActivityModel>? _islands;
    private bool _isOpenedUIUpdate;
    private bool _isAway;
    private double _lastReport;

    /// <summary>What has become ready on the main island while the player is on another, such as "energyFull".</summary>
    public List<string> bubbleTips { get; } = [];

    /// <summary>All islands, in the order of their table.</summary>
    public IReadOnlyList<ActivityModel> activityModels => Islands.Values;

    /// <summary>Loaded at first use, so that a window can be shown without the game's start.</summary>
    internal OrderedDictionary<string, ActivityModel> Islands => _islands ??= LoadIslands();

    public void Init()
    {
        _ = Islands;
        bubbleTips.Clear();
        _lastReport = Computer.Uptime;
        Listen(EventDefine.GAME_START, () =>
        {
            enterGame = true;
            LogMemory();
            WatchEventEnergy();
        });
        Listen(EventDefine.GAME_DATA_READY, () => AdInit.Instance.Start());
        Listen(EventDefine.VERSION_UPDATE, OfferUpdate);
        Listen(EventDefine.OPEN_WAIT_LOADING, () =>
        {
            if (!UIManager.Instance.IsExistUI(ModuleEnum.UIWaitLoadingLogic))
                Windows.WaitLoading().Open();
        });
        Listen(EventDefine.CLOSE_WAIT_LOADING, () => UIManager.Instance.CloseUI(ModuleEnum.UIWaitLoadingLogic));
        ListenForWebLinks();
        Listen(App.MemoryLow, () => Run(FreeMemory()));
        Run(GiveBackMemory());
        Listen(App.Paused, Leave);
        Listen(App.Resumed, Return);
    }

    public IReadOnlyList<ActivityModel> GetActivityModelList() => activityModels;

    /// <summary>An island by its name.</summary>
    public ActivityModel GetActivityModel(string landName) => Islands[landName];

    /// <summary>The island that the player is on.</summary>
    public ActivityModel GetCurrentActivityModel() => Islands[currentLandName];

    /// <summary>Whether the name is that of an event island.</summary>
    public bool IsExistActivityNotMain(string landName) => landName != MainLand && Islands.ContainsKey(landName);

    public string GetCurrentLand() => currentLandName;

    /// <summary>Travels to another island.</summary>
    public void SwapLand(string landName)
    {
        currentLandName = landName;
        EventDefine.UPDATE_PACKAGE_LIST.Send();
    }

    private static OrderedDictionary<string, ActivityModel> LoadIslands()
    {
        var islands = new OrderedDictionary<string, ActivityModel>(StringComparer.Ordinal);
        foreach (ActivityModel island in GameTables.Activity.Rows())
        {
            if (!islands.TryAdd(island.Name, island))
                throw new BrokenAssetException(GameTables.Activity.Name, $"\"{island.Name}\" stands there twice");
        }
        return islands.ContainsKey(MainLand) ? islands : throw new BrokenAssetException(GameTables.Activity.Name, $"has no row \"{MainLand}\"");
    }

    private static void LogMemory()
    {
        GCMemoryInfo memory = GC.GetGCMemoryInfo();
        Log.Info($"memory: {InMB(GC.GetTotalMemory(forceFullCollection: false))} used, {InMB(memory.TotalCommittedBytes)} reserved, {InMB(Environment.WorkingSet)} in all");
    }

    private static string InMB(long bytes) => string.Create(CultureInfo.InvariantCulture, $"{bytes / MBSize:0.000} MB");

    private static IEnumerator<Wait> FreeMemory()
    {
        Log.Warn("LowMemory!  ReceiveMemoryWarning");
        (string total, string used) = Measure();
        TAEvent.SendEvent("purchase_deubg", new OrderedDictionary<string, object?> { ["low_memory_total"] = total, ["low_memory_used"] = used });
        Assets.Instance.RemoveUnusedAssets();
        yield return Wait.Frames(2);
        (string totalAfter, string usedAfter) = Measure();
        Log.Warn($"memory before: {total}, {used} of it used; after: {totalAfter}, {usedAfter} of it used");

        // Counting collects what nobody needs any more.
        static (string Total, string Used) Measure()
        {
            long used = GC.GetTotalMemory(forceFullCollection: true);
            return (InMB(GC.GetGCMemoryInfo().TotalCommittedBytes), InMB(used));
        }
    }

    /// <summary>
    /// Who stays on one island for an evening sees no loading picture behind which that could happen. It costs a frame some
    /// 30 ms, so it waits for a minute of play, and then until the player rests.
    /// </summary>
    private static IEnumerator<Wait> GiveBackMemory()
    {
        while (true)
        {
            while (!IsPlaying())
                yield return Wait.Frame;
            yield return Wait.Seconds(SecondsBetweenGivingBack);
            for (float rest = 0; rest < SecondsOfRest; rest = IsPlaying() ? 0 : rest + Time.RealDelta)
                yield return Wait.Frame;
            App.GiveBackMemory();
        }

        static bool IsPlaying() => Fingers.All.Count > 0 || Fingers.Pinch is not null;
    }

    private void Leave()
    {
        if (!enterGame || _isAway)
            return;
        _isAway = true;
        EventDefine.APPLICATION_PAUSE.Send();
        DataUser.Instance.SetUserDataRecord(Snapshot());
        DataUser.Instance.SetLoginHours((float)(Computer.Uptime - _lastReport));
        _lastReport = Computer.Uptime;
    }

    private void Return()
    {
        _lastReport = Computer.Uptime;
        if (!_isAway)
            return;
        _isAway = false;
        EventDefine.APPLICATION_FOCUS.Send();
        RewardVisit();
    }

    private UserDataRecord Snapshot()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        int busy = GetWorkerWithWorking();
        return new UserDataRecord
        {
            record_time = Utils.GetTimeStamp(),
            user_level = LevelManager.Instance.GetUserLevel(),
            user_island = DataMap.Instance.GetClearedAreaCount(),
            cur_energy = user.curEnergy,
            user_coin = user.coin,
            user_ruby = user.crystal,
            busy_worker = busy,
            free_worker = user.worker - busy,
            time = GetRemainTimeWithWorking(),
            red_worker = DataCollection.Instance.GetAllRedWorkers().Count,
            red_time = GamingData.Instance.GetAllRedWorkersRemainTime(),
        };
    }

    private void OfferUpdate(string notice)
    {
        if (notice.Length == 0 || _isOpenedUIUpdate)
            return;
        VersionUpdate version = Json.Read<VersionUpdate>(notice);
        if (!Version.TryParse(version.currentVersion, out Version? newest) || newest <= Version.Parse(App.Version))
            return;
        _isOpenedUIUpdate = true;
        Windows.UpdateTip(version).Open();
    }
}
