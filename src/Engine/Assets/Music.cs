namespace Engine.Assets;

/// <summary>The one piece of music that plays, again and again.</summary>
public static class Music
{
    public static string? Current => Player.Current;

    public static bool IsPaused => Player.IsPaused;

    /// <summary>From 0 to 1. The next piece begins at 1.</summary>
    public static float Volume
    {
        get => Player.Volume;
        set => Player.Volume = value;
    }

    private static MusicPlayer Player => World.Current.Service<MusicPlayer>();

    /// <summary>Begins from the start and ends what played before. An unknown name is logged once and stays silent.</summary>
    public static void Play([ContentName(ContentKind.Sound)] string name) => Player.Play(name);

    public static void Pause() => Player.SetPaused(true);

    public static void Resume() => Player.SetPaused(false);

    public static void Stop() => Player.Stop();
}
