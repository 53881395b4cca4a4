using Engine;

namespace Pelmor;

/// <summary>Starts the assets for a scene that carries it, and may load another scene then.</summary>
public sealed class Initializer : Component
{
    public bool splash { get; set; }

    public bool loggable { get; set; }

    public VerifyBy verifyBy { get; set; } = VerifyBy.CRC;

    public string downloadURL { get; set; } = "";

    public bool dontDestroyOnLoad { get; set; } = true;

    public string launchScene { get; set; } = "";

    public List<string> searchPaths { get; } = [];

    public List<string> patches4Init { get; } = [];

    public bool updateAll { get; set; }

    protected override void OnFirstFrame()
    {
        Host.KeepAcrossScenes |= dontDestroyOnLoad;
        Assets assets = Assets.Instance;
        (assets.updateAll, assets.downloadURL, assets.verifyBy) = (updateAll, downloadURL, verifyBy);
        assets.searchPaths.AddRange(searchPaths.Except(assets.searchPaths));
        assets.patches4Init.AddRange(patches4Init);
        assets.Initialize(Launch);
    }

    protected override void OnFrame() => Assets.Instance.loggable = loggable;

    private void Launch(string error)
    {
        string scene = splash ? "Splash" : launchScene;
        if (error.Length > 0)
            Log.Error(error);
        else if (scene.Length > 0)
            Assets.Instance.LoadSceneAsync(R.GetScene(scene), additive: false);
    }
}
