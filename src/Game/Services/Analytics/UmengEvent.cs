/*
 * Logs the start, finish and failure of levels and named events, each as one information line. The
 * methods keep no state and do not check that a finished or failed level was ever started.
 * UmengConst supplies lower-case event keys, yet any other text is accepted as well.
 */
using Engine;

namespace Quillmere;

/// <summary>Writes ad events and levels into the log. It sends nothing.</summary>
public static class UmengEvent
{
    public static void UmengStartLevel(string id) => Log.Info($"UmengStartLevel umengid: {id}");

    public static void UmengFinishLevel(string id) => Log.Info($"UmengFinishLevel umengid: {id}");

    public static void UmengFailLevel(string id) => Log.Info($"UmengFailLevel umengid: {id}");

    /// <summary>
    /// Joins both parts with a colon and leaves the logging to the overload below: "ad_banner_fail"
    /// with "x" is logged as "ad_banner_fail:x".
    /// </summary>
    public static void UmengOnEvent(string key, string value) => UmengOnEvent($"{key}:{value}");

    public static void UmengOnEvent(string key) => Log.Info($"============umeng onevent: {key}=============");
}

/// <summary>The keys of <see cref="UmengEvent"/>.</summary>
public static class UmengConst
{
    /// <summary>
    /// Unlike the patterns of GAEvent, these keys have no {0}; a detail goes in as the value of
    /// UmengOnEvent.
    /// </summary>
    public const string EX_NO_VIDEO = "ex_no_video";
    public const string AD_INTERSTITIAL_OPEN = "ad_interstitial_open";
    public const string AD_INTERSTITIAL_FAIL = "ad_interstitial_fail";
    public const string AD_INTERSTITIAL_LOADED = "ad_interstitial_loaded";
    public const string AD_REWARDVIDEO_OPEN = "ad_rewardvideo_open";
    public const string AD_REWARDVIDEO_FAIL = "ad_rewardvideo_fail";
    public const string AD_REWARDVIDEO_FINISH = "ad_rewardvideo_finish";
    public const string AD_REWARDVIDEO_LOADED = "ad_rewardvideo_loaded";
    public const string AD_INTERSTITIAL_REQUEST = "ad_interstitial_request";
    public const string AD_REWARDVIDEO_REQUEST = "ad_rewardvideo_request";
    public const string AD_BANNER_REQUEST = "ad_banner_request";
    public const string AD_BANNER_LOADED = "ad_banner_loaded";
    public const string AD_BANNER_FAIL = "ad_banner_fail";
    public const string AD_NATIVE_SHOW = "ad_native_show";
    public const string AD_NATIVE_CLICK = "ad_native_click";
    public const string BACK_FROM_NOTIFICATION = "back_from_notification";
}
