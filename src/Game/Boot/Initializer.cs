using Engine;
using Pelmor;
using Quillmere;

namespace CorvellGame;

/// <summary>Starts the asset manager and says which scene comes then. The island comes by itself, so the game names none.</summary>
public sealed class Initializer : Component
{
    private const string Splash = "Splash";

    /// <summary>The scene "Splash" comes first.</summary>
    public bool splash { get; set; }

    /// <summary>The scene that comes first if there is no <see cref="splash"/>; empty: none.</summary>
    public string launchScene { get; set; } = "";

    public bool dontDestroyOnLoad { get; set; } = true;

    /// <summary>The assets are ready. It runs before a scene is loaded.</summary>
    public Action? onInitComplete { get; set; }

    public void Init()
    {
        if (dontDestroyOnLoad)
            Host.GetOrAdd<DontDestroy>();
        Assets.Instance.Initialize(error =>
        {
            if (error.Length > 0)
                StartFailure.Show(new BrokenAssetException(Assets.Versions, error));
            else
                Launch();
        });
    }

    private void Launch()
    {
        onInitComplete?.Invoke();
        string first = splash ? Splash : launchScene;
        if (first.Length > 0)
            Assets.Instance.LoadSceneAsync(R.GetScene(first), additive: false);
    }
}
