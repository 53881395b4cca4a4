/*
 * Checks that PieceFactory turns names into pieces of the right type and level, and that a piece
 * survives the way into a saved board and back. Begin starts a Stage and loads the type, piece and
 * reproduction tables that pieces draw on. The large test takes its names from the type table,
 * fills each piece with UseUp, saves it, restores it and compares the JSON of both.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Catalogue;

public sealed class PieceFactoryTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        PieceTypesManager.Instance.Init();
        PieceManager.Instance.LoadData();
        PiecesReproductionManager.Instance.Init();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Chests without a number count as level 1 and cannot be merged; an event prefix such as E1_
    /// stays in the name but does not disturb the level.
    /// </summary>
    [TestCase("SN_CH_A_Rich", "SN_CH_A_Rich", 1, false)]
    [TestCase("CH_Free", "CH_Free", 1, false)]
    [TestCase("CH_NPC", "CH_NPC", 1, false)]
    [TestCase("CH1_TR", "CH1_TR", 1, true)]
    [TestCase("CH2_GN", "CH2_GN", 2, true)]
    [TestCase("E1_CH3_B", "E1_CH3_B", 3, true)]
    public void Chests(string obid, string made, int level, bool canBeMerged)
    {
        var chest = (Chest)PieceFactory.Create(obid)!;

        Assert.That((chest.obid, chest.level, chest.isMerge), Is.EqualTo((made, level, canBeMerged)));
    }

    /// <summary>
    /// Some of these names mean something to the grammar, such as MN_A2Fake, which reads as a mine,
    /// yet the factory must answer null and not throw.
    /// </summary>
    [TestCase("Fog")]
    [TestCase("TEMP_1")]
    [TestCase("E1_A3")]
    [TestCase("OB_PR_A")]
    [TestCase("HLD2_RES")]
    [TestCase("MN_A2Fake")]
    [TestCase("")]
    public void IsNoPieceOfTheMainIsland(string obid) => Assert.That(PieceFactory.Create(obid), Is.Null);

    [Test]
    public void EveryPieceComesBackFromTheSavedBoardAsItWas()
    {
        // A row may hold several names separated by commas, and each is tried. Names above the top
        // of their chain are left out, because a piece of that level would be cut down to the top
        // and come back under another name.
        string[] obids =
        [
            .. PieceTypesManager.Instance.pieceTypes.Values
                .SelectMany(type => type.obid.Split(','))
                .Where(obid => ChainTops.Of(PieceGrammar.GetPieceInfo(obid)) is not { } top || PieceGrammar.GetPieceInfo(obid).level <= top),
        ];
        int compared = 0;
        foreach (string obid in obids)
        {
            // Names that the factory knows nothing of are skipped, so the count below is what
            // shows that the loop did real work.
            if (PieceFactory.Create(obid, CreatePieceSource.OpenChest) is not { } piece)
                continue;
            // Without this most members would be saved at their defaults, and a member that is
            // forgotten on the way would go unnoticed.
            UseUp(piece);
            string saved = Json.Write(piece.Save(grassIndex: 7));
            MergeObject back = PieceFactory.Restore(Json.Read<PieceSaveData>(saved))!; // What was saved has a name.

            // A restored piece must not count as newly created, though the first one was made as
            // if from a chest.
            Assert.That((back.GetType(), back.obid, back.newCreatePiece), Is.EqualTo((piece.GetType(), piece.obid, false)));
            // Saving the restored piece again must give the same text, so a member lost or changed
            // by Restore shows up here.
            Assert.That(Json.Write(back.Save(grassIndex: 7)), Is.EqualTo(saved), obid);
            compared++;
        }
        Assert.That(compared, Is.GreaterThan(500));
    }

    [Test]
    public void ASavedGameMayLackMembersOrHaveNewOnes()
    {
        // The unknown "weather" is passed over, members that are missing keep their defaults, and
        // loots keep the order in which they were written.
        PieceSaveData record = Json.Read<PieceSaveData>("""{ "obid": "PR_A4", "objectIndex": 5, "weather": "rain", "loots": { "Soft1": 2, "A1": 1 } }""");
        MergeObject plant = PieceFactory.Restore(record)!;

        Assert.That((plant.level, plant.objectIndex, string.Join(' ', plant.loots.Keys)), Is.EqualTo((4, 5, "Soft1 A1")));
    }

    [Test]
    public void TablesTellHowLongAPieceLasts()
    {
        Assert.That(new Plant(Define.PlantType.A, 4).curLimit, Is.Positive);
        // Level 5 has a store of time from the start and level 4 has none.
        Assert.That(new BoostWR(5).delay, Is.Positive);
        Assert.That(new BoostWR(4).delay, Is.Zero);
        // An obstacle of level 6 that has been cut twice costs what the row OB3_A says.
        Assert.That(new Obstacle(Define.BuildingType.A, 6) { cutTimes = 2 }.GetObstacleEnergyCost(), Is.EqualTo(PieceManager.Instance.GetObstacleConfig("OB3_A")!.EnergyCost));
    }

    /// <summary>Gives a piece something of everything that can be saved.</summary>
    private static void UseUp(MergeObject piece)
    {
        piece.objectIndex = 42;
        piece.castTime = 60;
        piece.startTime = 1_700_000_000;
        // The types listed here are given no loots.
        if (piece is not (Currency or Building or Special or Character or Decoration or BoostCR or BoostWR))
            piece.loots = new OrderedDictionary<string, int> { ["Soft2"] = 3, ["A1"] = 1 };
        switch (piece)
        {
            case Building building:
                (building.isBuildingActive, building.startBuildingTime, building.isRedWorker) = (true, 5, true);
                break;
            case Castle castle:
                // The tuple is set after AddBuilding, so 3, 4 and 5 are saved whatever that call
                // has changed.
                castle.AddBuilding(2);
                (castle.curUpgradePrice, castle.startUnearthTime, castle.startBuildingTime) = (3, 4, 5);
                break;
            // The numbers within a piece differ, so that a mix-up of two members changes the saved
            // text.
            case Mine mine:
                (mine.curLoop, mine.curUnearthLoop, mine.startMineBuildingTime) = (1, 2, 3);
                break;
            case Plant plant:
                (plant.curLimit, plant.startCollectTime, plant.lastActiveTime) = (1, 2, 3);
                break;
            case Obstacle obstacle:
                (obstacle.cutTimes, obstacle.lastActiveTime) = (1, 2);
                break;
            case BoostWR boost:
                boost.delay = 77;
                break;
        }
    }
}
