/*
 * Makes a greeting from each row of tables/greetings and looks up the piece of its speaker in a
 * fixed list. Gifts and hours go through as the text of their cells, without being taken apart
 * here.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class GreetingsImport : IImport
{
    /// <summary>The gift falls beside the friend who greets. Nib and Smudge are no pieces, so Tamsin lends them her place.</summary>
    private static readonly Dictionary<string, string> Friends = new()
    {
        ["Tamsin"] = "NPC_A",
        ["Bodo"] = "NPC_B",
        ["Fenna"] = "NPC_C",
        ["Osk"] = "NPC_D",
        ["Marlo"] = "NPC_F",
        ["Sela"] = "NPC_G",
        ["Quent"] = "NPC_I",
        ["Odo"] = "NPC_L",
        ["Nib"] = "NPC_A",
        ["Smudge"] = "NPC_A",
    };

    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.Greetings, design.Rows("tables/greetings").Select(row => new GreetingObject
        {
            Name = row["name"].Text,
            Type = row["type"].Number,
            Rewards = row["gifts"].Text,
            GiftCharactor = Friend(row["speaker"]),
            Time = row["hours"].Text,
        }));

    /// <summary>
    /// A speaker must stand in Friends, spelled alike to the letter.
    /// </summary>
    private static string Friend(DesignCell speaker)
    {
        // The empty name only lets the import run on and collect further mistakes; after a report
        // ImportCommand writes no file.
        if (Friends.TryGetValue(speaker.Text, out string? piece))
            return piece;
        speaker.Report($"Nobody knows the piece of \"{speaker.Text}\". Add it to {nameof(GreetingsImport)}.");
        return "";
    }
}
