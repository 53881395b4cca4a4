using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the idle hint looks for its group on a cleared island that is full of pieces, seen from afar.</summary>
internal static class HintBenchmark
{
    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Enter(stage);
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        stage.Restart(isKilled: false);
        Island.Enter(stage);
        string[] kinds = ["PR_C1", "PR_A2", "Soft1", "Mana1", "A1", "NPC_B1", "PR_B1"];
        foreach (UIPiece piece in Island.Board.Pieces.ToList())
            piece.Tile.RemovePiece(destroy: true);
        foreach (UIGrass tile in Island.Board.grassList.Where(tile => tile.FogStatus == TileFog.None))
            PieceManager.Instance.CreatePieceById(kinds[((tile.Cell.x / 2) + (tile.Cell.y / 2 * 3)) % kinds.Length], tile);
        Camera.Main.Size = Island.Farthest;
        stage.Run(3);

        Measure.Time($"the idle hint among {Island.Board.Pieces.Count()} pieces", aim: 0.002, times: 30, () =>
        {
            GuideManager.Instance.ShowThreeMergeTips();
            GuideManager.Instance.ClearLightList();
        });
    }
}
