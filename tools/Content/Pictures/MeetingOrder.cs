using System.Text.RegularExpressions;

namespace Quillmere.Content.Pictures;

/// <summary>
/// Sorts pictures as a player meets them: first what every evening needs, then letter by letter as the mist lifts, then
/// seasons and event islands.
/// </summary>
internal sealed partial class MeetingOrder
{
    private const int PiecesColumn = 10;
    private const int Always = -1;
    private const int Last = int.MaxValue;

    /// <summary>By the sort of a piece with its letter, such as "PR_B": the number of the first area that has one.</summary>
    private readonly Dictionary<string, int> _firstArea = [];
    private readonly Dictionary<string, int> _rows = [];

    public MeetingOrder(ArtKit kit)
    {
        foreach (string name in Recipe.Load(kit).Keys)
            _rows[name] = _rows.Count;
        string[] areas = [.. File.ReadLines(kit.Areas).Skip(1)];
        for (int i = 0; i < areas.Length; i++)
        {
            foreach (string entry in areas[i].Split('\t')[PiecesColumn].Split(" ; "))
                _firstArea.TryAdd(SortOf(entry.Split(" @ ")[0]), i);
        }
    }

    public IEnumerable<PictureRecord> Sort(IEnumerable<PictureRecord> pictures) =>
        pictures
            .OrderBy(AreaOf)
            .ThenBy(picture => _rows.GetValueOrDefault(FinishedOf(picture.Name), Last))
            .ThenBy(picture => PictureNames.CastleOfSite(picture.Name) is not null)
            .ThenBy(picture => picture.Name, StringComparer.Ordinal);

    private int AreaOf(PictureRecord picture) => picture.Folder switch
    {
        "Building" or "Plant" or "Character" or "Currency" or "Sketches" or "Sites" when !IsSeasonal().IsMatch(picture.Name) => FirstArea(SortOf(FinishedOf(picture.Name))),
        "SN" or "Event" or "Sketches" => Last,
        _ => Always,
    };

    /// <summary>What no area holds comes with the letter before it: plants and people that chests and quests bring.</summary>
    private int FirstArea(string sort)
    {
        for (; sort[^1] > 'A'; sort = sort[..^1] + (char)(sort[^1] - 1))
        {
            if (_firstArea.TryGetValue(sort, out int area))
                return area;
        }
        return _firstArea.GetValueOrDefault(sort, Always);
    }

    private static string FinishedOf(string name) => PictureNames.BaseOfSketch(name) ?? PictureNames.CastleOfSite(name) ?? name;

    /// <summary>Houses, their castle, mine, thickets and chests share a letter; plants and people have letters of their own.</summary>
    private static string SortOf(string name) => Letter().Match(name) is { Success: true } match
        ? match.Groups["own"].Value + match.Groups["letter"].Value
        : name.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');

    [GeneratedRegex("^((OB_)?(?<own>PR_)|(?<own>NPC_)|MN_|OB[0-9]?_|HL[0-9]_|CH[0-9]_)?(?<letter>[A-M])([0-9]+|M|MFake)?(_lock)?$")]
    private static partial Regex Letter();

    [GeneratedRegex("^(SN_|E99_|E_|Event)")]
    private static partial Regex IsSeasonal();
}
