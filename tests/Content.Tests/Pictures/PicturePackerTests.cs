using Engine.Assets;
using Quillmere.Content;
using Quillmere.Content.Pictures;
using SkiaSharp;

namespace Content.Tests.Pictures;

public sealed class PicturePackerTests
{
    private static readonly SKColor Green = SKColors.Lime;

    private string _root = "";

    private string Source => Path.Combine(_root, "content");

    private string Packed => Path.Combine(_root, "packed");

    [SetUp]
    public void Begin() => _root = Directory.CreateTempSubdirectory("quillmere-pack-").FullName;

    [TearDown]
    public void End() => Directory.Delete(_root, recursive: true);

    [TestCase("Building")]
    [TestCase("UI", TestName = "Neighbours that go on into their gutters keep apart, too")]
    public void Neighbours_keep_apart_in_three_smaller_copies(string folder)
    {
        PictureRecord[] pictures = [Picture("A1", 21, 30, SKColors.Red), Picture("A2", 13, 29, Green), Picture("A3", 40, 17, SKColors.Blue)];
        Finish([.. pictures.Select(picture => picture with { Folder = folder })]);

        (PictureIndex index, byte[] pixels) = Pack();

        const int Block = 8;
        int width = index.Pages[0].Width;
        for (int y = 0; y < index.Pages[0].Height; y += Block)
        {
            for (int x = 0; x < width; x += Block)
            {
                var seen = from i in Enumerable.Range(0, Block * Block)
                           let at = (((y + (i / Block)) * width) + x + (i % Block)) * 4
                           where pixels[at + 3] > 0
                           select (pixels[at], pixels[at + 1], pixels[at + 2]);
                Assert.That(seen.Distinct().Count(), Is.LessThan(2), $"two pictures meet near {x}, {y}");
            }
        }
    }

    [Test]
    public void A_straight_cut_goes_on_into_the_gutter()
    {
        Finish([Picture("bar", 30, 12, Green) with { Folder = "UI" }]);

        (PictureIndex index, byte[] pixels) = Pack();

        PictureEntry bar = index.Pictures.Single();
        int corner = (((int)bar.Place.Y - 1) * index.Pages[0].Width) + (int)bar.Place.X - 1;
        Assert.That(pixels[corner * 4 + 1], Is.EqualTo(Green.Green));
    }

    [Test]
    public void Pages_fill_in_the_order_of_the_list_and_keep_sketches_with_their_pictures()
    {
        Finish([.. Enumerable.Range(1, 9).SelectMany(i => new[] { Picture($"A{i}", 1300, 1000, Green), Picture($"A{i}_sketch", 1300, 1000, SKColors.White) })]);

        (PictureIndex index, _) = Pack();

        Dictionary<string, int> pages = index.Pictures.ToDictionary(picture => picture.Name, picture => picture.Page);
        Assert.That(pages.Values.Max(), Is.EqualTo(1));
        for (int i = 1; i <= 9; i++)
        {
            Assert.That(pages[$"A{i}_sketch"], Is.EqualTo(pages[$"A{i}"]));
            Assert.That(pages[$"A{i}"], Is.GreaterThanOrEqualTo(pages["A1"]));
        }
    }

    [Test]
    public void A_change_makes_only_its_own_page_anew_and_leaves_nothing_old()
    {
        Finish([Picture("A1", 20, 20, Green), Picture("bar", 20, 20, Green) with { Folder = "UI" }]);
        Pack();
        string[] before = Directory.GetFiles(Path.Combine(Packed, "pictures"));

        Finish([Picture("A1", 20, 20, SKColors.Red), Picture("bar", 20, 20, Green) with { Folder = "UI" }]);
        Pack();
        string[] after = Directory.GetFiles(Path.Combine(Packed, "pictures"));

        Assert.That(after, Has.Length.EqualTo(before.Length));
        Assert.That(after.Except(before).Select(Path.GetFileName), Has.One.Items.And.All.StartsWith("board"));
    }

    [Test]
    public void The_same_pictures_give_the_same_files()
    {
        Finish([Picture("A1", 200, 300, Green), Picture("A2", 200, 300, SKColors.Red), Picture("bar", 20, 20, Green) with { Folder = "UI" }]);

        PicturePacker.Pack(Source, Packed);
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
        Finish([pictures[0] with { Key = SKColors.Red.ToString() }, pictures[1]]);
        File.WriteAllText(PictureList.FileOf(Path.Combine(Source, "pictures"), pictures[1]), "no picture");

        Assert.That(() => PicturePacker.Pack(Source, Packed), Throws.TypeOf<ContentException>().With.Message.Contains("bar.webp"));
        PictureIndex index = PictureIndex.Read(Packed);
        Assert.That(index.Pages.Select(page => Path.Combine(Packed, "pictures", page.File)), Has.All.Exist);
    }

    private static PictureRecord Picture(string name, int width, int height, SKColor color) =>
        new() { Name = name, Folder = "Building", Size = [width, height], Shown = [0, 0, width, height], Key = color.ToString() };

    /// <summary>Writes the list and one-coloured files.</summary>
    private void Finish(PictureRecord[] records)
    {
        string folder = Path.Combine(Source, "pictures");
        foreach (PictureRecord record in records)
        {
            string file = PictureList.FileOf(folder, record);
            PackedFile.CreateFolderOf(file);
            using var bitmap = new SKBitmap((int)record.Size[0], (int)record.Size[1]);
            bitmap.Erase(SKColor.Parse(record.Key));
            using FileStream stream = File.Create(file);
            bitmap.Encode(stream, SKEncodedImageFormat.Webp, quality: 100);
        }
        PictureList.Save(folder, records);
    }

    private (PictureIndex Index, byte[] FirstPage) Pack()
    {
        PicturePacker.Pack(Source, Packed);
        PictureIndex index = PictureIndex.Read(Packed);
        PageEntry page = index.Pages[0];
        var pixels = new byte[page.Width * page.Height * 4];
        PageFile.Read(Path.Combine(Packed, "pictures", page.File), page.Width, pixels);
        return (index, pixels);
    }
}
