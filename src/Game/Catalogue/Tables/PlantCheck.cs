using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Whatever grows from a seed can be harvested, again and again.</summary>
internal sealed class PlantCheck : ContentCheck
{
    private const int GrownLevel = 4;

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.PiecesReproduction,
        [
            .. content.Rows(GameTables.Level).SelectMany(level => level.Value.PieceWeights)
                .Select(seed => PieceGrammar.GetPieceInfo(seed.Uid))
                .Where(seed => seed.pieceType is Define.PieceType.PLANT)
                .Select(seed => $"PR_{seed.plantType}{GrownLevel}")
                .Distinct(),
        ]);
        foreach (TableRow<PiecesReproductionObject> row in content.Rows(GameTables.PiecesReproduction))
        {
            PiecesReproductionObject plant = row.Value;
            if (plant.ReproductionId.Length == 0 || plant.ReproductionRange.Min < 1 || plant.Limit < 1)
                row.Report("Each harvest gives at least one piece: ReproductionId says which, ReproductionRange how many, and Limit how often.");
            if (plant.StepReward is null)
                row.Report("A harvest needs its StepReward.");
            if (plant.Delay < 1)
                row.Report("A plant needs a Delay in which it grows again.");
        }
    }
}
