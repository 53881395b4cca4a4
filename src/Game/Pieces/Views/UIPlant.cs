using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// A plant. Fully grown it bears, grows again, and withers after its last harvest, until a worker clears it away. What it bears is
/// gathered as ingredients for orders.
/// </summary>
public sealed partial class UIPlant : UIPiece
{
    private const int FirstApples = 6;
    private const float SecondsBetweenFruits = 0.1f;

    private PieceWork? _work;
    private Routine? _growing;

    public Plant Plant => (Plant)data;

    private bool IsWithered => Plant.level == Plant.Bearing && Plant.curLimit <= 0;

    private ObstacleConfig? Clearing => PieceManager.Instance.GetObstacleConfig(Rule?.Obstacle ?? "");

    private PiecesReproductionObject? Rule => PiecesReproductionManager.Instance.GetReproductionObject(obid);

    /// <summary>Of a whole life.</summary>
    public int Harvests => Rule?.Limit ?? 0;

    /// <summary>Until it bears again.</summary>
    public int SecondsLeft => Math.Max(0, new JobTime(Plant.startCollectTime, GetCastTime()).SecondsLeft);

    private bool IsRegrowing => Plant is { level: Plant.Bearing, curLimit: > 0, startCollectTime: > 0 };

    /// <summary>Seconds from a harvest to the next. They are fixed when the regrowth begins.</summary>
    public int GetCastTime() => Plant.castTime > 0 ? Plant.castTime : (int)MathF.Floor(FestivalLimitManager.Instance.GetShortenHarvestTimeFactor() * (Rule?.Delay ?? 0));

    public override void Init()
    {
        // A new one, or one whose record has lost what it was about to do. What waits already stays as it is.
        if (Plant is { level: Plant.Bearing, curLimit: > 0, startCollectTime: <= 0, loots.Count: 0 })
        {
            Bear();
            UIMap.Save(this);
        }
        base.Init();
        Listen(EventDefine.LAST_REMOVE_OBSTACLE_TIME, NoticeLastRemoveObstacleTime);
        Listen(EventDefine.APPLICATION_FOCUS, CalCollect);
        CalCollect();
        ProcessObstacleTime();
        UpdateView();
        ShowStarEffect();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (Plant.level == Plant.Ripe)
            Gather();
        else if (_work is not null)
            _work.Tap();
        else if (data.loots.Count > 0)
            CheckLoot();
        else if (IsWithered)
            OfferClearing();
        else if (Plant.startCollectTime > 0 && SecondsLeft == 0)
            Collect();
        else if (Plant.startCollectTime > 0)
            Offer(() => UICollectTipsLogic.Create(this));
    }

    public override void StopWork()
    {
        if (Plant.lastActiveTime <= 0)
            return;
        Plant.lastActiveTime = 0;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        HideWork();
        ShowTipBar();
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        HideTipBar();
        _work?.Hide();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        ShowTipBar();
        _work?.Show();
    }

    public override void Destory()
    {
        HideWork();
        RemoveLooks();
    }

    private void Bear()
    {
        if (Rule is not { } rule)
            return;
        int count = RandomUtils.Range(rule.ReproductionRange.Min, rule.ReproductionRange.Max);
        if (rule.ReproductionId == "PR_C5" && DataUser.Instance.GetFirstDropPlant())
            count = FirstApples;
        data.loots = new OrderedDictionary<string, int> { [rule.ReproductionId] = count };
    }

    /// <summary>Drops what waits in its bubble. Only when all of it has found room does the plant pay and go on.</summary>
    public override void CheckLoot()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null || uiLootTips == null)
            return;
        if (data.loots.ContainsKey("PR_C5"))
            DataUser.Instance.SetFirstDropPlant();
        data.loots = GameManager.Instance.LooksDrop(tile, data.loots);
        if (data.loots.Count > 0)
        {
            UIMap.Save(this);
            return;
        }
        CloseLootsTips();
        Vector2 place = Transform.Position;
        CurrencyObject? reward = Rule?.StepReward;
        if (IsWithered)
        {
            RemoveClickAnimate();
            EffectPool.Instance.PlayEffect("effects_buildEradicate_2", place);
        }
        else
        {
            StartNextCollect();
        }
        if (reward is not null)
            GameManager.Instance.PlayCurrencyAnimate(Define.ToCurrency(reward.Currency), reward.Amount, place, Define.CurrencyChangeType.PIECE);
    }

    /// <summary>Uses up a harvest; after the last one the plant has withered.</summary>
    public void StartNextCollect()
    {
        Plant.curLimit--;
        Plant.startCollectTime = Plant.curLimit > 0 ? Utils.GetTimeStamp() : 0;
        Plant.castTime = GetCastTime();
        UIMap.Save(this);
        UpdateView();
        CalCollect();
    }

    /// <summary>Goes on with a regrowth, or ends one whose time is up.</summary>
    public void CalCollect()
    {
        _growing?.Stop();
        ShowRain(IsRegrowing);
        if (IsRegrowing)
            _growing = Run(Grow());
    }

    private IEnumerator<Wait> Grow()
    {
        while (SecondsLeft > 0)
            yield return Wait.RealSeconds(Math.Min(1, SecondsLeft));
        Collect();
    }

    /// <summary>The wait is over, or was paid for.</summary>
    public void Collect()
    {
        if (Plant.startCollectTime <= 0)
            return;
        Plant.startCollectTime = 0;
        Plant.castTime = 0;
        Bear();
        UIMap.Save(this);
        ShowRain(IsRegrowing);
        UpdateView();
        OpenLootsTips();
    }

    private void OfferClearing()
    {
        if (Clearing is { } clearing)
            Offer(() => UIRemoveTipsLogic.Create(this, clearing));
        if (IsOffering)
            HideTipBar();
        else
            ShowTipBar();
    }

    /// <summary>A worker clears it away for energy.</summary>
    public void StartClearing()
    {
        if (Clearing is not { } clearing)
            return;
        DataUserSave user = DataUser.Instance.dataUserSave;
        // Unlike at an obstacle, a missing worker is told before missing energy.
        if (user.curWorker <= 0)
        {
            GameManager.Instance.ShowTip(Tip.NoFreeWorker);
            return;
        }
        if (user.curEnergy < clearing.EnergyCost)
        {
            Shortage.OfEnergy();
            return;
        }
        CloseOffer();
        Plant.lastActiveTime = Utils.GetTimeStamp();
        Plant.castTime = clearing.delay;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(-1, onlyData: false);
        GamingData.WorkerWorking.Send(obid, Plant.level, clearing.EnergyCost);
        DataUser.Instance.UpdateEnergy(-clearing.EnergyCost, onlyData: false, Define.CurrencyChangeType.PLANT, obid);
        HideTipBar();
        ProcessObstacleTime();
    }

    /// <summary>Ends the clearing, if this plant is meant.</summary>
    public void NoticeLastRemoveObstacleTime(int objectIndex)
    {
        if (objectIndex != data.objectIndex || Plant.lastActiveTime <= 0)
            return;
        HideWork();
        data.loots = PieceManager.Instance.GetRemoveObstacleLoots(Rule?.Obstacle ?? "", PieceManager.AnyLevel, isLast: false) ?? [];
        Plant.lastActiveTime = 0;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        EventDefine.USE_WORKER.Send();
        ShowTipBar();
        OpenLootsTips();
    }

    /// <summary>Shows a clearing that runs, or ends one whose time is up.</summary>
    public void ProcessObstacleTime()
    {
        if (Plant.lastActiveTime > 0 && _work is null)
            _work = PieceWork.Begin(this, Plant.lastActiveTime, Plant.castTime, () => NoticeLastRemoveObstacleTime(data.objectIndex), showsTime: true);
    }

    private void HideWork()
    {
        _work?.End();
        _work = null;
    }

    /// <summary>Gathers it as an ingredient; with the setting on, all that is ripe.</summary>
    private void Gather()
    {
        // The routine has no owner, because this view ends with its first step.
        if (DataSetting.Instance.GetAutoCollect())
            Routine.Run(CollectAllPlants());
        else
            GoToLarder();
    }

    /// <summary>The nearest first and one after the other, so that the player sees them go.</summary>
    private IEnumerator<Wait> CollectAllPlants()
    {
        GridCell centre = Tile.Cell;
        List<UIPlant> ripe =
        [
            .. Board.GetAllPlantPieces().OfType<UIPlant>().Where(plant => plant.Plant.level == Plant.Ripe)
                .OrderBy(plant => BoardTiles<UIGrass>.Distance(plant.Tile.Cell, centre)),
        ];
        foreach (UIPlant plant in ripe.Where(plant => plant != null))
        {
            plant.GoToLarder();
            yield return Wait.Seconds(SecondsBetweenFruits);
        }
    }

    private void GoToLarder()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null || tile.Locked)
            return;
        Plant plant = Plant;
        EffectPool.Instance.PlayEffect("effects_harvestglow", Transform.Position);
        AudioManager.PlaySound("harvest");
        GameManager.Instance.PlayPlantAnimate(UIControl.GameToUiPosition(FootPlace), 1, plant.obid);
        FastRemoveClickAnimate();
        DataUser.Instance.UpdateOrderPrices(plant.obid, 1);
        EventDefine.COLLECTION_REWARDED.Send(plant);
    }
}
