using System.Numerics;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <content>What the player does with his finger or mouse.</content>
public abstract partial class PieceBoard<TTile, TPiece>
{
    /// <summary>A finger that moves less, in pixels at 1080 lines, stays where it is.</summary>
    private const float StillDistance = 20;

    /// <summary>A slow click of the mouse is a click.</summary>
    private const float LongestTap = 0.5f;

    /// <summary>Further fingers that come down so near to the edge of the screen only hold the device.</summary>
    private const float HoldingBand = 80;

    private Finger? _finger;
    private UILeanDragPiece? _drag;
    private TTile? _touchedFog;

    /// <summary>The finger lies on its sign. A click means this piece, a drag the one that stands behind the sign.</summary>
    private TPiece? _signed;

    /// <summary>The piece under the finger.</summary>
    public TPiece? currentPiece { get; private set; }

    /// <summary>The one that was tapped last; its bubble may be open.</summary>
    public TPiece? lastPiece { get; private set; }

    private TPiece? Clicked => _signed != null ? _signed : currentPiece;

    public override bool IsPieceTouched => currentPiece != null;

    public bool IsTouchDown => _finger is not null;

    public bool IsDraging => _drag != null;

    public override bool IsCanMove() => IsTouchDown && !(currentPiece != null && IsDragable(currentPiece));

    public override void ResetPieceAndCamera()
    {
        if (IsDraging)
            OnRelease();
        StopMergeEffect();
        TPiece? held = LetGo();
        if (held != null)
        {
            SlideToTile(held);
            lastPiece = held;
        }
        EndTouch();
    }

    public override void CloseOperation()
    {
        if (currentPiece != null)
            currentPiece.CloseOperation();
        currentPiece = null;
        if (lastPiece != null)
            lastPiece.CloseOperation();
        lastPiece = null;
    }

    internal override void MovePieceByDrag(Vector2 foot)
    {
        if (currentPiece == null)
            return;
        currentPiece.FollowTo(UIGame.FixGrassPosForPiece(foot));
        CheckGrassForPlace(currentPiece, GetGrassByPoint(foot));
    }

    /// <summary>From now on the board hears the fingers.</summary>
    protected void ListenToFingers()
    {
        Listen(Fingers.Down, FingerDown);
        Listen(Fingers.Up, FingerUp);
    }

    /// <summary>A tap on a piece whose tile is not locked.</summary>
    protected abstract void ProcessPieceClickEvent(TPiece piece);

    /// <summary>A tap on a tile for which <see cref="IsShut"/> holds.</summary>
    protected abstract void TapFog(TTile tile);

    /// <summary>A touch here means the area, not the piece.</summary>
    protected virtual bool IsShut(TTile tile) => tile.FogStatus != TileFog.None;

    /// <summary>False: a finger on this tile is one on bare ground.</summary>
    protected abstract bool AllowsTouch(TTile tile);

    /// <summary>The player has lifted a piece.</summary>
    /// <returns>What leads it, newly added to the board's object.</returns>
    protected abstract UILeanDragPiece Lift(TPiece piece);

    /// <summary>The finger leaves a piece, or the drag is broken off.</summary>
    protected virtual void OnRelease()
    {
    }

    /// <summary>The drag of a piece is over, whatever comes of it.</summary>
    protected virtual void OnLetGo(TPiece piece)
    {
    }

    /// <summary>Closes the bubble of the piece that was tapped last, unless the finger is on that one again.</summary>
    protected virtual void ClosePrePiece()
    {
        if (lastPiece == null || lastPiece == currentPiece)
            return;
        lastPiece.CloseOperation();
        lastPiece = null;
    }

    protected override void OnFrame()
    {
        if (_finger is null)
            return;
        Hold();
        // The piece in hand may have left the board, and a second finger wants to zoom.
        if ((IsDraging && (currentPiece == null || currentPiece.AttachGrass == null)) || FingersOfBoard().Count > 1)
            ResetPieceAndCamera();
        else if (!IsDraging && currentPiece != null && IsDragable(currentPiece) && !IsStill(_finger))
            BeginDrag(currentPiece, _finger);
    }

    private static bool IsDragable(TPiece piece) =>
        piece.data.isDragable && piece.AttachGrass is { IsAvailable: true, Locked: false, FogStatus: TileFog.None };

    private static bool IsStill(Finger finger) => Vector2.Distance(finger.Start, finger.Position) <= StillDistance * Screen.Ratio;

    private static List<Finger> FingersOfBoard() =>
        [.. Fingers.All.Where((finger, i) => !finger.StartedOverUI && (i == 0 || !IsAtEdge(finger.Start)))];

    private static bool IsAtEdge(Vector2 pixel)
    {
        float band = HoldingBand * Screen.Ratio;
        Vector2 size = Screen.Size;
        return pixel.X <= band || pixel.Y <= band || pixel.X >= size.X - band || pixel.Y >= size.Y - band;
    }

    private void FingerDown(Finger finger)
    {
        List<Finger> fingers = FingersOfBoard();
        if (!fingers.Contains(finger))
            return;
        if (fingers.Count > 1)
        {
            ResetPieceAndCamera();
            return;
        }
        _finger = finger;
        // On a full island hardly any ground is bare.
        if (finger.IsRightButton)
            return;
        Vector2 point = Camera.Main.ToWorld(finger.Start);
        TPiece? signed = GetPieceBySign(point);
        _signed = signed != null && AllowsTouch(TileOf(signed)) && !IsShut(TileOf(signed)) ? signed : null;
        TPiece? piece = GetPieceToDrag(point);
        TTile? tile = piece == null ? GetGrassByPoint(point) : TileOf(piece);
        if (tile == null || tile.Locked || !AllowsTouch(tile))
            return;
        if (IsShut(tile))
            _touchedFog = tile;
        else
            currentPiece = (TPiece?)tile.Piece;
    }

    private void FingerUp(Finger finger)
    {
        if (finger != _finger)
            return;
        if (currentPiece != null)
            OnRelease();
        if (finger.WasTakenAway)
        {
            ResetPieceAndCamera();
            return;
        }
        bool isTap = finger.Age <= LongestTap && IsStill(finger);
        if (_drag != null)
        {
            _drag.Follow();
            Drop(isTap);
        }
        else if (isTap && Clicked != null)
        {
            FingerTap(Clicked);
        }
        else if (IsStill(finger) && _touchedFog != null)
        {
            TapFog(_touchedFog);
        }
        else if (IsStill(finger))
        {
            ClosePrePiece();
        }
        else if (currentPiece == null)
        {
            RememberView();
        }
        EndTouch();
    }

    protected virtual void EndTouch()
    {
        CloseLongTouchPanel();
        currentPiece = null;
        _finger = null;
        _touchedFog = null;
        _signed = null;
        grassForPlace = null;
    }

    private void BeginDrag(TPiece piece, Finger finger)
    {
        ClosePrePiece();
        CloseLongTouchPanel();
        piece.BeginDrag();
        _drag = Lift(piece);
        piece.ShowEffects();
        Raise(piece);
        _drag.Begin(this, finger, piece.FootPlace);
        AudioManager.PlaySound("lift");
    }

    /// <summary>Ends a drag and nothing else.</summary>
    /// <returns>What was in hand; null: nothing, or it has left the board.</returns>
    private TPiece? LetGo()
    {
        if (_drag == null)
            return null;
        _drag.Destroy();
        _drag = null;
        if (currentPiece == null)
            return null;
        OnLetGo(currentPiece);
        currentPiece.HideEffects();
        currentPiece.StopHintAnimation();
        return currentPiece.AttachGrass == null ? null : currentPiece;
    }

    private void Drop(bool isTap)
    {
        bool isRefused = currentPiece != null && currentPiece.IsUnplacable;
        TPiece? piece = LetGo();
        if (piece == null)
        {
            StopMergeEffect();
            return;
        }
        // A shaky click.
        if (isTap && linkGrasses.Count == 0)
        {
            SlideToTile(piece);
            FingerTap(_signed != null ? _signed : piece);
            return;
        }
        DropPiece(piece, isRefused);
    }

    /// <summary>The piece merges, moves, or goes home.</summary>
    /// <param name="piece">What the player has let go of.</param>
    /// <param name="isRefused">It hung where it cannot be dropped.</param>
    protected virtual void DropPiece(TPiece piece, bool isRefused)
    {
        if (CanMerge())
        {
            DropOnGroup(piece);
            return;
        }
        StopMergeEffect();
        if (grassForPlace != null && PlaceAt(piece, grassForPlace))
            AudioManager.PlaySound("place");
        else if (isRefused)
            AudioManager.PlaySound("refuse");
        SlideToTile(piece);
    }

    private void FingerTap(TPiece piece)
    {
        currentPiece = piece;
        ClosePrePiece();
        piece.OpenOperation();
        lastPiece = piece;
        if (piece.AttachGrass is { Locked: false })
            ProcessPieceClickEvent(piece);
    }
}
