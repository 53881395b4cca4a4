namespace Pelmor;

/// <summary>An asset whose bundles are read in the background.</summary>
public sealed class BundleAssetAsyncRequest(string assetBundleName) : BundleAssetRequest(assetBundleName)
{
    /// <summary>The share of the progress that loading the bundles stands for.</summary>
    private const float BundlePart = 0.3f;

    public override float progress => isDone ? 1 : Bundles.Count == 0 ? 0 : BundlePart * Bundles.Average(bundle => bundle.progress);

    internal override void Load()
    {
        Bundles.Add(Assets.Instance.LoadBundleAsync(assetBundleName));
        Bundles.AddRange(Assets.Instance.GetChildren(assetBundleName).Select(Assets.Instance.LoadBundleAsync));
        Enter(LoadState.Loading);
    }

    internal override bool Update()
    {
        if (loadState is LoadState.Loading && (Bundles.All(bundle => bundle.isDone) || Bundles.Exists(bundle => bundle.error.Length > 0)))
            Finish();
        return base.Update();
    }

    internal override void LoadImmediate()
    {
        if (isDone)
            return;
        foreach (BundleRequest bundle in Bundles)
            bundle.LoadImmediate();
        Finish();
    }

    private void Finish()
    {
        TakeAsset();
        if (asset is null && error.Length == 0)
            error = "asset == null";
        Enter(LoadState.Loaded);
    }
}
