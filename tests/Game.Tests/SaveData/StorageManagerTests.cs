/*
 * Tests how StorageManager uploads, compares, restores and deletes the copy of an island, against
 * a SaveServer on the same machine. Before each test a new stage and server are set up, with a
 * signed-out player of level 8 who has 500 coins. A test then signs in, sends an event or clicks a
 * button, and calls Exchange so that the requests and what follows from them can finish.
 * Afterwards it checks what the server was asked, what it holds, and what the player sees. The
 * teardown searches the logs and the clipboard for the account's id after every test.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

/// <summary>Copies of the island, kept on a server and brought back.</summary>
public sealed class StorageManagerTests
{
    /// <summary>
    /// End searches for its first seven characters only, so an id that was written in shortened
    /// form would be noticed too.
    /// </summary>
    private const string Account = "f00dcafe5eaf00d5";

    private Stage _stage = null!;
    private SaveServer _server = null!;

    /// <summary>
    /// Asks for the instance on every use instead of keeping it, because several tests restart the
    /// game and then go on reading.
    /// </summary>
    private static DataUser User => DataUser.Instance;

    private static StorageManager Storage => StorageManager.Instance;

    /// <summary>
    /// The server comes before the settings file, because its address contains a port that is only
    /// chosen when it starts. The records are loaded before the level and the coins are set, as
    /// both are written into the loaded profile.
    /// </summary>
    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _server = new SaveServer();
        File.WriteAllText(Path.Combine(App.DataFolder, Settings.FileName), $$"""{"SaveServer":"{{_server.Address}}"}""");
        LOG.RegLogHander(isSaveLog: true);
        PlayerStage.Load();
        SetLevel(8);
        // The tests that need two different islands add 1000 to this, so 500 marks the copy and
        // 1500 the island on the device.
        User.dataUserSave.coin = 500;
        User.Save();
    }

    [TearDown]
    public void End()
    {
        // The account's id is the only key to the copy: it stands in the player's records and nowhere else.
        _stage.Run(1.1f);
        NativeMethod.GotoEmail();
        // Reads the logs in shared mode, because the game is still running and may hold them open.
        string[] written = [.. Directory.GetFiles(Path.Combine(App.DataFolder, "Log")).Select(ReadShared), _stage.Backend.Clipboard];
        // More than two entries means the clipboard and at least two log files, so the search
        // cannot pass merely because nothing was logged.
        Assert.That(written, Has.Length.GreaterThan(2).And.None.Contains(Account[..7]));
        _stage.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// The numbers are the player's level, the level of the copy as far as the game knows, the
    /// level of the copy on the server, and the switch; then come the expected requests and the
    /// level known afterwards. With 8, 0 and 7 the game knows nothing, asks, finds 7 below 8 and
    /// uploads, so it knows 8. With 8, 0 and 12 it stops after asking and remembers 12.
    /// </summary>
    [TestCase(5, 0, 0, 1, "", 0, TestName = "no copy below level 6")]
    [TestCase(6, 6, 6, 1, "uoload", 6, TestName = "a copy of the same level is replaced")]
    [TestCase(8, 9, 9, 1, "", 9, TestName = "one of a higher level is not")]
    [TestCase(8, 0, 12, 1, "getmeta", 12, TestName = "it asks what it does not know")]
    [TestCase(8, 0, 7, 1, "getmeta uoload", 8, TestName = "it asks and finds an older one")]
    [TestCase(8, 0, 0, 1, "getmeta uoload", 8, TestName = "the first copy")]
    [TestCase(8, 8, 8, 0, "", 8, TestName = "switched off")]
    public void ACopyIsSentByItself(int level, int known, int copied, int isOn, string asked, int knownAfter)
    {
        SetLevel(level);
        SignIn();
        User.SetSaveLevel(known);
        // Without the account's file the server answers getmeta with its code for no copy. The
        // figures alone would not do, since it looks for the file first.
        if (copied > 0)
        {
            _server.Put("copies/" + Account, "{}");
            _server.Put($"copies/{Account}.figures", $$"""{"level":"{{copied}}"}""");
        }
        // The switch carries the same name as the storage type sent next; with 0 that event must
        // cause no request.
        EventDefine.CLOUD_SAVE_SWITCH.Send($$"""[{"Name":"FogCleared","Switch":{{isOn}}}]""");

        EventDefine.STORE_USER_DATA.Send(StorageType.FogCleared);
        Exchange();
        // Joining the requests checks their order as well as their number.
        Assert.That((string.Join(' ', _server.Asked), User.GetSaveLevel()), Is.EqualTo((asked, knownAfter)));
    }

    [Test]
    public void TheFirstLoginMakesTheFirstCopy()
    {
        // Added right before the login with no frame in between, so the upload has to include
        // changes that are not yet written.
        DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A1" });
        User.SetFacebookUserId(Account);
        Exchange();

        // A copy is a map from record names to texts, and each text is the JSON of one record.
        var copy = Json.Read<Dictionary<string, string>>(_server.CopyOf(Account));
        Assert.That(copy[DataMap.DataMapSaveName], Does.Contain("A1"), "a piece that waited to be written");
        // The record of DataStorage, with its marks for pending uploads and restores, belongs to
        // this device and stays out of the copy.
        Assert.That(copy.Keys, Does.Contain(DataUser.DataUserSaveName).And.Contain(DataSetting.SaveName).And.Not.Contain(DataStorage.SaveName));
        Assert.That(DataStorage.Instance.GetWaitingResumeStorage(), Is.False);
    }

    [Test]
    public void TheIslandComesBackWithNothingOfTheNewerOne()
    {
        // The copy gets A1 and 500 coins; the island then moves on to A2 and 1500 coins, so either
        // one can be recognised later.
        DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A1" });
        User.SetFacebookUserId(Account);
        Exchange();
        User.UpdateCoin(1000, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A2" });

        // The second login finds a copy on the server, and so opens the window that compares the
        // two islands.
        User.SetFacebookUserId(Account);
        Exchange();
        Assert.That((_stage.Text("Local/coin/Text"), _stage.Text("remote/coin/Text"), _stage.Text("remote/Level/Level")), Is.EqualTo(("1500", "500", "8")));
        _stage.Click("RemoteBtn");
        _stage.Run(1);
        _stage.Click("OverrideBtn");
        // The limit of 200 frames turns a restore that never ends into a failed assertion instead
        // of an endless loop.
        for (int i = 0; i < 200 && !_stage.IsOver; i++)
        {
            // The island changes in every frame until the game is over.
            DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A3" });
            WebRequest.WaitForAll();
            _stage.Frame();
        }
        Assert.That(_stage.IsOver);
        Assert.That(ReadShared(SaveCopy.ReplacedPath), Does.Contain("A2"), "the island that was replaced");

        _stage.Restart(isKilled: false, TimeSpan.Zero);
        // Exactly one piece, A1, may be there. An A2 or A3 would mean that the island in play had
        // written over the restored records.
        Assert.That((User.dataUserSave.coin, DataMap.Instance.GetDataMap().pieces.Values.Select(piece => piece.obid)), Is.EqualTo((500, new[] { "A1" })));
        Assert.That(DataStorage.Instance.GetWaitingResumeStorage(), Is.False);
    }

    /// <summary>
    /// The copy is uploaded while the server still behaves, and only then does its mood change, so
    /// the restore fails on the way back. Null stands for a server that has stopped.
    /// </summary>
    [TestCase(SaveServer.Mood.Refuses)]
    [TestCase(SaveServer.Mood.TalksNonsense)]
    [TestCase(SaveServer.Mood.SendsHalf)]
    [TestCase(null, TestName = "gone")]
    public void WhenTheCopyDoesNotComeTheIslandStays(SaveServer.Mood? mood)
    {
        User.SetFacebookUserId(Account);
        Exchange();
        User.UpdateCoin(1000, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        if (mood is { } answers)
            _server.Answers = answers;
        else
            _server.GoAway();
        ExpectNoCopy();
    }

    /// <summary>
    /// From top to bottom: no profile at all, a profile that is null, one cut off in the middle,
    /// and a readable profile beside a torn island. The last shows that a good profile alone does
    /// not make a copy acceptable.
    /// </summary>
    [TestCase("{}", TestName = "nobody's island")]
    [TestCase("""{"DataUserSave":null}""")]
    [TestCase("""{"DataUserSave":"{\"version\":9,\"coin\":"}""", TestName = "a torn profile")]
    [TestCase("""{"DataUserSave":"{}","DataMapSave":"{\"pieces\":{\"1\":"}""", TestName = "a torn island")]
    public void ACopyThatNobodyCouldPlayIsNotTaken(string copy)
    {
        // Signs in without the login's exchange, so the copy placed by hand below is the only one
        // the server ever has.
        SignIn();
        User.UpdateCoin(1000, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _server.Put("copies/" + Account, copy);
        ExpectNoCopy();
    }

    [Test]
    public void ACopyThatTheServerRefusesIsNotThere()
    {
        SignIn();
        _server.Answers = SaveServer.Mood.Refuses;
        Storage.ForceStoreUserData();
        Exchange();
        // The upload stays pending and the known level stays 0; a refused copy must not pass for
        // one that exists.
        Assert.That((DataStorage.Instance.GetWaitingUploadStorage(), User.GetSaveLevel()), Is.EqualTo((true, 0)));
        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Is.EqualTo(Texts.Get("window.cloud.data.fail.desc")));
    }

    /// <summary>
    /// In this mood the server stores the file but answers with an empty text. That has to count as
    /// success: the wait ends, and level 8 is known.
    /// </summary>
    [Test]
    public void ACopyThatTheServerTakesWithoutAWordIsThere()
    {
        SignIn();
        _server.Answers = SaveServer.Mood.IsSilent;
        Storage.ForceStoreUserData();
        Exchange();
        Assert.That((DataStorage.Instance.GetWaitingUploadStorage(), User.GetSaveLevel()), Is.EqualTo((false, 8)));
    }

    [Test]
    public void WhoKeepsThisIslandReplacesTheCopy()
    {
        User.SetFacebookUserId(Account);
        Exchange();
        User.UpdateCoin(1000, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        User.SetFacebookUserId(Account);
        Exchange();

        // Cancelling the confirmation leaves the choice open, so the level-up that follows must
        // not upload anything.
        _stage.Click("LocalBtn");
        _stage.Run(1);
        _stage.Click("CancelBtn");
        _stage.Run(1);
        EventDefine.STORE_USER_DATA.Send(StorageType.LevelUp);
        Exchange();
        // The one upload is that of the first login.
        Assert.That(_server.Asked, Has.Exactly(1).EqualTo("uoload"), "nothing is sent before he has chosen");

        _stage.Click("LocalBtn");
        _stage.Run(1);
        _stage.Click("OverrideBtn");
        Exchange();
        // Unpacks two layers: the copy gives the profile as a text, and that text is parsed again
        // to reach the coins.
        Assert.That(Json.Read<DataUserSave>(Json.Read<Dictionary<string, string>>(_server.CopyOf(Account))[DataUser.DataUserSaveName]).coin, Is.EqualTo(1500));
        Assert.That(UIManager.Instance.GetUICount(), Is.Zero);
    }

    [Test]
    public void WhoKeepsThisIslandHasChosenEvenIfNothingIsSent()
    {
        SignIn();
        // With this switch off the confirmed choice leads to no upload, yet the pending restore
        // has to end all the same.
        EventDefine.CLOUD_SAVE_SWITCH.Send("""[{"Name":"Force","Switch":0}]""");
        DataStorage.Instance.SetWaitingResumeStorage(true, false);
        Windows.StorageConfirm(UIStorageConfirmLogic.Local).Open();
        _stage.Run(1);
        _stage.Click("OverrideBtn");

        Assert.That(DataStorage.Instance.GetWaitingResumeStorage(), Is.False);
    }

    /// <summary>
    /// After a normal answer the copy and the account's id are gone and the window is closed. After
    /// a refusal the copy, the id and the window all remain, so the player can try again.
    /// </summary>
    [TestCase(SaveServer.Mood.Fine, "", "", 0)]
    [TestCase(SaveServer.Mood.Refuses, Account, "{}", 1)]
    public void DeletingTheCopyLeavesTheIsland(SaveServer.Mood mood, string account, string copy, int windows)
    {
        SignIn();
        _server.Put("copies/" + Account, "{}");
        _server.Answers = mood;
        DataStorage.Instance.SetWaitingResumeStorage(true, false);
        UIConfirmDeleteAccountLogic.Create();
        _stage.Run(1);
        _stage.Click("YesBtn");
        Exchange();

        // Single also demands that deleting takes exactly one request.
        Assert.That((_server.Asked.Single(), _server.CopyOf(Account), User.GetFacebookUserId()), Is.EqualTo(("delete", copy, account)));
        // The coins stay in both cases. The pending restore ends only with a successful deletion,
        // which is the case that leaves no window.
        Assert.That((User.dataUserSave.coin, DataStorage.Instance.GetWaitingResumeStorage()), Is.EqualTo((500, windows > 0)));
        Assert.That((_stage.All<UIConfirmDeleteAccountLogic>().Count, _stage.All<UIWaitLoadingLogic>().Count), Is.EqualTo((windows, 0)));
    }

    [Test]
    public void WhoeverClosesTheWindowIsSignedOutAllTheSame()
    {
        SignIn();
        _server.Put("copies/" + Account, "{}");
        UIConfirmDeleteAccountLogic window = UIConfirmDeleteAccountLogic.Create();
        _stage.Run(1);
        _stage.Click("YesBtn");
        // Destroyed after the click and before the answer is handled, so signing out and removing
        // the waiting sign cannot depend on the window still being there.
        window.Host.Destroy();
        Exchange();

        Assert.That((_server.CopyOf(Account), User.GetFacebookUserId(), _stage.All<UIWaitLoadingLogic>().Count), Is.EqualTo(("", "", 0)));
    }

    [Test]
    public void TheGameRestartsOnceTheRecordsAreAsInTheCopy()
    {
        // Writes a copy in which every record is an empty object, then runs the restore by itself,
        // without the server.
        SaveCopy.Write(SaveCopy.Path, new OrderedDictionary<string, string>(Storage.GetDataClasss().Select(name => KeyValuePair.Create(name, "{}"))));
        Routine.Run(GameSaveData.Instance.ResumeUserData(Storage.GetDataClasss()));
        _stage.Run(0.5f);
        Assert.That(_stage.IsOver, Is.False);

        // Brings the copy and the records into agreement one by one. The game had to go on before
        // that and has to end within the next half second.
        foreach (string name in Storage.GetDataClasss())
            SaveCopy.Set(name, GameSaveData.Instance.GetData(name));
        _stage.Run(0.5f);
        Assert.That(_stage.IsOver);
        _stage.Restart(isKilled: false, TimeSpan.Zero);
    }

    [Test]
    public void TheCloudButtonOnlyComparesWhileARestoreIsPending()
    {
        SignIn();
        _server.Put("copies/" + Account, "{}");
        _server.Put($"copies/{Account}.figures", """{"level":"30"}""");
        Windows.Frame().Open();
        _stage.Run(1);
        // An upload and a restore are pending at once. The restore takes precedence: the button
        // may only ask for the figures, because an upload would overwrite the copy before the
        // player has chosen.
        DataStorage.Instance.SetWaitingUploadStorage(true, true);
        DataStorage.Instance.SetWaitingResumeStorage(true, true);
        _stage.Run(1);
        _stage.Click("StorageNormalBtn");
        Exchange();

        Assert.That(_server.Asked, Is.EqualTo(["getmeta"]));
        Assert.That(_stage.Text("remote/Level/Level"), Is.EqualTo("30"));
    }

    [Test]
    public void TheCopyHasTheTilesThatChangedInItsFrame()
    {
        SignIn();
        // No frame runs between the new tile and the upload, so the tile is in the copy only if
        // open changes are collected first.
        DataMapFull.Instance.AddTileByGrassIndex(4321);
        Storage.ForceStoreUserData();
        Exchange();

        Assert.That(Json.Read<Dictionary<string, string>>(_server.CopyOf(Account))[DataMapFull.SaveName], Does.Contain("4321"));
    }

    [Test]
    public void ARestoreRestartsEvenIfItsFileCannotBeMoved()
    {
        User.SetFacebookUserId(Account);
        Exchange();
        // The file has to go first, because a folder cannot be created under the name of an
        // existing file. The folder then makes moving the downloaded copy there fail.
        File.Delete(SaveCopy.Path);
        Directory.CreateDirectory(SaveCopy.Path);
        Storage.ResumeUserData();
        for (int i = 0; i < 200 && !_stage.IsOver; i++)
        {
            WebRequest.WaitForAll();
            _stage.Frame();
        }

        Assert.That(_stage.IsOver);
        _stage.Restart(isKilled: false, TimeSpan.Zero);
    }

    [Test]
    public void AFreshStartRestartsEvenIfAFileCannotBeDeleted()
    {
        // A folder in the place of a file makes deleting that file fail; the fresh start must
        // still end the game in the next frame.
        Directory.CreateDirectory(SaveCopy.ArrivingPath);
        Storage.DeleteUserData();
        _stage.Frame();

        Assert.That(_stage.IsOver);
        _stage.Restart(isKilled: false, TimeSpan.Zero);
    }

    /// <summary>
    /// 77 coins mean that the test save was loaded, 500 that nothing changed. The last value is
    /// what remains of a preference the save does not contain: a typed name clears it, while the
    /// save named in the settings keeps it.
    /// </summary>
    [TestCase("nutmeg", 77, "", TestName = "a named test save replaces everything")]
    [TestCase("", 77, "kept", TestName = "that of the settings leaves what it lacks")]
    [TestCase("x/../nutmeg", 500, "kept", TestName = "a path is no name")]
    [TestCase("nobody", 500, "kept", TestName = "there is no such test save")]
    [TestCase("torn", 500, "kept", TestName = "a test save that nobody could play")]
    public void ATestSaveIsLoaded(string typed, int coins, string other)
    {
        SignIn();
        Preferences.Set("other", "kept");
        Settings.Set(nameof(Settings.TestSave), "fb_usual");
        Settings.Set(nameof(Settings.TestAccount), "tester");
        // The save names an owner of its own, which lets the end of the test show that the account
        // from the settings takes its place.
        const string Save = """{"DataUserSave":"{\"version\":9,\"coin\":77,\"facebookUserId\":\"owner\"}"}""";
        // The plain nutmeg gives x/../nutmeg a real target, so that case fails if the typed text
        // is ever followed as a path.
        foreach ((string name, string text) in new[] { ("fb_nutmeg", Save), ("fb_usual", Save), ("nutmeg", Save), ("fb_torn", """{"DataUserSave":"{"}""") })
            File.WriteAllText(Path.Combine(App.DataFolder, name + ".bin.bytes"), text);
        Pelmor.Assets.Instance.searchPaths.Add(App.DataFolder);
        Pelmor.Assets.Instance.development = true;
        Pelmor.Assets.Instance.assetLoader = (path, _) => new Pelmor.TextAsset(File.ReadAllBytes(path));

        Storage.LoadTestSave(typed);
        _stage.Frame();
        // Only a save that was loaded ends the game and locks the records; a rejected one leaves
        // the player in the running game.
        Assert.That((_stage.IsOver, GameSaveData.Instance.IsLocked), Is.EqualTo((coins == 77, coins == 77)));

        _stage.Restart(isKilled: false, TimeSpan.Zero);
        Assert.That((User.dataUserSave.coin, Preferences.Get("other")), Is.EqualTo((coins, other)));
        Assert.That(User.GetFacebookUserId(), Is.EqualTo(coins == 77 ? "tester" : Account));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void TheTestCopyIsWrittenAndNotSent(bool hasAccount)
    {
        if (hasAccount)
            SignIn();
        Storage.ForceStoreUserTestData();
        Exchange();
        // The copy is on the disk with the profile in it, and the server was not asked for
        // anything.
        Assert.That((SaveCopy.Read(SaveCopy.Path)?.ContainsKey(DataUser.DataUserSaveName), _server.Asked.Count), Is.EqualTo((true, 0)));
        Assert.That(DataStorage.Instance.GetWaitingUploadStorage(), Is.EqualTo(hasAccount), "without an account nothing would ever end the wait");
    }

    [Test]
    public void TheSupportKeepsAnIslandUnderItsAccount() => Assert.That(StorageManager.GetUserDataPath(Account), Is.EqualTo($"user_game_data/fb_{Account}.bin"));

    private static string ReadShared(string path)
    {
        // Allows others to go on writing, since the game may have the file open; a plain read
        // would not share it with a writer.
        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    private static void SetLevel(int level)
    {
        // Adds up the experience of all levels below the wanted one, plus 1 to be just inside it:
        // level 8 takes seven rows, level 1 none and so an experience of 1. SetLevelData then
        // works out the level from that. Nothing is saved here.
        User.dataUserSave.exp = LevelManager.Instance.levelConfig.Take(level - 1).Sum(row => row.exp) + 1;
        LevelManager.Instance.SetLevelData();
    }

    /// <summary>As if the choice between two islands were over.</summary>
    private static void SignIn()
    {
        // Written straight into the profile, because SetFacebookUserId would start an exchange
        // with the server and might upload or open the comparison.
        User.dataUserSave.facebookUserId = Account;
        User.Save();
    }

    /// <summary>Tries to bring the island back: the player reads a sentence, and everything is as before.</summary>
    private void ExpectNoCopy()
    {
        // The caller must be signed in and have brought the coins to 1500, which is checked below.
        // The restore has to be under way at once and over after the exchange, so a failure cannot
        // leave the game waiting.
        Storage.ResumeUserData();
        Assert.That(Storage.IsResumeing());
        Exchange();
        Assert.That(Storage.IsResumeing(), Is.False);
        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Is.EqualTo(Texts.Get("window.cloud.data.fail.desc")));
        Assert.That((_stage.IsOver, GameSaveData.Instance.IsLocked, User.dataUserSave.coin), Is.EqualTo((false, false, 1500)));
        Assert.That(DataStorage.Instance.GetWaitingResumeStorage(), "the player may try again");
        Assert.That(File.Exists(SaveCopy.ReplacedPath), Is.False);
    }

    /// <summary>Lets the server answer, and answer what follows from that.</summary>
    private void Exchange()
    {
        // One round finishes the open requests and gives the game half a second to handle the
        // answers and send new ones. Asking for the figures and then uploading takes two rounds;
        // four leave room for longer chains.
        for (int i = 0; i < 4; i++)
        {
            WebRequest.WaitForAll();
            _stage.Run(0.5f);
        }
    }
}
