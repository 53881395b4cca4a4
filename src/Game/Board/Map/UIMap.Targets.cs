using CorvellGame;

namespace Quillmere;

/// <content>Pieces that take the dragged one: a castle its buildings, a construction the red worker.</content>
public sealed partial class UIMap
{
    /// <summary>The tile of the piece that would take the dragged one; null if there is none.</summary>
    private UIGrass? targetGrassForPlace { get; set; }

    /// <summary>Every construction that would take a red worker now.</summary>
    public List<UIConstruction> GetAllCanUseRedWorkerPieces() => [.. UsablePieces.OfType<UIConstruction>().Where(piece => piece.IsUseRedWorker())];

    /// <summary>Lets the constructions look again whether a red worker is of use to them.</summary>
    public void TellOfRedWorkers() => EventDefine.RED_WORKER_FINISHED_TIP.Send(GetAllBoostWR5Pieces());

    /// <summary>Reports how many red workers the player has.</summary>
    public void ReportRedWorkers() => TAEvent.SendUserProps(TAEventType.SET, TAEvent.USER_RED_WORKER, GetAllRedWorker().Count);

    private static UIPiece? UsableOn(UIGrass? tile) =>
        tile is { FogStatus: TileFog.None, IsAvailable: true } && tile.Piece != null && tile.Piece.data.IsAvailable ? tile.Piece : null;

    private static bool CheckGrassForCastle(UIPiece piece, UIGrass? under) =>
        piece.data is Building building && UsableOn(under) is UICastle castle && castle.CanTake(building);

    private static bool CheckGrassForBoostWR(UIPiece piece, UIGrass? under) =>
        piece.data is BoostWR worker && worker.level == worker.GetMaxLevel() && UsableOn(under) is UIConstruction work && work.IsUseRedWorker();

    /// <summary>Looks whether the piece under the dragged one would take it. That comes before any push or merge, and needs no free tile.</summary>
    private bool CheckGrassForTarget(UIPiece piece, UIGrass? under)
    {
        bool hadTarget = targetGrassForPlace != null;
        targetGrassForPlace = CheckGrassForBoostWR(piece, under) || CheckGrassForCastle(piece, under) ? under : null;
        if (targetGrassForPlace == null)
            return false;
        if (!hadTarget)
            StopMergeEffect();
        grassForPlace = null;
        piece.ShowPlacable();
        return true;
    }

    /// <returns>The target has taken the piece. It is asked again, because its job may have ended since the last move.</returns>
    private bool DragPieceToTarget(UIPiece piece) => ProcessRedGnomes(piece) || ProcessPieceUpgrade(piece);

    private bool ProcessPieceUpgrade(UIPiece piece)
    {
        if (piece.data is not Building building || UsableOn(targetGrassForPlace) is not UICastle castle || !castle.CanTake(building) || !castle.Take(building))
            return false;
        piece.Tile.RemovePiece(destroy: true);
        return true;
    }

    private bool ProcessRedGnomes(UIPiece piece)
    {
        if (piece is not UIBoostWR worker || targetGrassForPlace == null)
            return false;
        // Before the target is asked, because this sets it up anew, which finishes a job whose time is over.
        worker.HideUseRedWorkerTip();
        if (!CheckGrassForBoostWR(piece, targetGrassForPlace) || UsableOn(targetGrassForPlace) is not UIConstruction work)
            return false;
        work.ProcessRedGnomesTime(worker);
        return true;
    }
}
