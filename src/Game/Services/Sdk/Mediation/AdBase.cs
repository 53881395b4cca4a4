/*
 * Reads a provider's priorities and ids from the configuration, then requests the ads that are
 * wanted from it. Init runs this in a fixed order: callback and parent, priorities, ids, requests.
 * A subclass names itself through ToString, which forms the keys of its settings, and overrides
 * the request, loaded and show methods of its formats. It reports back through SafeCallback. A
 * format that is not overridden says that nothing is loaded.
 */
using Engine;
using Quillmere;

namespace CorvellSDK;

/// <summary>One source of ads that the mediation can choose. It overrides the formats that it has; the base has none.</summary>
public abstract class AdBase
{
    private Action<AdBase, AdEvent>? eventCallback;

    public int priorityBanner { get; private set; }

    public int priorityInterstitial { get; private set; }

    public int priorityVideo { get; private set; }

    /// <summary>Never log it.</summary>
    public string appKey { get; private set; } = "";

    public string idBanner { get; private set; } = "";

    public string idInterstitail { get; private set; } = "";

    public string idVideo { get; private set; } = "";

    public bool gdprAgreeState { get; private set; } = true;

    /// <summary>The parent of its own windows.</summary>
    protected SceneObject? goParent { get; private set; }

    /// <summary>Its name in the remote settings.</summary>
    public abstract override string ToString();

    public virtual void ChangeParent(SceneObject go) => goParent = go;

    /// <summary>
    /// The callback is stored first because OnInit already reports through it. An override that
    /// leaves out this base call keeps the priorities at 0 and the ids empty, as only this class
    /// can set them.
    /// </summary>
    public virtual void Init(SceneObject go, AdConfig conf, bool gdprState, Action<AdBase, AdEvent>? callback)
    {
        (gdprAgreeState, eventCallback, goParent) = (gdprState, callback, go);
        GetPriority(conf);
        // Blank values go first, so they cannot displace an id: for a provider "orvik",
        // "orvik_b=7;orvik_b=" still gives the banner id "7". A key that is missing keeps the
        // earlier value.
        AdOptions ids = conf.GetAdConfiguration($"{this}_ids").FindAll(pair => pair.Value.Length > 0);
        idBanner = ids.LastOf($"{this}_b") ?? idBanner;
        idInterstitail = ids.LastOf($"{this}_f") ?? idInterstitail;
        idVideo = ids.LastOf($"{this}_v") ?? idVideo;
        appKey = ids.LastOf("app_key") ?? appKey;
        CorvellUtils.Log($"{this}: banner {conf.showBanner} {priorityBanner}, interstitial {conf.showInterstitial} {priorityInterstitial}, video {conf.showRewardedVideo} {priorityVideo}");
        OnInit(conf);
    }

    public virtual bool IsBannerLoaded() => false;

    public virtual bool IsInterstitalLoaded() => false;

    public virtual bool IsVideoLoaded() => false;

    public virtual void ShowBanner()
    {
    }

    public virtual void HideBanner()
    {
    }

    public virtual void ShowInterstitial()
    {
    }

    public virtual void ShowRewardedVideo()
    {
    }

    /// <summary>The next ad is to be silent.</summary>
    public virtual void SetMute()
    {
    }

    protected void SafeCallback(AdEvent evn) => eventCallback?.Invoke(this, evn);

    protected virtual void RequestBanner()
    {
    }

    protected virtual void RequestInterstitial()
    {
    }

    protected virtual void RequestVideo()
    {
    }

    /// <summary>Requests the formats that are switched on and in which it has any priority.</summary>
    private void OnInit(AdConfig conf)
    {
        Request(conf.showBanner && priorityBanner > 0, AdEvent.banner_request, RequestBanner);
        Request(conf.showInterstitial && priorityInterstitial > 0, AdEvent.interstitial_request, RequestInterstitial);
        Request(conf.showRewardedVideo && priorityVideo > 0, AdEvent.rewardvideo_request, RequestVideo);

        void Request(bool isWanted, AdEvent told, Action request)
        {
            if (!isWanted)
                return;
            // Told before the request, so listeners hear of it ahead of anything the provider
            // reports while requesting.
            SafeCallback(told);
            request();
        }
    }

    private void GetPriority(AdConfig conf)
    {
        priorityBanner = Read(conf.GetBannerOpts(), "b") ?? priorityBanner;
        priorityInterstitial = Read(conf.GetInterstitialOpts(), "f") ?? priorityInterstitial;
        priorityVideo = Read(conf.GetVideoOpts(), "v") ?? priorityVideo;

        // For "orvik", "orvik_f=3;orvik_f=5" gives 5, as the last entry wins. A missing key gives
        // null and keeps the earlier priority, while an unreadable number gives 0, and OnInit then
        // requests nothing for that format.
        int? Read(AdOptions group, string format) => group.LastOf($"{this}_{format}") is { } text ? CorvellUtils.ParserInt(text, 0) : null;
    }
}
