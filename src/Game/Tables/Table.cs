using Engine.Assets;

namespace Quillmere.Tables;

/// <summary>How the rows of a table lie in its file.</summary>
public enum TableShape
{
    /// <summary>A list of rows.</summary>
    List,

    /// <summary>Each row under a key of its own.</summary>
    Map,

    /// <summary>A list of rows under each key.</summary>
    MapOfLists,

    /// <summary>The file is one single row.</summary>
    One,
}

/// <summary>A table of the game: its name, and how its file is built.</summary>
public abstract class Table(string name, TableShape shape)
{
    /// <summary>Also the path of its file, such as "ActivityConfig/item_tbactivity".</summary>
    public string Name { get; } = name;

    public TableShape Shape { get; } = shape;

    /// <summary>The rows of a table as the game gets it: a list, a map by key, a map of lists, or the one row.</summary>
    public object Parse(string text) => Json.Read(text, Parsed);

    /// <summary>The class of what <see cref="Parse"/> gives.</summary>
    internal abstract Type Parsed { get; }

    internal abstract TableContent Read(TableFile file);
}

/// <summary>A table whose rows are of one class. Each call of <c>Rows()</c> reads the file anew, so a manager keeps what it got.</summary>
public abstract class Table<T>(string name, TableShape shape, Func<T, string>? key = null) : Table(name, shape)
{
    internal Func<T, string>? Key { get; } = key;

    /// <summary>The name by which other tables call a row.</summary>
    internal string KeyOf(TableRow<T> row) => Key?.Invoke(row.Value) ?? row.Key;

    internal override TableContent Read(TableFile file) => new TableReader<T>(this, file).Read();
}

/// <summary>A table that is a list of rows.</summary>
/// <param name="key">What no two rows may share, and the name by which other tables call a row.</param>
public sealed class ListTable<T>(string name, Func<T, string>? key = null) : Table<T>(name, TableShape.List, key)
{
    internal override Type Parsed => typeof(List<T>);

    public List<T> Rows() => ResourceManager.LoadTable<List<T>>(this);
}

/// <summary>A table with each row under a key of its own.</summary>
public sealed class MapTable<T>(string name) : Table<T>(name, TableShape.Map)
{
    internal override Type Parsed => typeof(OrderedDictionary<string, T>);

    public OrderedDictionary<string, T> Rows() => ResourceManager.LoadTable<OrderedDictionary<string, T>>(this);
}

/// <summary>A table with a list of rows under each key.</summary>
public sealed class GroupedTable<T>(string name) : Table<T>(name, TableShape.MapOfLists)
{
    internal override Type Parsed => typeof(OrderedDictionary<string, List<T>>);

    public OrderedDictionary<string, List<T>> Rows() => ResourceManager.LoadTable<OrderedDictionary<string, List<T>>>(this);
}

/// <summary>A table whose file is one single row.</summary>
public sealed class SingleRowTable<T>(string name) : Table<T>(name, TableShape.One)
{
    internal override Type Parsed => typeof(T);

    public T Row() => ResourceManager.LoadTable<T>(this);
}
