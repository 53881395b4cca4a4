namespace CorvellSDK;

/// <summary>What all objects of the advert library share for one run.</summary>
internal sealed class SdkState : Singleton<SdkState>
{
    public IReadOnlyList<string> allInstalledPackages { get; set; } = [];

    /// <summary>The rows of the fall-back file of remote settings; null until it has arrived.</summary>
    public List<RemoteConfigObject>? configs { get; set; }

    /// <summary>How often the remote settings were found silent.</summary>
    public int retryTimes { get; set; }

    /// <summary>The game time of the last silence that was counted; null: the next one counts.</summary>
    public double? retryStartTime { get; set; }

    public bool hasAdmobBidding { get; set; }

    public bool admobBiddingReady { get; set; }
}
