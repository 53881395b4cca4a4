/*
 * Runs the steps of CodexPageDemo on the chest tab, with the chest list as its chains.
 */
namespace Quillmere.Demos;

/// <summary>The chests in the codex.</summary>
public sealed class CodexChestsDemo : CodexPageDemo
{
    protected override string Tab => "ChestToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetChestList();
}
