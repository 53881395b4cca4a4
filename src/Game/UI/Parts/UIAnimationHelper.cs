using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>Plays the sounds that the clips of its object call for.</summary>
public sealed class UIAnimationHelper : Component, IAnimationEvents
{
    /// <summary>A job can take hours, so the worker falls silent after his first strokes.</summary>
    private const int AudibleChops = 3;

    private int _soundPlayCount;

    public void PlaySoundEffect(string fileName)
    {
        if (fileName.Contains("worker_chop", StringComparison.Ordinal))
            _soundPlayCount++;
        if (_soundPlayCount <= AudibleChops)
            AudioManager.PlaySound(Path.GetFileNameWithoutExtension(fileName));
    }

    void IAnimationEvents.OnAnimationEvent(string name, string value)
    {
        if (name == nameof(PlaySoundEffect))
            PlaySoundEffect(value);
    }

    protected override void OnSwitchedOn() => _soundPlayCount = 0;
}
