/*
 * Checks that the game's tables can be read and that damage is reported under the name of the
 * table or file at fault. Most table tests pack a small bundle with PackedTables, spoil it if
 * needed, and only then ask for rows, because the error has to arise while loading. The last test
 * leaves tables aside and calls the developer loaders of ResourceManager by name.
 */
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Assets;
using Pelmor;
using Quillmere;
using Quillmere.Tables;

namespace Game.Tests.Tables;

public sealed class ResourceManagerTests
{
    /// <summary>
    /// A valid table of one row. The "broken JSON" fault cuts off its last two characters, the
    /// closing "}]".
    /// </summary>
    private const string Text = """[{"Uid":"A1","Index":3}]""";

    private Stage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void All_tables_of_the_game_are_read()
    {
        // The name goes along as the message, so a failure says which table it was.
        foreach (Table table in GameTables.All)
            Assert.That(table.Parse(ResourceManager.LoadXxteaJson(table.Name)), Is.Not.Null, table.Name);

        // The loop parses the tables directly; this also takes the way through Rows() that the
        // game's code uses.
        Assert.That(GameTables.Constants.Rows(), Is.Not.Empty);
    }

    /// <summary>Whichever table is damaged, the player is told its name.</summary>
    [TestCase("Mine", "Mine", TestName = "a table that does not exist")]
    [TestCase("bundle cut short", "tables.bundle")]
    [TestCase("bundle missing", "tables.bundle")]
    [TestCase("manifest missing", "versions.bundle")]
    [TestCase("manifest cut short", "versions.bundle")]
    [TestCase("another key", "Level")]
    [TestCase("broken JSON", "Level")]
    public void What_is_damaged_is_named(string fault, string named)
    {
        using PackedTables tables = fault switch
        {
            "another key" => new PackedTables("another key", ("Level", Text)),
            "broken JSON" => new PackedTables(("Level", Text[..^2])),
            _ => new PackedTables(("Level", Text)),
        };
        // Spoils the files after packing and before the first Rows(). The faults not listed here
        // lie in what was packed, or in asking for Mine, which the bundle does not hold.
        switch (fault)
        {
            case "bundle cut short":
                File.WriteAllBytes(tables.BundleFile, File.ReadAllBytes(tables.BundleFile)[..^4]);
                break;
            case "bundle missing":
                File.Delete(tables.BundleFile);
                break;
            case "manifest missing":
                File.Delete(tables.ManifestFile);
                break;
            case "manifest cut short":
                // Keeps the first 50 characters, so the manifest must be longer than that or the
                // slice itself throws.
                File.WriteAllText(tables.ManifestFile, File.ReadAllText(tables.ManifestFile)[..50]);
                break;
        }

        // The rows are asked for inside the lambda so that NUnit can catch the exception.
        Assert.That(
            () => fault == "Mine" ? GameTables.Mine.Rows().Count : GameTables.Level.Rows().Count,
            Throws.TypeOf<BrokenAssetException>().With.Property(nameof(BrokenAssetException.Asset)).EqualTo(named));
    }

    [Test]
    public void A_wrong_row_is_told()
    {
        using PackedTables tables = new(("Level", """[{"Index":1},{"Index":"two"}]"""));

        // The message gives table, row and field. Rows count from zero, so $[1] is the second one,
        // with "two" where a number belongs.
        Assert.That(() => GameTables.Level.Rows(), Throws.TypeOf<BrokenAssetException>().With.Message.Contains("Level: $[1].Index"));
    }

    [Test]
    public void A_constant_that_stands_twice_is_told()
    {
        using PackedTables tables = new(("Constants", """[{"Key":"a"},{"Key":"a"}]"""));

        // The doubled key must be quoted in the message, so that it can be found in the table.
        Assert.That(ConstantsManager.Instance.LoadData, Throws.TypeOf<BrokenAssetException>().With.Message.Contains("\"a\""));
    }

    /// <summary>What lies in no bundle is found only by the loader of a developer.</summary>
    [TestCase("", ".bin.bytes", typeof(TextAsset))]
    [TestCase("LoadJson", ".json", typeof(TextAsset))]
    [TestCase("LoadCvs", ".cvs", typeof(TextAsset))]
    [TestCase("LoadSprite{0}WithPNG", ".png", typeof(Sprite))]
    [TestCase("LoadSprite{0}WithJPG", ".jpg", typeof(Sprite))]
    [TestCase("LoadSound", ".mp3", typeof(object))]
    [TestCase("LoadTemplate", ".xml", typeof(SceneObject))]
    public void Each_kind_of_file_has_its_loaders(string loader, string ending, Type kind)
    {
        // The loaders are given this path without an ending and must add the right one themselves.
        string file = Path.Combine(App.DataFolder, "thing");
        File.WriteAllText(file + ending, "it");
        List<(string, Type)> asked = [];
        Pelmor.Assets.Instance.development = true;
        // Notes each path and type asked for. It returns a TextAsset for any kind, since only the
        // request is checked.
        Pelmor.Assets.Instance.assetLoader = (path, type) =>
        {
            asked.Add((path, type));
            return new TextAsset(File.ReadAllBytes(path));
        };

        // An empty name stands for LoadUserData, which hands back the bytes instead of a counted
        // request.
        if (loader.Length == 0)
            Assert.That(ResourceManager.LoadUserData(file), Is.EqualTo("it"u8.ToArray()));
        else
            Assert.That(new[] { "", "Async" }.Select(way => ((AssetRequest)Call(way)).refCount), Is.EqualTo([1, 2]));

        // One entry, although the plain and the Async loader both ran: the second shares the first
        // one's request, which is why refCount goes from 1 to 2.
        Assert.That(asked, Is.EqualTo([(file + ending, kind)]));

        // Builds the name from the way: "LoadSound" becomes LoadSoundAsync, and
        // "LoadSprite{0}WithPNG" becomes LoadSpriteAsyncWithPNG. Found by reflection, so renaming
        // a loader breaks this at run time and not at compile time.
        object Call(string way) =>
            typeof(ResourceManager).GetMethod(loader.Contains('{', StringComparison.Ordinal) ? string.Format(null, loader, way) : loader + way)!.Invoke(null, [file])!;
    }
}
