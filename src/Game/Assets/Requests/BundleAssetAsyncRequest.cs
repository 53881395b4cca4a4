/*
 * Starts reading the bundles in Load and lets Update poll them; Finish takes the asset once all
 * are done or one has failed.
 */
namespace Pelmor;

/// <summary>An asset whose bundles are read in the background.</summary>
public sealed class BundleAssetAsyncRequest(string assetBundleName) : BundleAssetRequest(assetBundleName)
{
    public override float progress => isDone ? 1 : Bundles.Progress;

    internal override void Load()
    {
        Bundles.Load(assetBundleName, Assets.Instance.LoadBundleAsync);
        Enter(LoadState.Loading);
    }

    internal override bool Update()
    {
        if (loadState is LoadState.Loading && Bundles.IsDone)
            Finish();
        return base.Update();
    }

    internal override void LoadImmediate()
    {
        if (isDone)
            return;
        Bundles.LoadImmediate();
        Finish();
    }

    private void Finish()
    {
        TakeAsset();
        // A bundle's own error is kept; this one covers bundles that loaded but gave no asset.
        if (asset is null && error.Length == 0)
            error = "asset == null";
        Enter(LoadState.Loaded);
    }
}
