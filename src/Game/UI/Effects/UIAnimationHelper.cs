using Engine;
using Engine.Motion;

namespace CorvellGame;

/// <summary>Does what the clips of its object call for. It does not belong on the root of a window, which plays its sounds itself.</summary>
public sealed class UIAnimationHelper : Component, IAnimationEvents
{
    /// <summary>A job can take hours, so the worker falls silent after his first strokes.</summary>
    private const int AudibleChops = 3;

    private int _soundPlayCount;

    /// <summary>What <see cref="PlayActionQueue"/> chooses from.</summary>
    public UIActionQueue[] actions { get; set; } = [];

    /// <summary>What <see cref="OnDeleteSelf"/> destroys.</summary>
    public SceneObject? self { get; set; }

    /// <summary>Only a message of <see cref="EventDefine"/> without values.</summary>
    public static void SendMessage(string msg)
    {
        if (!PlainMessages.Names.Contains(msg))
            throw new ArgumentException($"There is no message \"{msg}\" without values.", nameof(msg));
        new Message(msg).Send();
    }

    public void PlaySoundEffect(string fileName)
    {
        if (fileName.Contains("worker_chop", StringComparison.Ordinal))
            _soundPlayCount++;
        if (_soundPlayCount <= AudibleChops)
            AudioManager.PlaySound(Path.GetFileNameWithoutExtension(fileName));
    }

    public void PlayActionQueue(int index)
    {
        if (index >= 0 && index < actions.Length)
            actions[index].Play();
    }

    public void SwitchAnimatorState(string stateName)
    {
        if (Host.Get<Animator>() is { } animator)
            animator.Trigger(stateName);
    }

    public void OnDeleteSelf()
    {
        if (self != null)
            self.Destroy();
    }

    void IAnimationEvents.OnAnimationEvent(string name, string value)
    {
        switch (name)
        {
            case nameof(PlaySoundEffect):
                PlaySoundEffect(value);
                break;
            case nameof(PlayActionQueue):
                PlayActionQueue(value.ToInt());
                break;
            case nameof(SwitchAnimatorState):
                SwitchAnimatorState(value);
                break;
            case nameof(SendMessage):
                SendMessage(value);
                break;
            case nameof(OnDeleteSelf):
                OnDeleteSelf();
                break;
        }
    }

    protected override void OnSwitchedOn() => _soundPlayCount = 0;
}
