/*
 * Puts chosen pieces on the board, opens the task window on a chosen task, clicks its FindBtn and
 * checks where the game led. A visit to the shop reports itself through the message Led, the arrow
 * to the shop button through ArrowShown, and arrows on pieces or an open orders window are read
 * from the stage afterwards. All of them end up in one list of words, which is compared with the
 * goal of the test case. The level and the weekly tutorial are set in Start, before a window
 * opens, because the weekly tab depends on them.
 */
using CorvellGame;
using Engine;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Quests.Daily;

/// <summary>Where "Show me" leads from the rows of the task window.</summary>
public sealed class TaskShowMeTests
{
    /// <summary>
    /// Static, because Shop.Create is static and has no other way to reach the running test.
    /// </summary>
    private static readonly Message<string> Led = new("test_led_to");

    private BoardStage _game = null!;
    private TaskWindow _tasks = null!;

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Start()
    {
        _game = new BoardStage(tasks: true);
        _tasks = new TaskWindow(Stage);
        // Below this level the window hides its weekly tab, and with the tutorial unread the guide
        // pages would come up over that tab.
        DataUser.Instance.dataUserSave.exp = BoardStage.ExpOfLevel(DataQuestWeekly.FirstLevel);
        DataQuestWeekly.Instance.SetWeeklyTutorial(true);
    }

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// The goal is the obid of the piece that gets the arrow, "orders", "shop" with the tab number,
    /// or "shop button". An empty goal means that the window closes and nothing is pointed at.
    /// Daily_5 shows the fallback: with CH1_A on the board the chest gets the arrow, without it the
    /// shop opens on tab 3.
    /// </summary>
    [TestCase("Daily_1", "B1 A1 A1 A1", "A1")]
    [TestCase("Daily_9", "B1 A1 A1 A1", "A1")]
    [TestCase("Daily_1", "A1 A1", "")]
    [TestCase("Daily_2", "", "orders")]
    [TestCase("Daily_3", "A1 OB2_A", "OB2_A")]
    [TestCase("Daily_6", "A1 OB2_A", "OB2_A")]
    [TestCase("Daily_4", "PR_C3 PR_C4", "PR_C4")]
    [TestCase("Daily_5", "A1 CH1_A", "CH1_A")]
    [TestCase("Daily_5", "A1", "shop 3")]
    [TestCase("Daily_11", "CH1_A CH_Free", "CH_Free")]
    [TestCase("Daily_11", "CH1_A", "shop 6")]
    [TestCase("Daily_7", "Soft2 Mana2", "Mana2")]
    [TestCase("Daily_22", "Soft2 Mana2", "Mana2")]
    [TestCase("Daily_8", "Hard1 Soft2", "Soft2")]
    [TestCase("Daily_23", "Soft2 Hard1", "Hard1")]
    [TestCase("Daily_10", "", "shop 6")]
    [TestCase("Daily_15", "OB2_A", "shop button")]
    [TestCase("Daily_19", "OB2_A", "")]
    [TestCase("Daily_24", "MN_A MN_C", "MN_C")]
    [TestCase("Daily_24", "A1", "")]
    [TestCase("Weekly_Quest_9", "Hard1 Soft2", "Soft2")]
    [TestCase("Weekly_Quest_11", "", "shop 4")]
    [TestCase("Weekly_Quest_15", "A1 OB2_A", "OB2_A")]
    [TestCase("Weekly_Quest_18", "MN_A AM", "AM")]
    [TestCase("Weekly_Quest_18", "AMFake", "")]
    [TestCase("Weekly_Quest_19", "HL1_A MN_A", "MN_A")]
    public void It_leads_there_and_closes_the_window(string questId, string pieces, string goal)
    {
        BoardStage.LayOut();
        // Small pieces ask for the room of a mine too, so one rule serves all obids, and the free
        // tiles are looked up anew for each piece.
        foreach (string obid in pieces.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            PieceManager.Instance.CreatePieceById(obid, BoardStage.Island.Tiles.Free.First(HasRoomForMine));
        Stage.Run(7);
        List<string> reached = [];
        Led.Listen(reached.Add);
        UIManager.Instance.Register(ModuleEnum.UIShopLogic, typeof(Shop));
        Stage.All<UIFrameLogic>()[0].m_Shop.Active = true;
        Open(questId);
        // Listened to only once the window is open, so an arrow shown during the opening is not
        // counted.
        UIManager.Instance.ArrowShown.Listen(() => reached.Add("shop button"));

        _tasks.Click(questId, "FindBtn");
        Stage.Run(1);
        // Joined with commas, a second destination spoils the result: an arrow on A1 together with
        // the orders window would read "A1, orders" and match no goal.
        reached.AddRange(BoardStage.Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.obid));
        reached.AddRange(Stage.All<UIOrderLogic>().Select(_ => "orders"));
        Assert.That(string.Join(", ", reached), Is.EqualTo(goal));
        Assert.That(TaskWindow.IsOpen, Is.False);
    }

    [TestCase(QuestManager.DailyClearAll)]
    [TestCase("Weekly_Quest_2")]
    public void A_task_about_the_whole_list_scrolls_to_the_first_open_row_of_the_day(string questId)
    {
        // Two claimable tasks give ClaimDay something to claim. Once they are paid, the first open
        // row is the third one, index 2.
        DataQuestDaily.Instance.GetAllQuest().Take(2).ToList().ForEach(task => task.status = QuestStatus.Claimable);
        UITaskDailyLogic window = _tasks.Open();
        _tasks.ClaimDay();
        if (questId != QuestManager.DailyClearAll)
        {
            // Which tasks a week has is left to chance.
            window.m_WeeklyTasks[0].Show(new QuestDailyData { questId = questId, targetValue = 4 });
            Stage.Click("WeeklyTaskToggle");
        }

        _tasks.Click(questId, "FindBtn");
        Stage.Run(2);
        Assert.That(TaskWindow.IsOpen && window.m_DailyGroup.Active);
        // Y grows upwards, so this is the distance from the upper edge of the list down to the
        // middle of the row. A row that touches the edge gives half its own height: with the edge
        // at 300 and a row 100 high, its middle is at 250 and the distance is 50.
        float belowTop = window.m_ScrollView.RectTransform.Area.Center.Y + (window.m_ScrollView.RectTransform.Size.Y / 2)
            - window.m_Tasks[2].RectTransform.BoundsIn(window.m_ScrollView.Transform).Center.Y;
        Assert.That(belowTop, Is.EqualTo(window.m_Tasks[2].RectTransform.Size.Y / 2).Within(10));
    }

    private static bool HasRoomForMine(UIGrass tile) => BoardStage.Island.Tiles.FourFrom(tile).Count(BoardTiles<UIGrass>.IsFree) == 4;

    /// <summary>Opens the window on a list with this task alone.</summary>
    private void Open(string questId)
    {
        // The type of the quest decides both which saved list is replaced and which tab is
        // clicked, so the two stay in step.
        bool isWeekly = QuestManager.Instance.quests[questId].questType is Define.QuestType.WEEKLY;
        List<QuestDailyData> list = isWeekly ? DataQuestWeekly.Instance.datasave.questList : DataQuestDaily.Instance.datasave.questList;
        list.Clear();
        list.Add(new QuestDailyData { questId = questId, targetValue = 5 });
        _tasks.Open();
        Stage.Click(isWeekly ? "WeeklyTaskToggle" : "DailyTaskToggle");
    }

    private static class Shop
    {
        /// <summary>
        /// Returning null means that no shop window comes up; the tab number travels in the
        /// message, as in "shop 3".
        /// </summary>
        public static UIBase? Create(int tab, FreeEnergyType gift)
        {
            Led.Send($"shop {tab}");
            return null;
        }
    }
}
