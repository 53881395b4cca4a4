/*
 * Copies the checkout's pictures to a temporary folder, packs them there and times the packer with
 * everything to do, with nothing changed and after one repainting. The steps must keep their
 * order, since each packing starts from what the one before left in the packed folder. Reading a
 * finished picture is timed last, from the game's content folder and not from the copy.
 */
using Engine;
using Engine.Assets;
using Quillmere.Content.Pictures;

namespace Benchmarks;

/// <summary>The way of a picture from its recipe to the screen. Works on copies, so the checkout stays as it is.</summary>
internal static class PictureBenchmark
{
    public static void Run()
    {
        GameFolders folders = GameFolders.Find("", AppContext.BaseDirectory);
        // Thrown before the temporary folder exists, so nothing is left to delete.
        string source = folders.Source ?? throw new InvalidOperationException("Pictures can only be painted in a checkout.");
        string copy = Directory.CreateTempSubdirectory("quillmere-benchmark-").FullName;
        try
        {
            CopyPictures(source, copy);
            Work(ArtKit.In(Sources.Checkout.Root), folders.Content, copy);
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static void Work(ArtKit kit, string content, string copy)
    {
        string pictures = Path.Combine(copy, PictureIndex.Folder);
        string packed = Path.Combine(copy, "packed");
        // Runs once, because a second run would find the pictures already packed.
        Measure.Time("packing all pictures", aim: 15, times: 1, () => PicturePacker.Pack(copy, packed));
        Measure.Time("packing pictures of which none changed", aim: 0.5, times: 3, () => PicturePacker.Pack(copy, packed));
        Measure.Time("one recipe changed until it is packed", aim: 5, times: 1, () =>
        {
            new Painter(pictures, kit, new ArtStudio(kit, TextWriter.Null)).Paint(["A3", "A3_sketch"]);
            PicturePacker.Pack(copy, packed);
        });

        PatchEntry castle = PictureIndex.Read(content).Pictures.Single(picture => picture.Name == "AM").Patches[0];
        // Four bytes for a pixel, allocated outside the timed action and reused by its five runs.
        var pixels = new byte[castle.Width * castle.Height * 4];
        Measure.OnCores(4, () =>
            Measure.Time("reading a castle on four cores", aim: 0.008, times: 5, () => PatchFile.Read(Path.Combine(content, PictureIndex.Folder, castle.File), castle.Width, pixels)));
    }

    private static void CopyPictures(string source, string copy)
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(source, PictureIndex.Folder), "*", SearchOption.AllDirectories))
        {
            // The path is taken relative to the source, not to its picture folder, so that
            // folder's name is kept and Work finds it in the copy.
            string target = Path.Combine(copy, Path.GetRelativePath(source, file));
            Sources.Copy(file, target);
        }
    }
}
