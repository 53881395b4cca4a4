/*
 * Decides whether an ad may be shown, chooses a provider from adList, and starts it. Interstitials
 * and videos go through a permission check and then Pick; a refusal is logged and sent as a cancel
 * event. Banners are quieter: DoShowBanner simply returns if none may be shown, and currentBanner
 * holds the one to hide later. Menu videos share the saved time in lastDT, which OnResume may
 * renew as well. The quit dialog falls back from a poster to a plain window, and then to
 * minimising at once.
 */
using Engine;
using Quillmere;

namespace CorvellSDK;

/// <content>Showing banners, interstitials, videos and the quit dialog.</content>
public sealed partial class AdSdk
{
    private const string LastVideoKey = "lastDT";

    private AdBase? currentBanner;
    private AdBase? _playing;
    /// <summary>
    /// The caller's wish, apart from what is on screen. OnPause leaves it alone, so OnResume brings
    /// back a banner only if it is still wanted.
    /// </summary>
    private bool showBanner = true;
    private bool mute;
    private bool uiMoreDialogShow;
    private DateTime pauseDT;
    private DateTime lastDT;
    private SelfAdQuitDialog? uiQuitDialog;

    /// <summary>Videos that were started in this run.</summary>
    public int PopVideoTimes { get; private set; }

    /// <summary>One of them is running.</summary>
    public bool IsPlaying => _playing is not null;

    private bool WaitsForRating => GetAdAfterRated() && !RateController.Instance.rated;

    private bool MayShowInterstitial => Allowed is { showInterstitial: true } && !WaitsForRating;

    /// <summary>
    /// The count is compared before it is raised: with a limit of 2, videos start at counts 0, 1
    /// and 2, and the fourth is refused.
    /// </summary>
    private bool MayShowVideo => Allowed is { showRewardedVideo: true } config && PopVideoTimes <= config.showVideoTimes;

    /// <summary>Minimises the game.</summary>
    public static void SentToBack() => App.Minimise();

    public static void ShowRate() => RateController.ShowRate();

    public void ShowBanner()
    {
        showBanner = true;
        DoShowBanner();
    }

    public void HideBanner()
    {
        showBanner = false;
        DropBanner();
    }

    public void ShowInterstitial()
    {
        if (!MayShowInterstitial)
            Refuse("interstitials are off");
        else if (Pick(ad => ad.IsInterstitalLoaded(), ad => ad.priorityInterstitial) is { } provider)
            Run(ShowAfterDelay(provider, Allowed?.delay ?? 0));
    }

    /// <param name="times">The caller's count of occasions.</param>
    public void ShowSmartInterstitial(int times)
    {
        if (CanShowInterstitial(times))
            ShowInterstitial();
        else
            Refuse("no interstitial is due");
    }

    /// <summary>A no is sent as a refusal too.</summary>
    public bool CanShowInterstitial(int times)
    {
        // An interval of 3 lets occasions 0, 3 and 6 through and refuses 4. The test for more than
        // 0 comes first and keeps the remainder from dividing by zero; a missing "times" setting
        // gives 0 and so a no.
        bool can = MayShowInterstitial && Allowed?.showInterval is > 0 and int every && times % every == 0 && adList.Count > 0;
        if (!can)
            Refuse($"no interstitial at occasion {times}");
        return can;
    }

    /// <param name="callback">Runs if the video is watched to its end.</param>
    public void ShowRewardedVideo(Action? callback)
    {
        if (!MayShowVideo)
        {
            Refuse("videos are off or used up");
            return;
        }
        // Pick has already sent the refusal, so nothing more is told here.
        if (Pick(ad => ad.IsVideoLoaded(), ad => ad.priorityVideo) is not { } provider)
            return;
        if (mute)
            provider.SetMute();
        (rewardedVideoFinishCallback, _playing) = (callback, provider);
        PopVideoTimes++;
        // The callback, IsPlaying and the count are set by now, so an event that arrives during
        // this call finds them in place.
        provider.ShowRewardedVideo();
        SdkMessages.MESSAGE_ADSDK_EVENT.Send(provider, AdEvent.rewardvideo_opened);
    }

    /// <summary>Shows a video if the last one of a menu is long enough ago, also in an earlier run.</summary>
    public void ShowSwitchMenuVideo()
    {
        if (Allowed is not { showRewardedVideo: true } config || WaitsForRating)
            return;
        // The saved time goes before the one in memory. With neither, lastDT is the earliest
        // possible date, so the first menu video is due at once.
        lastDT = GameSaveData.Load<DateTime?>(LastVideoKey) ?? lastDT;
        // Strictly more than the interval must have passed: with 10 minutes set, exactly 10 is too
        // soon.
        if ((Computer.UtcNow - lastDT).TotalMinutes <= config.menuVideoInterval || !IsVideoReady())
            return;
        NoteMenuVideo();
        ShowRewardedVideo(null);
    }

    public bool canWatchVideo() => MayShowVideo && IsVideoReady();

    public bool IsVideoReady() => adList.Exists(ad => ad.IsVideoLoaded());

    /// <summary>Shows the poster of the game that an icon stands for.</summary>
    public void ShowSelfAd(SelfAdIconData iconData)
    {
        if (!WatchDog.Instance.isDog)
            adList.OfType<SelfAdWrapper>().FirstOrDefault()?.ShowInterstitial(SelfAd.Instance.GetAvaiableAd(iconData));
    }

    /// <summary>Asks whether the game is to be put aside; with a poster, if there is one.</summary>
    public void ShowQuit()
    {
        if (!WatchDog.Instance.isDog && showSelfAd && SelfAd.Instance.GetAvaiableAd("quit") is { } unit)
        {
            uiQuitDialog = UIDialog.Create<SelfAdQuitDialog>(canvasGo, "UIAdQuit");
            // Must precede ShowQuitDialog, which reads the unit at once and would otherwise show
            // the dialog without loading a poster.
            uiQuitDialog.SetAd(unit);
            uiQuitDialog.ShowQuitDialog();
        }
        else if (UIDialog.Exists(nameof(UIQuitWindow)))
        {
            UIDialog.Create<UIQuitWindow>(canvasGo).Show();
        }
        else
        {
            SentToBack();
        }
    }

    /// <summary>
    /// Covers only the dialog with the poster, and is false until its picture has been read,
    /// because it stays inactive up to then. The plain quit window is not tracked.
    /// </summary>
    public bool IsShowingQuitDialog() => uiQuitDialog != null && uiQuitDialog.GetDialogActiveSelf();

    public bool IsShowingMoreDialog() => uiMoreDialogShow;

    public void SetUIMoreState(bool isShown) => uiMoreDialogShow = isShown;

    /// <summary>For the rest of the run.</summary>
    public void SetMute() => mute = true;

    public void OnPause()
    {
        pauseDT = Computer.UtcNow;
        DropBanner();
    }

    public void OnResume()
    {
        DoShowBanner();
        // A pause of exactly the interval counts as long enough here, and an interval of 0 lets
        // any pause through.
        if (adConfig is null || (Computer.UtcNow - pauseDT).TotalMinutes < adConfig.menuVideoInterval)
            return;
        // A video that is ready starts the menu interval anew, so ShowSwitchMenuVideo does not add
        // another right after it. Nothing is shown here; listeners get the kind of ad that is due.
        if (adConfig.resumeVideo == 1 && IsVideoReady())
            NoteMenuVideo();
        SdkMessages.MESSAGE_ADSDK_OPEN_ADS_LOADED.Send(adConfig.resumeVideo);
    }

    private static void Refuse(string why)
    {
        CorvellUtils.Log(why);
        SdkMessages.MESSAGE_ADSDK_CANCEL_EVENT.Send();
    }

    /// <summary>Null after a refusal, which is sent twice if there is no provider at all.</summary>
    private AdBase? Pick(Func<AdBase, bool> isLoaded, Func<AdBase, int> priority)
    {
        if (adList.Count == 0)
            Refuse("there is no provider");
        AdBase? picked = RandomUtils.Pick(adList.Where(isLoaded), priority);
        if (picked is null)
            Refuse("no provider has an ad");
        return picked;
    }

    private IEnumerator<Wait> ShowAfterDelay(AdBase provider, int longest)
    {
        // At least a frame passes even without a delay. With a delay of 4, a draw of 0.25 waits
        // one second.
        yield return longest <= 0 ? Wait.Frame : Wait.Seconds(App.Random.NextSingle() * longest);
        // Read after the wait, so a SetMute made meanwhile still counts.
        if (mute)
            provider.SetMute();
        SdkMessages.MESSAGE_ADSDK_EVENT.Send(provider, AdEvent.interstitial_opened);
        provider.ShowInterstitial();
    }

    private void DoShowBanner()
    {
        // The loaded banner of highest priority wins, the earlier in adList on a tie. If none is
        // loaded, the method returns before DropBanner and leaves the current one in place.
        if (Allowed is not { showBanner: true } || WaitsForRating || !showBanner || adList.Where(ad => ad.IsBannerLoaded()).MaxBy(ad => ad.priorityBanner) is not { } best)
            return;
        // Compared by name, so a provider that stays the best is not hidden first.
        if (best.ToString() != currentBanner?.ToString())
            DropBanner();
        currentBanner = best;
        best.ShowBanner();
    }

    private void DropBanner()
    {
        currentBanner?.HideBanner();
        currentBanner = null;
    }

    /// <summary>
    /// Sets the field and the save to the same moment, so the interval also holds in the next run.
    /// </summary>
    private void NoteMenuVideo() => GameSaveData.Save(LastVideoKey, lastDT = Computer.UtcNow);
}
