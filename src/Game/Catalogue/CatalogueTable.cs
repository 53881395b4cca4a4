using Pelmor;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Loads a table of the catalogue as a map by the names of its rows.</summary>
internal static class CatalogueTable
{
    public static OrderedDictionary<string, T> Load<T>(Table<T> table) => Load(table, row => row);

    /// <param name="table">A list of rows.</param>
    /// <param name="make">What the game keeps of a row.</param>
    public static OrderedDictionary<string, TValue> Load<TRow, TValue>(Table<TRow> table, Func<TRow, TValue> make)
    {
        OrderedDictionary<string, TValue> map = new(StringComparer.Ordinal);
        foreach (TRow row in ResourceManager.LoadTable<List<TRow>>(table.Name))
        {
            string name = table.Key!(row); // Every list of the catalogue has one.
            try
            {
                if (!map.TryAdd(name, make(row)))
                    throw new FormatException("has a row already.");
            }
            catch (FormatException error)
            {
                throw new BrokenAssetException(table.Name, $"\"{name}\": {error.Message}", error);
            }
        }
        return map;
    }
}
