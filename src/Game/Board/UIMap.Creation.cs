using Engine;

namespace Quillmere;

/// <content>New pieces, and those of the save.</content>
public sealed partial class UIMap
{
    /// <summary>Puts a piece on a tile. It counts as standing there at once, even if it still jumps.</summary>
    /// <returns>Its view; null if something stands there or there is no room.</returns>
    /// <param name="data">What it is.</param>
    /// <param name="tile">Where it goes; a castle's or mine's lower right tile.</param>
    /// <param name="start">The tile that it jumps from.</param>
    /// <param name="isSaved">It is in the save already.</param>
    public UIPiece? CreatePiece(MergeObject data, UIGrass tile, UIGrass? start = null, bool isSaved = false)
    {
        List<UIGrass> below = data.size > 1 ? [.. Tiles.FourFrom(tile)] : [tile];
        if (below.Count < data.size || below.Exists(each => each.Piece != null))
        {
            Log.Error($"{data.obid} finds no room at {BoardGrid.ToDesigner(tile.Cell)}.");
            return null;
        }
        UIPiece piece = UIPiece.Create(data, tile.PiecePlace);
        UpdatePiecePlace(tile, piece);
        piece.SetPosition(tile.PiecePlace);
        if (!isSaved)
            Save(piece);
        piece.Init();
        if (start != null && !piece.IsBigSize())
            piece.JumpTo(start, tile, piece.AfterWithJumpTo);
        return piece;
    }

    /// <summary>The results of a merge: the first on the target, the others on the nearest free tiles. What finds no room is lost, but a merge always frees enough.</summary>
    public void CreatePieces(IReadOnlyList<MergeObject> results, UIGrass target)
    {
        foreach (MergeObject data in results)
        {
            UIGrass? tile = BoardTiles<UIGrass>.IsFree(target) ? target : FindEmptyGrass(target);
            if (tile == null)
                continue;
            UIPiece piece = UIPiece.Create(data, tile.PiecePlace);
            UpdatePiecePlace(tile, piece);
            piece.SetPosition(tile.PiecePlace);
            // Nobody inks houses in yet, so they are ready at once.
            if (data is Building building)
                building.isBuildingActive = true;
            Save(piece);
            piece.MergeOperation();
        }
    }
}
