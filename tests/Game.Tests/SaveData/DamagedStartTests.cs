/*
 * Starts the whole game from saves that are damaged, locked, missing or fatal to the start, and
 * checks what the player keeps and is told. Begin leaves two states behind, a good copy with 12
 * coins and a newer save with 20, so the number of coins after a start shows which of them was
 * used. A test stops the game with Stage.Restart, spoils the stored records while nothing runs,
 * and starts again; StartWith does this for a single member. StartAndDie makes the start itself
 * fail, and Told reads the message box.
 */
using System.Text.Json.Nodes;
using CorvellGame;
using Engine;
using Engine.Assets;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.SaveData;

/// <summary>The whole game starts from a save that is not as it was left. The good copy knows of 12 coins, the newest save of 20.</summary>
public sealed class DamagedStartTests
{
    private BoardStage _game = null!;

    /// <summary>
    /// Tells the saves apart: 20 is the newest one, 12 the good copy and 0 a new island.
    /// </summary>
    private static int Coins => DataUser.Instance.dataUserSave.coin;

    /// <summary>
    /// Empty when no message box is open, so a test can also check that the player was told
    /// nothing.
    /// </summary>
    private string Told => _game.Stage.All<UIMessageBoxExLogic>().Count == 0 ? "" : _game.Stage.Text("UIMessageBoxEx/Content");

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        // These tests run through many seconds of play, and fewer frames for each second keep them
        // short.
        _game.Stage.FramesPerSecond = 15;
        // Five different pieces, a number on which the checks below rely.
        LayOut(("A1", 25, 9), ("OB3_A", 27, 9), ("PR_C4", 29, 9), ("Boost_WR", 25, 11), ("AM", 27, 11));
        DataUser.Instance.UpdateCoin(12, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        // The order matters. This restart turns the state with 12 coins into the good copy, and
        // the 8 coins added after it exist only in the newest save.
        _game.Restart(isKilled: false);
        DataUser.Instance.UpdateCoin(8, onlyData: false, Define.CurrencyChangeType.UNKNOW);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void FilesThatAreHeldByAnotherProgramAreLeftAlone()
    {
        _game.Stage.Restart();
        string[] files = Directory.GetFiles(App.DataFolder, "preferences.*");
        byte[][] before = [.. files.Select(File.ReadAllBytes)];
        // FileShare.None keeps everyone else from opening the files, as another program might.
        List<FileStream> held = [.. files.Select(file => File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None))];
        Init.Start();
        _game.Stage.Run(5);
        // The files are released before the message is checked. The game has given up on them by
        // then and must not touch them, although it could.
        held.ForEach(file => file.Dispose());
        _game.Stage.Run(12);
        Assert.That(Told, Does.Contain("cannot be opened"));
        // A value set while the save could not be read must not reach the files, for it would
        // replace the player's island with an almost empty one. The bytes are compared below.
        Preferences.Set("anything", "new");
        _game.Stage.Click("OKBtn");
        _game.Stage.Run(1);
        Assert.That(_game.Stage.IsOver);
        Assert.That(files.Select(File.ReadAllBytes), Is.EqualTo(before));

        _game.Restart(isKilled: false);
        // Nothing was lost: the next start finds the newest save and has nothing to report.
        Assert.That((Coins, Told), Is.EqualTo((20, "")));
    }

    [Test]
    public void AFileThatIsHeldForAMomentIsWaitedFor()
    {
        _game.Stage.Restart();
        // Only one file is held, and for just one second. The game must keep trying and must not
        // fall back or complain.
        using (File.Open(Path.Combine(App.DataFolder, "preferences.1"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Init.Start();
            _game.Stage.Run(1);
        }
        _game.Stage.Run(6);
        Assert.That((Coins, Island.Pieces.Count(), Told), Is.EqualTo((20, 5, "")));
    }

    [Test]
    public void DamagedFilesAreSetAsideBeforeANewIslandBegins()
    {
        _game.Stage.Restart();
        // With every file spoiled, the good copy is gone too, and only a new island is possible.
        foreach (string file in Directory.GetFiles(App.DataFolder, "preferences.*"))
            File.WriteAllText(file, "what is left");
        _game.Arrive();
        Assert.That(Told, Does.Contain("not all of it"));
        // All four files are kept under another name with their contents unchanged.
        Assert.That(Directory.GetFiles(App.DataFolder, "*.damaged").Select(File.ReadAllText), Is.EqualTo(Enumerable.Repeat("what is left", 4)));
    }

    /// <summary>
    /// Each case spoils one member of one record. Coins stay at 20 unless "coin" itself is the
    /// damaged value, in which case the 12 of the good copy take its place. The five pieces are
    /// there in every case.
    /// </summary>
    [TestCase(DataUser.DataUserSaveName, "gameCameraPos", """{"x":"NaN","y":0,"z":0}""", 20)]
    [TestCase(DataUser.DataUserSaveName, "coin", "-1", 12)]
    [TestCase(DataMap.DataMapSaveName, "pieces", "null", 20)]
    [TestCase(DataShip.SaveName, "shipList", "null", 20, TestName = "ships may have come since the good copy, which has none")]
    [TestCase(DataCollection.DataSaveName, "building", "[null]", 20)]
    public void OnlyTheDamagedValueComesFromTheGoodCopy(string name, string member, string value, int coins)
    {
        StartWith(name, record => record[member] = JsonNode.Parse(value));
        Assert.That((Coins, Island.Pieces.Count()), Is.EqualTo((coins, 5)));
        Assert.That(Told, Does.Contain("last clean copy"));
    }

    /// <summary>
    /// Half of a surrogate pair is valid as a JSON escape but is no character. It stands once in a
    /// value and once in a name, and either way just one piece or entry may be replaced.
    /// </summary>
    [TestCase(DataMap.DataMapSaveName, "\"A1\"", "\"A\\ud800\"", TestName = "half a letter in a value")]
    [TestCase(DataCollection.DataSaveName, "\"obid\":\"A1\"", "\"ob\\udc00id\":\"A1\"", TestName = "half a letter in a member's name")]
    public void HalfALetterCostsOnlyItsValue(string name, string old, string damaged)
    {
        _game.Stage.Restart();
        string record = Preferences.Get(name);
        Preferences.Set(name, record.Replace(old, damaged, StringComparison.Ordinal));
        // Makes sure that the text to be damaged was found; otherwise the test would pass with a
        // sound save.
        Assert.That(Preferences.Get(name), Is.Not.EqualTo(record));
        _game.Arrive();
        Assert.That((Coins, Island.Pieces.Count(piece => piece.obid == "A1"), Island.Pieces.Count()), Is.EqualTo((20, 1, 5)));
        Assert.That(Told, Does.Contain("last clean copy"));
    }

    [Test]
    public void ARecordWithADoubledNameComesFromTheGoodCopy()
    {
        _game.Stage.Restart();
        string record = Preferences.Get(DataUser.DataUserSaveName);
        // With "coin" present as both 20 and 30 there is no telling which is right, so the whole
        // record is taken from the good copy, and neither number survives.
        Preferences.Set(DataUser.DataUserSaveName, record.Replace("\"coin\":20", "\"coin\":20,\"coin\":30", StringComparison.Ordinal));
        Assert.That(Preferences.Get(DataUser.DataUserSaveName), Is.Not.EqualTo(record));
        _game.Arrive();
        Assert.That(Coins, Is.EqualTo(12));
        Assert.That(Told, Does.Contain("last clean copy"));
    }

    [Test]
    public void AMissingRecordComesFromTheGoodCopy()
    {
        _game.Stage.Restart();
        Preferences.Delete(DataUser.DataUserSaveName);
        _game.Arrive();
        Assert.That(Coins, Is.EqualTo(12));
        Assert.That(Told, Does.Contain("last clean copy"));
    }

    [Test]
    public void ANullThatOldRecordsHoldIsNoDamage()
    {
        // Both members may be null in a sound save, so no message may appear.
        StartWith(DataMap.DataMapSaveName, record => record["invalidPieceDic"] = record["lootList"] = null);
        Assert.That((Island.Pieces.Count(), Told), Is.EqualTo((5, "")));
    }

    [TestCase(true, TestName = "a deleted island stays deleted")]
    [TestCase(false, TestName = "a downloaded island takes nothing from the one before")]
    public void TheGoodCopyIsNotMixedIntoAnotherIsland(bool isDeleted)
    {
        if (isDeleted)
            GameSaveData.Instance.DeleteAndLock(kept: []);
        else
            GameSaveData.Instance.ReplaceAndLock([new(DataUser.DataUserSaveName, """{"version":9}""")]);
        _game.Restart(isKilled: true);
        Assert.That((Coins, Told), Is.EqualTo((0, "")));
    }

    [Test]
    public void NewPiecesNeverTakeTheNumberOfASavedOne()
    {
        // Sets the counter just below the lowest number in use, so simply counting on would hit a
        // saved piece.
        StartWith(DataMap.DataMapSaveName, record => record["objectIndex"] = record["pieces"]?.AsObject().Min(piece => (int?)piece.Value?["objectIndex"]) - 1);
        Island.CreatePieceToMap(PieceFactory.CreateKnown("B1"), TileAt(26, 9));
        // Five saved pieces and the new one. If a number were used twice, one would have replaced
        // the other and only five would be left.
        Assert.That(DataMap.Instance.GetDataMap().pieces, Has.Count.EqualTo(6));
    }

    /// <summary>
    /// Each case writes a value far too high for the piece. Where a number is given, the piece must
    /// be brought back to exactly that; where null is given, any value from 1 to a million will do.
    /// </summary>
    [TestCase("OB3_A", "level", 3)]
    [TestCase("OB3_A", "cutTimes", 3)]
    [TestCase("A1", "level", 1)]
    [TestCase("Boost_WR", "level", 5)]
    [TestCase("AM", "level", null)]
    [TestCase("PR_C4", "curLimit", null)]
    [TestCase("PR_C4", "castTime", null)]
    [TestCase("Boost_WR", "delay", null)]
    public void APieceStaysWithinItsTables(string obid, string member, int? expected)
    {
        const int TooMuch = 900_000_000;
        StartWith(DataMap.DataMapSaveName, record => record["pieces"]?.AsObject().Single(piece => (string?)piece.Value?["obid"] == obid).Value?[member] = TooMuch);
        // Saves the piece again and reads the member from that record, so what is checked is the
        // value the running game holds.
        PieceSaveData shown = Island.Pieces.Single(piece => piece.obid == obid).data.Save(grassIndex: 0);
        Assert.That((int?)JsonNode.Parse(Json.Write(shown))?[member], expected is null ? Is.InRange(1, 1_000_000) : Is.EqualTo(expected));
    }

    /// <summary>
    /// Two failed starts in a row make the third one use the good copy. If that works, the save was
    /// at fault and the player goes on with 12 coins. If it fails as well, the cause lies
    /// elsewhere, so the newest save with its 20 coins must still be there.
    /// </summary>
    [TestCase(true, 12, TestName = "a start that fails for its save falls back to the good copy")]
    [TestCase(false, 20, TestName = "a start that fails with the good copy too leaves the newest save as it was")]
    public void RestoringDies(bool isFaultOfSave, int coins)
    {
        _game.Stage.Restart();
        Assert.That(StartAndDie(), Is.False, "There is no game on half an island.");
        Assert.That(_game.Stage.IsOver);
        _game.Stage.Restart();
        StartAndDie();
        Assert.That(_game.Stage.IsOver);

        _game.Stage.Restart();
        if (!isFaultOfSave)
        {
            // The third failure, now with the good copy. The player is told to install the game
            // again.
            StartAndDie();
            Assert.That(Told, Does.Contain("install it again"));
            _game.Stage.Restart();
        }
        _game.Arrive();
        Assert.That((Coins, Island.Pieces.Count(), Told.Contains("last clean copy", StringComparison.Ordinal)), Is.EqualTo((coins, 5, isFaultOfSave)));
        // The choice lasts, and the message is not repeated.
        _game.Restart(isKilled: true);
        Assert.That((Coins, Told), Is.EqualTo((coins, "")));
    }

    [Test]
    public void AStartThatFailsOnlyOnceCostsNothing()
    {
        _game.Stage.Restart();
        // One failure is not enough to give up the newest save, so all 20 coins are there at the
        // next start.
        StartAndDie();
        _game.Restart(isKilled: false);
        Assert.That((Coins, Told), Is.EqualTo((20, "")));
    }

    [Test]
    public void DamageIsToldThoughTheGameEndedOnTheTitlePicture()
    {
        _game.Stage.Restart();
        Preferences.Delete(DataUser.DataUserSaveName);
        Init.Start();
        // Runs just until the damage has been found and stops there, before any message is shown.
        // The next start must make up for it.
        for (int frame = 0; frame < 100 && GameSaveData.Instance.Damaged.Count == 0; frame++)
            _game.Stage.Frame();
        Assert.That(Told, Is.Empty);
        _game.Restart(isKilled: false);
        Assert.That(Told, Does.Contain("last clean copy"));
    }

    /// <summary>
    /// A piece or entry that cannot be named cannot be looked up in the good copy either, so it is
    /// dropped, and the message says that not everything could be kept.
    /// </summary>
    [TestCase(DataCollection.DataSaveName, "sn", """[{"obid":""}]""")]
    [TestCase(DataMap.DataMapSaveName, "pieces", """{"900":{"obid":null}}""")]
    [TestCase(DataMap.DataMapSaveName, "pieces", """{"900\u0000":{"obid":"A1"}}""", TestName = "half a letter behind the number of a piece")]
    [TestCase(DataCollection.DataSaveName, "sn", """[{"isRewarded":true}]""")]
    public void AnItemWithoutANameIsToldOfOnce(string name, string member, string value)
    {
        StartWith(name, record => record[member] = JsonNode.Parse(value));
        Assert.That(Told, Does.Contain("not all of it"));
        // The mended save was stored, so the second start finds no damage.
        _game.Restart(isKilled: false);
        Assert.That(Told, Is.Empty);
    }

    /// <summary>The first order of the good copy has been delivered since, so the second has moved up.</summary>
    [TestCase("""[{"characterId":"B","uid":"b","startTime":0},null]""", "B b 0", TestName = "a lost order does not double the one that moved up")]
    [TestCase("""[{"characterId":"B","uid":null,"startTime":-1}]""", "B b 0", TestName = "an order is mended from itself")]
    [TestCase("""[{"characterId":"A","uid":"c","startTime":-1}]""", "A c 0", TestName = "a new order takes nothing from the delivered one")]
    public void ItemsOfAListMoveUp(string saved, string expected)
    {
        const string Good = """[{"characterId":"A","uid":"a","startTime":5},{"characterId":"B","uid":"b","startTime":0}]""";
        List<GameOrderData> orders = Json.Read<List<GameOrderData>>(RecordMender.Mend(typeof(List<GameOrderData>), saved, Good).Text);
        Assert.That(string.Join(", ", orders.Select(order => $"{order.characterId} {order.uid} {order.startTime}")), Is.EqualTo(expected));
    }

    [Test]
    public void AnIslandThatStandsWithAnErrorIsNoGoodCopy()
    {
        // Waits for nothing after the start, so the error comes before the island has proved
        // itself and replaced the good copy.
        _game.Restart(isKilled: false, andWaits: 0);
        Log.Error(new InvalidOperationException(), "A piece");
        // The stage throws logged errors again in the next frame. Catching this one here keeps it
        // from ending the test.
        Assert.Throws<InvalidOperationException>(_game.Stage.Frame);
        _game.Stage.Run(5);
        // A new good copy would hold 20 coins.
        Assert.That(Json.Read<DataUserSave>(Preferences.GetGood(DataUser.DataUserSaveName)).coin, Is.EqualTo(12));
    }

    private void StartWith(string name, Action<JsonNode> change)
    {
        // The record is changed between stopping and starting, when no running game could write
        // over it.
        _game.Stage.Restart();
        JsonNode record = JsonNode.Parse(Preferences.Get(name)) ?? throw new ArgumentException($"There is no record \"{name}\".", nameof(name));
        change(record);
        Preferences.Set(name, record.ToJsonString());
        _game.Arrive();
    }

    /// <summary>Starts a game in which restoring the pieces throws.</summary>
    /// <returns>Whether "game_start" was sent.</returns>
    private bool StartAndDie()
    {
        bool hasStarted = false;
        // The caller must have called Stage.Restart before; the listeners are added here, ahead of
        // Init.Start, so that they hear the whole start.
        EventDefine.GAME_START.Listen(() => hasStarted = true);
        // Half the island stands by then.
        EventDefine.PIECE_CREATED.Listen(piece =>
        {
            // "A1" is one of the five pieces laid out in Begin, so the exception always strikes
            // while the island is being restored.
            if (piece.obid == "A1")
                throw new InvalidDataException();
        });
        Init.Start();
        // Runs for at most 15 seconds of play and ends sooner if the game closes itself.
        for (int frame = 0; frame < 15 * _game.Stage.FramesPerSecond && !_game.Stage.IsOver; frame++)
        {
            try
            {
                _game.Stage.Frame();
            }
            catch (InvalidDataException)
            {
                // A player's game goes on after an error.
            }
        }
        return hasStarted;
    }
}
