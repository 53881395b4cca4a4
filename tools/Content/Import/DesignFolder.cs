using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>The designer's tables.</summary>
/// <param name="path">As it was given on the command line; mistakes are told with it.</param>
internal sealed class DesignFolder(string path, Mistakes mistakes)
{
    /// <summary>The rows of a table.</summary>
    /// <param name="name">From the design folder on and without its ending, such as "tables/pieces".</param>
    public IReadOnlyList<DesignRow> Rows(string name)
    {
        string file = $"{path}/{name}.tsv";
        string[] lines = Lines(file);
        if (lines.Length == 0)
            return [];

        string[] columns = lines[0].Split('\t');
        return
        [
            .. lines.Select((line, i) => (Line: line, Number: i + 1))
                .Skip(1)
                .Where(line => line.Line.Length > 0)
                .Select(line => new DesignRow(file, line.Number, columns, line.Line.Split('\t'), mistakes)),
        ];
    }

    /// <summary>A map: one digit a cell.</summary>
    /// <param name="name">From the design folder on and without its ending.</param>
    public IReadOnlyList<string> Map(string name) => Lines($"{path}/{name}.txt");

    private string[] Lines(string file)
    {
        if (File.Exists(file))
            return File.ReadAllLines(file);
        mistakes.Add(file, 1, 1, "This file of the design is missing.");
        return [];
    }
}
