using System.Globalization;
using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Decides whether an ad may be shown at one of the <see cref="AdPlaces"/>, has it shown, and counts it.</summary>
public sealed class ADManager : Singleton<ADManager>
{
    private const int FirstLevelWithInterstitials = 7;
    private const int Noon = 12;

    private List<VideoAdDefaultObject> _videoAdDefaultObjects = [];
    private InsertVideoAdDefaultObject _insertVideoAdDefaultObjects = new();

    /// <summary>An interstitial is on its way.</summary>
    public bool isProcessing { get; private set; }

    /// <summary>What <see cref="OrvikAdBase.Instance"/> gives. It is kept here so that it ends with the game.</summary>
    internal OrvikAdBase Bridge { get; set; } = new OrvikAdTheatre(GameTables.Films.Rows);

    private static DataVideo Counts => DataVideo.Instance;

    public void Init()
    {
        LoadData();
        Listen(EventDefine.AD_CONFIG, ADConfig);
        Listen(EventDefine.INSERT_AD_CONFIG, InsertADConfig);
    }

    public void LoadData()
    {
        _videoAdDefaultObjects = GameTables.VideoAdDefault.Rows();
        _insertVideoAdDefaultObjects = GameTables.InsertAdDefault.Row();
    }

    /// <summary>Replaces the table of rewarded ads until the game ends. A placement without hours is off.</summary>
    public void ADConfig(string? config)
    {
        if (ReadRemote<List<VideoAdDefaultObject?>>(config, GameTables.VideoAdDefault) is not { } rows)
            return;
        _videoAdDefaultObjects = [.. rows.OfType<VideoAdDefaultObject>().Where(row => row.LifeTime is { Count: > 0 })];
        if (_videoAdDefaultObjects.Count < rows.Count)
            Log.Warn($"The remote table \"{GameTables.VideoAdDefault.Name}\" has rows without hours. They are off.");
    }

    /// <summary>Replaces the table of interstitials until the game ends.</summary>
    public void InsertADConfig(string? config)
    {
        if (ReadRemote<InsertVideoAdDefaultObject>(config, GameTables.InsertAdDefault) is { } table)
            _insertVideoAdDefaultObjects = table with { Showcase = [.. table.Showcase?.OfType<InsertVideoObject>() ?? []] };
    }

    public bool IsActiveAD(string uid) => RowOf(uid)?.Activate == 1;

    /// <summary>Seconds until the placement may be used again; 0 or less: now.</summary>
    /// <param name="uid">The placement.</param>
    /// <param name="next">Gets the words to show in place of a countdown, once the day's ads are used up.</param>
    public int GetVideoDelay(string uid, VideoAdNextTimeObject? next = null)
    {
        next?.nextTime = "";
        if (RowOf(uid) is not { } row)
            return 0;
        DateTime now = Utils.TimeStampToDateTime(Utils.GetTimeStamp());
        DateTime tomorrow = now.Date.AddDays(1).AddHours(HourOfDay(row.LifeTime[0].LifeTimeStart));
        DataVideo.VideoData? seen = Counts.GetVideoData(uid);
        if (seen is not null && seen.curMaxLimit >= row.MaxLimit)
        {
            next?.nextTime = Texts.Get(tomorrow.Hour >= Noon ? "window.shop.time.hint.pm" : "window.shop.time.hint.am", tomorrow.ToString("h:mm", CultureInfo.InvariantCulture));
            return SecondsUntil(tomorrow);
        }
        for (int i = 0; i < row.LifeTime.Count; i++)
        {
            int count = Counts.GetLimitPerLife(uid, i);
            if (row.LifeTime[i].Holds(now.Hour) && count < row.LifeTime[i].LimitPerLife)
                return count == 0 ? 0 : RestOf(row.Cooldown, seen?.startTime ?? 0);
        }
        for (int i = 0; i < row.LifeTime.Count; i++)
        {
            if (Counts.GetLimitPerLife(uid, i) == 0 && now.Hour < row.LifeTime[i].LifeTimeStart)
                return SecondsUntil(now.Date.AddHours(HourOfDay(row.LifeTime[i].LifeTimeStart)));
        }
        return SecondsUntil(tomorrow);
    }

    /// <summary>The bridge has an ad, for whatever placement.</summary>
    public bool IsVideoReady(string uid) => Bridge.IsVideoLoaded();

    /// <summary>Ask this before <see cref="ShowRewardedVideo"/>.</summary>
    public bool IsShowAD(string uid) => IsActiveAD(uid) && GetVideoDelay(uid) <= 0 && IsVideoReady(uid);

    /// <summary>The same for a page that may be built under a running ad, and must still have its offer when that is left.</summary>
    public bool IsOffered(string uid) => IsActiveAD(uid) && GetVideoDelay(uid) <= 0 && (Bridge.IsShowing || IsVideoReady(uid));

    /// <summary>Counts one ad. Outside the placement's hours nothing is counted.</summary>
    public void UpdateDataVideo(string uid)
    {
        int hour = Utils.TimeStampToDateTime(Utils.GetTimeStamp()).Hour;
        if (RowOf(uid)?.LifeTime.ToList().FindIndex(span => span.Holds(hour)) is >= 0 and int index)
            Counts.UpdateMaxLimit(uid, index);
    }

    /// <param name="uid">The placement.</param>
    /// <param name="onFinished">Pays. Runs only for an ad that was seen to its end, and maybe after the caller's window has closed.</param>
    /// <param name="isAutoUpdate">False: the caller counts the ad himself, with <see cref="UpdateDataVideo"/>.</param>
    public void ShowRewardedVideo(string uid, Action? onFinished, bool isAutoUpdate = true)
    {
        ReportVideo(uid, "btn_click", 1);
        Bridge.ShowRewardedVideo(uid, () =>
        {
            ReportVideo(uid, "video_finish", 1);
            if (isAutoUpdate)
                UpdateDataVideo(uid);
            DataUser.Instance.UpdateRewardAD(1);
            onFinished?.Invoke();
        });
    }

    /// <summary>Shows an interstitial if one is due. Call it after the player has been paid.</summary>
    /// <param name="uid">The placement.</param>
    /// <param name="callback">Runs afterwards, or at once if none is due. A request during another interstitial is dropped with its callback.</param>
    public void ShowInsertAD(string uid, Action? callback = null)
    {
        if (isProcessing)
            return;
        if (!IsInterstitialDue(uid))
        {
            callback?.Invoke();
            return;
        }
        isProcessing = true;
        ReportInterstitial(uid, "show");
        Run(InterstitalController.Instance.WaitForInterstitial(uid, () =>
        {
            isProcessing = false;
            callback?.Invoke();
            ReportInterstitial(uid, "finished");
        }));
    }

    /// <summary>Sends "video_ad" with one figure, such as "show" or "btn_click".</summary>
    public static void ReportVideo(string uid, string figure, int value) => Report("video_ad", figure, value, "video_type", uid);

    /// <summary>Sends "insert_ad" with one figure, "show" or "finished".</summary>
    public static void ReportInterstitial(string uid, string figure) => Report("insert_ad", figure, 1, "insert_type", uid);

    private static void Report(string key, string figure, int value, string placeKey, string uid) => TAEvent.SendEvent(key, new OrderedDictionary<string, object?>
    {
        [TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel,
        [TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount(),
        [figure] = value,
        [placeKey] = uid,
    });

    private static T? ReadRemote<T>(string? config, Table table)
        where T : class
    {
        if (string.IsNullOrEmpty(config))
            return null;
        try
        {
            return Json.Read<T>(config);
        }
        catch (JsonException error)
        {
            Log.Warn($"The remote table \"{table.Name}\" cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>A remote table may hold any number, and a date cannot take them all.</summary>
    private static int HourOfDay(int hour) => Math.Clamp(hour, 0, 24);

    private static int SecondsUntil(DateTime localTime) => Utils.SecondsUntil(Utils.DateTimeToTimeStamp(localTime));

    private static int RestOf(int cooldown, long startTime) => startTime == 0 ? 0 : int.CreateSaturating((long)cooldown - Utils.SecondsSince(startTime));

    private bool IsInterstitialDue(string uid)
    {
        InsertVideoAdDefaultObject table = _insertVideoAdDefaultObjects;
        return LevelManager.Instance.currentLevel >= FirstLevelWithInterstitials
            && !table.Showcase.Any(place => place.Uid == uid && place.activate == 0)
            && Counts.datasave.curInsertADMaxLimit < table.MaxLimit
            && RestOf(table.Cooldown, Counts.datasave.insertADStartTime) <= 0;
    }

    private VideoAdDefaultObject? RowOf(string uid)
    {
        foreach (VideoAdDefaultObject row in _videoAdDefaultObjects)
        {
            if (row.Uid == uid)
                return row;
        }
        return null;
    }
}

/// <summary>Filled by <see cref="ADManager.GetVideoDelay"/>.</summary>
public sealed class VideoAdNextTimeObject
{
    /// <summary>When the placement opens again, in words; empty: show a countdown.</summary>
    public string nextTime { get; set; } = "";
}
