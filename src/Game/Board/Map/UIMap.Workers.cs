using CorvellGame;

namespace Quillmere;

/// <content>The first two workers stand on the island until somebody shows them their counter.</content>
public sealed partial class UIMap
{
    /// <summary>All workers who stand about fly to the counter of workers.</summary>
    public void WorkerAnimate()
    {
        List<UIGrass> tiles = GetAllGrassesByObid(PieceGrammar.PATTERN_WORKER_1);
        if (tiles.Count == 2)
            EventDefine.CLICK_LOCK_MAP_ARROW.Send();
        for (int i = 0; i < tiles.Count; i++)
        {
            AnimateManager.Instance.WorkerAnimate(UIControl.GameToUiPosition(tiles[i].Transform.Position), index: i + 1);
            tiles[i].RemovePiece(destroy: true);
        }
        DataCollection.Instance.ClearWorker();
    }

    /// <summary>The last run may have ended between the quest that needs the workers and their flight.</summary>
    private void RemoveLeftOverWorkers()
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null && screen.isRemoveWorkers && GetAllGrassesByObid(PieceGrammar.PATTERN_WORKER_1).Count == 2)
            WorkerAnimate();
    }
}
