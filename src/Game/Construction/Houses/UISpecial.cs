using Engine;

namespace Quillmere;

/// <summary>An animal of the seasons. It is built like a building, but no quest counts it as one.</summary>
public sealed class UISpecial : UISketch
{
    private const string SunMark = "effects_season_sun";
    private const float SunHeight = 50;

    private SceneObject? _sunMark;

    /// <summary>It is built and does not belong to the running season, so the player may give it away for tokens.</summary>
    public bool CanBeTraded => IsActive && ((Special)data).objType.ToString() != DataSeason.Instance.Letter;

    protected override bool IsGift => data.createPieceSource is CreatePieceSource.OpenChest or CreatePieceSource.OpenShip;

    protected override string RedWorkerReport => "special";

    /// <summary>A sketch shows that building it would pay tokens of the season.</summary>
    public override void ShowStarEffect() => ShowLoop(ref _sunMark, SunMark, !IsActive && IsInReach && SeasonManager.Instance.IsActiveSeason(), Transform);

    public override void HideStarEffect() => ShowLoop(ref _sunMark, SunMark, isShown: false, Transform);

    public void CreateSunTokenSprite() => SeasonManager.Instance.CreateSeasonActivitySprite(obid, Over(SunHeight));

    public override void SetHSV()
    {
        base.SetHSV();
        ShowStarEffect();
    }

    /// <summary>The token sprite of one that jumps out of something is saved at once, and shown when it has landed. A ship's loot does not jump.</summary>
    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        if (isFly && IsActive && data.createPieceSource != CreatePieceSource.OpenShip)
            SeasonManager.Instance.CreateSeasonActivitySprite(obid, Over(SunHeight), isShown: false);
    }

    public override void AfterWithJumpTo() => SeasonManager.Instance.ShowSprites();

    public override void MergeOperation()
    {
        base.MergeOperation();
        if (IsActive && data.newMergePiece)
            CreateSunTokenSprite();
    }

    public override void ActualUnlockPiece()
    {
        if (IsActive && data.IsAvailable)
            SeasonQuest.BeginWith(data);
        base.ActualUnlockPiece();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        CheckBuildingTips();
    }

    public override void CheckBuildingTips()
    {
        if (!CanBeTraded)
            base.CheckBuildingTips();
        else if (!IsOffering)
            Offer(() => UITradeTipsLogic.Create(this, Tile.PiecePlace, Trade));
    }

    /// <summary>A special asks for no arrow; <see cref="PieceView.ShowBaseDelay"/> still points at it.</summary>
    public override void ShowArrowDelay(float delay)
    {
    }

    /// <summary>The special's side of a trade: it leaves board and save in this frame, in which the caller pays the tokens.</summary>
    /// <returns>False: it stays, and nothing is to be paid.</returns>
    public bool Trade()
    {
        if (AttachGrass == null || !CanBeTraded)
            return false;
        EffectPool.Instance.PlayEffect("effects_buildEradicate_2", Transform.Position);
        RemoveClickAnimate();
        DataMap.Instance.SaveNow();
        return true;
    }

    protected override void OnJobOverdue()
    {
        SeasonManager.Instance.AddBuildingIndex(data.objectIndex);
        base.OnJobOverdue();
    }

    protected override void OnJobFinished()
    {
        base.OnJobFinished();
        CreateSunTokenSprite();
    }
}
