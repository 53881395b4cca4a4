/*
 * Brings up reporting, ads and notifications once per run and then works as a relay for the advert
 * library. Start hooks up the listeners first and starts the library last, so that what the
 * library sends while starting is heard. Its messages then create the provider, adjust the
 * configuration, show a loaded opening ad, or pass ad events and earnings on to the reporting
 * services. An open rewarded video is tracked in a flag here and in a marker in the player's data.
 * FirebaseManager writes firebaseIsReady.
 */
using CorvellGame;
using CorvellSDK;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Starts reports, ads and notifications, and passes on what an ad provider has to tell.</summary>
public sealed class AdInit : Singleton<AdInit>
{
    /// <summary>Set in the debug panel, under this key.</summary>
    internal const string TestAdmobBidding = "testAdmobBidding";

    /// <summary>
    /// A value of 2,500 becomes 0.0025.
    /// </summary>
    private const float MillionthsInUnit = 1_000_000;

    /// <summary>
    /// Key is the name for UmengEvent, Flow the one for GAEvent. An event that is missing here,
    /// such as rewardvideo_closed or ad_will_open, gets no count but is still handled by the switch
    /// in OnAdSdkEventFire.
    /// </summary>
    private static readonly Dictionary<AdEvent, (string Key, string Flow)> Words = new()
    {
        [AdEvent.banner_loaded] = (UmengConst.AD_BANNER_LOADED, GAEvent.AD_BANNER_LOADED),
        [AdEvent.banner_failed] = (UmengConst.AD_BANNER_FAIL, GAEvent.AD_BANNER_FAIL),
        [AdEvent.banner_request] = (UmengConst.AD_BANNER_REQUEST, GAEvent.AD_BANNER_REQUEST),
        [AdEvent.interstitial_loaded] = (UmengConst.AD_INTERSTITIAL_LOADED, GAEvent.AD_INTERSTITIAL_LOADED),
        [AdEvent.interstitial_failed] = (UmengConst.AD_INTERSTITIAL_FAIL, GAEvent.AD_INTERSTITIAL_FAIL),
        [AdEvent.interstitial_opened] = (UmengConst.AD_INTERSTITIAL_OPEN, GAEvent.AD_INTERSTITIAL_OPEN),
        [AdEvent.interstitial_request] = (UmengConst.AD_INTERSTITIAL_REQUEST, GAEvent.AD_INTERSTITIAL_REQUEST),
        [AdEvent.rewardvideo_loaded] = (UmengConst.AD_REWARDVIDEO_LOADED, GAEvent.AD_REWARDVIDEO_LOADED),
        [AdEvent.rewardvideo_failed] = (UmengConst.AD_REWARDVIDEO_FAIL, GAEvent.AD_REWARDVIDEO_FAIL),
        [AdEvent.rewardvideo_opened] = (UmengConst.AD_REWARDVIDEO_OPEN, GAEvent.AD_REWARDVIDEO_OPEN),
        [AdEvent.rewardvideo_finished] = (UmengConst.AD_REWARDVIDEO_FINISH, GAEvent.AD_REWARDVIDEO_FINISH),
        [AdEvent.rewardvideo_request] = (UmengConst.AD_REWARDVIDEO_REQUEST, GAEvent.AD_REWARDVIDEO_REQUEST),
    };

    /// <summary>
    /// Goes back to false when the download of the configuration file fails.
    /// </summary>
    private bool _firebaseIsReady;
    private bool _hasStarted;
    /// <summary>
    /// True from the first report that a rewarded video has opened until one that it has finished,
    /// closed or failed.
    /// </summary>
    private bool _isVideoOpen;

    /// <summary>The remote configuration has arrived, or the kept one was found to be the newest.</summary>
    public static bool firebaseIsReady
    {
        get => Instance._firebaseIsReady;
        set => Instance._firebaseIsReady = value;
    }

    /// <summary>Set in the debug panel.</summary>
    public bool testAdmobBiding { get; private set; }

    /// <summary>A desktop has no advertising id, so this is the device's.</summary>
    public string aaid { get; private set; } = "";

    /// <summary>Only the first call of a run does anything.</summary>
    public void Start()
    {
        // Another pass would add each listener again, so every ad event and every amount would be
        // reported twice.
        if (_hasStarted)
            return;
        _hasStarted = true;
        // Read only here, so a change in the debug panel takes effect at the next start. It must
        // come before the library starts, because OnAdConfigReady depends on it.
        testAdmobBiding = Preferences.GetInt(TestAdmobBidding) == 1;
        Listen(SdkMessages.MESSAGE_ADSDK_EVENT, (provider, e) => OnAdSdkEventFire(provider.ToString(), e));
        Listen(SdkMessages.MESSAGE_ADSDK_INIT, OnAdInit);
        Listen(SdkMessages.MESSAGE_ADSDK_OPEN_ADS_LOADED, OnOpenAdsLoaded);
        Listen(SdkMessages.AD_CONFIG_INITED, OnAdConfigReady);
        Listen(SdkMessages.AD_VALUE_GET, OnAdValueGet);
        OrvikAdBase.Instance.Init();
        // Comes before the user property and the device id below, which both go through TAEvent.
        TAEvent.Init();
        TAEvent.SendUserProps(TAEventType.ONCE, TAEvent.FIRST_GAME_START_TIME, Utils.TimeStampToDateTime(Utils.GetTimeStamp()));
        InterstitalController.Instance.Init(hasLoading: true);
        // From here on a pause schedules the desktop notices.
        NotificationSender.Instance.Init();
        AttributionEvents.SetStartEvent();
        // Empty until this point; OnAdValueGet sends it along with the earnings.
        aaid = TAEvent.GetDeviceId();
        Listen(App.Paused, () => AdSdk.Instance.OnPause());
        Listen(App.Resumed, () =>
        {
            AdSdk.Instance.OnResume();
            // The player is back, so what was scheduled at the pause has no more purpose.
            NotificationSender.Instance.DismissAll();
        });
        // Stays last: the listeners above must be in place before the library can send its first
        // message.
        StartLibrary();
    }

    /// <summary>Without a check server the advert library sleeps.</summary>
    public static void StartLibrary()
    {
        if (Settings.CheckServer.Length == 0)
            return;
        AdLogicManager.Instance.InitAds(CorvellSDK.UIDialog.UsualParent);
        // The consent dialog is handed over as a callback, so it opens only if and when WatchDog
        // calls it.
        WatchDog.Instance.CheckDog("", static () => AdLogicManager.ShowGDPRDialog(null));
    }

    /// <param name="name">Of the provider.</param>
    public void OnAdSdkEventFire(string name, AdEvent e)
    {
        Utils.DebugLog(EventDefine.DebugType.STAT_INFO, $"ad event stat name={name};event={e}");
        // The plain counts come first and for every listed event; banner events end here, as the
        // switch has no case for them.
        if (Words.TryGetValue(e, out (string Key, string Flow) words))
        {
            UmengEvent.UmengOnEvent(words.Key, name);
            GAEvent.Instance.SendFlow(words.Flow, name);
        }
        switch (e)
        {
            case AdEvent.interstitial_opened:
                TAEvent.SendAdEvent(TAEvent.AD_OPENED, TAEvent.AD_FULL, name, "");
                break;
            case AdEvent.rewardvideo_opened:
                TAEvent.SendAdEvent(TAEvent.AD_OPENED, TAEvent.AD_REWARDED, name, "");
                // Both the mediation and its provider tell of the same video.
                if (!_isVideoOpen)
                    MarkForCrash(true);
                // If mediation and provider both report the opening, two reports go out above but
                // the marker is set only once.
                _isVideoOpen = true;
                break;
            case AdEvent.rewardvideo_finished:
                TAEvent.SendAdEvent(TAEvent.AD_FINISHED, TAEvent.AD_REWARDED, name, "");
                TAEvent.SendUserProps(TAEventType.ADD, TAEvent.REWARDAD_TIMES, 1);
                // Only a finished video takes the marker away again.
                MarkForCrash(false);
                _isVideoOpen = false;
                break;
            // Clears the flag but not the marker, so a video closed before its end still counts as
            // unfinished. The next opening can then set the marker anew.
            case AdEvent.rewardvideo_closed or AdEvent.rewardvideo_failed:
                _isVideoOpen = false;
                break;
            case AdEvent.ad_will_open:
                ReportView(name);
                break;
        }
    }

    /// <param name="value">What an ad has earned, in millionths of a dollar.</param>
    public void OnAdValueGet(string? adType, float value)
    {
        // Earnings without an ad type are dropped whole, for the partner as well as for the
        // report.
        if (string.IsNullOrEmpty(adType))
            return;
        float amount = value / MillionthsInUnit;
        // The partner is told only if a revenue server is set; the event below is sent in either
        // case.
        if (Settings.RevenueServer.Length > 0)
            Run(AdRevenueRequest.SendAdValueToPartner(adType, amount, aaid));
        TAEvent.SendEvent(TAEvent.AD_REVENUE, new OrderedDictionary<string, object?> { [TAEvent.AD_TYPE] = adType, [TAEvent.AD_VALUE] = amount });
    }

    private static void OnAdInit(AdInitObject wanted)
    {
        // The message names the provider that is wanted; a request for another one is not answered
        // here.
        if (wanted.adName != OrvikAD.Name)
            return;
        var provider = new OrvikAD();
        // Initialised before it is handed over, so AdSdk receives a provider that already has its
        // configuration and its event callback.
        provider.Init(wanted.canvasGo, wanted.adConfig, wanted.gdprConsent, wanted.OnAdEvent);
        AdSdk.Instance.SetAdList(provider);
    }

    /// <summary>
    /// 0 shows an interstitial and 1 a rewarded video, with no callback for the reward; other types
    /// are ignored.
    /// </summary>
    private static void OnOpenAdsLoaded(int type)
    {
        if (type == 0)
            AdSdk.Instance.ShowInterstitial();
        else if (type == 1)
            AdSdk.Instance.ShowRewardedVideo(null);
    }

    private void OnAdConfigReady(AdConfig config)
    {
        // In a normal run the configuration stays as it came; only the test switch changes it, and
        // only once the configuration is initialised.
        if (!config.isInit || !testAdmobBiding)
            return;
        AdConfig.hasAdmobBidding = true;
        // Emptied first, so that only the providers listed under the bidding key remain.
        config.providers.Clear();
        config.AddProviders(config.GetValue(AdConfig.BiddingProviderKey));
    }

    /// <summary>An ad that opens and never finishes leaves a marker, for which the next start pays.</summary>
    private static void MarkForCrash(bool isOpen)
    {
        // Sets the marker on opening and removes it on finishing, but only for players for whom
        // this check holds.
        if (DataUser.Instance.GetIfCompontentADShow())
            DataUser.Instance.OnSetCrashVideoRewards(isOpen);
    }

    private static void ReportView(string name)
    {
        const string Key = "af_ad_view";
        // An ad of the provider "own" is left out of the view counts altogether.
        if (name == "own")
            return;
        // Every other view counts once under "all" and, if its provider is known, once more under
        // its group: "admob2" sends "all" and "admob", an unknown name only "all".
        AttributionEvents.Send(AttributionEvents.ALL_VIEW, Key, "all");
        FirebaseEvent.Instance.OnEvent(FirebaseEvent.AD_VIEW);
        if (name is "fb" or "fb2")
            AttributionEvents.Send(AttributionEvents.FB_VIEW, Key, "fb");
        else if (name is "admob" or "admob2" or "admobbid")
            AttributionEvents.Send(AttributionEvents.ADMOB_VIEW, Key, "admob");
        else if (name == "third")
            AttributionEvents.Send(AttributionEvents.THIRD_VIEW, Key, "third");
    }
}
