/*
 * Checks the rows of the "Quest" table one by one and then as a whole, and reports what would
 * leave a quest uncountable, wrongly paid or missing from a draw. Check first confirms the words
 * in Type, Group and SubType, because CheckGoal and CheckReward look them up in QuestWords without
 * a fallback. CheckPools and CheckRecurring then read the table afresh, so they also see rows that
 * the first pass skipped. Nothing is kept between the steps, and findings leave only through the
 * Report and ExpectWord calls.
 */
using CorvellGame;
using Quillmere.Tables;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Every quest can be counted, paid and finished, and there are enough of them for each day and week.</summary>
internal sealed class QuestCheck : ContentCheck
{
    /// <summary>
    /// The key of the quest that pays for the whole list of a day. It is told apart by this key and
    /// not by its Type, so CheckGroup, CheckReward and CheckPools each compare with it.
    /// </summary>
    private const string WholeDay = QuestManager.DailyClearAll;
    private const int DaysOfCycle = DataQuestDaily.DaysOfCycle;
    /// <summary>
    /// Inclusive: a condition on level 6 itself still counts as early.
    /// </summary>
    private const int EarlyLevel = 6;

    /// <summary>The last two characters are still to come, and have no rows.</summary>
    private static readonly string[] OfFriends = [.. QuestManager.characterList.SkipLast(2)];

    /// <summary>
    /// Static fields are filled from top to bottom, so OfFriends has to stay above this list, which
    /// spreads it.
    /// </summary>
    private static readonly string[] AskedForByName =
    [
        .. OfFriends, WholeDay, "1_CreatePiece_PR_C4", "2_ClearFog", "3_KillTree", "4_CreatePiece_A2", "5_CreatePieceA5", "7_CreatePiece_PR_A5", "10_OpenChest",
        "21_OpenChest", "65_CompleteOrder", "305_CreatePiece_SN_A", "427_CreatePiece_A3", "Weekly_Quest_2", "Weekly_Quest_18", "Weekly_Quest_20",
    ];

    /// <summary>Old saved games may still hold quests of these names, so no new quest may take them.</summary>
    private static readonly string[] Retired = ["250_", "251_", "252_", "253_", "425_ConvertProduct"];

    /// <summary>Some players get their week without these.</summary>
    private static readonly string[] NotForEverybody = ["Weekly_Quest_18", "Weekly_Quest_20"];

    /// <summary>
    /// From the PieceObid of a quest to the picture that belongs to it. "Boost_CR" can be spent too
    /// but has no entry, so its picture is not compared.
    /// </summary>
    private static readonly Dictionary<string, string> CurrencyIcons = new() { ["Coins"] = "img_coin", ["Crystals"] = "img_diamond", ["Energy"] = "img_energy" };

    /// <summary>
    /// Goals for the types "Story" and "Recurring". SEASONAL_PIECE and CONVERT_PRODUCT stand
    /// neither here nor in the lists for days and weeks, so a quest with one of them is reported
    /// whatever its type.
    /// </summary>
    private static readonly QuestSubType[] OfStory =
    [
        QuestSubType.CREATE_PIECE, QuestSubType.CLEAR_FOG, QuestSubType.KILL_TREE, QuestSubType.COLLECT_INGREDIENT, QuestSubType.OPEN_CHEST,
        QuestSubType.USE_MINE, QuestSubType.COMPLETE_ORDER, QuestSubType.HIT_TREE, QuestSubType.SUPER_MATCH, QuestSubType.USE_MONUMENT,
        QuestSubType.USE_WORKER, QuestSubType.OPEN_CHEST_TYPE, QuestSubType.MATCH, QuestSubType.MERGE_MANA, QuestSubType.SUPER_MERGE_MANA, QuestSubType.COLLECT_FIRE_FLY,
    ];

    /// <summary>
    /// Buying in the market and moving currency count here and not in a story quest. CREATE_PIECE,
    /// CLEAR_FOG, KILL_TREE, USE_MONUMENT and OPEN_CHEST_TYPE are left to other types.
    /// </summary>
    private static readonly QuestSubType[] OfDay =
    [
        QuestSubType.COLLECT_INGREDIENT, QuestSubType.OPEN_CHEST, QuestSubType.USE_MINE, QuestSubType.COMPLETE_ORDER, QuestSubType.HIT_TREE,
        QuestSubType.SUPER_MATCH, QuestSubType.USE_WORKER, QuestSubType.MATCH, QuestSubType.PURCHASE_IN_MARKET, QuestSubType.CURRENCY_COLLECT,
        QuestSubType.CURRENCY_SPEND, QuestSubType.MERGE_MANA, QuestSubType.SUPER_MERGE_MANA, QuestSubType.COLLECT_FIRE_FLY,
    ];

    /// <summary>
    /// Has to stay below OfDay: if it were filled first, it would spread a null array and the class
    /// could not be initialised.
    /// </summary>
    private static readonly QuestSubType[] OfWeek =
        [.. OfDay, QuestSubType.CREATE_PIECE, QuestSubType.COMPLETE_DAILY_TASK, QuestSubType.BONUS_ENERGY, QuestSubType.USE_CASTLE];

    /// <summary>How many of each group make a day and a week.</summary>
    private static readonly (QuestGroup Group, int Count)[] Drawn = [(QuestGroup.PERMANENT, 3), .. QuestManager.DrawnEachDay, .. QuestManager.DrawnEachWeek];

    public override void Check(GameContent content)
    {
        IReadOnlyCollection<string> quests = content.Keys(GameTables.Quest.Name);
        // A missing quest has no row to report on, so this goes to the table.
        foreach (string missing in AskedForByName.Except(quests))
            content.Report(GameTables.Quest, $"There is no quest \"{missing}\", and the game asks for it by name.");

        foreach (TableRow<QuestObject> row in content.Rows(GameTables.Quest))
        {
            // A match at the start is enough: "250_OpenChest" is caught by "250_", while
            // "1250_OpenChest" is not. Array.Find gives null when nothing matches, and the pattern
            // then fails.
            if (Array.Find(Retired, old => row.Key.StartsWith(old, StringComparison.Ordinal)) is { } retired)
                row.Report($"Quests called \"{retired}\" are long gone, and old saved games rely on that. Take another number.");
            // The single & evaluates all three, so one run reports every wrong word of the row.
            // With && the first mistake would hide the others.
            bool isUnderstood = row.ExpectWord(nameof(QuestObject.Type), row.Value.Type, QuestWords.Types.Keys)
                & row.ExpectWord(nameof(QuestObject.Group), row.Value.Group, QuestWords.Groups.Keys)
                & row.ExpectWord(nameof(QuestObject.SubType), row.Value.SubType, QuestWords.SubTypes.Keys);
            // The methods below index QuestWords with these words, and an unknown one would throw
            // there and end the whole check.
            if (!isUnderstood)
                continue;
            CheckGroup(row);
            CheckGoal(content, row);
            CheckReward(row);
        }
        CheckPools(content);
        CheckRecurring(content);
    }

    private static void CheckGroup(TableRow<QuestObject> row)
    {
        if (row.Key == WholeDay && row.Value.Group != "Main")
            row.Report("The reward for the whole list of a day has the Group \"Main\". In any other it could be drawn as one of the list's quests.", nameof(QuestObject.Group));
        // CheckRecurring counts only "A" and "B", so a recurring quest with another DiffGroup
        // would count for neither.
        if (row.Value.Type == "Recurring")
            row.ExpectWord(nameof(QuestObject.DiffGroup), row.Value.DiffGroup, ["A", "B"]);
    }

    private static void CheckGoal(GameContent content, TableRow<QuestObject> row)
    {
        QuestObject quest = row.Value;
        QuestType type = QuestWords.Types[quest.Type];
        QuestSubType goal = QuestWords.SubTypes[quest.SubType];
        // "Story" and "Recurring" share the last arm. The chosen array is also used further down
        // to tell them from daily and weekly quests.
        QuestSubType[] countable = type switch
        {
            QuestType.DAILY => OfDay,
            QuestType.WEEKLY => OfWeek,
            _ => OfStory,
        };
        if (!countable.Contains(goal))
            row.Report($"A quest of the type \"{quest.Type}\" never counts \"{quest.SubType}\", so nobody could finish it.", nameof(QuestObject.SubType));
        // The range matters only when TargetValue is below 1. With TargetValue 0, a range of 5 to
        // 5 passes, while 5 to 3 or 0 to 3 is reported.
        if (quest.TargetValue < 1 && (quest.TargetMin < 1 || quest.TargetMax < quest.TargetMin))
            row.Report("A quest needs a TargetValue, or a TargetMin and a TargetMax that is not below it.");

        // A PieceObid that was left out is read as empty, so the tests below need no null check.
        string piece = quest.PieceObid ?? "";
        if (piece.Length == 0 && quest.DescIcon.Length == 0)
            row.Report("A quest without a PieceObid needs a picture, or its window stays empty.", nameof(QuestObject.DescIcon));
        // Only a picture of another currency is a mistake. A quest for Coins with "img_diamond" is
        // reported, but one with a picture that is in no entry of CurrencyIcons passes.
        if (CurrencyIcons.TryGetValue(piece, out string? icon) && CurrencyIcons.ContainsValue(quest.DescIcon) && quest.DescIcon != icon)
            row.Report($"This quest counts {piece} and shows another currency. Its picture is \"{icon}\".", nameof(QuestObject.DescIcon));
        // A case whose guard fails falls through to the default. A USE_MONUMENT quest that does
        // name a castle therefore still has its name compared with content.PieceNames.
        switch (goal)
        {
            case QuestSubType.CURRENCY_COLLECT:
                row.ExpectWord(nameof(QuestObject.PieceObid), piece, ["Coins", "Crystals"]);
                break;
            case QuestSubType.CURRENCY_SPEND:
                row.ExpectWord(nameof(QuestObject.PieceObid), piece, ["Coins", "Crystals", "Energy", "Boost_CR"]);
                break;
            // "HL3" stands for the mine resource of level 3, whatever its letter.
            case QuestSubType.CREATE_PIECE when type is QuestType.WEEKLY && piece is ['H', 'L', >= '1' and <= '6']:
                // The pattern takes exactly three characters. "HL3" ends here for a weekly quest,
                // while "HL7", "HL10" or the "HL3" of a story quest goes on to the default and has
                // to be a known piece.
                break;
            case QuestSubType.USE_MONUMENT when PieceGrammar.GetPieceTypeByKey(piece) is not Define.PieceType.CASTLE:
                row.Report("A castle must be named here, such as \"AM\".", nameof(QuestObject.PieceObid));
                break;
            // This compares the array itself, not its contents, so it holds only while the switch
            // above hands out OfStory and not a copy. A daily or weekly HIT_TREE quest skips this
            // case and may leave the piece empty.
            case QuestSubType.KILL_TREE or QuestSubType.HIT_TREE when countable == OfStory && PieceGrammar.GetPieceTypeByKey(piece) is not Define.PieceType.OBSTACLE:
                row.Report("An obstacle must be named here, such as \"OB2_A\": the button that shows the way leads to it.", nameof(QuestObject.PieceObid));
                break;
            default:
                // An empty name stands for any piece, so there is nothing to look up.
                if (piece.Length > 0)
                    row.ExpectWord(nameof(QuestObject.PieceObid), piece, content.PieceNames);
                break;
        }
    }

    private static void CheckReward(TableRow<QuestObject> row)
    {
        IEnumerable<string> reward = row.Value.Reward.Select(gift => gift.Currency);
        // The first arm that fits decides, so a row gets at most one mistake. The arm for WholeDay
        // has to come first: it fits by key alone and keeps that quest, with its several gifts,
        // away from the rules of its Type. Its gifts must be pieces, which is tested by ToCurrency
        // not knowing them. For a week, [WeeklyToken] and [WeeklyToken, Coins] pass, while [Coins,
        // WeeklyToken] or a third gift is reported.
        string? mistake = QuestWords.Types[row.Value.Type] switch
        {
            _ when row.Key == WholeDay => row.Value.Reward.Count != DaysOfCycle || reward.Any(gift => ToCurrency(gift) is not Define.Currency.UNKNOW)
                ? $"The whole list of a day pays pieces, one for each of {DaysOfCycle} days." : null,
            QuestType.DAILY => row.Value.Reward.Count != 1 ? "A quest of the day pays exactly one thing." : null,
            QuestType.WEEKLY => row.Value.Reward is not [{ Currency: "WeeklyToken" }] and not [{ Currency: "WeeklyToken" }, _]
                ? "A quest of the week pays its WeeklyToken first, and at most one more thing." : null,
            _ when reward.Except(["Coins", "Experience", "Energy", "Crystals"]).Any() => "This type of quest pays Coins, Experience, Energy and Crystals only.",
            _ when OfFriends.Contains(row.Key) && reward.Contains("Energy") => "The window of a new friend has no place for Energy.",
            _ => null,
        };
        if (mistake is not null)
            row.Report(mistake, nameof(QuestObject.Reward));
    }

    /// <summary>Each day and each week are drawn from these groups, and even the worst draw leads to the last gift of the week.</summary>
    private static void CheckPools(GameContent content)
    {
        // Both exclusions hold for daily and weekly rows alike, since the "or" belongs to the
        // pattern and binds before the &&. A lookup gives an empty sequence for a group without
        // rows, so such a group counts as 0 below and does not throw.
        ILookup<string, TableRow<QuestObject>> groups = content.Rows(GameTables.Quest)
            .Where(row => row.Value.Type is "Daily" or "Weekly" && row.Key != WholeDay && !NotForEverybody.Contains(row.Key))
            .ToLookup(row => row.Value.Group);
        int tokens = 0;
        foreach ((QuestGroup group, int count) in Drawn)
        {
            // Goes back from the enum value to the word in the table. First throws if a drawn
            // group has no word in QuestWords.Groups.
            string word = QuestWords.Groups.First(entry => entry.Value == group).Key;
            TableRow<QuestObject>[] quests = [.. groups[word]];
            // Other groups may hold more quests than are drawn, but PERMANENT must match its count
            // exactly: with 3 wanted, both 2 and 4 are reported.
            if (quests.Length < count || (group is QuestGroup.PERMANENT && quests.Length > count))
                content.Report(GameTables.Quest, $"The group \"{word}\" has {quests.Length} quests for everybody, and {count} are needed.");
            // Sorting upwards before taking gives the poorest draw. If a group pays 10, 20 and 30
            // tokens and two quests are drawn, it adds 30 and not 50.
            tokens += quests.SelectMany(row => row.Value.Reward).Where(gift => gift.Currency == "WeeklyToken").Select(gift => gift.Amount).Order().Take(count).Sum();
        }

        // The highest single price is what the week has to reach. DefaultIfEmpty puts a 0 in place
        // of an empty table, on which Max would throw.
        int needed = content.Rows(GameTables.WeeklyQuestReward).SelectMany(step => step.Value.Prices).Select(price => price.Amount).DefaultIfEmpty().Max();
        if (tokens < needed)
            content.Report(GameTables.Quest, $"An unlucky week pays {tokens} WeeklyToken, and its last gift needs {needed}.");
    }

    /// <summary>Two recurring quests run at a time. Their goals differ from each other and from the last one, so early levels need several.</summary>
    private static void CheckRecurring(GameContent content)
    {
        // A row counts only if all its conditions are levels up to EarlyLevel. One that asks for
        // level 5 is early; one that asks for level 5 and a completed quest is not, because nobody
        // can tell when that quest is done. A level that does not parse also rules the row out.
        HashSet<string> early =
        [
            .. content.Rows(GameTables.QuestCondition)
                .Where(row => row.Value.Conditions.All(condition => condition.GetValueOrDefault("Type") == "PlayerLevel" && int.TryParse(condition.GetValueOrDefault("Value"), out int level) && level <= EarlyLevel))
                .SelectMany(row => row.Value.QuestUnlock),
        ];
        foreach ((string group, int needed) in new[] { ("A", 4), ("B", 3) })
        {
            // Counts goals, not quests: three early quests that all count "OpenChest" are one
            // goal.
            int goals = content.Rows(GameTables.Quest)
                .Where(row => row.Value.Type == "Recurring" && row.Value.DiffGroup == group && early.Contains(row.Key))
                .Select(row => row.Value.SubType).Distinct().Count();
            if (goals < needed)
                content.Report(GameTables.Quest, $"At level {EarlyLevel} the recurring quests of group {group} have {goals} different goals, and {needed} are needed, or a place stays empty.");
        }
    }
}
