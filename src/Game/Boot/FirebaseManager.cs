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

    /// <summary>Who hears of which entry, in this order.</summary>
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

    private Dictionary<string, RemoteData>? _remoteConfigs;

    private static string CacheFile => Path.Combine(App.DataFolder, "base_config.byte");

    /// <param name="isRelease">Players get the published settings, we the ones that we are trying out.</param>
    public void Init(bool isRelease)
    {
        Listen(EventDefine.APPLICATION_FOCUS, RequestActivityOn);
        // Until the main screen does it.
        Listen(EventDefine.GAME_START, TellAll);
        if (Settings.ConfigHost.Length > 0)
            Run(isRelease ? FetchRelease() : Fetch("configs/base_config_debug.json", version: null));
    }

    public string GetConfig(string key, string defaultValue)
    {
        _remoteConfigs ??= ReadCache();
        if (_remoteConfigs?.GetValueOrDefault(key) is not { } entry)
            return defaultValue;
        if (entry.defaultValue.TryGetValue("value", out string? value))
            return value;
        Log.Warn($"The remote entry \"{key}\" has no value.");
        return defaultValue;
    }

    /// <summary>Tells everybody his settings, once the game has begun.</summary>
    public void RequestActivityOn()
    {
        if (GameManager.Instance.enterGame)
            TellAll();
    }

    private static int VersionIn(string text)
    {
        try
        {
            return text.Length == 0 ? 0 : Json.Read<Dictionary<string, int>>(text).GetValueOrDefault(ConfigName);
        }
        catch (JsonException)
        {
            return 0;
        }
    }

    private static Dictionary<string, RemoteData>? ReadCache()
    {
        if (!File.Exists(CacheFile))
            return null;
        try
        {
            return Json.Read<Dictionary<string, RemoteData>>(File.ReadAllText(CacheFile));
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{Path.GetFileName(CacheFile)} is damaged and was deleted: {error.Message}");
            File.Delete(CacheFile);
            return null;
        }
    }

    /// <summary>One that cannot be read keeps no other from being told.</summary>
    private void TellAll()
    {
        ConstantsManager.Instance.SaveToLocalStorage("rushEventTime", GetConfig(FireBaseDefine.RemoteConfigEventConfig, ""));
        foreach ((string key, Message<string> message) in Announced)
        {
            try
            {
                message.Send(GetConfig(key, ""));
            }
            catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException or KeyNotFoundException or ArgumentException)
            {
                Log.Warn($"The remote entry \"{key}\" cannot be used: {error.Message}");
            }
        }
        TAEvent.SendSimpleEvent("req_firebase_data_success");
    }

    private IEnumerator<Wait> FetchRelease()
    {
        WebRequest request = WebRequest.Get(Settings.ConfigHost + "configs/config_version_2.json");
        yield return Wait.Until(() => request.IsDone);
        int newest = request.Error.Length > 0 ? 0 : VersionIn(request.Text);
        if (newest > VersionIn(Preferences.Get(VersionKey)) || (newest > 0 && !File.Exists(CacheFile)))
            yield return Routine.Run(Fetch($"configs/{ConfigName}_{newest}.json", request.Text));
    }

    /// <param name="path">Below the host.</param>
    /// <param name="version">Remembered once the file is here, so that one that breaks off is fetched again.</param>
    private IEnumerator<Wait> Fetch(string path, string? version)
    {
        WebRequest request = WebRequest.Get(Settings.ConfigHost + path);
        yield return Wait.Until(() => request.IsDone);
        if (request.Error.Length > 0)
        {
            Log.Warn($"The remote configuration did not come: {request.Error}");
            yield break;
        }
        try
        {
            _remoteConfigs = Json.Read<Dictionary<string, RemoteData>>(request.Text);
            File.WriteAllBytes(CacheFile + ".new", request.Bytes);
            File.Move(CacheFile + ".new", CacheFile, overwrite: true);
            if (version is not null)
                Preferences.Set(VersionKey, version);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The remote configuration cannot be kept: {error.Message}");
        }
    }
}
