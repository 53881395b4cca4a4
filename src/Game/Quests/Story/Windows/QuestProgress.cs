using Engine.Assets;

namespace Quillmere;

/// <summary>What the task list and the quest's window show of a record.</summary>
public static class QuestProgress
{
    /// <summary>Every record has one: those without are dropped at loading.</summary>
    public static Quest Quest(this QuestData record) =>
        QuestManager.Instance.GetQuest(record.questId) ?? throw new InvalidOperationException($"There is no quest \"{record.questId}\".");

    public static string ProgressText(this QuestData record) => $"<color=#f44e6a>{Texts.Number(record.curValue)}</color>/{Texts.Number(record.targetValue)}";

    /// <summary>0 to 1.</summary>
    public static float PartDone(this QuestData record) => record.curValue >= record.targetValue ? 1 : (float)record.curValue / record.targetValue;
}
