using Engine.Assets;

/// <summary>The game's way to sounds and music.</summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    private bool _isLoading;

    /// <summary>Keeps sounds silent while a loading window is up.</summary>
    public static bool isLoading
    {
        get => Instance._isLoading;
        set => Instance._isLoading = value;
    }

    public static void PlaySound(string audioName)
    {
        if (!isLoading)
            Sounds.Play(audioName);
    }

    /// <summary>What plays already goes on as it is.</summary>
    public static void PlayMusic(string audioName)
    {
        if (Music.Current != audioName)
            Music.Play(audioName);
    }

    public static void StopMusic() => Music.Stop();
}
