/*
 * Fills four game tables from two design tables. The rows of castles go into both Castle and
 * PiecesMaking, and those pieces that have star points supply the upgrade points and, through
 * CoinsByLevel, the coins for each level.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Castles: how long they are built, what their gates give, and what buildings are worth to them.</summary>
internal sealed class CastlesImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> castles = design.Rows("tables/castles");
        content.Add(GameTables.Castle, castles.Select(row => new CastleObject
        {
            Uid = row["row"].Text,
            Delay = row["build_seconds"].Number,
            PieceAmount = row["pieces"].Number,
            PieceWeights = row["weights"].Weights,
        }));
        // Uses the same Uid as the Castle table, and writes pieces and weights to both, so a
        // change to one of these usually concerns the other.
        content.Add(GameTables.PiecesMaking, castles.Select(row => new PiecesMakingObject
        {
            Uid = row["row"].Text,
            Delay = row["wait_seconds"].Number,
            Price = new CurrencyObject { Currency = "Energy", Amount = row["energy"].Number },
            StepRewards = row["pays"].Amounts,
            PieceAmount = row["pieces"].Number,
            PieceWeights = row["weights"].Weights,
            UpgradePrice = row["points_to_reach_this_level"].Number,
        }));

        // An empty cell leaves a piece out, but a written 0 keeps it in.
        DesignRow[] buildings = [.. design.Rows("tables/pieces").Where(row => !row["star_points"].IsEmpty)];
        content.Add(GameTables.PiecesToUpgradeMonument, buildings.Select(row => new PiecesToUpgradeObject
        {
            Uid = row["piece"].Text,
            UpgradePoints = row["star_points"].Number,
        }));
        content.Add(GameTables.CastleExchange, CoinsByLevel(buildings));
    }

    /// <summary>The design gives each building its coins, the game knows them by level only: they must agree.</summary>
    private static IEnumerable<CastleExchangeObject> CoinsByLevel(IEnumerable<DesignRow> buildings)
    {
        SortedDictionary<int, int> coins = [];
        foreach (DesignRow row in buildings)
        {
            int level = PieceGrammar.GetPieceInfo(row["piece"].Text).level;
            DesignCell cell = row["castle_coins"];
            // The first building of a level sets its coins. If one of level 2 has 5 and a later
            // one 8, TryAdd fails, 5 stays and the cell with 8 is reported. An empty cell counts
            // as 0.
            if (!coins.TryAdd(level, cell.Number) && coins[level] != cell.Number)
                cell.Report($"Other buildings of level {level} are worth {coins[level]} coins.");
        }
        return coins.Select(entry => new CastleExchangeObject { level = entry.Key, coin = entry.Value });
    }
}
