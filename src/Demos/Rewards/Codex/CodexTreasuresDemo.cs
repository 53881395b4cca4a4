namespace Quillmere.Demos;

/// <summary>The currencies in the codex, with what they are worth.</summary>
public sealed class CodexTreasuresDemo : CodexPageDemo
{
    protected override string Tab => "CoinToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetCurrencyList();
}
