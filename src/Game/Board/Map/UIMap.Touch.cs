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

    /// <summary>Further fingers that come down so near to the edge of the screen only hold the device.</summary>
    private const float HoldingBand = 80;

    private Finger? _finger;
    private UILeanDragPiece? _drag;
    private UIGrass? _touchedFog;

    /// <summary>The piece under the finger.</summary>
    public UIPiece? currentPiece { get; private set; }

    /// <summary>The one that was tapped last; its bubble may be open.</summary>
    public UIPiece? lastPiece { get; private set; }

    public bool IsTouchDown => _finger is not null;

    public bool IsDraging => _drag != null;

    /// <summary>Where the dragged piece would land; null: it goes home.</summary>
    private UIGrass? grassForPlace { get; set; }

    /// <summary>A finger that moves now moves the island.</summary>
    public bool IsCanMove() => IsTouchDown && !(currentPiece != null && IsDragable(currentPiece));

    /// <summary>Ends whatever the player does: the piece in hand goes home, ring and preview are gone.</summary>
    public void ResetPieceAndCamera()
    {
        if (IsDraging)
            GuideManager.Instance.ClearLightList();
        StopMergeEffect();
        UIPiece? held = LetGo();
        if (held != null)
        {
            SlideToTile(held);
            lastPiece = held;
        }
        EndTouch();
    }

    public void CloseOperation()
    {
        if (currentPiece != null)
            currentPiece.CloseOperation();
        currentPiece = null;
        if (lastPiece != null)
            lastPiece.CloseOperation();
        lastPiece = null;
    }

    /// <summary>Leads the dragged piece.</summary>
    /// <param name="foot">Where its foot should be.</param>
    internal void MovePieceByDrag(Vector2 foot)
    {
        if (currentPiece == null)
            return;
        currentPiece.FollowTo(UIGame.FixGrassPosForPiece(foot));
        UIGrass? under = GetGrassByPoint(foot);
        if (currentPiece.IsBigSize())
            CheckFourGrassForPlace(currentPiece, under);
        else if (!CheckGrassForTarget(currentPiece, under))
            CheckGrassForPlace(currentPiece, under);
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

    private static bool IsDragable(UIPiece piece) =>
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

    private void InitTouch()
    {
        Listen(Fingers.Down, FingerDown);
        Listen(Fingers.Up, FingerUp);
        Host.GetOrAdd<IdleWatch>();
        Camera.Main.Host.GetOrAdd<UILeanDragCamera>();
        Camera.Main.Host.GetOrAdd<PinchZoom>();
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
        Vector2 point = Camera.Main.ToWorld(finger.Start);
        UIPiece? piece = GetPieceByPicture(point);
        UIGrass? tile = piece == null ? GetGrassByPoint(point) : piece.AttachGrass;
        if (tile == null || tile.Locked || !GuideAllowsTouch(tile))
            return;
        if (tile.FogStatus == TileFog.None && (tile.Piece != null || !IsForSale(tile)))
            currentPiece = tile.Piece;
        else
            _touchedFog = tile;
    }

    private void FingerUp(Finger finger)
    {
        if (finger != _finger)
            return;
        if (currentPiece != null)
            GuideManager.Instance.ClearLightList();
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
        else if (isTap && currentPiece != null)
        {
            FingerTap(currentPiece);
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
            Camera.Main.Host.Require<UILeanDragCamera>().Remember();
        }
        EndTouch();
    }

    private void EndTouch()
    {
        CloseLongTouchPanel();
        currentPiece = null;
        _finger = null;
        _touchedFog = null;
        grassForPlace = null;
        targetGrassForPlace = null;
        GuideManager.Instance.ShowOrHideHand(true);
    }

    private void BeginDrag(UIPiece piece, Finger finger)
    {
        ClosePrePiece();
        CloseLongTouchPanel();
        piece.BeginDrag();
        GuideManager.Instance.ShowOrHideHand(false);
        if (piece is UIBoostWR worker)
            worker.ShowUseRedWorkerTip();
        if (piece.data is BoostCR ball && ball.IsMaxLevel())
            GuideManager.Instance.ShowMergeTips();
        piece.ShowEffects();
        Raise(piece);
        _drag = Host.Add<UILeanDragPiece>();
        _drag.Begin(this, finger, piece.FootPlace);
        AudioManager.PlaySound("lift");
    }

    /// <summary>Ends a drag and nothing else.</summary>
    /// <returns>What was in hand; null: nothing, or it has left the board.</returns>
    private UIPiece? LetGo()
    {
        if (_drag == null)
            return null;
        _drag.Destroy();
        _drag = null;
        if (currentPiece == null)
            return null;
        if (currentPiece is UIBuilding building)
            building.OnEndCastleAni();
        currentPiece.HideEffects();
        currentPiece.StopHintAnimation();
        return currentPiece.AttachGrass == null ? null : currentPiece;
    }

    private void Drop(bool isTap)
    {
        bool isRefused = currentPiece != null && currentPiece.IsUnplacable;
        UIPiece? piece = LetGo();
        if (piece == null)
        {
            StopMergeEffect();
            return;
        }
        // A shaky click.
        if (isTap && linkGrasses.Count == 0)
        {
            SlideToTile(piece);
            FingerTap(piece);
            return;
        }
        if (HeldStep is { } step)
        {
            DropInHeldStep(piece, step);
            return;
        }
        if (DragPieceToTarget(piece))
            return;
        if (CanMerge())
        {
            if (piece.data is BoostCR ball && ball.IsMaxLevel() && GuideManager.Instance.IsGuideFinished())
                AskForMagicBall(piece);
            else
                MergePieceCon();
            return;
        }
        StopMergeEffect();
        if (grassForPlace != null && PlaceAt(piece, grassForPlace))
            AudioManager.PlaySound("place");
        else if (isRefused)
            AudioManager.PlaySound("refuse");
        SlideToTile(piece);
    }

    private void FingerTap(UIPiece piece)
    {
        ClosePrePiece();
        piece.OpenOperation();
        lastPiece = piece;
        if (piece.AttachGrass is not { Locked: false } tile || OfferIslet(tile))
            return;
        if (!piece.data.IsAvailable)
        {
            GameManager.Instance.ShowTip(Tip.PieceIsLocked);
            return;
        }
        piece.OpenUI();
        if (piece.dataType == Define.PieceType.FOOD)
            EventDefine.CLICK_MAP_PIECE.Send(piece.data);
    }

    private void ClosePrePiece()
    {
        // A mine opens its bubble without a tap, so it is not the last piece; and the bubble covers what stands behind it.
        foreach (UIMine mine in GetAllMinePieces().OfType<UIMine>().Where(mine => mine != currentPiece))
            mine.HideBuildingUI();
        if (lastPiece == null || lastPiece == currentPiece)
            return;
        lastPiece.CloseOperation();
        lastPiece = null;
    }

    private bool IsForSale(UIGrass tile) =>
        !tile.IsAvailable
        && MapManager.Instance.GetAreaById(tile.data.areaId) is { currency: Define.Currency.CRYSTAL or Define.Currency.CASH } islet
        && IsEnclosedIslet(islet.areaId);

    /// <returns>False: the tile lies on no islet that is for sale.</returns>
    private bool OfferIslet(UIGrass tile)
    {
        if (!IsForSale(tile))
            return false;
        Windows.PurchaseIsland(tile.data.areaId).Open();
        return true;
    }

    /// <summary>Says what an area still lacks, or leads to it.</summary>
    private void TapFog(UIGrass tile)
    {
        if (OfferIslet(tile))
            return;
        if (SeasonBadge is { IsOffering: false } cell && cell.uid == tile.data.areaId)
            GoToSun();
        IReadOnlyList<UIFogUnlock> badges = Badges;
        UIFogUnlock? badge = badges.FirstOrDefault(badge => badge.areaId == tile.data.areaId);
        if (badge == null || MapManager.Instance.GetAreaById(tile.data.areaId) is not { } area)
            return;
        if (tile.FogStatus == TileFog.Thick)
        {
            foreach (UIGrass each in TilesOf(area.grassList))
            {
                if (each.fog != null)
                    each.fog.Refuse();
            }
            GameManager.Instance.ShowTip(LevelManager.Instance.GetUserLevel() < area.unlockLevel
                ? Texts.Get("tips.fog.need.level", area.unlockLevel)
                : Texts.Get("tips.fog.need.character", $"<sprite name={Character.GetObid(area.unlockCharacter)}>"));
        }
        else if (!badge.IsOffering && !badge.IsManaEnough())
        {
            GoToMana();
            EventDefine.CLICK_LOCK_MAP.Send();
        }
        else if (!badge.IsOffering && badges.FirstOrDefault(other => other.IsOffering) is { } offering)
        {
            CameraMoveToPos(offering.Transform.Position);
        }
    }
}
