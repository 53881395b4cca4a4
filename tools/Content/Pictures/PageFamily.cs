using System.Text.RegularExpressions;

namespace Quillmere.Content.Pictures;

/// <summary>Pictures that are seen together share pages.</summary>
internal enum PageFamily
{
    Board,
    Interface,
    Effects,

    /// <summary>Ground and sea: each is a page of its own.</summary>
    Whole,
}

internal static partial class PageFamilies
{
    public const string Island = "Island";
    public const string Holm = "Holm";
    public const string Sea = "Sea";

    public static PageFamily Of(PictureRecord picture) => picture.Folder switch
    {
        Island or Holm or Sea => PageFamily.Whole,
        "Effects" => PageFamily.Effects,
        "UI" or "Order" => PageFamily.Interface,
        _ => Portrait().IsMatch(picture.Name) ? PageFamily.Interface : PageFamily.Board,
    };

    /// <summary>People in round frames, and speakers of the dialogues, who carry a whole name.</summary>
    [GeneratedRegex("^NPC_([A-Z][a-z]+|[A-Z]_Icon)$")]
    private static partial Regex Portrait();
}
