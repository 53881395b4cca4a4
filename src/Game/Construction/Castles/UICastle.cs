using Engine.Assets;

namespace Quillmere;

/// <summary>A castle, or the site on which four buildings become one.</summary>
public sealed partial class UICastle : UIConstruction
{
    private const int BuildingsOfSite = 4;

    public Castle Castle => (Castle)data;

    protected override int TableSeconds => PieceManager.Instance.GetCastleById($"{obid}_1")?.delay ?? 0;

    protected override float BubbleHeight => 216;

    protected override string RedWorkerReport => "castle";

    public bool IsIntegratedCastle() => !Castle.isBase;

    /// <summary>It takes this building if it is dropped here now.</summary>
    public bool CanTake(Building building) =>
        building.isBuildingActive && building.objType == Castle.objType && Castle.isBase && !IsUnderConstruction
        && building.level == building.GetMaxLevel() && Castle.buildingIndexs.Count < BuildingsOfSite;

    /// <summary>Takes a building that <see cref="CanTake"/> allows. The caller removes it from the board in the same frame.</summary>
    public bool Take(Building building)
    {
        EatBuilding();
        return true;
    }

    public void EatBuilding()
    {
        Castle.AddBuilding(Castle.buildingIndexs.Count);
        UIMap.Save(this);
        UpdateView();
    }

    public override void UpdateView() =>
        ShowPicture(Castle.isBase ? Sprites.Get($"{obid}_site_{Castle.buildingIndexs.Count}") : SpritesManager.Instance.GetSpriteById(obid));

    public override bool IsUseRedWorker() => !isUseRedWorking && Castle.isBase && (IsUnderConstruction || Castle.buildingIndexs.Count >= BuildingsOfSite);

    public override int GetNeedBuildingTime() => 0;

    protected override void OnJobFinishing() => Castle.isBase = false;

    protected override void OnJobFinished() => UpdateView();
}
