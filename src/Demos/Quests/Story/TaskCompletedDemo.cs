using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A quest with a piece and two gifts is handed in, then one with an icon and three.</summary>
public sealed class TaskCompletedDemo : IslandDemo
{
    protected override void Open() => Finish("1_CreatePiece_PR_C4");

    protected override void Steps()
    {
        Step("pays", () => Continue("1_CreatePiece_PR_C4"));
        Step("shows three gifts", () => Finish("10_OpenChest"));
        Step("pays them", () => Continue("10_OpenChest"));
    }

    private static void Finish(string questId)
    {
        // The demo is played several times, and its experience must not add up to a level.
        DataUser.Instance.dataUserSave.exp = 0;
        DataUser.Instance.Save();
        DataQuest.Instance.CreateQuest(questId, 1);
        DataQuest.Instance.SetQuestCurTargetValue(questId, 1);
        Windows.TaskCompleted(questId).Open();
    }

    private void Continue(string questId)
    {
        Assert.That(Stage.Text("QuestTitle"), Is.EqualTo(Texts.Get($"quest.{questId}.title")));
        Stage.Click("ContinueBtn");
        Assert.That(DataQuest.Instance.CheckQuestRewarded(questId));
        Stage.Run(3);
        Assert.That(Stage.All<UITaskCompletedLogic>(), Is.Empty);
    }
}
