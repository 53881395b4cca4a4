namespace Engine.Assets;

/// <summary>The state behind <see cref="Music"/>.</summary>
internal sealed class MusicPlayer
{
    private int _playing;

    public string? Current { get; private set; }

    public bool IsPaused { get; private set; }

    public void Play(string name)
    {
        Stop();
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
        World.Current.Backend.SetSound(_playing, 1, isPaused);
    }

    public void Stop()
    {
        if (Current is null)
            return;
        World.Current.Backend.SetSound(_playing, 0, paused: true);
        Current = null;
        IsPaused = false;
    }
}
