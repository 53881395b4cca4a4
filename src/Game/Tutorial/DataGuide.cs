namespace Quillmere;

/// <summary>Remembers which lessons are over.</summary>
public sealed class DataGuide : Singleton<DataGuide>
{
    public const string SaveName = "DataGuideSave";

    /// <summary>After this lesson daily and weekly quests count.</summary>
    private const int LastBeforeQuests = 23;

    private DataGuideSave _save = new();

    public void Init()
    {
        _save = GameSaveData.Instance.Load<DataGuideSave>(SaveName) ?? new DataGuideSave();
        Save();
        StorageManager.Instance.RegDataClass(SaveName);
    }

    public void Save() => GameSaveData.Instance.Save(SaveName, _save);

    public bool CheckGuide(int id) => _save.guideId.Contains(id);

    public void SetGuideFinish(int id)
    {
        if (!CheckGuide(id))
            _save.guideId.Add(id);
        Save();
    }

    /// <summary>All lessons are over; that never changes again.</summary>
    public void DoGuideFinish()
    {
        _save.isFinished = true;
        Save();
    }

    public bool IsGuideFinish() => _save.isFinished;

    public int GetMaxStep() => _save.guideId.DefaultIfEmpty().Max();

    /// <summary>The player knows enough for daily and weekly quests.</summary>
    public bool GetCanCalDaily() => _save.isFinished || GetMaxStep() > LastBeforeQuests;
}

/// <summary>Lessons that are over, by their numbers.</summary>
public sealed class DataGuideSave
{
    public List<int> guideId { get; set; } = [];

    public bool isFinished { get; set; }

    /// <summary>Where the hand showed something last.</summary>
    public System.Numerics.Vector2 PreHandPos { get; set; }
}
