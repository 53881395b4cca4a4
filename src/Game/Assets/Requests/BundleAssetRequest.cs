namespace Pelmor;

/// <summary>An asset that is taken out of its bundle at once.</summary>
public class BundleAssetRequest(string assetBundleName) : AssetRequest
{
    public string assetBundleName { get; } = assetBundleName;

    private protected BundleSet Bundles { get; } = new();

    internal override void Load()
    {
        Bundles.Load(assetBundleName, Assets.Instance.LoadBundle);
        TakeAsset();
        Enter(LoadState.Loaded);
    }

    internal override void Unload()
    {
        Bundles.Release();
        base.Unload();
    }

    /// <summary>The error of a bundle is that of its asset, too.</summary>
    protected void TakeAsset()
    {
        error = Bundles.Error;
        if (error.Length == 0)
            asset = Bundles.Own?.LoadAsset(Path.GetFileName(url), assetType);
    }
}
