/*
 * Reports rows of the greetings table that could not be played as written. Check tests the rows
 * one by one, then groups them by character to find types that are missing. A report does not end
 * the check, so one row can get several.
 */
using System.Text.RegularExpressions;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Every greeting has its scene, valid hours, and gifts that exist. Whoever greets knows greetings of all types.</summary>
internal sealed partial class GreetingCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        // Gathered once as a set, since the name of each greeting is looked up in it.
        HashSet<string> scenes = [.. content.Rows(GameTables.Story).Select(line => line.Value.BeforeQuestID)];
        foreach (TableRow<GreetingObject> row in content.Rows(GameTables.Greetings))
        {
            GreetingObject greeting = row.Value;
            if (!scenes.Contains(greeting.Name))
                row.Report($"\"{GameTables.Story.Name}\" has no lines for \"{greeting.Name}\".", nameof(GreetingObject.Name));
            if (greeting.Type is < 1 or > 3)
                row.Report("The types are 1, 2 and 3.", nameof(GreetingObject.Type));
            // Two truths are compared: type 1 with a gift is reported, and so is type 2 without
            // one.
            if (greeting.Type == 1 != (greeting.Rewards.Length == 0))
                row.Report("Type 1 only talks, the others bring a gift.", nameof(GreetingObject.Rewards));
            // In "building2,coin" the first entry fits the pattern, so only coin is looked up
            // among the pieces.
            foreach (string gift in greeting.Rewards.Split(',').Where(gift => gift.Length > 0 && !GiftOfLevel().IsMatch(gift)))
                row.ExpectWord(nameof(GreetingObject.Rewards), gift, content.PieceNames);
            // The hours are parsed only after a match, which leaves nothing but 0 to 23, so
            // int.Parse cannot fail. "20~8" is reported, "8~8" is not.
            if (Hours().Match(greeting.Time) is not { Success: true } hours || int.Parse(hours.Groups[1].ValueSpan) > int.Parse(hours.Groups[2].ValueSpan))
                row.Report("Here two hours of the day such as 8~20 are expected, the earlier one first.", nameof(GreetingObject.Time));
        }
        foreach (IGrouping<string, TableRow<GreetingObject>> friend in content.Rows(GameTables.Greetings).GroupBy(row => row.Value.GiftCharactor))
        {
            // A character with types 1 and 2 is reported for 3, on its first row, because the
            // missing greeting has no row.
            foreach (int type in Enumerable.Range(1, 3).Except(friend.Select(row => row.Value.Type)))
                friend.First().Report($"\"{friend.Key}\" has no greeting of type {type}. Who has just come home is the only one to greet, so many returns would be silent.", nameof(GreetingObject.GiftCharactor));
        }
    }

    /// <summary>A building or a plant that suits the player's level.</summary>
    [GeneratedRegex("^(building[1-6]|PR[1-5])$")]
    private static partial Regex GiftOfLevel();

    /// <summary>
    /// The first branch covers 0 to 19, the second 20 to 23; "08~20" and "8~24" do not match.
    /// </summary>
    [GeneratedRegex("^(1?[0-9]|2[0-3])~(1?[0-9]|2[0-3])$")]
    private static partial Regex Hours();
}
