/*
 * Holds the backend's number for one endless sound and sends it volume and pause changes, but only
 * while Current names a piece.
 */
namespace Engine.Assets;

/// <summary>The state behind <see cref="Music"/>.</summary>
internal sealed class MusicPlayer
{
    /// <summary>The backend takes a pause at volume 0 for the end.</summary>
    private const float Inaudible = 0.0001f;

    /// <summary>
    /// Stale after Stop; Current tells whether it counts.
    /// </summary>
    private int _playing;
    private float _volume = 1;

    public string? Current { get; private set; }

    public bool IsPaused { get; private set; }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            Tell();
        }
    }

    public void Play(string name)
    {
        // Comes before the lookup, so an unknown name also silences the old piece and clears its
        // pause.
        Stop();
        _volume = 1;
        if (World.Current.Service<SoundFiles>().Find(name) is not { } file)
            return;
        _playing = World.Current.Backend.Play(file, 1, endless: true);
        Current = name;
    }

    public void SetPaused(bool isPaused)
    {
        if (Current is null || IsPaused == isPaused)
            return;
        IsPaused = isPaused;
        Tell();
    }

    public void Stop()
    {
        if (Current is null)
            return;
        // Volume 0 with a pause ends the sound, so this bypasses Tell, which would raise 0 to
        // 0.0001.
        World.Current.Backend.SetSound(_playing, 0, paused: true);
        Current = null;
        IsPaused = false;
    }

    private void Tell()
    {
        if (Current is not null)
            World.Current.Backend.SetSound(_playing, Math.Max(Inaudible, _volume), IsPaused);
    }
}
