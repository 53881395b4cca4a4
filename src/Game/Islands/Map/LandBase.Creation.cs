using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>How pieces come onto the island. Each is saved in the frame in which it is made.</content>
public partial class LandBase
{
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
        Piece piece = Piece.Create(Host, data, (startTile ?? targetTile).PiecePlace);
        targetTile.Piece = piece;
        DataEventLand.Instance.UpdatePieces(data, targetTile.tileIndex);
        if (startTile is null)
            piece.Init();
        else
            Land.MovePieceToGrass(piece, targetTile, piece.Init);
        return piece;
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
