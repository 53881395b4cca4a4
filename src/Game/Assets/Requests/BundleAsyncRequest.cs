/*
 * Reads the bundle file in a pool task, whose result Update collects when it is ready, or
 * LoadImmediate by waiting for it.
 */
using Engine;

namespace Pelmor;

/// <summary>A bundle that is read in the background.</summary>
public sealed class BundleAsyncRequest : BundleRequest
{
    private Task<AssetBundle?>? _request;

    public override float progress => isDone ? 1 : 0;

    internal override void Load()
    {
        // A read that has started is kept, so LoadImmediate can call this again without reading
        // the file twice.
        _request ??= Task.Run(() => AssetBundle.LoadFromFile(url));
        Enter(LoadState.Loading);
    }

    internal override bool Update()
    {
        // Completion is checked first, because Result would block the frame until the read ends.
        if (loadState is LoadState.Loading && _request is { IsCompleted: true })
            Finish(_request.Result);
        return base.Update();
    }

    internal override void LoadImmediate()
    {
        if (isDone)
            return;
        Load();
        Finish(_request?.Result);
        Log.Warn("LoadImmediate:" + name);
    }

    internal override void Unload()
    {
        _request = null;
        base.Unload();
    }

    private void Finish(AssetBundle? bundle)
    {
        asset = bundle;
        if (bundle is null)
            error = "unable to load assetBundle:" + url;
        Enter(LoadState.Loaded);
    }
}
