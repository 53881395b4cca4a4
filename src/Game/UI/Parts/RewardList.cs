using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>
/// Shows any number of rewards in the middle of its rectangle: "Parts/RewardList". What does not fit into one row goes into
/// more, and what does not fit then shrinks.
/// </summary>
public sealed class RewardList : Component
{
    private readonly List<RewardSlot> _slots = [];

    /// <summary>The hidden sample that is copied for each reward. The copies are named like it, with a number from 1.</summary>
    public required RewardSlot Item { get; init; }

    /// <summary>Units between two slots.</summary>
    public float Spacing { get; set; } = 8;

    /// <summary>One for each reward that is shown, in their order; a flight can start from there.</summary>
    public IReadOnlyList<RewardSlot> Slots { get; private set; } = [];

    /// <summary>Shows these in place of those before.</summary>
    public void Show(IEnumerable<ShownReward> rewards)
    {
        ShownReward[] all = [.. rewards];
        while (_slots.Count < all.Length)
            _slots.Add(MakeSlot(_slots.Count + 1));
        for (int i = 0; i < _slots.Count; i++)
            _slots[i].Active = i < all.Length;
        for (int i = 0; i < all.Length; i++)
            _slots[i].Show(all[i]);
        Slots = _slots[..all.Length];
        if (all.Length > 0)
            Arrange(all.Length);
    }

    private RewardSlot MakeSlot(int number)
    {
        SceneObject copy = Item.Host.Copy(Host);
        copy.Name = $"{Item.Name}{number}";
        return copy.Require<RewardSlot>();
    }

    // Not left to a GridLayout, which neither centres its last row nor shrinks.
    private void Arrange(int count)
    {
        Vector2 step = Item.RectTransform.Size + new Vector2(Spacing);
        Vector2 room = RectTransform.Size;
        int rows = Enumerable.Range(1, count).MaxBy(ScaleWith);
        int columns = ColumnsWith(rows);
        float scale = ScaleWith(rows);
        for (int i = 0; i < count; i++)
        {
            (int row, int column) = Math.DivRem(i, columns);
            int inRow = Math.Min(columns, count - (row * columns));
            _slots[i].RectTransform.AnchoredPosition = new Vector2(column - ((inRow - 1) / 2f), ((rows - 1) / 2f) - row) * step * scale;
            _slots[i].Transform.SetScale(scale);
        }

        int ColumnsWith(int rowCount) => (count + rowCount - 1) / rowCount;

        float ScaleWith(int rowCount)
        {
            Vector2 fits = room / ((new Vector2(ColumnsWith(rowCount), rowCount) * step) - new Vector2(Spacing));
            return MathF.Min(1, MathF.Min(fits.X, fits.Y));
        }
    }
}
