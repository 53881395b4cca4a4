using System.Numerics;
using Game.Tests.Board;
using Game.Tests.Quests.Story;
using Quillmere;

namespace Game.Tests.Quests.Daily;

/// <summary>The real game with its daily and weekly tasks, and a calendar that the test turns.</summary>
internal sealed class TaskStage : IDisposable
{
    public const string WholeList = QuestManager.DailyClearAll;

    public TaskStage(int level = 1)
    {
        Game = new BoardStage(tasks: true);
        Game.Stage.FramesPerSecond = 20;
        if (level > 1)
            QuestStage.Reach(level);
    }

    public static DataQuestDaily Day => DataQuestDaily.Instance;

    public static DataQuestWeekly Week => DataQuestWeekly.Instance;

    /// <summary>Without the row of the whole list.</summary>
    public static List<string> TasksOfDay => [.. Day.datasave.questList.Select(record => record.questId).Where(questId => questId != WholeList)];

    public static IEnumerable<QuestDailyData> AllRecords => Day.datasave.questList.Concat(Week.datasave.questList);

    public static IEnumerable<string> InShips =>
        DataShip.Instance.GetShipList().Select(ship => string.Join(" and ", ship.loots.Select(loot => $"{loot.Value} {loot.Key}")));

    public BoardStage Game { get; }

    public static QuestDailyData RecordOf(string questId) => AllRecords.Single(record => record.questId == questId);

    public static string Loot(CurrencyObject gift) => $"{gift.Amount} {gift.Currency}";

    /// <summary>Replaces both lists.</summary>
    public static void Give(params string[] questIds)
    {
        Day.datasave.questList.Clear();
        Week.datasave.questList.Clear();
        Day.NewDailyQuest([.. questIds.Where(questId => questId.StartsWith("Daily", StringComparison.Ordinal))]);
        Week.NewWeeklyQuest([.. questIds.Where(questId => questId.StartsWith("Weekly", StringComparison.Ordinal))]);
    }

    /// <summary>Without a toast.</summary>
    public static void Finish(string questId) => TaskClaims.ListOf(QuestStage.QuestOf(questId)).SetQuestCurTargetValue(questId, RecordOf(questId).targetValue);

    public static bool Claim(string questId) => TaskClaims.ClaimTask(questId, Vector2.Zero);

    /// <summary>Does and claims every task of the day, which offers the ship.</summary>
    public static void FinishTheDay()
    {
        foreach (string questId in TasksOfDay)
        {
            Assert.That(RecordOf(WholeList).status, Is.EqualTo(QuestStatus.Doing));
            Finish(questId);
            Assert.That(Claim(questId), questId);
        }
    }

    /// <summary>Lets time pass while the game runs.</summary>
    public void SleepUntil(DateTime time)
    {
        Game.Stage.Sleep(time - Game.Stage.Now);
        Game.Stage.Run(1.5f);
    }

    public void NextDay(int days = 1) => SleepUntil(Game.Stage.Now.Date.AddDays(days).AddHours(9));

    /// <summary>Kills the game after this frame and starts it again.</summary>
    public void Restart(Action? meanwhile = null)
    {
        Game.Stage.Frame();
        Game.Stage.Restart(isKilled: true);
        meanwhile?.Invoke();
        Game.Arrive();
    }

    public void Dispose() => Game.Dispose();
}
