using Engine;
using Quillmere;

namespace CorvellSDK;

/// <summary>Chooses among the providers for each ad. Until <see cref="InitAds"/> has found its settings it refuses all.</summary>
public sealed partial class AdSdk : Singleton<AdSdk>
{
    private const float SecondsBetweenLooks = 0.1f;
    private const int LooksForBidding = 50;

    private readonly List<AdBase> adList = [];
    private SceneObject? canvasGo;
    private AdConfig? adConfig;
    private bool showSelfAd;
    private Action? rewardedVideoFinishCallback;

    /// <summary>The configuration, while ads may be shown at all.</summary>
    private AdConfig? Allowed => adConfig is { isInit: true } && !WatchDog.Instance.isDog ? adConfig : null;

    public void InitWidgets(SceneObject go)
    {
        canvasGo = go;
        CorvellUtils.GetAllPackages();
    }

    /// <summary>A second call only gives the providers the new parent.</summary>
    public void InitAds(SceneObject go)
    {
        canvasGo = go;
        if (adConfig is not null)
        {
            adList.ForEach(provider => provider.ChangeParent(go));
            return;
        }
        pauseDT = lastDT = Computer.UtcNow;
        Run(Configure(adConfig = new AdConfig()));
    }

    public void SetAdList(AdBase provider) => adList.Add(provider);

    /// <summary>Passes a provider's event on in the next frame.</summary>
    public void OnAdEvent(AdBase ad, AdEvent evn) => Run(Relay(ad, evn, PopVideoTimes));

    public void DebugFunction()
    {
        foreach (AdBase ad in adList)
            CorvellUtils.Log($"{ad}: banner {ad.IsBannerLoaded()}, interstitial {ad.IsInterstitalLoaded()}, video {ad.IsVideoLoaded()}");
    }

    private IEnumerator<Wait> Configure(AdConfig config)
    {
        while (!config.isInit)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            config.Init();
        }
        if (IsForceRedirect() && GetRedirectUrl() is { Length: > 0 } address)
            App.OpenUrl(Uri.UnescapeDataString(address));
        if (!IsSkipAd())
        {
            for (int looks = 0; AdConfig.hasAdmobBidding && !AdConfig.admobBiddingReady && looks <= LooksForBidding; looks++)
                yield return Wait.Seconds(SecondsBetweenLooks);
            Run(AnnounceProviders(config));
        }
        ReadAppOptions(config);
    }

    private IEnumerator<Wait> AnnounceProviders(AdConfig config)
    {
        bool consent = DataGDPRConfirm.Instance.GetGDPRAgreeState();
        foreach (string name in config.providers.ToList())
        {
            SceneObject canvas = canvasGo != null ? canvasGo : UIDialog.UsualParent;
            SdkMessages.MESSAGE_ADSDK_INIT.Send(new AdInitObject(name, canvas, config, consent, OnAdEvent));
            if (name == SelfAdWrapper.Name)
            {
                showSelfAd = true;
                var own = new SelfAdWrapper();
                own.Init(canvas, config, consent, OnAdEvent);
                SetAdList(own);
            }
            yield return Wait.Frame;
        }
    }

    /// <param name="video">Which one was running when it happened: a callback may have started the next since.</param>
    private IEnumerator<Wait> Relay(AdBase ad, AdEvent evn, int video)
    {
        yield return Wait.Frame;
        SdkMessages.MESSAGE_ADSDK_EVENT.Send(ad, evn);
        Action? waiting = null;
        // The callback also goes when its video was left, or a later one would pay for it.
        if (evn is AdEvent.rewardvideo_finished or AdEvent.rewardvideo_closed or AdEvent.rewardvideo_failed && ad == _playing && video == PopVideoTimes)
            (waiting, rewardedVideoFinishCallback, _playing) = (rewardedVideoFinishCallback, null, null);
        if (evn == AdEvent.rewardvideo_finished)
            (waiting ?? SdkMessages.MESSAGE_REWARDED_VIDEO_COMPLETE.Send)();
    }
}
