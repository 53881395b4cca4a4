using System.Text.RegularExpressions;

namespace Quillmere.Content.Pictures;

/// <summary>Pictures that are seen together share pages. The order is that in which the game needs them.</summary>
internal enum PageFamily
{
    /// <summary>The loading screen, which is shown while the other pages are read.</summary>
    Title,
    Interface,

    /// <summary>Ground and sea: each is a page of its own.</summary>
    Whole,
    Board,
    Effects,
}

internal static partial class PageFamilies
{
    public const string Island = "Island";
    public const string Holm = "Holm";
    public const string Sea = "Sea";

    private static readonly string[] TitlePictures = ["loading_picture", "title_logo", "bar_back_36", "bar_orange_36"];

    public static PageFamily Of(PictureRecord picture) => picture.Folder switch
    {
        Island or Holm or Sea => PageFamily.Whole,
        "Effects" => PageFamily.Effects,
        "UI" when TitlePictures.Contains(picture.Name) => PageFamily.Title,
        "UI" when picture.Name.StartsWith("img_map_bubble_", StringComparison.Ordinal) => PageFamily.Board,
        "UI" or "Order" => PageFamily.Interface,
        _ => Portrait().IsMatch(picture.Name) ? PageFamily.Interface : PageFamily.Board,
    };

    /// <summary>People in round frames, and speakers of the dialogues, who carry a whole name.</summary>
    [GeneratedRegex("^NPC_([A-Z][a-z]+|[A-Z]_Icon)$")]
    private static partial Regex Portrait();
}
