/*
 * Tests downloads from a local server together with the manifest, checksum and size texts they
 * depend on. A download test registers a queue with the asset manager, starts it, and then turns
 * stage frames until a condition holds, because the manager advances its queues while the real
 * server answers. The patch test transfers nothing and inspects only the queue that would be
 * downloaded. Stage and server are made anew for each test and disposed after it.
 */
using System.Diagnostics;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Pelmor;
using Quillmere.Demos;

namespace Game.Tests.Assets;

public sealed class DownloaderTests
{
    private Stage _stage = null!;
    private ConfigServer _server = null!;

    /// <summary>
    /// Needs the namespace in front, because a bare Assets in a type's place would mean the
    /// namespace of these tests.
    /// </summary>
    private static Pelmor.Assets Assets => Pelmor.Assets.Instance;

    [SetUp]
    public void Begin() => (_stage, _server) = (new Stage(), new ConfigServer());

    [TearDown]
    public void End()
    {
        _stage.Dispose();
        _server.Dispose();
    }

    /// <summary>Files with the same content share their place in the cache.</summary>
    [Test]
    public void Equal_files_arrive_and_a_listener_that_throws_stops_nothing()
    {
        string[] names = ["a", "b", "c", "d", "e"];
        // This listener throws out of the frame that calls it. RunUntil swallows exactly this
        // message, so the queue has to keep its state in order across the exception.
        var queue = new Downloader { sampleTime = 0, onUpdate = static (_, _, _) => throw new InvalidOperationException("On purpose") };
        foreach (string name in names)
        {
            // Same text, same checksum and same five bytes, so the five downloads meet at one
            // place in the cache and each must still deliver its own file.
            _server.Files[name] = "Hello";
            queue.AddDownload(_server.Address + name, Path.Combine(App.DataFolder, name), Utility.GetCRC32Hash("Hello"), 5);
        }
        List<string> errors = [];
        // Keeps only the lines that report a failed download; others add an empty list.
        Log.Written.Listen(line => errors.AddRange(line.Text.StartsWith("Download Error", StringComparison.Ordinal) ? [line.Text] : []));
        int finished = 0;
        queue.onFinished = () => finished++;
        Assets.Downloaders.Add(queue);
        queue.Start();

        // The manager drops a queue from its list once it is finished, so an empty list means the
        // end.
        RunUntil(() => Assets.Downloaders.Count == 0);

        Assert.That(names.Select(name => File.ReadAllText(Path.Combine(App.DataFolder, name))), Is.All.EqualTo("Hello"));
        Assert.That(finished, Is.EqualTo(1));
        Assert.That(errors, Is.Empty);
    }

    [TestCase(VerifyBy.CRC, false)]
    [TestCase(VerifyBy.Size, true)]
    public void A_file_with_another_content_is_taken_if_only_its_size_counts(VerifyBy verifyBy, bool isTaken)
    {
        Assets.verifyBy = verifyBy;
        // One letter differs from the "Hello" whose checksum is expected, but both have five
        // bytes. The check by size therefore passes and the one by checksum fails.
        _server.Files["a"] = "Hallo";
        string file = Path.Combine(App.DataFolder, "a");
        var queue = new Downloader();
        queue.AddDownload(_server.Address + "a", file, Utility.GetCRC32Hash("Hello"), 5);
        Assets.Downloaders.Add(queue);
        queue.Start();
        List<string> asked = [];
        RunUntil(() =>
        {
            asked.AddRange(_server.TakeAsked());
            // A refused file is asked for again, so waiting for isDone alone could last until the
            // time limit. The third request is proof enough that the file was not accepted.
            return queue.isDone || asked.Count > 2;
        });

        Assert.That(File.Exists(file), Is.EqualTo(isTaken));
    }

    /// <summary>What has begun to come counts as there, what two patches share comes once, and a patch that is installed is left out.</summary>
    [Test]
    public void Patches_bring_what_is_new_in_them()
    {
        BundleRef Bundle(string name, int len) => new() { name = name, len = len, crc = Utility.GetCRC32Hash(name) };
        using var packed = new PackedTables();
        packed.Manifest.bundles.AddRange([Bundle("one", 1000), Bundle("two", 20), Bundle("three", 3)]);
        // The numbers are positions in the manifest's bundles, where the packed tables already
        // hold 0. So 1 is "one", 2 is "two" and 3 is "three".
        packed.Manifest.patches.AddRange([new Patch { name = "first", files = [1, 2] }, new Patch { name = "second", files = [2, 3] }, new Patch { name = "third", files = [3] }]);
        var current = new Versions { ver = "2.0", bundles = packed.Manifest.bundles, patches = packed.Manifest.patches };
        Assets.development = true;
        Assets.versionsLoader = () => current;
        Assets.Initialize(error => Assert.That(error, Is.Empty));
        Directory.CreateDirectory(Pelmor.Assets.CacheFolder);
        // A partial download lies in the cache under its checksum. These are 400 of the 1000 bytes
        // of "one", which leaves 600 to fetch.
        File.WriteAllBytes(Path.Combine(Pelmor.Assets.CacheFolder, current.bundles[1].crc), new byte[400]);
        // A patch counts as installed when the version stored under its name is the current one.
        // "three" is still fetched, because the second patch needs it too.
        Preferences.Set("third", "2.0");

        Assert.That(Assets.DownloadAll(["first", "second", "third"], out Downloader? queue));
        Assert.That(queue?.downloads.Select(file => Path.GetFileName(file.filename)), Is.EqualTo(["one", "two", "three"]));
        Assert.That(queue?.size, Is.EqualTo(600 + 20 + 3));
        // Nothing was transferred; calling the handler by hand is what records the patches as
        // installed, so the same request then yields no queue.
        queue?.onFinished?.Invoke();
        Assert.That(Assets.DownloadAll(["first", "second", "third"], out queue), Is.False);
        Assert.That(queue, Is.Null);
        // With this set, even an empty list of patches yields a queue.
        Assets.updateAll = true;
        Assert.That(Assets.DownloadAll([], out queue));
    }

    /// <summary>
    /// Below a megabyte the size is cut to whole kilobytes: 1536 / 1024 = 1.5 reads as 1.00KB, and
    /// one byte short of a megabyte as 1023.00KB. Megabytes keep their fraction.
    /// </summary>
    [TestCase(0, "0.00B")]
    [TestCase(1536, "1.00KB")]
    [TestCase(1048575, "1023.00KB")]
    [TestCase(1048576, "1.00MB")]
    [TestCase(1572864, "1.50MB")]
    public void Sizes_read(long bytes, string text) => Assert.That(Downloader.GetDisplaySize(bytes), Is.EqualTo(text));

    /// <summary>
    /// Unlike sizes, speeds keep the fraction of a kilobyte: 1536 reads as 1.50KB/s.
    /// </summary>
    [TestCase(1023, "1023.00B/s")]
    [TestCase(1536, "1.50KB/s")]
    [TestCase(1572864, "1.50MB/s")]
    public void Speeds_read(float bytes, string text) => Assert.That(Downloader.GetDisplaySpeed(bytes), Is.EqualTo(text));

    [Test]
    public void A_manifest_survives_its_short_form()
    {
        Versions packed = Json.Read<Versions>(File.ReadAllText(Path.Combine(App.ContentFolder, "Bundles", "versions.bundle")));
        // Variant, child and patch are added so that these parts of the manifest are not empty
        // when they go through the file.
        packed.activeVariants.Add("a.b");
        packed.bundles[0].children.Add(1);
        packed.patches.Add(new Patch { name = "all", files = [0, 1] });
        string path = Path.Combine(App.DataFolder, "short");
        packed.Save(path);

        using FileStream file = File.OpenRead(path);
        Assert.That(Versions.Deserialize(file).ToString(), Is.EqualTo(packed.ToString()));
        Assert.That(packed.ToString(), Does.Contain("patches:\nname=all, files=0,1"));
    }

    [Test]
    public void Checksums_are_the_usual_ones()
    {
        using var stream = new MemoryStream("abc"u8.ToArray());
        Assert.That((Utility.GetCRC32Hash("abc"), Utility.GetCRC32Hash(stream), Utility.GetCrc("abc"u8)), Is.EqualTo(("352441c2", "352441c2", 0x352441c2u)));
        // Computing the CRC has read the stream to its end; without going back, the MD5 would
        // cover no bytes.
        stream.Position = 0;
        Assert.That((Utility.GetMD5Hash("abc"), Utility.GetMD5Hash(stream)), Is.EqualTo(("900150983cd24fb0d6963f7d28e17f72", "900150983cd24fb0d6963f7d28e17f72")));
        // The digits of a checksum are compared without regard to case.
        Assert.That((Utility.VerifyCrc32Hash("abc", "352441C2"), Utility.VerifyMd5Hash("abc", "")), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_scene_can_start_the_assets()
    {
        List<string> log = [];
        Log.Written.Listen(line => log.Add(line.Text));
        var scene = new SceneObject("Assets of a scene");
        Initializer initializer = scene.Add<Initializer>();
        (initializer.downloadURL, initializer.launchScene, initializer.loggable) = ("https://example.org/", "Nowhere", true);
        _stage.Run(0.1f);

        Assert.That((Assets.IsInitialized, Assets.downloadURL, scene.KeepAcrossScenes), Is.EqualTo((true, "https://example.org/", true)));
        // The scene's name is made up, so this message shows that the initializer went on to
        // launch it after the assets were ready.
        Assert.That(log, Has.Some.Contains("There is no scene \"Nowhere\""));
    }

    private void RunUntil(Func<bool> holds)
    {
        // The limit is in real time, not stage time, since the server answers on its own threads.
        // The condition is tested before each frame, so one that already holds costs none.
        for (var watch = Stopwatch.StartNew(); !holds(); Thread.Yield())
        {
            Assert.That(watch.Elapsed, Is.LessThan(TimeSpan.FromSeconds(30)));
            try
            {
                _stage.Frame();
            }
            catch (InvalidOperationException error) when (error.Message == "On purpose")
            {
                // A player's game goes on, too.
            }
        }
    }
}
