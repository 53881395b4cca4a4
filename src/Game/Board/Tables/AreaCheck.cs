/*
 * Compares the area tables with the ground, with the names that the game opens and with the big
 * pieces that belong in each area, and reports what does not fit. Check looks at the names first,
 * then lets CheckCells record which area owns each cell. That record must be complete before the
 * loop over the areas, because TouchesOpenLand asks it who owns the neighbouring cells.
 * CheckPieces looks at one area at a time and does without it.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Fog areas lie on ground, and each can be reached once those before it are clear.</summary>
internal sealed class AreaCheck : ContentCheck
{
    private const int LastLevel = 32;

    public override void Check(GameContent content)
    {
        // Without a row of land there is no ground to compare with, so nothing is checked, not
        // even the names.
        if (content.Rows(GameTables.Land).FirstOrDefault() is not { } land)
            return;
        TableRow<AreaObject>[] areas = [.. content.Rows(GameTables.Areas)];

        // Range takes a start and a count: 2 and 31 give "Fog 2_1" to "Fog 32_1", so a higher
        // LastLevel also demands more areas.
        IEnumerable<string> needed = [.. Enumerable.Range(2, LastLevel - 1).Select(number => $"Fog {number}_1"), .. Enumerable.Range(1, 4).Select(number => $"Island{number}")];
        foreach (string missing in needed.Except(areas.Select(area => area.Value.Uid)))
            content.Report(GameTables.Areas, $"There is no area \"{missing}\", and the game opens it by name.");
        foreach (TableRow<AreaObject> unknown in areas.ExceptBy(needed, area => area.Value.Uid))
            unknown.Report($"The game knows no area \"{unknown.Value.Uid}\".", nameof(AreaObject.Uid));

        Dictionary<PositionObject, string> owners = CheckCells(content, areas, land.Value);
        foreach (TableRow<AreaObject> area in areas)
        {
            CheckPieces(area);
            if (area.Value.Level > LastLevel)
                area.Report($"Players reach level {LastLevel}, not more.", nameof(AreaObject.Level));
            // True if the season's island has a price or another area has none. Past this branch,
            // only the season's island can lack one.
            if (area.Value.Price is null != (area.Value.Uid == MapManager.SeasonIsle))
                area.Report(area.Value.Price is null ? "An area needs a Price." : "The season's island is opened cell by cell, and has no Price of its own.");
            else if (area.Value.Price?.Currency == "Cash" && area.Value.PurchaseKey.Length == 0)
                area.Report("An islet that costs money needs a PurchaseKey.", nameof(AreaObject.Price));
            else if (area.Value.Price?.Currency == "Mana" && !TouchesOpenLand(area.Value, areas, owners, land.Value))
                area.Report("This area touches nothing that is open before it.", nameof(AreaObject.Positions));
        }
    }

    /// <summary>Each cell is ground and lies in one area only.</summary>
    /// <returns>The area of each cell.</returns>
    private static Dictionary<PositionObject, string> CheckCells(GameContent content, TableRow<AreaObject>[] areas, LandObject land)
    {
        Dictionary<PositionObject, string> owners = [];
        foreach (TableRow<AreaObject> area in areas)
        {
            foreach (PositionObject cell in area.Value.Positions)
                Take(cell, area.Value.Uid, mistake => area.Report(mistake, nameof(AreaObject.Positions)));
        }
        foreach (TableRow<SeaAreaObject> season in content.Rows(GameTables.SnAreas))
            Take(season.Value.Position, season.Value.Uid, mistake => season.Report(mistake, nameof(SeaAreaObject.Position)));
        return owners;

        void Take(PositionObject cell, string owner, Action<string> report)
        {
            // Only ground that nobody took before gets an owner. If two areas list 5,5, the
            // earlier row keeps it and the later one is reported.
            if (!LandCheck.IsGround(land, cell))
                report($"{cell.X},{cell.Y} is no ground.");
            else if (!owners.TryAdd(cell, owner))
                report($"{cell.X},{cell.Y} lies under \"{owners[cell]}\" already.");
        }
    }

    private static void CheckPieces(TableRow<AreaObject> area)
    {
        // The season's island has no cells of its own: its pieces lie on those of "SnAreas".
        if (area.Value.Positions.Count == 0)
            return;
        // Cells leave this set as pieces take them, so a failed Remove means that the cell is
        // outside of the area or used already.
        HashSet<PositionObject> free = [.. area.Value.Positions];
        foreach ((string piece, IReadOnlyList<PositionObject> cells) in area.Value.Pieces)
        {
            bool isBig = BigPieces.MineOfArea.Values.Contains(piece) || piece.EndsWith("MFake", StringComparison.Ordinal);
            // Any stops at the first failure, so a piece is reported once, and the cells it had
            // not reached stay free for later pieces.
            if (cells.SelectMany(cell => isBig ? BigPieces.CellsOf(cell) : [cell]).Any(cell => !free.Remove(cell)))
                area.Report($"\"{piece}\" stands on a cell that is taken, or outside of the area.{(isBig ? " It needs four." : "")}", nameof(AreaObject.Pieces), piece);
        }

        foreach (string missing in BigPiecesOf(area.Value.Uid).Where(piece => !area.Value.Pieces.ContainsKey(piece)))
            area.Report($"\"{missing}\" belongs in this area.", nameof(AreaObject.Pieces));
        foreach (string wrong in area.Value.Pieces.Keys.Where(piece => piece.StartsWith("MN_", StringComparison.Ordinal) || piece.EndsWith("MFake", StringComparison.Ordinal)).Except(BigPiecesOf(area.Value.Uid)))
            area.Report($"\"{wrong}\" belongs in another area. The game looks for it there.", nameof(AreaObject.Pieces), wrong);
    }

    /// <summary>Castles begin as an empty site.</summary>
    private static IEnumerable<string> BigPiecesOf(string area)
    {
        if (BigPieces.MineOfArea.TryGetValue(area, out string? mine))
            yield return mine;
        if (BigPieces.CastleOfArea.TryGetValue(area, out string? castle))
            yield return castle + "Fake";
    }

    /// <summary>Land without fog is open, and so is whatever must be clear before this area.</summary>
    private static bool TouchesOpenLand(AreaObject area, TableRow<AreaObject>[] areas, Dictionary<PositionObject, string> owners, LandObject land)
    {
        // Follows PreviousFog backwards: if C names B and B names A, then A and B are open for C.
        // Add returns false for a name already met, which ends a circle instead of looping
        // forever.
        HashSet<string> open = [];
        for (string previous = area.PreviousFog; previous.Length > 0 && open.Add(previous);)
            previous = Array.Find(areas, row => row.Value.Uid == previous)?.Value.PreviousFog ?? "";

        // One neighbour is enough. Cells of the season's island have owners, too, so they do not
        // pass for land without fog.
        return area.Positions.SelectMany(Neighbours).Any(cell => LandCheck.IsGround(land, cell) && (!owners.TryGetValue(cell, out string? owner) || open.Contains(owner)));
    }

    private static IEnumerable<PositionObject> Neighbours(PositionObject cell) =>
        [cell with { X = cell.X - 1 }, cell with { X = cell.X + 1 }, cell with { Y = cell.Y - 1 }, cell with { Y = cell.Y + 1 }];
}
