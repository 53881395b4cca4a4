/*
 * Sizes a bar to the ratio of a number to its total and writes both; set totalPoint before
 * SetProcess, as it redraws nothing itself.
 */
using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>A bar that fills up to a number.</summary>
public sealed class UIBar : Component
{
    private float _fullWidth;
    private int _shown;

    public required RectTransform uiBar { get; init; }

    public required Label uiText { get; init; }

    /// <summary>At this it is full.</summary>
    public int totalPoint { get; set; }

    public void SetProcess(int point, bool useTween)
    {
        _shown = Math.Clamp(point, 0, totalPoint);
        Write();
        // Measured once, before the first resize turns the width into a fraction.
        if (_fullWidth == 0)
            _fullWidth = uiBar.Size.X;
        // 30 of 120 gives a quarter; a total of 0 counts as full.
        var size = new Vector2(_fullWidth * (totalPoint == 0 ? 1 : (float)_shown / totalPoint), uiBar.Size.Y);
        if (useTween)
            uiBar.SizeTo(size, 0.6f);
        else
            uiBar.Size = size;
    }

    /// <summary>
    /// Only the text depends on the language, and _shown still holds its number.
    /// </summary>
    protected override void OnAdded() => Listen(Texts.LanguageChanged, Write);

    private void Write() => uiText.Text = $"{Texts.Number(_shown)}/{Texts.Number(totalPoint)}";
}
