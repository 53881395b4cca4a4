/*
 * Takes the task window through a fresh, a half-done and a finished state. Each state is written
 * straight into the daily and weekly records, after which Show closes the window and opens it
 * again to draw them. Clicks on the toggles then bring up the other tab. DrawLists must come
 * first, since it sets the level and draws the quests that later steps change.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>Both tabs of the task window: fresh, half done and all done.</summary>
public sealed class TaskDailyDemo : IslandDemo
{
    private const float SecondsOfPopping = 2.5f;

    protected override bool HasTasks => true;

    private static DataQuestDaily Day => DataQuestDaily.Instance;

    private static DataQuestWeekly Week => DataQuestWeekly.Instance;

    /// <summary>Draws both lists for a player of level 8.</summary>
    internal static void DrawLists()
    {
        // One point more than the first seven levels need puts the player on level 8. This comes
        // before the quests are drawn.
        DataUser.Instance.dataUserSave.exp = LevelManager.Instance.levelConfig.Take(7).Sum(row => row.exp) + 1;
        DataUser.Instance.SetRewardedLevel(8);
        Day.datasave.dayRewardCount = 0;
        Day.ResetNewQuest();
        Week.ResetNewQuest();
    }

    protected override void Open()
    {
        DrawLists();
        Week.SetWeeklyTutorial(true);
        Show();
    }

    protected override void Steps()
    {
        Step("a fresh week", () => Stage.Click("WeeklyTaskToggle"));
        Step("half of the third day", () =>
        {
            // Two days already rewarded make this the third.
            Day.datasave.dayRewardCount = 2;
            DoHalf(Day.datasave.questList, paid: 5);
            Day.Save();
            DoHalf(Week.datasave.questList, paid: 5);
            Week.SetWeeklyToken(86);
            Week.SetWeeklyStep(QuestWeeklyManager.GiftName(0), true);
            Show();
        });
        Step("half of the week", () => Stage.Click("WeeklyTaskToggle"));
        Step("a gift for the board", () => Stage.Click("Reward2"));
        Step("the week is done", () =>
        {
            // The joined list holds the same record objects, so setting the status here changes
            // both saves.
            Day.datasave.questList.Concat(Week.datasave.questList).ToList().ForEach(record => record.status = QuestStatus.Rewarded);
            // Counts the day only after its records are marked as rewarded.
            Day.UpdateDayRewardCount();
            Week.SetWeeklyToken(129);
            // Each ship is replaced by a blank one that keeps only its index.
            DataShip.Instance.GetShipList().ForEach(ship => DataShip.Instance.UpdateShip(new ShipData { shipIndex = ship.shipIndex }));
            Show();
            Assert.That(Stage.Text("WeeklyAllComplete/Words/Text"), Is.EqualTo(Texts.Get("window.tasks.done.week")));
        });
        Step("the day is done", () => Stage.Click("DailyTaskToggle"));
    }

    /// <summary>The first tasks are paid, the next is claimable, and the others are on their way.</summary>
    private static void DoHalf(List<QuestDailyData> records, int paid)
    {
        // With paid at 5, records 0 to 4 are rewarded, 5 is claimable and the rest are in
        // progress.
        foreach ((int index, QuestDailyData record) in records.Index())
        {
            record.status = index < paid ? QuestStatus.Rewarded : index == paid ? QuestStatus.Claimable : QuestStatus.Doing;
            // Open tasks stand at one, two or three quarters in turn. The product is taken before
            // the whole-number division: with a goal of 10, index 6 gives 2, index 7 gives 5 and
            // index 8 gives 7.
            record.curValue = index <= paid ? record.targetValue : record.targetValue * ((index % 3) + 1) / 4;
        }
    }

    private void Show()
    {
        UIManager.Instance.CloseUI(ModuleEnum.UITaskDailyLogic);
        // Lets the old window finish closing before the new one opens.
        Stage.Run(1.5f);
        Windows.TaskDaily().Open();
        Stage.Run(SecondsOfPopping);
    }
}
