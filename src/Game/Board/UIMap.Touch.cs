/*
 * Turns one finger into a tap, a drag of a piece or a move of the island. FingerDown remembers the
 * finger and the piece or fog below it, OnFrame measures its way and begins a drag,
 * MovePieceByDrag keeps looking for the landing tile, and FingerUp decides what the touch was and
 * acts. _finger, _drag and currentPiece hold the state of the touch, and EndTouch clears them. A
 * second finger on the board breaks the touch off through ResetPieceAndCamera, and the piece in
 * hand goes home.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <content>What the player does with his finger or mouse.</content>
public sealed partial class UIMap
{
    /// <summary>A finger that moves less, in pixels at 1080 lines, stays where it is.</summary>
    private const float StillDistance = 20;

    /// <summary>A slow click of the mouse is a click.</summary>
    private const float LongestTap = 0.5f;

    /// <summary>Fingers that come down so near to the edge of the screen only hold the device.</summary>
    private const float HoldingBand = 80;

    private UIGrass? _touchedFog;
    private Finger? _finger;
    private UILeanDragPiece? _drag;
    /// <summary>
    /// The farthest that the finger has been from its start, so coming back does not make a tap of
    /// a long move. Divided by the screen ratio: at a ratio of 2, 30 pixels count as 15, which is
    /// under StillDistance.
    /// </summary>
    private float _moved;

    /// <summary>The piece under the finger.</summary>
    public UIPiece? currentPiece { get; private set; }

    /// <summary>The one that was tapped last; its bubble may be open.</summary>
    public UIPiece? lastPiece { get; private set; }

    public bool IsTouchDown => _finger is not null;

    public bool IsDraging => _drag != null;

    /// <summary>Where the dragged piece would land; null: it goes home.</summary>
    private UIGrass? grassForPlace { get; set; }

    /// <summary>What the dragged piece would do something with.</summary>
    private UIGrass? targetGrassForPlace { get; set; }

    /// <summary>A finger that moves now moves the island.</summary>
    public bool IsCanMove() => IsTouchDown && !IsDraging && !(currentPiece != null && IsDragable(currentPiece));

    /// <summary>Ends whatever the player does: the piece in hand goes home, ring and preview are gone.</summary>
    public void ResetPieceAndCamera()
    {
        // Asked before EndDrag, which sets _drag to null and with it IsDraging to false.
        UIPiece? held = IsDraging ? currentPiece : null;
        EndMergePreview();
        EndDrag();
        if (held != null)
            GoHome(held);
        EndTouch();
    }

    /// <summary>Leads the dragged piece; the place is the one that its foot should have.</summary>
    internal void MovePieceByDrag(Vector2 foot)
    {
        if (currentPiece == null)
            return;
        currentPiece.FollowTo(foot - new Vector2(0, BoardGrid.Foot));
        if (currentPiece.IsBigSize())
            CheckFourGrassForPlace(currentPiece);
        else
            CheckGrassForPlace(currentPiece);
    }

    protected override void OnFrame()
    {
        if (_finger is null)
            return;
        if (_finger.WasTakenAway || FingersOfBoard().Count > 1)
        {
            ResetPieceAndCamera();
            return;
        }
        _moved = Math.Max(_moved, Vector2.Distance(_finger.Start, _finger.Position) / Engine.Drawing.Screen.Ratio);
        if (currentPiece != null && !IsDraging && _moved > StillDistance && IsDragable(currentPiece))
            BeginDrag(currentPiece);
    }

    protected override void OnSwitchedOff() => IsReady = false;

    private static bool IsDragable(UIPiece piece) =>
        piece.data.isDragable && piece.AttachGrass is { IsAvailable: true, Locked: false, FogStatus: TileFog.None };

    /// <summary>
    /// The index is that of the list of all fingers: its first finger counts even at the edge,
    /// later ones do not. So a thumb that comes down there second does not break off the touch.
    /// </summary>
    private static List<Finger> FingersOfBoard() =>
        [.. Fingers.All.Where((finger, i) => !finger.StartedOverUI && (i == 0 || !IsAtEdge(finger.Start)))];

    private static bool IsAtEdge(Vector2 pixel)
    {
        float band = HoldingBand * Engine.Drawing.Screen.Ratio;
        Vector2 size = Engine.Drawing.Screen.Size;
        return pixel.X <= band || pixel.Y <= band || pixel.X >= size.X - band || pixel.Y >= size.Y - band;
    }

    private void InitTouch()
    {
        Listen(Fingers.Down, FingerDown);
        Listen(Fingers.Up, FingerUp);
        Camera.Main.Host.GetOrAdd<UILeanDragCamera>();
        Camera.Main.Host.GetOrAdd<PinchZoom>();
    }

    private void FingerDown(Finger finger)
    {
        if (finger.StartedOverUI || !FingersOfBoard().Contains(finger))
            return;
        // A second finger ends the touch and begins none of its own; the next touch needs a new
        // press.
        if (_finger is not null)
        {
            ResetPieceAndCamera();
            return;
        }
        (_finger, _moved) = (finger, 0);
        Vector2 point = Camera.Main.ToWorld(finger.Start);
        UIPiece? piece = GetPieceByPicture(point);
        UIGrass? tile = piece == null ? GetGrassByPoint(point) : piece.AttachGrass;
        // The finger is already remembered, so from a locked tile or from outside the board the
        // island can still be moved.
        if (tile == null || tile.Locked)
            return;
        if (tile.FogStatus != TileFog.None)
            _touchedFog = tile;
        else
            currentPiece = tile.Piece;
    }

    private void FingerUp(Finger finger)
    {
        if (finger != _finger)
            return;
        // A finger held still for 0.6 seconds is neither a tap nor a drag, and a piece under it is
        // left alone.
        bool isTap = !IsDraging && _moved <= StillDistance && finger.Age <= LongestTap && !finger.WasTakenAway;
        if (finger.WasTakenAway)
            ResetPieceAndCamera();
        else if (IsDraging)
            Drop(currentPiece!); // A drag has one.
        else if (isTap && currentPiece != null)
            FingerTap(currentPiece);
        else if (isTap && _touchedFog != null)
            TapFog(_touchedFog);
        else if (isTap)
            ClosePrePiece();
        else if (currentPiece == null)
            DataUser.Instance.SetGameCameraPos(Camera.Main.Transform.Position);
        // Comes last, because the branches above still need currentPiece; ClosePrePiece compares
        // with it.
        EndTouch();
    }

    private void EndTouch()
    {
        EndDrag();
        currentPiece = null;
        _finger = null;
        _touchedFog = null;
        grassForPlace = targetGrassForPlace = null;
    }

    private void BeginDrag(UIPiece piece)
    {
        ClosePrePiece();
        piece.BeginDrag();
        piece.ShowEffects();
        piece.Transform.Order = int.MaxValue;
        _drag = piece.Host.Add<UILeanDragPiece>();
        _drag.Begin(this, _finger!); // Somebody holds it.
        AudioManager.PlaySound("lift");
    }

    /// <summary>
    /// May be called twice: without _drag it does nothing. The piece's own EndDrag is left to
    /// GoHome and Drop, which pass it on to run when the picture has arrived.
    /// </summary>
    private void EndDrag()
    {
        if (_drag == null)
            return;
        UIPiece? piece = _drag.Host.Get<UIPiece>();
        _drag.Destroy();
        _drag = null;
        if (piece == null)
            return;
        piece.HideEffects();
        piece.StopHintAnimation();
    }

    private void Drop(UIPiece piece)
    {
        UIGrass? target = grassForPlace;
        // Worked out before EndMergePreview empties linkGrasses. The pieces are looked at again,
        // since the group was found while the piece was still being dragged; one tile without a
        // piece, or with a big one, and there is no merge.
        bool merges = linkGrasses.Count >= Define.MIN_MERGE_NUM && linkGrasses.TrueForAll(tile => tile.Piece != null && !tile.Piece.IsBigSize() && tile.Piece.data.IsMergeableLevel(tile.Piece.data.level));
        EndDrag();
        if (merges)
        {
            MergePieceCon();
            return;
        }
        EndMergePreview();
        // PlaceAt changes the board at once, or puts the piece back on its old tile when it finds
        // no room; then the piece goes home as if there were no target.
        if (target != null && PlaceAt(piece, target))
        {
            MovePieceToGrass(piece, target, piece.EndDrag);
            AudioManager.PlaySound("place");
            return;
        }
        // No sound when the piece is let go over its own tile, for which grassForPlace is null
        // too.
        if (target == null && GetGrassByPoint(piece.FootPlace) != piece.AttachGrass)
            AudioManager.PlaySound("refuse");
        GoHome(piece);
    }

    /// <summary>
    /// The board still has the piece on its old tile, as a drag moves only the picture, so nothing
    /// is saved here.
    /// </summary>
    private static void GoHome(UIPiece piece)
    {
        UIGrass? home = piece.AttachGrass;
        if (home == null)
            return;
        piece.Transform.Order = home.GrassIndex;
        piece.StopHintAnimation();
        MovePieceToGrass(piece, home, piece.EndDrag);
    }

    private void FingerTap(UIPiece piece)
    {
        ClosePrePiece();
        piece.OpenOperation();
        lastPiece = piece;
        if (piece.AttachGrass is not { Locked: false })
            return;
        if (!piece.data.IsAvailable)
        {
            GameManager.Instance.ShowTip(8);
            return;
        }
        piece.OpenUI();
        if (piece.dataType == Define.PieceType.FOOD)
            EventDefine.CLICK_MAP_PIECE.Send(piece.data);
    }

    /// <summary>
    /// Leaves the bubble of the touched piece open, so that a second tap on it does not close it
    /// first.
    /// </summary>
    private void ClosePrePiece()
    {
        if (lastPiece == null || lastPiece == currentPiece)
            return;
        lastPiece.CloseOperation();
        lastPiece = null;
    }

    /// <summary>Says what an area still lacks, or leads to its badge.</summary>
    private void TapFog(UIGrass tile)
    {
        UIFogUnlock? badge = Badges.FirstOrDefault(badge => badge.areaId == tile.data.areaId);
        if (badge == null || MapManager.Instance.GetAreaById(tile.data.areaId) is not { } area)
            return;
        if (tile.FogStatus == TileFog.Thick)
        {
            foreach (UIGrass each in TilesOf(area.grassList))
            {
                if (each.fog != null)
                    each.fog.Refuse();
            }
            // The level comes first: with an unlock level of 5, a player at 4 is told the level,
            // one at 5 the character.
            GameManager.Instance.ShowTip(LevelManager.Instance.GetUserLevel() < area.unlockLevel
                ? Texts.Get("tips.fog.need.level", area.unlockLevel)
                : Texts.Get("tips.fog.need.character", $"<sprite name={Character.GetObid(area.unlockCharacter)}>"));
            return;
        }
        if (badge.IsOffering)
            return;
        if (!badge.IsManaEnough())
            GoToMana();
        else if (Badges.FirstOrDefault(other => other.IsOffering) is { } offering)
            CameraMoveToPos(offering.Transform.Position);
    }
}
