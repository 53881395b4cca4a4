/*
 * Follows the order of a character from the first ingredient to the dish on the island, both
 * through taps and clicks and through orders written straight into DataGameOrder. Begin lays out
 * one character at X, Y, and most tests tap him there to open the order window or to take the
 * dish. Ingredients count through UpdateOrderPrices, which adds to a stored amount, and
 * CreateOrder then lets characters ask. The times given to Stage.Run matter, as bubbles, windows,
 * flights and the writing of the island need them.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Orders;

/// <summary>A character asks for a dish, and gets it cooked.</summary>
public sealed class CharacterOrderTests
{
    private const int X = 27;
    private const int Y = 11;
    private const string CharacterId = "NPC_A";

    private BoardStage _game = null!;

    /// <summary>
    /// Looked up at each use and not kept, as restarts lie between the uses. It is null while he
    /// has not asked, and again once the dish is handed over.
    /// </summary>
    private static GameOrderData? Order => DataGameOrder.Instance.GetOrderByCharacterId(CharacterId);

    /// <summary>
    /// Taken from the recipe, so that the tests hold whatever number of apples it asks for.
    /// </summary>
    private static int Apples => Needed("RC_A", "PR_C5");

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        LayOut((CharacterId, X, Y));
    }

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// Each Look also kills and restarts the game, so each stage of the order must show the same
    /// sign when it is read back as when it was reached.
    /// </summary>
    [Test]
    public void OrderGoesItsWayAndSurvivesEachStep()
    {
        Look(OrderSign.None);

        DataUser.Instance.UpdateOrderPrices("PR_C5", Apples - 1);
        Assert.That(Order, Is.Null, "one apple is missing");
        DataUser.Instance.UpdateOrderPrices("PR_C5", 1);
        GameOrderManager.Instance.CreateOrder();
        Assert.That(Order!.uid, Is.EqualTo("RC_A"));
        Look(OrderSign.Red);

        // An order that has been given stays when an ingredient goes away again; only its sign
        // falls back from Red to Normal.
        DataUser.Instance.UpdateOrderPrices("PR_C5", -1);
        Look(OrderSign.Normal);

        // Begins to cook without the window and with a known length, so that the sleep of 100
        // seconds below ends exactly when the dish is ready.
        DataGameOrder.Instance.MakeOrder("RC_A", castTime: 100, Utils.GetTimeStamp());
        Look(OrderSign.Wait);

        _game.Stage.Sleep(TimeSpan.FromSeconds(100));
        Look(OrderSign.Green);

        _game.Tap(X, Y);
        _game.Stage.Run(1);
        Assert.That(Order, Is.Null);
        // The dish carries the rewards of the order as its loots, to be given out later.
        Assert.That(Island.GetAllFoodPieces().Single().data.loots, Is.EqualTo(GameOrderManager.Instance.GetGameOrder("RC_A")!.rewards));
        // With the apples back nothing but his rest can keep him from asking; otherwise the null
        // below would prove nothing.
        DataUser.Instance.UpdateOrderPrices("PR_C5", Apples);
        GameOrderManager.Instance.CreateOrder();
        Assert.That(Order, Is.Null, "he rests");
        Look(OrderSign.None);
        // Look has restarted the game meanwhile, and the rest must have lasted beyond that. After
        // these 15 seconds he asks by himself, without a call of CreateOrder.
        _game.Stage.Sleep(TimeSpan.FromSeconds(15));
        _game.Stage.Run(1);
        Assert.That(Order, Is.Not.Null, "he has rested");
    }

    [Test]
    public void WhoHasRestedWhileTheShovelWasOutAsksOnceItIsPutAway()
    {
        SaveLevel(12);
        _game.Restart(isKilled: false);
        LayOut((CharacterId, X, Y), ("A1", X + 2, Y));
        // The cooking is already over, so OpenUI hands over the dish and his rest begins here.
        DataGameOrder.Instance.MakeOrder(Order!.uid, castTime: 1, Utils.GetTimeStamp() - 1);
        ((UICharacter)PieceAt(X, Y)).OpenUI();
        Vector2 button = _game.Stage.Where("RemoveBtn");
        _game.Stage.Press(button);
        // The button is held and dragged, which keeps the shovel out until the release further
        // down.
        _game.Stage.MoveTo(button - new Vector2(200, 0));
        // Longer than the rest of 15 seconds, so that only the shovel can still hold him back.
        _game.Stage.Run(16);
        Assert.That(Order, Is.Null);

        // Back over the button before the release, so that the shovel is put away and digs up
        // nothing.
        _game.Stage.MoveTo(button);
        _game.Stage.Release();
        _game.Stage.Run(1.1f);
        Assert.That(Order, Is.Not.Null);
    }

    [Test]
    public void DishIsCookedInTheOrderWindowAndWaitsForRoom()
    {
        // The apples lie to the right of the character, beginning one tile away, so that none
        // takes his place.
        LayOut([(CharacterId, X, Y), .. Enumerable.Range(1, Apples).Select(i => ("PR_C5", X + i, Y))]);
        _game.Tap(X + 1, Y);
        _game.Stage.Run(1);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Picture("Orders/window");
        _game.Stage.Click("UIOrder/BtnMake/Click");
        _game.Stage.Run(0.4f);
        _game.Stage.Picture("Orders/window-flight");
        // The apples leave the count at the click, though the picture just taken still shows them
        // flying.
        Assert.That(DataUser.Instance.GetOrderPricesCount("PR_C5"), Is.Zero);
        _game.Stage.Run(12);
        _game.Stage.Picture("Orders/window-ready");

        // Without a free tile the click on the reward must leave the order as it is, so that the
        // dish is not lost.
        Fill();
        _game.Stage.Click("UIOrder/BtnReward");
        _game.Stage.Run(1.5f);
        Assert.That(Order, Is.Not.Null, "there is no room");
        Assert.That(Island.GetAllFoodPieces(), Is.Empty);

        // Taking one filler away frees the single tile that the dish needs. The window is then
        // opened again for the second try.
        Island.GetAllPiecesByObid("F1")[0].AttachGrass!.RemovePiece(destroy: true);
        _game.Stage.Click("OrderBtn");
        _game.Stage.Run(1);
        _game.Stage.Click("UIOrder/BtnReward");
        _game.Stage.Run(1.5f);
        Assert.That(Order, Is.Null);
        Assert.That(Island.GetAllFoodPieces(), Has.Count.EqualTo(1));
        _game.Stage.Picture("Orders/dish");
    }

    [Test]
    public void OnTheCooksDayTheOrderButtonIsGreenAsSoonAsTheDishIsReady()
    {
        BoostDayDemo.Begin(BoostDay.FastOrder);
        // Asked after the day has begun, as the modifier belongs to it. The fraction of a second
        // is cut off, which the margins below allow for.
        int seconds = (int)(GameOrderManager.Instance.GetGameOrder("RC_A")!.delay * FestivalLimitManager.Instance.GetOrderDelayModifier());
        DataUser.Instance.UpdateOrderPrices("PR_C5", Apples);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Click("UIOrder/BtnMake/Click");
        _game.Stage.Click("UIOrder/CloseBtn");
        // This gives the order that is still cooking, and null as soon as none is, which is
        // checked again at the end.
        Assert.That(DataGameOrder.Instance.GetOrderMinDelay(), Is.SameAs(Order));

        // Looks a second before the end and again a second after it. The order window is closed,
        // so the button must turn green by itself.
        _game.Stage.Run(seconds - 1);
        Assert.That(IsGreen(), Is.False);
        _game.Stage.Run(2);
        Assert.That(IsGreen());
        Assert.That(DataGameOrder.Instance.GetOrderMinDelay(), Is.Null);

        static bool IsGreen() => UIFrameLogic.instance!.m_OrderGreenPoint.Active;
    }

    [Test]
    public void DishIsWithHisCharacterOrOnTheIsland([Values(1, 2, 5, 30)] int framesUntilTheEnd)
    {
        DataGameOrder.Instance.InsertNewOrder(CharacterId, "RC_A");
        DataGameOrder.Instance.MakeOrder("RC_A", castTime: 1, Utils.GetTimeStamp() - 10);
        _game.Stage.Run(2);
        _game.Tap(X, Y);
        // The kill hits the dish at different points of its way from the character to the island.
        for (int i = 0; i < framesUntilTheEnd; i++)
            _game.Stage.Frame();
        _game.Restart(isKilled: true);
        // The dish must be in exactly one of the two places: 0 would mean it was lost, 2 that it
        // could be had twice.
        Assert.That(Island.GetAllFoodPieces().Count + DataGameOrder.Instance.GetOrderList().Count, Is.EqualTo(1));
    }

    [Test]
    public void CharacterWhoGotLostComesBack([Values] bool hasRoom)
    {
        // Only the news that he was created is sent, and no piece is put down. The game thus knows
        // a character who is missing on the island.
        EventDefine.CHARACTER_CREATED.Send(new Character(Define.Character.C));
        if (!hasRoom)
            Fill();
        _game.Stage.Run(1.2f);
        _game.Restart(isKilled: false);
        // The start puts him back if there is a free tile. Without one he stays away, and the
        // other character must not suffer from it.
        Assert.That(Island.GetAllPiecesByObid("NPC_C"), Has.Count.EqualTo(hasRoom ? 1 : 0));
        Assert.That(Island.GetAllPiecesByObid(CharacterId), Has.Count.EqualTo(1));
    }

    [TestCase(12, OrderSign.None, false, TestName = "before orders are explained a character leads to the tree")]
    [TestCase(13, OrderSign.Red, true, TestName = "the lesson about cooking points at him")]
    [TestCase(15, OrderSign.None, true, TestName = "other lessons do not let him distract")]
    [TestCase(0, OrderSign.Red, true, TestName = "after the lessons he asks")]
    public void CharacterWaitsForHisLesson(int lesson, OrderSign sign, bool opensWindow)
    {
        DataUser.Instance.UpdateOrderPrices("PR_C5", Apples);
        PretendLesson(lesson);
        // Has the signs drawn anew, now that the lesson has changed.
        EventDefine.ORDER_REDPOINT.Send();
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UICharacterLootTips>().Select(bubble => bubble.Sign).SingleOrDefault(), Is.EqualTo(sign));
        _game.Tap(X, Y);
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UIOrderLogic), Is.EqualTo(opensWindow));
    }

    [TestCase(13, false, true, TestName = "the lesson points at the first order")]
    [TestCase(13, true, false, TestName = "coming back to the game brings no arrow")]
    [TestCase(18, false, false, TestName = "the second order gets no arrow before the lesson has its own")]
    [TestCase(0, false, false, TestName = "without a lesson there is no arrow")]
    public void ArrowOfTheLesson(int lesson, bool isFocus, bool hasArrow)
    {
        DataUser.Instance.UpdateOrderPrices("PR_C5", Apples);
        GameOrderManager.Instance.CreateOrder();
        UIPiece character = PieceAt(X, Y);
        // The bubble came before the lesson was set. It is closed so that the event below has to
        // make a new one, with or without the arrow.
        character.CloseLootsTips();
        PretendLesson(lesson);
        (isFocus ? EventDefine.APPLICATION_FOCUS : EventDefine.ORDER_REDPOINT).Send();
        _game.Stage.Run(1);
        _game.Stage.Picture($"Orders/arrow-{lesson}-{isFocus}");

        Assert.That(_game.Stage.All<UICharacterLootTips>().Single().Sign, Is.EqualTo(OrderSign.Red));
        // In all four cases CanMackOrder is the opposite of the arrow.
        Assert.That((character.isShowArrow, GuideManager.Instance.CanMackOrder), Is.EqualTo((hasArrow, !hasArrow)));
    }

    [TestCase(25, 0, 0, TestName = "the last half minute of cooking is free")]
    [TestCase(400, 9, 3, TestName = "gems end a long wait")]
    [TestCase(400, 2, 0, TestName = "without enough gems the dish goes on cooking")]
    public void CookingIsCutShort(int seconds, int gems, int price)
    {
        // Fixes the price, whatever the tables say: at 20 an hour 400 seconds come to 20 * 400 /
        // 3600 = 2.2, and the case expects 3 gems.
        ConstantsManager.Instance.constantsDic["HourBasePrice"] = "20";
        DataUser.Instance.UpdateCrystal(gems, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        DataGameOrder.Instance.InsertNewOrder(CharacterId, "RC_R");
        DataGameOrder.Instance.MakeOrder("RC_R", seconds, Utils.GetTimeStamp());
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Click("BtnDiamond/Click");
        _game.Stage.Run(1);
        // Only a price that can be paid brings the window that asks first. Free haste works at the
        // click, and too few gems lead to the shop.
        if (price > 0)
        {
            _game.Stage.Picture("Orders/finish-now");
            _game.Stage.Click("UICompleteNow/BuyBtn");
            _game.Stage.Run(1);
        }
        // A price of 0 stands for two cases, told apart by the gems: with 25 seconds and 0 gems
        // the cooking ends free of charge, with 400 seconds and 2 gems it goes on. With 9 gems and
        // a price of 3 it is done.
        bool isDone = gems >= price && (price > 0 || gems == 0);
        Assert.That(Order!.IsReady, Is.EqualTo(isDone));
        Assert.That(DataUser.Instance.dataUserSave.crystal, Is.EqualTo(gems - price));
        // A finished order leaves its window open for the reward, while the gem shop takes the
        // place of that window.
        Assert.That((_game.Stage.All<UIGemShopLogic>().Count, _game.Stage.All<UIOrderLogic>().Count), Is.EqualTo(isDone ? (0, 1) : (1, 0)));
        if (!isDone)
            return;
        _game.Stage.Click("UIOrder/BtnReward");
        _game.Stage.Run(1);
        Assert.That(Island.GetAllFoodPieces(), Has.Count.EqualTo(1));
    }

    [Test]
    public void ADoubleClickBeginsToCookAndFinishesNothing()
    {
        DataUser.Instance.UpdateOrderPrices("PR_C5", Apples);
        GameOrderManager.Instance.CreateOrder();
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        // Kept from before the first click, since the second must hit the same spot, where the
        // button for gems takes its turn.
        Vector2 place = _game.Stage.Where("UIOrder/BtnMake/Click");
        for (int i = 0; i < 2; i++)
        {
            _game.Stage.Press(place);
            _game.Stage.Release();
            _game.Stage.Run(0.2f);
        }
        // Cooking and not ready: the second click must not have been taken for haste.
        Assert.That(Order!.State, Is.EqualTo(OrderState.Cooking));
    }

    [Test]
    public void TheArrowStandsBesideEachOfTheButtonsThatTakeTurns()
    {
        DataUser.Instance.UpdateOrderPrices("PR_C5", Apples);
        GameOrderManager.Instance.CreateOrder();
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        List<Vector2> places = [];
        foreach (string button in new[] { "BtnMake/Click", "BtnDiamond/Click" })
        {
            _game.Stage.Click($"UIOrder/{button}");
            for (int frame = 0; frame < 60; frame++)
            {
                // Whatever makes the window draw itself anew may come while the next button is still growing.
                EventDefine.ORDER_REDPOINT.Send();
                _game.Stage.Frame();
                // Single also demands that the order window has exactly one arrow in each frame,
                // even while the buttons change.
                places.Add(_game.Stage.All<LessonArrow>().Single(arrow => arrow.Host.GetInParents<UIOrderLogic>() != null).Transform.Position);
            }
        }
        // All 120 places, 60 for each button, must lie less than 1 from the first, so the arrow
        // neither jumps nor follows the growing button.
        Assert.That(places, Has.All.EqualTo(places[0]).Using<Vector2>((one, other) => Vector2.Distance(one, other) < 1));
    }

    [Test]
    public void TwoQuickClicksLeaveTheButtonOfTheSecondOrder()
    {
        DataGameOrder.Instance.InsertNewOrder(CharacterId, "RC_A");
        DataGameOrder.Instance.InsertNewOrder("NPC_B", "RC_R");
        // One order cooks and the other does not, so the two need different buttons.
        DataGameOrder.Instance.MakeOrder("RC_R", castTime: 400, Utils.GetTimeStamp());
        Windows.Order().Open();
        _game.Stage.Run(1);
        _game.Stage.Click("UIOrderItem2");
        // There is no run between the clicks, so this one comes while the change begun by the
        // first is still under way. BtnMake must end up fully visible and at full size all the
        // same.
        _game.Stage.Click("UIOrderItem1");
        _game.Stage.Run(1);
        Transform button = _game.Stage.Find<Transform>("UIOrder/BtnMake");
        Assert.That((button.Host.Require<CanvasGroup>().Alpha, button.LocalScale.X), Is.EqualTo((1, 1)));
    }

    [Test]
    public void PaidHasteWorksAlsoWhenTheOrderWindowHasGone()
    {
        ConstantsManager.Instance.constantsDic["HourBasePrice"] = "20";
        DataUser.Instance.UpdateCrystal(9, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        DataGameOrder.Instance.InsertNewOrder(CharacterId, "RC_R");
        DataGameOrder.Instance.MakeOrder("RC_R", castTime: 400, Utils.GetTimeStamp());
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Click("BtnDiamond/Click");
        _game.Stage.Run(1);
        // The window that asks for the gems stays open alone. Its button must reach the order
        // without the window it was opened from.
        UIManager.Instance.CloseUI(ModuleEnum.UIOrderLogic);
        _game.Stage.Run(1);
        _game.Stage.Click("UICompleteNow/BuyBtn");
        Assert.That(Order!.IsReady);
    }

    /// <summary>
    /// Puts fillers on the island until no empty tile is found from the character's place. The loop
    /// ends only because each new piece takes the tile it was given.
    /// </summary>
    private static void Fill()
    {
        while (Island.FindEmptyGrass(TileAt(X, Y), "F1", count: 1).FirstOrDefault() is { } free)
            PieceManager.Instance.CreatePieceById("F1", free);
    }

    /// <summary>Sees the character's bubble now and after the next start.</summary>
    private void Look(OrderSign sign)
    {
        _game.Stage.Run(1.2f); // The island is written a second after the last change.
        Assert.That(Sign(), Is.EqualTo(sign));
        _game.Stage.Picture($"Orders/character-{sign}");
        // A kill leaves no time for a last save, so the sign has to come from what was written
        // during the run above.
        _game.Restart(isKilled: true);
        Assert.That(Sign(), Is.EqualTo(sign), "after the next start");

        // Without a bubble this is the default value of OrderSign; a second bubble makes it throw.
        OrderSign Sign() => _game.Stage.All<UICharacterLootTips>().Select(bubble => bubble.Sign).SingleOrDefault();
    }
}
