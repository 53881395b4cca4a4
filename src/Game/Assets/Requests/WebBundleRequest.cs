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
            // The server may have gone on to newer tables, and those must not be mixed with the ones in use.
            bool isRight = _request.Bytes is { } fetched && Assets.Instance.currentVersions.GetBundle(name)?.Holds(fetched) != false;
            asset = isRight ? AssetBundle.Read(_request.Bytes ?? []) : null;
            if (asset is null)
                error = _request.Error.Length > 0 ? _request.Error : "assetBundle = null";
            Enter(LoadState.Loaded);
        }
        return base.Update();
    }

    internal override void Unload()
    {
        _request?.Cancel();
        _request = null;
        base.Unload();
    }
}
