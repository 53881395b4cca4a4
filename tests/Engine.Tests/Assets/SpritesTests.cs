/*
 * Checks that pictures and their pixels come back from the content folder as they were stored.
 * Begin writes a small index and one patch file, then points the world at that folder, so Sprites
 * reads these entries instead of the game's own. PatchFile is tried directly on the same file,
 * once whole and once cut short.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Testing;

namespace Engine.Tests.Assets;

public sealed class SpritesTests
{
    private const int Width = 41;
    private const int Height = 150;

    private string _content = "";
    private Stage _stage = null!;

    /// <summary>Two houses and a coin.</summary>
    [SetUp]
    public void Begin()
    {
        _content = Directory.CreateTempSubdirectory("quillmere-sprites-").FullName;
        Directory.CreateDirectory(Path.Combine(_content, PictureIndex.Folder));
        using (FileStream file = File.Create(PatchPath))
            PatchFile.Write(file, Width, Pixels());
        // The two spans differ, so that the test can tell which of them Between answers with.
        var house = new PatchEntry("patch", new Rect(2, 1, 20, 30), new SolidPart([(3, 9), (0, 20)]));
        var index = new PictureIndex(
            [
                new PictureEntry("A3", "Building", PageFamily.Board, [house]) { Pixels = new Vector2(24, 40), Shown = house.Shown, Outside = new Sides(2, 1, 2, 9), PixelsPerUnit = 2, Foot = new Vector2(12, 30) },
                new PictureEntry("A4", "Building", PageFamily.Board, []) { Pixels = Vector2.One },
                new PictureEntry("img_coin", "UI", PageFamily.Interface, []) { Pixels = Vector2.One },
            ]);
        File.WriteAllBytes(PictureIndex.PathIn(_content), index.ToBytes());
        // The stage has to exist before the folders are set, since they belong to the current
        // world.
        _stage = new Stage();
        World.Current.Folders = new GameFolders("", _content);
    }

    [TearDown]
    public void End()
    {
        // The stage goes first, so that nothing is running on the folder when it is deleted.
        _stage.Dispose();
        Directory.Delete(_content, recursive: true);
    }

    private string PatchPath => Path.Combine(_content, PictureIndex.Folder, "patch");

    [Test]
    public void A_picture_comes_back_with_its_measures()
    {
        Sprite house = Sprites.Get("A3");

        // Size is in units and covers just the shown part: 20 by 30 pixels at 2 pixels per unit.
        // The whole picture of 24 by 40 would give 12 by 20.
        Assert.That(house.Size, Is.EqualTo(new Vector2(10, 15)));
        Assert.That(house.Patches.Single().Shown, Is.EqualTo(new Rect(2, 1, 20, 30)));
        Assert.That(house.Patches.Single().Solid?.Between(0, 7), Is.EqualTo((3, 9)));
        Assert.That(house.Foot, Is.EqualTo(new Vector2(12, 30)));
        Assert.That(Sprites.InFolder("Building").Select(sprite => sprite.Name), Is.EqualTo(new[] { "A3", "A4" }));
    }

    [Test]
    public void A_misspelt_name_names_the_nearest()
    {
        Assert.That(Sprites.Find("img_coins"), Is.Null);
        // The comma matters: "img_coins" itself contains "img_coin", so without it the misspelt
        // name alone would satisfy the test.
        Assert.That(() => Sprites.Get("img_coins"), Throws.TypeOf<ContentException>().With.Message.Contains("img_coin,"));
    }

    [Test]
    public void A_patch_comes_back_pixel_for_pixel()
    {
        var read = new byte[Width * Height * 4];

        PatchFile.Read(PatchPath, Width, read);

        Assert.That(read, Is.EqualTo(Pixels()));
    }

    [Test]
    public void A_damaged_patch_is_named()
    {
        byte[] file = File.ReadAllBytes(PatchPath);
        // Only the last five bytes are missing, so the file opens normally and the damage shows
        // while it is read.
        File.WriteAllBytes(PatchPath, file[..^5]);

        Assert.That(() => PatchFile.Read(PatchPath, Width, new byte[Width * Height * 4]), Throws.TypeOf<ContentException>().With.Message.Contains(PatchPath));
    }

    private static byte[] Pixels()
    {
        var pixels = new byte[Width * Height * 4];
        // The fixed seed makes each call return the same bytes, so the file written in Begin can
        // be compared with a second call.
        new Random(7).NextBytes(pixels);
        return pixels;
    }
}
