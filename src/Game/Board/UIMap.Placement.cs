using CorvellGame;

namespace Quillmere;

/// <content>Who stands where, and where a dragged piece may land. The board changes at once; the pictures arrive later.</content>
public sealed partial class UIMap
{
    /// <summary>Puts a piece on its tile, or on the four tiles that it covers. They are free by now.</summary>
    internal void UpdatePiecePlace(UIGrass grass, UIPiece piece)
    {
        piece.TakeTiles([.. TilesBelow(piece, grass)]);
        piece.Transform.Order = grass.GrassIndex;
        piece.StopHintAnimation();
    }

    /// <summary>Lets the picture slide to its tile.</summary>
    internal static void MovePieceToGrass(UIPiece piece, UIGrass grass, Action? arrived = null) => piece.MoveTo(grass.PiecePlace, arrived);

    private IEnumerable<UIGrass> TilesBelow(UIPiece piece, UIGrass anchor) => piece.IsBigSize() ? Tiles.FourFrom(anchor) : [anchor];

    /// <summary>Moves a dropped piece. Whoever stands in its way goes to the nearest free tile; if one of them finds none, nothing happens.</summary>
    /// <returns>False: there was no room.</returns>
    private bool PlaceAt(UIPiece piece, UIGrass target)
    {
        List<UIGrass> below = [.. TilesBelow(piece, target)];
        List<UIPiece> inTheWay = [.. below.Select(tile => tile.Piece).OfType<UIPiece>().Where(other => other != null && other != piece).Distinct()];
        UIGrass from = piece.AttachGrass!; // It was on the board when the drag began.
        piece.LeaveTiles();
        var homes = new List<(UIPiece Piece, UIGrass Home)>();
        foreach (UIPiece other in inTheWay)
        {
            UIGrass? home = FindEmptyGrass(target, [.. below, .. homes.Select(found => found.Home)]);
            if (home == null)
            {
                UpdatePiecePlace(from, piece);
                return false;
            }
            homes.Add((other, home));
        }
        foreach ((UIPiece other, UIGrass home) in homes)
        {
            other.BeginDrag();
            UpdatePiecePlace(home, other);
            Save(other);
            MovePieceToGrass(other, home, other.EndDrag);
        }
        UpdatePiecePlace(target, piece);
        Save(piece);
        return true;
    }

    /// <summary>The board's record of a piece, from which it comes back.</summary>
    internal static void Save(UIPiece piece)
    {
        UIGrass? grass = piece.AttachGrass;
        if (grass != null)
            piece.data.objectIndex = DataMap.Instance.UpdatePieces(piece.data.objectIndex, piece.data.Save(grass.GrassIndex));
    }

    private static bool IsGrassPlaceable(UIGrass? grass, UIPiece self)
    {
        if (grass == null || grass.FogStatus != TileFog.None)
            return false;
        UIPiece? other = grass.Piece;
        return other == null || other == self || other.IsPlaceable();
    }

    /// <summary>Where a dragged piece would land now, and what would merge there.</summary>
    private void CheckGrassForPlace(UIPiece piece)
    {
        UIGrass? under = GetGrassByPoint(piece.FootPlace);
        // Over a tile that nobody can use the last good one stays, merge and all.
        if (under != null && (under.Locked || !under.IsAvailable))
        {
            grassForPlace = null;
            return;
        }
        if (grassForPlace != null && under == grassForPlace)
            return;
        EndMergePreview();
        targetGrassForPlace = null;
        if (!IsGrassPlaceable(under, piece))
        {
            piece.ShowUnplacable();
            grassForPlace = null;
            return;
        }
        piece.ShowPlacable();
        grassForPlace = under == piece.AttachGrass ? null : under;
        if (grassForPlace == null || grassForPlace.Piece == null || !piece.data.IsSame(grassForPlace.Piece.data))
            return;
        linkGrasses = MergeRules.Find(Tiles, grassForPlace, piece.AttachGrass!); // It is still registered there.
        if (linkGrasses.Count >= Define.MIN_MERGE_NUM)
            Run(PlayWillMergeEffect(), MergePreview);
    }

    /// <summary>The same for a castle or a mine.</summary>
    private void CheckFourGrassForPlace(UIPiece piece)
    {
        UIGrass? under = GetGrassByPoint(piece.FootPlace);
        if (grassForPlace != null && under == grassForPlace)
            return;
        grassForPlace = null;
        bool fits = under is { IsAvailable: true } && Tiles.FourFrom(under).ToList() is { Count: 4 } four
            && four.TrueForAll(tile => tile is { IsAvailable: true, Locked: false } && IsGrassPlaceable(tile, piece));
        if (!fits)
        {
            piece.ShowUnplacable();
            return;
        }
        piece.ShowPlacable();
        under!.Highlight(); // It fits.
        grassForPlace = under == piece.AttachGrass ? null : under;
    }
}
