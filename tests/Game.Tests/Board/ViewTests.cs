/*
 * Drives the camera over the island with fingers, the right mouse button, the wheel and the game's
 * own calls, and checks where the view ends up and how large its Size is. Each test gets a fresh
 * BoardStage, sends input in screen pixels, lets frames run until the movement has ended, and then
 * compares world positions. ScreenPlace and View.ToWorld lead from one space to the other, and
 * their results hold only for the view of that moment. A positive scroll makes Size smaller, which
 * is nearer.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>Looking around on the island.</summary>
public sealed class ViewTests
{
    private static readonly Vector2 Middle = new(960, 540);

    private BoardStage _game = null!;

    /// <summary>
    /// Asks for the camera anew at each use, so that after Restart the tests look at the camera of
    /// the new game.
    /// </summary>
    private static Camera View => Camera.Main;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TheGroundFollowsTheFingerAndGlidesOn()
    {
        Vector2 start = View.Transform.Position;
        Vector2 ground = TileAt(25, 13).Transform.Position;
        _game.Stage.Press(ScreenPlace(ground));
        _game.Stage.MoveTo(ScreenPlace(ground) + new Vector2(-300, 0));
        _game.Stage.Release();
        Vector2 letGo = View.Transform.Position;
        _game.Stage.Run(1);

        Assert.That(letGo.X, Is.GreaterThan(start.X + 100));
        // A drag of 300 pixels is worth 300 * 624 / 1080, about 173 world units, since a Size of
        // 312 shows 624 units over 1080 pixels of height. At release only a part of this was done;
        // the glide brings the rest and goes no further.
        Assert.That(View.Transform.Position.X, Is.GreaterThan(letGo.X + 10).And.EqualTo(start.X + (300 * 624 / 1080f)).Within(2));
    }

    [Test]
    public void TheRightButtonMovesTheIslandWhateverStandsThere()
    {
        UIPiece piece = PieceAt(25, 11);
        Vector2 start = View.Transform.Position;
        Vector2 below = ScreenPlace(piece.Figure!.Value.Center);
        DragWithRightButton(below, below + new Vector2(300, 0));
        _game.Stage.Run(1);

        // The pointer goes right, so the view goes left by the same 173 units. The press began on
        // a piece, yet the piece keeps its tile and lastPiece stays null.
        Assert.That(View.Transform.Position.X, Is.EqualTo(start.X - (300 * 624 / 1080f)).Within(2));
        Assert.That((piece.AttachGrass, Island.lastPiece), Is.EqualTo((TileAt(25, 11), (UIPiece?)null)));
    }

    [Test]
    public void TheRightButtonPressesNoButton()
    {
        Vector2 button = _game.Stage.Where("SettingBtn");
        DragWithRightButton(button, button);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UISettingLogic>(), Is.Empty);
    }

    [Test]
    public void TheViewIsTheSameAfterARestart()
    {
        _game.Stage.Press(Middle);
        _game.Stage.MoveTo(new Vector2(500, 800));
        _game.Stage.Release();
        _game.Stage.Scroll(-3, Middle);
        _game.Stage.Run(3);
        (Vector2 place, float size) = (View.Transform.Position, View.Size);

        _game.Restart(isKilled: true);

        Assert.That(Vector2.Distance(View.Transform.Position, place), Is.LessThan(1));
        // The scroll by -3 must have enlarged the view: at 312, the nearest size, equality could
        // also come from a view that was merely reset.
        Assert.That(View.Size, Is.EqualTo(size).And.GreaterThan(312));
    }

    [Test]
    public void WhereTheGameLeadsTheViewItGlittersForThreeSeconds()
    {
        LayOut(("PR_C1", 25, 9));
        _game.Stage.Run(4);
        Island.CameraMoveToPiece(PieceAt(25, 9));
        _game.Stage.Run(2.7f);
        Assert.That(Glitters());
        _game.Stage.Run(0.4f);
        Assert.That(Glitters(), Is.False);

        bool Glitters() => _game.Stage.All<Transform>().Any(part => part.Name == EffectPool.STAR_FALL);
    }

    [Test]
    public void TheSpeedOfTheZoomCanBeSet()
    {
        float Notch()
        {
            // Both measurements begin at 400, where a notch of 30 and even one of 60 stay inside
            // the range from 312 to 600, so no limit falsifies the comparison.
            View.Size = 400;
            _game.Stage.Scroll(-1, Middle);
            _game.Stage.Run(0.5f);
            return View.Size - 400;
        }
        float usual = Notch();

        Island.SetZoomSpeed(View.Host.Require<PinchZoom>().orthoZoomSpeed * 2);

        Assert.That(Notch(), Is.Positive.And.EqualTo(2 * usual).Within(0.01f));
    }

    [Test]
    public void TheViewGlidesToWhereTheNotchesAsk()
    {
        var pointer = new Vector2(1200, 700);
        View.Size = 500;
        Vector2 below = View.ToWorld(pointer);
        List<float> sizes = [View.Size];
        for (int frame = 0; frame < 12; frame++)
        {
            if (frame < 2)
                _game.Stage.Scroll(1, pointer);
            else
                _game.Stage.Frame();
            sizes.Add(View.Size);
            Assert.That(Vector2.Distance(View.ToWorld(pointer), below), Is.LessThan(0.1f));
        }
        // No step may exceed 20, less than the 30 of one notch, so a jump fails; none may be
        // negative, so the view must not swing back. Two notches lead from 500 to 440.
        Assert.That(sizes.Zip(sizes.Skip(1), (one, next) => one - next), Is.All.InRange(0, 20));
        Assert.That(View.Size, Is.EqualTo(440).Within(3), "a notch asks for 30");
    }

    [TestCase(1, 312)]
    [TestCase(-1, 600)]
    public void TheWheelZoomsAroundThePointerUpToItsLimits(int way, float end)
    {
        var pointer = new Vector2(1200, 700);
        _game.Stage.Scroll(-4, Middle);
        _game.Stage.Run(1);
        Vector2 below = View.ToWorld(pointer);
        // Thirty notches of 30 ask for 900, far more than the 288 between the limits.
        for (int i = 0; i < 30; i++)
        {
            _game.Stage.Scroll(way, pointer);
            Assert.That(View.Size, Is.InRange(PinchZoom.Nearest, PinchZoom.Farthest));
        }
        _game.Stage.Run(0.3f);
        Assert.That((View.Size, Vector2.Distance(View.ToWorld(pointer), below) < 0.1f), Is.EqualTo((end, true)));

        // Notches beyond the limit must not pile up: if the surplus were stored, a single one the
        // other way would leave Size at the limit.
        _game.Stage.Scroll(-way, pointer);
        Assert.That(View.Size, Is.Not.EqualTo(end), "it turns back at once");
    }

    [Test]
    public void TheWheelEndsTheDrawingBackOfTheHint()
    {
        var pointer = new Vector2(1500, 700);
        Island.StartGuideScale();
        _game.Stage.Run(0.3f);
        Vector2 below = View.ToWorld(pointer);
        _game.Stage.Scroll(1, pointer);
        _game.Stage.Run(1);
        Assert.That((Vector2.Distance(View.ToWorld(pointer), below) < 20, View.Size < PinchZoom.Farthest), Is.EqualTo((true, true)));
    }

    [TestCase(600, 312)]
    [TestCase(-350, 600)]
    public void TwoFingersStretchTheViewBeyondItsLimitsAndItSpringsBack(float apart, float end)
    {
        Vector2 below = View.ToWorld(Middle);
        _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerDown, 1, Middle - new Vector2(400, 0)));
        _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerDown, 2, Middle + new Vector2(400, 0)));
        _game.Stage.Frame();
        for (int i = 1; i <= 10; i++)
        {
            // Each finger moves in ten steps. With 600 the distance between them grows from 800 to
            // 2000 pixels, with -350 it shrinks from 800 to 100; both ask for more than the limits
            // allow.
            _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerMove, 1, Middle - new Vector2(400 + (apart * i / 10), 0)));
            _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerMove, 2, Middle + new Vector2(400 + (apart * i / 10), 0)));
            _game.Stage.Frame();
        }
        // Fingers moving apart push Size below 312, fingers closing push it above 600, hence the
        // opposite signs.
        Assert.That(MathF.Sign(View.Size - end), Is.EqualTo(-MathF.Sign(apart)));

        _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerUp, 1, Middle));
        _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerUp, 2, Middle));
        _game.Stage.Run(1);
        Assert.That((View.Size, Vector2.Distance(View.ToWorld(Middle), below) < 1), Is.EqualTo((end, true)));
    }

    [TestCase(-1, 1)]
    [TestCase(1, 0)]
    public void NowhereIsOnlyTheSeaInView(int right, int up)
    {
        // For (-1, 1) the drag runs from (60, 1040) to (1760, 140), and zooming in at the corner
        // pulls the view further the same way.
        Vector2 corner = Middle + new Vector2(right * 900, up * 500);
        for (int round = 0; round < 6; round++)
        {
            _game.Stage.Press(corner);
            _game.Stage.MoveTo(Middle - new Vector2(right * 800, up * 400));
            _game.Stage.Release();
            Zoom(1, corner);
            Zoom(-1, Middle);
            Zoom(1, corner);
        }

        void Zoom(int way, Vector2 pointer)
        {
            // Twelve notches ask for 360, enough to cross the whole 288 from one limit to the
            // other.
            for (int i = 0; i < 12; i++)
                _game.Stage.Scroll(way, pointer);
            _game.Stage.Run(1);
            var screen = new Rect(0, 0, Screen.Size.X, Screen.Size.Y);
            Assert.That(Island.grassList.Any(tile => screen.Contains(ScreenPlace(tile.Transform.Position))), $"after {way} from {View.Transform.Position}");
        }
    }

    [Test]
    public void OnAnIsletBeyondTheLimitsTheWheelLeavesTheViewWhereItIs([Values] bool isLater)
    {
        Vector2 islet = Island.GetAllGrassByAreaId("Island1")![0].Transform.Position;
        // Without this the test would prove nothing: the islet must lie outside the range in which
        // the view is otherwise held.
        Assert.That(islet.X, Is.LessThan(BoardView.MIN.X));
        Island.CameraMoveToPos(islet);
        _game.Stage.Run(1);
        if (isLater)
            _game.Restart(isKilled: false);
        for (int i = 0; i < 12; i++)
            _game.Stage.Scroll(-1, Middle);
        _game.Stage.Run(1);
        Assert.That((View.Size, Vector2.Distance(View.Transform.Position, islet) < 1), Is.EqualTo((600, true)));
    }

    [Test]
    public void TheWheelLosesNothingAtTheIslandsEdge()
    {
        View.Transform.Position = new Vector2(1800, -50);
        View.Size = 600;
        _game.Stage.Frame();
        Vector2 edge = BoardGrid.ToWorld(new GridCell(34, 7));
        Vector2 pointer = ScreenPlace(edge);

        for (int i = 0; i < 10; i++)
            _game.Stage.Scroll(1, pointer);

        Assert.That(Vector2.Distance(ScreenPlace(edge), pointer), Is.LessThan(1));
    }

    [TestCase(1, 0, -2000)]
    [TestCase(-1, 0, 1800)]
    [TestCase(0, 1, -1400)]
    [TestCase(0, -1, 1600)]
    public void TheSeaHasAnEnd(int right, int up, float end)
    {
        for (int i = 0; i < 12; i++)
        {
            // Twelve drags go far beyond the end: a horizontal one spans 1600 pixels, about 924
            // units at Size 312. Dragging right leads the view left, so right = 1 ends at -2000.
            _game.Stage.Press(Middle - new Vector2(right * 800, (up * 500) - 160));
            _game.Stage.MoveTo(Middle + new Vector2(right * 800, (up * 300) + 160));
            _game.Stage.Release();
        }
        _game.Stage.Run(1);
        Assert.That(right == 0 ? View.Transform.Position.Y : View.Transform.Position.X, Is.EqualTo(end));
    }

    [TestCase(312, 1920, 1080)]
    [TestCase(600, 1920, 1080)]
    [TestCase(600, 1440, 1080)]
    [TestCase(312, 2560, 1080)]
    public void AClickTakesThePieceThatOneSees(float size, int width, int height)
    {
        _game.Stage.Backend.Window = (width, height);
        _game.Stage.Frame();
        string[] kinds = ["A7", "PR_C3", "NPC_B1", "OB9_A", "PR_C1"];
        LayOut([.. Island.grassList.Where(tile => tile.FogStatus == TileFog.None).Select((tile, i) => (kinds[i % kinds.Length], BoardGrid.ToDesigner(tile.Cell).X, BoardGrid.ToDesigner(tile.Cell).Y))]);
        View.Size = size;
        List<UIPiece> pieces = [.. Island.Pieces];
        int seen = 0;
        foreach (UIPiece piece in pieces)
        {
            Vector2 middle = piece.Figure!.Value.Center;
            // A piece whose centre is covered by the figure of one with a higher Order cannot be
            // seen there, so a press would rightly take the other.
            if (pieces.Exists(other => other.Transform.Order > piece.Transform.Order && other.Figure!.Value.Contains(middle)))
                continue;
            seen++;
            View.Transform.Position = middle;
            _game.Stage.Press(ScreenPlace(middle));
            Assert.That(Island.currentPiece, Is.EqualTo(piece), $"{piece.obid} {BoardGrid.ToDesigner(piece.Tile.Cell)}");
            // Gives the piece up before the finger lifts, so that the release does not act on a
            // held piece and disturb the board for the next one.
            Island.ResetPieceAndCamera();
            _game.Stage.Release();
        }
        // Guards against a loop that skipped nearly all pieces and so tested nothing.
        Assert.That(seen, Is.GreaterThan(20));
    }

    /// <summary>
    /// Sends the three events with the id Finger.RightButton and runs a frame after each, so that
    /// the game meets press, movement and release one after the other.
    /// </summary>
    private void DragWithRightButton(Vector2 from, Vector2 to)
    {
        foreach ((DeviceEventKind kind, Vector2 place) in new[] { (DeviceEventKind.FingerDown, from), (DeviceEventKind.FingerMove, to), (DeviceEventKind.FingerUp, to) })
        {
            _game.Stage.Backend.Events.Add(new DeviceEvent(kind, Finger.RightButton, place));
            _game.Stage.Frame();
        }
    }
}
