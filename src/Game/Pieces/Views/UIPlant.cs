using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// A plant. Fully grown it bears, grows again, and withers after its last harvest, until a worker clears it away. What it bears is
/// gathered as ingredients for orders.
/// </summary>
public sealed class UIPlant : UIPiece
{
    private const int Bearing = 4;
    private const int Ripe = 5;
    private const int FirstApples = 6;
    private const float SecondsBetweenFruits = 0.1f;

    private PieceWork? _work;
    private Routine? _growing;
    private SceneObject? _glitter;

    public Plant Plant => (Plant)data;

    private bool IsWithered => Plant.level == Bearing && Plant.curLimit <= 0;

    private ObstacleConfig? Clearing => PieceManager.Instance.GetObstacleConfig(Rule?.Obstacle ?? "");

    private PiecesReproductionObject? Rule => PiecesReproductionManager.Instance.GetReproductionObject(obid);

    /// <summary>Of a whole life.</summary>
    public int Harvests => Rule?.Limit ?? 0;

    /// <summary>Until it bears again.</summary>
    public int SecondsLeft => Math.Clamp(Utils.SecondsUntil(Plant.startCollectTime + Plant.castTime), 0, Plant.castTime);

    public override void Init()
    {
        // Nobody has taken anything yet; what waits already stays as it is.
        if (Rule is { } rule && Plant.level == Bearing && Plant.curLimit == rule.Limit && data.loots.Count == 0 && Plant.startCollectTime == 0)
        {
            Bear();
            UIMap.Save(this);
        }
        base.Init();
        Listen(EventDefine.LAST_REMOVE_OBSTACLE_TIME, index =>
        {
            if (index == data.objectIndex)
                EndClearing();
        });
        if (Plant.lastActiveTime > 0)
            ShowWork();
        GoOnGrowing();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        Parts.ShowFences(isWhole: Plant.level == Bearing && !IsWithered, isRuined: IsWithered);
        if (Plant.level != Bearing)
            return;
        if (IsWithered)
            Parts.uiImage.Sprite = SpritesManager.Instance.GetOBPlantSprite(Rule?.Obstacle ?? obid) ?? Parts.uiImage.Sprite;
        else if (Plant.startCollectTime > 0)
            Parts.uiImage.Sprite = Engine.Assets.Sprites.Find($"{obid}_lock") ?? Parts.uiImage.Sprite;
    }

    public override void ShowIdle()
    {
        if (Plant.level == Ripe)
            PlayIdle("effects_building_harvesttips1");
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (Plant.level == Ripe)
            Gather();
        else if (_work is not null)
            _work.Tap();
        else if (data.loots.Count > 0)
            GiveLoot();
        else if (IsWithered)
            OfferClearing();
        else if (Plant.startCollectTime > 0 && SecondsLeft == 0)
            BearAgain();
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
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        _work?.Hide();
    }

    public override void EndDrag()
    {
        base.EndDrag();
        _work?.Show();
    }

    protected override void OnDestroy()
    {
        HideWork();
        ShowGrowing(false);
        base.OnDestroy();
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

    private void GiveLoot()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null)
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
            Plant.curLimit--;
            Plant.startCollectTime = Plant.curLimit > 0 ? Utils.GetTimeStamp() : 0;
            Plant.castTime = Rule?.Delay ?? 0;
            UIMap.Save(this);
            UpdateView();
            GoOnGrowing();
        }
        if (reward is not null)
            GameManager.Instance.PlayCurrencyAnimate(Define.ToCurrency(reward.Currency), reward.Amount, place, Define.CurrencyChangeType.PIECE);
    }

    private void GoOnGrowing()
    {
        _growing?.Stop();
        bool grows = Plant.level == Bearing && Plant.curLimit > 0 && Plant.startCollectTime > 0;
        ShowGrowing(grows);
        if (grows)
            _growing = Run(Grow());
    }

    private IEnumerator<Wait> Grow()
    {
        while (SecondsLeft > 0)
            yield return Wait.RealSeconds(Math.Min(1, SecondsLeft));
        BearAgain();
    }

    /// <summary>The wait is over, or was paid for.</summary>
    public void BearAgain()
    {
        if (Plant.startCollectTime <= 0)
            return;
        Plant.startCollectTime = 0;
        Plant.castTime = 0;
        Bear();
        UIMap.Save(this);
        ShowGrowing(false);
        UpdateView();
        OpenLootsTips();
    }

    private void ShowGrowing(bool isGrowing)
    {
        const string Effect = "effects_glowthtips01";
        if (isGrowing && _glitter == null)
        {
            _glitter = EffectPool.Instance.PlayLoopEffect(Effect, new Vector2(0, BoardGrid.Foot), Transform);
        }
        else if (!isGrowing && _glitter != null)
        {
            EffectPool.Instance.PushLoopEffect(Effect, _glitter);
            _glitter = null;
        }
    }

    private void OfferClearing()
    {
        if (Clearing is { } clearing)
            Offer(() => UIRemoveTipsLogic.Create(this, clearing));
    }

    /// <summary>A worker clears it away for energy.</summary>
    public void StartClearing()
    {
        if (Clearing is not { } clearing)
            return;
        DataUserSave user = DataUser.Instance.dataUserSave;
        // Unlike at an obstacle, a missing worker is told before missing energy.
        if (user.curWorker <= 0 || user.curEnergy < clearing.EnergyCost)
        {
            GameManager.Instance.ShowTip(user.curWorker <= 0 ? Tip.NoFreeWorker : Tip.NotEnoughEnergy);
            return;
        }
        CloseOffer();
        Plant.lastActiveTime = Utils.GetTimeStamp();
        Plant.castTime = clearing.delay;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(-1, onlyData: false);
        DataUser.Instance.UpdateEnergy(-clearing.EnergyCost, onlyData: false, Define.CurrencyChangeType.PLANT, obid);
        ShowWork();
    }

    private void EndClearing()
    {
        if (Plant.lastActiveTime <= 0)
            return;
        HideWork();
        data.loots = PieceManager.Instance.GetRemoveObstacleLoots(Rule?.Obstacle ?? "", PieceManager.AnyLevel, isLast: false) ?? [];
        Plant.lastActiveTime = 0;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        EventDefine.USE_WORKER.Send();
        OpenLootsTips();
    }

    private void ShowWork() => _work = PieceWork.Begin(this, Plant.lastActiveTime, Plant.castTime, EndClearing, showsTime: true);

    private void HideWork()
    {
        _work?.End();
        _work = null;
    }

    /// <summary>Gathers it as an ingredient; with the setting on, all that is ripe, the nearest first.</summary>
    private void Gather()
    {
        List<UIPlant> ripe = [this];
        UIGrass? here = AttachGrass;
        if (DataSetting.Instance.GetAutoCollect() && here != null)
            ripe = [.. Board.GetAllPlantPieces().OfType<UIPlant>().Where(plant => plant.Plant.level == Ripe).OrderBy(plant => BoardTiles<UIGrass>.Distance(plant.Tile.Cell, here.Cell))];
        Board.GatherAll(ripe, SecondsBetweenFruits);
    }

    internal void GoToLarder()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null || tile.Locked)
            return;
        Plant plant = Plant;
        EffectPool.Instance.PlayEffect("effects_harvestglow", Transform.Position);
        AudioManager.PlaySound("harvest");
        FastRemoveClickAnimate();
        DataUser.Instance.UpdateOrderPrices(plant.obid, 1);
        EventDefine.COLLECTION_REWARDED.Send(plant);
    }
}
