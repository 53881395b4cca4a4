using System.Text.RegularExpressions;
using Engine.Assets;

namespace Quillmere.Content.Pictures;

/// <summary>
/// Sorts pictures as a player meets them: first what every start needs, then letter by letter as the fog is cleared, then
/// seasons and event islands.
/// </summary>
internal sealed partial class MeetingOrder
{
    private const int PiecesColumn = 10;
    private const int Always = -1;
    private const int Last = int.MaxValue;

    private readonly Dictionary<(string Kind, char Letter), int> _firstAreas = [];
    private readonly Dictionary<string, int> _recipes = [];

    public MeetingOrder(ArtKit kit)
    {
        foreach (string name in Recipe.Load(kit).Keys)
            _recipes[name] = _recipes.Count;
        string[] areas = [.. File.ReadLines(kit.Areas).Skip(1)];
        for (int i = 0; i < areas.Length; i++)
        {
            foreach (string entry in areas[i].Split('\t')[PiecesColumn].Split(" ; "))
            {
                if (LetterOf(entry.Split(" @ ")[0]) is { } letter)
                    _firstAreas.TryAdd(letter, i);
            }
        }
    }

    public IEnumerable<PictureRecord> Sort(IEnumerable<PictureRecord> pictures) =>
        pictures
            .OrderBy(AreaOf)
            .ThenBy(picture => _recipes.GetValueOrDefault(FinishedOf(picture.Name), Last))
            .ThenBy(picture => PictureNames.CastleOfSite(picture.Name) is not null)
            .ThenBy(picture => picture.Name, StringComparer.Ordinal);

    private int AreaOf(PictureRecord picture)
    {
        // Every window is made of the interface's parts; portraits come with the first dialogue.
        if (PageFamilies.Of(picture) != PageFamily.Board)
            return picture.Folder == "UI" ? Always : 0;
        string name = FinishedOf(picture.Name);
        if (picture.Folder is "SN" or "Event" || Seasonal().IsMatch(name))
            return Last;
        return LetterOf(name) is (string kind, char letter) ? FirstArea(kind, letter) : Always;
    }

    /// <summary>Plants and people that only chests and quests bring lie in no area, so they are sorted with the letter before theirs.</summary>
    private int FirstArea(string kind, char letter)
    {
        for (; letter >= 'A'; letter--)
        {
            if (_firstAreas.TryGetValue((kind, letter), out int area))
                return area;
        }
        return Always;
    }

    private static string FinishedOf(string name) => PictureNames.BaseOfSketch(name) ?? PictureNames.CastleOfSite(name) ?? name;

    /// <summary>Houses, their castle, mine, obstacles and chests share a letter; plants and people have letters of their own.</summary>
    private static (string Kind, char Letter)? LetterOf(string name) =>
        Letter().Match(name) is { Success: true } match ? (match.Groups["kind"].Value, match.Groups["letter"].Value[0]) : null;

    [GeneratedRegex("^((OB_)?(?<kind>PR_)|(?<kind>NPC_)|MN_|OB[0-9]?_|HL[0-9]_|CH[0-9]_)?(?<letter>[A-M])([0-9]+|M|MFake)?(_lock)?$")]
    private static partial Regex Letter();

    [GeneratedRegex("^(SN|E99)_")]
    private static partial Regex Seasonal();
}
