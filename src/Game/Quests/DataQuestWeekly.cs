namespace Quillmere;

/// <summary>Keeps the week's tasks. For now it only knows which week they are for; the tasks come with "weekly quests".</summary>
public sealed class DataQuestWeekly : Singleton<DataQuestWeekly>
{
    public const string SaveName = "QuestWeeklyDataSave";

    private QuestWeeklyDataSave? _save;

    private QuestWeeklyDataSave Record => _save ??= GameSaveData.Instance.Load<QuestWeeklyDataSave>(SaveName) ?? new QuestWeeklyDataSave();

    /// <summary>The week for which the player has tasks; below 0: none yet.</summary>
    public int GetWeekOfYear() => Record.weekOfYear;

    public void StartWeek(int weekOfYear)
    {
        Record.weekOfYear = weekOfYear;
        GameSaveData.Instance.Save(SaveName, Record);
    }

    public sealed class QuestWeeklyDataSave
    {
        public int weekOfYear { get; set; } = -1;
    }
}
