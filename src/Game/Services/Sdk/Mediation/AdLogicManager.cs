using Engine;
using Engine.Assets;

namespace CorvellSDK;

/// <summary>Starts the advert library, and asks the player for his consent where that is due.</summary>
public sealed class AdLogicManager : Singleton<AdLogicManager>
{
    private SceneObject? canvasGo;

    /// <param name="canvas">The parent of the library's dialogs.</param>
    public void InitAds(SceneObject canvas)
    {
        canvasGo = canvas;
        AdSdk.Instance.InitWidgets(canvas);
        Config.Instance.Init();
        WatchDog.Instance.CheckDog("", OnCheckDogCompleted);
    }

    /// <summary>Once in an installation, and only after the check server has asked for it.</summary>
    /// <param name="canvas">Null: the layer of notices.</param>
    public static void ShowGDPRDialog(SceneObject? canvas)
    {
        if (WatchDog.Instance is { isInit: true } check && (check.isDog || check.isTeu) && DataGDPRConfirm.Instance.GetGDPRFirstShow())
            UIDialog.Create<UIGDPRConfirmDialog>(canvas).Show();
    }

    private void OnCheckDogCompleted()
    {
        if (!WatchDog.Instance.isDog && canvasGo != null)
            AdSdk.Instance.InitAds(canvasGo);
    }
}

/// <summary>The library's settings that come with the game.</summary>
public sealed class Config : Singleton<Config>
{
    public const string VERSION = "1.3.0";

    /// <summary>For providers of banners.</summary>
    public int BANNER_POSITION { get; private set; }

    /// <summary>1: posters lie on their side.</summary>
    public int AD_ORIENTATION { get; private set; }

    public void Init()
    {
        (BANNER_POSITION, AD_ORIENTATION) = Json.Read<ConfigObject>(File.ReadAllText(Path.Combine(App.ContentFolder, "CorvellSDKConfig", "config")));
        CorvellUtils.Log($"version {VERSION}");
    }

    private sealed record ConfigObject(int BannerPosition, int AdOrientation);
}
