using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>A bar that fills up to a number.</summary>
public sealed class UIBar : Component
{
    private float _fullWidth;

    public required RectTransform uiBar { get; init; }

    public required Label uiText { get; init; }

    /// <summary>At this it is full.</summary>
    public int totalPoint { get; set; }

    public void SetProcess(int point, bool useTween)
    {
        int shown = Math.Clamp(point, 0, totalPoint);
        uiText.Text = $"{shown:N0}/{totalPoint:N0}";
        if (_fullWidth == 0)
            _fullWidth = uiBar.Size.X;
        var size = new Vector2(_fullWidth * (totalPoint == 0 ? 1 : (float)shown / totalPoint), uiBar.Size.Y);
        if (useTween)
            uiBar.SizeTo(size, 0.6f);
        else
            uiBar.Size = size;
    }
}
