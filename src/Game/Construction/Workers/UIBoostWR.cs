using CorvellGame;

namespace Quillmere;

/// <summary>A piece of the red worker's chain. At the top he is there himself, and holds seconds of work for any construction.</summary>
public sealed class UIBoostWR : UIPiece
{
    /// <summary>He is idle: false from the moment a job takes him until he stands on a tile again.</summary>
    public bool useWorker { get; private set; } = true;

    /// <summary>The first of these red workers who is idle and holds so many seconds.</summary>
    public static UIBoostWR? FirstWho(IEnumerable<UIPiece> workers, int holdsSeconds) =>
        workers.OfType<UIBoostWR>().FirstOrDefault(worker => worker.useWorker && worker.data.delay >= holdsSeconds);

    /// <summary>Jumps onto a construction, which takes him when he lands.</summary>
    public void JumpToWork(UIConstruction target) => target.ProcessRedGnomesTime(this);

    /// <summary>A job takes him.</summary>
    public void UseWorker()
    {
        useWorker = false;
        Board.TellOfRedWorkers();
    }

    /// <summary>The job has taken his time: he is used up, or comes back near it. The board changes in this frame, the pictures later.</summary>
    public void UpdateTime(UIGrass targetGrass)
    {
        UseFinishedWorker();
        if (data.delay > 0)
        {
            MoveTo(Tile.PiecePlace);
            return;
        }
        Tile.RemovePiece(destroy: true);
        EventDefine.PIECEDISAPPEAR.Send(obid);
        GameManager.Instance.LooksDrop(targetGrass, new OrderedDictionary<string, int> { [BoostWR.GetObid(1)] = 1 }, CreatePieceSource.Normal);
    }

    public void UseFinishedWorker()
    {
        useWorker = true;
        Board.TellOfRedWorkers();
    }
}
