using Engine;

namespace Pelmor;

public enum LoadState
{
    Init = 0,
    Loading = 1,
    Loaded = 2,
    Unload = 3,
}

/// <summary>
/// A load that is running or done, with its result or error and its listeners. This base class reads from no
/// bundle, so it finds an asset only in development mode.
/// </summary>
public class AssetRequest : Reference
{
    /// <summary>What the caller expects, such as <see cref="TextAsset"/>.</summary>
    public Type assetType { get; init; } = typeof(object);

    /// <summary>Where it comes from.</summary>
    public string url { get; init; } = "";

    public LoadState loadState { get; private set; }

    /// <summary>Empty if nothing went wrong.</summary>
    public string error { get; protected set; } = "";

    public object? asset { get; protected set; }

    /// <summary>Called once. If it is set after a load that has finished already, it is called in the next frame.</summary>
    public Action<AssetRequest>? completed { get; set; }

    public bool isDone => loadState is LoadState.Loaded or LoadState.Unload;

    /// <summary>0 to 1.</summary>
    public virtual float progress => 1;

    /// <summary>A routine can wait for a request.</summary>
    public static implicit operator Wait(AssetRequest request) => Wait.Until(() => request.isDone);

    internal virtual void Load()
    {
        Assets assets = Assets.Instance;
        if (assets.development && assets.assetLoader is { } loader && File.Exists(url))
            asset = loader(url, assetType);
        if (asset is null)
            error = "error! file not exist:" + url;
        Enter(LoadState.Loaded);
    }

    internal virtual void Unload()
    {
        asset = null;
        Enter(LoadState.Unload);
    }

    /// <summary>Goes on loading; false once it is done.</summary>
    internal virtual bool Update()
    {
        if (!isDone)
            return true;
        Complete();
        return false;
    }

    /// <summary>Finishes a background load synchronously.</summary>
    internal virtual void LoadImmediate()
    {
    }

    protected void Enter(LoadState state)
    {
        loadState = state;
        if (state is LoadState.Loaded)
            Complete();
    }

    private void Complete()
    {
        (Action<AssetRequest>? tell, completed) = (completed, null);
        try
        {
            tell?.Invoke(this);
        }
        catch (Exception listenerError)
        {
            // A listener that throws must not keep the others from being called.
            Log.Error(listenerError.ToString());
        }
    }
}
