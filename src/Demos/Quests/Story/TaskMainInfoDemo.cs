namespace Quillmere.Demos;

/// <summary>The window of a quest: with its text, with a short chain, and with one that scrolls.</summary>
public sealed class TaskMainInfoDemo : IslandDemo
{
    protected override void Open() => Show("3_KillTree", done: 2);

    protected override void Steps()
    {
        Step("a character", () => Show("71_CreatePiece_NPC_B"));
        Step("a building", () => Show("427_CreatePiece_A3"));
        Step("a chain of twelve", () => Show("541_CreatePiece_M12"));
    }

    private void Show(string questId, int done = 0)
    {
        UIManager.Instance.CloseUI(ModuleEnum.UITaskMainInfoLogic);
        Stage.Run(1);
        Windows.TaskMainInfo(new QuestData { questId = questId, curValue = done, targetValue = done + 1 }).Open();
    }
}
