using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellGame;

/// <summary>Gives a scene two pieces of music, which fade in and out.</summary>
public sealed class GameMusic : Component
{
    private const float Step = 0.1f;
    private const float SecondsOfStep = 0.1f;

    private float _volume = 1;
    private Routine? _fade;

    /// <summary>The one that was made last.</summary>
    public static GameMusic? instance => Newest.Instance.Music;

    public string acNormal { get; set; } = "";

    public string acGame { get; set; } = "";

    public void PlayMusic(bool isGame)
    {
        if (!DataSetting.Instance.GetMusic())
        {
            StopMusic();
            return;
        }
        Music.Play(isGame ? acGame : acNormal);
        Music.Volume = _volume;
        Fade(1, isMute: false);
    }

    public void StopMusic() => Fade(0, isMute: true);

    /// <summary>Comes a tenth nearer to a volume ten times a second.</summary>
    /// <param name="target">From 0 to 1.</param>
    /// <param name="isMute">The music ends a frame after it has come there.</param>
    public IEnumerator<Wait> ChangeVolume(float target, bool isMute)
    {
        while (_volume != target)
        {
            _volume = _volume < target ? Math.Min(target, _volume + Step) : Math.Max(target, _volume - Step);
            Music.Volume = _volume;
            yield return Wait.Seconds(SecondsOfStep);
        }
        yield return Wait.Frame;
        if (isMute)
            Music.Stop();
    }

    protected override void OnAdded() => Newest.Instance.Music = this;

    protected override void OnFirstFrame()
    {
        if (DataSetting.Instance.GetMusic())
            Music.Play(acNormal);
    }

    // A fade that is not over yet would pull the other way for ever.
    private void Fade(float target, bool isMute)
    {
        _fade?.Stop();
        _fade = Run(ChangeVolume(target, isMute));
    }

    private sealed class Newest : Singleton<Newest>
    {
        public GameMusic? Music { get; set; }
    }
}
