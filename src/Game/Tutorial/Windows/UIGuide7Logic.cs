using CorvellGame;

namespace Quillmere;

/// <summary>Hides the main screen until the player clicks.</summary>
public sealed class UIGuide7Logic : UIGuide7
{
    private Action? _cb;

    /// <param name="cb">Runs at the click, when the main screen is back.</param>
    public static UIGuide7Logic Create(Action? cb)
    {
        UIGuide7Logic window = CreateUI<UIGuide7Logic>(CoreUILayer.Guide);
        window._cb = cb;
        return window;
    }

    protected override void OnCreate() => GuideScreen.ShowFrame(false);

    protected override void OnClick(string name)
    {
        GuideScreen.ShowFrame(true);
        _cb?.Invoke();
        OnClose();
    }
}
