using CorvellGame;
using Quillmere;

namespace Game.Tests.Play;

/// <summary>An ordinary player's days, from the first start on, with everything that speaks up by itself.</summary>
public sealed class PlayedDaysTests
{
    private const int TopLevel = 32;

    /// <summary>From then on the island could silt up.</summary>
    private const int LateLevel = 20;

    /// <summary>More than twice as many as he needs.</summary>
    private const int MostDays = 350;

    /// <summary>What a player does though no quest of the story waits for it.</summary>
    private static readonly string[] Pastimes = ["claiming tasks", "taking gifts", "going round the market", "claiming prizes", "a trip to the holm"];

    private static IEnumerable<QuestData> PaidQuests => DataQuest.Instance.GetAllCompleteQuestAndRewarded().Where(record => IsOfStory(record.questId));

    /// <summary>Without the one that comes again with each season.</summary>
    private static IEnumerable<string> UnpaidQuests => QuestManager.Instance.quests.Keys
        .Where(questId => IsOfStory(questId) && questId != SeasonQuest.Id).Except(PaidQuests.Select(record => record.questId));

    /// <summary>Asks for no pace beyond some progress each day, so that it holds whatever things cost.</summary>
    [Test]
    public void ThreeDaysBringSomethingEachDayAndLoseNothing() => Play(seed: 1, until: days => days.Day == 3);

    /// <summary>Leaves his saved files of some levels in artifacts/saves. Also judges the balance of the tables: seeds and dishes have to go together to the end.</summary>
    [Test]
    [Category("Long")]
    public void HePlaysToTheLastStoryQuest()
    {
        List<Evening> evenings = Play(seed: 1, until: _ => LevelManager.Instance.currentLevel >= TopLevel && !UnpaidQuests.Any(), saveFolder: "saves");
        var late = Evening.Mean(evenings.FindAll(evening => evening.Level >= LateLevel));
        Assert.Multiple(() =>
        {
            Assert.That(late.Seeds, Is.AtMost(10), "percent of all pieces are seeds that nobody wants");
            Assert.That(late.Full, Is.AtMost(80), "percent of the tiles are taken");
            Assert.That(late.Waiting, Is.AtMost(20), "percent of the friends wait for a fruit");
            Assert.That(late.Fruits, Is.AtMost(400), "fruits fill the larder");
        });
    }

    private static bool IsOfStory(string questId) => QuestManager.Instance.GetQuest(questId)?.questType == Define.QuestType.STORY;

    /// <summary>Experience ends with the top level. From then on a day may pass without a step of the story, but not without merges.</summary>
    private static int ProgressOf(SimplePlayer player) => DataUser.Instance.dataUserSave.exp
        + DataQuest.Instance.GetAllQuest().Where(record => IsOfStory(record.questId)).Concat(PaidQuests).Sum(record => record.curValue)
        + (LevelManager.Instance.currentLevel < TopLevel ? 0 : player.Merges);

    /// <returns>All his evenings.</returns>
    private static List<Evening> Play(int seed, Func<PlayersDays, bool> until, string? saveFolder = null)
    {
        const int DaysOfALine = 10;
        List<Evening> evenings = [];
        using var days = new PlayersDays(seed) { SaveFolder = saveFolder };
        try
        {
            do
            {
                int before = ProgressOf(days.Player);
                days.PlayDay();
                evenings.Add(Evening.Now());
                Assert.That(days.Player.Errors, Is.Empty);
                Assert.That(ProgressOf(days.Player), Is.GreaterThan(before), $"Day {days.Day} has brought nothing.");
                Assert.That(days.Day, Is.LessThan(MostDays), $"Not paid: {string.Join(' ', UnpaidQuests)}");
            }
            while (!until(days));
            Assert.That(days.Player.Done.Keys, Is.SupersetOf(Pastimes));
            Assert.That(DataOrder.Instance.GetUserProducts(), Is.EqualTo([DataOrder.UniqueOrderId]), "He spends no money.");
            return evenings;
        }
        finally
        {
            days.Diary.Add($"day {days.Day}: {PaidQuests.Count()} quests of the story paid");
            days.Diary.AddRange(evenings.Chunk(DaysOfALine).Select((some, i) => $"up to day {(i * DaysOfALine) + some.Length}, on average: {Evening.Mean(some)}"));
            TestContext.Out.WriteLine(string.Join(Environment.NewLine, days.Diary));
            TestContext.Out.WriteLine(string.Join(", ", days.Player.Done.Select(done => $"{done.Key} {done.Value}")));
        }
    }
}
