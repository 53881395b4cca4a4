/*
 * Drives the home island through simulated fingers and checks what a player would find afterwards:
 * merges, moves, shovelling, clicks and broken-off drags. Each test gets its own BoardStage. Those
 * that need a known board replace the pieces with LayOut, and some crowd it with FillUp; the
 * others play on the island as a new game shows it. Since results come with animations, the tests
 * let the stage run before they compare names and places.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

/// <summary>What the player does on the island with his finger or mouse.</summary>
public sealed class PlayTests
{
    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// Plays the hand movements of the guide itself, so a change in that table changes what is
    /// dragged here. Steps without a start position have no movement and are left out. Closing and
    /// starting again must then show the same pieces and the same view.
    /// </summary>
    [Test]
    public void TheFirstMinuteLeadsToAnAppleTree()
    {
        foreach (GuideStepObject step in GameTables.GuideStep.Rows().Where(step => step.Id <= 11 && step.HandStartPos != Vector2.Zero))
            _game.Drag(step.HandStartPos, step.HandEndPos);

        Assert.That(PieceAt(29, 8).obid, Is.EqualTo("PR_C4"));
        Assert.That(Island.GetAllCharacter(), Has.Count.EqualTo(1));
        string before = Describe();
        _game.Restart(isKilled: false);
        Assert.That(Describe(), Is.EqualTo(before));
    }

    /// <summary>
    /// Results are sorted downwards, so the better pieces come first in each expected text. A group
    /// of 11 gives three better ones and two back, while 10 gives four.
    /// </summary>
    [TestCase(3, "PR_C2")]
    [TestCase(4, "PR_C2 PR_C1")]
    [TestCase(5, "PR_C2 PR_C2")]
    [TestCase(6, "PR_C2 PR_C2")]
    [TestCase(7, "PR_C2 PR_C2 PR_C1")]
    [TestCase(8, "PR_C2 PR_C2 PR_C1 PR_C1")]
    [TestCase(9, "PR_C2 PR_C2 PR_C2")]
    [TestCase(10, "PR_C2 PR_C2 PR_C2 PR_C2")]
    [TestCase(11, "PR_C2 PR_C2 PR_C2 PR_C1 PR_C1")]
    [TestCase(12, "PR_C2 PR_C2 PR_C2 PR_C2")]
    [TestCase(15, "PR_C2 PR_C2 PR_C2 PR_C2 PR_C2 PR_C2")]
    public void Merging(int group, string results)
    {
        // All but the first touch each other; it is dragged onto the second.
        (int, int)[] places = [(28, 12), (25, 9), (25, 10), (25, 11), (26, 9), (26, 10), (26, 11), (27, 9), (27, 10), (27, 11), (24, 9), (24, 10), (24, 11), (28, 9), (28, 10)];
        LayOut([.. places.Take(group).Select(place => ("PR_C1", place.Item1, place.Item2))]);

        _game.Drag(28, 12, 25, 9);
        _game.Stage.Run(1);

        Assert.That(string.Join(" ", Island.Pieces.Select(piece => piece.obid).OrderDescending()), Is.EqualTo(results));
        Assert.That(PieceAt(25, 9).obid, Is.EqualTo("PR_C2"));
        Assert.That((GameManager.Instance.mergeNums, GameManager.Instance.mergePieceId), Is.EqualTo((group, "PR_C1")));
        Assert.That(Island.Pieces.Select(piece => piece.Host.Require<UIPieceBase>().uiImage.Color.A), Is.All.EqualTo(1));
        // A single result has five letters and needs no neighbour. With two or more, each must lie
        // beside another piece, so that what belongs together is not scattered.
        Assert.That(Island.Pieces.Select(piece => piece.Tile), Is.All.Matches<UIGrass>(tile => results.Length < 6 || Island.Tiles.Around(tile!).Any(other => other.Piece != null)));
    }

    /// <summary>
    /// Each case runs twice, first with free tiles around and then on a full island, where a pushed
    /// piece has little more than the room that the dragged one leaves.
    /// </summary>
    [TestCase(25, 9, 27, 9, true, TestName = "a piece pushes another one aside")]
    [TestCase(27, 9, 28, 9, true, TestName = "to a free tile")]
    [TestCase(25, 9, 28, 11, false, TestName = "not onto an obstacle")]
    [TestCase(28, 11, 25, 11, false, TestName = "an obstacle stays")]
    [TestCase(25, 9, 22, 7, false, TestName = "not into the fog")]
    [TestCase(23, 9, 25, 8, true, TestName = "a castle pushes loose pieces aside")]
    [TestCase(23, 9, 28, 10, false, TestName = "but no obstacle")]
    public void Moving(int fromX, int fromY, int toX, int toY, bool moves)
    {
        foreach (bool isFull in new[] { false, true })
        {
            LayOut(("PR_C1", 25, 9), ("A1", 27, 9), ("OB1_A", 28, 11), ("AMFake", 23, 9));
            if (isFull)
                FillUp();
            List<string> before = Names();
            // Taken before the drag, because afterwards another piece may stand on that tile.
            UIPiece piece = PieceAt(fromX, fromY);

            _game.Drag(fromX, fromY, toX, toY);
            _game.Stage.Run(1);

            Assert.That(piece.AttachGrass, Is.EqualTo(moves ? TileAt(toX, toY) : TileAt(fromX, fromY)));
            Assert.That(Names(), Is.EqualTo(before), "nothing is lost");
        }
    }

    /// <summary>
    /// Four pieces need two tiles after the merge: one better piece on the target and one of the
    /// old kind back. The group itself frees them, so the merge must not depend on other free
    /// tiles.
    /// </summary>
    [Test]
    public void AFullIslandStillMerges()
    {
        LayOut(("PR_C1", 25, 9), ("PR_C1", 27, 9), ("PR_C1", 27, 10), ("PR_C1", 27, 11));
        FillUp();

        _game.Drag(25, 9, 27, 9);
        _game.Stage.Run(1);

        Assert.That((PieceAt(27, 9).obid, Island.GetAllPiecesByObid("PR_C1").Count), Is.EqualTo(("PR_C2", 1)));
    }

    [Test]
    public void ThreeKeepsakesBringAFriendHomeAndTheFourthIsWorthACoin()
    {
        LayOut(("NPC_A1", 25, 9), ("NPC_A1", 26, 9), ("NPC_A1", 27, 9), ("NPC_A1", 25, 11));
        _game.Drag(25, 11, 26, 9);
        _game.Stage.Run(3);
        Assert.That(Names(), Is.EqualTo(["NPC_A", "Soft1"]));
    }

    /// <summary>
    /// The pointer goes 25 pixels to the side, far enough to lift the piece, and returns within 0.2
    /// seconds. The piece must count as tapped and stand on its tile again.
    /// </summary>
    [Test]
    public void AShakyClickIsAClick()
    {
        Vector2 roof = ScreenPlace(PieceAt(25, 11).Figure!.Value.Center) + new Vector2(0, 30);
        _game.Stage.Press(roof);
        _game.Stage.MoveTo(roof + new Vector2(25, 0), 0.1f);
        _game.Stage.MoveTo(roof, 0.1f);
        _game.Stage.Release();
        _game.Stage.Run(1);

        Assert.That(Island.lastPiece, Is.EqualTo(PieceAt(25, 11)));
        Assert.That(PieceAt(25, 11).Transform.Position, Is.EqualTo(TileAt(25, 11).PiecePlace));
    }

    /// <summary>
    /// The question appears only for what may be dug up: A2 but not A3, PR_A4 but not PR_A5.
    /// </summary>
    [TestCase("A2", true)]
    [TestCase("A3", false)]
    [TestCase("PR_A4", true)]
    [TestCase("PR_A5", false)]
    [TestCase("HL3_A", true)]
    [TestCase("HL2_A", false)]
    [TestCase("CH1_A", false)]
    public void TheShovelTakesYoungThings(string obid, bool isTaken)
    {
        LayOut((obid, 27, 9));
        Island.ShovelPiece(TileAt(27, 9).Transform.Position);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UIMessageBoxLogic>().Any(), Is.EqualTo(isTaken));
        if (isTaken)
            _game.Stage.Click("Yes");

        // After the yes the record goes at once, while the tile stays taken until the piece has
        // left the screen. Hence the number of empty tiles is one short in both cases here, and
        // only three seconds later is the tile free.
        Assert.That(DataMap.Instance.GetPieceById(obid) is null, Is.EqualTo(isTaken));
        Assert.That(Island.GetEmptyGrassCount(), Is.EqualTo(Island.grassList.Count(tile => tile.FogStatus == TileFog.None) - 1), "its tile is kept until it is gone");
        _game.Stage.Run(3);
        Assert.That(BoardTiles<UIGrass>.IsFree(TileAt(27, 9)), Is.EqualTo(isTaken));
    }

    /// <summary>
    /// The middle of the tree's figure lies over another tile than the one it stands on. A search
    /// by tile would find the house there, or nothing; the shovel must go by the figure that is
    /// seen.
    /// </summary>
    [TestCase(true, TestName = "The shovel takes the tree that one sees and not the house behind it")]
    [TestCase(false, TestName = "The shovel takes the tree that one sees though there is nothing behind it")]
    public void TheShovelOnACrown(bool hasHouseBehind)
    {
        LayOut(("PR_C4", 27, 9));
        Vector2 crown = PieceAt(27, 9).Figure!.Value.Center;
        if (hasHouseBehind)
            PieceManager.Instance.CreatePieceById("A2", Island.GetGrassByPoint(crown)!);
        Island.ShovelPiece(crown);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.Text("UIMessageBox/Content"), Does.Contain(Texts.Get("piece.name.PR_C4")));
        _game.Stage.Click("Yes");
        Assert.That(_game.Stage.Backend.Sounds.Select(sound => Path.GetFileName(sound.File)), Does.Contain("dig.ogg"));
        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EqualTo(hasHouseBehind ? ["A2"] : Array.Empty<string>()));
    }

    /// <summary>
    /// While the question is open, another piece takes the same tile. The yes was meant for A1, so
    /// CH1_A must stay.
    /// </summary>
    [Test]
    public void TheShovelSparesWhatCameWhileItAsked()
    {
        LayOut(("A1", 27, 9));
        Island.ShovelPiece(TileAt(27, 9).Transform.Position);
        _game.Stage.Run(1);
        LayOut(("CH1_A", 27, 9));
        _game.Stage.Click("Yes");
        Assert.That(DataMap.Instance.GetPieceById("CH1_A"), Is.Not.Null);
    }

    /// <summary>
    /// Each action strikes while a piece is in hand. They get the stage as an argument because the
    /// cases are built before any test has one.
    /// </summary>
    private static readonly TestCaseData[] Interruptions =
    [
        Interruption("a window opens by itself", _ => Windows.Setting().Open()),
        Interruption("a second finger comes", stage => stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.FingerDown, Finger: 2, new Vector2(900, 500)))),
        Interruption("the game is minimised", stage => stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Pause))),
        Interruption("the finger leaves the window", stage => stage.MoveTo(new Vector2(-300, 2000))),
        Interruption("touch is switched off", _ => Fingers.Enabled = false),
    ];

    [TestCaseSource(nameof(Interruptions))]
    public void InterruptedDrags(Action<Stage> interrupt)
    {
        // Let go undisturbed, this drag would join three keepsakes on the starting island, so a
        // drop that still counts shows up in the list of pieces.
        string before = Pieces();
        _game.Drag(25, 11, 27, 11, drop: false);
        UIPiece piece = PieceAt(25, 11);
        interrupt(_game.Stage);
        // One frame lets the game take in the interruption before the finger is lifted. The resume
        // is sent in each case, though only one of them paused the game.
        _game.Stage.Frame();
        _game.Stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Resume));
        _game.Stage.Release();
        _game.Stage.Run(1);

        Assert.That(Pieces(), Is.EqualTo(before));
        Assert.That(Vector2.Distance(piece.Transform.Position, TileAt(25, 11).PiecePlace), Is.LessThan(0.1f));
        Assert.That(_game.Stage.All<Image>().Where(image => image.Name is "Hint" or "Highlight"), Is.Empty, "no ring and no preview is left");
    }

    private static TestCaseData Interruption(string name, Action<Stage> interrupt) => new TestCaseData(interrupt).SetName(name);

    /// <summary>
    /// Sorted, so that two lists are equal whenever the same pieces exist, wherever they stand.
    /// </summary>
    private static List<string> Names() => [.. Island.Pieces.Select(piece => piece.obid).Order()];

    private static string Pieces() => string.Join(", ", Island.Pieces.Select(piece => $"{piece.obid} {BoardGrid.ToDesigner(piece.Tile.Cell)}"));

    /// <summary>Names and places of all pieces, and where the player looks.</summary>
    private static string Describe() => Pieces() + $" {Camera.Main.Transform.Position:0} {Camera.Main.Size}";
}
