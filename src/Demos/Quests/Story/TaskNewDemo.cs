/*
 * Creates quests, announces them in a window and sends them off with its button. Present and
 * Continue take turns: each window must be gone before the next one opens. The quests of the first
 * round stay, so the last step adds a third to them.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>Two new quests side by side, then one alone.</summary>
public sealed class TaskNewDemo : IslandDemo
{
    protected override void Open() => Present("65_CompleteOrder", "3_KillTree");

    protected override void Steps()
    {
        Step("sends them to the list", () =>
        {
            // The 3 fills the place for a number in the quest's text.
            Assert.That(Stage.Text("Second/Desc"), Is.EqualTo(Texts.Get("quest.3_KillTree.text", 3)));
            Continue();
        });
        Step("shows one alone", () => Present("71_CreatePiece_NPC_B"));
        Step("sends it after them", () =>
        {
            Assert.That(Stage.All<QuestPage>(), Has.Count.EqualTo(1));
            Continue();
        });
    }

    private static void Present(params List<string> questIds)
    {
        // The quests are created first, because the window is only given their ids.
        questIds.ForEach(questId => StoryManager.Instance.CreateNewQuest(questId));
        Windows.TaskNew(questIds).Open();
    }

    private void Continue()
    {
        Stage.Run(0.2f);
        Stage.Click("ContinueBtn");
        Stage.Run(3);
        Assert.That(Stage.All<UITaskNewLogic>(), Is.Empty);
    }
}
