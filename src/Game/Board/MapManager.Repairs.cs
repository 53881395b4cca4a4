using Engine;

namespace Quillmere;

/// <content>Castles and mines that must be on the island.</content>
public sealed partial class MapManager
{
    /// <summary>Each cleared area has its castle or mine. One that is nowhere comes back on the nearest four free tiles.</summary>
    private static void CheckBigSizePieces()
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        foreach ((string areaId, string obid) in BigPieces.MineOfArea.Concat(BigPieces.CastleOfArea))
        {
            if (!DataMap.Instance.IsClearArea(areaId) || DataMap.Instance.GetPieceById(obid) is not null)
                continue;
            if (!board.PlaceBigPiece(obid, areaId))
                Log.Warn($"{obid} has no room on the island. It comes when there are four free tiles.");
        }
    }
}
