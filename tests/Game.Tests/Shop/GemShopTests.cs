/*
 * Buys gem packs in the shop through the test store and checks what the player gets and sees, and
 * what is counted and reported. SetUp gives each test a new BoardStage, and most tests go on
 * through OpenShop. A purchase is a click on a slot's BtnBuy followed by Stage.Choose, which plays
 * the store's answer. An answer that stays out is made up for at the next start, so one test
 * restarts the game by hand to listen during it.
 */
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Shop;

public sealed class GemShopTests
{
    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    [SetUp]
    public void Arrive() => _game = new BoardStage();

    [TearDown]
    public void Leave() => _game.Dispose();

    [Test]
    public void EveryPackGivesWhatItsCardShows()
    {
        int packs = ShopManager.Instance.GetShopDiamond().Count;
        // Without packs the loop would check nothing and the test would pass.
        Assert.That(packs, Is.Positive);
        for (int i = 0; i < packs; i++)
        {
            OpenShop();
            // The shop shows two packs to a row, both counted from 1: pack 3 is Gems2/Reward2.
            string slot = $"Gems{(i / 2) + 1}/Reward{(i % 2) + 1}";
            // The card is read before the purchase, to be compared with what is then paid. A pack
            // whose plus is hidden promises no coins, which is written as +0 to match the format
            // below.
            GemPackSlot shown = Stage.Find<GemPackSlot>(slot);
            (string gems, string coins, string price) = (shown.m_Gems.Text, shown.m_Plus.Active ? shown.m_PlusText.Text : "+0", shown.m_BtnBuy.Amount.Text);
            (int gemsBefore, int coinsBefore) = (User.crystal, User.coin);
            Stage.Find<Image>($"{slot}/BtnBuy/TestTag");

            Stage.Click($"{slot}/BtnBuy");
            Stage.Frame();
            Assert.That(Stage.Text("UITestStore/Price"), Is.EqualTo(price).And.StartsWith("$"));
            Stage.Choose(TestStoreChoice.Buy);
            Stage.Run(1);
            Assert.That(($"{User.crystal - gemsBefore:N0}", $"+{User.coin - coinsBefore:N0}"), Is.EqualTo((gems, coins)));
            Assert.That(Stage.Text("UIPurchaseSucceed/Diamond/Amount"), Is.EqualTo($"x{User.crystal - gemsBefore:N0}"));

            Stage.Click("OpenBtn");
            Stage.Run(5);
            // Nothing may still wait to be opened, or it would disturb the next round of the loop.
            Assert.That(UIManager.Instance.WaitOpenUICount(), Is.Zero);
            // By now the counter in the frame must have reached the new balance. Its thousands
            // separators are removed because the balance is written without them.
            Assert.That(Stage.All<UIFrameLogic>().Single().m_Crystals.Host.GetAll<Label>().Select(label => label.Text.Replace(",", "", StringComparison.Ordinal)), Has.Member($"{User.crystal}"));
        }
    }

    [Test]
    public void TheThanksComeAtOnceAlsoWhileAShipWaitsBehindTheShop()
    {
        OpenShop();
        // Pushed and not opened, the ship's window waits in the queue while the shop is open. The
        // thanks must not line up behind it.
        Windows.ShipReward(DataShip.Instance.UpdateShip(new Dictionary<string, int> { ["A1"] = 1 })).Push();
        Stage.Click("Gems1/Reward1/BtnBuy");
        Stage.Choose(TestStoreChoice.Buy);
        Stage.Run(1);
        Assert.That(Stage.All<UIPurchaseSucceedLogic>(), Has.Count.EqualTo(1));
    }

    /// <summary>
    /// A refused purchase does not count, a bought one counts at once, and one without an answer
    /// counts at the next start, when it is delivered.
    /// </summary>
    [TestCase(TestStoreChoice.NotNow, 0, 0)]
    [TestCase(TestStoreChoice.Buy, 1, 0)]
    [TestCase(TestStoreChoice.NoAnswer, 0, 1)]
    public void APurchaseCountsForTasksWhenItIsDelivered(TestStoreChoice choice, int atOnce, int afterRestart)
    {
        int counted = 0;
        EventDefine.BUY_PURCHASEINMARKET.Listen(_ => counted++);
        // Bought outside the shop. The count of 0 expected for NotNow shows that such a purchase
        // does not count for the task.
        Stage.Purchase(IAPManager.EXTRA_WORKER);
        OpenShop();
        Stage.Click("Gems1/Reward1/BtnBuy");
        Stage.Choose(choice);
        Assert.That(counted, Is.EqualTo(atOnce));

        Stage.Restart(isKilled: true);
        counted = 0;
        // The restart dropped the first listener. The new one must be in place before Arrive,
        // because the delivery happens during it.
        EventDefine.BUY_PURCHASEINMARKET.Listen(_ => counted++);
        _game.Arrive();
        Assert.That(counted, Is.EqualTo(afterRestart));
    }

    [Test]
    public void ClosingReportsThePacksThatWereNotAskedFor()
    {
        OpenShop();
        Stage.Click("Gems1/Reward2/BtnBuy");
        Stage.Choose(TestStoreChoice.NotNow);
        Stage.Click("OkBtn");
        Stage.Run(1);
        Stage.Click("UIGemShop/CloseBtn");
        Stage.Run(2);

        string[] reports = [.. File.ReadLines(EventFile.Path).Where(line => line.Contains("giftbag_event", StringComparison.Ordinal))];
        // The pack that was clicked is left out although the purchase was refused, so there is one
        // report fewer than there are packs.
        Assert.That(reports, Has.Length.EqualTo(ShopManager.Instance.GetShopDiamond().Count - 1).And.None.Contain(IAPManager.S_RUBY_PACK).And.All.Contain("\"change_type\":2"));
    }

    [TestCase("AddCrystalsBtn")]
    [TestCase("ShopBtn RefreshBtn UISpendNotDiamondBox/Ok")]
    public void TheWayThereEndsAtButtonsThatCanBeClicked(string clicks)
    {
        Stage.All<UIFrameLogic>().Single().ShowShop();
        // The buttons are clicked in turn, parted by spaces, and both ways end at the sixth pack.
        // The pause lets each window arrive before the next click.
        foreach (string button in $"{clicks} Gems3/Reward2/BtnBuy".Split(' '))
        {
            Stage.Click(button);
            Stage.Run(1.2f);
        }
        Assert.That(Stage.All<UITestStoreLogic>(), Has.Count.EqualTo(1));
    }

    private void OpenShop()
    {
        Windows.GemShop(UIGemShopLogic.ForLack).Open();
        Stage.Run(1);
    }
}
