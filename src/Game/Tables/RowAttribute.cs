namespace Quillmere.Tables;

/// <summary>The member names rows of another table.</summary>
public sealed class RowAttribute(string table) : NamesAttribute
{
    public string Table { get; } = table;

    public override string What => $"row of \"{Table}\" named";

    /// <summary>A missing table is one mistake, and not one for each of its rows.</summary>
    public override bool IsKnown(string name, GameContent content) => !content.Has(Table) || content.Keys(Table).Contains(name);

    public override IEnumerable<string> Known(GameContent content) => content.Keys(Table);
}
