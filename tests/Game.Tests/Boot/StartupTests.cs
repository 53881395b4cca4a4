/*
 * Starts the whole game on a stage and checks the order of its steps, how it bears damaged files
 * and sudden ends, and what Escape and the message boxes do. Begin only builds the stage and
 * listens to the log; a test starts the game through Start, or through Init.Start where it has to
 * act or look during loading. The listener fills _log and _complaints, which outlive a restart of
 * the stage, while the listener itself has to be registered again. ADamagedFileIsNamed runs its
 * frames through RunThroughErrors, since there errors are expected.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Boot;

public sealed class StartupTests
{
    private Stage _stage = null!;
    private List<string> _log = null!;
    /// <summary>
    /// The lines whose severity is not Info, gathered over the restarts of a test.
    /// </summary>
    private List<string> _complaints = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _log = [];
        _complaints = [];
        ListenToLog();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheGameStartsAndArrivesAtTheIsland()
    {
        Start();
        Assert.That((Scenes.Active, GameManager.Instance.enterGame, Music.Current), Is.EqualTo(("MainScene", true, "quillmere")));

        _stage.Restart();
        ListenToLog();
        Start();
        Assert.That(GameManager.Instance.enterGame);
        // The list was not emptied in between, so this covers both starts.
        Assert.That(_complaints, Is.Empty, "Nothing is wrong with the game or with its save.");
    }

    [Test]
    public void EachStepRunsOnceAndAfterWhatItNeeds()
    {
        (string First, string Then, string Reason)[] orders =
        [
            ("GameOrderManager.LoadData", "DataGameOrder.Init", "Saved orders are checked against the table."),
            ("LevelManager.LoadLevelData", "DataUser.Init", "The player's level follows from the table of levels."),
            ("DataUser.Init", "UIManager.OpenUI(UIFrameLogic)", "The main screen shows the wallet."),
            ("SpritesManager.Init", "MapManager.CreateMainLand", "Pieces need their pictures."),
            ("UIManager.OpenUI(UIFrameLogic)", "MapManager.CreateMainLand", "The main screen listens to what the island announces."),
            ("send \"game_data_ready\"", "MapManager.CreateMainLand", "Its listeners prepare for the island."),
            ("MapManager.CreateMainLand", "EndLoad", "Loading is reported as over only then."),
        ];

        Start();

        // A line reads "start 1.05 ResourceManager.Init: 3 ms".
        List<string> started = [.. _log.Where(line => line.StartsWith("start ", StringComparison.Ordinal)).Select(line => line.Split(' ', 3)[2].Split(':')[0])];
        // Splitting into at most three parts keeps names with spaces whole: the example yields
        // "ResourceManager.Init", and a step such as send "game_data_ready" stays one name.
        Assert.That(started, Is.Unique);
        // Filtering leaves the two steps in the order of the log, so the comparison fails on a
        // wrong order and also when one of them did not run.
        foreach ((string first, string then, string reason) in orders)
            Assert.That(started.Where(step => step == first || step == then), Is.EqualTo([first, then]), reason);
        Assert.That(started.Last(step => step.StartsWith("Data", StringComparison.Ordinal)), Is.EqualTo("DataUser.Init"), "The profile reads the other records.");
    }

    [Test]
    public void TheManagersStartOverManyFrames()
    {
        // A set, so several steps in one frame count once; the steps have to spread over at least
        // nine frames.
        var frames = new HashSet<int>();
        Log.Written.Listen(line =>
        {
            if (line.Text.StartsWith("start 1.", StringComparison.Ordinal))
                frames.Add(Time.Frame);
        });

        Start();

        Assert.That(frames, Has.Count.GreaterThan(8));
    }

    /// <summary>The player is told which file it is and can leave. Once the file is mended, the game starts with its save untouched.</summary>
    [TestCase("a table is missing", "tables.bundle")]
    [TestCase("a table is cut short", "Level")]
    [TestCase("another key", "Pieces")]
    [TestCase("broken JSON", "Chests")]
    [TestCase("a constant twice", "Constants")]
    [TestCase("home is missing", "ActivityConfig/item_tbactivity")]
    [TestCase("no areas", "MapManager.Init")]
    [TestCase("an island without ground", "MainScene")]
    [TestCase("a bundle is missing", "tables.bundle")]
    [TestCase("a bundle is cut short", "tables.bundle")]
    [TestCase("a damaged manifest", "versions.bundle")]
    public void ADamagedFileIsNamed(string fault, string page)
    {
        using var content = new CopiedContent();
        switch (fault)
        {
            case "a table is missing":
                // Null takes the table out of its bundle, and then the message names the bundle,
                // not the table.
                content.Change("Mine", _ => null);
                break;
            case "a table is cut short":
                content.Change("Level", text => text[..100]);
                break;
            case "another key":
                content.Change("Pieces", text => text, key: "another key");
                break;
            case "broken JSON":
                content.Change("Chests", text => text.Replace(':', ';'));
                break;
            case "a constant twice":
                // Renaming one constant to the name of another makes that name occur twice.
                content.Change("Constants", text => text.Replace("DayBasePrice", "HourBasePrice", StringComparison.Ordinal));
                break;
            case "home is missing":
                content.Change("ActivityConfig/item_tbactivity", _ => "[]");
                break;
            case "no areas":
                content.Change("Areas", _ => "[]");
                break;
            case "an island without ground":
                content.Change("Land_00001", _ => "{}");
                break;
            case "a bundle is missing":
                File.Delete(content.Tables);
                break;
            case "a bundle is cut short":
                File.WriteAllBytes(content.Tables, File.ReadAllBytes(content.Tables)[..^100]);
                break;
            default:
                File.WriteAllText(content.Manifest, File.ReadAllText(content.Manifest)[..100]);
                break;
        }
        // Has to come before Init.Start, so that the start reads the damaged copy.
        content.Use();
        Preferences.Set("untouched", "yes");
        Init.Start();
        RunThroughErrors(15);

        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Is.EqualTo($"A page of the game is torn: {page}. Please install it again."));
        Assert.That(_log, Has.Some.StartsWith("The game cannot start.").And.Contains(page));
        // One case leaves by the close button, so both ways out of the box are tried.
        _stage.Click(fault == "another key" ? "UIMessageBoxEx/CloseBtn" : "OKBtn");
        RunThroughErrors(0.1f);
        Assert.That(_stage.IsOver);

        content.Mend();
        _stage.Restart();
        // Needed again because Use applies to the game that runs now, and Restart has begun
        // another.
        content.Use();
        Start();
        Assert.That((GameManager.Instance.enterGame, Preferences.Get("untouched")), Is.EqualTo((true, "yes")));
    }

    [Test]
    public void SoundsWaitForTheIslandAndItsMusicBeginsOnce()
    {
        Init.Start();
        // Lets the loading window appear first; otherwise the loop would end before its first
        // check.
        _stage.Frame();
        while (_stage.All<UIMainLoadingLogic>().Count > 0)
        {
            Assert.That(_stage.Backend.Sounds, Is.Empty);
            AudioManager.PlaySound("button_click");
            _stage.Frame();
        }
        // Asks once more for the music of the island: the list may still show just one sound,
        // which plays on. The clicks asked for during loading must not be made up for either.
        AudioManager.PlayMusic(GameManager.Instance.GetCurrentActivityModel().Bgm);
        _stage.Run(1);

        Assert.That(_stage.Backend.Sounds.Select(sound => (Path.GetFileName(sound.File), sound.IsStopped)), Is.EqualTo([("quillmere.ogg", false)]));
    }

    /// <summary>Wherever the power fails, the next start is a good one.</summary>
    [Test]
    public void KilledTwentyTimes()
    {
        const float SecondsOfStart = 2;
        const int Times = 20;
        for (int i = 0; i < Times; i++)
        {
            Init.Start();
            // The end comes 0.1 seconds later in each round: at 0, 0.1, 0.2 and so on up to 1.9
            // seconds.
            _stage.Run(SecondsOfStart * i / Times);
            _stage.Restart(isKilled: true);
            ListenToLog();
        }
        Start();

        Assert.That(GameManager.Instance.enterGame);
        Assert.That(_complaints, Is.Empty);
        Assert.That(_stage.All<UIMessageBoxExLogic>(), Is.Empty);
    }

    [Test]
    public void ANightAsleepIsOnePauseAndOneReturn()
    {
        Start();
        var heard = new List<string>();
        // The time is read from the game's clock when the event is heard. So "left 12:00" and
        // "back 20:00" show that the pause is announced before the eight hours and the return
        // after them, each just once.
        EventDefine.APPLICATION_PAUSE.Listen(() => heard.Add($"left {Utils.TimeStampToDateTime(Utils.GetTimeStamp()):HH:mm}"));
        EventDefine.APPLICATION_FOCUS.Listen(() => heard.Add($"back {Utils.TimeStampToDateTime(Utils.GetTimeStamp()):HH:mm}"));
        DataUser.Instance.UpdateEnergy(-20, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _stage.Sleep(TimeSpan.FromHours(8));
        _stage.Run(1);
        Assert.That(heard, Is.EqualTo(["left 12:00", "back 20:00"]));
        Assert.That(DataUser.Instance.dataUserSave.curEnergy, Is.EqualTo(78));
    }

    [Test]
    public void EscapeAsksBeforeItLeaves()
    {
        Start();
        _stage.Press(Key.Escape);
        _stage.Run(0.6f);
        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Does.Contain("Close the map"));
        // The second Escape closes the question and the game goes on. The third asks again, and
        // this time OKBtn ends the game.
        _stage.Press(Key.Escape);
        _stage.Run(1.5f);
        Assert.That(_stage.IsOver, Is.False);
        _stage.Press(Key.Escape);
        _stage.Run(0.6f);
        _stage.Click("OKBtn");
        Assert.That(_stage.IsOver);
    }

    [Test]
    public void EscapeClosesOneWindowAfterTheOther()
    {
        Start();
        UIBase?[] windows = [Windows.MagicBallPopUp().Open(), Windows.StorageConfirm(UIStorageConfirmLogic.Local).Open(), Windows.Setting().Open()];
        _stage.Run(0.6f);

        // The layer decides which one is in front, not the order of opening. The last one has only a mask.
        foreach (UIBase? front in new[] { windows[1], windows[2], windows[0] })
        {
            int open = UIManager.Instance.GetUICount();
            _stage.Press(Key.Escape);
            // UIIsClose is asked right after the key, the count only after 0.6 seconds, which
            // leaves the window time to go.
            Assert.That(front != null && front.UIIsClose());
            _stage.Run(0.6f);
            Assert.That(UIManager.Instance.GetUICount(), Is.EqualTo(open - 1));
        }
        Assert.That(_stage.All<UIMessageBoxExLogic>(), Is.Empty);
    }

    [Test]
    public void EscapeClosesNothingBehindAWindowThatMustBeAnswered()
    {
        Start();
        Windows.Setting().Open();
        Windows.LevelUp(1, 2).Open();
        _stage.Run(0.6f);
        // The settings alone would close on Escape, but the level-up window has to be answered; so
        // the key brings up the question about leaving instead.
        _stage.Press(Key.Escape);
        _stage.Run(0.6f);

        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Is.EqualTo(Texts.Get("window.leave.text")));
        Assert.That(UIManager.Instance.GetUICount(), Is.EqualTo(2));
    }

    [Test]
    public void AQuestionClosesBeforeTheTimersRun()
    {
        // Init.Start has not run yet, so the box opens and is cancelled before the game has
        // started. It must not linger into the started game.
        OrvikBase.Instance.exitGame();
        _stage.Run(0.6f);
        _stage.Click("CancleBtn");
        Start();

        Assert.That(_stage.All<UIMessageBoxExLogic>(), Is.Empty);
    }

    [TestCase("OKBtn")]
    [TestCase("UIMessageBoxEx/CloseBtn")]
    public void ASecondGameEndsWithItsBox(string button)
    {
        AlreadyOpen.Show();
        _stage.Run(0.6f);
        _stage.Click(button);
        _stage.Run(0.1f);

        Assert.That(_stage.IsOver);
    }

    [Test]
    public void AHealthyStartAndAClosedBoxLogNoWarning()
    {
        Start();
        UIMessageBoxExLogic.Create("All is well.", MessageExType.Ok);
        _stage.Run(0.6f);
        _stage.Click("OKBtn");
        // Runs on after the click, so that warnings during the closing of the box are caught too.
        _stage.Run(1.5f);

        Assert.That(_complaints, Is.Empty);
    }

    /// <summary>Each game has a log of its own, so this is needed again after a restart.</summary>
    private void ListenToLog() => Log.Written.Listen(line =>
    {
        _log.Add(line.Text);
        if (line.Severity != "Info")
            _complaints.Add(line.Text);
    });

    private void Start()
    {
        // Errors of hooks end the test here, since the stage throws them. The four seconds have to
        // suffice for reaching the island, which the callers rely on.
        Init.Start();
        _stage.Run(4);
    }

    /// <summary>The stage throws the errors of hooks, while a player's game goes on after them. This goes on too.</summary>
    private void RunThroughErrors(float seconds)
    {
        const float Frame = 1 / 60f;
        for (float left = seconds; left > 0; left -= Frame)
        {
            // Failed assertions pass the filter below and still end the test; other errors are
            // noted in _log, and the next frame runs.
            try
            {
                _stage.Frame();
            }
            catch (Exception error) when (error is not AssertionException)
            {
                _log.Add(error.Message);
            }
        }
    }
}
