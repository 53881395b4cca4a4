namespace Quillmere.Demos;

/// <summary>The plants in the codex; hand and basket stand behind those that bear.</summary>
public sealed class CodexPlantsDemo : CodexPageDemo
{
    protected override string Tab => "MaterialToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetPlantList();
}
