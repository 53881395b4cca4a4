/*
 * Takes a codex tab through its states, while subclasses name the tab, its chains and, if need be,
 * their own records. Open loads the player, empties the collection, lets Begin find the first
 * pieces and shows the page. Each later step finds more through FindAll and opens the window anew.
 * The order matters: the half full page leaves gifts, one is paid by a click, and the full page
 * takes the rest.
 */
namespace Quillmere.Demos;

/// <summary>One page of the codex: nearly empty, half full with gifts, and full.</summary>
public abstract class CodexPageDemo : WindowDemo
{
    protected abstract string Tab { get; }

    protected abstract IReadOnlyList<CollectionObject> Chains { get; }

    protected virtual ICodexRecords Records => DataCollection.Instance;

    protected override void Open()
    {
        DemoPlayer.Load();
        Forget();
        Begin();
        Show();
    }

    protected override void Steps()
    {
        Step("is half full", () =>
        {
            FindHalf();
            Reopen();
            Assert.That(Stage.Find<CodexTab>(Tab).HasRedPoint);
        });
        Step("pays a gift", () =>
        {
            int coins = DataUser.Instance.dataUserSave.coin;
            // The first piece with an unpaid gift is clicked by its id. If FindHalf left none,
            // First throws.
            Stage.Click($"{Chains.SelectMany(chain => chain.Icons).First(Records.HasGift)}/Gift");
            Assert.That(DataUser.Instance.dataUserSave.coin, Is.GreaterThan(coins));
        });
        Step("is full", () =>
        {
            // With no gifts held back every found piece is paid, so the red point has to go out.
            FindAll(Chains.SelectMany(chain => chain.Icons), gifts: 0);
            Reopen();
            Assert.That(Stage.Find<CodexTab>(Tab).HasRedPoint, Is.False);
        });
        // The scroll view is named like the tab without its ending: ChestToggle gives Chest.
        Step("is scrolled to its end", () => Stage.Scroll(-60, Tab.Replace("Toggle", "", StringComparison.Ordinal)));
    }

    /// <summary>What is found before the first look.</summary>
    protected virtual void Begin() => FindAll(Chains[0].Icons.Take(1), gifts: 0);

    protected virtual void FindHalf()
    {
        // Both halves are rounded so that something is found: five chains give three, and a chain
        // of four icons gives three pieces, of which the last two keep their gifts.
        foreach (CollectionObject chain in Chains.Take((Chains.Count + 1) / 2))
            FindAll(chain.Icons.Take((chain.Icons.Count / 2) + 1), gifts: 2);
    }

    protected virtual void Find(string obid) => DataCollection.Instance.Note(Unplaced(obid));

    /// <summary>The last ones keep their gifts.</summary>
    protected void FindAll(IEnumerable<string> pieces, int gifts)
    {
        List<string> all = [.. pieces];
        all.ForEach(Find);
        // Three pieces with two gifts pay only the first; one piece with two gifts pays nothing.
        foreach (string obid in all.SkipLast(gifts).Where(Records.HasGift))
            Records.UpdateRewardState(obid);
    }

    private static void Forget()
    {
        // The empty save is written before Init, so that no finds of an earlier demo are left.
        GameSaveData.Instance.Save(DataCollection.DataSaveName, new DataCollectionSave());
        DataCollection.Instance.Init();
    }

    private void Reopen()
    {
        Stage.Click("CloseBtn");
        Stage.Run(0.6f);
        Show();
    }

    private void Show()
    {
        // The window opens at the buildings, and the tab is then clicked as a player would.
        UICollectionLogic.Create(isBuilding: true);
        Stage.Run(0.5f);
        Stage.Click(Tab);
        Stage.Run(0.6f);
    }
}
