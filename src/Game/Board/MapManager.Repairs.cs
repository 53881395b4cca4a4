using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <content>Castles, mines and characters that must be on the island.</content>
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

    /// <summary>A character who is in the collection but not on the board comes back as soon as there is room.</summary>
    private static void CheckNpcPieces()
    {
        var missing = new OrderedDictionary<string, int>(DataCollection.Instance.GetAllCharacter()
            .Where(friend => DataMap.Instance.GetPieceById(friend.obid) is null)
            .Select(friend => KeyValuePair.Create(friend.obid, 1)));
        if (missing.Count > 0 && UIMap.Current != null)
            GameManager.Instance.LooksDrop(Camera.Main.Transform.Position, missing, CreatePieceSource.LoadData);
    }
}
