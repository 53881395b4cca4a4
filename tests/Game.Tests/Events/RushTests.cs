/*
 * Plays a rush from the outside, by dragging, tapping and buying on a simulated stage, and
 * compares what was saved with what is shown. Begin picks a date on which the wanted rush runs,
 * closes the windows that greet the player and lays out the pieces. The tests then act, often
 * restart the game at once, and read the result through Slot, Track and User, so a restart between
 * act and check proves that the result was saved. The stage lives in _game and must exist before
 * the other helpers are used; End disposes it after each test.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Quillmere;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Events.EventStage;

namespace Game.Tests.Events;

/// <summary>Playing a rush: its marks, token sprites, steps and purchases.</summary>
public sealed class RushTests
{
    private const int X = 27, Y = 11;

    /// <summary>
    /// Assigned by Begin or by the test itself; End disposes it without a null check, so a test has
    /// to create a stage.
    /// </summary>
    private EventStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// Asked anew at each use, so indexes move: once Crowns[0] has been collected, the next
    /// Crowns[0] is the sprite that was second.
    /// </summary>
    private IReadOnlyList<UIActivitySprite> Crowns => _game.Stage.All<UIActivitySprite>();

    private static int Marks => Island.Pieces.Sum(piece => piece.Host.GetAll<Transform>().Count(part => part.Name == "effects_crown"));

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void AChestRushLosesAndDoublesNothingWhereverTheGameIsKilled()
    {
        // The gap at X - 2 keeps the third chest apart, so nothing merges until the drag brings it
        // to the other two.
        Begin("Chest", ("CH1_A", X - 1, Y), ("CH1_A", X, Y), ("CH1_A", X - 3, Y));
        Assert.That(Marks, Is.EqualTo(3));
        _game.Game.Drag(new Vector2(X - 3, Y), new Vector2(X, Y));
        // Restarting straight after the drag, with no frame in between, checks that the sprite of
        // the merge is already saved.
        _game.Restart();
        LayOut(("CH2_A", X - 1, Y), ("CH2_A", X - 2, Y), ("CH2_A", X - 4, Y));
        _game.Game.Drag(new Vector2(X - 4, Y), new Vector2(X - 2, Y));
        _game.Restart();
        Return();
        Assert.That(Crowns.Select(crown => crown.obid), Is.EqualTo([RushManager.FiveTokens, RushManager.TenTokens]));

        _game.Tap(Crowns[0]);
        Assert.That(_game.Stage.Text("ActivityToKen/progress/Text"), Is.EqualTo("0/6"), "they still fly");
        _game.Restart();
        // The bar counts tokens as they land, while the slot has them from the tap on; after the
        // restart both say 5, one short of the first step at 6.
        Assert.That((Slot.token, Crowns.Count, _game.Stage.Text("ActivityToKen/progress/Text")), Is.EqualTo((5, 1, "5/6")));

        (int coins, int energy) = (User.coin, User.curEnergy);
        // This is the sprite of ten, so 5 + 10 = 15 tokens, which passes two steps at once: the
        // first pays coins, the second energy.
        _game.Tap(Crowns[0]);
        _game.Restart();
        Assert.That((Slot.token, Crowns.Count, Slot.stepRewards.Count), Is.EqualTo((15, 0, 2)));
        Assert.That((User.coin - coins, User.curEnergy - energy), Is.EqualTo((Track.Steps[0].StepRewards[0].Amount, Track.Steps[1].StepRewards[0].Amount)));
        Assert.That(_game.Stage.Find<Image>("ActivityToKen/effects_UIbtnbgglow").Active);
        // A window on top hides the button; after it closes, the glow of the button has to be back
        // in its running state, whose name is spelled as below.
        Windows.Explain("Hides the button.").Push();
        _game.CloseWindows();
        _game.Stage.Run(1.5f);
        Assert.That(_game.Stage.Find<Animator>("ActivityToKen/effects_ActivityToKen").State, Is.EqualTo("Avtivity"));

        int ship = RushClaims.NoShip;
        var first = new RushPrize(Track.Steps[0], IsPremium: false);
        // Three prizes are asked for and one is due: the premium one has no key yet, and the third
        // step lies beyond 15 tokens.
        RushClaims.Claim(Slot, ref ship, first, first with { IsPremium = true }, new RushPrize(Track.Steps[2], IsPremium: false));
        _game.Restart();
        RushClaims.Claim(Slot, ref ship, first);
        Assert.That(InShips, Is.EqualTo(PiecesOf([first])), "once, and neither a locked one nor one beyond the tokens");

        // One gem short is the closest refusal; key + 500 then leaves exactly 500, so a second
        // charge would show in the balance.
        int key = ConstantsManager.Instance.GetRushGoldPrice(Slot);
        SetGems(key - 1);
        Assert.That(RushClaims.BuyGoldenKey(Slot), Is.EqualTo(RushPurchase.TooFewGems));
        SetGems(key + 500);
        Assert.That(RushClaims.BuyGoldenKey(Slot), Is.EqualTo(RushPurchase.Bought));
        _game.Restart();
        Assert.That((RushClaims.BuyGoldenKey(Slot), User.crystal), Is.EqualTo((RushPurchase.NotOnSale, 500)));

        // Four days after Monday is the midnight at which "Chest" ends.
        _game.PlayThrough(Monday.Date.AddDays(4));
        Assert.That(Marks, Is.Zero);
        _game.Restart();
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIRushChestActivityLogic), "until it has paid");
        RushObject third = Track.Steps[2];
        Assert.That(RushClaims.BuyStep(Slot), Is.EqualTo(RushPurchase.Bought));
        _game.Restart();
        Assert.That(RushClaims.BuyStep(Slot), Is.EqualTo(RushPurchase.NotOnSale));
        // Buying the step lifts the tokens from 15 to its threshold of 20. Both prices must exist,
        // since one null makes the whole expected sum null.
        Assert.That((Slot.token, User.crystal), Is.EqualTo((20, 500 - third.NormalRewardsPrice?.Amount - third.PremiumRewardsPrice?.Amount)));

        IEnumerable<string> all = PiecesOf(Track.Steps.Take(3).SelectMany(row => new RushPrize[] { new(row, false), new(row, true) }));
        RushClaims.Claim(Slot, ref ship, Track.Unclaimed);
        _game.Restart();
        // Closing the window of the ended rush hands the slot to "Order"; the second restart shows
        // that this holds and that no prize is shipped twice.
        _game.CloseWindows();
        _game.Restart();
        Assert.That(InShips, Is.EqualTo(all));
        Assert.That(User.coin - coins, Is.EqualTo(Track.Steps[0].StepRewards[0].Amount), "a bought step has no step rewards");
        Assert.That((Slot.currentRush, Slot.token, Slot.isLockPremiumReward, Slot.stepRewards.Count), Is.EqualTo(("Order", 0, false, 0)));
    }

    /// <summary>
    /// The second argument lists the ids of the expected sprites in order. One board offers the
    /// deeds of all four rushes, and each case must pay for its own and ignore the rest.
    /// </summary>
    [TestCase("Chest", "CH1_A")]
    [TestCase("Order", "RC_A")]
    [TestCase("Gnome", "A5 MN_A1")]
    [TestCase("Merge", "A5")]
    public void EachRushPaysForItsOwnDeed(string rush, string paid)
    {
        Begin(rush, ("A4", X - 1, Y), ("A4", X, Y), ("A4", X - 3, Y), ("CH1_A", X - 2, Y - 1), ("RC_B", X - 1, Y - 1));
        foreach (UISketch sketch in Island.Pieces.OfType<UISketch>())
            sketch.FogUnLock(actualUnlock: true, isFly: false);
        // The source Character makes this a cooked dish, unlike RC_B, which was merely laid out.
        PieceManager.Instance.CreatePieceById("RC_A", TileAt(X, Y - 1), createPieceSource: CreatePieceSource.Character);
        _game.Stage.Run(2);
        _game.Game.Drag(new Vector2(X - 3, Y), new Vector2(X, Y));
        // "Chest" marks the chest, "Order" the cooked dish and "Gnome" the unbuilt house. "Merge"
        // pays at the merge itself, so no piece is left to be marked.
        Assert.That(Marks, Is.EqualTo(rush == "Merge" ? 0 : 1), "a dish that nobody cooked has none");

        var house = (UIBuilding)PieceAt(X, Y);
        house.StartBuilding();
        house.BuildingFinished();
        Island.GetAllFoodPieces().ForEach(dish => dish.OpenUI());
        ((UIChest)PieceAt(X - 2, Y - 1)).OpenChest();
        _game.Stage.Run(2);
        LayOut(("MN_A", X - 1, Y));
        UIMine mine = Island.Pieces.OfType<UIMine>().Single();
        mine.StartBuilding();
        mine.BuildingFinished();
        Assert.That(string.Join(' ', Crowns.Select(crown => crown.obid)), Is.EqualTo(paid));
    }

    [Test]
    public void AHouseThatWasFinishedOvernightLeavesOneSprite()
    {
        Begin("Gnome", ("A5", X, Y));
        ((UIBuilding)PieceAt(X, Y)).StartBuilding();
        // Twenty hours from the first day still lie within the two days of the rush, so the house
        // is finished while its rush runs.
        _game.Restart(at: _game.Stage.Now.AddHours(20));
        Assert.That(Crowns.Select(crown => crown.obid), Is.EqualTo(["A5"]));
        Assert.That(Marks, Is.Zero);
        // The start has already made the sprite for the finished house; refreshing, or starting
        // once more, must not add another.
        RushManager.Instance.RefreshRushActivitySpriteList();
        Assert.That(Crowns, Has.Count.EqualTo(1));
        _game.Restart();
        Assert.That(Crowns, Has.Count.EqualTo(1));
    }

    [Test]
    public void TheCrownOnASketchLiesBesideItsExclamationMark()
    {
        Begin("Gnome", ("A5", X, Y));
        Rect crown = Disc("effects_crown/Disc");
        Rect mark = Disc("effects_UItanhao/Mark");
        // Two discs do not touch if their centres are further apart than the sum of their radii:
        // widths of 40 and 20 would need more than 30.
        Assert.That(Vector2.Distance(crown.Center, mark.Center), Is.GreaterThan((crown.Width + mark.Width) / 2));

        Rect Disc(string name) => _game.Stage.Find<Image>(name).FigureInWorld;
    }

    [Test]
    public void ASpriteCanBeDraggedAndATapThatSlipsDoesNotReachThePieceBelow()
    {
        Begin("Chest", ("CH1_A", X, Y));
        PieceAt(X, Y).CreateTokenSprite();
        _game.Stage.Run(1);
        Vector2 onChest = PieceAt(X, Y).Figure!.Value.Center;
        // The sprite is dropped right on the chest, so that the tap below has a piece underneath
        // to hit by mistake.
        _game.Stage.Drag("TokenBtn", ScreenPlace(onChest));
        _game.Restart();
        Assert.That(Vector2.Distance(Crowns[0].Button.Transform.Position, onChest), Is.LessThan(2));

        _game.Stage.Press(ScreenPlace(onChest));
        // The pointer slips by 18 before the release. It must still count as a tap on the sprite,
        // which pays its one token, and no window of the chest may be waiting.
        _game.Stage.MoveTo(ScreenPlace(onChest) + new Vector2(18, 0));
        _game.Stage.Release();
        _game.Stage.Run(2);
        Assert.That((Slot.token, _game.Stage.Text("ActivityToKen/progress/Text"), Crowns.Count), Is.EqualTo((1, "1/6", 0)));
        Assert.That(UIManager.Instance.WaitOpenUICount(), Is.Zero);
    }

    /// <summary>
    /// With 23 tokens six equal shares fly and a seventh icon brings the remainder. Step four
    /// begins at 20 and needs 8, hence "3/8".
    /// </summary>
    [TestCase(4, 4, 4, "4/6")]
    [TestCase(23, 6, 7, "3/8")]
    public void TokensFlyInSharesThatAddUp(int amount, int equalShares, int icons, string bar)
    {
        Begin("Chest");
        int landed = 0;
        EventDefine.SEASON_TOKEN_UPDATED.Listen(() => landed++);
        Assert.That(GameManager.Instance.PlaySeasonTokenAnimate(Camera.Main.Transform.Position, amount), Is.EqualTo(equalShares));
        Assert.That(GameManager.Instance.PlayTokenAnimate(Vector2.Zero, amount), Is.EqualTo(equalShares));
        // The whole amount is in the slot at once, before an icon has landed; the event follows
        // with each landing.
        Assert.That((Slot.token, landed), Is.EqualTo((amount, 0)));
        _game.Stage.Run(2);
        _game.CloseWindows();
        _game.Stage.Run(1);
        Assert.That((_game.Stage.Text("ActivityToKen/progress/Text"), landed), Is.EqualTo((bar, icons)));
    }

    [Test]
    public void NothingIsPaidOnThePrepareDayOrAfterTheLastStep()
    {
        // The day before "Chest" starts; Begin knows only days on which a rush runs.
        _game = new EventStage(Monday.AddDays(1));
        _game.CloseWindows();
        LayOut(("CH1_A", X, Y));
        PieceAt(X, Y).CreateTokenSprite();
        Assert.That((Marks, Crowns.Count), Is.EqualTo((0, 0)));
        _game.Stage.Click("ActivityToKenBtn");
        Assert.That(_game.CloseWindows(), Is.EqualTo([ModuleEnum.UIActivityTokenPrepareLogic]));

        _game.PlayThrough(Monday.Date.AddDays(2));
        _game.CloseWindows();
        Assert.That(Marks, Is.EqualTo(1));
        Reach(Track.Steps.Count);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIRushChestActivityLogic));
        Assert.That(_game.CloseWindows().Count(window => window == ModuleEnum.UIActivityLevelUpLogic), Is.EqualTo(Track.Steps.Count));
        Return();
        PieceAt(X, Y).CreateTokenSprite();
        Assert.That((Marks, Crowns.Count, _game.Stage.Text("ActivityToKen/progress/Text")), Is.EqualTo((0, 0, "")));
    }

    [Test]
    public void AfterThreeWeeksAwayItsPrizesComeAndThenTodaysRush()
    {
        Begin("Chest", ("CH1_A", X, Y));
        PieceAt(X, Y).CreateTokenSprite();
        Reach(3);
        // Read before the restart, while the slot still holds "Chest".
        IEnumerable<string> prizes = PiecesOf(Track.Unclaimed);

        // "Chest" starts on day 2, so this is day 23, two weeks after the day 9 on which Begin
        // finds "Gnome". The rushes missed in between must not enter the history.
        _game.Restart(at: _game.Stage.Now.AddDays(21));
        Assert.That(DataRush.Instance.IsLast(Slot));
        _game.CloseWindows();
        Assert.That(InShips, Is.EqualTo(prizes));
        Assert.That(Slot.historyRushs, Is.EqualTo(["Chest", "Gnome"]));
        Assert.That(RushManager.Instance.IsActiveGnome());
        Assert.That(Crowns, Is.Empty, "what nobody tapped goes with its rush");
    }

    /// <summary>
    /// UpdateCrystal takes a difference, so the present balance is subtracted to land on an exact
    /// number.
    /// </summary>
    private static void SetGems(int gems) => DataUser.Instance.UpdateCrystal(gems - User.crystal, onlyData: false, Define.CurrencyChangeType.UNKNOW);

    /// <summary>On the first of the rush's two days.</summary>
    private void Begin(string rush, params (string Obid, int X, int Y)[] pieces)
    {
        // Days are counted from Monday; the last arm serves "Merge" and would also swallow a
        // misspelled name.
        _game = new EventStage(Monday.AddDays(rush switch { "Chest" => 2, "Order" => 5, "Gnome" => 9, _ => 12 }));
        _game.CloseWindows();
        LayOut(pieces);
        _game.Stage.Run(2);
    }
}
