/*
 * Starts the game from saves written as text and checks what the story makes of them. In the two
 * tests of odd saves, Read turns short text into quest records and StartWith stores them in the
 * preferences during a restart; the outcome is read back through Records. The other two tests
 * finish the first quest, restart, and check that its state or the list has survived. A new
 * QuestStage serves each test and is disposed at its end.
 */
using CorvellGame;
using Engine.Assets;
using Quillmere;
using static Game.Tests.Quests.Story.QuestStage;

namespace Game.Tests.Quests.Story;

/// <summary>Whatever the record of the quests holds, the game starts and the story goes on.</summary>
public sealed class DataQuestTests
{
    private const string First = "1_CreatePiece_PR_C4";

    /// <summary>
    /// The numbers are goal, progress and status: "3_KillTree 3 3 0" has reached 3 of 3 without a
    /// status and must come back with status 2. In the doubled case the paid record stands in the
    /// middle, so keeping simply the first or the last would fail.
    /// </summary>
    [TestCase("251_ConvertProduct 1 0 1, Gone 1 1 3, Daily_ClearAll 1 0 1, 3_KillTree 3 2 1", "3_KillTree 3 2 1", TestName = "Unknown quests are dropped")]
    [TestCase("3_KillTree 3 1 1, 3_KillTree 3 3 3, 3_KillTree 3 3 2", "3_KillTree 3 3 3", TestName = "Of doubled quests the one that got furthest stays")]
    [TestCase("3_KillTree 3 1 7", "3_KillTree 3 1 1", TestName = "A status of 7 runs on")]
    [TestCase("3_KillTree 3 3 0", "3_KillTree 3 3 2", TestName = "A reached goal without a status is claimable")]
    [TestCase("3_KillTree 3 -5 1", "3_KillTree 3 0 1", TestName = "Progress below 0 begins anew")]
    [TestCase("2_ClearFog 0 0 1", "2_ClearFog 1 0 1", TestName = "A missing goal comes from the table")]
    [TestCase("Recurring_4 9 9 3", "", TestName = "A paid recurring quest blocks nothing")]
    public void OddRecordsAreMended(string saved, string expected)
    {
        using var story = new QuestStage();
        StartWith(story, new QuestDataSave { questList = Read(saved) });

        // GetAllQuest leaves out paid quests, so those are added. Quests that the game creates by
        // itself are filtered away, as they have no counterpart in the expected text.
        IEnumerable<QuestData> kept = Records.GetAllQuest().Concat(Records.GetAllCompleteQuestAndRewarded());
        Assert.That(kept.Where(record => Read(saved).Exists(odd => odd.questId == record.questId)), Is.EqualTo(Read(expected)).UsingPropertiesComparer());
        // Loading is not enough: the first quest must still finish and bring its follower.
        Finish(First);
        Assert.That(Records.QuestIsExist("65_CompleteOrder"));
    }

    /// <summary>
    /// An empty text gives no records at all. In the last case Recurring_4 is claimable with 9 of
    /// 9, so it no longer runs and cannot fill the slot that names it.
    /// </summary>
    [TestCase("Gone", "Recurring_3", "")]
    [TestCase("Recurring_4", "Recurring_4", "Recurring_4 9 0 1")]
    [TestCase(First, " ", First + " 1 0 1, Recurring_4 9 0 1")]
    [TestCase("Recurring_4", "", "Recurring_4 9 9 2")]
    public void OddSlotsHoldTwoRunningQuestsAgain(string first, string second, string saved)
    {
        using var story = new QuestStage();
        Reach(6);
        StartWith(story, new QuestDataSave { questList = Read(saved), RecurringQuest1 = first, RecurringQuest2 = second, RecurringQuest1Index = -4, RecurringQuest2Index = 99 });

        // There are two slots, so exactly two recurring quests must run, in either order. The same
        // quest in both slots would fail.
        string[] running = [.. Records.GetAllQuest().Where(record => record.status == QuestStatus.Doing && QuestOf(record.questId).diffGroup != "").Select(record => record.questId)];
        Assert.That(new[] { Records.GetRecurringQuest1(), Records.GetRecurringQuest2() }, Is.EquivalentTo(running));
    }

    [Test]
    public void AListenerThatThrowsCostsNoReachedGoal()
    {
        using var story = new QuestStage();
        EventDefine.UPDATE_TASK_STATE.Listen(static _ => throw new InvalidOperationException("broken"));
        Finish(First);
        // The exception comes out of the frame, not out of Finish. The restart then shows that the
        // goal was kept in spite of it.
        Assert.That(story.Game.Stage.Frame, Throws.InvalidOperationException.With.Message.EqualTo("broken"));
        story.Restart();
        Assert.That((RecordOf(First).status, story.Windows.LastOrDefault()), Is.EqualTo((QuestStatus.Claimable, $"{First} > 65_CompleteOrder 2_ClearFog")));
    }

    [Test]
    public void TheListHasTheNewestFirstAndNoneThatIsPaid()
    {
        using var story = new QuestStage();
        Finish(First);
        Records.TryHandIn(First);
        // Asks for the paid quest once more, which must not bring it back into the list.
        StoryManager.Instance.CreateNewQuest(First);
        story.Restart();
        Assert.That(Records.GetAllQuest().Select(record => record.questId), Is.EqualTo(new[] { "2_ClearFog", "65_CompleteOrder" }));
    }

    /// <param name="records">Id, goal, progress and status of each, with commas between the records.</param>
    private static List<QuestData> Read(string records) =>
    [
        .. from record in records.Split(", ", StringSplitOptions.RemoveEmptyEntries)
           let words = record.Split(' ')
           let numbers = words[1..].Select(word => Utils.ParserInt(word, 0)).ToArray()
           select new QuestData { questId = words[0], targetValue = numbers[0], curValue = numbers[1], status = numbers[2] },
    ];

    private static void StartWith(QuestStage story, QuestDataSave save) => story.Restart(() => Preferences.Set(DataQuest.SaveName, Json.Write(save)));
}
