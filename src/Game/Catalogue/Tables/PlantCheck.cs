/*
 * Holds "PiecesReproduction" against the seeds that "Level" hands out. Check groups the seed
 * weights by grown plant, passes those plants on as the expected rows, and then tests each row's
 * harvest values. The same groups give the level at which a plant's seeds end, which EndLevel must
 * repeat.
 */
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Whatever grows from a seed can be harvested, again and again, until its seeds no longer come.</summary>
internal sealed class PlantCheck : ContentCheck
{
    private const int GrownLevel = 4;

    public override void Check(GameContent content)
    {
        // Seeds are filed under the plant's name at GrownLevel, so that a row's Uid finds them.
        // Each group keeps the order of the table, on which the search for the end relies.
        ILookup<string, (int Level, int Weight)> seeds = content.Rows(GameTables.Level)
            .SelectMany(level => level.Value.PieceWeights, (level, seed) => (Piece: PieceGrammar.GetPieceInfo(seed.Uid), level.Value.Index, seed.Weight))
            .Where(seed => seed.Piece.pieceType is Define.PieceType.PLANT)
            .ToLookup(seed => Plant.GetObid(seed.Piece.plantType, GrownLevel), seed => (seed.Index, seed.Weight));
        content.Expect(GameTables.PiecesReproduction, [.. seeds.Select(plant => plant.Key)]);
        foreach (TableRow<PiecesReproductionObject> row in content.Rows(GameTables.PiecesReproduction))
        {
            PiecesReproductionObject plant = row.Value;
            if (plant.ReproductionId.Length == 0 || plant.ReproductionRange.Min < 1 || plant.Limit < 1)
                row.Report("Each harvest gives at least one piece: ReproductionId says which, ReproductionRange how many, and Limit how often.");
            if (plant.StepReward is null)
                row.Report("A harvest needs its StepReward.");
            if (plant.Delay < 1)
                row.Report("A plant needs a Delay in which it grows again.");
            // The last entry decides: (3, 20), (9, 0) gives 9, while (3, 20), (9, 5) gives 0. A
            // plant without seeds gets the default (0, 0), hence also 0.
            int end = seeds[plant.Uid].LastOrDefault() is (var level, 0) ? level : 0;
            if (plant.EndLevel != end)
                row.Report($"\"Level\" ends its seeds at level {end} (0: never), and that must be its EndLevel. Otherwise players grow, buy and wait for what no dish takes.", nameof(PiecesReproductionObject.EndLevel));
        }
    }
}
