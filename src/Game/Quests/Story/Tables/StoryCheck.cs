/*
 * Reads the lines of the "Story" table in their order and reports speakers without a picture or
 * name, places that do not fit, and lines that no moment plays. The moments are gathered first
 * from quests, greetings and events. The side of each speaker is remembered from line to line
 * across the whole table, so the order of the rows matters: the first line that shows somebody
 * settles his side.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The speaker of every line is on the screen, at his side, and some quest, greeting or event plays the line.</summary>
internal sealed class StoryCheck : ContentCheck
{
    /// <summary>Two at the left, two at the right.</summary>
    private const int Places = 4;

    /// <summary>
    /// Places count from 0, so 0 and 1 are at the left and the rest at the right.
    /// </summary>
    private const int PlacesAtTheLeft = 2;

    public override void Check(GameContent content)
    {
        IReadOnlyCollection<string> quests = content.Keys(GameTables.Quest.Name);
        // What BeforeQuestID may name. An island counts with "event_" before its key, while
        // AfterQuestID may name quests only.
        HashSet<string> moments =
        [
            .. quests,
            .. content.Keys(GameTables.Greetings.Name),
            .. content.Keys(GameTables.Activity.Name).Select(island => "event_" + island),
            .. content.Rows(GameTables.EventStoryCondition).SelectMany(island => island.Value.EventConditions).SelectMany(condition => condition.QuestUnlock),
        ];
        Dictionary<string, bool> standsAtTheLeft = [];
        foreach (TableRow<StoryObject> row in content.Rows(GameTables.Story))
        {
            StoryObject line = row.Value;
            // Empty places are kept, because the position of a name tells its side: in ",,NPC_A"
            // the speaker is at place 2, on the right.
            string[] speakers = line.Avatars.Split(',');
            foreach (string speaker in speakers.Where(speaker => speaker.Length > 0))
            {
                row.ExpectWord(nameof(StoryObject.Avatars), speaker, content.Others.Pictures);
                // "NPC_Anna" is looked up as the text "npc.anna".
                if (!content.Others.Texts.Contains(speaker.Replace("NPC_", "npc.", StringComparison.Ordinal).ToLowerInvariant()))
                    row.Report($"Nobody in the dialogue window is called \"{speaker}\".", nameof(StoryObject.Avatars));
            }
            if (speakers.Length > Places)
                row.Report($"There are {Places} places for speakers.", nameof(StoryObject.Avatars));
            // More marks than speakers are allowed, and so is an empty one, but two speakers with
            // a single "1" are reported.
            if (line.IsMirro.Split(',') is var looks && (looks.Length < speakers.Length || looks.Except(["1", "-1", ""]).Any()))
                row.Report("Each place needs a 1, or a -1 to look the other way.", nameof(StoryObject.IsMirro));
            if (!speakers.Contains(line.CurrentSpeak))
                row.Report($"\"{line.CurrentSpeak}\" speaks, but is not there.", nameof(StoryObject.CurrentSpeak));
            foreach (string speaker in WhoChangesSides(speakers, standsAtTheLeft))
                row.Report($"\"{speaker}\" stands at the other side in earlier lines.", nameof(StoryObject.Avatars));

            bool isBefore = line.BeforeQuestID.Length > 0;
            // The comparison with 0 binds first, so this is true when both names are given or
            // neither is.
            if (isBefore == line.AfterQuestID.Length > 0)
                row.Report("A line is said either before something or after a quest.");
            else if (isBefore)
                row.ExpectWord(nameof(StoryObject.BeforeQuestID), line.BeforeQuestID, moments);
            else
                row.ExpectWord(nameof(StoryObject.AfterQuestID), line.AfterQuestID, quests);
        }
    }

    /// <summary>Whoever has left the side of his first line, which nobody else of that side has taken.</summary>
    private static IEnumerable<string> WhoChangesSides(string[] speakers, Dictionary<string, bool> standsAtTheLeft)
    {
        (string Who, bool IsLeft)[] cast = [.. speakers.Select((who, place) => (who, place < PlacesAtTheLeft)).Where(one => one.who.Length > 0)];
        // TryAdd keeps the side of the first line. It has to run for the whole cast before the
        // query, which indexes the dictionary with each of them.
        foreach ((string who, bool isLeft) in cast)
            standsAtTheLeft.TryAdd(who, isLeft);
        // Say A began at the left and now stands at the right. He is excused if somebody at the
        // left now also began there, and reported if the left is empty or holds only those who
        // began at the right.
        return
        [
            .. from one in cast
               where standsAtTheLeft[one.Who] != one.IsLeft && !cast.Any(other => other.IsLeft != one.IsLeft && standsAtTheLeft[other.Who] == other.IsLeft)
               select one.Who,
        ];
    }
}
