/*
 * Turns the studio's output folder into picture records, each paired with the PNG that it
 * describes. Board pieces, interface pictures and ground textures are described by JSON lists; sea
 * pictures have none and are found by their files. Shown stays empty except for ground, and
 * FinishedFile measures it later. The helpers at the end read single JSON members and decide which
 * of them may be missing.
 */
using System.Text.Json;

namespace Quillmere.Content.Pictures;

/// <summary>A picture as the studio has painted it.</summary>
/// <param name="File">A PNG file.</param>
/// <param name="Record">Its measures; the shown part and the key are still missing.</param>
internal sealed record PaintedPicture(string File, PictureRecord Record);

/// <summary>Reads the lists that the studio writes beside its pictures, and gives each picture a name of its own.</summary>
internal static class KitOutput
{
    /// <summary>
    /// The collection is filled before it is returned, so a broken list throws here and not while
    /// the caller goes through the pictures.
    /// </summary>
    public static IEnumerable<PaintedPicture> Read(string folder) =>
    [
        .. Pieces(folder),
        .. Interface(Path.Combine(folder, "ui")),
        .. Ground(Path.Combine(folder, "island"), PageFamilies.Island),
        .. Ground(Path.Combine(folder, "holm"), PageFamilies.Holm),
        .. Sea(Path.Combine(folder, "sea")),
    ];

    /// <summary>All that stands or lies on the board, and the effects.</summary>
    private static IEnumerable<PaintedPicture> Pieces(string folder) =>
        from list in Lists(folder, "pictures.json")
        let place = Path.GetDirectoryName(list) ?? folder
        let gameFolder = GameFolder(Path.GetFileName(place))
        from entry in Entries(list)
        // Sketches have the names of the finished pictures.
        let name = gameFolder == "Sketches" ? PictureNames.SketchOf(entry.Name) : entry.Name
        select new PaintedPicture(Path.Combine(place, entry.Name + ".png"), new PictureRecord
        {
            Name = name,
            Folder = gameFolder,
            Size = SizeOf(entry.Value),
            Shown = [],
            Foot = [Number(entry.Value, "footX"), Number(entry.Value, "footY")],
            PixelsPerUnit = Number(entry.Value, "pixelsPerUnit"),
            Body = Numbers(entry.Value, "body"),
            Inside = InsideOf(entry.Value),
        });

    /// <summary>
    /// An "outside" of nothing but zeros becomes null, the same as a missing one. IconTable gives a
    /// row only to pictures whose Outside is null, so such a picture can still get its icon.
    /// </summary>
    private static IEnumerable<PaintedPicture> Interface(string folder) =>
        from list in Lists(folder, "ui.json")
        from entry in Entries(list)
        // Ground tiles are taken from the tile looks instead, whose list has their foot point.
        where !PictureNames.IsGroundTile(entry.Name)
        select new PaintedPicture(Path.Combine(folder, entry.Name + ".png"), new PictureRecord
        {
            Name = entry.Name,
            Folder = "UI",
            Size = SizeOf(entry.Value),
            Shown = [],
            Border = Numbers(entry.Value, "border"),
            Outside = Numbers(entry.Value, "outside") is { } outside && outside.Any(side => side != 0) ? outside : null,
            Inside = InsideOf(entry.Value),
        });

    /// <summary>Each texture stands on the world's origin, so that it needs no place of its own.</summary>
    private static IEnumerable<PaintedPicture> Ground(string folder, string gameFolder)
    {
        foreach (string list in Lists(folder, "ground.json"))
        {
            using JsonDocument document = JsonDocument.Parse(File.ReadAllText(list));
            float scale = Number(document.RootElement, "pixelsPerUnit");
            float border = Number(document.RootElement, "border");
            foreach (JsonElement texture in document.RootElement.GetProperty("textures").EnumerateArray())
            {
                string file = texture.GetProperty("file").ToString();
                // Width and height come in world units and are rounded to whole pixels before the
                // border is added on both sides. At 100 pixels per unit and a border of 2, a width
                // of 2.56 gives 256 pixels, a file 260 wide and a shown part from 2 to 258.
                float width = MathF.Round(Number(texture, "width") * scale);
                float height = MathF.Round(Number(texture, "height") * scale);
                // The foot is the place of the world's origin within the file, and may lie outside
                // it. With x = -3, a scale of 100 and a border of 2 it is 302 pixels from the
                // left; y counts the other way, so it is added.
                yield return new PaintedPicture(Path.Combine(folder, file), new PictureRecord
                {
                    Name = $"{gameFolder.ToLowerInvariant()}_{Path.GetFileNameWithoutExtension(file)}",
                    Folder = gameFolder,
                    Size = [width + (2 * border), height + (2 * border)],
                    Shown = [border, border, border + width, border + height],
                    Foot = [border - (Number(texture, "x") * scale), border + (Number(texture, "y") * scale)],
                    PixelsPerUnit = scale,
                });
            }
        }
    }

    /// <summary>
    /// Size stays empty here, and FinishedFile.Write sets it from the decoded file.
    /// </summary>
    private static IEnumerable<PaintedPicture> Sea(string folder) =>
        from file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.png") : []
        select new PaintedPicture(file, new PictureRecord { Name = Path.GetFileNameWithoutExtension(file), Folder = PageFamilies.Sea, Size = [], Shown = [] });

    /// <summary>
    /// A folder not named here keeps its name in the game. FinishedFile compares these names
    /// exactly to choose lossless files, so their capitals matter.
    /// </summary>
    private static string GameFolder(string kitFolder) => kitFolder switch
    {
        "tiles" => "Tiles",
        "effects" => "Effects",
        _ => kitFolder,
    };

    /// <summary>
    /// A missing folder gives no lists instead of an error, so the output of a job that fills only
    /// some folders can be read too. Ordinal order keeps the sequence the same whatever the file
    /// system or language.
    /// </summary>
    private static IEnumerable<string> Lists(string folder, string name) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, name, SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];

    /// <summary>
    /// A list is one JSON object with the pictures' names as its property names. The entries go on
    /// reading from the document, so it must not be disposed before the caller is done with them.
    /// </summary>
    private static JsonElement.ObjectEnumerator Entries(string list) => JsonDocument.Parse(File.ReadAllText(list)).RootElement.EnumerateObject();

    private static float[] SizeOf(JsonElement entry) => [Number(entry, "width"), Number(entry, "height")];

    /// <summary>
    /// The member "inside" must be there, but may be empty, which becomes null.
    /// </summary>
    private static string[]? InsideOf(JsonElement entry) =>
        entry.GetProperty("inside").EnumerateArray().Select(source => source.ToString()).ToArray() is { Length: > 0 } inside ? inside : null;

    /// <summary>
    /// A missing member throws, so this is only for measures that each entry must have.
    /// </summary>
    private static float Number(JsonElement entry, string name) => entry.GetProperty(name).GetSingle();

    /// <summary>
    /// A missing member gives null, which is how a picture without border or body is told apart.
    /// </summary>
    private static float[]? Numbers(JsonElement entry, string name) =>
        entry.TryGetProperty(name, out JsonElement numbers) ? [.. numbers.EnumerateArray().Select(number => number.GetSingle())] : null;
}
