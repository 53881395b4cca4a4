namespace Quillmere.Tables;

/// <summary>A table that was read: its rows, and every name in them that has to be looked up elsewhere.</summary>
internal sealed class TableContent(TableFile file)
{
    public TableFile File { get; } = file;

    /// <summary>Each is a <see cref="TableRow{T}"/> of the table's own kind.</summary>
    public List<object> Rows { get; } = [];

    /// <summary>The names by which other tables call the rows.</summary>
    public HashSet<string> Keys { get; } = new(StringComparer.Ordinal);

    public List<(JsonPart Part, string Name, NamesAttribute Means)> Names { get; } = [];
}
