using Engine;
using Quillmere;

namespace CorvellSDK;

/// <summary>The advert library's own bus.</summary>
public static class SdkMessages
{
    /// <summary>Once for each configured provider. Whoever knows its name makes it and calls <see cref="AdSdk.SetAdList"/>.</summary>
    public static readonly Message<AdInitObject> MESSAGE_ADSDK_INIT = new(nameof(MESSAGE_ADSDK_INIT));

    public static readonly Message<AdBase, AdEvent> MESSAGE_ADSDK_EVENT = new(nameof(MESSAGE_ADSDK_EVENT));

    /// <summary>An ad that was asked for will not be shown.</summary>
    public static readonly Message MESSAGE_ADSDK_CANCEL_EVENT = new(nameof(MESSAGE_ADSDK_CANCEL_EVENT));

    /// <summary>A video has finished for which no callback was waiting.</summary>
    public static readonly Message MESSAGE_REWARDED_VIDEO_COMPLETE = new(nameof(MESSAGE_REWARDED_VIDEO_COMPLETE));

    /// <summary>The player is back after a long pause. 0: an interstitial is due, 1: a video.</summary>
    public static readonly Message<int> MESSAGE_ADSDK_OPEN_ADS_LOADED = new(nameof(MESSAGE_ADSDK_OPEN_ADS_LOADED));

    public static readonly Message MESSAGE_REWARDED_DOWNLOAD_COMPLETE = new(nameof(MESSAGE_REWARDED_DOWNLOAD_COMPLETE));
    public static readonly Message<AdConfig> AD_CONFIG_INITED = new("ad_config_inited");

    /// <summary>The kind of an ad, and what it has earned in millionths of a dollar.</summary>
    public static readonly Message<string, float> AD_VALUE_GET = new("ad_value_get");

    public static readonly Message<SelfAdIconData> SELFAD_ICON_SHOW = new("selfAdIconShow");
    public static readonly Message<SelfAdUnit> EVENT_ICON_CLICK = new("selfAdIconClick");
    public static readonly Message SELFAD_CLOSED = new(nameof(SELFAD_CLOSED));
    public static readonly Message<SelfAdIconData> AD_ICON_DOWNLOAD_COMPLETED = new(nameof(AD_ICON_DOWNLOAD_COMPLETED));
}

/// <summary>All that a provider needs for its <see cref="AdBase.Init"/>.</summary>
public sealed record AdInitObject(string adName, SceneObject canvasGo, AdConfig adConfig, bool gdprConsent, Action<AdBase, AdEvent> OnAdEvent);
