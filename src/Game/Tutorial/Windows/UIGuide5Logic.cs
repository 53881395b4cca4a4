using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>A line about a plant, with the main screen and the bubbles of all plants out of the way.</summary>
public sealed class UIGuide5Logic : UIGuide5
{
    /// <summary>What it speaks of, in the units of a window. The template places the bubble.</summary>
    public Vector2 pos { get; private set; }

    public static UIGuide5Logic Create(Vector2 pos, [ContentName(ContentKind.Text)] string content)
    {
        UIGuide5Logic window = CreateUI<UIGuide5Logic>(CoreUILayer.Guide);
        (window.pos, window.m_Words.Key) = (pos, content);
        return window;
    }

    protected override void OnCreate()
    {
        GuideScreen.ShowFrame(false);
        GuideScreen.ClosePlantBubbles();
    }
}
