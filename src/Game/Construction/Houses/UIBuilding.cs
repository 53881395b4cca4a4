using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>A building. The finest of a chain goes into its castle.</summary>
public sealed class UIBuilding : UISketch
{
    private const float SecondsBeforeArrow = 0.5f;

    private bool _hasShownArrow;

    /// <summary>The built castle of its chain, for as long as this one is dragged.</summary>
    private UICastle? _buildingM;

    public Building Building => (Building)data;

    protected override bool IsGift => data.createPieceSource is CreatePieceSource.OpenChest or CreatePieceSource.OpenShip or CreatePieceSource.FireFly;

    protected override string RedWorkerReport => "build";

    protected override bool IsWantedByRush => !IsActive && RushManager.Instance.IsActiveGnome();

    private bool IsFinest => IsActive && data.level == data.GetMaxLevel();

    private string CastleObid => Castle.GetObid(Building.objType);

    public override void SetHSV()
    {
        base.SetHSV();
        ShowStarEffect();
        if (!IsActive || !IsInReach)
            return;
        ShowHarvest();
        ShowArrowDelay(1);
    }

    public override void ShowIdle() => ShowHarvest();

    /// <summary>The finest of a chain stirs, because a castle wants it.</summary>
    public void ShowHarvest()
    {
        if (IsFinest)
            PlayIdle("effects_building_harvesttips1");
    }

    /// <summary>The finest of the first chain points itself out, once and without a limit, while the first site has room for it.</summary>
    public override void ShowArrowDelay(float delay)
    {
        if (_hasShownArrow || !IsFinest || Building.objType != Define.BuildingType.A)
            return;
        After(SecondsBeforeArrow, () =>
        {
            if (_hasShownArrow || !IsInReach || Board.GetCastleAM() is not UICastle { NeedsBuildings: true })
                return;
            _hasShownArrow = true;
            base.ShowArrowDelay(-1);
        });
    }

    public override void ShowBaseDelay(float delay)
    {
        Utils.DebugLog($"是否激活：{IsActive}");
        base.ShowBaseDelay(delay);
    }

    public override void OpenUI()
    {
        if (data.level < data.GetMaxLevel())
            base.OpenUI();
        CheckBuildingTips();
    }

    public override void CheckBuildingTips()
    {
        if (IsFinest)
            GoToSite();
        else
            base.CheckBuildingTips();
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        // A building that is only pushed aside asks nothing of its castle.
        if (Board.currentPiece != this || Board.GetCastleById(CastleObid) is not UICastle castle || !castle.IsIntegratedCastle())
            return;
        _buildingM = castle;
        castle.ShowPreview(true);
    }

    public override void EndDrag()
    {
        base.EndDrag();
        ShowHarvest();
        OnEndCastleAni();
    }

    /// <summary>Ends what its castle shows while it is dragged.</summary>
    public void OnEndCastleAni()
    {
        if (_buildingM != null)
            _buildingM.ShowPreview(false);
        _buildingM = null;
    }

    public override void Destory()
    {
        OnEndCastleAni();
        base.Destory();
    }

    protected override void OnActivated() => EventDefine.BUILDING_ACTIVE.Send(data);

    /// <summary>A tap sends it only to a site; to a castle it has to be dragged.</summary>
    private void GoToSite()
    {
        foreach (UICastle castle in Board.GetAllPiecesByObid(CastleObid).OfType<UICastle>())
        {
            if (castle.NeedsBuildings)
            {
                FlyTo(castle);
                return;
            }
            if (castle.IsIntegratedCastle() || castle.IsUnderConstruction)
                GameManager.Instance.ShowTipByKey("tips.maxlevel.buliding");
        }
    }

    /// <summary>The site has it and the board has lost it in this frame. Only its picture flies.</summary>
    private void FlyTo(UICastle site)
    {
        Board.CameraMoveToPiece(site);
        Vector2 plot = site.ExpectBuilding();
        Tile.RemovePieceTo(plot, () =>
        {
            if (site != null)
                site.ShowArrival();
        });
    }
}
