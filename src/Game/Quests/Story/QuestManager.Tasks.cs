/*
 * Chooses the quest ids for a new daily or weekly list. Daily lists come from fixed templates at
 * low levels and from random draws later; weekly lists are always drawn. Both draws go through
 * Draw, which takes its candidates from Pool by type and group. The methods return ids and leave
 * storing them to the caller, but NextAlternatingTemplate also moves on a counter kept in
 * DataQuestDaily.
 */
using CorvellGame;
using Engine;
using static CorvellGame.Define;

namespace Quillmere;

/// <content>Which tasks a new day and a new week bring.</content>
public sealed partial class QuestManager
{
    /// <summary>
    /// Levels below 6 use template 0, levels 6 and 7 alternate between templates 1 and 2, and from
    /// level 8 the tasks are drawn.
    /// </summary>
    private const int FirstAlternatingLevel = 6;
    private const int FirstDrawingLevel = 8;

    private const string CastleTask = "Weekly_Quest_18";
    private const string CastleOfTask = "BM";
    private const string FireflyTask = "Weekly_Quest_20";
    private const int FirstFireflyLevel = 8;

    /// <summary>How many tasks a day draws from each group, beside the permanent ones.</summary>
    internal static IReadOnlyList<(QuestGroup Group, int Count)> DrawnEachDay { get; } = [(QuestGroup.EASY, 2), (QuestGroup.NORMAL, 2), (QuestGroup.HARD, 1)];

    /// <summary>
    /// Together 15 tasks a week, if each group has enough of them.
    /// </summary>
    internal static IReadOnlyList<(QuestGroup Group, int Count)> DrawnEachWeek { get; } =
        [(QuestGroup.WEEKLY1, 1), (QuestGroup.WEEKLY2, 6), (QuestGroup.WEEKLY3, 7), (QuestGroup.WEEKLY4, 1)];

    /// <summary>The tasks of a new day, and <see cref="DailyClearAll"/> last. Only a reset may ask: the alternating lists move on.</summary>
    public List<string> NewDailyList()
    {
        int level = DataUser.Instance.GetCurLevel();
        Utils.DebugLog(EventDefine.DebugType.DATA_ACCESS, $"The tasks of the day are those of level {level}.");
        IEnumerable<string> tasks = level switch
        {
            < FirstAlternatingLevel => TasksOfTemplate(0),
            < FirstDrawingLevel => TasksOfTemplate(NextAlternatingTemplate()),
            _ => [.. Pool(QuestType.DAILY, QuestGroup.PERMANENT), .. Draw(QuestType.DAILY, DrawnEachDay, leftOut: [])],
        };
        return [.. tasks, DailyClearAll];
    }

    /// <summary>The tasks of a new week, without those that the player cannot do yet.</summary>
    public List<string> NewWeeklyList()
    {
        List<string> leftOut = [];
        // Without this castle in the collection, the castle task is kept out of the draw.
        if (DataCollection.Instance.GetCastleById(CastleOfTask) is null)
            leftOut.Add(CastleTask);
        if (DataUser.Instance.GetCurLevel() < FirstFireflyLevel)
            leftOut.Add(FireflyTask);
        return Draw(QuestType.WEEKLY, DrawnEachWeek, leftOut);
    }

    private static int NextAlternatingTemplate()
    {
        // The count is read before it is moved on: an even count picks template 1, an odd one
        // template 2.
        int template = int.IsEvenInteger(DataQuestDaily.Instance.GetQuestTemplateCount()) ? 1 : 2;
        DataQuestDaily.Instance.SetQuestTemplateCount();
        return template;
    }

    /// <summary>
    /// A missing template gives an empty list, so the day then holds only DailyClearAll.
    /// </summary>
    private IReadOnlyList<string> TasksOfTemplate(int index)
    {
        if (index < questTemplates.Count)
            return questTemplates[index].dailyTaskList;
        Log.Warn($"\"QuestTemplate\" has no row {index + 1}, so the day has no tasks.");
        return [];
    }

    private IEnumerable<string> Pool(QuestType type, QuestGroup group) =>
        quests.Where(entry => entry.Value.questType == type && entry.Value.group == group).Select(entry => entry.Key);

    /// <summary>
    /// Draws without repeats, group by group in the order of wanted. A group with too few tasks
    /// gives all it has: with 3 candidates for 6 places, 3 are drawn after a warning.
    /// </summary>
    private List<string> Draw(QuestType type, IReadOnlyList<(QuestGroup Group, int Count)> wanted, List<string> leftOut)
    {
        List<string> drawn = [];
        foreach ((QuestGroup group, int count) in wanted)
        {
            List<string> pool = [.. Pool(type, group).Except(leftOut)];
            if (pool.Count < count)
                Log.Warn($"The group {group} has only {pool.Count} of {count} tasks.");
            for (int i = 0; i < count && pool.Count > 0; i++)
            {
                int index = RandomUtils.Random(0, pool.Count - 1);
                drawn.Add(pool[index]);
                // Removing the drawn task is what prevents repeats, and it also ends the loop when
                // the pool runs dry.
                pool.RemoveAt(index);
            }
        }
        return drawn;
    }
}
