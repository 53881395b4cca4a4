using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>Remembers which lessons are over.</summary>
public sealed class DataGuide : Keeper<DataGuide, DataGuideSave>
{
    public const string SaveName = "DataGuideSave";

    /// <summary>After this lesson daily and weekly quests count.</summary>
    private const int LastBeforeQuests = 23;

    public DataGuide()
        : base(SaveName) => _save = NewRecord();

    public override void InitData()
    {
        if (!Load())
            _save = NewRecord();
        Save();
    }

    public DataGuideSave GetDataGuide() => _save;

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

    public Vector2 GetPreHandPos() => _save.PreHandPos;

    public void SetPreHandPos(Vector2 tile)
    {
        _save.PreHandPos = tile;
        Save();
    }

    private static DataGuideSave NewRecord() => new() { isFinished = !App.Has(GuideManager.Extra) };
}

/// <summary>Lessons that are over, by their numbers.</summary>
public sealed class DataGuideSave
{
    public List<int> guideId { get; set; } = [];

    public bool isFinished { get; set; }

    /// <summary>Where the last merge of an older game left its piece, if that was not where the hand showed; 0, 0: none. The next hand sets out from there.</summary>
    public Vector2 PreHandPos { get; set; }
}
