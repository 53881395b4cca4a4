namespace Engine.Motion;

/// <summary>A component beside an <see cref="Animator"/> that wants to hear the calls of its clips.</summary>
public interface IAnimationEvents
{
    void OnAnimationEvent(string name, string value);
}
