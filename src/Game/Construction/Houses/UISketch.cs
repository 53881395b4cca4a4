using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// A piece of a chain of which a merge leaves only a sketch, until a worker has built it. Then it pays, can be merged and gets
/// into the collection.
/// </summary>
public abstract class UISketch : UIConstruction
{
    /// <summary>It has been built.</summary>
    public bool IsActive => Sketch.isBuildingActive;

    protected override int TableSeconds => PieceManager.Instance.GetPieceById(obid)?.delay ?? 0;

    protected override float BubbleHeight => 140;

    /// <summary>It came in a way that spares it the building.</summary>
    protected abstract bool IsGift { get; }

    private Sketch Sketch => (Sketch)data;

    public override void Init()
    {
        base.Init();
        // What stands in the fog becomes ready when the player finds it, so that his quests count it then.
        bool isHidden = AttachGrass is { FogStatus: not TileFog.None };
        if (!IsActive && !IsUnderConstruction && !isHidden && (IsGift || TableSeconds <= 0))
            Activate(pays: !IsGift && data is { newCreatePiece: true, createPieceSource: not CreatePieceSource.CutObstacle });
        SetHSV();
        ShowBuildingTimeUI();
    }

    /// <summary>What stood in the fog, and what falls from somewhere, is ready at once.</summary>
    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        // A firefly's gifts are ready already, and a worker has to build whatever else it brings.
        if (!IsActive && !IsUnderConstruction && data.createPieceSource != CreatePieceSource.FireFly)
            Activate(pays: false);
    }

    public override void MergeOperation()
    {
        base.MergeOperation();
        UpdateFlag();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        SetHSV();
    }

    public override void UpdateView() => SetHSV();

    public override void ShowMaxHightEffect() => ShineIf(IsActive && data.level == data.GetMaxLevel());

    public override void ActualUnlockPiece()
    {
        if (IsActive)
            base.ActualUnlockPiece();
    }

    /// <summary>Shows the whole drawing, over which the colours will grow, or the piece itself.</summary>
    public virtual void SetHSV()
    {
        // In the fog and on enclosed tiles one sees the whole piece, because it will be one.
        bool isSketch = !IsActive && IsInReach;
        ShowPicture(SpritesManager.Instance.GetSpriteById(obid), isSketch ? Sprites.Find(obid + "_sketch") : null);
        ShowRedPoint(isSketch && !IsUnderConstruction, new Vector2(19, 30));
        ShowMaxHightEffect();
    }

    /// <summary>Offers what can be done with it.</summary>
    public virtual void CheckBuildingTips()
    {
        if (IsUnderConstruction)
            TapRunningJob();
        else if (!IsActive && !IsOffering)
            Offer(MakeBuildBubble);
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        HideArrowDelay();
        EmptyAnimate();
    }

    public override void CloseOperation() => HideBuildingUI();

    public int GetBuildingTimeDelay() => CalTimeRemainingBuilding();

    /// <summary>Moves the start of the running job by so many seconds, and finishes the job if no time is left then.</summary>
    public void UpdateBuildingTime(int delay)
    {
        if (!IsUnderConstruction)
            return;
        ((IBuiltByWorker)data).startBuildingTime += delay;
        UIMap.Save(this);
        ShowBuildingTimeUI();
    }

    public override bool IsUseRedWorker() => !IsActive && !isUseRedWorking;

    public override int GetNeedBuildingTime()
    {
        if (IsActive || IsUnderConstruction || !IsInReach)
            return 0;
        if (PieceManager.Instance.GetPieceById(obid) is null)
            Log.Error($"UIBuilding obid = {obid}, userLevel = {LevelManager.Instance.currentLevel}, areaCount = {DataMap.Instance.GetClearedAreaCount()}");
        return Math.Max(0, TableSeconds);
    }

    /// <summary>It has become the real thing, by work or without.</summary>
    protected virtual void OnActivated()
    {
    }

    protected override void OnJobFinishing() => Sketch.isBuildingActive = true;

    protected override void OnJobFinished()
    {
        EventDefine.USE_WORKER.Send();
        Activate(pays: true);
        NewAnimate(isFly: false);
        AudioManager.PlaySound("build_done");
    }

    private void Activate(bool pays)
    {
        Sketch.isBuildingActive = true;
        UIMap.Save(this);
        if (pays)
            PieceManager.Instance.UpdateMergeRewards([data], Tile);
        HideRedWorkerFlag();
        UpdateView();
        ActualUnlockPiece();
        OnActivated();
    }
}
