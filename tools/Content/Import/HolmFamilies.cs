/*
 * Translates between the pieces of the holm and their families, where the place of a piece in its
 * family's list is its level. One class reads the families and answers for a piece; the import
 * below writes them out as a table and uses them to restate what each creature drops.
 * HolmExchangeImport asks the same class for its guides.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>On event islands tables speak of families, so that the next island needs no new rows: "E99_B3" is "Ev_B3" there.</summary>
internal sealed class HolmFamilies(DesignFolder design)
{
    /// <summary>
    /// The order of the words in a row sets the levels, so a piece put in between raises all that
    /// follow it.
    /// </summary>
    private readonly IReadOnlyList<(string Name, IReadOnlyList<string> Pieces)> _families =
        [.. design.Rows("tables/holm_families").Select(row => (row["family"].Text, row["pieces"].Words))];

    public IEnumerable<EventItemTempObject> Rows => _families.Select(family => new EventItemTempObject
    {
        Template = family.Name,
        EventList = [new EventPieceObject { eventName = "TutorialIsland_event", PieceList = family.Pieces }],
    });

    /// <summary>The family of a piece and its level in it.</summary>
    public (string Family, int Level) Of(DesignCell piece)
    {
        foreach ((string name, IReadOnlyList<string> pieces) in _families)
        {
            // Where nothing matches, FirstOrDefault gives index 0 with a null item, and the test
            // for null tells this from a match at index 0. An entry at index 2 has level 3.
            if (pieces.Index().FirstOrDefault(entry => entry.Item == piece.Text) is (var i, not null))
                return (name, i + 1);
        }
        piece.Report($"\"{piece.Text}\" belongs to no family of holm_families.");
        return ("", 0);
    }
}

/// <summary>The families themselves, and what the creatures of the holm drop.</summary>
internal sealed class HolmPiecesImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        HolmFamilies families = new(design);
        content.Add(GameTables.EventItemTemp, families.Rows);
        content.Add(GameTables.PiecesSpawn, design.Rows("tables/holm_pieces").SelectMany(row => Spawn(row, families)));
    }

    private static IEnumerable<PieceSpawnConfig> Spawn(DesignRow row, HolmFamilies families)
    {
        // A row without drops makes no entry, and its piece is then not looked up either.
        if (PiecesImport.Extra(row, "drops") is not { IsEmpty: false } drops)
            yield break;
        (string family, int level) = families.Of(row["piece"]);
        yield return new PieceSpawnConfig
        {
            Uid = family,
            Index = level,
            SpawnPieces = [.. drops.Counts.Select(drop => drop with { Currency = Template(drop.Currency) })],
        };

        string Template(string piece)
        {
            (string name, int place) = families.Of(new DesignCell(piece, drops.Report));
            // The third piece of the family Ev_B becomes "Ev_B3".
            return $"{name}{place}";
        }
    }
}
