using CorvellGame;
using Engine;
using Engine.Drawing;
using Pelmor;
using Quillmere;

/// <summary>Starts the game: first what needs no data, and once the time is known everything else.</summary>
public sealed class Init : Component
{
    /// <summary>
    /// The game is meant for players: the log holds errors only, and the remote configuration is the published one.
    /// </summary>
#if DEBUG
    public bool Release { get; set; }
#else
    public bool Release { get; set; } = true;
#endif

    /// <summary>Makes the object that all of it stands on.</summary>
    public static Init Start() => new SceneObject("Init") { KeepAcrossScenes = true }.Add<Init>();

    protected override void OnAdded()
    {
        LOG.RegLogHander(isSaveLog: true);
        LayerManager.Instance.Init();
        UIMainLoadingLogic.Create();
        Fonts.Prepare();
        Listen(TimeManager.Instance.OnTimeInitialized, LoadAssets);
        FirebaseManager.Instance.Init(Release);
        Host.Add<ExitGame>();
    }

    private void LoadAssets()
    {
        Log.Info($"server time > {Utils.GetTimeStamp()}");
        Assets.Instance.Initialize(error =>
        {
            if (error.Length > 0)
                StartFailure.Show(new BrokenAssetException(Assets.Versions, error));
            else
                Host.Add<UILoadingScene>();
        });
    }
}
