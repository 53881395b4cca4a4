/*
 * Checks the castle, gate and mine tables against each other and against the tables that pay for
 * buildings. Check first demands the full set of row names, then compares each castle with its
 * gate, and then goes through prices, building values and mines. The row names are built from
 * ChainTops, so a change to the letters or levels there changes what is demanded here.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Castles and mines have all their levels, and every building is worth something to its castle.</summary>
internal sealed class CastleCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        // For letter A this gives "AM_1" to "AM_5". The same names serve both tables, because a
        // castle and its gate share their Uid.
        IEnumerable<string> castles = ChainTops.Letters.SelectMany(letter => Enumerable.Range(1, 5).Select(level => $"{letter}M_{level}"));
        IEnumerable<string> mines = ChainTops.Letters.SelectMany(letter => Enumerable.Range(1, 3).Select(level => $"MN_{letter}{level}"));
        content.Expect(GameTables.Castle, castles);
        content.Expect(GameTables.PiecesMaking, castles);
        content.Expect(GameTables.Mine, mines);

        // Keyed by Uid for the comparison below; ToDictionary throws if two gates have the same
        // Uid.
        Dictionary<string, PiecesMakingObject> gates = content.Rows(GameTables.PiecesMaking).ToDictionary(row => row.Value.Uid, row => row.Value);
        foreach (TableRow<CastleObject> row in content.Rows(GameTables.Castle))
        {
            if (row.Value.Delay <= 0)
                row.Report("A castle without a Delay would never be finished.", nameof(CastleObject.Delay));
            // A castle without a gate is passed over here, since Expect has already asked for the
            // gate rows. SequenceEqual also compares the order, so the same weights listed
            // differently are reported.
            if (gates.GetValueOrDefault(row.Value.Uid) is { } gate && (gate.PieceAmount != row.Value.PieceAmount || !gate.PieceWeights.SequenceEqual(row.Value.PieceWeights)))
                row.Report("\"PiecesMaking\" has other pieces for this gate. Players would be shown one thing and get another.", nameof(CastleObject.PieceWeights));
        }

        // A row without a Price gives null here, which is not "Energy", so it is reported too.
        foreach (TableRow<PiecesMakingObject> row in content.Rows(GameTables.PiecesMaking).Where(row => row.Value.Price?.Currency != "Energy"))
            row.Report("Opening a gate costs Energy.", nameof(PiecesMakingObject.Price));
        IEnumerable<string> buildings = ChainTops.Letters.SelectMany(letter => Enumerable.Range(1, ChainTops.OfBuilding(letter)).Select(level => Building.GetObid(letter, level)));
        foreach (string missing in buildings.Except(content.Keys(GameTables.PiecesToUpgradeMonument.Name)))
            content.Report(GameTables.PiecesToUpgradeMonument, $"There is no row \"{missing}\", so a castle would take this building and give nothing for it.");
        foreach (TableRow<PiecesToUpgradeObject> row in content.Rows(GameTables.PiecesToUpgradeMonument))
        {
            // The level comes from the building's name and is looked up as text: a building of
            // level 4 needs the key "4".
            int level = PieceGrammar.GetPieceInfo(row.Value.Uid).level;
            if (!content.Keys(GameTables.CastleExchange.Name).Contains($"{level}"))
                row.Report($"\"{GameTables.CastleExchange.Name}\" has no level {level}, so a finished castle would pay one coin for this building.");
        }
        foreach (TableRow<MineObject> row in content.Rows(GameTables.Mine))
        {
            if (row.Value.Price?.Currency != "Energy")
                row.Report("A dig costs Energy.", nameof(MineObject.Price));
            bool isLast = row.Value.Uid.EndsWith('3');
            // The comparison with 0 binds first, so this reports a mismatch in either direction:
            // "MN_A3" with Loop 2 (true, false) as well as "MN_A1" with Loop −1 (false, true).
            if (isLast != row.Value.Loop < 0)
                row.Report("The last level of a mine has Loop −1, because it is dug for ever; the others say how often.", nameof(MineObject.Loop));
            if (row.Value.StepPiecesRange.Min < 1)
                row.Report("Each dig must give at least one piece.", nameof(MineObject.StepPiecesRange));
        }
    }
}
