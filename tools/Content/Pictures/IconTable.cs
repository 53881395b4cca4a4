using System.Globalization;
using System.Text;
using Quillmere.Tables;

namespace Quillmere.Content.Pictures;

/// <summary>
/// Writes the table "Icon", which follows from the measures of the pictures: in a window's cell each figure is as large
/// as the others and stands in the middle, whatever shadow or room it has around it.
/// </summary>
internal static class IconTable
{
    /// <summary>The longer side of a figure in a cell 280 wide.</summary>
    private const float Figure = 210;

    private static readonly string[] NeverInCells = ["Sketches", "Tiles", "Effects", PageFamilies.Island, PageFamilies.Holm, PageFamilies.Sea];

    /// <summary>Writes the table from the finished pictures of a checkout, one row a line like the tables that people edit.</summary>
    public static void Save(Checkout checkout)
    {
        IEnumerable<string> lines = PictureList.Load(checkout.Pictures)
            .Where(picture => picture.Border is null && picture.Outside is null && !NeverInCells.Contains(picture.Folder) && !PageFamilies.IsScenery(picture.Name))
            .Select(picture => LineOf(RowOf(picture)));
        PackedFile.Replace((Path.Combine(checkout.Tables, GameTables.Icon.Name + ".json"), Encoding.UTF8.GetBytes($"[\n{string.Join(",\n", lines)}\n]\n")));
    }

    private static string LineOf(IconObject icon)
    {
        return $"  {{\"{nameof(icon.SpriteName)}\": \"{icon.SpriteName}\"{Member(nameof(icon.X), icon.X)}{Member(nameof(icon.Y), icon.Y)}{Member(nameof(icon.Scale), icon.Scale)}}}";

        static string Member(string name, float value) => value == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $", \"{name}\": {value}");
    }

    private static IconObject RowOf(PictureRecord picture)
    {
        (float width, float height) = (picture.Size[0], picture.Size[1]);
        float[] body = picture.Body ?? [0, 0, width, height];
        float scale = Figure / MathF.Max(body[2] - body[0], body[3] - body[1]);
        return new IconObject
        {
            SpriteName = picture.Name,
            X = MathF.Round((width - body[0] - body[2]) / 2 * scale, 1),
            Y = MathF.Round((body[1] + body[3] - height) / 2 * scale, 1),
            // An image has the size of its picture in units, and pieces have more than one pixel for each.
            Scale = MathF.Round(scale * picture.PixelsPerUnit, 3),
        };
    }
}
