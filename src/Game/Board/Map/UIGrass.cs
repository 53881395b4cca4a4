using System.Numerics;
using Engine;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A tile of the main island: what stands on it, and whether one can use it.</summary>
public sealed class UIGrass : TileView, IPieceTile
{
    private const float SecondsOfFlight = 0.5f;

    private UIMap? _board;
    private MapTile? _tile;

    /// <summary>Its place in the order in which saved pieces name their tile.</summary>
    public int GrassIndex { get; private set; }

    public UIMap Board => _board != null ? _board : throw NotCreated();

    public MapTile tile => _tile ?? throw NotCreated();

    public Grass data => tile.grass ?? throw new InvalidOperationException($"The cell {Cell} is sea.");

    public GridCell Cell => tile.Cell;

    /// <summary>The fog on it, if there is any.</summary>
    public UIFog? fog { get; set; }

    public int FogStatus => data.fogStatus;

    /// <inheritdoc/>
    public bool Locked { get; set; }

    /// <inheritdoc/>
    public bool IsAvailable { get; private set; } = true;

    /// <inheritdoc cref="IPieceTile.Piece"/>
    public UIPiece? Piece { get; internal set; }

    IBoardPiece? IBoardTile.Occupant => Piece == null ? null : Piece.data;

    PieceView? IPieceTile.Piece => Piece;

    int IPieceTile.Order => GrassIndex;

    /// <inheritdoc/>
    public Vector2 PiecePlace => UIGame.FixGrassPosForPiece(Transform.Position);

    public static UIGrass Create(UIMap board, MapTile tile, int grassIndex)
    {
        UIGrass view = Templates.Make("Prefabs/UI/UIGrass", UIGame.Instance.mapParent.Host).Require<UIGrass>();
        view._board = board;
        view._tile = tile;
        view.GrassIndex = grassIndex;
        view.Name = $"{grassIndex}";
        view.Transform.LocalPosition = BoardGrid.ToWorld(tile.Cell);
        return view;
    }

    /// <summary>The piece of a tile that is known to have one, such as a tile of a group that merges.</summary>
    /// <exception cref="InvalidOperationException">The tile is empty.</exception>
    public UIPiece RequirePiece() => Piece != null ? Piece : throw new InvalidOperationException($"No piece stands at {BoardGrid.ToDesigner(Cell)}.");

    /// <summary>Gives the tile the fog that its area has.</summary>
    public void SetFog(int status) => data.fogStatus = status;

    /// <summary>No path leads here, or one does again. The piece on it looks and acts accordingly.</summary>
    public void SetPurple(bool isPurple)
    {
        IsAvailable = !isPurple;
        if (Piece != null)
            Piece.SetPurple(isPurple);
        ShowEnclosed(isPurple, GrassIndex);
    }

    /// <summary>Takes the piece off the board.</summary>
    /// <param name="destroy">For good: out of the save, too.</param>
    public void RemovePiece(bool destroy)
    {
        UIPiece? piece = Piece;
        if (piece != null)
        {
            piece.LeaveTiles();
            if (destroy)
            {
                DataMap.Instance.DestroyPiece(piece.data.objectIndex);
                GiveBack(piece);
            }
        }
        Locked = false;
    }

    /// <summary>Takes the piece off the board and out of the save, but its picture stays for so many seconds. Until it is gone nobody gets the tile.</summary>
    public void RemovePieceAfter(float delay)
    {
        UIPiece? piece = Piece;
        if (piece == null)
            return;
        piece.LeaveTiles();
        DataMap.Instance.DestroyPiece(piece.data.objectIndex);
        Locked = true;
        After(delay, () => piece.ClearAnimate(() =>
        {
            Locked = false;
            GiveBack(piece);
        }));
    }

    /// <summary>The same, but the view ends at once, so that it hears no more messages; its object plays a last clip.</summary>
    internal void RemovePieceWith(string clip, Action? gone)
    {
        SceneObject picture = EndPiece();
        Locked = true;
        picture.Require<Animator>().Play(clip, () =>
        {
            Locked = false;
            PiecePool.Instance.PushPiece(picture.Name, picture);
            gone?.Invoke();
        });
        CorvellGame.EventDefine.PIECE_DESTROY.Send();
    }

    /// <summary>The same, but its picture flies to the place of a piece and vanishes there. The tile is free at once.</summary>
    internal void RemovePieceTo(Vector2 place, Action arrived)
    {
        SceneObject picture = EndPiece();
        picture.Require<Animator>().Play("Empty");
        picture.Transform.SetParent(UIGame.Instance.uiHandParent, keepPlace: true);
        picture.Transform.PathTo(JumpPath.Throw(picture.Transform.Position, place), SecondsOfFlight, curved: false).Ease(Eases.InOutSine).Done(() =>
        {
            PiecePool.Instance.PushPiece(picture.Name, picture);
            arrived();
        });
        CorvellGame.EventDefine.PIECE_DESTROY.Send();
    }

    private static void GiveBack(UIPiece piece)
    {
        PiecePool.Instance.PushPiece(piece.Name, piece.Host);
        CorvellGame.EventDefine.PIECE_DESTROY.Send();
    }

    /// <summary>Takes the piece off the board and out of the save, and ends its view.</summary>
    /// <returns>Its object, which the caller gives back to the pool.</returns>
    private SceneObject EndPiece()
    {
        UIPiece piece = RequirePiece();
        SceneObject picture = piece.Host;
        piece.LeaveTiles();
        DataMap.Instance.DestroyPiece(piece.data.objectIndex);
        piece.Destroy();
        return picture;
    }

    private InvalidOperationException NotCreated() => new($"\"{Name}\" was not made by {nameof(UIGrass)}.{nameof(Create)}, or its scene has ended.");
}
