using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Everything that somebody says, and who stands where.</summary>
internal sealed class DialogueImport : IImport
{
    private const int LinesInScene = 100;

    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.Story, design.Rows("tables/dialogue").Select(row =>
        {
            int scene = row["group"].Number;
            int line = row["line"].Number;
            bool isBefore = row["when"].Text is "before";
            (string speakers, string looks) = Places(row["speakers_left_to_right"]);
            return new StoryObject
            {
                // Numbers that stay what they are when a line is added to another scene.
                Id = (scene * LinesInScene) + line,
                Group = scene,
                Avatars = speakers,
                IsMirro = looks,
                SpeakContent = content.AddText("dialogue", $"story.{scene}.{line}", row["text"].Text),
                CurrentSpeak = row["speaks"].Text,
                Sort = line,
                BeforeQuestID = isBefore ? row["quest"].Text : "",
                AfterQuestID = isBefore ? "" : row["quest"].Text,
            };
        }));

    /// <summary>There are two places at the left and two at the right; the last speaker stands at the right and looks back.</summary>
    private static (string Speakers, string Looks) Places(DesignCell speakers)
    {
        switch (speakers.Words)
        {
            case [string alone]:
                return (alone, "1");
            case [string left, string right]:
                return ($"{left},,{right}", "1,1,-1");
            case [string left, string second, string right]:
                return ($"{left},{second},{right}", "1,1,-1");
            default:
                speakers.Report("A scene has one to three speakers.");
                return ("", "");
        }
    }
}
