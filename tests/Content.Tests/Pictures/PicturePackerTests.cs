/*
 * PicturePacker turns the finished pictures of a content folder into patch files and an index.
 * Finish writes the pictures and their list, Pack runs the packer and reads the index back from
 * disk, and PathOf and PixelsOf lead from an index entry to its file and bytes. The tests look at
 * gutters, the cutting of large ground, repeated packing into the same folder and a pack that
 * fails. All of it happens below one temporary folder, made and deleted around each test.
 */
using Engine.Assets;
using Quillmere.Content;
using Quillmere.Content.Pictures;
using SkiaSharp;

namespace Content.Tests.Pictures;

public sealed class PicturePackerTests
{
    /// <summary>
    /// Lime has full green and no red or blue, so the second byte of a pixel is 255 where the
    /// picture is and 0 where nothing is.
    /// </summary>
    private static readonly SKColor Green = SKColors.Lime;

    private string _root = "";

    private string Source => Path.Combine(_root, "content");

    private string Packed => Path.Combine(_root, "packed");

    [SetUp]
    public void Begin() => _root = Directory.CreateTempSubdirectory("quillmere-pack-").FullName;

    [TearDown]
    public void End() => Directory.Delete(_root, recursive: true);

    [TestCase("Building", 0, TestName = "A piece has empty gutters")]
    [TestCase("UI", 255, TestName = "A straight cut goes on into the gutter")]
    public void Gutters(string folder, int green)
    {
        Finish([Picture("bar", 30, 12, Green) with { Folder = folder }]);

        PatchEntry patch = Pack().Pictures.Single().Patches.Single();

        Assert.That((patch.Width, patch.Height), Is.EqualTo((40, 24)));
        byte[] pixels = PixelsOf(patch);
        // The first pixel of the patch lies in its gutter, so its green byte tells whether the
        // picture's edge was carried outwards.
        Assert.That(pixels[1], Is.EqualTo(green));
        // The picture starts one gutter down and one gutter in: row times width plus column gives
        // the pixel, times 4 its first byte, plus 1 its green.
        Assert.That(pixels[(((PatchEntry.Gutter * patch.Width) + PatchEntry.Gutter) * 4) + 1], Is.EqualTo(255));
    }

    [Test]
    public void Ground_is_cut_into_patches_that_go_on_into_their_neighbours_and_empty_ones_are_left_out()
    {
        PictureRecord ground = Picture("ground", 700, 100, Green) with { Folder = PageFamilies.Island };
        // The right part, from 400 to 700, is made transparent.
        Finish([ground], bitmap => bitmap.Erase(SKColors.Empty, new SKRectI(400, 0, 700, 100)));

        IReadOnlyList<PatchEntry> patches = Pack().Pictures.Single().Patches;

        // Patches show 248 pixels each. A third would begin at 496, where all is transparent, so
        // it is left out.
        Assert.That(patches.Select(patch => (patch.Shown.X, patch.Shown.Right)), Is.EqualTo(new[] { (0f, 248f), (248f, 496f) }));
        // Solid is counted from the patch's own left edge: the green ends at 400, which is 152 in
        // the patch that starts at 248.
        Assert.That(patches.Select(patch => patch.Solid?.Between(0, 99)), Is.EqualTo(new[] { (0, 248), (0, 400 - 248) }));
        // The second patch's gutter begins with the green of its neighbour, so no gap shows where
        // the two meet.
        Assert.That(PixelsOf(patches[1])[..4], Is.EqualTo(new byte[] { 0, 255, 0, 255 }));
    }

    [Test]
    public void A_change_makes_only_its_own_picture_anew_and_leaves_nothing_old()
    {
        Finish([Picture("A1", 20, 20, Green), Picture("bar", 20, 20, Green) with { Folder = "UI" }]);
        Pack();
        string[] before = Directory.GetFiles(Path.Combine(Packed, "pictures"));

        // Finish writes both pictures again, but only A1 has another key and other pixels.
        Finish([Picture("A1", 20, 20, SKColors.Red), Picture("bar", 20, 20, Green) with { Folder = "UI" }]);
        Pack();
        string[] after = Directory.GetFiles(Path.Combine(Packed, "pictures"));

        // The same number of files means that the old one of A1 was removed; the next check shows
        // that the new one has another name while that of the bar stayed.
        Assert.That(after, Has.Length.EqualTo(before.Length));
        Assert.That(after.Except(before).Select(Path.GetFileName), Has.One.Items.And.All.StartsWith("A1"));
    }

    [Test]
    public void The_same_pictures_give_the_same_files()
    {
        Finish([Picture("A1", 200, 300, Green), Picture("A2", 200, 300, SKColors.Red), Picture("bar", 20, 20, Green) with { Folder = "UI" }]);

        PicturePacker.Pack(Source, Packed);
        // A second folder forces the packer to make everything again, instead of finding its
        // earlier files.
        PicturePacker.Pack(Source, Path.Combine(_root, "elsewhere"));

        foreach (string file in Directory.GetFiles(Packed, "*", SearchOption.AllDirectories))
            Assert.That(File.ReadAllBytes(Path.Combine(_root, "elsewhere", Path.GetRelativePath(Packed, file))), Is.EqualTo(File.ReadAllBytes(file)));
    }

    [Test]
    public void A_failed_pack_leaves_the_last_good_one()
    {
        PictureRecord[] pictures = [Picture("A1", 20, 20, Green), Picture("bar", 20, 20, Green) with { Folder = "UI" }];
        Finish(pictures);
        Pack();
        // A1 changes as well, so the failing run has a good picture to make besides the broken
        // one.
        Finish([pictures[0] with { Key = SKColors.Red.ToString() }, pictures[1]]);
        // This must come after Finish, which would write a proper picture over it.
        File.WriteAllText(PictureList.FileOf(Path.Combine(Source, "pictures"), pictures[1]), "no picture");

        Assert.That(() => PicturePacker.Pack(Source, Packed), Throws.TypeOf<ContentException>().With.Message.Contains("bar.webp"));
        PictureIndex index = PictureIndex.Read(Packed);
        // The index left behind must name only files that still exist, so a failed run may not
        // remove what the last good one refers to.
        Assert.That(index.Pictures.SelectMany(picture => picture.Patches).Select(PathOf), Has.All.Exist);
    }

    /// <summary>
    /// The key is the colour as text, and Finish reads the colour back from it. A picture with
    /// another colour therefore has another key too, as after a real repaint.
    /// </summary>
    private static PictureRecord Picture(string name, int width, int height, SKColor color) =>
        new() { Name = name, Folder = "Building", Size = [width, height], Shown = [0, 0, width, height], Key = color.ToString() };

    /// <summary>Writes the list and one-coloured files.</summary>
    private void Finish(PictureRecord[] records, Action<SKBitmap>? paint = null)
    {
        string folder = Path.Combine(Source, "pictures");
        foreach (PictureRecord record in records)
        {
            string file = PictureList.FileOf(folder, record);
            PackedFile.CreateFolderOf(file);
            using var bitmap = new SKBitmap((int)record.Size[0], (int)record.Size[1]);
            bitmap.Erase(SKColor.Parse(record.Key));
            // Runs after the fill, so a test can cut holes into the colour.
            paint?.Invoke(bitmap);
            using FileStream stream = File.Create(file);
            bitmap.Encode(stream, SKEncodedImageFormat.Webp, quality: 100);
        }
        PictureList.Save(folder, records);
    }

    private PictureIndex Pack()
    {
        PicturePacker.Pack(Source, Packed);
        // Reading the index from disk shows what a later reader would find, not what the packer
        // held in memory.
        return PictureIndex.Read(Packed);
    }

    private string PathOf(PatchEntry patch) => Path.Combine(Packed, "pictures", patch.File);

    private byte[] PixelsOf(PatchEntry patch)
    {
        // Four bytes for each pixel, gutters included, row after row without padding.
        var pixels = new byte[patch.Width * patch.Height * 4];
        PatchFile.Read(PathOf(patch), patch.Width, pixels);
        return pixels;
    }
}
