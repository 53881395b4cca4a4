/*
 * Checks what the early quests do to the board and to the order window. Each test creates a
 * BoardStage, puts one quest into a chosen status through Set, triggers the game and then inspects
 * the pieces or the window. The quest and order data live in static instances, so every test
 * creates its stage before it touches them.
 */
using Engine;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Quests;

/// <summary>What the first quests change outside their own windows: arrows at chests and at the order window's button, and the first workers.</summary>
public sealed class BeginnersTests
{
    /// <summary>
    /// The status that ends the arrow differs by quest: 10_OpenChest still shows it at Claimable
    /// and loses it at Rewarded, while 21_OpenChest has lost it by Claimable.
    /// </summary>
    [TestCase("CH1_A", "10_OpenChest", QuestStatus.Claimable, true)]
    [TestCase("CH1_A", "10_OpenChest", QuestStatus.Rewarded, false)]
    [TestCase("CH_Free", "21_OpenChest", QuestStatus.Doing, true)]
    [TestCase("CH_Free", "21_OpenChest", QuestStatus.Claimable, false)]
    public void AChestThatLands(string chest, string quest, int status, bool hasArrow)
    {
        using var game = new BoardStage();
        LayOut();
        Set(quest, status);
        GameManager.Instance.LooksDrop(TileAt(27, 11), new OrderedDictionary<string, int> { [chest] = 1 });
        game.Stage.Run(0.7f);
        Assert.That(Island.Pieces.Single().isShowArrow, Is.EqualTo(hasArrow));
    }

    [TestCase(QuestStatus.Claimable, true, true)]
    [TestCase(QuestStatus.Claimable, false, false)]
    [TestCase(QuestStatus.Rewarded, true, false)]
    public void TheOrderWindow(int status, bool hasOrder, bool hasArrow)
    {
        using var game = new BoardStage();
        Set("65_CompleteOrder", status);
        if (hasOrder)
            DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        UIOrderLogic? window = Windows.Order().Open();
        game.Stage.Run(1);
        game.Stage.Picture($"Orders/arrow-{hasArrow}");
        // A window that did not open counts as one without an arrow, so null passes only where no
        // arrow is expected.
        Assert.That(window != null && window.Host.GetAll<Transform>().Exists(part => part.Name == "effects_UI_Arrowtip"), Is.EqualTo(hasArrow));
    }

    [Test]
    public void WorkersWhoseFlightWasCutOffFlyAtTheNextStart([Values] bool hasQuest)
    {
        using var game = new BoardStage();
        LayOut(("Worker1", 25, 9), ("Worker1", 27, 9));
        if (hasQuest)
            Set("3_KillTree", QuestStatus.Doing);
        game.Restart(isKilled: false);
        // With 3_KillTree under way both workers leave the board during the start; without it both
        // stay.
        Assert.That(Island.Pieces.Count(), Is.EqualTo(hasQuest ? 0 : 2));
    }

    private static void Set(string quest, int status)
    {
        DataQuest.Instance.CreateQuest(quest, targetValue: 1);
        DataQuest.Instance.SetQuestState(quest, status);
    }
}
