using Engine;

namespace Pelmor;

/// <summary>A scene whose bundles are read in the background. It stands at the start of the frame after they are there.</summary>
public sealed class SceneAssetAsyncRequest(string path, bool additive, string assetBundleName) : SceneAssetRequest(path, additive)
{
    public override float progress => isDone ? 1 : IsAskedFor ? BundleSet.ShareOfProgress : Bundles.Progress;

    internal override void Load()
    {
        Enter(LoadState.Loading);
        if (assetBundleName.Length > 0)
            Bundles.Load(assetBundleName, Assets.Instance.LoadBundleAsync);
        else
            LoadScene();
    }

    internal override bool Update()
    {
        if (!isDone && !IsAskedFor && Bundles.IsDone)
            LoadScene();
        else if (!isDone && IsAskedFor && Scenes.IsLoaded(sceneName))
            Enter(LoadState.Loaded);
        return base.Update();
    }
}
