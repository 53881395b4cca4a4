/*
 * Reads the level table first, to learn at which level each dish and each ingredient first gets a
 * weight above zero, and the piece table, to learn what has a price. Then it holds each recipe row
 * against these lookups. Faults are reported on the row and do not stop the run, so one dish can
 * get several reports.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The ingredients of every dish grow at the level that brings it and have a price, and its cooking time suits that level.</summary>
internal sealed class GameOrderCheck : ContentCheck
{
    /// <summary>The order window has three places for ingredients.</summary>
    private const int Ingredients = 3;

    /// <summary>
    /// 3599: from 3600 seconds on, GameOrderData.State is Ready as soon as the cooking has begun.
    /// </summary>
    private const int LongestSeconds = GameOrderData.LongestCooking - 1;
    private const int LastEarlyLevel = 5;
    private const int LongestEarlySeconds = 180;

    public override void Check(GameContent content)
    {
        Dictionary<string, int> dishes = FirstLevels(content, level => level.OrdersWeights);
        Dictionary<string, int> ingredients = FirstLevels(content, level => level.ResourcesWeights);
        // A piece without an ExchangePrice, or with an amount of zero, does not count as sold.
        HashSet<string> sold = [.. content.Rows(GameTables.Pieces).Select(row => row.Value).Where(piece => piece.ExchangePrice is { Amount: > 0 }).Select(piece => piece.Uid)];
        foreach (TableRow<GameOrderObject> row in content.Rows(GameTables.Orders))
        {
            GameOrderObject dish = row.Value;
            if (!dishes.TryGetValue(dish.Uid, out int level))
            {
                row.Report("No level brings this dish.", nameof(GameOrderObject.Uid));
                // The limits below depend on the level, so a dish without one cannot be checked
                // further.
                continue;
            }
            // A dish of level 5 may take 180 seconds, one of level 6 up to 3599.
            int longest = level <= LastEarlyLevel ? LongestEarlySeconds : LongestSeconds;
            if (dish.Delay <= 0 || dish.Delay > longest)
                row.Report($"A dish of level {level} takes at most {longest} seconds.", nameof(GameOrderObject.Delay));
            // OrderDetails shows only the first three, while cooking uses up all of them.
            if (dish.Prices.Count is 0 or > Ingredients)
                row.Report($"A dish has one to {Ingredients} ingredients.", nameof(GameOrderObject.Prices));
            // An ingredient that no level brings is reported too; one that comes at the dish's own
            // level passes.
            foreach (string early in dish.Prices.Select(price => price.Currency).Where(price => !ingredients.TryGetValue(price, out int grows) || grows > level))
                row.Report($"\"{early}\" does not grow yet when this dish comes, at level {level}.", nameof(GameOrderObject.Prices), early);
            foreach (string unsold in dish.Prices.Select(price => price.Currency).Where(price => !sold.Contains(price)))
                row.Report($"\"{unsold}\" could not be bought when it is missing. Give it an ExchangePrice in \"Pieces\".", nameof(GameOrderObject.Prices), unsold);
        }
    }

    /// <summary>The level at which something first has a weight.</summary>
    private static Dictionary<string, int> FirstLevels(GameContent content, Func<LevelObject, IReadOnlyList<WeightObject>> weights) =>
        content.Rows(GameTables.Level)
            .SelectMany(row => weights(row.Value).Where(entry => entry.Weight > 0).Select(entry => (entry.Uid, row.Value.Index)))
            .GroupBy(entry => entry.Uid, entry => entry.Index)
            .ToDictionary(entry => entry.Key, entry => entry.Min());
}
