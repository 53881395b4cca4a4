/*
 * Opens the window for a new task once and shows its page every story and recurring quest in each
 * language, collecting what WindowCheck finds wrong with the layout.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Quests.Story;

public sealed class QuestPageTests
{
    [Test]
    public void EveryQuestHasItsPictureAndFitsItsPageInEveryLanguage()
    {
        using var game = new BoardStage();
        Windows.TaskNew(["2_ClearFog"]).Open();
        game.Stage.Run(1.5f);
        QuestPage page = game.Stage.All<QuestPage>().Single();
        // Faults are gathered and asserted at the end, so one run lists them for all quests and
        // languages.
        List<string> faults = [];
        foreach (string language in Texts.Languages)
        {
            Texts.Language = language;
            foreach ((string questId, Quest quest) in QuestManager.Instance.quests.Where(entry => entry.Value.questType is Define.QuestType.STORY or Define.QuestType.RECURRING))
            {
                // The larger target is shown because a longer number needs more room.
                page.Show(quest, Math.Max(quest.targetValue, quest.targetMax));
                Assert.That(quest.Picture(), Is.Not.Null, questId);
                faults.AddRange(WindowCheck.Look(game.Stage).Select(fault => $"{questId} in {language}: {fault}"));
            }
        }
        Assert.That(faults, Is.Empty);
    }
}
