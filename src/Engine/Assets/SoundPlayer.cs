namespace Engine.Assets;

/// <summary>The state behind <see cref="Sounds"/>.</summary>
internal sealed class SoundPlayer
{
    /// <summary>Closer together the same sound is heard only once, but louder.</summary>
    private const double SecondsApart = 0.05;

    private readonly Dictionary<string, double> _began = [];

    public void Play(string file, float volume)
    {
        double now = Time.RealNow;
        if (_began.TryGetValue(file, out double before) && now - before < SecondsApart - Clock.Tolerance)
            return;
        _began[file] = now;
        World.Current.Backend.Play(file, volume, endless: false);
    }
}
