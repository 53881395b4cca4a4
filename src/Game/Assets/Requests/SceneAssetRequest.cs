using Engine;

namespace Pelmor;

/// <summary>A scene that is loaded at the start of the next frame, in place of the running one or beside it.</summary>
public sealed class SceneAssetRequest(string path, bool additive) : AssetRequest
{
    public string sceneName { get; } = Path.GetFileNameWithoutExtension(path);

    /// <summary>The scenes that were loaded beside this one.</summary>
    public List<SceneAssetRequest> additives { get; } = [];

    public override float progress => isDone ? 1 : 0;

    internal override void Load()
    {
        Scenes.Load(sceneName, additive);
        Enter(LoadState.Loading);
    }

    internal override bool Update()
    {
        if (loadState is LoadState.Loading && Scenes.IsLoaded(sceneName))
            Enter(LoadState.Loaded);
        return base.Update();
    }

    internal override void Unload()
    {
        foreach (SceneAssetRequest beside in additives.Where(beside => !beside.IsUnused))
            beside.Release();
        additives.Clear();
        if (additive)
            Scenes.Unload(sceneName);
        base.Unload();
    }
}
