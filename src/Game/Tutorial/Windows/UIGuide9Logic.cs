using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>The line before <see cref="UIGuide7Logic"/>, with the main screen out of the way.</summary>
public sealed class UIGuide9Logic : UIGuide9
{
    /// <summary>What it speaks of, in the units of a window. The template places the bubble.</summary>
    public Vector2 pos { get; private set; }

    public static UIGuide9Logic Create(Vector2 pos, [ContentName(ContentKind.Text)] string content)
    {
        UIGuide9Logic window = CreateUI<UIGuide9Logic>(CoreUILayer.Guide);
        (window.pos, window.m_Words.Key) = (pos, content);
        return window;
    }

    protected override void OnCreate() => GuideScreen.ShowFrame(false);

    protected override void RemoveFromScene(float time) => Host.Destroy(time);
}
