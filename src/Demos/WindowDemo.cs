namespace Quillmere.Demos;

/// <summary>A demo of a window, in a game that has got as far as to open some.</summary>
public abstract class WindowDemo : Demo
{
    protected sealed override void Build()
    {
        TimerManager.Instance.Init();
        GameManager.Instance.enterGame = true;
        Open();
    }

    /// <summary>Opens the window.</summary>
    protected abstract void Open();
}
