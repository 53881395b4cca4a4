using System.Collections;
using Engine;

namespace Quillmere;

/// <summary>
/// One row for each item. The template holds a single <see cref="UIRow"/> as the sample, inside a layout such as the "Content" of
/// Parts/List. A view that lists the sample gets this list as its field:
/// <c>m_Jars.Show(jars, (row, jar) => row.Show(jar))</c>. Its elements are the rows that are shown.
/// </summary>
public sealed class RowList<TRow> : IReadOnlyList<TRow>
    where TRow : UIRow
{
    private readonly TRow _sample;
    private readonly List<TRow> _rows = [];

    /// <param name="sample">Is hidden. Its copies stand beside it and have its name with a number from 1 on.</param>
    public RowList(TRow sample)
    {
        _sample = sample;
        sample.Active = false;
    }

    public int Count { get; private set; }

    public TRow this[int index] => index < Count ? _rows[index] : throw new ArgumentOutOfRangeException(nameof(index), $"\"{_sample.Name}\" has {Count} rows.");

    /// <summary>Shows these items in place of the earlier ones. Rows are made only when there are too few; the rest is hidden.</summary>
    /// <param name="items">In the order of the rows.</param>
    /// <param name="setUp">Runs for every item, and sets all of its row.</param>
    public void Show<TItem>(IEnumerable<TItem> items, Action<TRow, TItem> setUp)
    {
        Count = 0;
        foreach (TItem item in items)
        {
            TRow row = Count < _rows.Count ? _rows[Count] : AddRow();
            Count++;
            row.Clicked = null;
            row.Active = true;
            setUp(row, item);
        }
        for (int i = Count; i < _rows.Count; i++)
            _rows[i].Active = false;
    }

    public IEnumerator<TRow> GetEnumerator() => _rows.Take(Count).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private TRow AddRow()
    {
        Transform? list = _sample.Transform.Parent;
        TRow row = _sample.Host.Copy(list == null ? null : list.Host).Require<TRow>();
        row.Name = $"{_sample.Name}{_rows.Count + 1}";
        row.BindOwnButton();
        _rows.Add(row);
        return row;
    }
}
