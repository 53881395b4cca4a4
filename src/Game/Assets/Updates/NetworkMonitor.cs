using Engine;

namespace Pelmor;

/// <summary>The way to the network.</summary>
public enum NetworkReachability
{
    NotReachable = 0,
    ReachableViaCarrierDataNetwork = 1,
    ReachableViaLocalAreaNetwork = 2,
}

/// <summary>Tells when the network comes and goes. There is one only while something is being fetched.</summary>
/// <param name="read">How the network is now.</param>
public sealed class NetworkMonitor(Func<NetworkReachability> read)
{
    private double _time = Time.RealNow;
    private bool _paused;

    public Action<NetworkReachability>? onReachabilityChanged { get; init; }

    public NetworkReachability reachability { get; private set; } = read();

    /// <summary>Seconds between two looks.</summary>
    public float sampleTime { get; set; } = 0.5f;

    public void Pause() => _paused = true;

    public void UnPause() => (_time, _paused) = (Time.RealNow, false);

    internal void Update()
    {
        if (_paused || Time.RealNow - _time < sampleTime)
            return;
        _time = Time.RealNow;
        NetworkReachability now = read();
        if (now == reachability)
            return;
        reachability = now;
        onReachabilityChanged?.Invoke(now);
    }
}
