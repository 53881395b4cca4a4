using Engine;

namespace Pelmor;

/// <summary>A scene in place of the running one or beside it. It holds the bundles of the scene while it is loaded.</summary>
public abstract class SceneAssetRequest(string path, bool additive) : AssetRequest
{
    public string sceneName { get; } = Path.GetFileNameWithoutExtension(path);

    /// <summary>The scenes that were loaded beside this one.</summary>
    public List<SceneAssetRequest> additives { get; } = [];

    /// <summary>Empty if the scene lies in no bundle.</summary>
    private protected BundleSet Bundles { get; } = new();

    /// <summary>The engine has been asked for the scene.</summary>
    protected bool IsAskedFor { get; private set; }

    internal override void Unload()
    {
        Bundles.Release();
        foreach (SceneAssetRequest beside in additives.Where(beside => !beside.IsUnused))
            beside.Release();
        additives.Clear();
        if (additive && IsAskedFor)
            Scenes.Unload(sceneName);
        base.Unload();
    }

    /// <summary>Ends with an error if a bundle has failed or there is no such scene; the running scene stays then.</summary>
    protected void LoadScene()
    {
        error = Bundles.Error;
        if (error.Length == 0 && !Scenes.Exists(sceneName))
            error = $"There is no scene \"{sceneName}\".";
        if (error.Length > 0)
        {
            Enter(LoadState.Loaded);
            return;
        }
        Scenes.Load(sceneName, additive);
        IsAskedFor = true;
    }
}
