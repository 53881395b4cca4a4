using System.Numerics;

namespace Engine.Drawing;

/// <summary>Tells touch what lies under a finger.</summary>
internal sealed class Picker
{
    private readonly List<Graphic> _found = [];

    /// <summary>
    /// All graphics that take a touch at this point of the screen, the front one first: those that are touchable, not cut off
    /// by a clip area, not below an untouchable group or canvas, and not open there. The list is used again by the next call.
    /// </summary>
    public static IReadOnlyList<Graphic> Under(Vector2 screenPoint)
    {
        World.Current.SettleLayouts();
        Picker picker = World.Current.Service<Picker>();
        picker._found.Clear();
        List<(Canvas Canvas, int Turn)> sorted = CanvasTree.Current.Sorted;
        for (int i = sorted.Count - 1; i >= 0; i--)
            picker.Look(sorted[i].Canvas, screenPoint);
        return picker._found;
    }

    private void Look(Canvas canvas, Vector2 screenPoint)
    {
        Matrix3x2 view = canvas.Eye.View;
        ReadOnlySpan<CanvasContent.Item> items = canvas.Content.Items;
        for (int i = items.Length - 1; i >= 0; i--)
        {
            if (items[i].Canvas is { OwnSorting: false } inner)
                Look(inner, screenPoint);
            else if (canvas.Touchable && items[i].Graphic is { Touchable: true, IsOn: true } graphic && Takes(graphic, items[i].Around, view, screenPoint))
                _found.Add(graphic);
        }
    }

    private static bool Takes(Graphic graphic, in Surroundings around, in Matrix3x2 view, Vector2 screenPoint) =>
        around.IsTouchable
        && graphic.RectTransform.AreaNow.HoldsUnder(graphic.Transform.WorldMatrix * view, screenPoint)
        && (around.Clip is null || around.Clip.IsOpenAt(screenPoint))
        && !graphic.IsOpenAt(screenPoint);
}
