namespace Quillmere.Demos;

/// <summary>The buildings of an event island in the codex.</summary>
public sealed class CodexFlowersDemo : CodexEventDemo
{
    protected override string Tab => "EventBuildingToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetEventBuildingList(Holm);
}
