using Engine.UI;

namespace Quillmere;

/// <summary>An event island whose row names its effect and its sea.</summary>
public sealed class TutorialIsland_event : LandBase
{
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ActivityModel island = GameManager.Instance.GetCurrentActivityModel();
        if (!string.IsNullOrWhiteSpace(island.OceanPrefab))
            Templates.Make(island.OceanPrefab, Host).Transform.ToFirst();
        if (!string.IsNullOrWhiteSpace(island.EffectPrefab))
            Templates.Make(island.EffectPrefab, UIControl.Shown.uiEffect.Host);
    }
}
