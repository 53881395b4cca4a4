namespace Quillmere;

/// <summary>A dish. A tap spills what its order promised.</summary>
public sealed class UIFood : UIPiece
{
    /// <summary>It shows by its looks that something waits.</summary>
    public override void OpenLootsTips() => Play("effects_building_harvesttips1");

    public override void OpenUI()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null)
            return;
        data.loots = GameManager.Instance.LooksDrop(tile, data.loots);
        if (data.loots.Count > 0)
            UIMap.Save(this);
        else
            tile.RemovePiece(destroy: true);
    }
}
