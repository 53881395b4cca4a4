using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Keeps the tasks of the day and the cycle of the ships that whole lists bring.</summary>
public sealed class DataQuestDaily() : TaskRecords<DataQuestDaily, QuestDailyDataSave>(SaveName)
{
    public const string SaveName = "QuestDailyDataSave";

    public const int DaysOfCycle = 5;

    private const string WholeList = QuestManager.DailyClearAll;

    public QuestDailyDataSave datasave => _save;

    /// <summary>Nothing is left of the list but, perhaps, its ship.</summary>
    public bool IsEveryTaskRewarded => Records.TrueForAll(record => record.status == QuestStatus.Rewarded || record.questId == WholeList);

    protected override List<QuestDailyData> Records => datasave.questList;

    /// <summary>Runs before the profile is loaded, so it draws no list: the next reset does.</summary>
    public override void InitData()
    {
        Load();
        datasave.dayRewardCount = Math.Min(datasave.dayRewardCount, DaysOfCycle);
        MendRecords(Define.QuestType.DAILY);
        MendWholeList();
        Save();
    }

    /// <summary>Begins a new day. What was not claimed is gone.</summary>
    public void ResetNewQuest()
    {
        Records.Clear();
        NewDailyQuest(App.Has(QuestDailyManager.Extra) ? QuestManager.Instance.NewDailyList() : []);
        if (datasave.dayRewardCount >= DaysOfCycle)
            datasave.dayRewardCount = 0;
        Save();
        TellOfList();
    }

    public void NewDailyQuest(List<string> questList)
    {
        datasave.questTime = Utils.GetTimeStamp();
        AddRecords(questList);
    }

    /// <summary>Rewarding the whole list moves the cycle on.</summary>
    public override void SetQuestState(string questId, int status)
    {
        if (status == QuestStatus.Rewarded && questId == WholeList)
            UpdateDayRewardCount();
        base.SetQuestState(questId, status);
    }

    public void UpdateDayRewardCount()
    {
        datasave.dayRewardCount++;
        Save();
    }

    /// <summary>The day of the cycle whose ship comes next, from 1 on. After the fifth ship it is above 5 until midnight.</summary>
    public int GetDayRewardCount() => datasave.dayRewardCount + 1;

    public int GetQuestTemplateCount() => datasave.questTemplateCount;

    public void SetQuestTemplateCount()
    {
        datasave.questTemplateCount++;
        Save();
    }

    /// <summary>The last claim offers the ship, so a list that has lost a record might never bring it.</summary>
    private void MendWholeList()
    {
        QuestDailyData? whole = GetByQuestId(WholeList);
        if (whole is null && !IsEveryTaskRewarded)
            AddRecords([WholeList]);
        else if (whole is { status: QuestStatus.Doing } && IsEveryTaskRewarded)
            whole.status = QuestStatus.Claimable;
    }
}
