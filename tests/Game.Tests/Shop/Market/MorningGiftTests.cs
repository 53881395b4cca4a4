/*
 * Follows the free chest of the shop from the quest that leads to it until it lies on the board or
 * in a ship. The first test plays the story with BoardStage and obeys the arrows; the others start
 * from MarketStage, whose setup has already rewarded the quest, so those that need it running
 * remove it and create it again. The gift is then looked for in two places, among the island's
 * pieces and in the ships' loads, because a full board sends it by ship.
 */
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Play;
using Game.Tests.Quests;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Shop.Market.MarketStage;

namespace Game.Tests.Shop.Market;

public sealed class MorningGiftTests
{
    private const string Gift = "CH_Free";

    /// <summary>
    /// Counts pieces lying on the island; a gift that is still in a ship is not among them.
    /// </summary>
    private static int GiftsOnBoard => BoardStage.Island.GetAllPiecesByObid(Gift).Count;

    [Test]
    public void Arrows_lead_a_new_player_to_his_gift_and_opening_it_ends_the_quest([Values] bool isKilled)
    {
        using var game = new BoardStage(story: true);
        (Stage stage, StoryReader reader, PlayersHand hand) = (game.Stage, new StoryReader(game.Stage), new PlayersHand(game.Stage));
        reader.ToTheEnd();
        Assert.That(stage.Find<UIFrameLogic>("UIFrame").ShopIsActive(), Is.False);
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(4), onlyData: false);
        // CloseNewRecipe returns false each time, so it never ends the wait. It is called while
        // the tip is missing, to close the recipe window on the way.
        reader.Until(() => stage.All<UIGuideTaskTipLogic>().Count > 0 || CloseNewRecipe());
        if (isKilled)
        {
            game.Restart(isKilled: true);
            reader.Until(() => stage.All<UIGuideTaskTipLogic>().Count > 0);
        }
        stage.Run(1);

        foreach (string next in new[] { QuestFinder.MarketChest, "FindBtn", "ShopBtn", "SpecialToggle", "Special/RewardBtn" })
        {
            // Arrows on the map are left out, so one in the windows must lie within 190 of the
            // next target before that is clicked.
            Assert.That(stage.All<Image>().Where(image => image.Sprite?.Name == "img_arrow_yellow" && image.Host.GetInParents<UIMap>() == null).Select(arrow =>
                System.Numerics.Vector2.Distance(Camera.Window.ToScreen(arrow.Transform.Position), stage.Where(next))), Has.Some.LessThan(190), $"An arrow points at {next}.");
            stage.Click(next);
            stage.Run(1.2f);
        }
        reader.ToTheEnd();
        UIPiece gift = BoardStage.Island.GetAllPiecesByObid(Gift).Single();
        Assert.That((gift.isShowArrow, IsOpen, Ships.Count()), Is.EqualTo((true, false, 0)));

        hand.Tap(gift);
        // Depending on the chest, the tap opens a window with a button first or is enough by
        // itself.
        if (stage.All<UIChestsLogic>().Count > 0)
            hand.Click("OpenBtn");
        Assert.That(DataQuest.Instance.CheckQuestFinished(QuestFinder.MarketChest));

        bool CloseNewRecipe()
        {
            UIManager.Instance.CloseUI(ModuleEnum.UINewRecipeUnlockedLogic);
            return false;
        }
    }

    [Test]
    public void Without_the_tip_the_quest_points_at_the_shop_and_a_boat_does_not_hide_the_gift()
    {
        using var market = new MarketStage(level: 4);
        DataQuest.Instance.RemoveQuestByQuestId(QuestFinder.MarketChest);
        Windows.TaskMainInfo(DataQuest.Instance.CreateQuest(QuestFinder.MarketChest, targetValue: 1)).Open();
        market.Stage.Run(1);
        int arrows = 0;
        UIManager.Instance.ArrowShown.Listen(() => arrows++);
        market.Click("FindBtn");
        Assert.That(arrows, Is.EqualTo(1));

        market.Click("ShopBtn");
        // This purchase gives the boat a load, so it arrives together with the gift. The gift must
        // still land on the board with nothing in front of it.
        market.Click("Materials/Card1/CoinBuyBtn");
        market.Click("SpecialToggle");
        market.Click("Special/RewardBtn", andWaits: 3);
        UIPiece gift = BoardStage.Island.GetAllPiecesByObid(Gift).Single();
        Assert.That(Stage.InFront(BoardStage.ScreenPlace(gift.Figure!.Value.Center)), Is.Null);
        Assert.That(market.Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));
    }

    [Test]
    public void A_gift_below_the_second_row_is_scrolled_into_view()
    {
        using var market = new MarketStage();
        ScriptedAds.Install();
        MarketCustomer.Know("NPC_A");
        List<MarketObject> goods = Lists.GetMainSpecial();
        // Counts the first gift as taken, so the free chest placed in the ninth row below is the
        // one to scroll to.
        DataShop.Instance.UpdateCapacity(goods[0].Uid);
        goods[8].Weight?.Uid = "SN_CH_A_Free";

        market.Open(ShopTab.Special);
        Engine.RectTransform page = market.Window.m_Special.RectTransform;
        Engine.Rect card = market.Window.m_SpecialCards[8].RectTransform.BoundsIn(page);
        // The range keeps the whole card inside the page: its lower edge is not below the page's,
        // and its upper edge not above.
        Assert.That(card.Y, Is.InRange(page.Area.Y, page.Area.Top - card.Height));
    }

    [Test]
    public void The_first_gift_is_there_once([Values] bool isFull, [Values] bool isKilled)
    {
        using var market = new MarketStage(level: 4);
        DataQuest.Instance.RemoveQuestByQuestId(QuestFinder.MarketChest);
        DataQuest.Instance.CreateQuest(QuestFinder.MarketChest, targetValue: 1);
        if (isFull)
            BoardStage.FillUp();
        market.Open(ShopTab.Special);
        // Clicks without letting time run, so the kill comes right after the click and the gift
        // must already be saved.
        market.Stage.Click("Special/RewardBtn");
        if (isKilled)
            market.Game.Restart(isKilled: true);
        market.Stage.Run(1);

        Assert.That((GiftsOnBoard, Lists.HasFreeChest(), IsOpen), Is.EqualTo((isFull ? 0 : 1, false, false)));
        Assert.That(Ships, Is.EqualTo(isFull ? new[] { $"{Gift}×1" } : []));
        Assert.That(market.Stage.All<UIShipLogic>(), Has.Count.EqualTo(isFull ? 1 : 0));
        Assert.That(market.Stage.Find<UIFrameLogic>("UIFrame").m_AddEnergyBtn.Active, "Who has the shop has its plus, also after a restart.");
    }
}
