namespace Quillmere.Demos;

/// <summary>The pieces of the seasons in the codex.</summary>
public sealed class CodexFeastsDemo : CodexPageDemo
{
    protected override string Tab => "SpecialToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetSpecialList();
}
