using System.Diagnostics.CodeAnalysis;
using CorvellGame;

namespace Quillmere;

/// <content>Who stands where, and where a dragged piece may land. The board changes at once; the pictures arrive later.</content>
public abstract partial class PieceBoard<TTile, TPiece>
{
    /// <summary>Where the dragged piece would land; null: it goes home.</summary>
    protected TTile? grassForPlace { get; set; }

    /// <summary>The piece stands on this tile from now on, a big one on the three behind it as well. The caller sees to it that they are free.</summary>
    public abstract void UpdatePiecePlace(TTile grass, TPiece piece);

    /// <summary>Writes the piece into the save as it is now, with its tile.</summary>
    protected abstract void SavePiece(TPiece piece);

    /// <summary>Lets the picture of a piece follow to its tile.</summary>
    protected static void SlideToTile(TPiece piece)
    {
        Raise(piece);
        piece.MoveTo(piece.Tile.PiecePlace, () =>
        {
            UpdatePieceLayer(piece);
            piece.EndDrag();
        });
    }

    /// <summary>What is in hand or on its way lies over everything else, fog and badges too.</summary>
    protected static void Raise(TPiece piece) => piece.Transform.SetParent(UIGame.Instance.uiHandParent, keepPlace: true);

    /// <summary>Puts it back among the others, in the order that it got with its tile.</summary>
    protected static void UpdatePieceLayer(TPiece piece)
    {
        if (piece.AttachGrass != null)
            piece.Transform.SetParent(UIGame.Instance.uiPiecesParent, keepPlace: true);
    }

    protected static bool IsGrassPlaceable([NotNullWhen(true)] TTile? grass, TPiece self) =>
        grass is { FogStatus: TileFog.None, IsAvailable: true, Locked: false } && (grass.Piece == null || grass.Piece == self || grass.Piece.IsPlaceable());

    /// <summary>The tiles that a piece covers there; fewer than it needs at the coast.</summary>
    protected List<TTile> TilesBelow(BaseObject data, TTile anchor) => data.size > 1 ? [.. Tiles.FourFrom(anchor)] : [anchor];

    /// <summary>Moves a piece. Whoever stands in its way goes to the nearest free tile; if one of them finds none, nothing happens.</summary>
    /// <returns>False: there was no room.</returns>
    protected bool PlaceAt(TPiece piece, TTile target)
    {
        List<TTile> below = TilesBelow(piece.data, target);
        // Something may have come there since the player looked.
        if (!below.TrueForAll(tile => IsGrassPlaceable(tile, piece)))
            return false;
        List<TPiece> inTheWay = [.. below.Select(tile => tile.Piece).OfType<TPiece>().Where(other => other != piece).Distinct()];
        TTile from = TileOf(piece);
        piece.LeaveTiles();
        var taken = new List<TTile>(below);
        foreach (TPiece _ in inTheWay)
        {
            TTile? home = FindEmptyGrass(target, taken);
            if (home == null)
            {
                UpdatePiecePlace(from, piece);
                return false;
            }
            taken.Add(home);
        }
        foreach ((TPiece other, TTile home) in inTheWay.Zip(taken.Skip(below.Count)))
            Push(other, home);
        UpdatePiecePlace(target, piece);
        SavePiece(piece);
        return true;
    }

    protected void Push(TPiece piece, TTile home)
    {
        piece.BeginDrag();
        UpdatePiecePlace(home, piece);
        SavePiece(piece);
        SlideToTile(piece);
    }

    /// <summary>Where a dragged piece would land now, and what would merge there.</summary>
    protected virtual void CheckGrassForPlace(TPiece piece, TTile? under)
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
        TTile home = TileOf(piece);
        if (under == home)
            return;
        grassForPlace = under;
        if (under.Occupant is not { } other || home.Occupant?.IsSame(other) != true)
            return;
        linkGrasses = FindGroup(under, home);
        if (linkGrasses.Count >= Define.MIN_MERGE_NUM)
            Run(PlayWillMergeEffect(), MergePreview);
    }

    /// <summary>What would merge if the piece of one tile were dropped on another.</summary>
    /// <returns>In the order of <see cref="linkGrasses"/>.</returns>
    protected virtual List<TTile> FindGroup(TTile target, TTile home) => MergeRules.FindPiecesForMerge(Tiles, target, home);
}
