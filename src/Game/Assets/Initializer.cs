using Engine;
using Quillmere;

namespace Pelmor;

/// <summary>Starts the assets for a scene that carries it, and may load another scene then.</summary>
public class Initializer : Component
{
    private const string Splash = "Splash";

    /// <summary>The scene "Splash" comes first.</summary>
    public bool splash { get; set; }

    /// <summary>The scene that comes first if there is no <see cref="splash"/>; empty: none.</summary>
    public string launchScene { get; set; } = "";

    public bool loggable
    {
        get => Assets.Instance.loggable;
        set => Assets.Instance.loggable = value;
    }

    public VerifyBy verifyBy { get; set; } = VerifyBy.CRC;

    /// <summary>Empty: that of the settings.</summary>
    public string downloadURL { get; set; } = "";

    public bool dontDestroyOnLoad { get; set; } = true;

    public List<string> searchPaths { get; } = [];

    public List<string> patches4Init { get; } = [];

    public bool updateAll { get; set; }

    protected override void OnFirstFrame() => Begin();

    protected void Begin()
    {
        if (dontDestroyOnLoad)
            Host.GetOrAdd<DontDestroy>();
        Assets assets = Assets.Instance;
        (assets.updateAll, assets.downloadURL, assets.verifyBy) = (updateAll, downloadURL, verifyBy);
        assets.searchPaths.AddRange(searchPaths.Except(assets.searchPaths));
        assets.patches4Init.AddRange(patches4Init);
        assets.Initialize(error =>
        {
            if (error.Length > 0)
                Fail(error);
            else
                Launch();
        });
    }

    protected virtual void Fail(string error) => Log.Error(error);

    protected virtual void Launch()
    {
        string first = splash ? Splash : launchScene;
        if (first.Length > 0)
            Assets.Instance.LoadSceneAsync(R.GetScene(first), additive: false);
    }
}
