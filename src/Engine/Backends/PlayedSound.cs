namespace Engine.Backends;

/// <summary>A sound that a test would have heard.</summary>
public sealed class PlayedSound(string file, float volume)
{
    /// <summary>With its folder.</summary>
    public string File { get; } = file;

    public float Volume { get; private set; } = volume;

    public bool IsPaused { get; private set; }

    /// <summary>The game stopped it. A short sound that has played to its end does not count.</summary>
    public bool IsStopped { get; private set; }

    internal void Set(float volume, bool isPaused)
    {
        Volume = volume;
        IsPaused = isPaused;
        IsStopped |= volume == 0 && isPaused;
    }
}
