namespace Engine.Assets;

/// <summary>Short sounds, by the names of their files.</summary>
public static class Sounds
{
    /// <summary>An unknown name is logged once and stays silent. So does a sound that began less than 50 ms ago.</summary>
    /// <param name="name">Of a file in the folder "sounds", without its ending.</param>
    /// <param name="volume">From 0 to 1.</param>
    public static void Play([ContentName(ContentKind.Sound)] string name, float volume = 1)
    {
        if (World.Current.Service<SoundFiles>().Find(name) is { } file)
            PlayFile(file, volume);
    }

    /// <summary>Plays an Ogg Vorbis file that has no name here, such as one in another folder.</summary>
    public static void PlayFile(string file, float volume = 1) => World.Current.Service<SoundPlayer>().Play(file, volume);

    /// <summary>Reads a sound ahead, so that it is heard at once when it is played for the first time.</summary>
    public static void Prepare([ContentName(ContentKind.Sound)] string name)
    {
        if (World.Current.Service<SoundFiles>().Find(name) is { } file)
            World.Current.Backend.PrepareSound(file);
    }
}
