/*
 * Runs the steps of CodexPageDemo on the character cards, after first turning one of them.
 */
namespace Quillmere.Demos;

/// <summary>The cards of the characters in the codex.</summary>
public sealed class CodexFriendsDemo : CodexPageDemo
{
    protected override string Tab => "ChracterToggle";

    protected override IReadOnlyList<CollectionObject> Chains => CollectionManager.Instance.GetChracterList();

    protected override void Steps()
    {
        Step("turns a card", () =>
        {
            Stage.Click("NPC_A/Return");
            Stage.Run(0.5f);
            Assert.That(Stage.Find<CodexKeepsake>("NPC_A1").Active);
        });
        base.Steps();
    }

    /// <summary>
    /// The whole first chain is found, not just one piece, before a card of it is turned.
    /// </summary>
    protected override void Begin() => FindAll(Chains[0].Icons, gifts: 0);

    protected override void FindHalf()
    {
        // Six chains are found with their gifts taken, then seven pieces of the seventh, of which
        // the last two keep theirs. Those two give the tab its red point and the next step a gift
        // to click.
        FindAll(Chains.Take(6).SelectMany(chain => chain.Icons), gifts: 0);
        FindAll(Chains[6].Icons.Take(7), gifts: 2);
    }
}
