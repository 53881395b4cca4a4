using CorvellGame;
using Quillmere;

namespace Game.Tests.Play;

/// <summary>An ordinary player's days, from the first start on, with everything that speaks up by itself.</summary>
public sealed class PlayedDaysTests
{
    private const int TopLevel = 32;

    /// <summary>More than twice as many as he needs.</summary>
    private const int MostDays = 150;

    /// <summary>Experience ends with the top level, and then the steps of the story go on.</summary>
    private static int Progress => DataUser.Instance.dataUserSave.exp + DataQuest.Instance.GetAllQuest().Concat(DataQuest.Instance.GetAllCompleteQuestAndRewarded())
        .Where(record => QuestManager.Instance.GetQuest(record.questId)?.questType == Define.QuestType.STORY).Sum(record => record.curValue);

    private static bool IsAllFogGone => MapManager.Instance.areas.All(area => area.currency != Define.Currency.MANA || DataMap.Instance.IsClearArea(area.areaId));

    /// <summary>Asks for no pace beyond some progress each day, so that it holds whatever things cost.</summary>
    [Test]
    public void ThreeDaysBringSomethingEachDayAndLoseNothing() => Play(seed: 1, until: days => days.Day == 3);

    /// <summary>Leaves his saved files of some levels in artifacts/saves.</summary>
    [Test]
    [Category("Long")]
    public void HePlaysToTheTopLevelAndTheLastFog() => Play(seed: 1, until: _ => LevelManager.Instance.currentLevel >= TopLevel && IsAllFogGone, saveFolder: "saves");

    private static void Play(int seed, Func<PlayersDays, bool> until, string? saveFolder = null)
    {
        using var days = new PlayersDays(seed) { SaveFolder = saveFolder };
        try
        {
            do
            {
                int before = Progress;
                days.PlayDay();
                Assert.That(days.Player.Errors, Is.Empty);
                Assert.That(Progress, Is.GreaterThan(before), $"Day {days.Day} has brought nothing.");
                Assert.That(days.Day, Is.LessThan(MostDays), $"Open: {string.Join(' ', DataQuest.Instance.GetAllQuest().Select(quest => quest.questId))}");
            }
            while (!until(days));
        }
        finally
        {
            TestContext.Out.WriteLine(string.Join(Environment.NewLine, days.Diary));
            TestContext.Out.WriteLine(string.Join(", ", days.Player.Done.Select(done => $"{done.Key} {done.Value}")));
        }
    }
}
