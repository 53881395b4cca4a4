namespace Quillmere.Demos;

/// <summary>The chests of an event island in the codex.</summary>
public sealed class CodexEventChestsDemo : CodexEventDemo
{
    protected override string Tab => "EventChestToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetEventChestList(Holm);
}
