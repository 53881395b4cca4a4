using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Engine.Assets;

namespace Quillmere.Content.Pictures;

/// <summary>
/// Packs the finished pictures into the files that the game reads. Their names are made of all that they are made from, so a
/// picture is only packed when it changed, and the last good output stays until the new index is there.
/// </summary>
public static class PicturePacker
{
    /// <summary>Part of every file's name: raise it when the format or the packing changes, and all are made anew.</summary>
    private const int Version = 4;

    /// <param name="sourceFolder">The folder "content" of the checkout.</param>
    /// <param name="outFolder">The content folder of the game.</param>
    public static void Pack(string sourceFolder, string outFolder)
    {
        string pictures = Path.Combine(sourceFolder, PictureIndex.Folder);
        string packed = Path.Combine(outFolder, PictureIndex.Folder);
        IReadOnlyList<PictureRecord> list = PictureList.Load(pictures);
        Dictionary<string, byte[]> files = list.ToDictionary(record => record.Name, record => FinishedFile.Read(record, pictures));
        HashSet<string> there = [.. Directory.CreateDirectory(packed).EnumerateFiles().Select(file => file.Name)];
        Dictionary<string, IReadOnlyList<PatchEntry>> before = PackedBefore(outFolder);

        PictureEntry[] entries = [.. list.AsParallel().Select(picture => Describe(picture, PatchesOf(picture))).OrderBy(entry => entry.Name, StringComparer.Ordinal)];
        string indexPath = PictureIndex.PathIn(outFolder);
        PackedFile.Replace((indexPath, new PictureIndex(entries).ToBytes()));
        foreach (string old in there.Except(entries.SelectMany(entry => entry.Patches).Select(patch => patch.File)).Except([Path.GetFileName(indexPath)]))
            File.Delete(Path.Combine(packed, old));

        IReadOnlyList<PatchEntry> PatchesOf(PictureRecord picture)
        {
            string key = KeyOf(picture, files[picture.Name]);
            if (before.GetValueOrDefault(picture.Name) is [_, ..] known && known.All(patch => patch.File.StartsWith(key, StringComparison.Ordinal) && there.Contains(patch.File)))
                return known;
            List<PatchEntry> patches = [];
            foreach ((PatchEntry patch, byte[] pixels) in PatchCutter.Cut(picture, files[picture.Name], key))
            {
                PackedFile.Replace(Path.Combine(packed, patch.File), file => PatchFile.Write(file, patch.Width, pixels));
                patches.Add(patch);
            }
            return patches;
        }
    }

    /// <summary>By the names of their pictures; none if there is no index that this version can read.</summary>
    private static Dictionary<string, IReadOnlyList<PatchEntry>> PackedBefore(string outFolder)
    {
        try
        {
            return PictureIndex.Read(outFolder).Pictures.ToDictionary(picture => picture.Name, picture => picture.Patches);
        }
        catch (Exception error) when (error is ContentException or EndOfStreamException)
        {
            return [];
        }
    }

    private static string KeyOf(PictureRecord picture, byte[] file)
    {
        byte[] measures = Encoding.UTF8.GetBytes($"{Version} {picture.Folder} {PageFamilies.Of(picture)} {string.Join(' ', picture.Shown)}");
        return $"{picture.Name}-{Convert.ToHexStringLower(SHA256.HashData([.. measures, .. SHA256.HashData(file)]))[..16]}";
    }

    private static PictureEntry Describe(PictureRecord picture, IReadOnlyList<PatchEntry> patches) =>
        new(picture.Name, picture.Folder, PageFamilies.Of(picture), patches)
        {
            Pixels = new Vector2(picture.Size[0], picture.Size[1]),
            Shown = ToRect(picture.Shown),
            PixelsPerUnit = picture.PixelsPerUnit,
            Border = ToSides(picture.Border),
            Outside = ToSides(picture.Outside),
            Foot = picture.Foot is [float x, float y] ? new Vector2(x, y) : null,
            Body = ToRect(picture.Body ?? [0, 0, picture.Size[0], picture.Size[1]]),
        };

    private static Rect ToRect(float[] sides) => new(sides[0], sides[1], sides[2] - sides[0], sides[3] - sides[1]);

    private static Sides ToSides(float[]? sides) => sides is null ? default : new Sides(sides[0], sides[1], sides[2], sides[3]);
}
