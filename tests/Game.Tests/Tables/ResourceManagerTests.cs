using Engine.Testing;
using Game.Tests.Assets;
using Pelmor;
using Quillmere;
using Quillmere.Tables;

namespace Game.Tests.Tables;

public sealed class ResourceManagerTests
{
    private const string Text = """[{"Uid":"A1","Index":3}]""";

    private Stage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void All_tables_of_the_game_are_read()
    {
        foreach (Table table in GameTables.All)
            Assert.That(table.Parse(ResourceManager.LoadXxteaJson(table.Name)), Is.Not.Null, table.Name);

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
                File.WriteAllText(tables.ManifestFile, File.ReadAllText(tables.ManifestFile)[..50]);
                break;
        }

        Assert.That(
            () => fault == "Mine" ? GameTables.Mine.Rows().Count : GameTables.Level.Rows().Count,
            Throws.TypeOf<BrokenAssetException>().With.Property(nameof(BrokenAssetException.Asset)).EqualTo(named));
    }

    [Test]
    public void A_wrong_row_is_told()
    {
        using PackedTables tables = new(("Level", """[{"Index":1},{"Index":"two"}]"""));

        Assert.That(() => GameTables.Level.Rows(), Throws.TypeOf<BrokenAssetException>().With.Message.Contains("Level: $[1].Index"));
    }

    [Test]
    public void A_constant_that_stands_twice_is_told()
    {
        using PackedTables tables = new(("Constants", """[{"Key":"a"},{"Key":"a"}]"""));

        Assert.That(ConstantsManager.Instance.LoadData, Throws.TypeOf<BrokenAssetException>().With.Message.Contains("\"a\""));
    }
}
