using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>A line of a lesson, with the main screen out of the way.</summary>
public sealed class UIGuide8Logic : UIGuide8
{
    /// <summary>What it speaks of, in the units of a window. The template places the bubble.</summary>
    public Vector2 pos { get; private set; }

    public static UIGuide8Logic Create(Vector2 pos, [ContentName(ContentKind.Text)] string content)
    {
        UIGuide8Logic window = CreateUI<UIGuide8Logic>(CoreUILayer.Guide);
        (window.pos, window.m_Words.Key) = (pos, content);
        return window;
    }

    protected override void OnCreate() => GuideScreen.ShowFrame(false);

    protected override void RemoveFromScene(float time) => Host.Destroy(time);
}
