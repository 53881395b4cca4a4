namespace Engine.Assets;

/// <summary>A short sound that came from outside, as a WAV file.</summary>
public sealed class Sound
{
    private const int LargestFile = 8 * 1024 * 1024;

    private readonly string _file;

    private Sound(string file) => _file = file;

    private static ReadOnlySpan<byte> Mark => "RIFF"u8;

    /// <summary>What is no WAV file, or larger than 8 MB, gives null, and so does a full disk. Give the sound back with <see cref="Destroy"/>.</summary>
    public static void FromBytes(byte[] wav, Action<Sound?> then)
    {
        string cache = Path.Combine(App.DataFolder, "Cache");
        Background.Run(() => wav.Length <= LargestFile && wav.AsSpan().StartsWith(Mark) ? Keep(cache, wav) : null, then);
    }

    public void Play(float volume = 1) => Sounds.PlayFile(_file, volume);

    public void Destroy()
    {
        try
        {
            File.Delete(_file);
        }
        catch (Exception error)
        {
            Log.Warn($"A sound was left behind: {error.Message}");
        }
    }

    /// <summary>The loudspeakers read from files.</summary>
    private static Sound? Keep(string folder, byte[] wav)
    {
        try
        {
            string file = Path.Combine(Directory.CreateDirectory(folder).FullName, Path.GetRandomFileName() + ".wav");
            File.WriteAllBytes(file, wav);
            return new Sound(file);
        }
        catch (Exception error)
        {
            Log.Warn($"A sound cannot be kept: {error.Message}");
            return null;
        }
    }
}
