using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>A row of green segments, one for each step that is left.</summary>
public abstract class SegmentBar : Component
{
    /// <summary>The slots.</summary>
    public int maxValue { get; set; } = 10;

    /// <summary>The segments.</summary>
    public int curValue { get; set; } = 10;

    /// <summary>From left to right.</summary>
    protected List<Image> list { get; } = [];

    /// <summary>The segment that goes next, which blinks; null in a full or an empty bar.</summary>
    protected Image? Next => curValue < maxValue ? list.LastOrDefault() : null;

    /// <param name="track">The segments share its width.</param>
    /// <param name="sprites">What the names of the sprites have before "left", "middle" and "right".</param>
    protected void Build(RectTransform track, string sprites)
    {
        KeepSegments(0);
        if (curValue < 1 || curValue > maxValue)
        {
            Utils.DebugLog(EventDefine.DebugType.DATA_ERROR, " data error");
            return;
        }
        var size = new Vector2(track.Size.X / maxValue, track.Size.Y);
        for (int i = 0; i < curValue; i++)
        {
            Image segment = new SceneObject("img", track.Host).Add<Image>();
            segment.Sprite = Sprites.Get(maxValue == 1 ? "img_progress_green" : sprites + SideOf(i));
            RectTransform place = segment.RectTransform;
            place.AnchorMin = place.AnchorMax = place.Pivot = new Vector2(0, 0.5f);
            place.Size = size;
            place.AnchoredPosition = new Vector2(i * size.X, 0);
            list.Add(segment);
        }
    }

    /// <summary>Destroys all segments but the first so many.</summary>
    protected void KeepSegments(int count)
    {
        while (list.Count > count)
        {
            list[^1].Host.Destroy();
            list.RemoveAt(list.Count - 1);
        }
    }

    private string SideOf(int slot) => slot == 0 ? "left" : slot == maxValue - 1 ? "right" : "middle";
}
