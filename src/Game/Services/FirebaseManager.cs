using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// Fetches settings that change without a new version of the game, keeps the last ones and hands them out. Without a host in
/// the settings nothing is asked, and every entry has the value that the caller gives it.
/// </summary>
public sealed class FirebaseManager : Singleton<FirebaseManager>
{
    private const string VersionKey = "remot_version_config";
    private const string ConfigName = "base_config";

    /// <summary>Reading one ten times as large would hold up the start for many seconds.</summary>
    private const int LargestFile = 4 * 1024 * 1024;

    /// <summary>The message that announces each entry, in the order in which they are sent.</summary>
    private static readonly (string Key, Message<string> Message)[] Announced =
    [
        (FireBaseDefine.RemoteConfigFestivalLimitAddition, EventDefine.FESTIVAL_LIMIT_ADDITION_ON),
        (FireBaseDefine.RemoteConfigVersion, EventDefine.VERSION_UPDATE),
        (FireBaseDefine.RemoteConfigADConfig, EventDefine.AD_CONFIG),
        (FireBaseDefine.RemoteConfigInsertADConfig, EventDefine.INSERT_AD_CONFIG),
        (FireBaseDefine.RemoteConfigNotificationConfig, EventDefine.NOTIFICATION_CONFIG),
        (FireBaseDefine.RemoteConfigOfferSwitch, EventDefine.OFFER_SWITCH),
        (FireBaseDefine.RemoteConfigCloudSaveSwitch, EventDefine.CLOUD_SAVE_SWITCH),
        (FireBaseDefine.RemoteConfigEventConfig, EventDefine.EVENT_CONFIG),
        (FireBaseDefine.RemoteConfigOpenUrlConfig, EventDefine.FIREBASE_REQUEST_DONE),
        (FireBaseDefine.RemoteConfigFireflyConfig, EventDefine.FIREFLY_CONFIG),
        (FireBaseDefine.RemoteConfigSeasonConfig, EventDefine.SEASON_EVENT_CONFIG),
    ];

    /// <summary>Null until there is a file.</summary>
    private Dictionary<string, RemoteData>? _remoteConfigs;

    private static string CacheFile => Path.Combine(App.DataFolder, "base_config.byte");

    /// <param name="isRelease">True: the published configuration. False: the one for testing.</param>
    public void Init(bool isRelease)
    {
        Listen(EventDefine.APPLICATION_FOCUS, () =>
        {
            if (GameManager.Instance.enterGame)
                RemoteConfigABTest();
        });
        if (Settings.ConfigHost.Length > 0)
            Run(isRelease ? FetchRelease() : Fetch("configs/base_config_debug.json", version: null));
    }

    /// <summary>An entry of the remote file. Where that has none, the calendar answers for the schedules.</summary>
    public string GetConfig(string key, string defaultValue)
    {
        _remoteConfigs ??= ReadCache();
        if (_remoteConfigs?.GetValueOrDefault(key) is not { } entry)
            return EventCalendar.Instance.GetConfig(key) ?? defaultValue;
        if (entry is { defaultValue: { } values } && values.GetValueOrDefault("value") is { } value)
            return value;
        Log.Warn($"The remote entry \"{key}\" has no value.");
        return defaultValue;
    }

    /// <summary>The number of the file that was kept last; 0 if there is none.</summary>
    public int GetLocalVersion(string key) => VersionIn(Preferences.Get(VersionKey), key) ?? 0;

    /// <summary>The text of the file that was kept last; empty if there is none.</summary>
    /// <exception cref="IOException">Among others: it is too large.</exception>
    public static string GetLocalConfig() => new FileInfo(CacheFile) switch
    {
        { Exists: false } => "",
        { Length: > LargestFile } => throw new IOException($"It has more than {LargestFile} bytes."),
        _ => File.ReadAllText(CacheFile),
    };

    /// <summary>The main screen calls this when an island begins.</summary>
    public void RequestActivityOn() => RemoteConfigABTest();

    /// <summary>Sends each entry's message. An entry that fails does not stop the others.</summary>
    public void RemoteConfigABTest()
    {
        ConstantsManager.Instance.SaveToLocalStorage("rushEventTime", GetConfig(FireBaseDefine.RemoteConfigEventConfig, ""));
        TAEvent.SendEvent(TAEvent.REQ_FIREBASE_DATA_SUCCESS, new Dictionary<string, object?> { ["energyLottery"] = 0L });
        Log.Info($"remote {FireBaseDefine.RemoteConfigActivityOn}: {GetConfig(FireBaseDefine.RemoteConfigActivityOn, "0")}");
        DataRush.Instance.SetRemoteTutorialEvent(1);
        Announce([.. Announced.Select(entry => entry.Key)]);
        EventDefine.REFRESH_ENERGY_LOTTERY.Send(0);
        TAEvent.SendSimpleEvent(TAEvent.REQ_FIREBASE_DATA_SUCCESS);
    }

    /// <summary>Sends the messages of these entries only.</summary>
    public void Announce(params string[] keys)
    {
        foreach ((string key, Message<string> message) in Announced.Where(entry => keys.Contains(entry.Key)))
        {
            string value = GetConfig(key, "");
            // The address of a survey is never logged.
            if (value.Length > 0 && key != FireBaseDefine.RemoteConfigOpenUrlConfig)
                Log.Info($"remote {key}: {value}");
            try
            {
                message.Send(value);
            }
            catch (Exception error)
            {
                Log.Warn($"The remote entry \"{key}\" cannot be used: {error.Message}");
            }
        }
    }

    /// <summary>Null if the text is malformed or does not name the file.</summary>
    private static int? VersionIn(string text, string key)
    {
        if (text.Length == 0)
            return null;
        try
        {
            return Json.Read<Dictionary<string, int>>(text).TryGetValue(key, out int version) ? version : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Reads entry by entry, so that a malformed one does not spoil the others.</summary>
    private static Dictionary<string, RemoteData> ParsingConfig(string config)
    {
        var all = new Dictionary<string, RemoteData>(StringComparer.Ordinal);
        foreach ((string key, JsonElement entry) in Json.Read<Dictionary<string, JsonElement>>(config))
        {
            try
            {
                all[key] = Json.Read<RemoteData>(entry.GetRawText());
            }
            catch (JsonException error)
            {
                Log.Warn($"The remote entry \"{key}\" cannot be read: {error.Message}");
            }
        }
        return all;
    }

    /// <summary>Null if there is no file. One that is of no use counts as empty: it is only a copy, and must not stop the game.</summary>
    private static Dictionary<string, RemoteData>? ReadCache()
    {
        try
        {
            return GetLocalConfig() is { Length: > 0 } kept ? ParsingConfig(kept) : null;
        }
        catch (Exception error)
        {
            Log.Warn($"{Path.GetFileName(CacheFile)} is of no use: {error.Message}");
            DropCache();
            return [];
        }
    }

    private static void DropCache()
    {
        try
        {
            File.Delete(CacheFile);
        }
        catch (Exception error)
        {
            Log.Warn($"Nor can it be deleted: {error.Message}");
        }
    }

    private IEnumerator<Wait> FetchRelease()
    {
        WebRequest request = WebRequest.Get(Settings.ConfigHost + "configs/config_version_2.json");
        yield return Wait.Until(() => request.IsDone);
        if (request.Error.Length > 0)
        {
            Log.Warn($"Nobody knows whether there is a newer remote configuration: {request.Error}");
            yield break;
        }
        if (VersionIn(request.Text, ConfigName) is not { } newest)
            yield break;
        if (newest <= GetLocalVersion(ConfigName) && ReadCache() is { Count: > 0 } kept)
            GetConfigSuccess(kept);
        else
            yield return Routine.Run(Fetch($"configs/{ConfigName}_{newest}.json", request.Text));
    }

    private void GetConfigSuccess(Dictionary<string, RemoteData> config)
    {
        _remoteConfigs = config;
        AdInit.firebaseIsReady = true;
        Log.Info("++++GetConfigSuccess+++");
    }

    private static void GetConfigFail() => AdInit.firebaseIsReady = false;

    /// <param name="path">Below the host.</param>
    /// <param name="version">Stored only once the file has arrived, so that a download that breaks off is repeated.</param>
    private IEnumerator<Wait> Fetch(string path, string? version)
    {
        WebRequest request = WebRequest.Get(Settings.ConfigHost + path, LargestFile);
        yield return Wait.Until(() => request.IsDone);
        if (request.Error.Length > 0)
        {
            Log.Warn($"The remote configuration did not come: {request.Error}");
            GetConfigFail();
            yield break;
        }
        try
        {
            GetConfigSuccess(ParsingConfig(request.Text));
            File.WriteAllBytes(CacheFile + ".new", request.Bytes);
            File.Move(CacheFile + ".new", CacheFile, overwrite: true);
            if (version is not null)
                Preferences.Set(VersionKey, version);
        }
        catch (Exception error)
        {
            Log.Warn($"The remote configuration cannot be kept: {error.Message}");
        }
    }
}
