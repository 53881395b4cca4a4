using System.Globalization;
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>The ground of the holm and the mist over it.</summary>
internal sealed class HolmMapImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<string> map = design.Map("tables/holm_map");
        content.Add(GameTables.HolmLand, [new LandNewObject
        {
            Width = map.Count > 0 ? map[0].Length : 0,
            Height = map.Count,
            Data = string.Join(',', map.SelectMany(line => line.Select(cell => cell > '0' ? 1 : 0))),
        }]);

        ILookup<int, PositionObject> cells = map
            .SelectMany((line, y) => line.Select((digit, x) => (Area: digit - '0', Cell: InGrid(new PositionObject(x, y)))))
            .ToLookup(cell => cell.Area, cell => cell.Cell);
        content.Add(GameTables.HolmFogs, design.Rows("tables/holm_areas").Select(row => new AreaObject
        {
            Center = InGrid(row["badge"].Cell),
            Pieces = new(row["pieces"].Places.Select(piece => KeyValuePair.Create<string, IReadOnlyList<PositionObject>>(piece.Key, [.. piece.Value.Select(InGrid)]))),
            Positions = [.. cells[int.Parse(row["area"].Text.AsSpan("Fog ".Length), CultureInfo.InvariantCulture)]],
            // Players arrive on the first area, and find a piece to open each of the others.
            IsActive = !row["opened_by"].IsEmpty,
            Locks = row["opened_by"].Words,
            Uid = row["area"].Text,
        }));
    }

    /// <summary>The design counts columns and rows from the top left; the grid of event islands counts both backwards, the row first.</summary>
    private static PositionObject InGrid(PositionObject cell) => new(-cell.Y, -cell.X);
}
