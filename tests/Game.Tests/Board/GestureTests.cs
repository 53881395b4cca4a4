/*
 * Plays presses, drags, wheel turns and kills against the home island and the event island with
 * one set of tests; the fixture arguments choose the board and the piece names. Begin builds a
 * fresh stage, clears the board, finds a bare field and centres the camera on it. The tests then
 * place pieces with Put, move the finger through Game and Stage, and let frames run before they
 * look. Tests that check an arrangement end in AssertStandingAndSaved, which compares the board,
 * kills the program and compares again, so a result counts only if it was also saved.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Islands;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>The same hand on both boards. Places count from a corner of five by three bare tiles in the middle of the view.</summary>
/// <param name="isHolm">On the event island; otherwise at home.</param>
/// <param name="young">A piece that merges.</param>
/// <param name="grown">What comes of it.</param>
/// <param name="other">A piece of another chain.</param>
[TestFixture(false, "PR_C1", "PR_C2", "A1", TestName = "GestureTests at home")]
[TestFixture(true, "E99_B1", "E99_B2", "E_SP_TA1", TestName = "GestureTests on the holm")]
public sealed class GestureTests(bool isHolm, string young, string grown, string other)
{
    /// <summary>
    /// Runs column by column: i = 4 gives (1, 1). So the first nine entries are the left three by
    /// three tiles, which Merging relies on.
    /// </summary>
    private static readonly (int X, int Y)[] Field = [.. Enumerable.Range(0, 15).Select(i => (i / 3, i % 3))];

    private HolmStage _holm = null!;
    private GridCell _corner;

    private BoardStage Game => _holm.Events.Game;

    private Stage Stage => _holm.Stage;

    private static Camera View => Camera.Main;

    private IReadOnlyList<IPieceTile> Tiles => isHolm ? HolmStage.Land.Tiles.All : Island.grassList;

    private PieceView? LastTapped => isHolm ? HolmStage.Island.lastPiece : Island.lastPiece;

    /// <summary>Each piece with its place, row after row.</summary>
    private string Standing => string.Join(", ", Tiles.Where(tile => tile.Piece != null && tile.FogStatus == TileFog.None)
        .OrderBy(tile => tile.Cell.y).ThenBy(tile => tile.Cell.x).Select(tile => $"{tile.Occupant?.obid} {tile.Cell.x - _corner.x},{tile.Cell.y - _corner.y}"));

    /// <summary>
    /// The order matters: the board must be bare before the field is sought, and _corner must be
    /// known before At can point the camera. First throws if there is no such field. The corner is
    /// a plain cell, so it still serves after a restart.
    /// </summary>
    [SetUp]
    public void Begin()
    {
        _holm = new HolmStage();
        Stage.FramesPerSecond = 60;
        if (isHolm)
        {
            _holm.Stand();
            HolmStage.Sweep();
        }
        else
        {
            LayOut();
        }
        HashSet<GridCell> bare = [.. Tiles.Where(BoardTiles<IPieceTile>.IsFree).Select(tile => tile.Cell)];
        _corner = bare.First(cell => Field.All(step => bare.Contains(cell.Step(step.X, step.Y))));
        (View.Transform.Position, View.Size) = (At(2, 1).PiecePlace, 400);
        Stage.Frame();
    }

    [TearDown]
    public void End() => _holm.Dispose();

    /// <summary>
    /// The finger slips sideways, waits half the time and comes back in the other half. A slip of
    /// 25 pixels lifts the piece, yet 0.2 seconds still make a click, while 0.7 seconds without any
    /// slip do not. In each case piece and view end where they were.
    /// </summary>
    [TestCase(0, 0.1f, true, TestName = "a click")]
    [TestCase(19, 0.4f, true, TestName = "a slow click that slips a little")]
    [TestCase(25, 0.2f, true, TestName = "a shaky click that comes back")]
    [TestCase(0, 0.7f, false, TestName = "a long press is no click")]
    public void Clicking(int slip, float seconds, bool isClick)
    {
        PieceView piece = Put(young, 2, 1);
        Vector2 pointer = ScreenPlace(piece.Figure!.Value.Center);
        Vector2 view = View.Transform.Position;

        Stage.Press(pointer);
        Stage.MoveTo(pointer + new Vector2(slip, 0), seconds: 0);
        Stage.Run(seconds / 2);
        Assert.That(piece.Transform.Position != At(2, 1).PiecePlace, Is.EqualTo(slip > 20), "it is lifted beyond 20 pixels");
        Stage.MoveTo(pointer, seconds / 2);
        Stage.Release();
        Stage.Run(0.5f);

        Assert.That(LastTapped == piece, Is.EqualTo(isClick));
        Assert.That((piece.Transform.Position, View.Transform.Position), Is.EqualTo((At(2, 1).PiecePlace, view)));
    }

    /// <summary>
    /// The dragged piece starts at 0,2. On 4,1 it meets its own kind, but two are too few, so the
    /// one lying there is pushed to 4,0. Both have the same name, so only the check of piece.Tile
    /// tells which of them moved.
    /// </summary>
    [TestCase(1, 0, "young 1,0, other 2,1, young 4,1", TestName = "a piece goes to a free tile")]
    [TestCase(2, 1, "other 2,0, young 2,1, young 4,1", TestName = "it pushes another to the first of the nearest tiles")]
    [TestCase(4, 1, "young 4,0, other 2,1, young 4,1", TestName = "two of a kind don't merge")]
    public void Moving(int x, int y, string after)
    {
        PieceView piece = Put(young, 0, 2);
        Put(other, 2, 1);
        Put(young, 4, 1);

        Game.Drag(piece, At(x, y));
        Stage.Run(0.5f);

        Assert.That(piece.Tile, Is.SameAs(At(x, y)));
        AssertStandingAndSaved(after.Replace("young", young).Replace("other", other));
    }

    [Test]
    public void APieceDroppedOnFogGoesHome()
    {
        PieceView piece = Put(young, 2, 1);
        IPieceTile fog = Tiles.Where(tile => tile.FogStatus > TileFog.None).MinBy(tile => BoardTiles<IPieceTile>.Distance(tile.Cell, piece.Tile.Cell))!;
        // Halfway between the two places, so that the finger can reach both the piece and the fog
        // on one screen.
        View.Transform.Position = (fog.PiecePlace + piece.Transform.Position) / 2;

        Game.Drag(piece, fog, drop: false);
        Assert.That(piece.IsUnplacable);
        Stage.Release();
        Stage.Run(0.5f);

        Assert.That(piece.IsUnplacable, Is.False);
        AssertStandingAndSaved($"{young} 2,1");
    }

    /// <summary>
    /// The waiting pieces fill 1,1 first, then its neighbours, then the corners; OrderBy keeps
    /// equals in the order of Field. With a group of 4 they lie on 1,1, 0,1 and 1,0, and the drop
    /// gives one grown piece on the target and one young one back.
    /// </summary>
    [TestCase(3, "grown 1,1")]
    [TestCase(4, "young 1,0, grown 1,1")]
    [TestCase(5, "grown 1,0, grown 1,1")]
    [TestCase(10, "grown 1,0, grown 0,1, grown 1,1, grown 2,1")]
    public void Merging(int group, string after)
    {
        List<PieceView> waiting = [.. Field.Take(9).OrderBy(place => Math.Abs(place.X - 1) + Math.Abs(place.Y - 1)).Take(group - 1).Select(place => Put(young, place.X, place.Y))];

        Game.Drag(Put(young, 4, 2), At(1, 1), drop: false);
        Stage.Run(0.1f);
        Assert.That(waiting.Select(piece => piece.Host.Require<UIPieceBase>().uiHighlight.Active), Is.All.True);
        Stage.Release();
        Stage.Run(1);

        AssertStandingAndSaved(after.Replace("young", young).Replace("grown", grown));
    }

    /// <summary>
    /// Two waiting pieces and the one in hand make three over 1,1. The finger then goes on to a
    /// purple tile, where nothing can be dropped, and the merge must still happen on 1,1.
    /// </summary>
    [Test]
    public void AGroupInHandOutlastsATileThatNobodyCanUse()
    {
        Put(young, 1, 0);
        Put(young, 1, 1);
        if (At(2, 1) is UIGrass grass)
            grass.SetPurple(true);
        else
            ((TileData)At(2, 1)).SetPurple(true);

        Game.Drag(Put(young, 4, 2), At(1, 1), drop: false);
        // Moves the finger by the distance between the two tiles, which keeps its grip on the
        // piece as it was.
        Stage.MoveTo(Fingers.All[0].Position + ScreenPlace(At(2, 1).PiecePlace) - ScreenPlace(At(1, 1).PiecePlace));
        Stage.Release();
        Stage.Run(1);

        AssertStandingAndSaved($"{grown} 1,1");
    }

    /// <summary>
    /// Let go normally, the three would merge. That all of them lie in their old places shows that
    /// the window ended the drag before the release.
    /// </summary>
    [Test]
    public void AWindowThatOpensInMidDragSendsThePieceHome()
    {
        PieceView target = Put(young, 1, 1);
        Put(young, 1, 0);
        Game.Drag(Put(young, 4, 2), At(1, 1), drop: false);
        Stage.Run(0.1f);

        Windows.Explain("Look", null).Open();
        Stage.Release();
        Stage.Run(1);

        Assert.That(target.Host.Require<UIPieceBase>().uiHighlight.Active, Is.False);
        AssertStandingAndSaved($"{young} 1,0, {young} 1,1, {young} 4,2");
    }

    /// <summary>
    /// The finger rests near the right edge and holds the piece, so the view goes on moving without
    /// further input: about 530 units in the first second. Four more seconds must bring it exactly
    /// to the limit and not past it.
    /// </summary>
    [Test]
    public void AtTheEdgeTheIslandMovesAlongUpToItsLimit()
    {
        float limit = isHolm ? LandUnits.ToBoard(HolmStage.Land.Island.CameraEdge.MAXX) : BoardView.MAX.X;
        float start = View.Transform.Position.X;
        Stage.Press(ScreenPlace(Put(young, 2, 1).Figure!.Value.Center));
        Stage.MoveTo(new Vector2(1900, 540), seconds: 0);

        Stage.Run(1);
        Assert.That(View.Transform.Position.X - start, Is.EqualTo(530).Within(25));
        Stage.Run(4);
        Assert.That(View.Transform.Position.X, Is.EqualTo(limit));
    }

    /// <summary>
    /// At size 400, a pull of 270 pixels to the left moves the view 200 units to the right, or 1.35
    /// pixels a unit. The wheel then zooms out to the farthest size. After the kill both place and
    /// size are back, and the position stored for the other board is what it was.
    /// </summary>
    [Test]
    public void GroundAndWheelMoveAViewThatIsKeptForThisBoardAlone()
    {
        Vector2 ViewOfOtherBoard() => isHolm ? DataUser.Instance.GetGameCameraPos() : DataUser.Instance.GetLandGameCameraPos();
        (Vector2 start, Vector2 elsewhere) = (View.Transform.Position, ViewOfOtherBoard());
        var middle = new Vector2(960, 540);

        Stage.Press(middle);
        Stage.MoveTo(middle + new Vector2(-270, 0));
        Stage.Release();
        Stage.Run(1);
        Assert.That(View.Transform.Position.X - start.X, Is.EqualTo(200).Within(2));
        for (int i = 0; i < 30; i++)
            Stage.Scroll(-1, middle);
        Stage.Run(3);

        Vector2 place = View.Transform.Position;
        KillAndComeBack();
        Assert.That(Vector2.Distance(View.Transform.Position, place), Is.LessThan(1));
        Assert.That((View.Size, ViewOfOtherBoard()), Is.EqualTo((PinchZoom.Farthest, elsewhere)));
    }

    private IPieceTile At(int x, int y) => Tiles.Single(tile => tile.Cell == _corner.Step(x, y));

    /// <summary>
    /// The home board takes the tile itself, the holm takes absolute cell numbers, hence the corner
    /// is added.
    /// </summary>
    private PieceView Put(string obid, int x, int y) =>
        At(x, y) is UIGrass tile ? PieceManager.Instance.CreatePieceById(obid, tile)! : HolmStage.Put(obid, _corner.x + x, _corner.y + y);

    private void AssertStandingAndSaved(string pieces)
    {
        Assert.That(Standing, Is.EqualTo(pieces));
        foreach (IPieceTile tile in Tiles.Where(tile => tile.Piece != null && tile.FogStatus == TileFog.None))
            Assert.That((tile.Piece!.Transform.Position, tile.Piece.Transform.Order, tile.Piece.Transform.Parent, tile.Locked), Is.EqualTo((tile.PiecePlace, tile.Order, UIGame.Instance.uiPiecesParent, false)));
        KillAndComeBack();
        Assert.That(Standing, Is.EqualTo(pieces), "after a kill");
    }

    /// <summary>
    /// After a restart on the holm one must sail again before Tiles can be compared.
    /// </summary>
    private void KillAndComeBack()
    {
        // Another thread writes the file, and game time passes much faster here than its own.
        Preferences.Flush();
        Game.Restart(isKilled: true, andWaits: 0);
        if (isHolm)
            _holm.Sail();
    }
}
