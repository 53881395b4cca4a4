using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Story": a line that somebody says.</summary>
public sealed record StoryObject
{
    public int Id { get; init; }

    /// <summary>Lines of one scene share it.</summary>
    public int Group { get; init; }

    /// <summary>Who is seen, with commas between: two places at the left, two at the right; an empty one stays as it is.</summary>
    public string Avatars { get; init; } = "";

    /// <summary>For each of them 1, or −1 to look the other way.</summary>
    public string IsMirro { get; init; } = "";

    [TextKey]
    public string SpeakContent { get; init; } = "";

    public string CurrentSpeak { get; init; } = "";

    public string AudioId { get; init; } = "";

    /// <summary>The place of the line in its scene.</summary>
    public int Sort { get; init; }

    /// <summary>Said before this quest begins.</summary>
    public string BeforeQuestID { get; init; } = "";

    /// <summary>Said after this quest is done.</summary>
    public string AfterQuestID { get; init; } = "";
}
