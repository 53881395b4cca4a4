using CorvellGame;

namespace Quillmere;

/// <content>Pieces come onto the main island by their names.</content>
public sealed partial class PieceManager
{
    /// <summary>Puts a new piece on a tile and saves it.</summary>
    /// <returns>Its view; null if nobody knows the name, or if there is no room.</returns>
    /// <param name="obid">What it is.</param>
    /// <param name="tile">Where it goes; a castle's or mine's lower right tile.</param>
    /// <param name="start">The tile that it jumps from.</param>
    /// <param name="createPieceSource">Why it is made.</param>
    public UIPiece? CreatePieceById(string obid, UIGrass tile, UIGrass? start = null, CreatePieceSource createPieceSource = CreatePieceSource.Normal)
    {
        if (PieceFactory.Create(obid, createPieceSource) is not { } data)
            return null;
        UIPiece? piece = tile.Board.CreatePieceToMap(data, tile, start);
        if (piece != null && tile is { IsAvailable: true, FogStatus: TileFog.None })
            EventDefine.MAP_RESOURCE_DATA_EXCHANGE_02.Send(piece);
        return piece;
    }

    /// <summary>Puts a finished castle or an open mine of this level on a tile, and reports nothing.</summary>
    /// <returns>Its view; null for any other kind, or if there is no room.</returns>
    public UIPiece? FixCreatePieceById(string obid, UIGrass tile, int level)
    {
        MergeObject? data = PieceFactory.Create(obid) switch
        {
            Castle castle => new Castle(castle.objType, isBase: false) { level = level },
            Mine mine => new Mine(mine.objType, level),
            _ => null,
        };
        return data is null ? null : tile.Board.CreatePieceToMap(data, tile);
    }

    /// <summary>Leads the view to pieces that can be merged.</summary>
    public static void MatchCameraQuickGo()
    {
        UIMap? board = UIMap.Current;
        if (board != null)
            board.GoToMatch();
    }
}
