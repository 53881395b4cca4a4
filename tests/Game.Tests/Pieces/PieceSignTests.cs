/*
 * Checks that clicks on signs floating over a piece, such as timers, stars, flags and bars, reach
 * that piece and not another one whose picture lies behind the sign. A test puts a piece on a
 * tile, uses Bring to get it into the state that shows the wanted sign, adds a second piece and
 * hands both to Click. Click lines up the two, presses in the middle of the sign and leaves the
 * test to see which window has opened. The same is done for a building on the holm, which has its
 * own stage and pieces.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Islands;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>A click on what hangs over a piece does what a click on the piece does, and not what one on the piece behind it would.</summary>
public sealed class PieceSignTests
{
    private const int X = 27;
    private const int Y = 11;

    /// <summary>Seconds of all work, too many to be ended for nothing.</summary>
    private const int Long = 600;

    /// <summary>
    /// The arguments are the name of the sign, the piece that carries it and the window that must
    /// open exactly once.
    /// </summary>
    [TestCase("UICastleLevel", "AM", "UICastleWaitCollect", TestName = "the stars of a castle")]
    [TestCase("UIMineLevel", "MN_A", "UIMineUnearth", TestName = "the stars of a mine")]
    [TestCase("UIBuildingTime", "A4", "UICompleteNow", TestName = "the time that a building takes")]
    [TestCase("char_worker1", "A4", "UICompleteNow", TestName = "the worker who builds it")]
    [TestCase("UIRemoveObstacleTime", "OB1_A", "UICompleteNow", TestName = "the time of a last cut")]
    [TestCase("UIRemoveObstacleTime", "PR_C4", "UICompleteNow", TestName = "the time of a clearing")]
    [TestCase("RedWorkerEffect", "A4", "UIBuildingTips", TestName = "the flag for a red worker")]
    [TestCase("effects_UItanhao", "A4", "UIBuildingTips", TestName = "the mark on a sketch")]
    [TestCase("UIGreenMiniBar", "OB3_A", "UIRemoveObstacle", TestName = "the cuts that are left")]
    [TestCase("UIPlantTipBar", "PR_C4", "UIRemoveTips", TestName = "the word on a withered tree")]
    [TestCase("UIRedGnomesMiniBar", "Boost_WR", "UIRedGnomesBar", TestName = "the time that a red worker holds")]
    public void Signs(string sign, string obid, string opens)
    {
        using var game = new BoardStage();
        LayOut();
        UIGrass tile = TileAt(X, Y);
        UIPiece piece = Put(obid, tile);
        Bring(piece, toShow: sign);
        // A free tile with a lower index than that of the piece. Mana2 answers a click with a
        // window of its own, so a click that went through the sign would be noticed.
        UIPiece behind = PieceManager.Instance.CreatePieceById("Mana2", Island.Tiles.Free.First(free => free.GrassIndex < tile.GrassIndex))!;
        game.Stage.Run(1);

        Click(game.Stage, sign, behind);
        Assert.That(game.Stage.All<UIBase>().Select(window => window.Name), Has.One.EqualTo(opens));
    }

    [Test]
    public void TheFlagOfAPieceThatIsBeingDugUpMeansNothingAnyMore()
    {
        using var game = new BoardStage();
        LayOut(("A2", X, Y), ("Mana2", X, Y + 2));
        Bring(PieceAt(X, Y), toShow: "RedWorkerEffect");
        // Five seconds outlast the rest of the test, so the piece is still there with its flag at
        // the click, which has to reach the Mana2 instead.
        TileAt(X, Y).RemovePieceAfter(5);
        game.Stage.Run(1);

        Click(game.Stage, "RedWorkerEffect", PieceAt(X, Y + 2));
        Assert.That(game.Stage.All<UICollectPopupLogic>(), Has.Count.EqualTo(1));
    }

    [Test]
    public void TheTimeOfABuildingOnTheHolm()
    {
        using var holm = new HolmStage();
        holm.Stand();
        HolmStage.Sweep();
        List<TileData> free = [.. HolmStage.Land.Tiles.Free];
        // The building takes the last free tile and the other piece the first, so they do not
        // share one before Click brings them together.
        var building = (EventBuildingPiece)HolmStage.Put("E99_B4Fake", free[^1].Cell.x, free[^1].Cell.y);
        // Set before the start so that the building time counts from the long value.
        building.data.castTime = Long;
        building.StartBuilding();
        Piece behind = HolmStage.Put("E99_B1", free[0].Cell.x, free[0].Cell.y);
        holm.Stage.Run(1);

        Click(holm.Stage, "UILandBuildingTime", behind);
        Assert.That(holm.Stage.All<UIEventCompleteNowLogic>(), Has.Count.EqualTo(1));
    }

    /// <summary>
    /// Places a piece by the route that its kind needs: the castle is built by hand, the mine goes
    /// through the fixed creation, the rest through the usual one. It then reads the piece from the
    /// tile and fails if there is none.
    /// </summary>
    private static UIPiece Put(string obid, UIGrass tile)
    {
        if (obid == "AM")
            Island.CreatePieceToMap(new Castle(Define.BuildingType.A, isBase: false), tile);
        else if (obid == "MN_A")
            PieceManager.Instance.FixCreatePieceById(obid, tile, 1);
        else
            PieceManager.Instance.CreatePieceById(obid, tile);
        return tile.RequirePiece();
    }

    /// <summary>
    /// Puts a piece into the state in which the sign appears. The cases with a condition have to
    /// stay above the general ones of the same type, or those would take their pieces first. A
    /// castle or a mine matches no case and is left as it was created.
    /// </summary>
    private static void Bring(UIPiece piece, string toShow)
    {
        switch (piece)
        {
            case UIBuilding building when toShow is "UIBuildingTime" or "char_worker1":
                building.data.castTime = Long;
                building.StartBuilding();
                break;
            case UIBuilding building:
                building.ShowRedWorkerFlag();
                break;
            case UIObstacle obstacle when toShow == "UIGreenMiniBar":
                // One cut done of an OB3_A, since an untouched one shows no bar.
                obstacle.Obstacle.cutTimes = 1;
                obstacle.ShowGreenMiniBar();
                break;
            // All cuts are counted as done and the work began just now, so the last one is still
            // running with its 600 s ahead.
            case UIObstacle { Obstacle: var last } obstacle:
                (last.cutTimes, last.lastActiveTime, last.castTime) = (last.level, Utils.GetTimeStamp(), Long);
                obstacle.ProcessObstacleTime(isInit: true);
                break;
            // No harvests and no fruit make the tree withered. With a start time and a duration it
            // is also being cleared and shows the time; without them it shows the word.
            case UIPlant { Plant: var withered } plant:
                (withered.curLimit, withered.loots) = (0, []);
                plant.CloseLootsTips();
                if (toShow == "UIRemoveObstacleTime")
                    (withered.lastActiveTime, withered.castTime) = (Utils.GetTimeStamp(), Long);
                plant.ProcessObstacleTime();
                plant.UpdateView();
                break;
            case UIBoostWR worker:
                worker.data.delay /= 2;
                worker.ShowRedMiniBar();
                break;
        }
    }

    /// <summary>Clicks in the middle of a sign, with the middle of another piece exactly behind it.</summary>
    private static void Click(Stage stage, string name, PieceView behind)
    {
        // Single demands exactly one sign of that name in the scene. Of its pictures the widest is
        // taken, so that the click lands on its body and not on a small ornament.
        Image sign = stage.All<PieceSign>().Single(each => each.Name == name).Host.GetAll<Image>().MaxBy(image => image.RectTransform.Size.X)!;
        Vector2 middle = sign.Transform.ToWorld(sign.RectTransform.Area.Center);
        // Moves the other piece by the distance between the two middles: with the sign at x 300
        // and the figure's middle at x 120 it goes 180 to the right.
        behind.Transform.Position += middle - behind.Figure!.Value.Center;
        Camera.Main.Transform.Position = middle;
        // A frame passes between the moves and the press, and the screen point is worked out only
        // after the camera stands over the sign.
        stage.Frame();
        stage.Press(Camera.Main.ToScreen(middle));
        stage.Release();
        stage.Run(1);
    }
}
