using CorvellGame;

namespace Quillmere;

/// <summary>Vessa lands: the first thing that a new player sees.</summary>
public sealed class UIGuide3Logic : UIGuide3
{
    private Action? _cb;

    /// <param name="cb">Runs at the click, before the window closes.</param>
    public static UIGuide3Logic Create(Action? cb)
    {
        UIGuide3Logic window = CreateUI<UIGuide3Logic>(CoreUILayer.Guide);
        window._cb = cb;
        return window;
    }

    protected override void OnClick(string name)
    {
        _cb?.Invoke();
        OnClose();
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();
}
