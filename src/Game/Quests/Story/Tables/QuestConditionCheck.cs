/*
 * Checks when quests and event scenes appear, as told by "QuestCondition" and
 * "EventStoryCondition". Check first tests the words of each row through CheckConditions, then how
 * many story quests a row brings at once. CheckOrder plays the unlocking through to find quests
 * that are out of reach, and CheckScenes uses CheckConditions again for event islands, with other
 * lists of allowed names. The steps read the tables for themselves, so a finding in one does not
 * stop the next.
 */
using System.Globalization;
using Quillmere.Tables;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Every quest of the story can appear, and so does every scene of an event island.</summary>
internal sealed class QuestConditionCheck : ContentCheck
{
    /// <summary>
    /// Holds for one row of "QuestCondition", and only quests of the type "Story" count towards it.
    /// </summary>
    private const int MostNewQuests = 2;

    /// <summary>Marks the quests that a season hands out itself.</summary>
    private const string OfSeasons = "CreatePiece_SN_";

    public override void Check(GameContent content)
    {
        IReadOnlyCollection<string> quests = content.Keys(GameTables.Quest.Name);
        IReadOnlyCollection<string> areas = content.Keys(GameTables.Areas.Name);
        foreach (TableRow<QuestConditionObject> row in content.Rows(GameTables.QuestCondition))
        {
            CheckConditions(row, row.Value, quests, areas, content);
            foreach (string quest in row.Value.QuestUnlock)
                row.ExpectWord(nameof(QuestConditionObject.QuestUnlock), quest, quests);
            // The mark may stand anywhere in the name, as in "305_CreatePiece_SN_A", where a
            // number comes first.
            foreach (string quest in row.Value.QuestUnlock.Where(quest => quest.Contains(OfSeasons, StringComparison.Ordinal)))
                row.Report($"The season hands out \"{quest}\" itself. With a condition it would also appear outside of its season.", nameof(QuestConditionObject.QuestUnlock), quest);
        }

        Dictionary<string, QuestObject> known = content.Rows(GameTables.Quest).ToDictionary(row => row.Key, row => row.Value);
        foreach (TableRow<QuestConditionObject> row in content.Rows(GameTables.QuestCondition))
        {
            // A name that is not in the table gives null here and is not counted; the loop above
            // has already tested it. Three "Story" quests are reported, while two of them and a
            // "Recurring" one pass.
            if (row.Value.QuestUnlock.Count(quest => known.GetValueOrDefault(quest)?.Type == "Story") > MostNewQuests)
                row.Report($"The window shows {MostNewQuests} new quests at once, not more.", nameof(QuestConditionObject.QuestUnlock));
        }
        CheckOrder(content);
        CheckScenes(content);
    }

    /// <summary>
    /// The row serves only to report. The condition comes separately because a row of
    /// "QuestCondition" is one itself, while an event island carries several.
    /// </summary>
    private static void CheckConditions<T>(TableRow<T> row, QuestConditionObject condition, IReadOnlyCollection<string> quests, IReadOnlyCollection<string> areas, GameContent content)
    {
        if (condition.Conditions.Count == 0)
            row.Report("Without a condition this never happens.");
        foreach (OrderedDictionary<string, string> part in condition.Conditions)
        {
            string type = part.GetValueOrDefault("Type", "");
            string value = part.GetValueOrDefault("Value", "");
            // An unknown word has to be skipped, since the lookup in the switch would throw on it.
            if (!row.ExpectWord(nameof(QuestConditionObject.Conditions), type, QuestWords.Triggers.Keys))
                continue;
            // Triggers without a case, such as "TutorialStep" or "NewEvent", pass with any Value.
            switch (QuestWords.Triggers[type])
            {
                case QuestTriggerType.QUEST_COMPLETED:
                    row.ExpectWord(nameof(QuestConditionObject.Conditions), value, quests);
                    break;
                case QuestTriggerType.FOG_CLEARED:
                    row.ExpectWord(nameof(QuestConditionObject.Conditions), value, areas);
                    break;
                case QuestTriggerType.PIECE_UNLOCKED or QuestTriggerType.PIECE_NOT_UNLOCKED:
                    row.ExpectWord(nameof(QuestConditionObject.Conditions), value, content.PieceNames);
                    break;
                // NumberStyles.None allows digits only: "7" passes, while "-7", " 7" and an empty
                // value are reported.
                case QuestTriggerType.PLAYER_LEVEL when !int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out _):
                    row.Report($"\"{value}\" is no level.", nameof(QuestConditionObject.Conditions), value);
                    break;
            }
        }
    }

    /// <summary>Unlocks quests in the order of their conditions. A quest that is left over can never appear.</summary>
    private static void CheckOrder(GameContent content)
    {
        // Quests named by the steps of the guide need no condition, so they count as done from the
        // start.
        HashSet<string> done = [.. content.Rows(GameTables.GuideStep).Select(step => step.Value.QuestId)];
        List<QuestConditionObject> waiting = [.. content.Rows(GameTables.QuestCondition).Select(row => row.Value)];
        // Each round takes the first row whose quests are all done, adds what it unlocks and
        // searches again from the top, because that may open an earlier row. If the first row
        // waits for quest X and the second unlocks X at a level, the second goes first and then
        // the first. Every round removes a row, so the loop ends; rows that wait for each other in
        // a circle are left over.
        while (waiting.FindIndex(IsOpen) is >= 0 and var next)
        {
            done.UnionWith(waiting[next].QuestUnlock);
            waiting.RemoveAt(next);
        }
        // Daily and weekly quests are left out, as they are drawn from groups and not unlocked by
        // a condition.
        foreach (TableRow<QuestObject> quest in content.Rows(GameTables.Quest).Where(row => row.Value.Type is "Story" or "Recurring"))
        {
            if (!done.Contains(quest.Key) && !quest.Key.Contains(OfSeasons, StringComparison.Ordinal))
                quest.Report("This quest never appears: \"QuestCondition\" does not name it, or its condition waits for what comes after it.");
        }

        // Only "QuestCompleted" can hold a row back. Levels, fog and the other triggers are taken
        // as reachable, and an unlocked quest as one that gets finished.
        bool IsOpen(QuestConditionObject condition) =>
            condition.Conditions.All(part => part.GetValueOrDefault("Type") != "QuestCompleted" || done.Contains(part.GetValueOrDefault("Value", "")));
    }

    private static void CheckScenes(GameContent content)
    {
        HashSet<string> scenes = [.. content.Rows(GameTables.Story).Select(line => line.Value.BeforeQuestID)];
        foreach (TableRow<QuesStoryObject> island in content.Rows(GameTables.EventStoryCondition))
        {
            island.ExpectWord(nameof(QuesStoryObject.Id), island.Value.Id, content.Keys(GameTables.Activity.Name));
            foreach (QuestConditionObject condition in island.Value.EventConditions)
            {
                // With no quests to choose from, "QuestCompleted" has no allowed value on an
                // island, and fog is looked up among the event's own fogs instead of the areas.
                CheckConditions(island, condition, [], content.Keys(GameTables.EventFogs.Name), content);
                foreach (string scene in condition.QuestUnlock)
                    island.ExpectWord(nameof(QuesStoryObject.EventConditions), scene, scenes);
            }
        }
    }
}
