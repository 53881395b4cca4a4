/*
 * Drives the debug panel through a simulated stage and checks what its buttons do to the board,
 * the save and the preferences; several tests call the game's debugging helpers directly instead.
 * Each test gets its own BoardStage, while the game state is reached through singletons such as
 * DataUser.Instance. A typical test prepares tiles, calls OpenTools, clicks a button by name and
 * compares the piece ids that Names reads from the grass list. OpenTools has to come before such a
 * click, because it opens the window and switches to the page with the tools.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Hud;

/// <summary>The second page of the debug panel, as a developer uses it.</summary>
public sealed class ToolsTests
{
    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Start() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void EverythingOnBothPagesCanBeReached()
    {
        OpenTools();
        // The panel is opened once and stays open, so texts that change under an open window are
        // checked too.
        foreach (string language in Texts.Languages)
        {
            Texts.Language = language;
            foreach (string page in new[] { "ToolsTab", "PlayerTab" })
            {
                Stage.Click(page);
                Stage.Frame();
                Assert.That(WindowCheck.Look(Stage), Is.Empty, $"{page}, {language}");
            }
        }
    }

    [Test]
    public void HousesReplaceWhatStandsInTheMiddleOfTheIslandAlsoInTheSave()
    {
        // The tile comes from the stretch that the button fills, so Mana6 stands where a house has
        // to go.
        UIGrass tile = Island.grassList.Take(200..700).First(BoardTiles<UIGrass>.IsFree);
        PieceManager.Instance.CreatePieceById("Mana6", tile);
        OpenTools();
        Stage.Click("fillBtn");
        // The index counts within the slice: tile 200 has index 0 and needs an A, tile 201 a C. A
        // tile left empty gives "" and fails as well.
        Assert.That(Names(200..700).Index().All(tile => tile.Item.StartsWith(tile.Index % 2 == 0 ? 'A' : 'C')));
        string house = Names(..)[tile.GrassIndex];
        // A second passes so that a reward paid with a delay would show up in exp.
        Stage.Run(1);
        Assert.That(DataUser.Instance.dataUserSave.exp, Is.Zero, "nobody is paid for them");

        _game.Restart(isKilled: true);
        Assert.That((Names(..)[tile.GrassIndex], Names(..).Contains("Mana6")), Is.EqualTo((house, false)));
    }

    [Test]
    public void AWorkerIsFreeOnceAHouseReplacesHisTree()
    {
        UIGrass tile = Island.grassList.Take(200..700).First(BoardTiles<UIGrass>.IsFree);
        PieceManager.Instance.CreatePieceById("OB3_A", tile);
        // The cut has to begin, or no worker would be busy and the comparison at the end would
        // prove nothing.
        Assert.That(((UIObstacle)tile.RequirePiece()).StartCut());
        OpenTools();
        Stage.Click("fillBtn");
        Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(DataUser.Instance.dataUserSave.worker));
    }

    [TestCase("housesBtn")]
    [TestCase("fillBtn")]
    public void AFullBoardStaysAsItIs(string button)
    {
        // ToList ends the query before the first piece is created, since the filter reads what the
        // loop changes.
        foreach (UIGrass tile in Island.grassList.Where(tile => tile.Piece == null).ToList())
            PieceManager.Instance.CreatePieceById("Mana2", tile);
        string[] before = Names(..);
        OpenTools();
        Stage.Click(button);
        Stage.Run(1);
        Assert.That(Names(..), Is.EqualTo(before));
    }

    [Test]
    public void OnlySoMuchIsLootedAsFindsATile()
    {
        FillUp();
        foreach (UIPiece piece in Island.Pieces.Where(piece => piece.obid == "Mana2").Take(3).ToList())
            piece.Tile.RemovePiece(destroy: true);
        OpenTools();
        // Five pieces are asked for but three tiles were freed, so the count may grow by 3 only.
        Stage.Find<InputField>("lootInputField").Text = "A1, A1, A1, A1, A1";
        int before = Names(..).Count(name => name == "A1");
        Stage.Click("lootBtn");
        Assert.That(Names(..).Count(name => name == "A1"), Is.EqualTo(before + 3));
    }

    [TestCase(false, 0)]
    [TestCase(true, 1)]
    public void AMineTakesTheFirstFourTilesWithoutAPiece(bool hasGap, int made)
    {
        LayOut();
        GridCell[] gap = hasGap ? BoardGrid.FourCells(TileAt(25, 13).Cell) : [];
        // Filling the cells with an even x + y leaves no two free cells side by side: (25, 13) has
        // the sum 38 and is taken, (26, 13) has 39 and stays free. Skipping the cells in gap keeps
        // four together open.
        foreach (UIGrass tile in Island.grassList.Where(tile => (tile.Cell.x + tile.Cell.y) % 2 == 0 && !gap.Contains(tile.Cell)))
            PieceManager.Instance.CreatePieceById("Mana2", tile);
        Island.CreateFourGrassPiece("MN_A", 1);
        Assert.That(Island.Pieces.Count(piece => piece.obid == "MN_A"), Is.EqualTo(made));
    }

    [Test]
    public void AssertionsComeOneAfterTheOther()
    {
        // The second "one" is sent while the first still waits and gets no dialog of its own. Once
        // that dialog is closed, the same text is shown again.
        foreach (string text in new[] { "one", "two", "one" })
            AssertDialog.AssertMessageBox(text);
        foreach (string text in new[] { "one", "two" })
        {
            Stage.Run(0.5f);
            Assert.That(Stage.Text("AssetDialog/Content"), Is.EqualTo(text));
            Stage.Click("AssetDialog/OkBtn");
        }
        Assert.That(Stage.All<AssertDialog>(), Is.Empty);
        AssertDialog.AssertMessageBox("one");
        Stage.Frame();
        Assert.That(Stage.Text("AssetDialog/Content"), Is.EqualTo("one"), "it has happened again");
    }

    [Test]
    public void AnEmptyDeviceKeepsTheOldOne()
    {
        // Set before the panel opens, because the input field is filled from it.
        Preferences.Set("testDeviceHash", "old");
        OpenTools();
        Assert.That(Stage.Find<InputField>("inputHash").Text, Is.EqualTo("old"));
        Stage.Find<InputField>("inputHash").Text = "";
        Stage.Click("tgAdmobBidding");
        Stage.Click("btnCommit");
        Assert.That(
            (Preferences.GetInt("testAd"), Preferences.GetInt("testAdmobBidding"), Preferences.Get("testDeviceHash"), Stage.All<DevToolkit>().Count),
            Is.EqualTo((0, 1, "old", 0)));
    }

    [Test]
    public void AfterTheWipeANewGameBegins()
    {
        DataUser.Instance.UpdateCoin(77, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        LayOut(("A5", 25, 13));
        OpenTools();
        Stage.Click("btnClear");
        // Not killed, so progress written once more on the way out would show up here as 77 coins
        // or the A5.
        _game.Restart(isKilled: false);
        Assert.That((DataUser.Instance.dataUserSave.coin, Names(..).Contains("A5")), Is.EqualTo((0, false)));
    }

    [Test]
    public void AnAreaIsEnclosedUntilAPathLeadsThere()
    {
        // All its tiles are available at first, so the check at the end sees a real change.
        Area area = MapManager.Instance.areas.First(area => area.areaId != "Fog 3_1" && Island.GetAllGrassByAreaId(area.areaId)!.TrueForAll(tile => tile.IsAvailable));
        Island.TestClearFogAndUnlockArea(area.areaId);
        Assert.That(Island.GetAllGrassByAreaId(area.areaId)!.TrueForAll(tile => !tile.IsAvailable));
    }

    [Test]
    public void ATileCanBeMarked()
    {
        UIGrass tile = TileAt(25, 13);
        tile.SetColor();
        Stage.Run(1.1f);
        Assert.That((tile.Enclosed.Active, tile.Enclosed.Color.G), Is.EqualTo((true, 0)));
    }

    [Test]
    public void ATextOfTheContentCanBeRead()
    {
        using TextReader products = MapManager.LoadFromCsv("CorvellSDKConfig/puoducts.csv");
        Assert.That(products.ReadLine(), Does.Contain(","));
    }

    /// <summary>
    /// An empty tile gives "" instead of being left out, so positions in Names(..) match
    /// GrassIndex.
    /// </summary>
    private static string[] Names(Range tiles) => [.. Island.grassList.Take(tiles).Select(tile => tile.Piece == null ? "" : tile.Piece.obid)];

    private void OpenTools()
    {
        Windows.GMDebug().Open();
        Stage.Run(1);
        Stage.Click("ToolsTab");
        Stage.Frame();
    }
}
