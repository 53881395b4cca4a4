namespace Pelmor;

/// <summary>A bundle that is fetched from a server.</summary>
public sealed class WebBundleRequest : BundleRequest
{
    private WebTransfer? _request;

    public override float progress => isDone ? 1 : _request?.Progress ?? 0;

    internal override void Load()
    {
        _request = new WebTransfer(url);
        Enter(LoadState.Loading);
    }

    internal override bool Update()
    {
        if (loadState is LoadState.Loading && _request is { IsDone: true })
        {
            asset = _request.Bytes is { } file ? AssetBundle.Read(file) : null;
            if (asset is null)
                error = _request.Error.Length > 0 ? _request.Error : "assetBundle = null";
            Enter(LoadState.Loaded);
        }
        return base.Update();
    }

    internal override void Unload()
    {
        _request?.Dispose();
        _request = null;
        base.Unload();
    }
}
