/*
 * Checks the level table row by row after testing its numbering as a whole; a wrong numbering does
 * not stop the row checks.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Every level can be reached, and from the first one on there is a seed and an ingredient to drop.</summary>
internal sealed class LevelCheck : ContentCheck
{
    private const int Levels = 100;

    public override void Check(GameContent content)
    {
        TableRow<LevelObject>[] levels = [.. content.Rows(GameTables.Level)];
        // Comparing the sequence catches gaps, duplicates and wrong order alike. LevelManager
        // finds a level's row by its position, level minus 1, so the order matters.
        if (!levels.Select(row => row.Value.Index).SequenceEqual(Enumerable.Range(1, Levels)))
            content.Report(GameTables.Level, $"The levels 1 to {Levels} are needed, one after the other.");

        foreach (TableRow<LevelObject> row in levels)
        {
            // A missing Price fails this pattern too.
            if (row.Value.Price is not { Currency: "Experience", Amount: > 0 })
                row.Report("A level costs Experience.", nameof(LevelObject.Price));
            if (row.Value.OrdersWeights.FirstOrDefault(dish => dish.Weight is not (0 or 1)) is { } wrong)
                row.Report("A dish comes with weight 1 and goes with weight 0.", nameof(LevelObject.OrdersWeights), wrong.Uid);
            if (row.Value is { Index: 1, PieceWeights.Count: 0 } or { Index: 1, ResourcesWeights.Count: 0 })
                row.Report("The first level needs seeds and ingredients, or the first obstacle gives nothing.");
        }
    }
}
