namespace Quillmere;

/// <summary>The bridge to whatever shows the ads. This base class has none to show.</summary>
public class OrvikAdBase
{
    private Action<AdEvent>? _adCallback;
    private Action? _rewardCallback;

    /// <summary>The bridge of the running game.</summary>
    public static OrvikAdBase Instance
    {
        get => ADManager.Instance.Bridge;
        set => ADManager.Instance.Bridge = value;
    }

    /// <summary>An ad is running, and for that reason no other is loaded.</summary>
    public virtual bool IsShowing => false;

    public virtual void Init()
    {
    }

    /// <param name="scene">The placement that asks.</param>
    public virtual void ShowRewardedVideo(string scene)
    {
    }

    /// <param name="scene">The placement that asks.</param>
    /// <param name="callback">Becomes the pending action, which <see cref="Call()"/> runs.</param>
    public virtual void ShowRewardedVideo(string scene, Action? callback) => _rewardCallback = callback;

    public virtual bool IsVideoLoaded() => false;

    /// <summary>Shows an interstitial.</summary>
    public virtual void loadAndShowInters(string scene)
    {
    }

    /// <inheritdoc cref="ShowRewardedVideo(string, Action?)"/>
    public virtual void loadAndShowInters(string scene, Action? callback) => _rewardCallback = callback;

    public void SetCallback(Action<AdEvent>? callback) => _adCallback = callback;

    public void Call(AdEvent evn) => _adCallback?.Invoke(evn);

    /// <summary>Runs the pending action and forgets it, so that no ad pays twice.</summary>
    public void Call()
    {
        Action? pending = _rewardCallback;
        _rewardCallback = null;
        pending?.Invoke();
    }

    /// <summary>The ad was left or has failed, so nothing that comes later may pay for it.</summary>
    public void DropPendingAction() => _rewardCallback = null;
}

/// <summary>What has become of an ad.</summary>
public enum AdEvent
{
    banner_loaded = 0,
    banner_failed = 1,
    interstitial_loaded = 2,
    interstitial_failed = 3,
    interstitial_opened = 4,
    interstitial_closed = 5,
    rewardvideo_loaded = 6,
    rewardvideo_failed = 7,
    rewardvideo_opened = 8,
    rewardvideo_finished = 9,
    rewardvideo_closed = 10,
    interstitial_request = 11,
    rewardvideo_request = 12,
    banner_request = 13,
    ad_will_open = 14,
    ad_closed = 15,
}
