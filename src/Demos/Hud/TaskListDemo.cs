/*
 * Fills the quest list with seven quests, moves one of them on and then adds an eighth, changing
 * the quest data first and sending events to the screen afterwards.
 */
using System.Numerics;
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>More quests than the list can show: one done, one that moves on, and a new one that flies in.</summary>
public sealed class TaskListDemo : IslandDemo
{
    private const string NewQuest = "2_ClearFog";

    protected override void Open()
    {
        foreach (string questId in new[] { "16_UseWorker", "41_CreatePiece_A7", "8_SuperMatch", "71_CreatePiece_NPC_B", "427_CreatePiece_A3", "3_KillTree", "1_CreatePiece_PR_C4" })
            StoryManager.Instance.CreateNewQuest(questId);
        DataQuest.Instance.SetQuestCurTargetValue("1_CreatePiece_PR_C4", 1);
        EventDefine.UPDATE_TASK.Send([]);
    }

    protected override void Steps()
    {
        Step("a quest moves on", () =>
        {
            DataQuest.Instance.SetQuestCurTargetValue("3_KillTree", 1);
            // No UPDATE_TASK was sent for this change, so the row has to follow the value by
            // itself. The number is looked for between the brackets of its markup.
            Assert.That(Stage.Text("3_KillTree/Num"), Does.Contain(">1<"));
        });
        Step("a new quest flies in", () =>
        {
            StoryManager.Instance.CreateNewQuest(NewQuest);
            // The quest is created first, because both events name it.
            EventDefine.UPDATE_TASK.Send([NewQuest]);
            EventDefine.NEW_TASK_ANIMATE.Send(NewQuest, Vector2.Zero);
        });
    }
}
