namespace Quillmere.Content.Pictures;

/// <summary>One line of the table of recipes: what a picture is put together from.</summary>
/// <param name="Name">Of the picture.</param>
/// <param name="Folder">In which the game looks for it.</param>
/// <param name="Source">Layers such as "emoji:2b50" or "same:A4", joined by " + ".</param>
internal sealed record Recipe(string Name, string Folder, string Source)
{
    /// <summary>The layers of a source without their effects and places: kind and what.</summary>
    public static IEnumerable<(string Kind, string What)> LayersOf(string source) =>
        from layer in source.Split(" + ")
        let plain = layer.Trim().Split('@', '!')[0]
        let colon = plain.IndexOf(':', StringComparison.Ordinal)
        select (plain[..colon], plain[(colon + 1)..]);

    public static IReadOnlyDictionary<string, Recipe> Load(ArtKit kit)
    {
        var recipes = new OrderedDictionary<string, Recipe>();
        foreach (string line in File.ReadLines(kit.Recipes).Skip(1).Where(line => line.Trim().Length > 0 && line[0] != '#'))
        {
            string[] cells = line.Split('\t');
            recipes.Add(cells[0], new Recipe(cells[0], cells[1], cells[2]));
        }
        return recipes;
    }
}
