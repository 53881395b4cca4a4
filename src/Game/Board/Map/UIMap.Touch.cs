/*
 * Gives taps, drags and drops their meaning on the main island, mostly by overriding steps of the
 * base board. A tap on a piece or on fog looks first for an islet that is for sale, and only then
 * for anything else. A drop belongs to the lesson if one holds the map, then to a piece that takes
 * the dragged one, and last to the base board. The hand of a lesson is hidden while a piece is
 * lifted and comes back in EndTouch.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <content>What taps and drags mean on the main island.</content>
public sealed partial class UIMap
{
    protected override void ProcessPieceClickEvent(UIPiece piece)
    {
        // Before the check for grey pieces, because what is enclosed is grey and would only get
        // the tip that it is locked.
        if (OfferIslet(piece.Tile))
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

    /// <summary>
    /// Gives back the way to close the panel; null if the piece is not in the collection or no
    /// panel was made.
    /// </summary>
    protected override Action? OpenLongTouchPanel(UIPiece piece) =>
        piece.IsPieceInCollection() && UITouchLongPanelLogic.Create(piece) is { } panel ? panel.DoClose : null;

    protected override UILeanDragPiece Lift(UIPiece piece)
    {
        GuideManager.Instance.ShowOrHideHand(false);
        if (piece is UIBoostWR worker)
            worker.ShowUseRedWorkerTip();
        if (piece.data is BoostCR ball && ball.IsMaxLevel())
            GuideManager.Instance.ShowMergeTips();
        return Host.Add<UILeanDragPiece>();
    }

    protected override void OnRelease() => GuideManager.Instance.ClearLightList();

    protected override void OnLetGo(UIPiece piece)
    {
        if (piece is UIBuilding building)
            building.OnEndCastleAni();
    }

    protected override void DropPiece(UIPiece piece, bool isRefused)
    {
        if (HeldStep is { } step)
            DropInHeldStep(piece, step);
        else if (!DragPieceToTarget(piece))
            base.DropPiece(piece, isRefused);
    }

    protected override void EndTouch()
    {
        base.EndTouch();
        // A target left over would count as hadTarget in the next drag, and CheckGrassForTarget
        // would then not stop the merge preview.
        targetGrassForPlace = null;
        GuideManager.Instance.ShowOrHideHand(true);
    }

    protected override void ClosePrePiece()
    {
        // A mine opens its bubble without a tap, so it is not the last piece; and the bubble covers what stands behind it.
        foreach (UIMine mine in GetAllMinePieces().OfType<UIMine>().Where(mine => mine != currentPiece))
            mine.HideBuildingUI();
        base.ClosePrePiece();
    }

    /// <summary>
    /// Only empty tiles are shut for the sale. A piece on such an islet makes the same offer in
    /// ProcessPieceClickEvent.
    /// </summary>
    protected override bool IsShut(UIGrass tile) => base.IsShut(tile) || (tile.Piece == null && IsForSale(tile));

    /// <summary>Says what an area still lacks, or leads to it.</summary>
    protected override void TapFog(UIGrass tile)
    {
        if (OfferIslet(tile))
            return;
        // The tap is not over after this; it ends below unless a badge in Badges has the same
        // area.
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
            // The level comes before the character: where level 5 is needed, a player of level 4
            // reads about the level, and one of level 5 about the character.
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
            // There is mana enough, but another badge has the offer, so the camera goes there. If
            // the area's own badge is offering, neither this branch nor the one above runs.
            CameraMoveToPos(offering.Transform.Position);
        }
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

    /// <summary>
    /// OnMapDataInit calls this after tiles, fog and saved pieces are in place. Tiles throws before
    /// the board has any, so fingers must not be heard earlier.
    /// </summary>
    private void InitTouch()
    {
        ListenToFingers();
        Host.GetOrAdd<IdleWatch>();
        GiveCamera<UILeanDragCamera, PinchZoom>();
    }
}
