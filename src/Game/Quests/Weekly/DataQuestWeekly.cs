namespace Quillmere;

/// <summary>Keeps the week's tasks. For now it only knows which week they are for; the tasks come with "weekly quests".</summary>
public sealed class DataQuestWeekly : Singleton<DataQuestWeekly>
{
    public const string SaveName = "QuestWeeklyDataSave";

    private QuestWeeklyDataSave _save = new();

    public void Init()
    {
        QuestWeeklyDataSave? stored = GameSaveData.Instance.Load<QuestWeeklyDataSave>(SaveName);
        _save = stored ?? new QuestWeeklyDataSave();
        if (stored is null)
            Save();
        StorageManager.Instance.RegDataClass(SaveName);
    }

    public void Save() => GameSaveData.Instance.Save(SaveName, _save);

    /// <summary>The week for which the player has tasks; below 0: none yet.</summary>
    public int GetWeekOfYear() => _save.weekOfYear;

    public void StartWeek(int weekOfYear)
    {
        _save.weekOfYear = weekOfYear;
        Save();
    }

    public sealed class QuestWeeklyDataSave
    {
        public int weekOfYear { get; set; } = -1;
    }
}
