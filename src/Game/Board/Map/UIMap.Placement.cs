namespace Quillmere;

/// <content>Where the main island's pieces stand, the big ones too, and how they are saved.</content>
public sealed partial class UIMap
{
    /// <summary>The board's record of a piece, from which it comes back.</summary>
    internal static void Save(UIPiece piece)
    {
        UIGrass? grass = piece.AttachGrass;
        if (grass != null)
            piece.data.objectIndex = DataMap.Instance.UpdatePieces(piece.data.objectIndex, piece.data.Save(grass.GrassIndex));
    }

    public override void UpdatePiecePlace(UIGrass grass, UIPiece piece)
    {
        List<UIGrass> below = TilesBelow(piece.data, grass);
        piece.TakeTiles(below);
        // A big piece is drawn when its left tile is due, or it would cover what stands in front of that one.
        piece.Transform.Order = below.OrderBy(tile => tile.Transform.Position.X).First().GrassIndex;
        foreach (UIGrass tile in below)
        {
            if (tile.fog != null)
                tile.fog.Veil(piece.Transform.Order);
        }
    }

    protected override void SavePiece(UIPiece piece) => Save(piece);

    protected override void CheckGrassForPlace(UIPiece piece, UIGrass? under)
    {
        if (piece.IsBigSize())
            CheckFourGrassForPlace(piece, under);
        else if (!CheckGrassForTarget(piece, under))
            base.CheckGrassForPlace(piece, under);
    }

    /// <summary>Where a castle or a mine would land now.</summary>
    private void CheckFourGrassForPlace(UIPiece piece, UIGrass? under)
    {
        if (grassForPlace != null && under == grassForPlace)
            return;
        grassForPlace = null;
        if (under == null || TilesBelow(piece.data, under) is not { Count: 4 } four || !four.TrueForAll(tile => IsGrassPlaceable(tile, piece)))
        {
            piece.ShowUnplacable();
            return;
        }
        piece.ShowPlacable();
        if (under == piece.AttachGrass)
            return;
        under.Highlight();
        grassForPlace = under;
    }
}
