using CorvellGame;
using Quillmere;

namespace Game.Tests.Play;

/// <summary>An ordinary player's days, from the first start on, with everything that speaks up by itself.</summary>
public sealed class PlayedDaysTests
{
    private const int TopLevel = 32;

    /// <summary>More than twice as many as he needs.</summary>
    private const int MostDays = 250;

    private static int Points => DataUser.Instance.dataUserSave.exp;

    private static IEnumerable<string> StoryLeft =>
        QuestManager.Instance.quests.Where(quest => quest.Value.questType == Define.QuestType.STORY).Select(quest => quest.Key).Except(DataQuest.Instance.GetAllCompleteQuestAndRewarded().Select(paid => paid.questId));

    /// <summary>Asks for no pace beyond some progress each day, so that it holds whatever things cost.</summary>
    [Test]
    public void ThreeDaysBringSomethingEachDayAndLoseNothing() => Play(seed: 1, until: days => days.Day == 3);

    /// <summary>Leaves his saved files of some levels in artifacts/saves.</summary>
    [Test]
    [Category("Long")]
    public void HePlaysToTheLastQuestAndTheTopLevel() => Play(seed: 1, until: _ => LevelManager.Instance.currentLevel >= TopLevel && !StoryLeft.Any(), saveFolder: "saves");

    private static void Play(int seed, Func<PlayersDays, bool> until, string? saveFolder = null)
    {
        using var days = new PlayersDays(seed) { SaveFolder = saveFolder };
        try
        {
            do
            {
                int points = Points;
                days.PlayDay();
                Assert.That(days.Player.Errors, Is.Empty);
                Assert.That(Points, Is.GreaterThan(points), $"Day {days.Day} has brought nothing.");
                Assert.That(days.Day, Is.LessThan(MostDays), $"Unpaid: {string.Join(' ', StoryLeft)}");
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
