using CorvellGame;

namespace Quillmere;

/// <summary>
/// An obstacle. A worker cuts it for energy, once for each of its levels, and each cut leaves something. The last one takes a
/// while and clears the tile.
/// </summary>
public partial class UIObstacle : UIPiece
{
    private const int SecondsOfCut = 2;

    private readonly CutsLeft _bar = new(UIGreenMiniBar.Create);
    private PieceWork? _work;

    public Obstacle Obstacle => (Obstacle)data;

    /// <summary>"OB1_TT" and "OB2_TT": they show no time, and each cut gives the loot of their own row.</summary>
    public bool IsOfTutorial => Obstacle.objType == Define.BuildingType.TT;

    /// <summary>The bar tells how many cuts are left; an obstacle that nobody has begun needs none.</summary>
    protected virtual bool HasBar => Obstacle.cutTimes > 0;

    private bool IsLastCut => Obstacle.cutTimes >= Obstacle.level;

    public override void Init()
    {
        base.Init();
        Listen(EventDefine.LAST_REMOVE_OBSTACLE_TIME, NoticeLastRemoveObstacleTime);
        ShowGreenMiniBar();
        ProcessObstacleTime(isInit: true);
        CheckAndShowBase();
    }

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        // In the meadow the quest's window comes first, and its reward brings the arrow.
        if (AreaId != LessonAreas.Meadow)
            ShowArrowOffBeach();
        CheckAndShowBase();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        CheckAndShowBase();
    }

    public override void CheckAndShowBase() => Parts.ShowPlates(isFixed: !data.isDragable, isMoveable: data.isDragable);

    public override void SetGray(bool isGray)
    {
        base.SetGray(isGray);
        if (Parts.uiBase != null)
            Parts.uiBase.Active = !isGray;
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowGreenMiniBar();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (_work is { ShowsTime: true })
        {
            _work.Tap();
            return;
        }
        HideArrowDelay();
        CheckLoot();
        ObstacleManager.Instance.ClearWaitTime();
    }

    public override void CheckLoot()
    {
        if (_work is not null)
            return;
        if (data.loots.Count > 0 || IsLastCut)
        {
            GiveLoot();
            return;
        }
        UIMiniPopup.Instance.Show(this);
        Shortage.HintAtFreeEnergy(Obstacle.GetObstacleEnergyCost());
        HideGreenMiniBar();
    }

    public override void CloseOperation()
    {
        base.CloseOperation();
        UIMiniPopup.Instance.Close();
        ShowGreenMiniBar();
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        UIMiniPopup.Instance.HideDialog();
        _work?.Hide();
        HideGreenMiniBar();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        _work?.Show();
        ShowGreenMiniBar();
    }

    public override void Destory()
    {
        HideWork();
        _bar.Destroy();
    }

    /// <summary>Begins the next cut, or tells what is lacking. The energy is paid and the worker is busy in the same frame.</summary>
    /// <returns>It has begun.</returns>
    public bool StartCut()
    {
        int cost = Obstacle.GetObstacleEnergyCost();
        DataUserSave user = DataUser.Instance.dataUserSave;
        if (user.curEnergy < cost)
        {
            Shortage.OfEnergyForCut();
            return false;
        }
        if (user.curWorker <= 0)
        {
            GameManager.Instance.ShowTip(Tip.NoFreeWorker);
            return false;
        }
        Obstacle.cutTimes++;
        Obstacle.lastActiveTime = Utils.GetTimeStamp();
        Obstacle.castTime = IsLastCut ? Obstacle.GetObstacleConfig(Obstacle.cutTimes)?.delay ?? SecondsOfCut : SecondsOfCut;
        UIMap.Save(this);
        GamingData.WorkerWorking.Send(obid, Obstacle.level, cost, Obstacle.GetObstacleConfig(Obstacle.cutTimes)?.delay ?? 0);
        DataUser.Instance.UpdateEnergy(-cost, onlyData: false, Define.CurrencyChangeType.OBSTACLE, obid);
        ProcessObstacleTime(isInit: false);
        return true;
    }

    /// <summary>Shows the running cut, or ends it if its time is up.</summary>
    /// <param name="isInit">It began in an earlier run, which took the worker.</param>
    public void ProcessObstacleTime(bool isInit)
    {
        HideWork();
        if (Obstacle.lastActiveTime <= 0)
            return;
        if (!isInit)
            DataUser.Instance.UpdateWorker(-1, onlyData: false);
        if (IsLastCut)
            _bar.Destroy();
        else
            HideGreenMiniBar();
        _work = PieceWork.Begin(this, Obstacle.lastActiveTime, Obstacle.castTime, () => NoticeLastRemoveObstacleTime(data.objectIndex), showsTime: IsLastCut && !IsOfTutorial);
    }

    /// <summary>Ends the running cut, if the index is this piece's.</summary>
    public void NoticeLastRemoveObstacleTime(int objectIndex)
    {
        if (objectIndex != data.objectIndex || Obstacle.lastActiveTime <= 0)
            return;
        data.loots = RollLoot();
        EndCut();
        EventDefine.USE_WORKER.Send();
        OpenLootsTips();
        HideArrowDelay();
        EventDefine.OBSTACLE_REMOVED.Send(Obstacle);
        if (IsLastCut)
            ObstacleManager.Instance.SwapGlobalObjectIndex(objectIndex);
        ObstacleManager.Instance.ClearWaitTime();
        ShowArrowOffBeach();
        TAEvent.SendEvent(TAEvent.REMOVE_OBSTACLE, new OrderedDictionary<string, object?>
        {
            ["piece_id"] = obid,
            ["remove_times"] = Obstacle.cutTimes,
            [TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel,
            [TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount(),
        });
    }

    public override void StopWork() => StopKillTree();

    /// <summary>Takes a running cut back. Its energy stays spent.</summary>
    public void StopKillTree()
    {
        if (Obstacle.lastActiveTime <= 0)
            return;
        Obstacle.cutTimes--;
        EndCut();
        ObstacleManager.Instance.ClearWaitTime();
    }

    /// <summary>Seconds that the running cut still takes; 0 if none runs.</summary>
    public int GetCalTimeRemaining() => _work?.Remaining ?? 0;

    /// <summary>Shows how many cuts are left, unless a worker or loot stands in the way.</summary>
    public void ShowGreenMiniBar()
    {
        if (Obstacle.lastActiveTime > 0 || data.loots.Count > 0 || !HasBar || IsLastCut || !IsInReach)
            HideGreenMiniBar();
        else
            _bar.Show(Obstacle.level - Obstacle.cutTimes, Obstacle.level, Transform);
    }

    public void HideGreenMiniBar() => _bar.Hide();

    private void EndCut()
    {
        Obstacle.lastActiveTime = 0;
        UIMap.Save(this);
        HideWork();
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        ShowGreenMiniBar();
    }

    private void HideWork()
    {
        _work?.End();
        _work = null;
    }
}
