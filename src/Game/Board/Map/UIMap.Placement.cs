using System.Diagnostics.CodeAnalysis;
using CorvellGame;

namespace Quillmere;

/// <content>Who stands where, and where a dragged piece may land. The board changes at once; the pictures arrive later.</content>
public sealed partial class UIMap
{
    /// <summary>The board's record of a piece, from which it comes back.</summary>
    internal static void Save(UIPiece piece)
    {
        UIGrass? grass = piece.AttachGrass;
        if (grass != null)
            piece.data.objectIndex = DataMap.Instance.UpdatePieces(piece.data.objectIndex, piece.data.Save(grass.GrassIndex));
    }

    /// <summary>The piece stands on this tile from now on, a big one on the three behind it as well. The caller sees to it that they are free.</summary>
    public void UpdatePiecePlace(UIGrass grass, UIPiece piece)
    {
        piece.TakeTiles(TilesBelow(piece.data, grass));
        piece.Transform.Order = grass.GrassIndex;
    }

    /// <summary>Lets the picture of a piece follow to its tile.</summary>
    private static void SlideToTile(UIPiece piece)
    {
        Raise(piece);
        piece.MoveTo(piece.Tile.PiecePlace, () =>
        {
            UpdatePieceLayer(piece);
            piece.EndDrag();
        });
    }

    /// <summary>What is in hand or on its way lies over everything else, fog and badges too.</summary>
    private static void Raise(UIPiece piece) => piece.Transform.SetParent(UIGame.Instance.uiHandParent, keepPlace: true);

    /// <summary>Pieces further down are drawn over those behind them.</summary>
    private static void UpdatePieceLayer(UIPiece piece)
    {
        UIGrass? tile = piece.AttachGrass;
        if (tile == null)
            return;
        piece.Transform.SetParent(UIGame.Instance.uiPiecesParent, keepPlace: true);
        piece.Transform.Order = tile.GrassIndex;
    }

    private static bool IsGrassPlaceable([NotNullWhen(true)] UIGrass? grass, UIPiece self) =>
        grass is { FogStatus: TileFog.None, IsAvailable: true, Locked: false } && (grass.Piece == null || grass.Piece == self || grass.Piece.IsPlaceable());

    /// <summary>The tiles that a piece covers there; fewer than it needs at the coast.</summary>
    private List<UIGrass> TilesBelow(MergeObject data, UIGrass anchor) => data.size > 1 ? [.. Tiles.FourFrom(anchor)] : [anchor];

    /// <summary>Moves a piece. Whoever stands in its way goes to the nearest free tile; if one of them finds none, nothing happens.</summary>
    /// <returns>False: there was no room.</returns>
    private bool PlaceAt(UIPiece piece, UIGrass target)
    {
        List<UIGrass> below = TilesBelow(piece.data, target);
        // Something may have come there since the player looked.
        if (!below.TrueForAll(tile => IsGrassPlaceable(tile, piece)))
            return false;
        List<UIPiece> inTheWay = [.. below.Select(tile => tile.Piece).OfType<UIPiece>().Where(other => other != piece).Distinct()];
        UIGrass from = piece.Tile;
        piece.LeaveTiles();
        var taken = new List<UIGrass>(below);
        foreach (UIPiece _ in inTheWay)
        {
            UIGrass? home = FindEmptyGrass(target, taken);
            if (home == null)
            {
                UpdatePiecePlace(from, piece);
                return false;
            }
            taken.Add(home);
        }
        foreach ((UIPiece other, UIGrass home) in inTheWay.Zip(taken.Skip(below.Count)))
            Push(other, home);
        UpdatePiecePlace(target, piece);
        Save(piece);
        return true;
    }

    private void Push(UIPiece piece, UIGrass home)
    {
        piece.BeginDrag();
        UpdatePiecePlace(home, piece);
        Save(piece);
        SlideToTile(piece);
    }

    /// <summary>Where a dragged piece would land now, and what would merge there.</summary>
    private void CheckGrassForPlace(UIPiece piece, UIGrass? under)
    {
        // Over a tile that nobody can use the last good one stays, merge and all.
        if (under is { Locked: true } or { IsAvailable: false })
        {
            grassForPlace = null;
            return;
        }
        if (grassForPlace != null && under == grassForPlace)
            return;
        StopMergeEffect();
        grassForPlace = null;
        if (!IsGrassPlaceable(under, piece))
        {
            piece.ShowUnplacable();
            return;
        }
        piece.ShowPlacable();
        UIGrass home = piece.Tile;
        if (under == home)
            return;
        grassForPlace = under;
        if (under.Piece == null || !piece.data.IsSame(under.Piece.data))
            return;
        linkGrasses = MergeRules.FindPiecesForMerge(Tiles, under, home);
        if (linkGrasses.Count >= Define.MIN_MERGE_NUM)
            Run(PlayWillMergeEffect(), MergePreview);
    }

    /// <summary>The same for a castle or a mine.</summary>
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
