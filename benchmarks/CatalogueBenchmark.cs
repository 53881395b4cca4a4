using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What it costs to ask for pieces by their names, and to roll the loot of an obstacle.</summary>
internal static class CatalogueBenchmark
{
    private const int Questions = 10_000;
    private const int Rolls = 1000;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        PieceTypesManager.Instance.Init();
        PieceManager.Instance.LoadData();
        string[] obids = [.. PieceTypesManager.Instance.pieceTypes.Values.Select(type => type.obid)];
        int levels = 0;
        Measure.Time($"{Questions} questions for kind, letter and level", aim: 0.005, times: 5, () =>
        {
            for (int i = 0; i < Questions; i++)
            {
                PieceInfo piece = PieceGrammar.GetPieceInfo(obids[i % obids.Length]);
                levels += (int)piece.pieceType + (int)piece.objType + piece.level;
            }
        });
        Measure.Time($"{Rolls} rolls of a cut", aim: 0.02, times: 5, () =>
        {
            for (int i = 0; i < Rolls; i++)
                levels += PieceManager.Instance.GetRemoveObstacleLoots("OB5_C", PieceManager.AnyLevel, isLast: false)!.Count; // The row is there.
        });
    }
}
