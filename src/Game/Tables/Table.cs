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

/// <param name="key">What no two rows of a list may share, and the name by which other tables call a row.</param>
public sealed class Table<T>(string name, TableShape shape, Func<T, string>? key = null) : Table(name, shape)
{
    internal Func<T, string>? Key { get; } = key;

    /// <summary>The name by which other tables call a row.</summary>
    internal string KeyOf(TableRow<T> row) => Key?.Invoke(row.Value) ?? row.Key;

    internal override Type Parsed => Shape switch
    {
        TableShape.List => typeof(List<T>),
        TableShape.Map => typeof(OrderedDictionary<string, T>),
        TableShape.MapOfLists => typeof(OrderedDictionary<string, List<T>>),
        _ => typeof(T),
    };

    internal override TableContent Read(TableFile file) => new TableReader<T>(this, file).Read();
}
