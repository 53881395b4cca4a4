/*
 * Checks how the asset loader finds, shares, counts and releases what it loads, from packed
 * bundles as well as from the web. Begin packs two empty tables into one bundle, and each test
 * then calls Initialize itself, because some have to change the manifest or the preferences first.
 * Load finishes packed assets at once, while background and web requests need WaitFor, which runs
 * frames until they are done. Requests are counted, so several tests depend on how often a path
 * was loaded and unloaded.
 */
using System.Diagnostics;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Pelmor;
using Quillmere.Demos;

namespace Game.Tests.Assets;

public sealed class AssetsTests
{
    /// <summary>
    /// Measured on the real clock; it limits how long WaitFor keeps running frames.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    /// <summary>
    /// The full path by which the loader knows the table; "Level.json.bytes" has to lead to the
    /// same one.
    /// </summary>
    private const string Level = "Tables/Level.json.bytes";

    private Stage _stage = null!;
    private PackedTables _tables = null!;

    private static Pelmor.Assets Assets => Pelmor.Assets.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        // Both tables lie in tables.bundle, so a fault in what that bundle needs hits Mine as well
        // as Level.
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

        // The short and the full path have to give one request. This second load raises its count
        // to 2, which the next line checks.
        Assert.That(Load(Level), Is.SameAs(request));
        Assert.That((request.refCount, request.isDone), Is.EqualTo((2, true)));
        Assert.That(request.asset, Is.TypeOf<TextAsset>());
        // The dump ends with a line break, hence the empty string at the end.
        Assert.That(Assets.DumpAssets().Split(Environment.NewLine), Is.EqualTo(["Scene:", "Additive:0", "Asset:1", "\t" + Level, "Bundle:1", "\ttables.bundle", ""]));
    }

    [Test]
    public void A_listener_added_after_the_load_is_called_once()
    {
        Initialize();
        int told = 0;
        // The load is already done here, so the listener has to be told afterwards; running
        // several frames shows that it is not told again.
        Load(Level).completed = _ => told++;

        _stage.Run(0.1f);

        Assert.That(told, Is.EqualTo(1));
    }

    [Test]
    public void Unreferenced_assets_are_unloaded_on_request()
    {
        Initialize();
        List<string> gone = [];
        Assets.onAssetUnloaded = gone.Add;
        AssetRequest request = Load(Level);
        AssetRequest held = Load("Tables/Mine.json.bytes");
        // Brings the count from 1 to 0, which alone must not unload anything, however many frames
        // pass.
        Assets.UnloadAsset(request);
        _stage.Run(0.1f);
        Assert.That(gone, Is.Empty);

        Assets.RemoveUnusedAssets();
        // The unloading asked for above is carried out in a frame, so the list is checked after
        // one.
        _stage.Frame();

        Assert.That(gone, Is.EqualTo([Level]));
        Assert.That(Load(Level), Is.Not.SameAs(request));
        // Comes from the same bundle but is still referenced, so it has to survive the unloading
        // of its neighbour.
        Assert.That(held.asset, Is.Not.Null);
    }

    [Test]
    public void A_missing_asset_ends_with_an_error_and_is_forgotten()
    {
        Initialize();

        AssetRequest request = Load("Tables/None.json.bytes");

        Assert.That((request.isDone, request.asset, request.error), Is.EqualTo((true, (object?)null, "error! file not exist:Tables/None.json.bytes")));
        // The failed request is forgotten within a frame; a later load then tries again instead of
        // repeating the old error.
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
        // The packed game is 1.2.0. An empty, unreadable or lower version makes it clear the
        // folder, and 1.2 counts as lower. Numbers are compared and not text: 1.10 is above 1.2.0
        // because 10 is more than 2.
        Preferences.Set("version", installed);
        string fetched = Path.Combine(Directory.CreateDirectory(Path.Combine(App.DataFolder, "Bundles")).FullName, "tables.bundle");
        File.WriteAllText(fetched, "");

        Initialize();

        Assert.That(File.Exists(fetched), Is.EqualTo(stays));
        // A version that is not lower stays as it was, so 1.10 is not set back to 1.2.0.
        Assert.That(Preferences.Get("version"), Is.EqualTo(stays ? installed : "1.2.0"));
    }

    [Test]
    public void A_background_load_comes_later_and_reports()
    {
        Initialize();
        AssetRequest? told = null;
        AssetRequest request = Assets.LoadAssetAsync(Level, typeof(TextAsset));
        // Set before any frame has run, so the listener is in place when the load ends.
        request.completed = done => told = done;
        Assert.That((request.isDone, request.progress), Is.EqualTo((false, 0f)));

        WaitFor(request);

        Assert.That(told, Is.SameAs(request));
        Assert.That((request.progress, (request.asset as TextAsset)?.bytes.Length), Is.EqualTo((1f, 8)));
    }

    [Test]
    public void A_background_load_can_be_finished_at_once()
    {
        Initialize();
        AssetRequest waiting = Assets.LoadAssetAsync(Level, typeof(TextAsset));

        // A direct load of the same path completes the waiting request instead of starting a
        // second one.
        Assert.That(Load(Level), Is.SameAs(waiting));
        Assert.That(waiting.asset, Is.TypeOf<TextAsset>());
        // Gives the background read time to come in late, which must change neither the asset nor
        // the count of 2.
        _stage.Run(0.1f);
        Assert.That((waiting.refCount, waiting.isDone), Is.EqualTo((2, true)));
    }

    [Test]
    public void An_asset_that_needs_a_damaged_bundle_has_its_error()
    {
        _tables.Manifest.bundles.Add(new BundleRef { name = "torn.bundle" });
        // Children are positions in the list of bundles. The tables are at 0 and the new entry is
        // at 1, so the tables now need a bundle that has nothing but a name. The manifest has to
        // be written before Initialize reads it.
        _tables.Manifest.bundles[0].children.Add(1);
        _tables.WriteManifest();
        Initialize();
        string error = "";
        AssetRequest request = Assets.LoadAssetAsync(Level, typeof(TextAsset));
        request.completed = done => error = done.error;

        WaitFor(request);

        Assert.That(error, Does.StartWith("unable to load assetBundle:").And.EndsWith("torn.bundle"));
        Assert.That(Load("Tables/Mine.json.bytes").error, Does.Contain("torn.bundle"));
    }

    [Test]
    public void Ten_bundles_are_read_at_a_time()
    {
        Initialize();
        // Eleven is one more than may be read together, so after one frame a single request is
        // still in its first state.
        BundleRequest[] requests = [.. Enumerable.Range(1, 11).Select(i => Assets.LoadBundleAsync($"{i}.bundle"))];

        _stage.Frame();

        Assert.That(requests.Count(request => request.loadState is LoadState.Init), Is.EqualTo(1));
        // The last one can start once another has given up its place, so this fails if a finished
        // request keeps it.
        WaitFor(requests[^1]);
    }

    [TestCase("notes.txt", "")]
    [TestCase("missing.txt", "404")]
    [TestCase("file://own.txt", "")]
    [TestCase("file://foreign.txt", "It is no file of the game.")]
    [TestCase("http://example.org/notes.txt", "has to begin with https")]
    public void Texts_come_from_the_web(string address, string error)
    {
        using var server = new ConfigServer { Files = { ["notes.txt"] = "Hello" } };
        // Lies outside the data folder. Its address below begins with that folder but leaves it
        // through "..", and has to be refused all the same.
        string foreign = Path.GetTempFileName();
        File.WriteAllText(Path.Combine(App.DataFolder, "own.txt"), "Hello");

        var request = (WebAssetRequest)Load(address switch
        {
            "file://own.txt" => $"file://{App.DataFolder}/own.txt",
            "file://foreign.txt" => $"file://{App.DataFolder}/../{Path.GetFileName(foreign)}",
            _ when address.Contains("://", StringComparison.Ordinal) => address,
            _ => server.Address + address,
        });
        WaitFor(request);

        // A failed request has an empty text and not null.
        Assert.That(request.text, Is.EqualTo(error.Length > 0 ? "" : "Hello"));
        Assert.That(request.error, error.Length > 0 ? Does.Contain(error) : Is.Empty);
        File.Delete(foreign);
    }

    [TestCase("picture", true)]
    [TestCase("sound", true)]
    [TestCase("picture", false)]
    [TestCase("sound", false)]
    public void Pictures_and_sounds_come_from_the_web(string kind, bool isGood)
    {
        using var promotion = new AdvertServer();
        using var server = new ConfigServer();
        // The picture is borrowed from the advert server. For the sound, "RIFF" and four zero
        // bytes are enough to be accepted.
        byte[] good = kind == "picture" ? promotion.Server.Bytes.Values.First() : [.. "RIFF"u8, 0, 0, 0, 0];
        server.Bytes["a"] = isGood ? good : "<html>"u8.ToArray();

        AssetRequest request = Assets.LoadAsset(server.Address + "a", kind == "picture" ? typeof(Sprite) : typeof(Sound));
        WaitFor(request);

        Assert.That(request.asset, isGood ? Is.InstanceOf(request.assetType) : Is.Null);
        Assert.That(request.error, isGood ? Is.Empty : Is.Not.Empty);
        (request.asset as Sound)?.Play();
        Assert.That(_stage.Backend.Sounds.Count, Is.EqualTo(kind == "sound" && isGood ? 1 : 0));
        // A failed request is not released here, yet it must leave no file in the cache either.
        if (isGood)
            Assets.UnloadAsset(request);
        Assets.RemoveUnusedAssets();
        _stage.Frame();
        // The folder may not exist if nothing was stored, which counts as empty.
        Assert.That(Directory.Exists(Pelmor.Assets.CacheFolder) ? Directory.GetFiles(Pelmor.Assets.CacheFolder) : [], Is.Empty);
    }

    /// <summary>
    /// Adds a reference with each call, so tests that count have to reckon with it.
    /// </summary>
    private static AssetRequest Load(string path) => Assets.LoadAsset(path, typeof(TextAsset));

    /// <summary>
    /// An error reported by the loader fails the test at once.
    /// </summary>
    private static void Initialize() => Assets.Initialize(error => Assert.That(error, Is.Empty));

    /// <summary>Runs frames until it is done; the disk may take its time.</summary>
    private void WaitFor(AssetRequest request)
    {
        // Running out of time just ends the loop; the assertion after it turns that into a
        // failure.
        for (var watch = Stopwatch.StartNew(); !request.isDone && watch.Elapsed < Patience;)
        {
            Thread.Yield();
            _stage.Frame();
        }
        Assert.That(request.isDone);
    }
}
