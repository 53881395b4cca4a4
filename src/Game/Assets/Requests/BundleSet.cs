namespace Pelmor;

/// <summary>The bundle of an asset or a scene and the bundles that it needs, with one reference on each.</summary>
internal sealed class BundleSet
{
    /// <summary>The share of a request's progress that loading its bundles stands for.</summary>
    public const float ShareOfProgress = 0.3f;

    private readonly List<BundleRequest> _bundles = [];

    /// <summary>The bundle that holds the asset itself.</summary>
    public AssetBundle? Own => _bundles[0].assetBundle;

    /// <summary>From 0 to <see cref="ShareOfProgress"/>.</summary>
    public float Progress => _bundles.Count == 0 ? 0 : ShareOfProgress * _bundles.Average(bundle => bundle.progress);

    /// <summary>Of the first bundle that has failed; empty if none has.</summary>
    public string Error => _bundles.Find(bundle => bundle.error.Length > 0)?.error ?? "";

    /// <summary>All are there, or one has failed.</summary>
    public bool IsDone => _bundles.TrueForAll(bundle => bundle.isDone) || Error.Length > 0;

    public void Load(string name, Func<string, BundleRequest> load)
    {
        _bundles.Add(load(name));
        _bundles.AddRange(Assets.Instance.GetChildren(name).Select(load));
    }

    public void LoadImmediate()
    {
        foreach (BundleRequest bundle in _bundles)
            bundle.LoadImmediate();
    }

    public void Release()
    {
        foreach (BundleRequest bundle in _bundles)
            bundle.Release();
        _bundles.Clear();
    }
}
