using CorvellGame;
using Quillmere.Tables;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Knows every quest and what lets it appear. How far the player is with them stands in <see cref="DataQuest"/>.</summary>
public sealed partial class QuestManager : Singleton<QuestManager>
{
    /// <summary>Pays for the whole list of a day, in pieces.</summary>
    public const string DailyClearAll = "Daily_ClearAll";

    /// <summary>The quests that end with a new character, whose window hands them in. The last two characters are still to come.</summary>
    public static IReadOnlyList<string> characterList { get; } =
    [
        "71_CreatePiece_NPC_B", "76_CreatePiece_NPC_C", "81_CreatePiece_NPC_D", "84_CreatePiece_NPC_E", "130_CreatePiece_NPC_F", "139_CreatePiece_NPC_G",
        "191_CreatePiece_NPC_H", "198_CreatePiece_NPC_I", "226_CreatePiece_NPC_J", "246_CreatePiece_NPC_K", "303_CreatePiece_NPC_L", "329_CreatePiece_NPC_M",
        "398_CreatePiece_NPC_N", "409_CreatePiece_NPC_O",
    ];

    /// <summary>In the order of the table, which is the order of the story.</summary>
    public OrderedDictionary<string, Quest> quests { get; private set; } = [];

    public List<QuestTemplate> questTemplates { get; private set; } = [];

    public List<QuestCondition> conditions { get; private set; } = [];

    /// <summary>Null until an event island has asked for them.</summary>
    public EventStoryCondition? EventStoryConditions { get; private set; }

    /// <summary>What <see cref="DailyClearAll"/> pays, one for each day of the cycle.</summary>
    public IReadOnlyList<CurrencyObject> dailyClearRewards { get; private set; } = [];

    public static QuestGroup ToQuestGroup(string? word) => QuestWords.Groups.GetValueOrDefault(word ?? "");

    public static QuestType ToQuestType(string? word) => QuestWords.Types.GetValueOrDefault(word ?? "");

    public static QuestSubType ToSubType(string? word) => Understand(QuestWords.SubTypes, word, "Quest subType data unknow");

    public static QuestTriggerType ToTriggerType(string? word) => Understand(QuestWords.Triggers, word, "Quest triggerType data unknow");

    public void LoadData()
    {
        LoadQuestData();
        LoadQuestConditionData();
    }

    public void LoadQuestData()
    {
        ReadQuests(GameTables.Quest.Rows());
        questTemplates = [.. GameTables.QuestTemplate.Rows().Select(row => new QuestTemplate(row.Id, row.MinLevel, row.MaxLevel, row.DailyTaskList))];
    }

    public void LoadQuestConditionData() => conditions = [.. GameTables.QuestCondition.Rows().Select(ToCondition)];

    /// <summary>Reads when the scenes of the running event island are played; there are none while no island runs.</summary>
    public void LoadEventStoryConditionData() =>
        EventStoryConditions = DataRush.Instance.EventSlot.currentRush is var island && GameManager.Instance.IsExistActivityNotMain(island)
            ? new(island, [.. GameTables.EventStoryCondition.Rows().Where(row => row.Id == island).SelectMany(row => row.EventConditions).Select(ToCondition)])
            : new("", []);

    /// <summary>Forgets the scenes of the last event island, if there was one, for those of the running one.</summary>
    public void ClearStoryEventConditions()
    {
        if (EventStoryConditions is not null)
            LoadEventStoryConditionData();
    }

    public Quest? GetQuest(string questId) => quests.GetValueOrDefault(questId);

    /// <summary>The quests of the first condition that waits for this one; null: none waits.</summary>
    public List<string>? GetUnlockQuestListByQuestId(string questId) =>
        conditions.Find(condition => condition.conditions.Contains((QuestTriggerType.QUEST_COMPLETED, questId)))?.unlockQuests;

    internal static QuestCondition ToCondition(QuestConditionObject row) => new(
        row.Id,
        [
            .. row.Conditions
                .Select(pair => (Trigger: ToTriggerType(pair.GetValueOrDefault("Type")), Value: pair.GetValueOrDefault("Value", "")))
                .Where(pair => pair.Trigger is not QuestTriggerType.UNKNOW),
        ],
        [.. row.QuestUnlock],
        row.SilentComplete);

    internal void ReadQuests(OrderedDictionary<string, QuestObject> rows)
    {
        quests = [];
        foreach ((string id, QuestObject row) in rows)
        {
            if (id == DailyClearAll)
            {
                dailyClearRewards = [.. row.Reward];
                quests.Add(id, ToQuest(row, reward: []));
            }
            else if (string.IsNullOrEmpty(row.SubType))
            {
                Utils.DebugLog(EventDefine.DebugType.DATA_ACCESS, $"{id} SubType Unknow");
            }
            else
            {
                quests.Add(id, ToQuest(row, ToReward(id, row)));
            }
        }
    }

    private static T Understand<T>(IReadOnlyDictionary<string, T> words, string? word, string complaint)
        where T : struct
    {
        if (!words.TryGetValue(word ?? "", out T meaning))
            Utils.DebugLog(EventDefine.DebugType.DATA_ERROR, complaint);
        return meaning;
    }

    private static OrderedDictionary<Define.Currency, int> ToReward(string id, QuestObject row)
    {
        OrderedDictionary<Define.Currency, int> reward = [];
        foreach (CurrencyObject gift in row.Reward)
        {
            if (ToCurrency(gift.Currency) is var currency and not Define.Currency.UNKNOW)
                reward[currency] = gift.Amount;
            else
                Utils.DebugLog(EventDefine.DebugType.DATA_ACCESS, $"{id} Currency {gift.Currency} Type Unknow");
        }
        return reward;
    }

    private static Quest ToQuest(QuestObject row, OrderedDictionary<Define.Currency, int> reward) => new()
    {
        descHint = row.DescHint,
        descIcon = row.DescIcon,
        descMessage = row.DescMessage,
        descTitle = row.DescTitle,
        group = ToQuestGroup(row.Group),
        pieceObid = row.PieceObid,
        subType = ToSubType(row.SubType),
        reward = reward,
        targetMax = row.TargetMax,
        targetMin = row.TargetMin,
        targetValue = row.TargetValue,
        questType = ToQuestType(row.Type),
        diffGroup = row.DiffGroup,
    };
}
