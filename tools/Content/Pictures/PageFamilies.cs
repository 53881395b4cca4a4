using System.Text.RegularExpressions;
using Engine.Assets;

namespace Quillmere.Content.Pictures;

/// <summary>Says which pictures share pages in the game.</summary>
internal static partial class PageFamilies
{
    public const string Island = "Island";
    public const string Holm = "Holm";
    public const string Sea = "Sea";

    /// <summary>Only what nothing else shows, or their page could never be given back.</summary>
    private static readonly string[] TitlePictures = ["loading_picture", "title_logo"];

    public static PageFamily Of(PictureRecord picture) => picture.Folder switch
    {
        Island or Holm or Sea => PageFamily.Ground,
        "UI" when TitlePictures.Contains(picture.Name) => PageFamily.Title,
        "UI" when picture.Name.StartsWith("img_map_bubble_", StringComparison.Ordinal) => PageFamily.Board,
        "UI" when IsScenery(picture.Name) => PageFamily.Scenery,
        "UI" or "Order" => PageFamily.Interface,
        _ => IsPortrait(picture.Name) ? PageFamily.Interface : PageFamily.Board,
    };

    /// <summary>People in round frames, and speakers of the dialogues, who carry a whole name.</summary>
    public static bool IsPortrait(string name) => Portrait().IsMatch(name);

    /// <summary>The theatre and what its films show; their pages are given back between two ads.</summary>
    public static bool IsScenery(string name) => name.StartsWith("theatre_", StringComparison.Ordinal) || name.StartsWith("film_", StringComparison.Ordinal);

    [GeneratedRegex("^NPC_([A-Z][a-z]+|[A-Z]_Icon)$")]
    private static partial Regex Portrait();
}
