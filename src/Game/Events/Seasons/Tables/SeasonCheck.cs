using Quillmere.Tables;

namespace Quillmere;

/// <summary>Each season pays tokens, and its quest finds a special to ask for at every row.</summary>
internal sealed class SeasonCheck : ContentCheck
{
    /// <summary>Each ends in the letter of its specials and chests.</summary>
    public static string[] Names { get; } = ["SeasonA", "SeasonB", "SeasonC", "SeasonD"];

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.SeasonReward, Names);
        foreach ((int index, TableRow<SeasonObject> row) in content.Rows(GameTables.Season).Index())
        {
            int level = SeasonQuest.FirstLevel + index;
            if (Names.FirstOrDefault(season => !content.Keys(GameTables.Pieces.Name).Contains($"SN_{season[^1]}{level}")) is { } lacking)
                row.Report($"For this row the quest would ask for a special of level {level}, and \"{lacking}\" has none.", nameof(SeasonObject.Step));
        }
    }
}
