using CorvellGame;

namespace Quillmere;

/// <summary>A building. The finest of a chain goes into its castle.</summary>
public sealed class UIBuilding : UISketch
{
    public Building Building => (Building)data;

    protected override bool IsGift => data.createPieceSource is CreatePieceSource.OpenChest or CreatePieceSource.OpenShip or CreatePieceSource.FireFly;

    protected override string RedWorkerReport => "build";

    public override void OpenUI()
    {
        if (data.level < data.GetMaxLevel())
            base.OpenUI();
        CheckBuildingTips();
    }

    protected override void OnActivated() => EventDefine.BUILDING_ACTIVE.Send(data);
}
