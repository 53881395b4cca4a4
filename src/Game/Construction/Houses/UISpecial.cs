namespace Quillmere;

/// <summary>An animal of the seasons. It is built like a building, but no quest counts it as one.</summary>
public sealed class UISpecial : UISketch
{
    protected override bool IsGift => data.createPieceSource is CreatePieceSource.OpenChest or CreatePieceSource.OpenShip;

    protected override string RedWorkerReport => "special";

    public override void OpenUI()
    {
        base.OpenUI();
        CheckBuildingTips();
    }
}
