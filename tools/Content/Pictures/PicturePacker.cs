using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Engine.Assets;

namespace Quillmere.Content.Pictures;

/// <summary>
/// Packs the finished pictures into the pages that the game reads. The name of a page's file is made of all that is on
/// it, so a page is only made when something on it changed, and the last good output stays until the new index is there.
/// </summary>
public static class PicturePacker
{
    /// <summary>Part of every page's name: raise it when the format or the packing changes, and all pages are made anew.</summary>
    private const int Version = 2;

    /// <param name="sourceFolder">The folder "content" of the checkout.</param>
    /// <param name="outFolder">The content folder of the game.</param>
    public static void Pack(string sourceFolder, string outFolder)
    {
        string pictures = Path.Combine(sourceFolder, PictureIndex.Folder);
        string packed = Path.Combine(outFolder, PictureIndex.Folder);
        IReadOnlyList<PictureRecord> list = PictureList.Load(pictures);
        Dictionary<string, byte[]> files = list.ToDictionary(record => record.Name, record => FinishedFile.Read(record, pictures));
        Dictionary<string, string> hashes = files.AsParallel().ToDictionary(file => file.Key, file => Convert.ToHexString(SHA256.HashData(file.Value)));

        Directory.CreateDirectory(packed);
        List<PageEntry> pages = [];
        List<PictureEntry> entries = [];
        foreach (IGrouping<PageFamily, PictureRecord> family in list.GroupBy(PageFamilies.Of).OrderBy(family => family.Key))
        {
            foreach (PageLayout page in PageLayout.Fill(family.Key, [.. family]))
            {
                string name = NameOf(page, hashes);
                entries.AddRange(page.Pictures.Select(placed => Describe(placed, pages.Count)));
                pages.Add(new PageEntry(name, page.Width, page.Height, Repeats: page.Pictures[0].Picture.Folder == PageFamilies.Sea));
                string path = Path.Combine(packed, name);
                if (!File.Exists(path))
                    PackedFile.Replace(path, file => PageFile.Write(file, page.Width, PagePixels.Of(page, files)));
            }
        }

        byte[] index = new PictureIndex(pages, [.. entries.OrderBy(entry => entry.Name, StringComparer.Ordinal)]).ToBytes();
        string indexPath = PictureIndex.PathIn(outFolder);
        PackedFile.Replace((indexPath, index));
        foreach (string old in Directory.EnumerateFiles(packed).Where(file => file != indexPath && pages.All(page => page.File != Path.GetFileName(file))))
            File.Delete(old);
    }

    private static string NameOf(PageLayout page, Dictionary<string, string> hashes)
    {
        var content = new StringBuilder().Append(Version).Append(' ').Append(page.Width).Append(' ').Append(page.Height);
        foreach (PlacedPicture placed in page.Pictures)
            content.Append(' ').Append(placed.X).Append(' ').Append(placed.Y).Append(' ').Append(hashes[placed.Picture.Name]);
        string hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(content.ToString())));
        return $"{page.Family.ToString().ToLowerInvariant()}-{hash[..16]}";
    }

    private static PictureEntry Describe(PlacedPicture placed, int page)
    {
        PictureRecord picture = placed.Picture;
        return new PictureEntry(picture.Name, picture.Folder, page, new Vector2(placed.X, placed.Y))
        {
            Pixels = new Vector2(picture.Size[0], picture.Size[1]),
            Shown = ToRect(picture.Shown),
            PixelsPerUnit = picture.PixelsPerUnit,
            Border = ToSides(picture.Border),
            Outside = ToSides(picture.Outside),
            Foot = picture.Foot is [float x, float y] ? new Vector2(x, y) : null,
            Body = ToRect(picture.Body ?? [0, 0, picture.Size[0], picture.Size[1]]),
        };
    }

    private static Rect ToRect(float[] sides) => new(sides[0], sides[1], sides[2] - sides[0], sides[3] - sides[1]);

    private static Sides ToSides(float[]? sides) => sides is null ? default : new Sides(sides[0], sides[1], sides[2], sides[3]);
}
