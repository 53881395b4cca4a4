using Quillmere.Content.Import;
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

    /// <param name="checkout">Its pictures and its table.</param>
    /// <returns>The file, if it changed.</returns>
    public static IReadOnlyList<string> Save(Checkout checkout)
    {
        ImportedContent content = new();
        content.Add(GameTables.Icon, PictureList.Load(checkout.Pictures)
            .Where(picture => picture.Border is null && picture.Outside is null && !NeverInCells.Contains(picture.Folder))
            .Select(RowOf));
        return content.Save(checkout);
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
            Scale = MathF.Round(scale, 3),
        };
    }
}
