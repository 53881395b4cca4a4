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
/// Something that is being loaded or was: the result, or the error, and who wants to hear of it. This one belongs to no
/// bundle, so it finds something only while the game is developed.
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

    /// <summary>Is told once; also if it is set only after a load that finished at once, then in the next frame.</summary>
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

    /// <summary>Goes on with its work; false once there is none left.</summary>
    internal virtual bool Update()
    {
        if (!isDone)
            return true;
        Complete();
        return false;
    }

    /// <summary>Finishes in this very call what was begun to be loaded beside the game.</summary>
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
            // One listener must not keep the others from getting theirs.
            Log.Error(listenerError.ToString());
        }
    }
}
