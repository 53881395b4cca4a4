using Engine;

namespace Quillmere;

/// <summary>Runs the second before an interstitial. Its caller goes on as soon as the ad has been asked for, not when it ends.</summary>
public sealed class InterstitalController : Singleton<InterstitalController>
{
    private const float SecondsBetweenLooks = 0.1f;

    private bool isWaitingForAd;
    private bool isInited;
    private bool isFinished;
    private bool isShowAdloading;

    /// <summary>Interstitials that were asked for since the game started.</summary>
    public int times { get; private set; }

    /// <summary>Seconds that an ad gets to load. At 0 none is shown.</summary>
    private static float AdLoadingDuration => CorvellSDK.AdSdk.Instance.GetAdLoadingDuration();

    /// <summary>Only the first call counts. Before it, and without <paramref name="hasLoading"/>, no interstitial is shown.</summary>
    public void Init(bool hasLoading)
    {
        if (!isInited)
            (isInited, isShowAdloading) = (true, hasLoading);
    }

    /// <summary>A routine. <see cref="ADManager"/> lets only one run at a time.</summary>
    /// <param name="insertType">The placement.</param>
    /// <param name="cb">Runs at its end; at once if no interstitial can be shown.</param>
    public IEnumerator<Wait> WaitForInterstitial(string insertType, Action? cb)
    {
        if (isShowAdloading && AdLoadingDuration > 0)
        {
            Run(ShowInterstitial(insertType));
            while (!isFinished)
                yield return Wait.Seconds(SecondsBetweenLooks);
        }
        cb?.Invoke();
    }

    protected override void OnAdded() => Listen(App.Resumed, () => isWaitingForAd = false);

    private IEnumerator<Wait> ShowInterstitial(string insertType)
    {
        (isFinished, isWaitingForAd) = (false, true);
        times++;
        DataVideo.Instance.UpdateInsertADMaxLimit();
        After(AdLoadingDuration, () =>
        {
            // First, so that the caller goes on even if the bridge throws.
            isWaitingForAd = false;
            OrvikAdBase.Instance.loadAndShowInters(insertType);
        });
        while (isWaitingForAd)
            yield return Wait.Frame;
        isFinished = true;
    }
}
