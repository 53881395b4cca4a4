namespace Pelmor;

/// <summary>A bundle that is read at once.</summary>
public class BundleRequest : AssetRequest
{
    public AssetBundle? assetBundle => asset as AssetBundle;

    internal override void Load()
    {
        asset = AssetBundle.LoadFromFile(url);
        if (asset is null)
            error = url + " LoadFromFile failed.";
        Enter(LoadState.Loaded);
    }
}
