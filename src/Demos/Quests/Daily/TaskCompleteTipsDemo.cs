/*
 * Finishes two daily tasks one after the other and follows the toast of each until it is gone.
 * Finish first raises the task to its goal and then opens the toast, and it needs the quests that
 * Open has just reset.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The toast of a finished task, and its trail to the button.</summary>
public sealed class TaskCompleteTipsDemo : IslandDemo
{
    private const string Merging = "Daily_1";
    private const string Fives = "Daily_9";

    protected override bool HasTasks => true;

    protected override void Open()
    {
        DataQuestDaily.Instance.ResetNewQuest();
        Finish(Merging);
    }

    protected override void Steps()
    {
        Step("lights the button", () =>
        {
            Assert.That(Stage.Text("TaskText"), Is.EqualTo(Texts.Get($"quest.{Merging}.text", Goal(Merging))));
            // Long enough for the first toast to leave, so the next one starts on an empty stage.
            Stage.Run(4);
            Assert.That(Stage.All<UITaskCompleteTipsLogic>(), Is.Empty);
        });
        Step("tells of another", () => Finish(Fives));
        // Stops partway, while the trail is still flying.
        Step("sends its trail", () => Stage.Run(0.55f));
        Step("comes to rest", () => Stage.Run(3));
    }

    /// <summary>
    /// Throws if the task was not drawn, rather than going on with a goal of 0.
    /// </summary>
    private static int Goal(string questId) => DataQuestDaily.Instance.GetByQuestId(questId)?.targetValue ?? throw new ArgumentException($"The first day lacks \"{questId}\".", nameof(questId));

    private static void Finish(string questId)
    {
        DataQuestDaily.Instance.SetQuestCurTargetValue(questId, Goal(questId));
        Windows.TaskCompleteTips(questId).Open();
    }
}
