namespace Quillmere;

/// <summary>A resource from a mine. At odd levels it is merged, at even ones cut like an obstacle.</summary>
public sealed class UIRes : UIObstacle
{
    private const float SecondsOfArrow = 5;

    /// <summary>Before its first cut too, because it was merged to be cut.</summary>
    protected override bool HasBar => IsToCut;

    protected override bool LeavesHeir => true;

    protected override CreatePieceSource SourceAroundHeir => CreatePieceSource.CutRes;

    private bool IsToCut => !data.IsMergeableLevel(data.level);

    public override void CheckAndShowBase()
    {
        Parts.ShowPlates(isFixed: false, isMoveable: IsToCut);
        if (IsToCut && IsInReach && DataUser.Instance.GetShowMineMerge())
            ShowBaseDelay(SecondsOfArrow);
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (DataUser.Instance.GetShowMineMerge())
            DataUser.Instance.SetShowMineMerge();
    }

    public override void CheckLoot()
    {
        if (IsToCut)
            base.CheckLoot();
    }

    /// <summary>Cut down, it leaves the next resource too. That waits among the loot, so a full board cannot lose it.</summary>
    protected override OrderedDictionary<string, int> RollLoot()
    {
        OrderedDictionary<string, int> loots = base.RollLoot();
        if (Obstacle.cutTimes >= data.level && data.level < data.GetMaxLevel())
        {
            string next = Res.GetObid(Obstacle.objType, data.level + 1);
            loots[next] = loots.GetValueOrDefault(next) + 1;
        }
        return loots;
    }
}
