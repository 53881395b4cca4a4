using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The gate of a built castle: it is opened for energy, hands out its loot, and then stays shut for hours.</content>
public sealed partial class UICastle
{
    private const int LongestWaitOfRedWorker = 3600;
    private const float SecondsUntilLootBubble = 2;
    private const float SecondsUntilRedWorkerOpens = 1.3f;

    private static readonly Vector2 IdleEffectPlace = new(0, 105);

    private SceneObject? _motes;
    private SceneObject? _smoke;
    private Routine? _waitEnd;

    /// <summary>Neither loot nor a wait is in the way. <see cref="ShowSigns"/> shows it.</summary>
    private bool CanOpenGate => IsIntegratedCastle() && data.loots.Count == 0 && SecondsOfWait == 0;

    /// <summary>The gate's wait is in its last hour.</summary>
    private bool CanRedWorkerShortenWait => SecondsOfWait is > 0 and <= LongestWaitOfRedWorker;

    private int SecondsOfWait => Castle.isBase ? 0 : GateRules.SecondsLeft(Castle);

    /// <summary>Brings the gate's wait up to date, with its effect, cloud and countdown. Runs after every <see cref="UpdateView"/>, for a site too.</summary>
    public void ProcessUnearthTime()
    {
        if (Castle.isBase)
            return;
        int left = SecondsOfWait;
        _waitEnd?.Stop();
        _waitEnd = left > 0 ? After(left, EndWait) : null;
        ShowLoop(ref _motes, "effects_buildcastle_idle", left == 0, Transform, IdleEffectPlace);
        ShowLoop(ref _smoke, "effects_buildcastle_idle2", left > 0, Transform, IdleEffectPlace);
        ShowDust(left > 0);
        ShowWaitTimeUI();
        UpdateFlag();
    }

    public override int GetNeedBuildingTime() => IsInReach ? SecondsOfWait : 0;

    public void CastleCollectWaitTimeFinished()
    {
        Castle.startUnearthTime = 0;
        UIMap.Save(this);
    }

    /// <summary>Opens the gate; the caller has taken the energy. Loot and currencies are saved in this frame.</summary>
    public void StartCastleCollect()
    {
        PiecesMakingObject rule = GateRules.Rule(Castle);
        data.loots = GateRules.RollLoot(rule);
        Castle.startUnearthTime = 0;
        UIMap.Save(this);
        GameManager.Instance.PayAll(CurrencyObject.ToMap(rule.StepRewards), Over(BoardGrid.MiddleOfFour), Define.CurrencyChangeType.PIECE);
        EventDefine.USE_MONUMENT.Send(Castle);
        UnearthAnimate();
        LeadCameraHere();
        // Without loot there is no last piece that would begin the wait.
        if (data.loots.Count == 0)
            StartUnearth();
        RefreshData();
        After(SecondsUntilLootBubble, () =>
        {
            Parts.uiHighlight.Active = _isPreviewing;
            if (!ShowsLoot)
                OpenLootsTips();
        });
    }

    public void UnearthAnimate()
    {
        Parts.uiHighlight.Active = true;
        Play("effects_building_harvesttips2");
        EffectPool.Instance.PlayEffect("effects_building_harvestsmoke", new Vector2(0, 45), Transform, isPool: true);
        AudioManager.PlaySound("BoxOpen");
    }

    /// <summary>Drops as much of the loot as finds room. The wait begins with the last piece.</summary>
    public override void CheckLoot()
    {
        if (data.loots.Count == 0)
            return;
        data.loots = GameManager.Instance.LooksDrop(Tile, data.loots);
        UIMap.Save(this);
        OpenLootsTips();
        if (data.loots.Count == 0)
            StartUnearth();
    }

    public void StartUnearth()
    {
        Castle.startUnearthTime = Utils.GetTimeStamp();
        UIMap.Save(this);
        RefreshData();
    }

    protected override int BeginRedWork() => Castle.isBase ? base.BeginRedWork() : SecondsOfWait;

    protected override void Shorten(int seconds)
    {
        if (Castle.isBase)
        {
            base.Shorten(seconds);
            return;
        }
        // From what is left and not from the start, which lies ahead if the clock has gone back.
        Castle.startUnearthTime = Utils.GetTimeStamp() + SecondsOfWait - seconds - GateRules.Rule(Castle).Delay;
        _waitEnd?.Stop();
        _waitEnd = After(SecondsOfWait > SecondsOfRedWork ? SecondsOfWait : Math.Min(SecondsOfWait, SecondsUntilRedWorkerOpens), EndWait);
    }

    /// <summary>A tap on a built castle that holds no loot.</summary>
    private void TapGate()
    {
        bool isCollect = SecondsOfWait == 0;
        if (isCollect)
            EndWait();
        Windows.CastleWaitCollect(isCollect ? null : EndWait, StartCastleCollect, Castle, isCollect).Open();
    }

    /// <summary>The countdown of the gate's wait, if one runs.</summary>
    private void ShowWaitTimeUI()
    {
        if (SecondsOfWait is > 0 and int left)
            ShowCountdown(left, EndWait);
        else
            HideBuildingTimeUI();
    }

    private void EndWait()
    {
        if (AttachGrass == null || Castle.startUnearthTime <= 0)
            return;
        CastleCollectWaitTimeFinished();
        RefreshData();
    }

    /// <summary>Gives back its looping effects.</summary>
    private void DestoryGate()
    {
        ShowLoop(ref _motes, "effects_buildcastle_idle", isShown: false, Transform);
        ShowLoop(ref _smoke, "effects_buildcastle_idle2", isShown: false, Transform);
    }
}
