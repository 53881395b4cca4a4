/*
 * Makes a level from each row of tables/levels; the price is counted in Experience whatever the
 * row says, so the design gives only its amount, in exp_to_next.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class LevelsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.Level, design.Rows("tables/levels").Select(row => new LevelObject
        {
            Index = row["level"].Number,
            OrdersWeights = row["recipes_1_new_0_old"].Weights,
            PieceWeights = row["seeds"].Weights,
            Price = new CurrencyObject { Currency = "Experience", Amount = row["exp_to_next"].Number },
            ResourcesWeights = row["ingredients"].Weights,
            Rewards = row["reward_on_leaving"].Amounts,
        }));
}
