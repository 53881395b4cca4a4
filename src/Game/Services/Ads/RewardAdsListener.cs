using CorvellGame;

namespace Quillmere;

/// <summary>
/// Hears from whatever shows the ads, on any thread, and tells the bridge on the main one. It is made on the main thread.
/// </summary>
public sealed class RewardAdsListener(OrvikAdBase bridge)
{
    private readonly OrvikHandler _mainThread = OrvikHandler.Instance;
    private bool _wasRewarded;

    public void onVideoAdLoaded() => Report(AdEvent.rewardvideo_loaded);

    public void onVideoAdShow(string adPlatform, string s) => Report(AdEvent.rewardvideo_opened);

    public void onVideoPlayStart() => Note("starts");

    public void onVideoPlayFinish() => Note("has played to its end");

    public void onVideoAdClick(string adPlatform, string s) => Note($"was clicked: {adPlatform} {s}");

    public void onAdReward() => _mainThread.ExecuteOnMainThread(() =>
    {
        _wasRewarded = true;
        bridge.Call(AdEvent.rewardvideo_finished);
        bridge.Call();
    });

    public void onAdRewardFailed() => End(AdEvent.rewardvideo_failed);

    public void onVideoAdError(int i, string s) => End(AdEvent.rewardvideo_failed);

    public void onVideoAdClose(string adPlatform, string s) => End(AdEvent.rewardvideo_closed);

    public void onIntersAdClose(string adPlatform, string s) => _mainThread.ExecuteOnMainThread(bridge.Call);

    private void Note(string what) => _mainThread.ExecuteOnMainThread(() => Utils.DebugLog($"The rewarded ad {what}"));

    private void Report(AdEvent what) => _mainThread.ExecuteOnMainThread(() => bridge.Call(what));

    private void End(AdEvent how) => _mainThread.ExecuteOnMainThread(() =>
    {
        // After a reward, a pending action can only be that of the next ad.
        if (!_wasRewarded)
            bridge.DropPendingAction();
        _wasRewarded = false;
        bridge.Call(how);
    });
}
