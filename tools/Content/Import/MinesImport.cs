/*
 * Makes a mine from each row of tables/mines; the price of a dig is counted in Energy, so the
 * design gives only the amount, and the rewards of a step and of the last dig come from columns of
 * their own.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class MinesImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.Mine, design.Rows("tables/mines").Select(row => new MineObject
        {
            Uid = row["row"].Text,
            Loop = row["rebuilds_per_level"].Number,
            Size = row["digs_per_build"].Number,
            Price = new CurrencyObject { Currency = "Energy", Amount = row["energy_per_dig"].Number },
            StepPiecesRange = row["pieces"].Range,
            StepPiecesRewards = row["weights"].Weights,
            StepCurrencyRewards = row["pays"].Amounts,
            LastPiecesRewards = row["extra_on_last_dig"].Weights,
            Delay = row["more_per_rebuild"].Number,
        }));
}
