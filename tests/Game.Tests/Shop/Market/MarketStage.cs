using CorvellGame;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Shop.Market;

/// <summary>The real game with a player who has a level, a purse and the shop button. No ad is loaded.</summary>
internal sealed class MarketStage : IDisposable
{
    public MarketStage(int level = 10, int coins = 1000, int crystals = 100)
    {
        Game.Stage.FramesPerSecond = 30;
        ScriptedAds.Install().IsLoaded = false;
        MarketCustomer.Become(Stage, level, coins, crystals);
        DataQuest.Instance.CreateQuest(QuestFinder.MarketChest, targetValue: 1);
        DataQuest.Instance.SetQuestState(QuestFinder.MarketChest, QuestStatus.Rewarded);
        EventDefine.BUY_PURCHASEINMARKET.Listen(_ => Purchases++);
        EventDefine.SHOW_TIP.Listen(Tips.Add);
    }

    public static DataUserSave User => DataUser.Instance.dataUserSave;

    public static MarketManager Lists => MarketManager.Instance;

    /// <summary>What each ship brings: "A2×1 CH1_A×2".</summary>
    public static IEnumerable<string> Ships => DataShip.Instance.GetShipList().Select(LoadOf);

    public static bool IsOpen => UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIShopLogic);

    public BoardStage Game { get; } = new();

    public Stage Stage => Game.Stage;

    public UIShopLogic Window => Stage.All<UIShopLogic>().Single();

    /// <summary>How often "Buy_PurchaseInMarket" was sent.</summary>
    public int Purchases { get; private set; }

    public List<string> Tips { get; } = [];

    public static string LoadOf(ShipData ship) => string.Join(' ', ship.loots.Select(loot => $"{loot.Key}×{loot.Value}"));

    public static string TextOf(Tip tip) => Engine.Assets.Texts.Get(Quillmere.Tables.GameTables.Tips.Rows().Single(row => row.Id == (int)tip).LocalizationID);

    public void Dispose() => Game.Dispose();

    /// <summary>Waits until all cards are dealt.</summary>
    public void Open(int tab)
    {
        Windows.Shop(tab).Open();
        Stage.Run(2);
    }

    public void Click(string name, float andWaits = 0.7f)
    {
        Stage.Click(name);
        Stage.Run(andWaits);
    }

    /// <summary>Scrolls the page to a button of one of its cards and clicks it.</summary>
    /// <param name="page">Such as "Materials".</param>
    /// <param name="index">Of the card, from 0.</param>
    /// <param name="button">Its name.</param>
    public void Click(string page, int index, string button)
    {
        Stage.Find<ScrollView>($"UIShop/{page}").Position = new System.Numerics.Vector2(0, index < 8 ? 1 : 0);
        Stage.Click($"{page}/Card{index + 1}/{button}");
    }

    /// <summary>Lets time pass with the game asleep, and then a second with it awake.</summary>
    public void Wait(double seconds)
    {
        Stage.Sleep(TimeSpan.FromSeconds(seconds));
        Stage.Run(1.1f);
    }
}
