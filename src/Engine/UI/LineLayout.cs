/*
 * Sums up the needs of children along one axis and takes the largest across it, then gives each
 * child a place and a length. Both Measure and Arrange read the Need and Stretch held by each
 * item, so these must already belong to the axis asked for. The two subclasses choose only the
 * direction and the first alignment.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Places children one after the other.</summary>
public abstract class LineLayout : LayoutGroup
{
    private readonly int _along;
    private float _spacing;

    /// <param name="along">0: side by side, 1: one below the other.</param>
    /// <param name="align">Where the children gather at first.</param>
    private protected LineLayout(int along, Vector2 align)
        : base(align) => _along = along;

    /// <summary>Free room between two children.</summary>
    public float Spacing
    {
        get => _spacing;
        set => Set(ref _spacing, value);
    }

    internal override LayoutNeed Measure(List<LayoutBox> items, int axis, float width)
    {
        float least = 0;
        float wish = 0;
        foreach (LayoutBox item in items)
        {
            least = axis == _along ? least + item.Need.Least : MathF.Max(least, item.Need.Least);
            wish = axis == _along ? wish + item.Need.Wish : MathF.Max(wish, item.Need.Wish);
        }
        float around = PaddingOf(axis) + (axis == _along ? Gaps(items) : 0);
        return new LayoutNeed(least + around, wish + around);
    }

    internal override void Arrange(List<LayoutBox> items, int axis, Vector2 size)
    {
        float room = size[axis] - PaddingOf(axis);
        if (axis == _along)
            ArrangeAlong(items, axis, room - Gaps(items));
        else
            ArrangeAcross(items, axis, room);
    }

    /// <summary>
    /// The Max keeps an empty list at 0 gaps, not -1.
    /// </summary>
    private float Gaps(List<LayoutBox> items) => _spacing * Math.Max(0, items.Count - 1);

    private void ArrangeAlong(List<LayoutBox> items, int axis, float room)
    {
        float least = 0;
        float wish = 0;
        float stretch = 0;
        foreach (LayoutBox item in items)
        {
            least += item.Need.Least;
            wish += item.Need.Wish;
            stretch += item.Stretch;
        }

        float left = room - wish;
        float more = left > 0 && stretch > 0 ? left / stretch : 0;
        // Each child gives up the same part of what lies between its wish and its least. Two
        // children of least 20 and wish 60 in a room of 100: 20 / 80 = 0.25, so each gets 50. The
        // cap at 1 stops them at their least.
        float givingWay = left < 0 && wish > least ? MathF.Min(1, -left / (wish - least)) : 0;
        // What remains goes to alignment: 0 once stretched or shrunk to fit, negative if even the
        // least lengths overflow.
        left -= (more * stretch) - (givingWay * (wish - least));

        float at = PaddingBefore(axis) + (left * AlignFromStart(axis));
        foreach (LayoutBox item in items)
        {
            float length = item.Need.Wish + (more * item.Stretch) - (givingWay * (item.Need.Wish - item.Need.Least));
            item.Place(axis, at, length);
            at += length + _spacing;
        }
    }

    private void ArrangeAcross(List<LayoutBox> items, int axis, float room)
    {
        foreach (LayoutBox item in items)
        {
            float most = item.Stretch > 0 ? room : MathF.Min(item.Need.Wish, room);
            // Least wins over the room, so a child may stick out, and alignment then decides on
            // which side.
            float length = MathF.Max(item.Need.Least, most);
            item.Place(axis, PaddingBefore(axis) + ((room - length) * AlignFromStart(axis)), length);
        }
    }
}

/// <summary>Places children side by side, from the left, each in the middle of the height.</summary>
public sealed class RowLayout() : LineLayout(along: 0, align: new Vector2(0, 0.5f));

/// <summary>Places children one below the other, from the top, each in the middle of the width.</summary>
public sealed class ColumnLayout() : LineLayout(along: 1, align: new Vector2(0.5f, 1));
