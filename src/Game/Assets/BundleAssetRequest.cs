/*
 * Loads the asset's own bundle and then its children synchronously, takes the asset from the own
 * bundle, and holds the bundles until Unload releases them.
 */
namespace Pelmor;

/// <summary>An asset that is taken out of its bundle at once.</summary>
public class BundleAssetRequest(string assetBundleName) : AssetRequest
{
    private readonly List<BundleRequest> _children = [];
    private BundleRequest? _bundle;

    public string assetBundleName { get; } = assetBundleName;

    internal override void Load()
    {
        _bundle = Assets.Instance.LoadBundle(assetBundleName);
        foreach (string child in Assets.Instance.GetChildren(assetBundleName))
            _children.Add(Assets.Instance.LoadBundle(child));
        // The own bundle is checked first, then the children in order; the first error found
        // becomes the asset's, and no asset is taken then.
        error = _children.Prepend(_bundle).Select(bundle => bundle.error).FirstOrDefault(error => error.Length > 0, "");
        if (error.Length == 0)
            asset = _bundle.assetBundle?.LoadAsset(Path.GetFileName(url), assetType);
        Enter(LoadState.Loaded);
    }

    internal override void Unload()
    {
        _bundle?.Release();
        _bundle = null;
        foreach (BundleRequest child in _children)
            child.Release();
        _children.Clear();
        base.Unload();
    }
}
