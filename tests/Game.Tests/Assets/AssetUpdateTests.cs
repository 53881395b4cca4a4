/*
 * Drives the table update from offer to restart and reads one price to tell which tables the game
 * is using. Begin notes the price of the packed tables, then tests let the server offer a version,
 * run the update until the stage is over, restart and compare. The log is part of the result:
 * Listen starts a new list with every Restart, so a check after a restart sees just the lines of
 * the new start. Helpers at the end wait on the real clock, because downloads and disk work run
 * beside the frames of the stage.
 */
using System.Diagnostics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Pelmor;
using Quillmere;

namespace Game.Tests.Assets;

/// <summary>Newer tables from a server: all of them or none.</summary>
public sealed class AssetUpdateTests
{
    /// <summary>
    /// Names both the folder and the table, so the path is
    /// TutorialIsland_event/TutorialIsland_event, while its bundle is TutorialIsland_event.bundle.
    /// </summary>
    private const string Island = "TutorialIsland_event";
    private const string IslandTable = $"{Island}/{Island}";
    /// <summary>
    /// The price shows which version is in use: 77 goes with 9.0 and 99 with 9.1. Both must differ
    /// from the packed price, or the checks could not tell the versions apart.
    /// </summary>
    private const int NewPrice = 77;
    private const int NewerPrice = 99;

    /// <summary>
    /// Real time that RunUntil grants before it fails the test; the seconds of the stage do not
    /// count here.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private Stage _stage = null!;
    private UpdateServer _server = null!;
    /// <summary>
    /// Holds what Listen lets through since the last start, so an empty list means a start without
    /// complaint.
    /// </summary>
    private List<string> _log = null!;
    private int _packedPrice;

    /// <summary>
    /// Looked up at each use instead of being kept in a field, so that no test goes on with an
    /// instance from before a restart.
    /// </summary>
    private static Pelmor.Assets Assets => Pelmor.Assets.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        // Has to be read before anything is offered, because every test that expects the old
        // tables compares with it.
        _packedPrice = UpdateServer.Price;
        _server = new UpdateServer();
        Listen();
    }

    [TearDown]
    public void End()
    {
        _stage.Dispose();
        _server.Dispose();
    }

    [Test]
    public void An_update_counts_from_the_next_start_on()
    {
        _server.Offer("9.0", NewPrice);
        Update();
        // The new tables are already fetched here, yet this run must keep the prices it began
        // with.
        Assert.That(UpdateServer.Price, Is.EqualTo(_packedPrice));

        Restart();
        // With the server gone, the new price can only come from what the update left on the disk.
        _server.Server.Dispose();
        Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));

        // A game that is newer than the update has its own tables.
        Restart();
        using var newer = new PackedTables(("Constants", """[{"Key":"HourBasePrice","Value":"5"}]"""));
        // Raises the packed version from 1.2.0 to 9.1, which is above the fetched 9.0, so the
        // packed price of 5 has to win and the fetched files have to go.
        File.WriteAllText(newer.ManifestFile, File.ReadAllText(newer.ManifestFile).Replace("1.2.0", "9.1", StringComparison.Ordinal));
        Assert.That(UpdateServer.Price, Is.EqualTo(5));
        Assert.That(Left(), Is.Empty);
    }

    /// <summary>Each step of the second update may be the last one. For a while the server has only one of its files.</summary>
    [Test]
    public void A_kill_leaves_all_old_or_all_new_tables()
    {
        // The kills come after 0 to 15 steps. The missing file returns just before the ninth step,
        // so rounds with up to eight steps end while the second update still lacks it.
        const int Steps = 16;
        const int StepsWithoutFile = 8;
        string file = UpdateServer.PathOf(Island + ".bundle");
        var prices = new List<int>();
        for (int steps = 0; steps < Steps; steps++)
        {
            // Each round needs a fresh stage, or the tables of the round before would still be
            // installed.
            _stage.Dispose();
            _stage = new Stage();
            Assert.That(UpdateServer.Price, Is.EqualTo(_packedPrice));
            _server.Offer("9.0", NewPrice);
            Update();
            Restart();
            Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));
            // The added space leaves the JSON's meaning alone but changes the file, so the second
            // update has to fetch the island's bundle besides the tables.
            _server.Content.Change(IslandTable, text => text + " ");
            _server.Offer("9.1", NewerPrice);
            _server.Server.Bytes.Remove(file, out byte[]? island);
            _server.Connect();
            AssetUpdate.Instance.Run();
            for (int i = 0; i < steps && !_stage.IsOver; i++)
            {
                if (i == StepsWithoutFile)
                    _server.Server.Bytes[file] = island ?? [];
                Step();
            }

            // A kill instead of an orderly end: whatever the update had not yet put on the disk is
            // lost.
            _stage.Restart(isKilled: true);
            Listen();
            prices.Add(UpdateServer.Price);
            // Price and version come from different files, so they would disagree if the kill had
            // left a mixture of both updates.
            Assert.That(Assets.currentVersions.ver, Is.EqualTo(prices[^1] == NewPrice ? "9.0" : "9.1"));
            Assert.That(_log, Is.Empty);
        }
        // A later kill may not fall back to older tables, so the row has to look like 77, 77, 99,
        // 99. The next check demands both ends, otherwise a row of nothing but 77 would pass too.
        Assert.That(prices, Is.Ordered.And.All.AnyOf(NewPrice, NewerPrice));
        Assert.That((prices[0], prices[^1]), Is.EqualTo((NewPrice, NewerPrice)));
    }

    [TestCase("the button", true)]
    [TestCase("the button", false)]
    [TestCase("the network", true)]
    public void A_paused_download_goes_on_from_its_byte(string pausedBy, bool knowsRanges)
    {
        const int Stop = 20_000;
        var network = NetworkReachability.ReachableViaLocalAreaNetwork;
        // The lambda reads the local variable at each call, so Toggle changes the network for the
        // game by assigning to it.
        Assets.Network = () => network;
        _server.Offer("9.0", NewPrice);
        _server.Server.KnowsRanges = knowsRanges;
        _server.Server.StallsAfter = Stop;
        _server.Connect();
        AssetUpdate.Instance.Run();
        // Waits until every file has arrived as far as the server sends it. With files of 50,000
        // and 5,000 bytes that would be 20,000 + 5,000 = 25,000. The test for a position above
        // zero rules out a queue that has not begun.
        RunUntil(() => Assets.Downloaders is [{ position: > 0 } queue] && queue.position == queue.downloads.Sum(file => Math.Min(file.len, Stop)));

        Toggle(NetworkReachability.NotReachable);
        _stage.Run(1);
        _server.Server.StallsAfter = int.MaxValue;
        // Empties the list of requests, so that the next look at it shows just what was asked
        // during the pause.
        _server.Server.TakeAsked();
        _stage.Run(1);
        Assert.That(_server.Server.TakeAsked(), Is.Empty);
        // For the button the argument plays no part: a second Run resumes what the one before
        // paused.
        Toggle(NetworkReachability.ReachableViaCarrierDataNetwork);
        RunUntil(() => _stage.IsOver);

        // One request, and it starts at byte 20,000: the other files were complete before the
        // pause. A server that knows no ranges gets the same request, and the tables still have to
        // come out right.
        Assert.That(_server.Server.TakeAsked(), Is.EqualTo([$"{UpdateServer.PathOf(UpdateServer.Tables)} bytes={Stop}-"]));
        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));

        void Toggle(NetworkReachability next)
        {
            if (pausedBy == "the network")
                network = next;
            else
                AssetUpdate.Instance.Run();
        }
    }

    /// <summary>The log says what is wrong, nothing lies about, and the game starts as before.</summary>
    [TestCase("a path for a name", "names a bundle \"../tables.bundle\"")]
    [TestCase("a path for a variant", "names a bundle \"../x.y\"")]
    [TestCase("a path for a checksum", "has the checksum \"../../..\"")]
    [TestCase("a missing bundle", "points to something")]
    [TestCase("a missing list", "lacks a part")]
    [TestCase("a missing hash", "lacks the hash of tables.bundle")]
    [TestCase("nonsense", "it is no JSON")]
    [TestCase("an endless manifest", "The answer is longer than")]
    [TestCase("no manifest", "404")]
    [TestCase("elsewhere", "has to begin with https")]
    [TestCase("an older version", "no newer than")]
    [TestCase("a wrong checksum", "文件hash校验不通过")]
    [TestCase("an endless file", "The answer is longer than")]
    [TestCase("a short file", "文件长度校验不通过")]
    [TestCase("a missing file", "[404]")]
    [TestCase("a broken line", "Error downloading")]
    public void A_bad_server_changes_nothing(string fault, string complaint)
    {
        string tables = UpdateServer.PathOf(UpdateServer.Tables);
        string manifest = UpdateServer.PathOf(Pelmor.Assets.Versions);
        // Makes a new entry with the same length, so the name or the checksum is the fault under
        // test and not the size.
        BundleRef Renamed(BundleRef old, string name, string crc) => new() { name = name, len = old.len, crc = crc };
        // The packed game is 1.2.0, so 0.9 is older and 9.0 is newer.
        _server.Offer(fault == "an older version" ? "0.9" : "9.0", NewPrice, offered =>
        {
            // The last entry is that of tables.bundle, as the expected complaint about
            // "../tables.bundle" shows. Faults set here are in the offered manifest; those of the
            // switch below spoil the answers of the server.
            BundleRef last = offered.bundles[^1];
            if (fault == "a path for a name")
                offered.bundles[^1] = Renamed(last, "../" + last.name, last.crc);
            else if (fault == "a path for a variant")
                offered.activeVariants.Add("../x.y");
            else if (fault == "a path for a checksum")
                offered.bundles[^1] = Renamed(last, last.name, "../../..");
            else if (fault == "a missing bundle")
                offered.bundles[0].children.Add(2);
            else if (fault == "a wrong checksum")
                offered.bundles[^1] = Renamed(last, last.name, "00000000");
        });
        // Comes after the offer, because these cases replace, cut or remove what the offer has put
        // on the server.
        switch (fault)
        {
            case "a missing list":
                _server.Server.Files[manifest] = """{"ver":"9.0","bundles":null}""";
                break;
            case "a missing hash":
                _server.Server.Files[manifest] = """{"ver":"9.0","bundles":[{"name":"tables.bundle","hash":null}]}""";
                break;
            case "nonsense":
                _server.Server.Files[manifest] = "<html>";
                break;
            case "an endless manifest":
                _server.Server.Endless = manifest;
                break;
            case "no manifest":
                _server.Server.Files.Clear();
                break;
            case "an endless file":
                _server.Server.Endless = tables;
                break;
            case "a short file":
                // The manifest still states the full length, so the file is found to be too short
                // after a download that seemed to succeed.
                _server.Server.Bytes[tables] = _server.Server.Bytes[tables][..1000];
                break;
            case "a missing file":
                _server.Server.Bytes.Remove(tables, out _);
                break;
            case "a broken line":
                _server.Server.BreaksOff = tables;
                break;
        }
        HashSet<string> before = [.. Left()];
        _server.Connect();
        // Has to follow Connect, so that this address is the one in use when the update runs.
        if (fault == "elsewhere")
            Assets.downloadURL = "http://example.org/";

        AssetUpdate.Instance.Run();
        // Waits for the complaint and not for the end of the stage, since a failed update lets the
        // game go on.
        RunUntil(() => _log.Exists(line => line.Contains(complaint, StringComparison.Ordinal)));

        Assert.That(AssetUpdate.Instance.Progress, Is.Not.Empty);
        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(_packedPrice));
        Assert.That(Left().Where(file => !before.Contains(file)), Has.None.Contains(".."));
        // Restart has begun a new list, so this covers the new start and not the complaint awaited
        // above.
        Assert.That(_log, Is.Empty);
    }

    [Test]
    public void An_update_with_wrong_checksums_counts_where_only_the_size_is_checked()
    {
        Assets.verifyBy = VerifyBy.Size;
        // Keeps name and length and gives a checksum that fails in the test above, where the
        // setting is left alone.
        _server.Offer("9.0", NewPrice, offered => offered.bundles[^1] = new BundleRef { name = offered.bundles[^1].name, len = offered.bundles[^1].len, crc = "00000000" });
        Update();
        Restart();
        // Set again for the new start, before reading the price makes the game load the tables.
        Assets.verifyBy = VerifyBy.Size;
        Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));
    }

    /// <summary>What was fetched whole can still be spoilt or wrong. Then the game starts as it was packed, with one line in the log.</summary>
    [TestCase("a file is damaged later")]
    [TestCase("another key", "Pieces")]
    [TestCase("broken JSON", "Chests")]
    [TestCase("a manager refuses it", "Areas")]
    [TestCase("an island without ground", "Land_00001")]
    public void An_update_that_cannot_be_read_is_dropped(string fault, string table = "Level")
    {
        // The fault goes into the content before it is offered, so the manifest fits the spoilt
        // file and the download succeeds. Cutting nine characters breaks the JSON, while "[]" and
        // "{}" can be parsed but lack what the game needs.
        _server.Content.Change(
            table,
            text => fault switch { "broken JSON" => text[..^9], "a manager refuses it" => "[]", "an island without ground" => "{}", _ => text },
            fault == "another key" ? "another key" : null);
        _server.Offer("9.0", NewPrice);
        Update();
        if (fault == "a file is damaged later")
        {
            // Single also checks that exactly one copy of the tables was installed.
            string file = Directory.GetFiles(Assets.updatePath, UpdateServer.Tables, SearchOption.AllDirectories).Single();
            using FileStream stream = File.OpenWrite(file);
            // OpenWrite does not shorten the file, so one byte is overwritten and the length stays
            // as the manifest states it.
            stream.Position = 100;
            stream.WriteByte((byte)'?');
        }

        Restart();
        Init.Start();
        // Goes in steps of 0.1 seconds for at most 15, and stops once the game is entered or has
        // ended itself.
        for (float seconds = 0; seconds < 15 && !_stage.IsOver && !GameManager.Instance.enterGame; seconds += 0.1f)
            RunThroughErrors();
        if (_stage.IsOver)
        {
            // Calls the stage directly, because Restart would replace the list in which the line
            // about the dropped update is expected.
            _stage.Restart();
            Init.Start();
            _stage.Run(4);
        }

        Assert.That(_log, Has.One.Contains("The update 9.0 is dropped"));
        Assert.That((GameManager.Instance.enterGame, UpdateServer.Price), Is.EqualTo((true, _packedPrice)));
    }

    [Test]
    public void An_update_with_which_the_island_never_stands_is_dropped()
    {
        _server.Offer("9.0", NewPrice);
        Update();
        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));
        // No island is loaded, so the watch waits in vain and has to drop the update within the 70
        // seconds below.
        new SceneObject("Start").Add<IslandWatch>();
        for (int seconds = 0; seconds < 70 && !_stage.IsOver; seconds++)
            _stage.Run(1);

        Assert.That(_log, Has.One.Contains("The update 9.0 is dropped"));
        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(_packedPrice));
    }

    /// <summary>Then the player can only kill it.</summary>
    [TestCase(false, NewPrice)]
    [TestCase(true, null)]
    public void An_update_with_which_the_game_hangs_is_dropped(bool hangs, int? price)
    {
        _server.Offer("9.0", NewPrice);
        Update();
        // Three starts in a row still get the new tables. If none of them reached GAME_START, the
        // fourth has to go back to the packed ones.
        for (int starts = 0; starts < 3; starts++)
        {
            Restart();
            Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));
            // Tells the game that this start went well, so it must not count towards dropping the
            // update.
            if (!hangs)
                EventDefine.GAME_START.Send();
            _stage.Frame();
        }

        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(price ?? _packedPrice));
    }

    /// <summary>Another program may hold its files.</summary>
    [Test]
    public void A_dropped_update_stays_away_even_if_its_files_cannot_be_deleted()
    {
        _server.Offer("9.0", NewPrice);
        Update();
        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));
        (string Path, byte[] Bytes)[] files = [.. Left().Select(file => (file, File.ReadAllBytes(Path.Combine(App.DataFolder, file))))];
        // The files were read beforehand and are written back below, which looks to the next start
        // as if deleting them had failed.
        Assert.That(Assets.DropUpdate("On purpose"));
        // Left skips the preferences, so those are not put back to their state before the drop.
        foreach ((string path, byte[] bytes) in files)
            CorvellSDK.CorvellUtils.CreateFile(Path.Combine(App.DataFolder, path), bytes);

        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(_packedPrice));
    }

    /// <summary>The server may have gone on to newer tables by then, and those are not for this run.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void A_bundle_that_has_gone_comes_from_the_server(bool isTheSame)
    {
        // Makes the island's bundle part of the update, so that it lies in the folder deleted
        // below.
        _server.Content.Change(IslandTable, text => text + " ");
        _server.Offer("9.0", NewPrice);
        Update();
        Restart();
        Assert.That(UpdateServer.Price, Is.EqualTo(NewPrice));
        // The price was read before this, so the run already works with the manifest of 9.0 and
        // misses just the files.
        Directory.Delete(Assets.updatePath, recursive: true);
        if (!isTheSame)
        {
            _server.Content.Change(IslandTable, text => text + " ");
            _server.Offer("9.1", NewerPrice);
        }
        _server.Connect();
        // Discards the requests made by Update, so that the check below sees those of this load
        // alone.
        _server.Server.TakeAsked();

        AssetRequest island = Assets.LoadAssetAsync($"Tables/{IslandTable}.json.bytes", typeof(TextAsset));
        RunUntil(() => island.isDone);

        Assert.That(_server.Server.TakeAsked(), Is.EqualTo([UpdateServer.PathOf($"{Island}.bundle")]));
        // The file of 9.1 does not match the manifest of this run, so the load has to end without
        // an asset instead of mixing versions.
        Assert.That(island.asset, isTheSame ? Is.TypeOf<TextAsset>() : Is.Null);
    }

    /// <summary>
    /// Gives paths relative to the data folder. Preferences are left out, since they may stay when
    /// an update goes.
    /// </summary>
    private static string[] Left() =>
        [.. Directory.GetFiles(App.DataFolder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(App.DataFolder, file)).Where(file => !file.StartsWith("preferences", StringComparison.Ordinal))];

    /// <summary>
    /// A successful update ends the stage, so callers have to restart before they go on. If it does
    /// not end, RunUntil fails with the log.
    /// </summary>
    private void Update()
    {
        _server.Connect();
        AssetUpdate.Instance.Run();
        RunUntil(() => _stage.IsOver);
    }

    /// <summary>Lets all that runs beside the game come to its end, and then one frame pass.</summary>
    private void Step()
    {
        // Waiting for answers and disk work first makes a step get equally far on any machine;
        // otherwise the number of steps before a kill would mean little.
        WebRequest.WaitForAll();
        Background.WaitForAll();
        _stage.Frame();
    }

    private void RunUntil(Func<bool> holds)
    {
        // The condition is tested before the first frame, so nothing runs if it already holds.
        // Yielding gives the download threads a chance between frames.
        for (var watch = Stopwatch.StartNew(); !holds(); Thread.Yield())
        {
            Assert.That(watch.Elapsed, Is.LessThan(Patience), () => string.Join('\n', _log.Prepend(AssetUpdate.Instance.Progress)));
            _stage.Frame();
        }
    }

    /// <summary>The stage throws the errors of hooks, while a player's game goes on after them.</summary>
    private void RunThroughErrors()
    {
        // Failed assertions pass through the filter below, so a check that fails inside a frame
        // still fails the test.
        try
        {
            _stage.Run(0.1f);
        }
        catch (Exception error) when (error is not AssertionException)
        {
            // It stands in the log.
        }
    }

    private void Restart()
    {
        _stage.Restart();
        Listen();
    }

    private void Listen()
    {
        _log = [];
        Log.Written.Listen(line =>
        {
            // Plain information is dropped, except for the line "no newer", which the case of an
            // older version waits for.
            if (line.Severity != "Info" || line.Text.Contains("no newer", StringComparison.Ordinal))
                _log.Add(line.Text);
        });
    }
}
