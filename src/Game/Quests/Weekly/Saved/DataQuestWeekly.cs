using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Keeps the tasks of the week, their tokens and the gifts that are taken.</summary>
public sealed class DataQuestWeekly() : TaskRecords<DataQuestWeekly, QuestWeeklyDataSave>(SaveName)
{
    public const string SaveName = "QuestWeeklyDataSave";

    /// <summary>Below this level the player has no week: nothing counts, and nothing is kept for later.</summary>
    public const int FirstLevel = 6;

    private const int LastWeekOfYear = 54;

    public static bool IsUnlocked => DataUser.Instance.GetCurLevel() >= FirstLevel;

    public QuestWeeklyDataSave datasave => _save;

    protected override List<QuestDailyData> Records => datasave.questList;

    public override void InitData()
    {
        Load();
        MendRecords(Define.QuestType.WEEKLY);
        // Any other number is a new week, so a damaged one would cost the player his list and his tokens.
        if (datasave.weekOfYear is < 1 or > LastWeekOfYear && Records.Count > 0)
            datasave.weekOfYear = Utils.GetWeekOfMonday();
        Save();
    }

    /// <summary>Begins a new week. What was not claimed is gone.</summary>
    public void ResetNewQuest()
    {
        datasave.IsDynamicSeasonReward = DataSeason.Instance.HasSeason && DataSeason.Instance.GetIsShowActivityTutorial();
        Records.Clear();
        datasave.stepList.Clear();
        datasave.weeklyToken = datasave.dayRewardCount = 0;
        NewWeeklyQuest(App.Has(QuestDailyManager.Extra) ? QuestManager.Instance.NewWeeklyList() : []);
        Save();
        TellOfList();
    }

    public void NewWeeklyQuest(List<string> questList) => AddRecords(questList);

    public override List<QuestDailyData> GetAllQuestWithDoing() => IsUnlocked ? base.GetAllQuestWithDoing() : [];

    public int GetWeeklyToken() => datasave.weeklyToken;

    /// <summary>Adds to the tokens of the week.</summary>
    public void SetWeeklyToken(int token) => Change(save => save.weeklyToken += token);

    /// <param name="index">The <see cref="QuestWeeklyManager.GiftName">name</see> of a gift.</param>
    /// <returns>It is taken.</returns>
    public bool GetWeeklyStep(string index) => datasave.stepList.GetValueOrDefault(index);

    public void SetWeeklyStep(string index, bool value) => Change(save => save.stepList[index] = value);

    public bool GetWeeklyTutorial() => datasave.weeklyTutorial;

    public void SetWeeklyTutorial(bool value) => Change(save => save.weeklyTutorial = value);

    public bool GetIsDynamicSeasonReward() => datasave.IsDynamicSeasonReward;

    public void SetIsDynamicSeasonReward(bool value) => Change(save => save.IsDynamicSeasonReward = value);

    /// <inheritdoc cref="QuestWeeklyDataSave.weekOfYear"/>
    public int GetWeekOfYear() => datasave.weekOfYear;

    public void SetWeekOfYear(int weekOfYear) => Change(save => save.weekOfYear = weekOfYear);
}
