/*
 * Keeps scenes in LoadingScenes until they finish and then in SceneRequests, both of which
 * UpdateScenes walks once a frame. LoadSceneAsync starts a request, takes its reference, and makes
 * it the running scene or an additive of that scene. UnloadScene only gives a reference back; the
 * unloading itself waits for UpdateScenes.
 */
namespace Pelmor;

/// <content>Scenes: one that runs, and others beside it.</content>
public sealed partial class Assets
{
    private SceneAssetRequest? _runningScene;

    private List<SceneAssetRequest> SceneRequests { get; } = [];

    private List<SceneAssetRequest> LoadingScenes { get; } = [];

    /// <summary>Loads a scene in place of the running one, or beside it. Takes a reference.</summary>
    /// <param name="path">As <see cref="R.GetScene"/> forms it.</param>
    public SceneAssetRequest LoadSceneAsync(string path, bool additive)
    {
        (string key, string bundle) = GetSearchPath(path);
        var request = new SceneAssetAsyncRequest(key, additive, bundle) { name = key, url = key };
        Say("LoadSceneAsync:" + key);
        request.Load();
        request.Retain();
        LoadingScenes.Add(request);
        if (additive)
        {
            _runningScene?.additives.Add(request);
        }
        else
        {
            // One that has failed has lost its reference already.
            if (_runningScene is { IsUnused: false })
                _runningScene.Release();
            _runningScene = request;
        }
        return request;
    }

    public void UnloadScene(SceneAssetRequest scene) => scene.Release();

    private void UpdateScenes()
    {
        for (int i = 0; i < LoadingScenes.Count; i++)
        {
            SceneAssetRequest request = LoadingScenes[i];
            if (request.Update())
                continue;
            LoadingScenes.RemoveAt(i--);
            if (request.error.Length > 0)
            {
                ReleaseFailed(request);
                // A failed scene never enters SceneRequests, so the loop below could not unload
                // it.
                request.Unload();
                continue;
            }
            SceneRequests.Add(request);
            onAssetLoaded?.Invoke(request.url);
        }
        // Includes scenes added just above: one released while it was loading is reported as
        // loaded, then unloaded in the same frame.
        for (int i = 0; i < SceneRequests.Count; i++)
        {
            SceneAssetRequest request = SceneRequests[i];
            if (!request.IsUnused)
                continue;
            SceneRequests.RemoveAt(i--);
            Say("UnloadScene:" + request.url);
            onAssetUnloaded?.Invoke(request.url);
            request.Unload();
            // Only sets a flag. UpdateAssets has already run in this frame, so the collection
            // follows in the next.
            RemoveUnusedAssets();
        }
    }
}
