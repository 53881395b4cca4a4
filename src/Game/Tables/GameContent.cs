using System.Reflection;
using Engine.Assets;

namespace Quillmere.Tables;

/// <summary>All tables as they lie in their files, with the names of texts, pictures and sounds: what the checks look at.</summary>
public sealed class GameContent
{
    private readonly Dictionary<string, TableContent> _tables = [];
    private readonly PieceTypesManager _types = new();
    private readonly HashSet<string> _pieceNames;

    private GameContent(OtherContent others)
    {
        Others = others;
        _types.Init();
        _pieceNames = [.. PieceTypeRows.PieceNames];
    }

    public OtherContent Others { get; }

    /// <summary>Every piece that a table may name.</summary>
    public IReadOnlyCollection<string> PieceNames => _pieceNames;

    /// <summary>Reads all tables, and reports rows that do not fit their class.</summary>
    /// <param name="folder">The folder of the tables.</param>
    /// <param name="shownAs">The folder as messages name it.</param>
    public static GameContent Read(string folder, string shownAs, OtherContent others, Mistakes mistakes)
    {
        GameContent content = new(others);
        foreach (Table table in GameTables.All)
        {
            string path = Path.Combine(folder, table.Name + ".json");
            string shown = $"{shownAs}/{table.Name}.json";
            if (File.Exists(path))
                content._tables.Add(table.Name, table.Read(new TableFile(shown, File.ReadAllBytes(path), mistakes)));
            else
                mistakes.Add(shown, 1, 1, "This table is missing, and the game reads it at its start.");
        }
        return content;
    }

    public IEnumerable<TableRow<T>> Rows<T>(Table<T> table) =>
        _tables.TryGetValue(table.Name, out TableContent? content) ? content.Rows.Cast<TableRow<T>>() : [];

    /// <summary>Every piece that some table names, each time it does so.</summary>
    public IEnumerable<NamedPiece> NamedPieces =>
        from table in _tables.Values
        from entry in table.Names
        where entry.Means is PieceAttribute or GoodsAttribute && HasPiece(entry.Name)
        let type = _types.GetPieceTypeByObid(entry.Name)
        where type is not null
        select new NamedPiece(entry.Name, type, mistake => table.File.Report(entry.Part, mistake));

    public bool Has(string table) => _tables.ContainsKey(table);

    /// <summary>The names by which other tables call the rows of this one.</summary>
    public IReadOnlyCollection<string> Keys(string table) => _tables.TryGetValue(table, out TableContent? content) ? content.Keys : [];

    /// <summary>Is it a piece that can come onto a board? The last pieces of some chains never do.</summary>
    public bool HasPiece(string obid) => _pieceNames.Contains(obid);

    public PieceTypesManager PieceTypes => _types;

    /// <summary>Is it a family of event pieces, or one with the number of a piece behind it?</summary>
    public bool HasPieceOfFamily(string name) => Rows(GameTables.EventItemTemp).Any(family =>
        name == family.Value.Template
        || (name.StartsWith(family.Value.Template, StringComparison.Ordinal)
            && int.TryParse(name.AsSpan(family.Value.Template.Length), out int level)
            && family.Value.EventList.All(pieces => level >= 1 && level <= pieces.PieceList.Count)));

    /// <summary>Reports a mistake of the whole table, such as a missing row.</summary>
    public void Report(Table table, string mistake)
    {
        if (_tables.TryGetValue(table.Name, out TableContent? content))
            content.File.Report(0, mistake);
    }

    /// <summary>For tables whose rows the game asks for by name: all of these, and no others.</summary>
    public void Expect<T>(Table<T> table, IEnumerable<string> rows)
    {
        foreach (string missing in rows.Except(Keys(table.Name)))
            Report(table, $"There is no row \"{missing}\", and the game asks for it by name.");
        foreach (TableRow<T> unknown in Rows(table).Where(row => !rows.Contains(table.KeyOf(row))))
            unknown.Report($"The game never asks for \"{table.KeyOf(unknown)}\"; near it: {NearNames.To(table.KeyOf(unknown), rows)}");
    }

    /// <summary>Looks up every name and runs all checks of the game.</summary>
    public void Check()
    {
        foreach (TableContent table in _tables.Values)
        {
            foreach ((JsonPart part, string name, NamesAttribute means) in table.Names.Where(entry => !entry.Means.IsKnown(entry.Name, this)))
            {
                string end = means is PieceAttribute or GoodsAttribute ? ChainNames.EndBelow(name) : "";
                table.File.Report(part, $"There is no {means.What} \"{name}\"; near it: {NearNames.To(name, means.Known(this))}{end}");
            }
        }
        IEnumerable<Type> checks = Assembly.GetExecutingAssembly().GetTypes().Where(type => type.IsSubclassOf(typeof(ContentCheck)));
        foreach (ContentCheck check in checks.Select(Activator.CreateInstance).OfType<ContentCheck>())
            check.Check(this);
    }
}
