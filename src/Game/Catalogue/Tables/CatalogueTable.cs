using Pelmor;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>
/// Loads a table of the catalogue as a map by the names of its rows. It repeats part of the content check, because a game
/// that went on with a wrong table would write the mistakes into the player's save.
/// </summary>
internal static class CatalogueTable
{
    /// <summary>Words that become pieces only when something drops.</summary>
    private static readonly string[] Words = ["Dynamic", "Main", "Ev_"];

    /// <param name="loot">The pieces in a row that can drop.</param>
    public static OrderedDictionary<string, T> Load<T>(ListTable<T> table, Func<T, IEnumerable<WeightObject>>? loot = null) => Load(table, row => row, loot);

    /// <param name="make">What the game keeps of a row.</param>
    /// <inheritdoc cref="Load{T}(ListTable{T}, Func{T, IEnumerable{WeightObject}})"/>
    public static OrderedDictionary<string, TValue> Load<TRow, TValue>(ListTable<TRow> table, Func<TRow, TValue> make, Func<TRow, IEnumerable<WeightObject>>? loot = null)
    {
        OrderedDictionary<string, TValue> map = new(StringComparer.Ordinal);
        Func<TRow, string> nameOf = table.Key ?? throw new ArgumentException($"The rows of \"{table.Name}\" have no names.", nameof(table));
        foreach (TRow row in table.Rows())
        {
            string name = nameOf(row);
            try
            {
                if (loot?.Invoke(row).FirstOrDefault(piece => !IsKnown(piece.Uid)) is { } unknown)
                    throw new FormatException($"there is no piece \"{unknown.Uid}\".");
                if (!map.TryAdd(name, make(row)))
                    throw new FormatException("it has a row already.");
            }
            catch (FormatException error)
            {
                throw new BrokenAssetException(table.Name, $"\"{name}\": {error.Message}", error);
            }
        }
        return map;
    }

    /// <summary>Ends the start if one of these rows is missing.</summary>
    public static void Expect<T, TValue>(Table<T> table, OrderedDictionary<string, TValue> rows, IEnumerable<string> names)
    {
        if (names.FirstOrDefault(name => !rows.ContainsKey(name)) is { } missing)
            throw new BrokenAssetException(table.Name, $"there is no row \"{missing}\".");
    }

    private static bool IsKnown(string obid) =>
        PieceTypesManager.Instance.GetPieceTypeByObid(obid) is not null || Words.Any(word => obid.StartsWith(word, StringComparison.Ordinal));
}
