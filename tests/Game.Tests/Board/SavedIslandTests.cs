/*
 * Changes the saved records of the home island, restarts the game and checks what comes back. Most
 * tests follow one path: LayOut makes pieces and their records, the test alters the records
 * through Records, and a restart loads them. Some restart in two steps, Stage.Restart and then
 * Arrive, so that a listener on the log hears what loading has to say. Pieces on the island and
 * records in the save are compared separately, because a record may be kept although its piece
 * cannot be shown.
 */
using CorvellGame;
using Engine;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>The island comes back from its record, whatever that looks like.</summary>
public sealed class SavedIslandTests
{
    private BoardStage _game = null!;

    /// <summary>
    /// Read from the current map at each use, so after a restart it shows the newly loaded records.
    /// They are the live objects: a change to one changes the save.
    /// </summary>
    private static IEnumerable<PieceSaveData> Records => DataMap.Instance.GetDataMap().pieces.Values;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// Breaks the records in several ways: two pieces on one tile, a tile number that does not
    /// exist, an unknown thing among the loot, a castle without a tile and a piece with an unknown
    /// name. No known record may be dropped, and no two may share an objectIndex.
    /// </summary>
    [TestCase(true, TestName = "with room for all of them")]
    [TestCase(false, TestName = "on an island with hardly any room")]
    public void PiecesWithoutATileOfTheirOwn(bool hasRoom)
    {
        LayOut(("PR_C1", 25, 9), ("PR_C2", 26, 9), ("A1", 27, 9));
        if (!hasRoom)
        {
            // After filling up, three tiles can be had: the old ones of PR_C2 and A1, and the one
            // cleared here. The two displaced pieces find a place, but the castle needs four tiles
            // and stays in the save.
            FillUp();
            PieceAt(28, 8).Tile.RemovePiece(destroy: true);
        }
        PieceSaveData Record(string obid) => Records.First(piece => piece.obid == obid);
        Record("PR_C2").grassIndex = Record("PR_C1").grassIndex;
        Record("A1").grassIndex = 5000;
        Record("PR_C1").loots = new OrderedDictionary<string, int> { ["Griffin"] = 1, ["Soft1"] = 1 };
        // Made from AMFake, yet the record is looked up as AM below.
        PieceSaveData castle = PieceFactory.CreateKnown("AMFake").Save(grassIndex: -1);
        castle.buildingIndexs = [0, 1];
        DataMap.Instance.UpdatePieces(0, castle);
        DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "Dragon7", grassIndex = TileAt(28, 8).GrassIndex });
        List<string?> before = [.. Records.Select(piece => piece.obid).Where(obid => obid != "Dragon7").Order()];
        var log = new List<string>();

        _game.Stage.Restart();
        Log.Written.Listen(line => log.Add(line.Text));
        _game.Arrive();

        Assert.That(Records.Select(piece => piece.obid).Order(), Is.EqualTo(before));
        Assert.That(Records.Select(piece => piece.objectIndex), Is.Unique);
        Assert.That(Record("AM").buildingIndexs, Is.EqualTo(new[] { 0, 1 }));
        Assert.That(DataMap.Instance.GetInvalidPieceDic().Values.Select(piece => piece.obid), Is.EqualTo(new[] { "Dragon7" }));
        foreach (string obid in new[] { "A1", "AM", "PR_C2", "Dragon7", "Griffin" })
            Assert.That(log, Has.Some.Contains(obid));
        // The castle waits in the save for four free tiles.
        Assert.That(Island.Pieces.Count(), Is.EqualTo(hasRoom ? before.Count : before.Count - 1));
    }

    /// <summary>
    /// Start times lie a day ahead, as if the clock had been set back since. Taken literally, the
    /// work would need another day; it must instead end after its own 60 seconds.
    /// </summary>
    [Test]
    public void WorkThatBeganTomorrowEndsToday()
    {
        LayOut(("A5", 25, 9), ("OB1_A", 27, 9), ("PR_C4", 29, 9));
        long tomorrow = Utils.GetTimeStamp() + 86400;
        // Each record gets only the start time that belongs to its kind of work, and 0 for the
        // others. The loot is emptied so that the last checks can tell that new loot came.
        foreach (PieceSaveData record in Records)
        {
            record.castTime = 60;
            record.loots = [];
            record.cutTimes = 1;
            record.isBuildingActive = false;
            record.startBuildingTime = record.obid == "A5" ? tomorrow : 0;
            record.lastActiveTime = record.obid == "OB1_A" ? tomorrow : 0;
            record.startCollectTime = record.obid == "PR_C4" ? tomorrow : 0;
        }
        DataMap.Instance.Save();
        // A cut takes only a few seconds.
        _game.Restart(isKilled: false, andWaits: 0.5f);
        Assert.That(GameManager.Instance.GetWorkerWithWorking(), Is.EqualTo(2));
        // One second more than castTime; the two seconds of play after it let the game notice.
        _game.Stage.Sleep(TimeSpan.FromSeconds(61));
        _game.Stage.Run(2);
        Assert.That(GameManager.Instance.GetWorkerWithWorking(), Is.Zero);
        Assert.That(((Building)PieceAt(25, 9).data).isBuildingActive);
        Assert.That(PieceAt(27, 9).data.loots, Is.Not.Empty);
        Assert.That(PieceAt(29, 9).data.loots, Is.Not.Empty);
    }

    /// <summary>
    /// Building the land a second time must neither move pieces nor double the badges. The drag at
    /// the end shows that the new board also reacts to the finger and still merges.
    /// </summary>
    [Test]
    public void AllIsAsBeforeWhenThePlayerComesBackFromAnotherIsland()
    {
        string[] Pieces() => [.. Island.Pieces.Select(piece => $"{piece.obid} {piece.Tile.GrassIndex}")];
        string[] before = Pieces();
        int badges = Island.Badges.Count;

        MapManager.Instance.CreateMainLand();
        _game.Stage.Run(3);

        Assert.That(Pieces(), Is.EqualTo(before));
        Assert.That(Island.Badges, Has.Count.EqualTo(badges));
        _game.Drag(25, 11, 27, 11);
        _game.Stage.Run(1);
        Assert.That(PieceAt(27, 11).obid, Is.EqualTo("NPC_A"));
    }

    /// <summary>
    /// Each record is known in part and odd in part, and each oddity must be logged exactly once.
    /// The pieces must stay usable, which the taps show.
    /// </summary>
    [Test]
    public void PiecesWithOddContents()
    {
        LayOut(("CH1_A", 25, 9), ("PR_C4", 27, 9), ("RC_A", 29, 9), ("OB1_A", 27, 11), ("A1", 25, 11));
        PieceSaveData Record(string obid) => Records.First(piece => piece.obid == obid);
        Record("CH1_A").loots = new OrderedDictionary<string, int> { ["Dragon7"] = 2, ["A1"] = 1 };
        Record("PR_C4").loots = [];
        Record("PR_C4").curLimit = -1;
        Record("RC_A").obid = "RC_ZZ";
        Record("OB1_A").cutTimes = 9;
        DataMap.Instance.Save();
        var log = new List<string>();

        _game.Stage.Restart();
        Log.Written.Listen(line => log.Add(line.Text));
        _game.Arrive();
        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.SupersetOf(new[] { "CH1_A", "PR_C4", "OB1_A", "A1" }));
        _game.Stage.Click("UIMessageBoxEx/OKBtn");
        _game.Stage.Run(1);
        foreach ((int x, int y) in new[] { (25, 9), (27, 9), (27, 11) })
        {
            _game.Tap(x, y);
            _game.Stage.Run(1);
            if (UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIChestsLogic) || UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UISKPacksLogic))
                _game.Stage.Click("OpenBtn");
            _game.Stage.Run(1);
        }
        // The chest is gone and has given only its A1, without the two unknown things. The other
        // A1 was there from the start, the bush is cut, and the dish with the unknown name never
        // came back.
        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EquivalentTo(new[] { "PR_C4", "A1", "A1" }));
        foreach (string obid in new[] { "Dragon7", "curLimit", "RC_ZZ", "OB1_A was beyond" })
            Assert.That(log.Where(line => line.Contains(obid, StringComparison.Ordinal)), Has.Exactly(1).Items, obid);
    }

    [Test]
    public void WhatNamesNoPieceIsPutAsideAndDoesNotBecomeAnother()
    {
        // Among the names is one level above the top of a building chain, which must not be
        // mistaken for the highest piece.
        string[] unknown = ["N3", "A20", $"B{ChainTops.OfBuilding(Define.BuildingType.B) + 1}", "PR_Z2", "OB3_Z", "Soft99", "RC_ZZ", "CH7_A"];
        LayOut([.. unknown.Select((_, i) => ("A1", 25 + (i % 4), 9 + (i / 4))), ("CH1_A", 25, 11)]);
        // Zip stops after the eight names, so the ninth record, the chest, keeps its own. This and
        // Last below rely on the records coming in the order in which they were laid out.
        foreach ((PieceSaveData record, string obid) in Records.Zip(unknown))
            record.obid = obid;
        Records.Last().loots = new OrderedDictionary<string, int> { ["N3"] = 1, ["A2"] = 1, ["A20"] = 1 };
        DataMap.Instance.Save();

        _game.Restart(isKilled: false);
        // Unknown names must not get in by a drop either: afterwards only the chest stands on the
        // island.
        GameManager.Instance.LooksDrop(TileAt(25, 9), unknown.ToDictionary(obid => obid, _ => 1));

        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EqualTo(new[] { "CH1_A" }));
        Assert.That(PieceAt(25, 11).data.loots.Keys, Is.EqualTo(new[] { "A2" }));
        Assert.That(DataMap.Instance.GetInvalidPieceDic().Values.Select(piece => piece.obid), Is.EquivalentTo(unknown));
    }

    /// <summary>
    /// The area is marked as cleared in the data alone, so nothing puts its big piece on the board.
    /// The restart must add it, once and at level 1, both on the island and in the save.
    /// </summary>
    [TestCase("Fog 4_1", "AM", TestName = "a lost castle comes back")]
    [TestCase("Fog 6_1", "MN_A", TestName = "a lost mine comes back open")]
    public void EachClearedAreaHasItsBigPiece(string areaId, string obid)
    {
        DataMap.Instance.UnlockArea(areaId);
        DataMap.Instance.ClearArea(areaId);
        _game.Restart(isKilled: false);
        Assert.That(Island.GetAllPiecesByObid(obid).Select(piece => piece.data.level), Is.EqualTo(new[] { 1 }));
        Assert.That(Records.Single(piece => piece.obid == obid).level, Is.EqualTo(1));
    }

    /// <summary>
    /// The friend is taken away only after the area has been unlocked. The restart must bring back
    /// exactly one, though no other piece is left.
    /// </summary>
    [Test]
    public void ALostCharacterComesBackEvenToAnEmptyIsland()
    {
        LayOut(("NPC_B", 25, 9));
        DataMap.Instance.UnlockArea("Fog 2_1");
        LayOut();
        _game.Restart(isKilled: false);
        Assert.That(Island.GetAllCharacter().Select(friend => friend.obid), Is.EqualTo(new[] { "NPC_B" }));
    }

    [Test]
    public void WhatLiesOnTheIslandIsCountedAtTheStart()
    {
        static int Worth(string obid) => PieceManager.Instance.GetPieceById(obid)?.spawnResources.Values.Sum() ?? 0;
        LayOut(("Soft2", 25, 9), ("Soft3", 26, 9), ("Mana1", 27, 9), ("Hard2", 28, 9), ("CH1_TR", 25, 10), ("CH1_A", 26, 10), ("Boost_CR1", 27, 10), ("Boost_CR1", 28, 10), ("Boost_WR2", 25, 11));
        Island.UnlockArea("Fog 2_1");
        // This one lies under thin fog. The expected coins are those of Soft2 and Soft3 alone, so
        // what fog covers must not be counted.
        PieceManager.Instance.CreatePieceById("Soft4", Island.grassList.First(tile => tile.FogStatus == TileFog.Thin && tile.Piece == null));

        _game.Restart(isKilled: false);

        GamingData.UserMapResourceData figures = GamingData.Instance.GetUserMapResourceData();
        Assert.That((figures.map_coins, figures.map_potion, figures.map_crystal), Is.EqualTo((Worth("Soft2") + Worth("Soft3"), Worth("Mana1"), Worth("Hard2"))));
        Assert.That(new[] { figures.map_rushChest, figures.map_magic, figures.map_worker }.Select(counts => string.Join(' ', counts)),
            Is.EqualTo(new[] { "[CH1_TR, 1]", "[Boost_CR1, 2]", "[Boost_WR2, 1]" }));
    }

    /// <summary>
    /// Records name their tile by this number. Were the tiles numbered differently, existing saves
    /// would put their pieces elsewhere, so two numbers are pinned here.
    /// </summary>
    [Test]
    public void SavedPiecesFindTheirTilesByNumber() =>
        Assert.That((TileAt(24, 14).GrassIndex, TileAt(31, 8).GrassIndex), Is.EqualTo((693, 876)));
}
