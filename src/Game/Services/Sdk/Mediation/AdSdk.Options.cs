/*
 * Answers questions about the game from the mediation's settings in adConfig. ReadAppOptions
 * copies three app options into fields, whose getters then work without the configuration; the
 * other options are looked up anew at each call. Before there is a configuration, most lookups
 * fall back to a default. Some answers also need isInit, which is set only once the settings have
 * named providers.
 */
using System.Globalization;
using Engine;
using Quillmere;

namespace CorvellSDK;

/// <content>What the remote settings say about the game itself.</content>
public sealed partial class AdSdk
{
    private int switchMenu = 1;
    private int adAfterRate;
    private string email = "";
    private int redirectType;

    private bool ShowsOwn => !WatchDog.Instance.isDog && IsShowProvider(SelfAdWrapper.Name);

    public bool IsAdConfInited() => adConfig is { isInit: true };

    public bool IsShowProvider(string name) => adConfig is { isInit: true } && adConfig.providers.Contains(name);

    public string GetOnlineParam(string key) => adConfig is { isInit: true } ? adConfig.GetValue(key) : "";

    /// <summary>
    /// Needs only a configuration, not isInit, so it can return pairs while GetOnlineParam still
    /// gives an empty text.
    /// </summary>
    public AdOptions GetRemoteConfig(string key) => adConfig?.GetOpts(key) ?? [];

    public bool GetVideoSwitch() => switchMenu == 1;

    /// <summary>Banners and interstitials wait until the player has rated the game.</summary>
    public bool GetAdAfterRated() => adAfterRate == 1;

    public string GetContactEmail() => email;

    public int GetRatePopTimes() => CorvellUtils.ParserInt(AppOption("rate_pop"), 0);

    public bool IsForceRedirect() => AppOption("force_redirect") is not null && GetRedirectType() > 0;

    /// <summary>
    /// The last type read is remembered and returned if the option is missing later.
    /// IsForceRedirect therefore checks for the option itself first; "force_redirect=0" is present
    /// but gives false.
    /// </summary>
    public int GetRedirectType() => redirectType = AppOption("force_redirect") is { } type ? CorvellUtils.ParserInt(type, 0) : redirectType;

    public string GetRedirectUrl() => AppOption("redirect_url") ?? "";

    /// <summary>This very version of the game is to have no ads.</summary>
    public bool IsSkipAd() => AppOption("skip_ad") == App.Version;

    /// <summary>Seconds.</summary>
    public float GetAdLoadingDuration() => CorvellUtils.ParserInt(AppOption("ad_loading"), 1);

    /// <summary>
    /// On unless the settings say otherwise: no configuration or no "exe" gives true, "exe=0" gives
    /// false.
    /// </summary>
    public bool IsFilterIp() => adConfig?.GetIpFilterOpts().FirstOf("exe") is null or "1";

    public string GetCheckUrl() => adConfig?.GetIpFilterOpts().FirstOf("check") ?? "";

    public string GetFbShareUrl() => adConfig?.GetFBShareOpts().LastOf("url") ?? Settings.SharePage;

    /// <summary>After how many hours a player is to be called back. A "timespan" counts only while an "exe" before it is on.</summary>
    public List<int> GetNotificationContent()
    {
        List<int> hours = [24, 72, 120, 360, 480, 600];
        bool isOn = false;
        // Order matters: "exe=1;timespan=24,x,48" gives 24 and 48, but "timespan=24;exe=1" keeps
        // the six default hours. A later valid "timespan" replaces an earlier one.
        foreach ((string key, string value) in adConfig?.GetNotification() ?? [])
        {
            if (key == "exe")
                isOn = value == "1";
            else if (key == "timespan" && isOn)
                hours = [.. value.Split(',').Select(ReadHours).OfType<int>()];
        }
        return hours;
    }

    public bool IsShowSelfAd() => ShowsOwn && SelfAd.Instance.IsShowAd();

    public bool IsShowRewardBoard() => ShowsOwn && SelfAd.Instance.inited && AdRewardBoard.Instance.inited;

    /// <summary>
    /// A null is dropped by OfType in the caller, so one bad entry does not spoil the rest of the
    /// list.
    /// </summary>
    private static int? ReadHours(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int hours))
            return hours;
        Log.Warn($"\"{text}\" is no number of hours, and is left out.");
        return null;
    }

    private string? AppOption(string key) => adConfig?.GetAppOpts().FirstOf(key);

    private void ReadAppOptions(AdConfig config)
    {
        // Here the last entry of a repeated key wins, whereas AppOption takes the first. An
        // unreadable number keeps the value reached so far.
        foreach ((string key, string value) in config.GetAppOpts())
        {
            if (key == "switch_menu")
                switchMenu = CorvellUtils.ParserInt(value, switchMenu);
            else if (key == "ad_after_rate")
                adAfterRate = CorvellUtils.ParserInt(value, adAfterRate);
            else if (key == "contact_email")
                email = value;
        }
    }
}
