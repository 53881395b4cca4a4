using System.Numerics;
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// A mine. A worker opens it, the player digs in it until it is used up, and then it is built anew; after some such rounds it
/// rises a level.
/// </summary>
public sealed class UIMine : UIConstruction
{
    private const float SecondsOfDig = 2;
    private const float SecondsOfArrow = 5;

    public Mine Mine => (Mine)data;

    /// <summary>From the piece's position to just over its row of stars, where bubbles and the arrow have room.</summary>
    public float FreeHeight => FigureHeight + (data.level > 0 ? RoomOfStars : 0);

    protected override int TableSeconds => Mine.BuildingSeconds;

    protected override float BubbleHeight => FreeHeight - 10;

    protected override Vector2? WorkerPlace => new Vector2(130, 60);

    protected override Vector2 FlagPlace => new(-120, 110);

    protected override string RedWorkerReport => "mine";

    private bool IsDigging => Mine.startUnearthTime > 0;

    /// <summary>It is unopened or used up, and nothing else is left to do here.</summary>
    private bool WaitsForWorker => Mine.DigsLeft == 0 && !IsUnderConstruction && !IsDigging && data.loots.Count == 0;

    public override void Init()
    {
        base.Init();
        // The end of the last run, or a trip, may have cut a dig off.
        EndUnearth();
        UpdateView();
        OpenLootsTips();
        ShowBuildingTime();
    }

    /// <summary>Shows its state. A mine that was never opened also offers that.</summary>
    public override void UpdateView()
    {
        bool isOpening = data.level == 0 && IsUnderConstruction && IsInReach;
        bool isShut = !isOpening && (Mine.DigsLeft == 0 || IsUnderConstruction);
        ShowPicture(SpritesManager.Instance.GetSpriteById(isShut ? $"{obid}_lock" : obid), isOpening ? Sprites.Find($"{obid}_sketch") : null);
        SetHSV();
        ShowLevel();
        if (data.level == 0 && IsInReach && !IsUnderConstruction && !IsOffering)
            Offer(OfferUnasked);
    }

    public override void SetGray(bool isGray)
    {
        base.SetGray(isGray);
        if (Parts.uiBase != null)
            Parts.uiBase.Active = !isGray;
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        if (isPurple)
            HideBuildingUI();
        UpdateView();
    }

    public override void OpenUI()
    {
        HideArrowDelay();
        base.OpenUI();
        if (IsDigging)
            return;
        if (data.loots.Count > 0)
            CheckLoot();
        else if (IsUnderConstruction)
            TapRunningJob();
        else if (Mine.DigsLeft > 0)
            ShowUnearth();
        else
            ShowBuild();
    }

    public void ShowBuild()
    {
        if (!IsOffering && uiLootTips == null)
            Offer(MakeBuildBubble);
    }

    public void ShowUnearth()
    {
        if (!IsOffering && uiLootTips == null)
            Offer(() => UIMineUnearthLogic.Create(Over(FreeHeight), Mine, StartMineUnearth));
    }

    /// <inheritdoc cref="UIConstruction.StartBuilding"/>
    public void StartBuidling() => StartBuilding();

    /// <inheritdoc cref="UIConstruction.ShowBuildingTimeUI"/>
    public void ShowBuildingTime() => ShowBuildingTimeUI();

    /// <summary>One dig, for which the caller pays in the same frame. Loot and currencies are saved at once; the loot shows when the worker is done.</summary>
    public void StartMineUnearth()
    {
        CloseOffer();
        if (Mine.Row is not { } row)
            return;
        data.loots = Mine.DrawLoot();
        Mine.curUnearthLoop++;
        GameManager.Instance.PayAll(CurrencyObject.ToMap(row.StepCurrencyRewards), Over(FreeHeight / 2), Define.CurrencyChangeType.PIECE);
        Mine.startUnearthTime = Utils.GetTimeStamp();
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(-1, onlyData: false);
        EventDefine.USE_MINE.Send(Mine);
        ShowWorker(WorkerPlace);
        UnearthAnimate();
        After(SecondsOfDig, EndUnearth);
    }

    public override void OpenLootsTips()
    {
        if (!IsDigging)
            base.OpenLootsTips();
    }

    public override void CheckLoot()
    {
        if (uiLootTips == null)
            return;
        data.loots = GameManager.Instance.LooksDrop(Tile, data.loots);
        UIMap.Save(this);
        OpenLootsTips();
        UpdateFlag();
    }

    public override void StopWork()
    {
        base.StopWork();
        EndUnearth();
    }

    public override void CreateTokenSprite() => RushManager.Instance.CreateGnomeActivitySprite(Mine.LevelKey, Over(TokenSprites.Height));

    public override bool IsUseRedWorker() => !isUseRedWorking && (IsUnderConstruction || WaitsForWorker);

    public override int GetNeedBuildingTime() => IsInReach && WaitsForWorker ? TableSeconds : 0;

    public void ShowLevel()
    {
        if (data.level > 0 && AttachGrass != null)
            ShowStars(UIMineLevelLogic.Create).UpdateStar(Mine);
    }

    /// <summary>A mine that waits for its first worker is pale and carries the mark.</summary>
    public void SetHSV()
    {
        bool isUnopened = data.level == 0 && !IsUnderConstruction && IsInReach;
        if (IsInReach)
            EffectOf(Parts.uiImage).HSV(isUnopened);
        ShowRedPoint(isUnopened, new Vector2(19, 40));
        if (isUnopened)
            UpdateFlag();
    }

    public void UnearthAnimate()
    {
        Parts.uiHighlight.Active = true;
        Play("effects_building_harvesttips2");
        EffectPool.Instance.PlayEffect("effects_building_harvestsmoke", Over(BoardGrid.Foot), isPool: true, duration: 3);
        AudioManager.PlaySound("dig");
    }

    public override void ShowArrowDelay(float delay)
    {
        if (IsInReach)
            PointArrow(delay, new Vector2(0, FreeHeight), degrees: 0);
    }

    protected override void OnJobStarting()
    {
        // The length is fixed before this round counts.
        base.OnJobStarting();
        if (data.level > 0)
            Mine.curLoop++;
    }

    protected override void OnJobStopping() => Mine.curLoop = Math.Max(0, Mine.curLoop - 1);

    protected override void OnJobFinishing() => Mine.FinishRound();

    protected override void OnJobFinished()
    {
        UpdateView();
        EventDefine.USE_WORKER.Send();
        EmptyAnimate();
        AudioManager.PlaySound("build_done");
        DataExtraWorker.Instance.OfferAfterMine(Mine.objType);
        ShowArrowDelay(SecondsOfArrow);
    }

    /// <summary>Every load and every drag of a red worker refreshes the mine, and neither may pull the view away to it.</summary>
    private UIBase OfferUnasked()
    {
        ClickAnimate();
        UIBase bubble = MakeBuildBubble();
        bubble.Host.Require<Bubble>().KeepsInView = false;
        return bubble;
    }

    private void EndUnearth()
    {
        if (!IsDigging)
            return;
        Mine.startUnearthTime = 0;
        UIMap.Save(this);
        DataUser.Instance.UpdateWorker(1, onlyData: false);
        EventDefine.USE_WORKER.Send();
        Parts.uiHighlight.Active = false;
        HideWorker();
        OpenLootsTips();
        UpdateView();
    }
}
