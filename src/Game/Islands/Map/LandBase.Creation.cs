using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>How pieces come onto the island. Each is saved in the frame in which it is made.</content>
public partial class LandBase
{
    private const float SecondsLockedByDrop = 0.9f;

    /// <summary>Null without a tile, and for a name that event islands don't have.</summary>
    /// <param name="obid">The piece.</param>
    /// <param name="targetTile">Where it will stand.</param>
    /// <param name="startTile">Where it comes from; null: it is simply there.</param>
    /// <param name="createPieceSource">Why it comes.</param>
    public Piece? CreatePieceById(string obid, TileData? targetTile, TileData? startTile, CreatePieceSource createPieceSource)
    {
        if (targetTile is null || PieceDataFactory.Create(obid) is not { } data)
            return null;
        data.createPieceSource = createPieceSource;
        return CreatePieceToMap(data, targetTile, startTile);
    }

    /// <inheritdoc cref="CreatePieceById"/>
    public Piece CreatePieceToMap(PieceData data, TileData targetTile, TileData? startTile = null)
    {
        data.tileIndex = targetTile.tileIndex;
        Piece piece = Piece.Create(this, data, targetTile.PiecePlace);
        UpdatePiecePlace(targetTile, piece);
        SavePiece(piece);
        if (startTile is null)
            piece.Init();
        else
            piece.JumpTo(startTile, targetTile, piece.Init);
        return piece;
    }

    /// <summary>Makes one piece of a drop. Its tile stays locked until a moment after it has landed.</summary>
    internal void DropLoot(string obid, TileData tile, TileData start, CreatePieceSource source, float delay)
    {
        Piece? piece = CreatePieceById(obid, tile, delay > 0 ? null : start, source);
        if (piece == null)
            return;
        tile.IsLocked = true;
        After(Math.Max(0, delay) + SecondsLockedByDrop, () =>
        {
            // Somebody may have taken it, and another piece be on its way here.
            if (tile.Piece == piece)
                tile.IsLocked = false;
        });
        piece.FogUnLock(actualUnlock: true, isFly: true);
        if (delay > 0)
            piece.JumpLater(start, delay, staysLocked: true);
    }

    /// <summary>The results of a merge: the first on the target, the others on the nearest free tiles. A merge always frees enough.</summary>
    private void CreatePieces(List<PieceData> results, TileData target)
    {
        EventBuildingPiece? first = null;
        foreach ((PieceData data, TileData tile) in results.Zip(Land.FindEmptyTileData(target, results.Count)))
        {
            Piece piece = CreatePieceToMap(data, tile);
            piece.MergeOperation();
            if (first == null)
                first = piece as EventBuildingPiece;
        }
        if (first != null)
            OnWaitShowBuildTime(first, first.CheckBuildingTips);
    }

    private void LoadUserData()
    {
        var homeless = new List<(PieceData Data, int TileIndex)>();
        foreach (DataPiece saved in DataEventLand.Instance.datasave.pieces.Values.OrderBy(piece => piece.tileIndex).ToList())
        {
            if (PieceDataFactory.Restore(saved) is not { } data)
                Log.Warn($"Nobody knows the saved piece \"{saved.obid}\" of the event island. It stays in the save.");
            else if (Land.GetTileDataByTileIndex(saved.tileIndex) is { isGrass: true, Occupant: null } tile)
                CreatePieceToMap(data, tile);
            else
                homeless.Add((data, saved.tileIndex));
        }
        // First, so that no piece finds its home on an enclosed tile.
        Land.CalTileAvailable();
        foreach ((PieceData data, int tileIndex) in homeless)
            FindHome(data, tileIndex);
        EventDefine.REFRESH_EVENT_CHANGE_PROGRESS.Send();
    }

    private void FindHome(PieceData data, int tileIndex)
    {
        TileData? home = Land.Tiles.FreeFrom(Land.GetTileDataByTileIndex(tileIndex)?.Cell ?? default).FirstOrDefault();
        Log.Warn($"The saved piece \"{data.obid}\" cannot stand on tile {tileIndex} of the event island. {(home is null ? "It waits in the save for room" : "It moves")}.");
        if (home is not null)
            CreatePieceToMap(data, home).FogUnLock(actualUnlock: true, isFly: false);
    }
}
