/*
 * Makes three tables out of the map and the list of areas. The digits of the map become the
 * ground, and the areas are read once and divided by the beginning of their names: Fog and Island
 * go to one table, Mist to the other.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>The ground of the island and the mist over it.</summary>
internal sealed class IslandImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<string> map = design.Map("island");
        content.Add(GameTables.Land, [new LandObject
        {
            landId = 1,
            row = map.Count,
            col = map.Count > 0 ? map[0].Length : 0,
            grass = [.. map.SelectMany(line => line.Select(cell => cell - '0'))],
        }]);

        IReadOnlyList<DesignRow> areas = design.Rows("areas");
        content.Add(GameTables.Areas, Named("Fog", "Island").Select(row => new AreaObject
        {
            Center = row["badge"].Cell,
            Level = row["level"].Number,
            Quest = row["quest"].Text,
            Piece = row["friend"].Text,
            Pieces = row["pieces"].Places,
            Positions = row["cells"].Cells,
            Price = Price(row),
            Uid = row["area"].Text,
            isActivePurpleFog = row["hedge"].Flag,
            PurchaseKey = row["purchase"].Text,
            PreviousFog = row["previous"].Text,
        }));
        content.Add(GameTables.SnAreas, Named("Mist").Select(row => new SeaAreaObject
        {
            Uid = row["area"].Text,
            Position = row["cells"].Cell,
            Price = Price(row),
        }));

        IEnumerable<DesignRow> Named(params string[] beginnings) =>
            areas.Where(row => beginnings.Any(beginning => row["area"].Text.StartsWith(beginning, StringComparison.Ordinal)));

        static CurrencyObject Price(DesignRow row) => new() { Currency = row["currency"].Text, Amount = row["price"].Number };
    }
}
