using Engine;

namespace Quillmere;

/// <summary>A dish. A tap spills what its recipe promises.</summary>
public sealed class UIFood : UIPiece
{
    public override void Init()
    {
        if (data.loots.Count == 0)
            Fill();
        base.Init();
    }

    /// <summary>It shows by its looks that something waits.</summary>
    public override void OpenLootsTips() => Play("effects_building_harvesttips1");

    public override void OpenUI()
    {
        UIGrass? tile = AttachGrass;
        // One without a recipe waits for a game that knows it.
        if (tile == null || data.loots.Count == 0)
            return;
        data.loots = GameManager.Instance.LooksDrop(tile, data.loots);
        if (data.loots.Count > 0)
        {
            UIMap.Save(this);
            Play("effects_building_click2");
            return;
        }
        EffectPool.Instance.PlayEffect("effects_harvestglow", Transform.Position);
        tile.RemovePiece(destroy: true);
    }

    private void Fill()
    {
        if (GameOrderManager.Instance.GetGameOrder(obid) is not { } recipe)
        {
            Log.Warn($"Nobody knows what is in the dish \"{obid}\". It stays as it is.");
            return;
        }
        data.loots = new OrderedDictionary<string, int>(recipe.rewards);
        UIMap.Save(this);
    }
}
