using Quillmere.Tables;

namespace Quillmere;

/// <summary>
/// Lays out all the pieces that the lessons bring, on an island where nobody has been, and marks the lessons as over, so that
/// none ever begins in the middle of somebody's game. It goes when the lessons come.
/// </summary>
internal static class FirstPieces
{
    public static void LayOut(DataMapSave save)
    {
        if (!DataGuide.Instance.IsGuideFinish())
            DataGuide.Instance.DoGuideFinish();
        if (save.pieces.Count > 0 || save.areas.Count > 0)
            return;
        List<MapTile> ground = [.. MapManager.Instance.Ground];
        foreach ((string obid, List<PositionObject> at) in GameTables.Guide.Rows())
        {
            foreach (PositionObject place in at)
            {
                int grassIndex = ground.FindIndex(tile => tile.Cell == BoardGrid.ToCell(place));
                DataMap.Instance.UpdatePieces(0, PieceFactory.CreateKnown(obid).Save(grassIndex));
            }
        }
    }
}
