/*
 * Copies each row of the design's plant table into one row of the table PiecesReproduction, column
 * by column; no row is filtered out or merged, and the pieces per harvest stay a range.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class PlantsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.PiecesReproduction, design.Rows("tables/plants").Select(row => new PiecesReproductionObject
        {
            Uid = row["plant"].Text,
            Delay = row["regrow_seconds"].Number,
            Limit = row["harvests"].Number,
            StepReward = row["pays"].Amount,
            ReproductionId = row["harvest"].Text,
            ReproductionRange = row["pieces_per_harvest"].Range,
            Obstacle = row["clearing_row"].Text,
        }));
}
