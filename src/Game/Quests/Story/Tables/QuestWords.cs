/*
 * Translates the words of the quest tables into enum values through four read-only dictionaries,
 * which are filled once. The checks hand Keys to ExpectWord as the list of allowed words, and use
 * the indexer only after a word has passed, because it throws on an unknown one. A new word is
 * therefore accepted as soon as it is entered here, but a new goal must also join a list in
 * QuestCheck before a quest may count it.
 */
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>The words by which tables speak of quests. Upper and lower case count.</summary>
public static class QuestWords
{
    /// <summary>What a quest can count.</summary>
    public static IReadOnlyDictionary<string, QuestSubType> SubTypes { get; } = new OrderedDictionary<string, QuestSubType>(StringComparer.Ordinal)
    {
        ["CreatePiece"] = QuestSubType.CREATE_PIECE,
        ["ClearFog"] = QuestSubType.CLEAR_FOG,
        ["KillTree"] = QuestSubType.KILL_TREE,
        ["CollectIngredient"] = QuestSubType.COLLECT_INGREDIENT,
        ["OpenChest"] = QuestSubType.OPEN_CHEST,
        ["UseMine"] = QuestSubType.USE_MINE,
        ["CompleteOrder"] = QuestSubType.COMPLETE_ORDER,
        ["HitTree"] = QuestSubType.HIT_TREE,
        ["SuperMatch"] = QuestSubType.SUPER_MATCH,
        ["UseMonument"] = QuestSubType.USE_MONUMENT,
        ["SeasonalPiece"] = QuestSubType.SEASONAL_PIECE,
        ["ConvertProduct"] = QuestSubType.CONVERT_PRODUCT,
        ["UseWorker"] = QuestSubType.USE_WORKER,
        ["OpenChestType"] = QuestSubType.OPEN_CHEST_TYPE,
        ["CompleteDailyTask"] = QuestSubType.COMPLETE_DAILY_TASK,
        ["Match"] = QuestSubType.MATCH,
        ["PurchaseInMarket"] = QuestSubType.PURCHASE_IN_MARKET,
        ["CurrencyCollect"] = QuestSubType.CURRENCY_COLLECT,
        ["CurrencySpend"] = QuestSubType.CURRENCY_SPEND,
        ["MergeMana"] = QuestSubType.MERGE_MANA,
        ["SuperMergeMana"] = QuestSubType.SUPER_MERGE_MANA,
        ["CollectFirefly"] = QuestSubType.COLLECT_FIRE_FLY,
        ["BonusEnergy"] = QuestSubType.BONUS_ENERGY,
        ["UseCastle"] = QuestSubType.USE_CASTLE,
    };

    /// <summary>What can have happened before a quest appears.</summary>
    public static IReadOnlyDictionary<string, QuestTriggerType> Triggers { get; } = new OrderedDictionary<string, QuestTriggerType>(StringComparer.Ordinal)
    {
        ["TutorialStep"] = QuestTriggerType.TUTORIAL,
        ["QuestCompleted"] = QuestTriggerType.QUEST_COMPLETED,
        ["FogCleared"] = QuestTriggerType.FOG_CLEARED,
        ["PieceUnlocked"] = QuestTriggerType.PIECE_UNLOCKED,
        ["PieceNotUnlocked"] = QuestTriggerType.PIECE_NOT_UNLOCKED,
        ["PlayerLevel"] = QuestTriggerType.PLAYER_LEVEL,
        ["NewEvent"] = QuestTriggerType.NEW_EVENT,
        ["SuperChestOpend"] = QuestTriggerType.SUPER_CHEST_OPENED,
        ["EventGameInProgress"] = QuestTriggerType.EVENT_GAME_IN_PROGRESS,
    };

    /// <summary>
    /// The type decides which goals and rewards QuestCheck accepts. The checks also compare the
    /// text of a row directly with "Story", "Recurring", "Daily", "Weekly", so a word changed here
    /// has to be changed there as well.
    /// </summary>
    public static IReadOnlyDictionary<string, QuestType> Types { get; } = new OrderedDictionary<string, QuestType>(StringComparer.Ordinal)
    {
        ["Story"] = QuestType.STORY,
        ["Recurring"] = QuestType.RECURRING,
        ["Daily"] = QuestType.DAILY,
        ["Weekly"] = QuestType.WEEKLY,
    };

    /// <summary>
    /// CheckPools in QuestCheck reads this backwards, from the value to the first word that has it.
    /// Each drawn group thus needs an entry, and a second word for the same group would leave its
    /// quests out of the count.
    /// </summary>
    public static IReadOnlyDictionary<string, QuestGroup> Groups { get; } = new OrderedDictionary<string, QuestGroup>(StringComparer.Ordinal)
    {
        ["Main"] = QuestGroup.MAIN,
        ["Permanent"] = QuestGroup.PERMANENT,
        ["Easy"] = QuestGroup.EASY,
        ["Normal"] = QuestGroup.NORMAL,
        ["Hard"] = QuestGroup.HARD,
        ["Weekly1"] = QuestGroup.WEEKLY1,
        ["Weekly2"] = QuestGroup.WEEKLY2,
        ["Weekly3"] = QuestGroup.WEEKLY3,
        ["Weekly4"] = QuestGroup.WEEKLY4,
    };
}
