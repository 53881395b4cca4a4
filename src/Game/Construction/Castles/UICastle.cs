using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>A castle, or the site on which four buildings become one.</summary>
public sealed partial class UICastle : UIConstruction
{
    /// <summary>Buildings that are saved on the site while their pictures still fly there.</summary>
    private int _buildingsOnTheWay;

    public Castle Castle => (Castle)data;

    /// <summary>It is a site with room for a building.</summary>
    public bool NeedsBuildings => IsWaitingSite && Castle.buildingIndexs.Count < Castle.BuildingsOfSite;

    protected override int TableSeconds => PieceManager.Instance.GetCastleById($"{obid}_1")?.delay ?? 0;

    protected override string RedWorkerReport => "castle";

    protected override bool FlagNeedsBusyWorkers => false;

    private bool IsWaitingSite => Castle.isBase && !IsUnderConstruction;

    private bool IsFullSite => IsWaitingSite && !NeedsBuildings;

    public bool IsIntegratedCastle() => !Castle.isBase;

    public override void Init()
    {
        base.Init();
        ShowBuildingTimeUI();
        ShowCastleLevel();
        UpdateView();
    }

    /// <summary>A site takes the finest buildings of its chain, a built castle all of them.</summary>
    public bool CanTake(Building building) =>
        building.isBuildingActive && building.objType == Castle.objType
        && (IsIntegratedCastle() || (NeedsBuildings && building.level == building.GetMaxLevel()));

    /// <summary>Takes a building that <see cref="CanTake"/> allows. The caller removes it from the board in the same frame.</summary>
    public bool Take(Building building)
    {
        if (Castle.isBase)
        {
            EatBuilding();
            return true;
        }
        AudioManager.PlaySound("merge_5");
        return UpdateCastleLevel(building.obid);
    }

    public void EatBuilding()
    {
        ExpectBuilding();
        ShowArrival();
    }

    /// <summary>Saves one more building on the site. It is seen there only after <see cref="ShowArrival"/>.</summary>
    /// <returns>The place of a piece that stands on the plot which the building gets.</returns>
    public Vector2 ExpectBuilding()
    {
        int plot = Castle.buildingIndexs.Count;
        Castle.AddBuilding(plot);
        UIMap.Save(this);
        _buildingsOnTheWay++;
        // The pictures of a site fill it from the back to the front.
        return Board.Tiles.FourFrom(Tile).Select(tile => tile.PiecePlace).OrderByDescending(place => MathF.Round(place.Y)).ThenBy(place => place.X).ElementAt(plot);
    }

    /// <summary>The picture of a building that was expected has come down.</summary>
    public void ShowArrival()
    {
        _buildingsOnTheWay--;
        UpdateView();
        UpgradeAnimate();
        AudioManager.PlaySound(IsFullSite && _buildingsOnTheWay == 0 ? "merge_5" : "place");
        if (NeedsBuildings)
            return;
        // Their arrows ask for a tap that would send them here.
        foreach (UIPiece spare in Board.GetAllPiecesByObid(Castle.TopBuilding))
            spare.HideArrowDelay();
    }

    public override void ActualUnlockPiece()
    {
        if (IsIntegratedCastle())
            base.ActualUnlockPiece();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (data.loots.Count > 0)
        {
            CheckLoot();
            return;
        }
        if (IsUnderConstruction)
            Windows.CompleteNow(CalTimeRemainingBuilding(), BuildingFinished, isDay: true, this).Open();
        else if (IsFullSite)
            OfferJob();
        else if (Castle.isBase)
            Windows.CastleTips(obid).Open();
        else
            TapGate();
        HideArrowDelay();
    }

    public override void ShowBuildingTimeUI()
    {
        if (IsUnderConstruction)
            base.ShowBuildingTimeUI();
        else
            ShowWaitTimeUI();
    }

    public override bool IsUseRedWorker() =>
        !isUseRedWorking && data.loots.Count == 0 && (Castle.isBase ? !NeedsBuildings : CanRedWorkerShortenWait);

    public override void CloseOperation() => HideBuildingUI();

    /// <summary>Where it stands now, its signs may lie over others, or below them.</summary>
    public override void EndDrag()
    {
        base.EndDrag();
        ShowSigns();
    }

    public override void Destory()
    {
        DestoryGate();
        Signs.PutBack();
        base.Destory();
    }

    protected override void OnAdded()
    {
        base.OnAdded();
        Listen(EventDefine.APPLICATION_FOCUS, RefreshData);
    }

    protected override void OnJobStarting()
    {
        Castle.buildingIndexs.Clear();
        base.OnJobStarting();
    }

    protected override void OnJobStopping() => Castle.buildingIndexs.AddRange(Enumerable.Range(0, Castle.BuildingsOfSite));

    protected override void OnJobFinishing()
    {
        Castle.isBase = false;
        Castle.buildingIndexs.Clear();
    }

    protected override void OnJobFinished()
    {
        EventDefine.BUILDING_ACTIVE.Send(data);
        EventDefine.CASTLE_ACTIVE.Send();
        EventDefine.USE_WORKER.Send();
        UpdateView();
        ActualUnlockPiece();
        ShowCastleLevel();
        UpgradeAnimate();
        AudioManager.PlaySound("build_done");
        Windows.CastelUnlocked(obid).Push();
    }

    private void OfferJob()
    {
        if (IsOffering || GetCastTime() <= 0)
            return;
        Offer(MakeBuildBubble);
        Run(MakeWayForBubble());
    }
}
