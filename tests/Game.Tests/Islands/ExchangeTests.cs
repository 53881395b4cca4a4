/*
 * Plays the exchange of flowers for creatures on an event island and checks the board, the panel,
 * the bubble and the rule that follows. Begin builds the stage, replaces the first host's rule by
 * a known one and lays pieces in a row; a test then swaps through the panel or by calling Exchange
 * on a host. Time passes only as the stage is run, so the seconds given choose the moment that is
 * checked. The helpers read the stage through _holm, which a test must therefore set first, and
 * End disposes it.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Shop.Market;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class ExchangeTests
{
    /// <summary>
    /// Seven tiles. The host and two pieces take three, so Row.Length - 3 - free fillers leave
    /// exactly the wanted number free: 7 - 3 - 1 = 3 fillers for one free tile.
    /// </summary>
    private const string Row = ".......";
    private const string Daisy = "E99_B2";
    private const string Creature = "E_SP_TA1";

    /// <summary>
    /// Begin clears this and starts to listen as its last steps, so it holds only tips shown after
    /// the set-up.
    /// </summary>
    private readonly List<string> _tips = [];
    private HolmStage _holm = null!;

    private Stage Stage => _holm.Stage;

    private static bool IsPanelOpen => UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIChangePanelLogic);

    /// <summary>
    /// "Mine" as long as the rule from Begin stands. A swap replaces it, so another id shows that
    /// the swap has gone through.
    /// </summary>
    private static string? RuleOfBracken => DataRush.Instance.GetRuleAData()?.RuleId;

    /// <summary>
    /// Reads as "have/need"; the first number is wrapped in a colour tag while it is too small.
    /// </summary>
    private string Wish => Stage.Text("UILandExchangeTips/Box1/Number");

    /// <summary>
    /// The tabs of the panel carry a RedPoint too, below a Toggle, so only those below an
    /// ExchangeButton count here.
    /// </summary>
    private bool HasRedPoint => Stage.All<Image>().Any(image => image.Name == "RedPoint" && image.Host.GetInParents<ExchangeButton>() != null);

    private int Arrows => Stage.All<Transform>().Count(shown => shown.Name == "effects_UI_Arrowtip");

    [TearDown]
    public void End() => _holm.Dispose();

    /// <summary>
    /// A negative time means no swap: the game is cut off with the panel merely open. The other
    /// times cut it off at different points after the click.
    /// </summary>
    [Test]
    public void A_kill_leaves_either_the_flowers_or_the_creatures([Values(-1, 0, 0.2f, 0.45f, 0.7f, 0.95f, 1.15f, 1.3f, 1.7f, 2.5f)] float seconds)
    {
        Piece bracken = Begin(gives: 3, Daisy, Daisy);
        Open(bracken);
        bool isSwapped = seconds >= 0;
        if (isSwapped)
        {
            Stage.Click("BtnExchange");
            Stage.Run(seconds);
        }

        // The flush has to come before the restart, so that the restarted game finds the state of
        // this very moment.
        Preferences.Flush();
        _holm.Events.Restart();
        _holm.Stand(Row);

        // Creatures drop flowers of their own.
        int daisies = Saved.datasave.pieces.Values.Count(piece => piece.obid == Daisy && piece.objectIndex <= 3);
        // Both sides must change together. Without a swap two daisies, no creature and the old
        // rule remain; from 0 seconds on it is no daisy, three creatures and a new rule. Any
        // mixture would mean that pieces were lost or doubled.
        Assert.That((daisies, Land.GetPieceNumByObid(Creature), RuleOfBracken == "Mine"), Is.EqualTo(isSwapped ? (0, 3, false) : (2, 0, true)));
        Assert.That(Stage.All<UILandExchangeTipsLogic>(), Has.Count.EqualTo(1));
    }

    /// <summary>
    /// With one tile free, the two daisies make it three, so three creatures fit and four do not.
    /// With none free even one creature is refused, although the daisies would leave two tiles.
    /// </summary>
    [TestCase(3, 1, true, TestName = "the tiles of the flowers count as room")]
    [TestCase(4, 1, false, TestName = "one tile too few")]
    [TestCase(1, 1, true, TestName = "a swap that frees room")]
    [TestCase(1, 0, false, TestName = "a full island refuses even that")]
    public void Room(int gives, int free, bool isSwapped)
    {
        Piece bracken = Begin(gives, [Daisy, Daisy, .. Enumerable.Repeat("E99_B1", Row.Length - 3 - free)]);
        Open(bracken);

        Stage.Click("BtnExchange");

        // No time is run after the click: the counts on the board change at once, and what follows
        // is only shown.
        Assert.That((Land.GetPieceNumByObid(Daisy), Land.GetPieceNumByObid(Creature)), Is.EqualTo(isSwapped ? (0, gives) : (2, 0)));
        Assert.That(_tips, Is.EqualTo(isSwapped ? [] : new[] { MarketStage.TextOf(Tip.BoardIsFull) }));
        Stage.Run(1);
        // The panel closes even after a refusal, but the bubble goes away only after a swap.
        Assert.That((IsPanelOpen, Stage.All<UILandExchangeTipsLogic>().Count), Is.EqualTo((false, isSwapped ? 0 : 1)));
        Stage.Run(1.5f);
        Assert.That(Stage.All<Piece>(), Is.EquivalentTo(Island.Pieces), "No picture stays behind.");
        Assert.That(Wish, Does.EndWith($"/{DataRush.Instance.GetRuleAData()?.Needs[0].Amount}"));
    }

    [Test]
    public void Bubble_and_button_count_each_piece_that_comes_or_goes()
    {
        // The sketch E99_B4Fake adds nothing to the count, so the one daisy gives 1 of 2.
        Begin(gives: 2, Daisy, "E99_B4Fake");
        Assert.That((Wish, HasRedPoint, Stage.Text("EventExchange/Number")), Is.EqualTo(("<color=#fe3a5a>1</color>/2", false, "1/2")));

        Put(Daisy, 4, 0);
        Stage.Frame();
        Assert.That((Wish, HasRedPoint), Is.EqualTo(("2/2", true)));

        // The daisy stays on its tile, but under thin fog it no longer counts.
        TileAt(4, 0).SetFog(TileFog.Thin);
        Stage.Frame();
        Assert.That((Wish, HasRedPoint), Is.EqualTo(("<color=#fe3a5a>1</color>/2", false)));

        // This takes the last daisy in the open. The one under the fog is still there, so 0 also
        // proves that it is left out.
        TileAt(1, 0).RemovePiece();
        Stage.Frame();
        Assert.That(Wish, Is.EqualTo("<color=#fe3a5a>0</color>/2"));
    }

    /// <summary>
    /// The third value is the piece that must carry the arrow. With null no piece may have one and
    /// the panel must still be open; otherwise it has closed to show the board.
    /// </summary>
    [TestCase("BtnFind", "E99_OB1_A E99_B1", "E99_B1", TestName = "the nearest step of the way is shown")]
    [TestCase("Content1", "E99_OB1_A", "E99_OB1_A", TestName = "a click on the wish shows it too")]
    [TestCase("BtnFind", "Soft2", null, TestName = "without a source the panel stays")]
    [TestCase("BtnFind", "E99_B3 E99_B4Fake", "E99_B4Fake", "E99_B4", TestName = "the sketch of the wanted flower comes before a smaller flower")]
    [TestCase("BtnFind", "E99_B1 E99_B5Fake", "E99_B5Fake", "E99_B6", TestName = "and so does the sketch of a smaller one before its parts")]
    public void Show_me(string button, string pieces, string? shown, string wish = Daisy)
    {
        Piece host = Begin(gives: 2, pieces.Split(' '));
        DataRush.Instance.SetRuleAData(ExchangeRuleTests.Swap("A0", wish, Creature));
        Open(host);

        Stage.Click(button);
        Stage.Run(1);

        // SingleOrDefault also fails the test if two pieces carry an arrow at the same time.
        Assert.That((Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.obid).SingleOrDefault(), IsPanelOpen), Is.EqualTo((shown, shown is null)));
    }

    /// <summary>
    /// No daisies lie on the board, so the first host cannot swap and only the second one can light
    /// the red points.
    /// </summary>
    [TestCase(TileFog.None)]
    [TestCase(TileFog.Thin)]
    public void The_button_opens_the_second_host_when_only_she_can_swap_and_is_found(int fog)
    {
        Begin(gives: 2, "E_SP_TA2", "NPC_Q");
        DataRush.Instance.SetRuleBData(ExchangeRuleTests.Swap("B0", "E_SP_TA2", "Hard2"));
        // Fog is laid in both cases, so with None the host is found by the lifting of it.
        TileAt(2, 0).SetFog(TileFog.Thin);
        TileAt(2, 0).SetFog(fog);
        Stage.Frame();

        Stage.Click("ActivityExchangeBtn");
        Stage.Run(1);

        bool isFound = fog == TileFog.None;
        Assert.That((HasRedPoint, Stage.All<Image>().Any(image => image.Name == "RedPoint" && image.Host.GetInParents<Toggle>() != null)), Is.EqualTo((isFound, isFound)));
        Toggle tab = Stage.Find<Toggle>("Toggle2");
        Assert.That((tab.IsOn, tab.Interactable), Is.EqualTo((isFound, isFound)));
        if (!isFound)
            return;
        Stage.Click("BtnExchange");
        // A swap with the second host replaces her rule alone; the first host keeps his.
        Assert.That((Land.GetPieceNumByObid("Hard2"), RuleOfBracken, DataRush.Instance.GetRuleBData()?.RuleId == "B0"), Is.EqualTo((1, "Mine", false)));
    }

    [Test]
    public void A_result_can_be_passed_on_before_it_has_landed()
    {
        Begin(gives: 1, Daisy, Daisy, "NPC_Q");
        DataRush.Instance.SetRuleBData(ExchangeRuleTests.Swap("B0", Creature, "Hard2"));
        HostNamed("NPC_R").Exchange();
        Stage.Run(0.8f);

        // After 0.8 seconds the creature is still on its way, yet it already counts as the second
        // host's need.
        Assert.That(HostNamed("NPC_Q").Exchange());
        Stage.Run(3);

        Assert.That((Land.GetPieceNumByObid(Creature), Land.GetPieceNumByObid("Hard2")), Is.EqualTo((0, 1)));
    }

    /// <summary>
    /// The creature holds two daisies, and Hard2 needs a tile as well: three in all. One free tile
    /// and the creature's own make two, so the swap is refused; four free tiles are plenty.
    /// </summary>
    [TestCase(4, 2, TestName = "what a given creature still holds falls")]
    [TestCase(1, 0, TestName = "a creature is not taken if its flowers find no room")]
    public void Given_creatures_that_hold_flowers(int free, int flowers)
    {
        Begin(gives: 1, ["E_SP_TA3", "NPC_Q", .. Enumerable.Repeat("E99_B1", Row.Length - 3 - free)]);
        DataRush.Instance.SetRuleBData(ExchangeRuleTests.Swap("B0", "E_SP_TA3", "Hard2"));
        TileAt(1, 0).Occupant!.loots[Daisy] = 2;

        Assert.That(HostNamed("NPC_Q").Exchange(), Is.EqualTo(flowers > 0));

        Assert.That((Land.GetPieceNumByObid("E_SP_TA3"), Land.GetPieceNumByObid(Daisy)), Is.EqualTo((flowers > 0 ? 0 : 1, flowers)));
    }

    [Test]
    public void A_creature_from_a_swap_drops_its_flowers_after_it_has_landed()
    {
        Begin(gives: 1, Daisy);
        DataRush.Instance.SetRuleAData(ExchangeRuleTests.Swap("A0", Daisy, "E_SP_TA3"));
        HostNamed("NPC_R").Exchange();

        // Until the creature has landed only it and the host are on the board. A second later its
        // flowers must have joined them.
        Stage.Run(1.6f);
        Assert.That(OnBoard, Has.Count.EqualTo(2));
        Stage.Run(1);
        Assert.That(OnBoard, Has.Count.GreaterThan(2));
    }

    [Test]
    public void The_bubble_goes_with_a_dragged_host_and_opens_his_panel()
    {
        Piece bracken = Begin(gives: 2);

        _holm.Drag(bracken, TileAt(3, 0));

        Assert.That(Stage.All<UILandExchangeTipsLogic>().Single().Transform.Position.X, Is.EqualTo(TileAt(3, 0).PiecePlace.X).Within(1));
        Stage.Click("UILandExchangeTips/Border");
        Assert.That(IsPanelOpen);
    }

    [Test]
    public void The_panel_opens_by_itself_once_and_only_after_the_arrival()
    {
        _holm = new HolmStage(UIChangePanelLogic.Extra, StoryManager.Extra);
        CloseOthers(seconds: 6);
        DataRush.Instance.SetRuleAData(ExchangeRuleTests.Swap("A0", Daisy, Creature));
        Land.SailTo(Name);
        Stage.Run(SecondsOfTrip);
        CloseOthers(seconds: 30);
        Assert.That((IsPanelOpen, Land.IsArriving, Land.NeedReturnToStartPos, DataRush.Instance.GetIsShowedChangeArrow()), Is.EqualTo((true, false, false, true)));

        // That the panel has opened once must outlast a restart. On the second visit it stays
        // shut, and just the arrow points at the exchange.
        Preferences.Flush();
        _holm.Events.Restart();
        CloseOthers(seconds: 6);
        Land.SailTo(Name);
        Stage.Run(SecondsOfTrip + 2);
        Assert.That((UIManager.Instance.IsExistUI(ModuleEnum.UIChangePanelLogic), Arrows), Is.EqualTo((false, 1)));

        // Without daisies the swap is impossible, so the arrow has to go.
        Land.GetPieceListByObid(Daisy, 9).ForEach(tile => tile.RemovePiece());
        Stage.Run(0.5f);
        Assert.That(Arrows, Is.Zero);
    }

    [Test]
    public void The_next_event_brings_new_wishes()
    {
        Begin(gives: 2);
        _holm.GoHome();
        // The rule is saved, so the event's data must be cleared before the restart; otherwise
        // "Mine" could live on into the next event.
        DataRush.Instance.ResetData(clearActivity: false, clearEvent: true);
        Preferences.Flush();
        _holm.Events.Restart();

        DataRush.Instance.CreateNewActivityTest(Name);
        _holm.Stand();

        Assert.That(RuleOfBracken, Is.AnyOf("A1", "A2", "A3"));
        Assert.That(HostNamed("NPC_R").data.loots, Is.Not.Empty);
    }

    /// <summary>
    /// Throws unless exactly one such host is on the island.
    /// </summary>
    private static NPCPiece HostNamed(string obid) => Island.Pieces.OfType<NPCPiece>().Single(host => host.obid == obid);

    /// <summary>Bracken wants two daisies. He stands on the first tile, and the pieces on the next ones.</summary>
    private Piece Begin(int gives, params string[] pieces)
    {
        _holm = new HolmStage();
        _holm.Events.CloseWindows();
        _holm.Stand(Row);
        Stage.All<UIFrameLogic>().Single().SwapEventLand();
        // A fixed rule makes the outcome independent of the one the game would choose.
        DataRush.Instance.SetRuleAData(new Rule { RuleId = "Mine", Needs = [new() { Uid = Daisy, Amount = 2 }], Result = [new() { Uid = Creature, Amount = gives }] });
        Piece bracken = Put("NPC_R", 0, 0);
        // The host has tile 0, so piece i goes to tile i + 1, and the row takes six pieces at
        // most.
        foreach ((int x, string obid) in pieces.Index())
            Put(obid, x + 1, 0);
        Stage.Run(0.5f);
        _holm.Events.CloseWindows();
        _tips.Clear();
        EventDefine.SHOW_TIP.Listen(_tips.Add);
        return bracken;
    }

    /// <summary>Closes all other windows, dialogues too, until the panel is open or the time is up.</summary>
    private void CloseOthers(int seconds)
    {
        // The panel is among the windows closed below, but the loop ends as soon as it is open, so
        // it survives.
        for (; seconds > 0 && !IsPanelOpen; seconds--)
        {
            foreach (ModuleEnum window in Enum.GetValues<ModuleEnum>().Where(window => window != ModuleEnum.UIFrameLogic))
                UIManager.Instance.CloseUI(window);
            Stage.Run(1);
        }
        Stage.Frame();
    }

    private void Open(Piece host)
    {
        _holm.Tap(host);
        Stage.Run(1);
    }
}
