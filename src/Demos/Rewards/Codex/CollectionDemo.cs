namespace Quillmere.Demos;

/// <summary>The codex at its buildings, from tent to castle.</summary>
public sealed class CollectionDemo : CodexPageDemo
{
    protected override string Tab => "BuildingToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetBuildingList();
}
