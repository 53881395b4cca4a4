/*
 * Drives purchases through the test store on a staged game and checks what reaches the player. A
 * purchase opens the store's sheet, a choice answers it, and Stage.Run lets time pass so that the
 * answer, the delivery and the thanks window can follow. Each check compares the wallet, the open
 * windows, the orders in the store's file and the ledger in DataOrder. Restarts, killed or
 * orderly, show what was really saved and what the next start still delivers, so the length of
 * each wait and the moment of each restart matter.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Shop;

/// <summary>What was paid arrives exactly once: through the test store, its answers, the ledger, and every kind of trouble.</summary>
public sealed class PurchaseTests
{
    /// <summary>
    /// Orders that tests write into the store's file by hand name this product by its id "3". The
    /// two must stay in step, or the expected number of bags is wrong.
    /// </summary>
    private const string Bag = IAPManager.M_RUBY_PACK;

    private readonly List<string> _log = [];
    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    /// <summary>
    /// Goes through DataUser.Instance at each use, so after a restart it shows what the game then
    /// holds.
    /// </summary>
    private static (int Gems, int Coins) Wallet => (DataUser.Instance.dataUserSave.crystal, DataUser.Instance.dataUserSave.coin);

    /// <summary>
    /// Reads the store's file anew each time. A failed read throws, so that it can't pass for an
    /// empty list.
    /// </summary>
    private static List<OrvikListener.PayOrderInfo> Unfinished => TestStoreFile.TryRead(out List<OrvikListener.PayOrderInfo>? orders) ? orders : throw new IOException();

    private int Thanks => Stage.All<UIPurchaseSucceedLogic>().Count;

    [SetUp]
    public void Arrive()
    {
        // By default NUnit runs the cases of a fixture on one instance, so the game and the log
        // must both start afresh here.
        _game = new BoardStage();
        _log.Clear();
    }

    [TearDown]
    public void Leave() => _game.Dispose();

    [Test]
    public void EachPurchaseOfAProductIsAnOrderOfItsOwn()
    {
        for (int bought = 1; bought <= 2; bought++)
        {
            Stage.Purchase(Bag);
            Stage.Run(2);
            Assert.That((Wallet, Thanks, Unfinished.Count), Is.EqualTo((Bags(bought), 1, 0)));
            // Closing the window must not pay again, hence the same wallet check after it.
            TakeGems();
            Assert.That(Wallet, Is.EqualTo(Bags(bought)));
        }
        // The ledger lists the product once per purchase, after its own first entry; merging
        // orders by product would lose the second Bag.
        Assert.That(DataOrder.Instance.GetUserProducts(), Is.EqualTo([DataOrder.UniqueOrderId, Bag, Bag]));
    }

    /// <summary>
    /// The report tells the two outcomes apart: "2" for a purchase put off and "0" for a failed
    /// one. The third case uses a product that shows in IsHired and not in the wallet.
    /// </summary>
    [TestCase(Bag, TestStoreChoice.NotNow, "window.purchase.cancel.text", "2")]
    [TestCase(Bag, TestStoreChoice.Fail, "window.offer.buy.fail", "0")]
    [TestCase(IAPManager.EXTRA_WORKER, TestStoreChoice.NotNow, "window.purchase.cancel.text", "2")]
    public void WhatWasNotPaidSaysSoAndChangesNothing(string product, TestStoreChoice choice, string sentence, string reported)
    {
        Stage.Purchase(product, choice);
        Assert.That(Stage.Text("UIPurchaseFail/Desc"), Is.EqualTo(Texts.Get(sentence)));
        Assert.That(Reports.Last("purchase_event"), Does.Contain($"\"succeed\":\"{reported}\""));
        Stage.Click("OkBtn");
        // A killed restart would deliver any order wrongly left behind, so the check comes after
        // it.
        _game.Restart(isKilled: true);
        Assert.That((Wallet, DataExtraWorker.Instance.IsHired, IAPManager.Instance.HasProduct(product)), Is.EqualTo((Bags(0), false, false)));
    }

    [Test]
    public void TheSheetTakesNoSecondRequestAndEscapeIsNotNow()
    {
        List<string> cancelled = [];
        EventDefine.PURCHASE_USERCANCELLED.Listen(cancelled.Add);
        // Calls the manager directly because Stage.Purchase would also answer the sheet, which has
        // to stay open here.
        IAPManager.Instance.BuyProductID(Bag);
        Stage.Frame();
        // Asks for another product while the sheet is open. The final list holds Bag alone, so
        // this request neither replaced the sheet nor sent a cancellation of its own.
        OrvikPayManager.Instance.BuyProductID(IAPManager.XS_RUBY_PACK);
        Stage.Press(new Vector2(20, 20));
        Stage.Release();
        Stage.Run(10);
        Assert.That(cancelled, Is.Empty);

        Stage.Press(Key.Escape);
        Stage.Run(1);
        Assert.That(cancelled, Is.EqualTo([Bag]));
    }

    /// <summary>
    /// The right to make it go wrong adds exactly one button to the two that remain without it.
    /// </summary>
    [TestCase(true, 3)]
    [TestCase(false, 2)]
    public void OnlyDevelopersCanMakeItGoWrong(bool canGoWrong, int buttons)
    {
        UITestStoreLogic sheet = UITestStoreLogic.Create(Bag, "$1", canGoWrong, _ => { });
        Stage.Frame();
        Assert.That(sheet.Host.GetAll<Button>(), Has.Count.EqualTo(buttons));
    }

    [Test]
    public void ALateAnswerPaysAtOnceAndItsWindowWaitsForTheDrop()
    {
        LayOut(("A1", 25, 9));
        Stage.Purchase(Bag, TestStoreChoice.AnswerLate);
        Stage.Run(10);
        // The piece stays in hand until Stage.Release. The late answer has not come after Run(10)
        // but has after 12 more, so it arrives in the middle of the drag: gems at once, window
        // only after the drop.
        _game.Drag(25, 9, 26, 9, drop: false);
        Assert.That(Wallet, Is.EqualTo(Bags(0)));

        Stage.Run(12);
        Assert.That((Wallet, Thanks), Is.EqualTo((Bags(1), 0)));
        Stage.Release();
        Stage.Run(2);
        Assert.That((PieceAt(26, 9).data.obid, Thanks), Is.EqualTo(("A1", 1)));
    }

    [Test]
    public void TheWindowWaitsForTheEndOfTheLessons()
    {
        PretendLesson(5);
        Stage.Purchase(Bag);
        Stage.Run(3);
        Assert.That((Wallet, Thanks), Is.EqualTo((Bags(1), 0)));
        // Ending the lesson is enough to bring the window; the purchase is not repeated.
        PretendLesson(0);
        Stage.Run(2);
        Assert.That(Thanks, Is.EqualTo(1));
    }

    [TestCase(true, TestName = "An order that comes by the query and by its late answer arrives once")]
    [TestCase(false, TestName = "Asking again for an unfinished order makes no second one")]
    public void TheSameOrderTwice(bool byQuery)
    {
        Stage.Purchase(Bag, TestStoreChoice.AnswerLate);
        if (byQuery)
            DataOrder.Instance.LoginGame();
        else
            IAPManager.Instance.BuyProductID(Bag);
        // A late answer is still out after Run(10), as the drag test shows, so what is paid within
        // 7 came by the query or the second request.
        Stage.Run(7);
        Assert.That(Wallet, Is.EqualTo(Bags(1)));
        TakeGems();

        // Now the late answer has had time to come. The first window is already closed, so a
        // second delivery would show both in the wallet and in Thanks.
        Stage.Run(20);
        Assert.That((Wallet, Thanks, Unfinished.Count), Is.EqualTo((Bags(1), 0, 0)));
    }

    /// <summary>
    /// A window is expected after the restart only if the order was not yet delivered when the game
    /// died. Gems given before the kill stay, but their thanks are not shown again.
    /// </summary>
    [TestCase("on the sheet", 0, 0)]
    [TestCase("before the answer", 1, 1)]
    [TestCase("before the report", 1, 0)]
    [TestCase("with the window open", 1, 0)]
    public void Killed(string when, int bags, int windows)
    {
        IAPManager.Instance.BuyProductID(Bag);
        Stage.Frame();
        // Returns before the answer is handled, so the order is paid in the store's file while the
        // wallet has nothing yet.
        if (when != "on the sheet")
            Stage.ChooseWithoutWaiting(TestStoreChoice.Buy);
        // Must be read before the run below, which delivers the order and takes it out of the
        // file.
        List<OrvikListener.PayOrderInfo> written = Unfinished;
        if (when is "before the report" or "with the window open")
            Stage.Run(2);
        // Puts the delivered order back, as if the game had died before reporting it. The next
        // start meets it again and must finish it without paying twice.
        if (when == "before the report")
            TestStoreFile.TryWrite(written);

        _game.Restart(isKilled: true, andWaits: 5);

        Assert.That((Wallet, Thanks, Unfinished.Count), Is.EqualTo((Bags(bags), windows, 0)));
    }

    [Test]
    public void ThreeUnansweredOrdersArriveAtTheNextStartAndTheirWindowsTakeTurns()
    {
        string[] products = [Bag, IAPManager.XS_RUBY_PACK, IAPManager.L_RUBY_PACK];
        foreach (string product in products)
            Stage.Purchase(product, TestStoreChoice.NoAnswer);
        // Longer than a late answer takes, so these orders really get none.
        Stage.Run(30);
        Assert.That(Wallet, Is.EqualTo(Bags(0)));

        _game.Restart(isKilled: false, andWaits: 5);

        Assert.That((Wallet.Gems, Unfinished.Count), Is.EqualTo((products.Sum(product => Pack(product).Grant), 0)));
        // The windows come in the order of purchase, and closing one lets the next open. The
        // amount on each tells which order it thanks for.
        foreach (string product in products)
        {
            Assert.That(Stage.Text("UIPurchaseSucceed/Diamond/Amount"), Is.EqualTo($"x{Pack(product).Grant}"));
            TakeGems();
        }
        Assert.That(Thanks, Is.Zero);
    }

    [Test]
    public void OrdersThatOnlyTheLedgerOwesAreAllDelivered()
    {
        // These orders stand in the ledger alone, not in the store's file. Two ids for one product
        // must give two bags.
        DataOrder.Instance.CreateOrder("one", Bag);
        DataOrder.Instance.CreateOrder("two", Bag);
        _game.Restart(isKilled: false);
        Assert.That(Wallet, Is.EqualTo(Bags(2)));
    }

    [TestCase(true, TestName = "Nothing is reported while the save is locked")]
    [TestCase(false, TestName = "Nothing is reported while the disk takes nothing")]
    public void NotSaved(bool isLocked)
    {
        // FileMode.Open throws if a file is absent, so the save has to be on disk before its files
        // are held.
        Preferences.Flush();
        // With a locked save no file is held, and the list of streams stays empty.
        string[] files = isLocked ? [] : [Path.Combine(App.DataFolder, "preferences.1"), Path.Combine(App.DataFolder, "preferences.2")];
        IAPManager.Instance.BuyProductID(Bag);
        Stage.ChooseWithoutWaiting(TestStoreChoice.Buy);
        if (isLocked)
            GameSaveData.Instance.Lock();
        // FileShare.None keeps the game from opening its own save files while the order is being
        // delivered.
        List<FileStream> held = [.. files.Select(file => File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None))];
        Stage.Run(2);
        // Released before the restart, so that the next start can read the save.
        held.ForEach(file => file.Dispose());
        Assert.That(Unfinished, Has.Count.EqualTo(1));

        // The kill drops the delivery that was only in memory. The order still in the store's file
        // then brings it once more, which makes one bag and not two.
        _game.Restart(isKilled: true);
        Assert.That((Wallet, Unfinished.Count), Is.EqualTo((Bags(1), 0)));
    }

    [Test]
    public void AStoreThatCannotWriteTakesNoPayment()
    {
        // A directory of this name keeps the store from creating its new file there, so writing
        // the order fails before anything is paid.
        Directory.CreateDirectory(TestStoreFile.Path + ".new");
        Stage.Purchase(Bag);
        Assert.That((Wallet, Stage.Text("UIPurchaseFail/Desc")), Is.EqualTo((Bags(0), Texts.Get("window.offer.buy.fail"))));
    }

    /// <summary>
    /// The first two texts hold no usable order. The third is a list with two useless entries and
    /// one good one, which must be saved from it.
    /// </summary>
    [TestCase("[{\"orderId\":\"a\",\"kalderOr", 0)]
    [TestCase("null", 0)]
    [TestCase("[null,{},{\"orderId\":\"a\",\"kalderOrderId\":\"a\",\"productId\":\"3\"}]", 1)]
    public void ADamagedFileIsPutAside(string text, int bagsSaved)
    {
        File.WriteAllText(TestStoreFile.Path, text);
        RestartAndListen();
        Assert.That(File.ReadAllText(TestStoreFile.Path + ".damaged"), Is.EqualTo(text));
        Stage.Purchase(Bag);
        // The purchase after the damage adds one bag, so the third case ends at 1 + 1 = 2. The
        // damage is told once, although the store is used again.
        Assert.That((Wallet, _log.Count(line => line.Contains("damaged", StringComparison.Ordinal))), Is.EqualTo((Bags(bagsSaved + 1), 1)));
    }

    [Test]
    public void AnOrderThatNothingDeliversStaysOwedAndHoldsUpNoOther()
    {
        // The odd order stands first, so a delivery that stopped at it would never reach the bag.
        TestStoreFile.TryWrite([new() { orderId = "odd", kalderOrderId = "odd", productId = "999" }, new() { orderId = "bag", kalderOrderId = "bag", productId = "3" }]);
        // The second start shows that the bag is not paid again and that the odd order is still
        // owed. The log is cleared at each start, hence one line each time.
        for (int starts = 0; starts < 2; starts++)
        {
            RestartAndListen();
            Assert.That((Wallet, DataOrder.Instance.GetByOrderId("odd")?.status), Is.EqualTo((Bags(1), OrderObject.Paid)));
            Assert.That(Unfinished.Select(order => order.orderId), Is.EqualTo(["odd"]));
            Assert.That(_log.Count(line => line.Contains("Nothing delivers", StringComparison.Ordinal)), Is.EqualTo(1));
        }
    }

    [Test]
    public void NonsenseFromTheStoreGivesNothingAndStaysOutOfTheLog()
    {
        Log.Written.Listen(line => _log.Add(line.Text));
        // The answers range from no JSON at all to an order without an id and a product id that is
        // not a number. Both the purchase and the query handler get each one.
        foreach (string answer in (string[])["secret", "", "null", "[7]", "{\"productId\":\"3\",\"developerPayload\":\"secret\"}", "{\"orderId\":\"a\",\"productId\":\"three\"}"])
        {
            OrvikBase.Instance.Listener.onPaySuccess(answer);
            OrvikBase.Instance.Listener.onQuerySuccess(answer);
            Stage.Frame();
        }
        Assert.That(Wallet, Is.EqualTo(Bags(0)));
        // A parse error may be logged, but without quoting the answer.
        Assert.That(_log, Has.None.Contain("secret"));
    }

    [Test]
    public void AnOrderPackKeepsTheItemsOfItsTapOverARestart()
    {
        OrderIAPItem[] items = [new() { id = "Coins", count = 5 }];
        DataOrder.Instance.SetUniqueOrder(items);
        _game.Restart(isKilled: false);
        OrderObject? pack = DataOrder.Instance.CreateOrder("pack", IAPManager.ORDER_RESOURCE_PACK_B);
        // Emptied after the order was made: the order must hold the items it was created with and
        // not look up the current ones.
        DataOrder.Instance.SetUniqueOrder([]);
        Assert.That(pack?.rewardItem, Is.EqualTo(items));
    }

    [Test]
    public void TheStoreServiceDeliversAndReportsToo()
    {
        IAPManager.Instance.BuyProductIDIOS(IAPManager.EXTRA_WORKER1);
        Stage.Choose(TestStoreChoice.Fail);
        Assert.That(Reports.Last("purchase_deubg"), Does.Contain("PaymentDeclined"));
        // Reports are matched as text, so these two fields must stay next to each other and in
        // this order.
        Assert.That(Reports.Last("giftbag_event"), Does.Contain("\"btn_click\":1,\"succeed\":2"));

        // The same product again, to show that the failed try does not stand in the way.
        IAPManager.Instance.BuyProductIDIOS(IAPManager.EXTRA_WORKER1);
        Stage.Choose(TestStoreChoice.Buy);
        Stage.Run(1);
        Assert.That((DataUser.Instance.dataUserSave.worker, Unfinished.Count), Is.EqualTo((3, 0)));
        Assert.That(Reports.Last("af_revenue"), Does.Contain("\"af_content_type\":\"worker1\",\"af_revenue\":\"4.193\""));
        Assert.That(Reports.Last("af_purchase_worker1"), Does.Contain("\"af_purchase\":\"worker1\""));
    }

    /// <summary>
    /// "US$5" is shown as "$5", other prices as they come. A null for shown means the dollar price
    /// from the product list is expected.
    /// </summary>
    [TestCase("US$5", "5 €", "$5")]
    [TestCase("4 €", "5 €", "4 €")]
    [TestCase("4 €", null, null, TestName = "One product without a price leaves all in dollars")]
    public void Prices(string ofBag, string? ofOther, string? shown)
    {
        IAPManager.Instance.OnInitialized(new Listing([new(Bag, "3", ofBag), new(IAPManager.XS_RUBY_PACK, "1", ofOther)]), TestStore.Instance);
        Assert.That(IAPManager.PriceOf(Bag), Is.EqualTo(shown ?? "$" + OrvikPayManager.Instance.producs.Get(Bag)?.price2));
    }

    /// <summary>
    /// Throws for a product without a gem pack, so a wrong key fails at once.
    /// </summary>
    private static Quillmere.Shop Pack(string product) => ShopManager.Instance.GetShopDiamondByPurchaseKey(product) ?? throw new ArgumentException(product);

    /// <summary>
    /// The expected wallet, taken from the shop's own table. It counts from zero and so relies on a
    /// new game starting with no gems and no coins.
    /// </summary>
    private static (int Gems, int Coins) Bags(int count) => (count * Pack(Bag).products["Crystals"], count * Pack(Bag).extras["Coins"]);

    private void TakeGems()
    {
        Stage.Click("OpenBtn");
        // Leaves time for the window to close and for a waiting one to open.
        Stage.Run(3);
    }

    private void RestartAndListen()
    {
        // Restarts in two steps so that the listener is in place before Arrive and hears what the
        // start itself logs. The counts rely on the listener of an earlier start being gone by
        // then.
        Stage.Restart();
        _log.Clear();
        Log.Written.Listen(line => _log.Add(line.Text));
        _game.Arrive(andWaits: 5);
    }

    /// <summary>
    /// Supplies prices only; a test that tried to buy through it would fail.
    /// </summary>
    private sealed record Listing(IReadOnlyList<ListedProduct> Products) : IStoreController
    {
        public void InitiatePurchase(ListedProduct product) => throw new NotSupportedException();
    }
}
