global using AdOptions = System.Collections.Generic.List<(string Key, string Value)>;

namespace CorvellSDK;

/// <summary>The switches, limits and providers of the mediation, from the remote settings.</summary>
public sealed class AdConfig
{
    public const string ProviderKey = "ad_provider";
    public const string BiddingProviderKey = "ad_provider_abid";

    private RemoteConfigProvider? remoteConfig;

    /// <summary>The keys that end in "_abid" are in force.</summary>
    public static bool hasAdmobBidding
    {
        get => SdkState.Instance.hasAdmobBidding;
        set => SdkState.Instance.hasAdmobBidding = value;
    }

    public static bool admobBiddingReady => SdkState.Instance.admobBiddingReady;

    public List<string> providers { get; } = [];

    public bool showBanner { get; set; }

    public bool showInterstitial { get; set; }

    public bool showRewardedVideo { get; set; }

    /// <summary>Every so many occasions bring an interstitial.</summary>
    public int showInterval { get; set; }

    /// <summary>One video more than this may start in a run.</summary>
    public int showVideoTimes { get; set; }

    /// <summary>Minutes between two menu videos, and of a pause after which an ad is due.</summary>
    public int menuVideoInterval { get; set; }

    /// <summary>What is due after such a pause. 0: an interstitial, 1: a video.</summary>
    public int resumeVideo { get; set; }

    /// <summary>An interstitial waits up to so many seconds.</summary>
    public int delay { get; set; }

    /// <summary>The remote settings have named the providers.</summary>
    public bool isInit { get; set; }

    /// <summary>For a provider that bids: the start of the others waits for this.</summary>
    public static void OnAdmobBiddingReady() => SdkState.Instance.admobBiddingReady = true;

    /// <summary>"a=1;b=2" as pairs, in their order. What has no or several equals signs is dropped.</summary>
    public static AdOptions ParserParams(string? paramStr) =>
        [.. (paramStr ?? "").Split(';').Select(piece => piece.Split('=')).Where(parts => parts.Length == 2).Select(parts => (parts[0], parts[1]))];

    /// <summary>Reads everything anew. Providers are added to those that are known.</summary>
    public void Init()
    {
        remoteConfig = new EngineRemoteConfig();
        remoteConfig.Init();
        if (GetBiddingOpts().LastOf("admob") is { } bids)
            hasAdmobBidding = bids == "1";
        string named = GetValue(hasAdmobBidding ? BiddingProviderKey : ProviderKey);
        AddProviders(named);
        isInit = named.Length > 0;

        AdOptions switches = GetOpts("ad_opts");
        showBanner = switches.LastOf("banner_on") == "1";
        showInterstitial = switches.LastOf("full_on") == "1";
        showRewardedVideo = switches.LastOf("rewardedvideo_on") == "1";

        AdOptions limits = GetOpts("full_opts_extra");
        showInterval = Limit("times", unreadable: 3);
        showVideoTimes = Limit("video_cap", unreadable: 100);
        menuVideoInterval = Limit("video_menu", unreadable: 10);
        delay = Limit("delay", unreadable: 0);
        resumeVideo = Limit("rewardedvideo", unreadable: 0);
        SdkMessages.AD_CONFIG_INITED.Send(this);

        int Limit(string key, int unreadable) => limits.LastOf(key) is { } text ? CorvellUtils.ParserInt(text, unreadable) : 0;
    }

    /// <summary>Adds those that a text such as "own=1;orvik=0" switches on.</summary>
    public void AddProviders(string switches) => providers.AddRange(ParserParams(switches).Where(pair => pair.Value == "1").Select(pair => pair.Key));

    public string GetValue(string key) => remoteConfig?.GetValue(key) ?? "";

    public AdOptions GetOpts(string key) => ParserParams(GetValue(key));

    public AdOptions GetBiddingOpts() => GetOpts("bidding_opts");

    public AdOptions GetBannerOpts() => GetPriorities("banner_opts");

    public AdOptions GetInterstitialOpts() => GetPriorities("full_opts");

    public AdOptions GetVideoOpts() => GetPriorities("video_opts");

    public AdOptions GetAdConfiguration(string provider) => GetOpts(provider);

    public AdOptions GetAdBuildOpts() => GetOpts("ad_build");

    public AdOptions GetOwnOpts() => GetOpts("own_opts");

    public AdOptions GetFBShareOpts() => GetOpts("fb_share");

    public AdOptions GetNotification() => GetOpts("notification");

    public AdOptions GetAppOpts() => GetOpts("app_opts");

    public AdOptions GetGameOpts() => GetOpts("in_game_opts");

    public AdOptions GetIpFilterOpts() => GetOpts("ip_filter");

    public AdOptions GetPlacementOpts() => GetOpts("own_n_opts");

    private AdOptions GetPriorities(string key) => GetOpts(hasAdmobBidding ? $"{key}_abid" : key);
}

/// <summary>A key may stand in a group more than once. Null: it does not at all.</summary>
public static class AdOptionLookup
{
    public static string? FirstOf(this AdOptions options, string key) => options.Find(pair => pair.Key == key).Value;

    public static string? LastOf(this AdOptions options, string key) => options.FindLast(pair => pair.Key == key).Value;
}
