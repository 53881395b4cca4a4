using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Waits for a click, with the main screen and the bubbles of all plants out of the way.</summary>
public sealed class UIGuide6Logic : UIGuide6
{
    private Action? _callback;

    /// <summary>What it speaks of, in the units of a window. The template places the bubble.</summary>
    public Vector2 pos { get; private set; }

    /// <param name="pos">See <see cref="pos"/>.</param>
    /// <param name="callback">Runs when it closes, for whatever reason.</param>
    public static UIGuide6Logic Create(Vector2 pos, Action? callback)
    {
        UIGuide6Logic window = CreateUI<UIGuide6Logic>(CoreUILayer.Guide);
        (window.pos, window._callback) = (pos, callback);
        return window;
    }

    public override void OnClose()
    {
        if (!UIIsClose())
            _callback?.Invoke();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        GuideScreen.ShowFrame(false);
        GuideScreen.ClosePlantBubbles();
    }

    protected override void OnClick(string name) => OnClose();
}
