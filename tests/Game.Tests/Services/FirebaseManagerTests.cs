/*
 * Checks how FirebaseManager fetches, keeps and announces its remote configuration, with
 * ConfigServer as the host. Init asks for the version file and then, if the published version is
 * newer than the kept one, for the configuration itself, which is saved in the data folder.
 * Publish lays out both files, Start runs Init and waits for the answers, and restarting the stage
 * begins a new run on the same folder. Values are read through GetConfig or heard through events.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Services;

public sealed class FirebaseManagerTests
{
    private const string Versions = "configs/config_version_2.json";

    private Stage _stage = null!;
    private ConfigServer _server = null!;

    private static FirebaseManager Remote => FirebaseManager.Instance;

    private static string Cache => Path.Combine(App.DataFolder, "base_config.byte");

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _server = new ConfigServer();
        // Points the game at the test server. It needs the data folder of the new stage and the
        // server's address, so it comes after both, and before the first use of Remote.
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.json"), Json.Write(new Dictionary<string, string> { ["ConfigHost"] = _server.Address }));
    }

    [TearDown]
    public void End()
    {
        _server.Dispose();
        _stage.Dispose();
    }

    [Test]
    public void A_newer_file_replaces_the_old_one_when_it_is_here_whole()
    {
        Publish(12);
        Start();
        // TakeAsked also empties the record, so a later check sees the requests made since this
        // one.
        Assert.That(_server.TakeAsked(), Is.EqualTo([Versions, "configs/base_config_12.json"]));
        Assert.That(Remote.GetConfig("fa_version", ""), Is.EqualTo("12"));

        _stage.Restart();
        Assert.That(Remote.GetConfig("fa_version", ""), Is.EqualTo("12"), "before anybody was asked");
        Start();
        Assert.That(_server.TakeAsked(), Is.EqualTo([Versions]));
        Assert.That(AdInit.firebaseIsReady, "the kept file is the newest");

        Publish(13);
        // The file of version 13 breaks off half way, so 12 has to stay in force and the
        // configuration does not count as ready.
        _server.BreaksOff = "configs/base_config_13.json";
        _stage.Restart();
        Start();
        Assert.That(Remote.GetConfig("fa_version", ""), Is.EqualTo("12"));
        Assert.That(AdInit.firebaseIsReady, Is.False);

        _server.BreaksOff = "";
        _stage.Restart();
        Start();
        Assert.That(Remote.GetConfig("fa_version", ""), Is.EqualTo("13"));
        Assert.That(AdInit.firebaseIsReady);
        // Read without a new Init, so the value can come from the kept file alone.
        _stage.Restart();
        Assert.That(Remote.GetConfig("fa_version", ""), Is.EqualTo("13"));
    }

    [Test]
    public void Without_a_network_the_last_file_holds_and_the_game_starts_as_ever()
    {
        Publish(12);
        Start();
        // End disposes the server a second time, so its Dispose has to bear a repeat.
        _server.Dispose();
        _stage.Restart();
        var told = new List<string>();
        EventDefine.SEASON_EVENT_CONFIG.Listen(told.Add);

        Init.Start();
        _stage.Run(3);

        Assert.That(GameManager.Instance.enterGame);
        Assert.That(told, Is.EqualTo(["spring"]));
    }

    /// <summary>What is wrong in the middle of the list harms nothing before or after it.</summary>
    [TestCase("fa_activity_on", """{"defaultValue":{"value":"a word"}}""")]
    [TestCase("fa_version", """{"defaultValue":{"value":"no JSON"}}""")]
    [TestCase("fa_ad_config", """{"defaultValue":{}}""")]
    [TestCase("fa_ad_config", """{"defaultValue":{"value":null}}""")]
    [TestCase("fa_ad_config", """{"defaultValue":null}""")]
    [TestCase("fa_ad_config", """{"defaultValue":{"value":[1]}}""")]
    [TestCase("fa_ad_config", "7")]
    public void A_malformed_entry_does_not_spoil_the_others(string key, string entry)
    {
        // The entry under test stands between two good ones. With four dollar signs four braces
        // mark an insertion, so the shorter runs of braces are plain JSON.
        _server.Files["configs/base_config_debug.json"] =
            $$$$"""{"fa_festival_limit_addition":{"defaultValue":{"value":"first"}},"{{{{key}}}}":{{{{entry}}}},"fa_season_config":{"defaultValue":{"value":"last"}}}""";
        var told = new List<string>();
        EventDefine.FESTIVAL_LIMIT_ADDITION_ON.Listen(told.Add);
        EventDefine.SEASON_EVENT_CONFIG.Listen(told.Add);

        Start(isRelease: false);
        GameManager.Instance.Init();
        Remote.RequestActivityOn();

        Assert.That(told, Is.EqualTo(["first", "last"]));
        Assert.That(Remote.GetConfig("fa_ad_config", "usual"), Is.EqualTo("usual"));
    }

    [Test]
    public void A_damaged_file_counts_as_none()
    {
        File.WriteAllText(Cache, """{"fa_version":{"defau""");

        Assert.That(Remote.GetConfig("fa_version", "usual"), Is.EqualTo("usual"));
        // Reading the value above is what loads the file and removes it when it cannot be parsed,
        // so the order of the two checks matters.
        Assert.That(File.Exists(Cache), Is.False);
    }

    [TestCase(false, TestName = "A kept file that cannot be read counts as none")]
    [TestCase(true, TestName = "A kept file of many megabytes counts as none")]
    public void A_kept_file_that_is_of_no_use(bool isHuge)
    {
        // The content is valid in both cases, since JSON allows trailing blanks; the huge file can
        // be refused for its size alone, the other for the exclusive handle held below.
        File.WriteAllText(Cache, """{"fa_version":{"defaultValue":{"value":"12"}}}""" + new string(' ', isHuge ? 5_000_000 : 0));
        using FileStream? held = isHuge ? null : new FileStream(Cache, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

        Assert.That(Remote.GetConfig("fa_version", "usual"), Is.EqualTo("usual"));
    }

    [Test]
    public void The_entries_are_announced_again_when_the_player_comes_back()
    {
        Publish(12);
        Start();
        int told = 0;
        EventDefine.SEASON_EVENT_CONFIG.Listen(_ => told++);
        EventDefine.APPLICATION_FOCUS.Send();
        Assert.That(told, Is.Zero, "before the island stands");

        GameManager.Instance.enterGame = true;
        EventDefine.APPLICATION_FOCUS.Send();

        Assert.That(told, Is.EqualTo(1));
    }

    private void Publish(int version)
    {
        // The second key begins with the name of the first, so a loose search could pick up 99.
        _server.Files[Versions] = $$"""{"base_config":{{version}},"base_config_other":99}""";
        _server.Files[$"configs/base_config_{version}.json"] =
            $$$$"""{"fa_version":{"defaultValue":{"value":"{{{{version}}}}"},"description":"","valueType":"STRING"},"fa_season_config":{"defaultValue":{"value":"spring"}}}""";
    }

    private void Start(bool isRelease = true)
    {
        Remote.Init(isRelease);
        // The version and the configuration are asked for one after the other. Each round lets the
        // open request finish and then runs a frame in which its answer can be handled; with one
        // round the second answer would be missed.
        const int Questions = 2;
        for (int i = 0; i < Questions; i++)
        {
            WebRequest.WaitForAll();
            _stage.Frame();
        }
    }
}
