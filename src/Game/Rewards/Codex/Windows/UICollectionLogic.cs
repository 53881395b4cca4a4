/*
 * Runs the codex window: it picks the bookmarks that suit the current land, opens one shortly
 * after, and fills a page whenever its bookmark is switched on. A toggle change leads to
 * OnToggleChanged, which starts Build for the page that opens and calls Clear for the one that
 * closes. Rows, cards and their small pictures come from pools that the pages share, so a page has
 * to give its own back when it closes. One routine at a time does the building, and it is stopped
 * before a page is emptied or the window closes.
 */
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>The codex: a book of all that the player can find, with a gift under each new piece.</summary>
public sealed class UICollectionLogic : UICollection
{
    private const float SecondsUntilFirstPage = 0.05f;
    /// <summary>
    /// Counted from the start of building, not from its end.
    /// </summary>
    private const float SecondsUntilGlide = 0.35f;
    private const float SecondsBetweenCards = 0.01f;
    /// <summary>
    /// With 4, cards 0 to 3 are made together and each later one gets a frame of its own.
    /// </summary>
    private const int CardsInFirstFrame = 4;

    private List<Tab> _tabs = [];
    private Routine? _building;
    /// <summary>
    /// Turns true at the first change of a known bookmark; until then the timer may still choose a
    /// page.
    /// </summary>
    private bool _wasTabOpen;

    /// <summary>It opens on the page of buildings; holds until the first page is open.</summary>
    public bool IsBuiding { get; private set; }

    /// <summary>The chain of buildings that it opens at; -1: none.</summary>
    public int Index { get; private set; }

    private static CollectionManager Chains => CollectionManager.Instance;

    private CodexPool<CodexChainRow> Rows => field ??= new("Prefabs/UI/UICollectionListItem", m_Pools, 8);

    private CodexPool<CodexItem> Items => field ??= new("Prefabs/UI/UICollectionItem", m_Pools, 35);

    private CodexPool<CodexFriendCard> Cards => field ??= new("Prefabs/UI/UICollectChracterListItem2", m_Pools, 7);

    private CodexPool<CodexKeepsake> Keepsakes => field ??= new("Prefabs/UI/UICollectChracterItem", m_Pools, 7);

    /// <param name="isBuilding">Opens the page of buildings in place of the characters'.</param>
    /// <param name="index">The chain to show there, 0 for the first castle's.</param>
    public static UICollectionLogic Create(bool isBuilding = false, int index = -1)
    {
        UICollectionLogic window = CreateUI<UICollectionLogic>(CoreUILayer.Normal);
        (window.IsBuiding, window.Index) = (isBuilding, index);
        return window;
    }

    public override void OnClose()
    {
        // The routine goes first, as it could otherwise start another glide after the pages were
        // stopped.
        _building?.Stop();
        foreach (Tab tab in _tabs)
            tab.Page.StopGlide();
        base.OnClose();
    }

    protected override void OnStart()
    {
        base.OnStart();
        var properties = new OrderedDictionary<string, object?>();
        WalletAnalytics.AddPlaceAndWallet(properties);
        properties["new_item"] = DataCollection.Instance.GetAllNotRewardCount();
        TAEvent.SendEvent(TAEvent.COLLECTION_OPEN, properties);
    }

    protected override void OnCreate()
    {
        string land = GameManager.Instance.currentLandName;
        _tabs = land == GameManager.MainLand ? MainTabs() : EventTabs(land);
        // The group holds bookmarks for more than this land, so those without a tab in the list
        // are hidden.
        foreach (Transform bookmark in m_TabGroup.Transform.Children)
            bookmark.Host.Active = _tabs.Exists(tab => tab.Bookmark.Transform == bookmark);
        foreach (Tab tab in _tabs)
            tab.Bookmark.Show(isOpen: false);

        // Where the list has no page of buildings, as on an event land, this falls back to the
        // first tab, even if buildings were asked for.
        Tab first = _tabs.Find(tab => IsBuiding && tab.Page == m_Building) ?? _tabs[0];
        m_Heading.Text = first.Title;
        // The pools are filled now, so that no frame of a page has to.
        _ = (Rows, Items, Cards, Keepsakes);
        // Making the window and building a page are too much for one frame.
        AddTimer(SecondsUntilFirstPage, _ =>
        {
            // The player may have tapped a bookmark during the wait, and that choice stands.
            if (!_wasTabOpen)
                first.Bookmark.Choose();
        });
        UpdateRedPoint();
        Listen(EventDefine.COLLECTION_REDPOINT, UpdateRedPoint);
    }

    protected override void OnToggleChanged(string name, bool isOn)
    {
        if (_tabs.Find(tab => tab.Bookmark.Name == name) is not { } tab)
            return;
        // Either direction stops the running build, so a bookmark's change to off has to come
        // before the other's change to on.
        _building?.Stop();
        tab.Bookmark.Show(isOn);
        tab.Page.Active = isOn;
        if (isOn)
        {
            m_Heading.Text = tab.Title;
            // Only the first page can start at a chain, because IsBuiding is cleared below: asked
            // for chain 3, the buildings open there once and later visits get -1.
            int startRow = IsBuiding && tab.Page == m_Building ? Index : -1;
            // The book lies still when it opens on the characters, and at a chain that was asked for.
            _building = Run(Build(tab, startRow, glides: startRow < 0 && (_wasTabOpen || tab.Page != m_Chracter)));
        }
        else
        {
            Clear(tab.Page);
        }
        (IsBuiding, _wasTabOpen) = (false, true);
    }

    /// <summary>
    /// One found piece is enough; a chain without icons never counts as begun.
    /// </summary>
    private static bool IsBegun(CollectionObject chain, ICodexRecords records) => chain.Icons.Any(obid => records.GetCollectionById(obid) is not null);

    private List<Tab> MainTabs()
    {
        DataCollection codex = DataCollection.Instance;
        List<Tab> tabs =
        [
            new(m_ChracterToggle, m_Chracter, Texts.Get("window.codex.tab.friends"), Chains.GetChracterList(), codex),
            new(m_BuildingToggle, m_Building, Texts.Get("window.codex.tab.buildings"), Chains.GetBuildingList(), codex),
            new(m_MaterialToggle, m_Material, Texts.Get("window.codex.tab.plants"), Chains.GetPlantList(), codex, Define.PieceType.PLANT),
            new(m_ResourcesToggle, m_Resources, Texts.Get("window.codex.tab.pigments"), Chains.GetResourceList(), codex, Define.PieceType.RESOURCE),
            new(m_ChestToggle, m_Chest, Texts.Get("window.codex.tab.chests"), Chains.GetChestList(), codex),
            CoinTab(),
        ];
        List<CollectionObject> special = [.. Chains.GetSpecialList().Where(CollectionManager.IsPlayed)];
        // One begun chain brings the bookmark, and its page then lists all the played ones, begun
        // or not.
        if (special.Exists(chain => IsBegun(chain, codex)))
            tabs.Add(new(m_SpecialToggle, m_Special, Texts.Get("window.codex.tab.feasts"), special, codex, Define.PieceType.CURRENCY));
        return tabs;
    }

    private List<Tab> EventTabs(string land)
    {
        ICodexRecords records = Chains.IslandRecords;
        return
        [
            CoinTab(),
            new(m_EventBuildingToggle, m_EventBuilding, Texts.Get("window.codex.tab.flowers"), Chains.GetEventBuildingList(land), records, Define.PieceType.CURRENCY, OnlyBegun: true),
            new(m_EventChestToggle, m_EventChest, Texts.Get("window.codex.tab.chests"), Chains.GetEventChestList(land), records, Define.PieceType.CURRENCY, OnlyBegun: true),
        ];
    }

    private Tab CoinTab() => new(m_CoinToggle, m_Coin, Texts.Get("window.codex.tab.treasures"), Chains.GetCurrencyList(), DataCollection.Instance, Define.PieceType.CURRENCY);

    private void UpdateRedPoint()
    {
        // Asks the chains and not the rows, so bookmarks of closed pages get their point too.
        foreach (Tab tab in _tabs)
            tab.Bookmark.HasRedPoint = tab.Chains.Any(tab.Records.HasGift);
    }

    /// <summary>Fills a page, the two long ones over several frames, and then brings a row into view.</summary>
    private IEnumerator<Wait> Build(Tab tab, int startRow, bool glides)
    {
        // Taken before the rows are made, so building uses up part of the wait: after 0.2 seconds
        // of it, 0.15 remain.
        double glideAt = Time.RealNow + SecondsUntilGlide;
        CodexPage page = tab.Page;
        // Rows are added in the order of this list, so startRow and the gift's index below both
        // count in it, not in tab.Chains.
        List<CollectionObject> chains = [.. tab.Chains.Where(chain => !tab.OnlyBegun || IsBegun(chain, tab.Records))];
        page.Begin(showsEmptyTip: chains.Count == 0);
        page.IsSeen = startRow <= 0;
        for (int i = 0; i < chains.Count; i++)
        {
            if (page == m_Chracter)
                AddCard(chains, i);
            else
                Rows.Take(page.Rows, chains[i].Id).Show(chains[i], tab.Kind, tab.Records, Items, isNarrow: page.HasPairs);
            // Buildings pause after each row and characters from the fourth card on, so ten cards
            // take seven frames; other pages are filled in one go.
            if (page == m_Building || (page == m_Chracter && i + 1 >= CardsInFirstFrame))
                yield return Wait.Frame;
        }
        // Waits until all rows exist; row 0 needs no jump.
        if (startRow > 0)
            page.JumpTo(startRow);
        page.Finish();
        if (!glides)
            yield break;

        yield return Wait.Until(() => Time.RealNow >= glideAt);
        // Searched after the wait, so a gift taken meanwhile is no longer a target. Without one
        // the page stays where it is.
        int gift = chains.FindIndex(tab.Records.HasGift);
        if (gift >= 0)
            page.SnapTo(gift);
    }

    private void AddCard(List<CollectionObject> chains, int index)
    {
        CodexFriendCard card = Cards.Take(m_Chracter.Rows, CollectionManager.CharacterOf(chains[index]));
        card.Show(chains[index], Keepsakes);
        // The delay grows with the index: 0 for the first card, 0.03 seconds for the fourth.
        card.Appear(index * SecondsBetweenCards);
    }

    private void Clear(CodexPage page)
    {
        // A glide must not go on over rows that are being taken away.
        page.StopGlide();
        // This choice has to match the one in Build, or things would go back to the wrong pool.
        // Each card or row is emptied on the way, which returns its small pictures to their own
        // pool.
        if (page == m_Chracter)
            Cards.TakeBack(page.Rows, card => card.Empty(Keepsakes));
        else
            Rows.TakeBack(page.Rows, row => row.Empty(Items));
    }

    /// <summary>A bookmark and what its page lists. With <c>OnlyBegun</c> it leaves out the chains of which nothing was found.</summary>
    private sealed record Tab(
        CodexTab Bookmark,
        CodexPage Page,
        string Title,
        IReadOnlyList<CollectionObject> Chains,
        ICodexRecords Records,
        Define.PieceType Kind = Define.PieceType.UNKNOW,
        bool OnlyBegun = false);
}
