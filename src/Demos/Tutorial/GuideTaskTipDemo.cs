/*
 * Opens the tip for the market chest quest, then clicks the quest and its find button.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>From the quest in the list to the shop.</summary>
public sealed class GuideTaskTipDemo : IslandDemo
{
    protected override void Open()
    {
        // The quest is created only if it is missing, so opening the demo again does not create it
        // twice.
        if (!DataQuest.Instance.QuestIsExist(QuestFinder.MarketChest))
            StoryManager.Instance.CreateNewQuest(QuestFinder.MarketChest);
        EventDefine.UPDATE_TASK.Send([]);
        Windows.GuideTaskTip(QuestFinder.MarketChest).Open();
    }

    protected override void Steps()
    {
        Step("opens the quest", () => Stage.Click(QuestFinder.MarketChest));
        Step("points at the shop", () => Stage.Click("FindBtn"));
    }
}
