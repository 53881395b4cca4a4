using Engine;
using Engine.Assets;
using Engine.Testing;
using Pelmor;

namespace Game.Tests.Assets;

public sealed class AssetsTests
{
    private const string Level = "Tables/Level.json.bytes";

    private Stage _stage = null!;
    private PackedTables _tables = null!;

    private static Pelmor.Assets Assets => Pelmor.Assets.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _tables = new PackedTables(("Level", "[]"), ("Mine", "[]"));
    }

    [TearDown]
    public void End()
    {
        _tables.Dispose();
        _stage.Dispose();
    }

    [Test]
    public void An_asset_is_found_below_a_search_path_and_shared()
    {
        Initialize();

        AssetRequest request = Load("Level.json.bytes");

        Assert.That(Load(Level), Is.SameAs(request));
        Assert.That((request.refCount, request.isDone), Is.EqualTo((2, true)));
        Assert.That(request.asset, Is.TypeOf<TextAsset>());
    }

    [Test]
    public void Who_asks_after_a_load_that_is_done_is_told_once()
    {
        Initialize();
        int told = 0;
        Load(Level).completed = _ => told++;

        _stage.Run(0.1f);

        Assert.That(told, Is.EqualTo(1));
    }

    [Test]
    public void What_nobody_holds_goes_when_asked_for()
    {
        Initialize();
        List<string> gone = [];
        Assets.onAssetUnloaded = gone.Add;
        AssetRequest request = Load(Level);
        AssetRequest held = Load("Tables/Mine.json.bytes");
        Assets.UnloadAsset(request);
        _stage.Run(0.1f);
        Assert.That(gone, Is.Empty);

        Assets.RemoveUnusedAssets();
        _stage.Frame();

        Assert.That(gone, Is.EqualTo([Level]));
        Assert.That(Load(Level), Is.Not.SameAs(request));
        Assert.That(held.asset, Is.Not.Null);
    }

    [Test]
    public void A_missing_asset_ends_with_an_error_and_is_forgotten()
    {
        Initialize();

        AssetRequest request = Load("Tables/None.json.bytes");

        Assert.That((request.isDone, request.asset, request.error), Is.EqualTo((true, (object?)null, "error! file not exist:Tables/None.json.bytes")));
        _stage.Frame();
        Assert.That(Load("Tables/None.json.bytes"), Is.Not.SameAs(request));
    }

    /// <summary>What was fetched for an older game must not hide what a newer one brings.</summary>
    [TestCase("", false)]
    [TestCase("1.2", false)]
    [TestCase("nonsense", false)]
    [TestCase("1.2.0", true)]
    [TestCase("1.10", true)]
    public void A_newer_game_forgets_what_was_fetched_for_the_old_one(string installed, bool stays)
    {
        Preferences.Set("version", installed);
        string fetched = Path.Combine(Directory.CreateDirectory(Path.Combine(App.DataFolder, "Bundles")).FullName, "tables.bundle");
        File.WriteAllText(fetched, "");

        Initialize();

        Assert.That(File.Exists(fetched), Is.EqualTo(stays));
        Assert.That(Preferences.Get("version"), Is.EqualTo(stays ? installed : "1.2.0"));
    }

    private static AssetRequest Load(string path) => Assets.LoadAsset(path, typeof(TextAsset));

    private static void Initialize() => Assets.Initialize(error => Assert.That(error, Is.Empty));
}
