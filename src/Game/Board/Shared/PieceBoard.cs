using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>
/// The play that all boards have in common: touch, drag, placement and merge. A board says what a tap and a hold mean, what a
/// merge makes, and how a piece is saved. Each topic has a file of its own.
/// </summary>
public abstract partial class PieceBoard<TTile, TPiece> : GameBoard
    where TTile : class, IPieceTile
    where TPiece : PieceView
{
    /// <summary>All pieces, in the fog too.</summary>
    public abstract IEnumerable<TPiece> Pieces { get; }

    internal abstract BoardTiles<TTile> Tiles { get; }

    protected override ReadOnlySpan<Vector2> Ground => Tiles.Middles;

    /// <summary>The tile at a place of the world; null: the sea.</summary>
    public TTile? GetGrassByPoint(Vector2 point) => Tiles.At(BoardGrid.CellAt(point));

    /// <summary>The piece whose sign or picture the player sees at a place, which is the one that a tap there means.</summary>
    public TPiece? GetPieceByPicture(Vector2 point)
    {
        TPiece? signed = GetPieceBySign(point);
        return signed != null ? signed : GetPieceToDrag(point);
    }

    /// <summary>The piece that a drag from a place takes: of several pictures the one whose middle is nearest, for roofs and crowns reach over the tiles behind.</summary>
    public TPiece? GetPieceToDrag(Vector2 point)
    {
        TPiece? nearest = null;
        float least = float.MaxValue;
        foreach (TPiece piece in Pieces)
        {
            if (piece.Figure is not { } figure || !figure.Contains(point))
                continue;
            float distance = Vector2.DistanceSquared(figure.Center, point);
            if (distance < least)
                (nearest, least) = (piece, distance);
        }
        // A sign does not keep the player from what stands behind it, unless that lies in the fog.
        if (nearest != null && nearest.Tile.FogStatus == TileFog.None)
            return nearest;
        TPiece? signed = GetPieceBySign(point);
        return signed != null ? signed : nearest;
    }

    public int GetEmptyGrassCount() => Tiles.Free.Count();

    public override bool HasGround(GridCell cell) => Tiles.At(cell) != null;

    public override bool GrassIsFull() => !Tiles.Free.Any();

    /// <summary>The nearest free tile; null if there is none.</summary>
    /// <param name="grass">From here.</param>
    /// <param name="exclude">Not one of these.</param>
    public TTile? FindEmptyGrass(TTile grass, IReadOnlyCollection<TTile>? exclude = null) =>
        Tiles.FreeFrom(grass.Cell).FirstOrDefault(tile => exclude is null || !exclude.Contains(tile));

    protected static TPiece RequirePiece(TTile tile) =>
        tile.Piece != null ? (TPiece)tile.Piece : throw new InvalidOperationException($"No piece stands at {tile.Cell}.");

    private static TTile TileOf(TPiece piece) => (TTile)piece.Tile;

    /// <summary>The piece whose <see cref="PieceSign"/> the player sees there.</summary>
    private TPiece? GetPieceBySign(Vector2 point)
    {
        // The canvas lies over all pieces. What is being dug up has left the board before its signs go.
        TPiece? lifted = SignsIn(UIControl.Shown.uiGameCanvas.Host).OrderBy(sign => sign.Transform.Order)
            .Select(sign => sign.Piece).OfType<TPiece>().LastOrDefault(piece => piece.AttachGrass != null);
        if (lifted != null)
            return lifted;
        TPiece? front = Pieces.Where(IsSeen).MaxBy(piece => piece.Transform.Order);
        return front != null && SignsIn(front.Host).Any() ? front : null;

        IEnumerable<PieceSign> SignsIn(SceneObject place) => place.GetAll<PieceSign>().Where(IsSeen);

        bool IsSeen(Component thing) => thing.Host.GetAll<Image>().Exists(image => image.Covers(point));
    }
}
