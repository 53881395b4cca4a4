using System.Numerics;

namespace Quillmere;

/// <content>What taps, holds and merges mean on an event island.</content>
public partial class LandBase
{
    private UILandTouchLongPanelLogic? _fogHint;

    /// <summary>The player has done something, so the idle hint waits anew.</summary>
    public void SetInvalidTime() => Host.GetOrAdd<LandIdleWatch>().WaitAnew();

    protected override bool AllowsTouch(TileData tile) => tile.isGrass && !Land.IsArriving;

    /// <summary>For a dragged piece a bridge is sea.</summary>
    protected override void CheckGrassForPlace(Piece piece, TileData? under) => base.CheckGrassForPlace(piece, under is { isGrass: true } ? under : null);

    protected override UILeanDragPiece Lift(Piece piece) => Host.Add<LeanDragPiece>();

    protected override void ProcessPieceClickEvent(Piece piece)
    {
        if (piece.data.IsAvailable)
            piece.OpenUI();
        else if (piece is ChestPiece { obid: ChestData.Final } chest)
            chest.ShowWhatWaits();
        else
            GameManager.Instance.ShowTip(Tip.PieceIsLocked);
    }

    protected override Action? OpenLongTouchPanel(Piece piece) =>
        piece.data is EventBuildingData { isFake: false } or EventSpecialData
            ? UILandTouchLongPanelLogic.Create(piece.obid, piece.Transform.Position, autoClose: true).DoClose
            : null;

    /// <summary>Thick fog that carries a badge swells, and shows the piece that it waits for. Through thin fog the final chest answers.</summary>
    protected override void TapFog(TileData tile)
    {
        if (tile is { FogStatus: TileFog.Thin, Piece: ChestPiece { obid: ChestData.Final } chest })
            chest.ShowWhatWaits();
        if (tile is not { FogStatus: TileFog.Thick, AreaId: { } areaId } || !Land.BadgedAreas.Contains(areaId))
            return;
        foreach (TileData each in Land.GetAllTileDataByAreaId(areaId) ?? [])
        {
            if (each.fog != null)
                each.fog.Refuse();
        }
        if (_fogHint == null && Land.GetAreaObjectByAreaId(areaId) is { Locks: [var wanted, ..] })
            _fogHint = UILandTouchLongPanelLogic.Create(wanted, Vector2.Zero, autoClose: false, () => _fogHint = null);
    }

    protected override void Merge(List<TileData> group)
    {
        TileData target = group[1];
        PieceData model = RequirePiece(target).data;
        List<PieceData> made = PieceDataFactory.CreateMergePieces(model, group.Count);
        // Gifts in a bubble are lost, but a quick player must not lose those that are just about to fall.
        if (made is [EventSpecialData heir, ..])
            heir.loots = LandManager.GiftsWaitingOn(group.Where(tile => tile.Piece is EventSpecialPiece { IsAboutToDrop: true }));
        foreach (TileData tile in group)
            tile.RemovePiece();
        CreatePieces(made, target);
        Land.UpdateMergeRewards(made, target);
        Celebrate(target, group.Count, model.pieceType.level + 1);
    }

    private void InitTouch()
    {
        ListenToFingers();
        Host.GetOrAdd<LandIdleWatch>();
        GiveCamera<LeanDragCamera, LandPinchZoom>();
    }
}
