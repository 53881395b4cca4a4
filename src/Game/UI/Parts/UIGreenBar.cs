using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>A bar of green parts, one for each step that is left; the next one to go blinks.</summary>
public sealed class UIGreenBar : Component
{
    private readonly List<Image> _parts = [];

    public void Show(int current, int max)
    {
        foreach (Image part in _parts)
            part.Host.Destroy();
        _parts.Clear();
        if (current < 1 || current > max)
            return;
        Vector2 size = RectTransform.Size;
        float width = size.X / max;
        for (int i = 0; i < current; i++)
        {
            Image part = new SceneObject("Part", Host).Add<Image>();
            part.Sprite = Sprites.Find(NameOf(i, max));
            part.RectTransform.AnchorMin = part.RectTransform.AnchorMax = part.RectTransform.Pivot = new Vector2(0, 0.5f);
            part.RectTransform.Size = new Vector2(width, size.Y);
            part.RectTransform.AnchoredPosition = new Vector2(i * width, 0);
            _parts.Add(part);
        }
        if (current < max)
            _parts[^1].FadeTo(0.3f, 0.8f).Loop(back: true);
    }

    private static string NameOf(int i, int max) => (i, max) switch
    {
        (_, 1) => "img_progress_green",
        (0, _) => "img_map_progress_green_left",
        _ when i == max - 1 => "img_map_progress_green_right",
        _ => "img_map_progress_green_middle",
    };
}
