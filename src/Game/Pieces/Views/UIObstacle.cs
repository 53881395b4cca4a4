using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// An obstacle, or a resource that is cut like one. A worker cuts it for energy, once for each of its levels, and each
/// cut leaves something. The last one takes a while and clears the tile.
/// </summary>
public sealed class UIObstacle : UIPiece
{
    private const int SecondsOfCut = 2;

    private PieceWork? _work;

    public Obstacle Obstacle => (Obstacle)data;

    /// <summary>A resource that has to be merged first.</summary>
    private bool IsToMerge => data is Res && data.IsMergeableLevel(data.level);

    private bool IsLastCut => Obstacle.cutTimes >= Obstacle.level;

    public override void Init()
    {
        base.Init();
        CutsLeft.On(this);
        Listen(EventDefine.LAST_REMOVE_OBSTACLE_TIME, index =>
        {
            if (index == data.objectIndex)
                EndCut();
        });
        if (Obstacle.lastActiveTime > 0)
            ShowWork();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        CheckAndShowBase();
    }

    public override void CheckAndShowBase() => Parts.ShowPlates(isFixed: !data.isDragable, isMoveable: data.isDragable && !IsToMerge);

    public override void OpenUI()
    {
        base.OpenUI();
        if (_work is not null)
            _work.Tap();
        else if (data.loots.Count > 0)
            GiveLoot();
        else if (IsLastCut)
            LeaveWithoutLoot();
        else if (!IsToMerge)
            UIMiniPopup.Instance.Show(this);
    }

    public override void CloseOperation()
    {
        base.CloseOperation();
        UIMiniPopup.Instance.Close();
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        UIMiniPopup.Instance.HideDialog();
        _work?.Hide();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        _work?.Show();
    }

    /// <summary>Begins the next cut. The energy is paid and the worker is busy in the same frame.</summary>
    public void StartCut()
    {
        int cost = Obstacle.GetObstacleEnergyCost();
        DataUserSave user = DataUser.Instance.dataUserSave;
        if (user.curEnergy < cost || user.curWorker <= 0)
        {
            GameManager.Instance.ShowTip(user.curEnergy < cost ? Tip.NotEnoughEnergy : Tip.NoFreeWorker);
            return;
        }
        Obstacle.cutTimes++;
        Obstacle.lastActiveTime = Utils.GetTimeStamp();
        Obstacle.castTime = IsLastCut ? Obstacle.GetObstacleConfig(Obstacle.cutTimes)?.delay ?? SecondsOfCut : SecondsOfCut;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(-1, onlyData: false);
        DataUser.Instance.UpdateEnergy(-cost, onlyData: false, Define.CurrencyChangeType.OBSTACLE, obid);
        UIMiniPopup.Instance.Close();
        ShowWork();
    }

    /// <summary>Stops a running cut. Its energy stays spent.</summary>
    public override void StopWork()
    {
        if (Obstacle.lastActiveTime <= 0)
            return;
        Obstacle.lastActiveTime = 0;
        Obstacle.cutTimes--;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        HideWork();
    }

    protected override void OnDestroy()
    {
        HideWork();
        base.OnDestroy();
    }

    private void ShowWork() => _work = PieceWork.Begin(this, Obstacle.lastActiveTime, Obstacle.castTime, EndCut, showsTime: IsLastCut);

    private void HideWork()
    {
        _work?.End();
        _work = null;
    }

    private void EndCut()
    {
        if (Obstacle.lastActiveTime <= 0)
            return;
        HideWork();
        string step = data is Res ? Res.GetObid(Obstacle.objType, Obstacle.cutTimes) : Obstacle.GetObid(Obstacle.objType, Obstacle.cutTimes);
        data.loots = NameBuildings(PieceManager.Instance.GetRemoveObstacleLoots(step, PieceManager.AnyLevel, IsLastCut) ?? []);
        if (IsLastCut && NextHolder() is { } next)
            data.loots[next] = data.loots.GetValueOrDefault(next) + 1;
        Obstacle.lastActiveTime = 0;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        EventDefine.USE_WORKER.Send();
        EventDefine.OBSTACLE_REMOVED.Send(Obstacle);
        OpenLootsTips();
    }

    /// <summary>A resource that is cut down leaves the next one.</summary>
    private string? NextHolder() => data is Res { level: 2 or 4 } bush ? Res.GetObid(bush.objType, bush.level + 1) : null;

    /// <summary>"Dynamic_A1" and "Dynamic_A2" are the first buildings of the castle in hand.</summary>
    private OrderedDictionary<string, int> NameBuildings(OrderedDictionary<string, int> loots)
    {
        Define.BuildingType letter = DataMap.Instance.GetPieceById(Castle.GetObid(Define.BuildingType.A)) is null ? Obstacle.objType : Define.BuildingType.A;
        var named = new OrderedDictionary<string, int>();
        foreach ((string obid, int count) in loots)
        {
            string name = obid switch
            {
                "Dynamic_A1" => Building.GetObid(letter, 1),
                "Dynamic_A2" => Building.GetObid(letter, 2),
                _ => obid,
            };
            named[name] = named.GetValueOrDefault(name) + count;
        }
        return named;
    }

    private void GiveLoot()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null)
            return;
        PiecesReproductionManager.Instance.GetObidByCharacterId(data.loots);
        if (IsLastCut && (data is Res || data.loots is { Count: 1 } && data.loots.GetAt(0).Value == 1))
        {
            BeReplaced(tile);
            return;
        }
        data.loots = GameManager.Instance.LooksDrop(tile, data.loots, CreatePieceSource.CutObstacle);
        if (data.loots.Count > 0)
        {
            UIMap.Save(this);
            return;
        }
        if (IsLastCut)
        {
            Leave(tile);
            return;
        }
        UIMap.Save(this);
        CloseLootsTips();
        PayForCut(Transform.Position);
    }

    /// <summary>All but the first piece fall around it. When they have found room, the first takes its tile, where there is always room.</summary>
    private void BeReplaced(UIGrass tile)
    {
        string first = data.loots.GetAt(0).Key;
        var others = new OrderedDictionary<string, int>(data.loots);
        if (--others[first] <= 0)
            others.Remove(first);
        OrderedDictionary<string, int> left = GameManager.Instance.LooksDrop(tile, others, CreatePieceSource.CutObstacle);
        if (left.Count > 0)
        {
            left[first] = left.GetValueOrDefault(first) + 1;
            data.loots = left;
            UIMap.Save(this);
        }
        else if (PieceFactory.Create(first) is not null)
        {
            Leave(tile, () => PieceManager.Instance.CreatePieceById(first, tile, createPieceSource: CreatePieceSource.RemoveObstacle));
        }
        else
        {
            data.loots = [];
            LeaveWithoutLoot();
        }
    }

    private void Leave(UIGrass tile, Action? replace = null)
    {
        Vector2 place = Transform.Position;
        Obstacle obstacle = Obstacle;
        RemoveClickAnimate();
        replace?.Invoke();
        PieceManager.Instance.UpdateRemoveObstacleReward(obstacle, place);
        EffectPool.Instance.PlayEffect("effects_buildEradicate_2", place);
        Board.CalObstacleaAvailable(tile);
        EventDefine.OBSTACLE_CLEARED.Send(obstacle);
    }

    private void PayForCut(Vector2 place) => PieceManager.Instance.UpdateRemoveObstacleReward(Obstacle, place);

    private void LeaveWithoutLoot()
    {
        Log.Error($"{obid} is cut down and has nothing to give.");
        UIGrass? tile = AttachGrass;
        if (tile != null)
            Leave(tile);
    }
}
