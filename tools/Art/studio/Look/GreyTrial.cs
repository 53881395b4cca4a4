using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Quillmere.Art;

/// <summary>Sheets of the game's finished pieces as they are hardest to tell apart: without colour, far away, in a small window.</summary>
static class GreyTrial
{
    /// <summary>Pixels for one unit: the farthest zoom shows 1200 units, here in a window 720 high.</summary>
    const float Scale = 720f / 1200;

    /// <summary>What is most alike stands on one sheet. A picture goes to the first that takes it.</summary>
    static readonly (string Name, string Pattern, int Columns, int Rows)[] Groups =
    [
        ("big", "^([A-M]M|MN_.*?)(_sketch)?$", 5, 3),
        ("sketches", "_sketch$", 11, 6),
        ("houses", "^[A-M][0-9]+$", 11, 6),
        ("plants", "^(OB_)?PR_", 7, 6),
        ("pigments", "^HL", 9, 5),
        ("chests", "^((SN|E99|E)_)?CH", 9, 5),
        ("obstacles", "^(E99_)?OB", 12, 6),
        ("friends", "^(NPC_|Worker)", 11, 6),
        ("goods", "", 11, 7),
    ];

    /// <param name="folder">Of the finished pictures.</param>
    /// <param name="inColour">The same sheets as the player sees them.</param>
    public static IEnumerable<(string Name, SKImage Sheet)> Sheets(string folder, IEnumerable<PictureRow> table, bool inColour)
    {
        using var list = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "pictures.json")));
        string[] pieces = [.. table.Where(IsPiece).Select(r => r.Name)];
        var names = pieces.Concat(pieces.Select(name => name + "_sketch").Where(name => list.RootElement.TryGetProperty(name, out _)));
        foreach (var group in names.GroupBy(name => Groups.First(g => Regex.IsMatch(name, g.Pattern))))
        foreach (var (index, page) in group.Chunk(group.Key.Columns * group.Key.Rows).Index())
        {
            var sheet = Sheet.OnTiles([.. page.Select(name => (name, Load(folder, name, list.RootElement.GetProperty(name))))], group.Key.Columns, Scale);
            yield return ($"{group.Key.Name}-{index + 1}", inColour ? sheet : Grey(sheet));
        }
    }

    static bool IsPiece(PictureRow row) =>
        row.Folder is not ("UI" or "Order") && !row.IsSpeaker && !row.Name.EndsWith("_Icon") && !row.Name.StartsWith("event_fog");

    static Picture Load(string folder, string name, JsonElement facts)
    {
        float Number(string list, int i) => facts.GetProperty(list)[i].GetSingle();
        var image = Shelf.Load(Path.Combine(folder, facts.GetProperty("folder").ToString(), name + ".webp"));
        return new(image, Number("foot", 0), Number("foot", 1), facts.GetProperty("pixelsPerUnit").GetSingle())
        {
            Body = new(Number("body", 0), Number("body", 1), Number("body", 2), Number("body", 3)),
        };
    }

    static SKImage Grey(SKImage sheet) => Pixels.Draw(sheet.Width, sheet.Height, canvas =>
        {
            float[] light = [.30f, .59f, .11f, 0, 0];
            using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([.. light, .. light, .. light, 0, 0, 0, 1, 0]) };
            canvas.DrawImage(sheet, 0, 0, SKSamplingOptions.Default, paint);
        });
}
