using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>What lies on the island and gives something when it is tapped.</summary>
public sealed class GiversTests
{
    private const int X = 27;
    private const int Y = 11;

    private static readonly string[] Givers = ["CH2_A", "SK1_PR", "RC_A", "PR_C4", "OB3_A", "HL2_A"];

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ThicketIsCutThreeTimesAndTheLastCutGoesOnWhileTheGameIsClosed()
    {
        LayOut(("OB3_A", X, Y));
        DataUserSave user = DataUser.Instance.dataUserSave;
        DataUser.Instance.UpdateEnergy(100, onlyData: false, Define.CurrencyChangeType.OBSTACLE, "");
        int workers = user.curWorker;
        for (int cut = 1; cut <= 3; cut++)
        {
            int sparks = user.curEnergy;
            _game.Tap(X, Y);
            _game.Stage.Run(0.5f);
            _game.Stage.Picture($"Pieces/thicket-offer-{cut}");
            _game.Stage.Click("UIRemoveObstacle/ClickBtn");
            _game.Stage.Run(0.5f);
            Assert.That(user.curEnergy, Is.LessThan(sparks), $"cut {cut}");
            Assert.That(user.curWorker, Is.EqualTo(workers - 1));
            _game.Stage.Picture($"Pieces/thicket-cut-{cut}");
            if (cut == 3)
                break;
            _game.Stage.Run(2);
            Assert.That(user.curWorker, Is.EqualTo(workers));
            _game.Stage.Picture($"Pieces/thicket-loot-{cut}");
            _game.Tap(X, Y);
            _game.Stage.Run(1);
        }

        _game.Restart(isKilled: true);
        Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(workers - 1));
        _game.Stage.Sleep(TimeSpan.FromSeconds(60));
        _game.Stage.Run(2);
        Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(workers));
        _game.Stage.Picture("Pieces/thicket-coffer");
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        Assert.That(Island.Pieces.Select(piece => piece.dataType), Has.None.EqualTo(Define.PieceType.OBSTACLE).And.Some.EqualTo(Define.PieceType.CHEST));
    }

    [Test]
    public void WhatFindsNoRoomWaits([ValueSource(nameof(Givers))] string giver, [Values(0, 1, 40)] int room)
    {
        LayOut((giver, X, Y));
        UIPiece piece = PieceAt(X, Y);
        if (piece.data is Obstacle thicket)
            thicket.cutTimes = 1;
        piece.data.loots = new OrderedDictionary<string, int> { ["Soft2"] = 3, ["B1"] = 2 };
        UIMap.Save(piece);
        LeaveFree(room);
        int before = Island.Pieces.Count(IsLoot);

        _game.Tap(X, Y);
        _game.Stage.Run(1);
        if (piece is UIChest)
            _game.Stage.Click("UIChests/OpenBtn");
        _game.Stage.Run(1);
        Assert.That(Promised(), Is.EqualTo(5));
        _game.Stage.Run(5); // The island is written every five seconds.
        _game.Restart(isKilled: true);
        Assert.That(Promised(), Is.EqualTo(5), "after the next start");

        int Promised() =>
            Island.Pieces.Count(IsLoot) - before + Island.Pieces.Where(left => left.obid == giver).Sum(left => left.data.loots.Values.Sum());
    }

    [Test]
    public void TreeBearsUntilItWithersAndLeavesSeeds()
    {
        LayOut(("PR_C4", X, Y));
        DataUser.Instance.UpdateEnergy(100, onlyData: false, Define.CurrencyChangeType.OBSTACLE, "");
        int harvests = 0;
        while (((Plant)PieceAt(X, Y).data).curLimit > 0)
        {
            Assert.That(PieceAt(X, Y).data.loots["PR_C5"], harvests == 0 ? Is.EqualTo(6) : Is.InRange(3, 4));
            _game.Tap(X, Y);
            _game.Stage.Run(0.6f);
            harvests++;
            if (harvests == 1)
            {
                _game.Tap(X, Y);
                _game.Stage.Run(0.5f);
                _game.Stage.Picture("Pieces/tree-growing");
            }
            LayOutOnly(X, Y);
            _game.Stage.Sleep(TimeSpan.FromMinutes(3));
            _game.Stage.Run(1.5f);
        }
        Assert.That(harvests, Is.EqualTo(8));
        _game.Tap(X, Y);
        _game.Stage.Run(0.5f);
        _game.Stage.Picture("Pieces/tree-withered");
        _game.Stage.Click("UIRemoveTips/CleartBtn");
        _game.Stage.Run(1);
        _game.Stage.Picture("Pieces/tree-clearing");
        _game.Stage.Sleep(TimeSpan.FromMinutes(60));
        _game.Stage.Run(1.5f);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        Assert.That(Island.Pieces.Select(piece => piece.obid), Has.None.EqualTo("PR_C4").And.Some.StartsWith("PR_C"));
    }

    [Test]
    public void OneTapGathersAllRipeFruit([Values] bool gathersAll)
    {
        LayOut([.. Enumerable.Range(0, 3).SelectMany(x => Enumerable.Range(0, 3).Select(y => ("PR_C5", X - 1 + x, Y - 1 + y)))]);
        DataSetting.Instance.SetAutoCollect(gathersAll);
        _game.Tap(X, Y);
        _game.Stage.Run(2);
        Assert.That(Island.Pieces.Count(), Is.EqualTo(gathersAll ? 0 : 8));
        Assert.That(DataUser.Instance.GetOrderPricesCount("PR_C5"), Is.EqualTo(gathersAll ? 9 : 1));
    }

    [Test]
    public void GlobeAsksBeforeItIsUsedUp([Values] bool isYes)
    {
        LayOut(("Boost_CR", X - 2, Y), ("A1", X, Y), ("A1", X, Y + 1));
        _game.Drag(X - 2, Y, X, Y);
        _game.Stage.Run(1);
        _game.Stage.Picture("Pieces/globe");
        _game.Stage.Click(isYes ? "UIConfirmPopup/YesBtn" : "UIConfirmPopup/NoBtn");
        _game.Stage.Run(2);
        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EquivalentTo(isYes ? new[] { "A2" } : ["Boost_CR", "A1", "A1"]));
    }

    [Test]
    public void FingerThatRestsOnAPieceShowsItsChain()
    {
        LayOut(("PR_C2", X, Y));
        _game.Stage.Press(ScreenPlace(PieceAt(X, Y).Figure!.Value.Center));
        _game.Stage.Run(1.6f);
        _game.Stage.Picture("Pieces/chain");
        Assert.That(_game.Stage.All<UITouchLongPanelLogic>(), Has.Count.EqualTo(1));
        _game.Stage.Release();
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UITouchLongPanelLogic>(), Is.Empty);
    }

    private static bool IsLoot(UIPiece piece) => piece.obid is "Soft2" or "B1";

    private static void LayOutOnly(int x, int y)
    {
        foreach (UIPiece piece in Island.Pieces.Where(piece => piece != TileAt(x, y).Piece).ToList())
            piece.AttachGrass!.RemovePiece(destroy: true);
    }

    /// <summary>Fills the island but for some tiles.</summary>
    private static void LeaveFree(int count)
    {
        while (Island.GetEmptyGrassCount() > count)
            Island.CreatePiece(PieceFactory.Create("F1")!, Island.FindEmptyGrass(TileAt(X, Y), "F1", count: 1).First());
    }
}
