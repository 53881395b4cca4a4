/*
 * Checks what the game writes to its event file, which events the server's list lets through, and
 * what goes over the network. A test triggers events through the game or TAEvent and reads them
 * back with Lines, which first gives the file time to be written. Tests with a server put their
 * answers into ConfigServer, restart the game with StartWith so that it reads the new setting, and
 * let WaitForServer work off the requests. BoardStage and ConfigServer are made anew before each
 * test, and the listeners on Log.Written are added before the step that they watch.
 */
using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Services;

public sealed class ReportTests
{
    private const string List = """{"version":"7","keys":["kept"]}""";

    private BoardStage _game = null!;
    private ConfigServer _server = null!;

    private Stage Stage => _game.Stage;

    private static GamingData.UserMapResourceData Counts => GamingData.Instance.GetUserMapResourceData();

    [SetUp]
    public void Begin() => (_game, _server) = (new BoardStage(), new ConfigServer());

    [TearDown]
    public void End()
    {
        _server.Dispose();
        _game.Dispose();
    }

    [Test]
    public void A_cut_is_noted_with_its_job_and_the_state_of_the_island()
    {
        LayOut(("OB1_A", 25, 9));
        Stage.Frame();
        // Read before the cut, which pays with energy. The report must show this value and not the
        // one that is left.
        int energy = DataUser.Instance.dataUserSave.curEnergy;

        ((UIObstacle)PieceAt(25, 9)).StartCut();

        JsonElement line = Lines("event", "energy_cost").Single();
        // Lines lets the stage run for over a second before the comparison, hence the tolerance.
        Assert.That(line.GetProperty("at").GetInt64(), Is.EqualTo(Utils.GetTimeStamp()).Within(2));
        Assert.That(line.GetProperty("piece_id").GetString(), Is.EqualTo("OB1_A"));
        Assert.That(line.GetProperty("cur_energy").GetInt32(), Is.EqualTo(energy), "the caller's value, from before the payment, wins");
        Assert.That(line.GetProperty("busy_worker").GetInt32(), Is.EqualTo(1));
        Assert.That(line.GetProperty("cur_stand_island").GetString(), Is.EqualTo("Main"));
    }

    [Test]
    public void Starts_pauses_and_returns_are_noted_and_the_computer_only_once()
    {
        _game.Restart(isKilled: false);
        Stage.Minimise();
        // Read without running the stage, since a paused game may get no further frame in which to
        // write.
        Assert.That(Reports.Last("app_pause"), Is.Not.Null, "on the disk while no frame runs");
        Stage.Restore();

        // One start from Begin and one from Restart, while the entries about the device and the
        // first start must not come a second time.
        Assert.That(Lines("event", "app_start"), Has.Count.EqualTo(2));
        Assert.That(Lines("event", "app_return"), Has.Count.EqualTo(1));
        Assert.That(Lines("first", "new_device"), Has.Count.EqualTo(1));
        Assert.That(Lines("user ONCE", "first_game_start_time"), Has.Count.EqualTo(1));
        Assert.That(Lines("event", "TA_Enable_Auto_Track")[0].TryGetProperty("cur_coin", out _), Is.False);
    }

    [Test]
    public void Twenty_megabytes_leave_two_files_of_five_with_whole_lines()
    {
        // The letter takes two bytes in UTF-8, so a line has about 10000 bytes and 2000 lines make
        // 20 million.
        var words = new Dictionary<string, object?> { ["text"] = new string('ä', 5000) };
        for (int i = 0; i < 2000; i++)
            TAEvent.SendEvent("many", words);
        TAEvent.SendSimpleEvent("last");

        // Lines reads only the current file, so the newest event must be there and not in the old
        // one.
        Assert.That(Lines("event", "last"), Has.Count.EqualTo(1));
        Assert.That(new FileInfo(EventFile.Path).Length + new FileInfo(EventFile.OldPath).Length, Is.InRange(2_000_000, 5_000_000));
        // Parse throws on a line that was cut off when the files changed places.
        Assert.That(File.ReadLines(EventFile.OldPath).Select(line => JsonElement.Parse(line).ValueKind), Is.All.EqualTo(JsonValueKind.Object));
    }

    [Test]
    public void A_file_that_cannot_be_written_costs_one_line()
    {
        File.Delete(EventFile.Path);
        // A folder in the place of the file makes every attempt to write fail.
        Directory.CreateDirectory(EventFile.Path);
        List<string> warnings = Warnings();

        for (int i = 0; i < 3; i++)
        {
            TAEvent.SendSimpleEvent("lost");
            // Long enough for one attempt to write, so there are three failures but only one
            // warning.
            Stage.Run(1.1f);
        }

        Assert.That(warnings, Has.Count.EqualTo(1));
    }

    [TestCase(List, false, TestName = "a list drops what it lacks")]
    [TestCase("<html>", true, TestName = "nonsense drops nothing")]
    [TestCase("""{"version":"7"}""", true, TestName = "a list without names drops nothing")]
    [TestCase(null, true, TestName = "no list drops nothing")]
    public void The_servers_list(string? answer, bool passes)
    {
        if (answer is not null)
            _server.Files[EventWhitelist.CONFIG_PATH] = answer;
        StartWith("AssetHost", _server.Address);

        TAEvent.SendSimpleEvent("kept");
        TAEvent.SendSimpleEvent("other");
        TAEvent.SendUserProps(TAEventType.ADD, "other", 1);

        Assert.That(Lines("event", "kept"), Has.Count.EqualTo(1));
        // One event and one user property carry the name "other", so both get through or neither
        // does.
        Assert.That(Lines("event", "other").Count + Lines("user ADD", "other").Count, Is.EqualTo(passes ? 2 : 0));
        // Without an answer the game asks four times before it gives up. Nonsense counts as an
        // answer and is not asked for again.
        Assert.That(_server.TakeAsked(), Has.Count.EqualTo(answer is null ? 4 : 1));
    }

    [TestCase("7", "", false, TestName = "the stored list holds once its version is confirmed")]
    [TestCase("8", """{"version":"8","keys":["other"]}""", true, TestName = "another version is fetched")]
    [TestCase("8", "<html>", true, TestName = "a new list that cannot be read leaves the stored one unused")]
    public void The_next_start(string version, string newer, bool passes)
    {
        _server.Files[EventWhitelist.CONFIG_PATH] = List;
        StartWith("AssetHost", _server.Address);
        (_server.Files[EventWhitelist.VERSION_PATH], _server.Files[EventWhitelist.CONFIG_PATH]) = (version, newer);

        StartWith("AssetHost", _server.Address);

        Assert.That(TAEvent.IsEventEnabled("other"), Is.EqualTo(passes));
        // Only a list that can be read is stored. After nonsense the old one stays in the
        // preferences, though it no longer filters anything in this run.
        Assert.That(Preferences.Get(EventWhitelist.TA_SAVE_KEY), Is.EqualTo(newer.StartsWith('{') ? newer : List));
    }

    [TestCase(false, TestName = "as shipped neither the start nor revenue asks a server")]
    [TestCase(true, TestName = "with an asset host the start asks it")]
    public void Connections(bool hasHost)
    {
        // Made before the restart, so that requests made during the start are seen too.
        using var network = new NetworkWatch();

        StartWith("AssetHost", hasHost ? _server.Address : "");
        AdInit.Instance.OnAdValueGet("rewardedVideo", 1);
        WaitForServer();

        Assert.That(network.Uses, hasHost ? Is.Not.Empty : Is.Empty);
    }

    [Test]
    public void Plain_http_to_elsewhere_is_refused_in_one_line()
    {
        Preferences.Set(EventWhitelist.TA_DOMAIN_SAVE, "http://example.invalid");
        List<string> warnings = Warnings();

        TAEvent.LoadEventConfig(isUpdate: false);
        WaitForServer();

        Assert.That(warnings, Has.Count.EqualTo(1).And.All.Contains("https"));
    }

    [Test]
    public void Revenue_goes_to_the_file_and_the_server_and_its_secrets_not_into_the_log()
    {
        File.WriteAllText(Path.Combine(App.DataFolder, Settings.FileName), $$"""{"RevenueServer":"{{_server.Address}}","RevenueKey":"sesame"}""");
        _game.Restart(isKilled: false);
        var log = new List<string>();
        Log.Written.Listen(line => log.Add(line.Text));

        // The value comes in millionths, so 1500000 is reported as 1.5.
        AdInit.Instance.OnAdValueGet("rewardedVideo", 1_500_000);
        // Ends with the request or with a log line about revenue, so a failed request leads to a
        // failing assertion and not to an endless loop.
        while (_server.Posted.IsEmpty && log.TrueForAll(line => !line.Contains("revenue", StringComparison.Ordinal)))
            WaitForServer();
        // Gives a second request or a late log line the chance to show up before the checks.
        WaitForServer();

        (string head, string body) = _server.Posted.Single();
        Assert.That(head, Does.Contain("X-API-Key: sesame"));
        Assert.That(body, Does.Contain("""{"revenue":{"currency":"USD","amount":1.5}}""").And.Contain(TAEvent.GetDeviceId()));
        Assert.That(Lines("event", "ad_revenue").Single().GetProperty("ad_value").GetDouble(), Is.EqualTo(1.5));
        // Both were just found in the request, so their absence here concerns the log alone.
        Assert.That(log, Has.None.Contains("sesame").And.None.Contains(TAEvent.GetDeviceId()));
    }

    /// <summary>
    /// The opening sets the marker and only the finish takes it away. Closing the ad leaves it.
    /// </summary>
    [TestCase(AdEvent.rewardvideo_finished, 0)]
    [TestCase(AdEvent.rewardvideo_closed, 1)]
    public void An_ad_that_never_finishes_leaves_a_marker(AdEvent end, int markers)
    {
        AdInit.Instance.OnAdSdkEventFire("orvik", AdEvent.rewardvideo_opened);
        AdInit.Instance.OnAdSdkEventFire("orvik", end);

        Assert.That(DataUser.Instance.GetCrashVideoRewards(), Has.Count.EqualTo(markers));
    }

    /// <summary>
    /// The game's own ads count nowhere, "orvik" counts among all views, and another provider
    /// counts in both.
    /// </summary>
    [TestCase("own", 0, 0)]
    [TestCase("orvik", 1, 0)]
    [TestCase("third", 1, 1)]
    public void Views_are_counted_by_provider(string provider, int ofAll, int ofThird)
    {
        AdInit.Instance.OnAdSdkEventFire(provider, AdEvent.ad_will_open);

        Assert.That((Lines("attribution", AttributionEvents.ALL_VIEW).Count, Lines("attribution", AttributionEvents.THIRD_VIEW).Count), Is.EqualTo((ofAll, ofThird)));
    }

    [Test]
    public void The_counts_follow_mana_from_its_making_through_a_merge_into_the_wallet()
    {
        static int Worth(string obid) => PieceManager.Instance.GetPieceById(obid)?.spawnResources[Define.Currency.MANA] ?? 0;
        int before = Counts.map_potion;
        LayOut(("Mana1", 25, 9), ("Mana1", 26, 9), ("Mana1", 25, 11));
        // The count holds what the pieces are worth and not how many there are.
        Assert.That(Counts.map_potion - before, Is.EqualTo(3 * Worth("Mana1")));

        // Brings the third piece next to the other two. They merge into one Mana2, whose worth
        // replaces that of the three.
        _game.Drag(new(25, 11), new(25, 9));
        Assert.That(Counts.map_potion - before, Is.EqualTo(Worth("Mana2")));

        _game.Tap(25, 9);
        Stage.Run(0.5f);
        Stage.Click("CollectBtn");
        Assert.That(Counts.map_potion, Is.EqualTo(before));
    }

    /// <summary>
    /// The parts drop by three, from 5 to 2, only when the result already has an entry. A new kind
    /// gets its entry with 1 and leaves the 5 alone.
    /// </summary>
    [TestCase(false, 5, 1, TestName = "a new kind leaves the count of its parts")]
    [TestCase(true, 2, 2, TestName = "a known kind takes its parts off")]
    public void Merged_boosts(bool isKnown, int parts, int results)
    {
        MergeObject part = new BoostCR(1);
        MergeObject result = MergeRules.CreateMergePieces(part, 3)[0];
        Counts.map_magic[part.obid] = 5;
        if (isKnown)
            Counts.map_magic[result.obid] = 1;

        EventDefine.MAP_RESOURCE_DATA_MERGE.Send(part, [4, 1, 1]);

        Assert.That((Counts.map_magic[part.obid], Counts.map_magic[result.obid]), Is.EqualTo((parts, results)));
    }

    /// <summary>
    /// The list keeps growing after it is returned, so this is called before the step whose
    /// warnings count.
    /// </summary>
    private static List<string> Warnings()
    {
        var warnings = new List<string>();
        Log.Written.Listen(line => warnings.AddRange(line.Severity == "Warn" ? [line.Text] : []));
        return warnings;
    }

    private List<JsonElement> Lines(string kind, string name)
    {
        // Events reach the file with a delay, and without this run the newest lines would be
        // missing.
        Stage.Run(1.1f);
        return [.. File.ReadLines(EventFile.Path).Select(line => JsonElement.Parse(line)).Where(line => line.TryGetProperty(kind, out JsonElement key) && key.GetString() == name)];
    }

    private void StartWith(string setting, string value)
    {
        // Writes the whole settings file anew, so only this one setting is in it. The restart is
        // needed for the game to read it.
        File.WriteAllText(Path.Combine(App.DataFolder, Settings.FileName), Json.Write(new Dictionary<string, string> { [setting] = value }));
        _game.Restart(isKilled: false);
        WaitForServer();
    }

    private void WaitForServer()
    {
        // An answer that is handled in a frame may start the next request, as with repeated
        // attempts or a version followed by its list. One round would miss those.
        for (int requests = 0; requests < 10; requests++)
        {
            WebRequest.WaitForAll();
            Stage.Frame();
        }
    }
}
