namespace Pelmor;

/// <summary>An asset that is taken out of its bundle at once.</summary>
public class BundleAssetRequest(string assetBundleName) : AssetRequest
{
    public string assetBundleName { get; } = assetBundleName;

    /// <summary>Its own bundle first, then those that this one needs.</summary>
    protected List<BundleRequest> Bundles { get; } = [];

    internal override void Load()
    {
        Bundles.Add(Assets.Instance.LoadBundle(assetBundleName));
        Bundles.AddRange(Assets.Instance.GetChildren(assetBundleName).Select(Assets.Instance.LoadBundle));
        TakeAsset();
        Enter(LoadState.Loaded);
    }

    internal override void Unload()
    {
        foreach (BundleRequest bundle in Bundles)
            bundle.Release();
        Bundles.Clear();
        base.Unload();
    }

    /// <summary>The error of a bundle is that of its asset, too.</summary>
    protected void TakeAsset()
    {
        error = Bundles.Select(bundle => bundle.error).FirstOrDefault(error => error.Length > 0, "");
        if (error.Length == 0)
            asset = Bundles[0].assetBundle?.LoadAsset(Path.GetFileName(url), assetType);
    }
}
