namespace Engine.Assets;

/// <summary>A short sound that came from outside, as a WAV file.</summary>
public sealed class Sound
{
    private const int LargestFile = 8 * 1024 * 1024;

    private readonly string _file;

    private Sound(string file) => _file = file;

    private static ReadOnlySpan<byte> Mark => "RIFF"u8;

    /// <summary>What is no WAV file, or larger than 8 MB, gives null. Give the sound back with <see cref="Destroy"/>.</summary>
    public static void FromBytes(byte[] wav, Action<Sound?> then)
    {
        string cache = Path.Combine(App.DataFolder, "Cache");
        Background.Run(() => wav.Length <= LargestFile && wav.AsSpan().StartsWith(Mark) ? new Sound(Keep(cache, wav)) : null, then);
    }

    public void Play(float volume = 1) => World.Current.Backend.Play(_file, volume, endless: false);

    public void Destroy() => File.Delete(_file);

    /// <summary>The loudspeakers read from files.</summary>
    private static string Keep(string folder, byte[] wav)
    {
        string file = Path.Combine(Directory.CreateDirectory(folder).FullName, Path.GetRandomFileName() + ".wav");
        File.WriteAllBytes(file, wav);
        return file;
    }
}
