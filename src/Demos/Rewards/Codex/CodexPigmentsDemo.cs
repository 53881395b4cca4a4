namespace Quillmere.Demos;

/// <summary>The resources in the codex; every second one has an axe.</summary>
public sealed class CodexPigmentsDemo : CodexPageDemo
{
    protected override string Tab => "ResourcesToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetResourceList();
}
