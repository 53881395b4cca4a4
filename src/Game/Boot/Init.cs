using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere;

/// <summary>Starts the game: first what needs no data, and once the time is known everything else.</summary>
public sealed class Init : Component
{
    private const int TriesToRead = 6;
    private const float SecondsBetweenReads = 0.5f;

    /// <summary>Built to be played, not to be tried out: the remote configuration is the published one.</summary>
#if DEBUG
    public static bool Release => false;
#else
    public static bool Release => true;
#endif

    /// <summary>Starts the game by making the scene object with this component.</summary>
    public static Init Start() => new SceneObject("Init") { KeepAcrossScenes = true }.Add<Init>();

    protected override void OnAdded()
    {
        LOG.RegLogHander(isSaveLog: true);
        // A build from the sources logs everything, to help with debugging.
        Log.OnlyErrors = Release && GameFolders.IsPublished(AppContext.BaseDirectory);
        Run(BeginOnceSaveIsRead());
    }

    /// <summary>A backup program or a virus scanner may hold the files for a moment. Even the title picture needs them, for the language.</summary>
    private IEnumerator<Wait> BeginOnceSaveIsRead()
    {
        for (int tries = 0; tries < TriesToRead && Preferences.Found == PreferencesFound.Unreadable; tries++)
        {
            yield return Wait.RealSeconds(SecondsBetweenReads);
            Preferences.ReadAgain();
        }
        Begin();
    }

    private void Begin()
    {
        LayerManager.Instance.Init();
        Host.Add<ExitGame>();
        if (!StartFailure.Tries(static () => UIMainLoadingLogic.Create(), nameof(UIMainLoading)))
            return;
        // Everything that follows needs the settings, and its failure would only be logged, not shown to the player.
        if (!StartFailure.Tries(static () => _ = (Settings.TableKey, Settings.NtpServer), Settings.FileName))
            return;
        if (Preferences.Found == PreferencesFound.Unreadable)
        {
            StartFailure.Say(Texts.Get("window.save.unreadable"));
            return;
        }
        if (!StartFailure.Tries(static () => OrvikBase.Instance.init(), nameof(OrvikBase)))
            return;
        OrvikBase.Instance.autoLogin();
        Listen(TimeManager.Instance.OnTimeInitialized, LoadAssets);
        FirebaseManager.Instance.Init(Release);
    }

    private void LoadAssets()
    {
        Log.Info($"server time > {Utils.GetTimeStamp()}");
        Initializer assets = Host.GetOrAdd<Initializer>();
        assets.onInitComplete = () => Host.Add<UILoadingScene>();
        assets.Init();
    }
}
