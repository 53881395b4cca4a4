/*
 * Drives the codex window by clicks, drags and the wheel, and checks its tabs, gifts, friend cards
 * and scrolling. SetUp takes all gifts that are open at the start, so a test sees only those it
 * makes itself: Find notes a piece and leaves its gift open, Know also takes the gift. Open,
 * Choose and Close let enough time pass for the window to come to rest; tests about haste click
 * without waiting. The codex, the player's coins and the current island are shared through
 * singletons, while the window's parts are looked up anew by name.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Game.Tests.Boot;
using Quillmere;

namespace Game.Tests.Rewards;

public sealed class CodexWindowTests
{
    /// <summary>
    /// With this as the current land the codex shows the tabs of an event island.
    /// </summary>
    private const string Holm = "TutorialIsland_event";

    /// <summary>
    /// Page names; with "Toggle" appended each is the name of its tab.
    /// </summary>
    private static readonly string[] Pages = ["Chracter", "Building", "Material", "Resources", "Chest", "Coin", "Special"];

    private BoardStage _game = null!;

    private static DataCollection Codex => DataCollection.Instance;

    private static int Coins => DataUser.Instance.dataUserSave.coin;

    /// <summary>
    /// A deferred query: a filter such as HasGift on top of it is applied when it is read, so the
    /// moment of reading matters.
    /// </summary>
    private static IEnumerable<string> Everything => CollectionManager.Instance.MainChains.SelectMany(chain => chain.Icons);

    private Stage Stage => _game.Stage;

    private IEnumerable<string> RedTabs => Stage.All<CodexTab>().Where(tab => tab.HasRedPoint).Select(tab => tab.Name);

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        Know(Everything.Where(Codex.HasGift));
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void A_red_point_leads_to_the_gift_and_two_quick_taps_pay_once()
    {
        Find("F3", "SN_A1");
        Open();
        Assert.That(RedTabs, Is.EqualTo(new[] { "BuildingToggle", "SpecialToggle" }));
        Assert.That(Reports.Last("collection_open"), Does.Contain("\"new_item\":1"), "gifts of feasts are not counted");

        Stage.Click("BuildingToggle");
        Stage.Run(0.6f);
        // A negative offset means the rows are pulled beyond their top before they glide down to
        // chain F.
        Assert.That(Offset("Building"), Is.InRange(-30, -10), "it swings back first");
        Stage.Run(0.8f);
        Assert.That(IsInView("F1") && !IsInView("E1"));

        int before = Coins;
        Stage.Click("F3/Gift");
        // The second click hits a gift that is already claimed; the coins below must have grown by
        // one gift only.
        Stage.Click("F3/Gift");
        Assert.That(RedTabs, Is.EqualTo(new[] { "SpecialToggle" }));
        // Leaves time for the gift to open, after which the item shows its icon instead.
        Stage.Run(3);
        Assert.That(Coins - before, Is.EqualTo(GiftOf("F3")));
        Assert.That(Shows("F3", "Icon") && !Shows("F3", "Gift"));
    }

    [Test]
    public void With_everything_found_every_gift_can_be_tapped_and_no_red_point_is_left()
    {
        Find([.. Everything]);
        // Must be summed up before the taps, as HasGift turns false with each claim.
        int expected = Coins + Everything.Where(Codex.HasGift).Sum(GiftOf);
        Open();
        foreach (string page in Pages)
        {
            Choose(page);
            foreach (Button gift in Stage.All<Button>().Where(button => button.Name == "Gift"))
            {
                BringIntoView(gift);
                // A real press at the place on the screen, so a gift that cannot be scrolled into
                // view stays unclaimed and fails the sums below.
                Stage.Press(Camera.Window.ToScreen(gift.Transform.Position));
                Stage.Release();
            }
        }
        Assert.That(RedTabs, Is.Empty);
        Assert.That(Codex.CollectionNotReward(), Is.False);
        Assert.That(Coins, Is.EqualTo(expected));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_gift_is_paid_although_the_window_or_the_game_ends_at_once(bool isKilled)
    {
        Find("A6");
        Open(isBuilding: true);
        int before = Coins;
        Stage.Click("A6/Gift");
        // Closes the window right after the tap; the other case kills the game without any time
        // passing.
        if (!isKilled)
            Stage.Press(Key.Escape);
        _game.Restart(isKilled);
        // Payment and taken gift are checked together, so neither may be lost without the other.
        Assert.That((Coins - before, Codex.HasGift("A6")), Is.EqualTo((GiftOf("A6"), false)));
    }

    [Test]
    public void A_drag_that_begins_on_a_gift_scrolls_and_claims_nothing()
    {
        Find("A6");
        Open(isBuilding: true);
        // The press begins on the button but moves by 60, which has to count as scrolling and not
        // as a tap.
        Stage.Drag("A6/Gift", Stage.Where("A6/Gift") + new Vector2(0, 60));
        Assert.That(Offset("Building"), Is.GreaterThan(40));
        Assert.That(Codex.HasGift("A6"));
    }

    [Test]
    public void The_wheel_ends_a_glide()
    {
        Find("M3");
        Open();
        Stage.Click("BuildingToggle");
        // The glide to M3 is still under way here. If the wheel did not end it, the page would
        // travel on far beyond the range below.
        Stage.Run(0.7f);
        Stage.Scroll(-1, "Building");
        Stage.Run(2);
        Assert.That(Offset("Building"), Is.InRange(0, 1000));
    }

    /// <summary>
    /// The index counts the building chains from zero: 0 is A, 4 is E and 12 is M.
    /// </summary>
    [TestCase(0, "A1")]
    [TestCase(4, "E1")]
    [TestCase(12, "MM")]
    public void It_opens_at_a_castles_chain_and_stays_there(int index, string seen)
    {
        // An open gift in another chain, which would draw the page to it if the index did not take
        // precedence.
        Find("H2");
        Open(isBuilding: true, index);
        Assert.That(IsInView(seen));
        Choose("Chest");
        Choose("Building");
        // The index holds for the first showing only; after a change of tab the gift leads again.
        Assert.That(IsInView("H2"), "the next time it glides to the gift");
        Assert.That(Stage.All<CodexChainRow>().Select(row => row.RectTransform.Size.X).Distinct().Count(), Is.EqualTo(1), "rows that were narrow for chests are wide again");
    }

    [Test]
    public void An_item_keeps_nothing_of_its_last_piece()
    {
        Know(CollectionManager.Instance.GetResourceList().SelectMany(chain => chain.Icons).Where(obid => obid != "HL2_A"));
        Find("HL2_A");
        // All chests are known now, so no item on their page may show the sign for an unknown
        // piece.
        Find([.. CollectionManager.Instance.GetChestList().SelectMany(chain => chain.Icons).Where(obid => Codex.GetCollectionById(obid) is null)]);
        Open();
        Choose("Resources");
        Assert.That(Showing("AxIcon").Take(3), Is.EqualTo(new[] { "HL2_A", "HL4_A", "HL6_A" }));
        // Starts the opening of a gift on an item that goes back to the pool when the tab changes
        // at once.
        Stage.Click("HL2_A/Gift");

        // Twice, so that every item of the pool has its turn.
        for (int i = 0; i < 2; i++)
        {
            Stage.Click("MaterialToggle");
            Assert.That(Showing("AxIcon"), Is.Empty);
            Stage.Click("ChestToggle");
        }
        Stage.Run(2);
        // The shown gifts must match the records exactly; a leftover from an item's former piece
        // would add a name.
        Assert.That(Showing("Gift"), Is.EqualTo(Stage.All<CodexItem>().Select(item => item.Name).Where(Codex.HasGift)));
        Assert.That(Showing("Unknow"), Is.Empty);
    }

    [Test]
    public void Arrows_signs_and_names_follow_the_place_in_the_chain()
    {
        Know(["PR_C4"]);
        Open(isBuilding: true);
        // None leads from the end of a line to the next.
        string[] leading = [.. Enumerable.Range(1, ChainTops.OfBuilding(Define.BuildingType.A)).Where(level => level % 6 > 0).Select(level => $"A{level}"), "B1"];
        // Six pieces fill a line, so A5 has an arrow and A6 has none. B1 at the end proves that
        // the next chain begins to count anew.
        Assert.That(Showing("ArrowIcon").Take(leading.Length), Is.EqualTo(leading));
        Assert.That(Stage.All<CodexTab>().Select(tab => tab.Name), Has.None.EqualTo("SpecialToggle"));
        Choose("Material");
        Assert.That(Showing("BasketIcon"), Is.EqualTo(new[] { "PR_C4" }));
        // The basket piece is the last of its chain, so nothing follows that an arrow could lead
        // to.
        Assert.That(Shows("PR_C4", "ArrowIcon"), Is.False);
        Choose("Coin");
        Assert.That(Stage.Text("Soft1/Name"), Is.EqualTo(Texts.Get("piece.name.Soft1")));
        // These names carry the picture of their currency and end with the amount that the piece
        // yields.
        foreach ((string obid, string icon) in new[] { ("Soft2", "img_coin"), ("Hard2", "img_diamond"), ("Mana1", "img_potion") })
            Assert.That(Stage.Text($"{obid}/Name"), Does.Contain(icon).And.EndWith($" {PieceManager.Instance.GetPieceById(obid)?.spawnResources.GetAt(0).Value}"));
    }

    [TestCase("", "", "NPC_A")]
    [TestCase("NPC_A NPC_B", "", "NPC_C")]
    [TestCase("NPC_A NPC_B", "NPC_B2", "NPC_B NPC_C")]
    [TestCase("NPC_A NPC_B", "NPC_F1", "NPC_C NPC_F")]
    public void The_next_friend_and_those_with_a_gift_show_their_strips(string home, string gift, string strips)
    {
        // Without RemoveEmptyEntries an empty argument would become one piece with an empty name.
        Know(home.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Find(gift.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Open();
        Assert.That(Stage.All<CodexFriendCard>().Where(card => Shows(card, "InfoImg")).Select(card => card.Name), Is.EqualTo(strips.Split(' ')));
        Assert.That(Stage.Text("NPC_D/DescImg/Text"), Is.EqualTo(Texts.Get("piece.description.NPC_Locked")));
        Assert.That(RedTabs.Any(), Is.EqualTo(gift.Length > 0));
    }

    [Test]
    public void A_card_turns_once_for_two_quick_taps_and_turns_back()
    {
        Know(["NPC_A1", "NPC_A"]);
        Open();
        CodexFriendCard card = Stage.Find<CodexFriendCard>("NPC_A");
        Stage.Click("NPC_A/Return");
        // Not with the pointer, under which the narrowing card pulls its button away.
        Stage.Find<Button>("NPC_A/Return").Clicked?.Invoke();
        // Two turns would bring the description back, so the strip being visible proves that the
        // second tap was ignored.
        Stage.Run(0.5f);
        Assert.That(Shows(card, "InfoImg") && !Shows(card, "DescImg"));
        Stage.Click("NPC_A/Quest");
        Stage.Run(0.5f);
        Assert.That(Shows(card, "DescImg") && !Shows(card, "InfoImg"));

        Stage.Click("NPC_A/Return");
        // Leaves the page while the card is still narrow; after coming back each face must have
        // its full size.
        Stage.Run(0.1f);
        Choose("Coin");
        Choose("Chracter");
        Assert.That(Stage.All<CodexFriendCard>().SelectMany(each => each.Transform.Children).Select(face => face.LocalScale), Is.All.EqualTo(Vector2.One), "one left in the middle of its turn");
    }

    [Test]
    public void A_strip_takes_sideways_drags_and_leaves_the_rest_to_the_page()
    {
        Know(["NPC_A", "NPC_B"]);
        Open();
        // The strip of NPC_C is open as the next friend's, and its third keepsake serves as handle
        // and as measure.
        Vector2 start = Place();
        Drag(new Vector2(-150, 0));
        Stage.Run(1);
        // A sideways drag moves the keepsake but leaves the page at exactly zero.
        Assert.That((Place().X < start.X - 100, Offset("Chracter")), Is.EqualTo((true, 0f)));
        Stage.Scroll(-1, Place());
        Stage.Run(1);
        float wheeled = Offset("Chracter");
        Assert.That(wheeled, Is.GreaterThan(50));
        // An upright drag on the strip has to move the page, though the press began in the inner
        // list.
        Drag(new Vector2(0, 150));
        Assert.That(Offset("Chracter"), Is.GreaterThan(wheeled + 100));

        // Computed at each call, because both the strip and the page move the keepsake.
        Vector2 Place() => Camera.Window.ToScreen(Stage.Find<CodexKeepsake>("NPC_C3").Transform.Position);

        void Drag(Vector2 way)
        {
            Stage.Press(Place());
            Stage.MoveTo(Place() + way);
            Stage.Release();
        }
    }

    [Test]
    public void The_last_keepsake_of_a_long_strip_is_in_view_with_its_gift()
    {
        Find("NPC_M11");
        Open(isBuilding: true);
        Choose("Chracter");
        // The click can claim only if the page and the strip have both scrolled to the far end;
        // the red point would stay otherwise.
        Stage.Click("NPC_M11/Gift");
        Assert.That(RedTabs, Is.Empty);
    }

    [Test]
    public void Twenty_quick_changes_of_tab_leave_the_right_page_and_nothing_behind()
    {
        Open();
        // Opened and closed once before counting, so what the first opening leaves for good
        // belongs to the baseline.
        Close();
        int objects = Count();
        Open();
        // No time passes between the clicks, so the changes overlap. The last is i = 19, and 19 %
        // 3 = 1 picks Building.
        for (int i = 0; i < 20; i++)
            Stage.Click(Pages[i % 3] + "Toggle");
        Stage.Run(1);
        Assert.That(Stage.All<CodexItem>().Select(item => item.Name), Is.EqualTo(CollectionManager.Instance.GetBuildingList().SelectMany(chain => chain.Icons)));
        Assert.That(Stage.All<CodexFriendCard>(), Is.Empty);
        Assert.That(Stage.Text("UICollection/Ribbon/Title"), Is.EqualTo(Texts.Get("window.codex.tab.buildings")));
        Stage.Click("ChracterToggle");
        Close();
        Assert.That(Count(), Is.EqualTo(objects));

        // Hidden objects count too, as a page left behind need not be visible.
        static int Count() => LayerManager.Instance.GetLayer(CoreUILayer.Normal).GetAll<Transform>(inactive: true).Count;
    }

    [Test]
    public void A_piece_that_no_table_knows_is_left_out_with_one_line()
    {
        using var content = new CopiedContent();
        // A77 takes the place of A2 in the chain but has no piece behind it.
        content.Change("Collections", text => text.Replace("\"A2\"", "\"A77\"", StringComparison.Ordinal));
        Stage.Restart(isKilled: false);
        content.Use();
        _game.Arrive();
        // The record names two unknown pieces, one that stands in a chain and one that stands
        // nowhere; Init then loads it in place of the current one.
        GameSaveData.Instance.Save(DataCollection.DataSaveName, new DataCollectionSave { building = [new() { obid = "A77" }, new() { obid = "Nonsense" }] });
        Codex.Init();
        List<string> lines = [];
        // Listens only from here on, so the single line must come from opening the window.
        Log.Written.Listen(line => lines.Add(line.Text));

        Open(isBuilding: true);
        // A3 follows A1 directly, without an empty place for the piece left out.
        Assert.That(Stage.All<CodexItem>().Select(item => item.Name).Take(2), Is.EqualTo(new[] { "A1", "A3" }));
        Assert.That(lines, Has.One.Contains("A77"));
        Assert.That(RedTabs.Any() || Codex.CollectionNotReward(), Is.False);
    }

    [Test]
    public void An_event_island_lists_the_chains_that_were_begun_and_claims_in_its_own_records()
    {
        var records = new IslandRecords("E99_CH2_B");
        // Has to be set before the window opens, as do the land's name and so the choice of tabs.
        CollectionManager.Instance.IslandRecords = records;
        GameManager.Instance.currentLandName = Holm;
        Open();
        Assert.That(Stage.All<CodexTab>().Select(tab => tab.Name), Is.EqualTo(new[] { "CoinToggle", "EventBuildingToggle", "EventChestToggle" }));
        Assert.That(Stage.All<CodexPage>().Single().Name, Is.EqualTo("Coin"));
        Assert.That(RedTabs, Is.EqualTo(new[] { "EventChestToggle" }));
        Choose("EventBuilding");
        // No event building is recorded, so the page shows a hint in place of chains.
        Assert.That(Stage.Text("TipContent/Text"), Is.EqualTo(Texts.Get("window.codex.event.empty")));

        Choose("EventChest");
        // Only the middle chest is recorded; that is enough to list its whole chain, with the
        // other two as unknown.
        Assert.That(Showing("Unknow"), Is.EqualTo(new[] { "E99_CH1_B", "E99_CH3_B" }));
        int before = Coins;
        Stage.Click("E99_CH2_B/Gift");
        Assert.That((Coins - before, records.HasGift("E99_CH2_B"), RedTabs.Any()), Is.EqualTo((GiftOf("E99_CH2_B"), false, false)));
        Stage.Click("CloseBtn");
        Stage.Run(1.5f);
        // The animation belongs to the gift and not to the window, so it plays on after closing
        // and is gone one second later.
        Assert.That(Wrappings(), Is.EqualTo(1), "the opened gift outlives the window");
        Stage.Run(1);
        Assert.That(Wrappings(), Is.Zero);

        int Wrappings() => Stage.All<Engine.Motion.Animator>().Count(animator => animator.Controller == "Gift");
    }

    /// <summary>
    /// Zero for a piece that no table knows.
    /// </summary>
    private static int GiftOf(string obid) => PieceManager.Instance.GetPieceById(obid)?.unlockBonus[Define.Currency.COIN] ?? 0;

    private static void Find(params string[] pieces)
    {
        // Create may give null or something that is no MergeObject; OfType drops both, so such a
        // name is passed over silently.
        foreach (MergeObject piece in pieces.Select(obid => PieceFactory.Create(obid)).OfType<MergeObject>())
            Codex.Note(piece);
    }

    /// <summary>Found, and the gifts taken.</summary>
    private static void Know(IEnumerable<string> pieces)
    {
        // Copied first, since callers pass queries that filter by the very records changed in this
        // loop.
        foreach (string obid in pieces.ToList())
        {
            Find(obid);
            Codex.UpdateCollectionReward(obid);
        }
    }

    /// <summary>
    /// False also when the part is there but one of its parents is hidden.
    /// </summary>
    private static bool Shows(Component item, string part) => item.Transform.FindBelow(part) is { Host.IsActiveInScene: true };

    /// <summary>Puts it into the middle of each list that holds it, as far as the list goes.</summary>
    private static void BringIntoView(Component item)
    {
        // Goes from the inner list outwards, as a keepsake lies in a strip that lies in a page.
        // The item's place is read anew for each list, after the inner one has moved it.
        for (Transform? at = item.Transform; at != null; at = at.Parent)
        {
            ScrollView? list = at.Host.Get<ScrollView>();
            if (list == null || list.Content == null)
                continue;
            // How far the content is larger than its view. At least one, so a list that fits does
            // not lead to a division by zero.
            Vector2 room = Vector2.Max(Vector2.One, list.Content.Size - list.RectTransform.Size);
            // Position is a share of that room: an item 200 off the middle with a room of 400
            // moves the list by 0.5.
            list.Position += (item.Transform.Position - list.Transform.Position) / room;
        }
    }

    private bool Shows(string obid, string part) => Shows(Stage.Find<CodexItem>(obid), part);

    private IEnumerable<string> Showing(string part) => Stage.All<CodexItem>().Where(item => Shows(item, part)).Select(item => item.Name);

    /// <summary>
    /// Only the middle of the item counts, and Single throws unless exactly one page exists.
    /// </summary>
    private bool IsInView(string obid) => Stage.All<CodexPage>().Single().RectTransform.Contains(Camera.Window.ToScreen(Stage.Find<CodexItem>(obid).Transform.Position));

    /// <summary>
    /// Zero at the top, growing as the page scrolls down and negative when it is pulled beyond the
    /// top.
    /// </summary>
    private float Offset(string page) => ((RectTransform)Stage.Find<CodexPage>(page).Rows).AnchoredPosition.Y;

    /// <summary>
    /// An index of -1 names no chain, which leaves the page free to go to a gift.
    /// </summary>
    private void Open(bool isBuilding = false, int index = -1)
    {
        Windows.Collection(isBuilding, index).Open();
        Stage.Run(1.5f);
    }

    private void Choose(string page)
    {
        Stage.Click(page + "Toggle");
        Stage.Run(1.5f);
    }

    private void Close()
    {
        Stage.Click("CloseBtn");
        Stage.Run(1.5f);
    }

    /// <summary>
    /// Stands for an island's records with a single found piece; any other name yields null and so
    /// counts as unknown.
    /// </summary>
    private sealed class IslandRecords(string found) : ICodexRecords
    {
        private readonly Collection _record = new() { obid = found };

        public Collection? GetCollectionById(string obid) => obid == _record.obid ? _record : null;

        public void UpdateRewardState(string obid)
        {
            _record.isRewarded = true;
            // The tabs learn of the claim by this event; without it their red points would stay.
            EventDefine.COLLECTION_REDPOINT.Send();
        }
    }
}
