namespace Quillmere;

/// <summary>An event island whose row names its effect and its sea.</summary>
public sealed class TutorialIsland_event : LandBase
{
    protected override void Decorate()
    {
        ActivityModel island = GameManager.Instance.GetCurrentActivityModel();
        Decorate(island.EffectPrefab, island.OceanPrefab);
    }
}
