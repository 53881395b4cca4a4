using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere;

/// <summary>Plays sounds and music, unless the player has switched them off in the settings.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    private bool _isLoading;

    /// <summary>Keeps sounds silent while a loading window is up.</summary>
    public static bool isLoading => Instance._isLoading;

    public static void SetLoadingSound(bool loading) => Instance._isLoading = loading;

    public static void PlaySound([ContentName(ContentKind.Sound)] string audioName)
    {
        if (!isLoading && DataSetting.Instance.GetGameSound())
            Sounds.Play(audioName);
    }

    /// <summary>Music that is playing already is not restarted.</summary>
    public static void PlayMusic([ContentName(ContentKind.Sound)] string audioName)
    {
        if (DataSetting.Instance.GetMusic() && Music.Current != audioName)
            Music.Play(audioName);
    }

    public static void StopMusic() => Music.Stop();

    /// <summary>From now on a switch in the settings is heard at once.</summary>
    public void Init()
    {
        Listen(EventDefine.MUSIC_ON_OFF, MusicOnOff);
        Listen(EventDefine.GAME_START, PrepareSounds);
    }

    /// <summary>Those of the first minute: clicks, windows, a merge and its stars, coins, fruits.</summary>
    private static void PrepareSounds()
    {
        Sounds.Prepare("lift");
        Sounds.Prepare("place");
        Sounds.Prepare("merge_2");
        Sounds.Prepare("merge_3");
        Sounds.Prepare("merge_4");
        Sounds.Prepare("get_xp");
        Sounds.Prepare("button_click");
        Sounds.Prepare("window_open");
        Sounds.Prepare("window_close");
        Sounds.Prepare("pop");
        Sounds.Prepare("CoinClick");
        Sounds.Prepare("CoinFly");
        Sounds.Prepare("harvest");
        Sounds.Prepare("FoodFly");
    }

    private static void MusicOnOff()
    {
        if (!DataSetting.Instance.GetMusic())
            Music.Pause();
        else if (Music.IsPaused)
            Music.Resume();
        else
            PlayMusic(GameManager.Instance.GetCurrentActivityModel().Bgm);
    }
}
