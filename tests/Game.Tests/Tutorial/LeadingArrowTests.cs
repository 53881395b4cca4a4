/*
 * Checks the arrow that leads the player through the lessons: that one at a time is seen, that it
 * returns after a window, that it stays on the screen and that it yields to a step with a hand.
 * Tests bring a LessonStage to a given step, by PlayUntil or SkipTo, and then act on the island or
 * the camera. A piece's isShowArrow tells that it wants an arrow, while Seen tells which arrows
 * are visible, and several tests depend on the two being different.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Game.Tests.Play;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Tutorial;

/// <summary>
/// The tests may run at the same time because the class has no fields: each makes its own stage and
/// disposes of it at the end.
/// </summary>
[Parallelizable(ParallelScope.All)]
public sealed class LeadingArrowTests
{
    /// <summary>He never asks a quest, and does nothing that no arrow or bubble shows.</summary>
    [TestCase(false, TestName = "one arrow leads from the tree to the beach")]
    [TestCase(true, TestName = "the arrow comes back after every window")]
    public void OneArrowLeadsOn(bool opensWindows)
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(13);
        Counter counter = new SceneObject("Counter").Add<Counter>();
        counter.Lessons = lessons;
        List<string> way = [];

        lessons.PlayUntil(20, () =>
        {
            // The window is opened just when an arrow is in sight, so each arrow on the way is
            // covered once or more. It must vanish under the window and is given two seconds to
            // return after it.
            if (opensWindows && !PlayersHand.HasWindow && PointedAt() != null)
            {
                Windows.Setting().Open();
                lessons.Stage.Run(1);
                Assert.That(PointedAt(), Is.Null);
                UIManager.Instance.CloseUI(ModuleEnum.UISettingLogic);
                lessons.Stage.Run(2);
            }
            // A piece is noted when it differs from the last one noted, so an arrow that stays for
            // several passes gives one entry.
            if (PointedAt() is { } piece && way.LastOrDefault() != piece.obid)
                way.Add(piece.obid);
            // The player acts when a window, an arrow, a badge or a waiting piece calls for it.
            // Otherwise time passes, so a lesson that shows nothing to do would get no help from
            // him.
            if (PlayersHand.HasWindow || PointedAt() != null || Island.Badges.Any(badge => badge.IsOffering) || Island.Pieces.Any(piece => piece.WaitsForAnswer))
                lessons.Player.Follow();
            else
                lessons.Stage.Run(1);
        });

        Assert.That(string.Join(' ', way), Does.Match("^PR_C4 PR_C5 NPC_A RC_A Mana.* OB1_TT A1 .*NPC_A RC_. Mana"));
        Assert.That(counter.Most, Is.EqualTo(1));

        UIPiece? PointedAt() => Seen(lessons).Any() ? Island.Pieces.FirstOrDefault(piece => piece.isShowArrow) : null;
    }

    [Test]
    public void FruitThatIsHarvestedMeanwhileTakesNoArrow()
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(17);
        while (PlayersHand.HasWindow)
            lessons.Player.Follow();
        UIPiece tree = Island.Pieces.Single(piece => piece.obid == "PR_C4" && piece.IsInReach);
        // The limit of 300 seconds keeps the test from running for ever if the tree never bears
        // loot.
        for (int i = 0; i < 300 && !tree.ShowsLoot; i++)
            lessons.Stage.Run(1);
        tree.OpenUI();
        // Each frame of five seconds is checked, since an arrow over the fruit might show for a
        // moment and be gone again.
        for (int i = 0; i < 5 * lessons.Stage.FramesPerSecond; i++)
        {
            lessons.Stage.Frame();
            Assert.That(PointedAt(), Has.No.Member("PR_C5"));
        }

        Assert.That(Island.Pieces.Any(piece => piece.obid == "PR_C5"));
        Assert.That(PointedAt(), Is.EqualTo(["A1"]));

        // She is not hungry, and shows what would change that.
        lessons.Game.Tap(Island.Pieces.Single(piece => piece.obid == "NPC_A"));
        lessons.Stage.Run(1);
        Assert.That(PointedAt(), Has.Member("PR_C5"));

        static IEnumerable<string> PointedAt() => Island.Pieces.Where(piece => piece.isShowArrow).Select(piece => piece.obid);
    }

    [Test]
    public void AnArrowWaitsAtTheEdgeWhileItsPieceIsOutOfView()
    {
        using var lessons = new LessonStage();
        lessons.SkipTo(13);
        Vector2 view = Camera.Main.Transform.Position;
        // The view moves 1200 to the left, so the piece is out of sight on the right. The arrow
        // must wait in the last tenth of the screen's width and point that way.
        Camera.Main.Transform.Position = view - new Vector2(1200, 0);
        lessons.Stage.Run(3);
        lessons.Stage.Picture("Lessons/arrow-at-edge");

        Transform body = Seen(lessons).Single().Body.Transform;
        Assert.That(ScreenPlace(body.Position).X / Screen.Size.X, Is.InRange(0.9f, 1));
        Assert.That(body.Rotation, Is.EqualTo(90).Within(30), "it points to the right");

        Camera.Main.Transform.Position = view;
        lessons.Stage.Frame();
        // With the piece in view again, the arrow's body must be back at its own place within one
        // frame.
        Assert.That(body.LocalPosition, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void AnArrowIsSeenWhereverItsPieceStands()
    {
        using var lessons = new LessonStage();
        lessons.SkipTo(13);
        UIPiece friend = Island.Pieces.Single(piece => piece.obid == "NPC_A");
        friend.ForceShowArrowDelay(-1);
        (Vector2 least, Vector2 most) = (new(300, 0), new(1920, 990)); // Beside the task list and below the counters.
        // The friend is put on a grid of 9 by 19 places, 240 apart across and 60 down, which
        // reaches from corner to corner of 1920 by 1080. Index 10, for example, is the place
        // 240,60.
        for (int i = 0; i < 9 * 19; i++)
        {
            Vector2 place = new(i % 9 * 240, i / 9 * 60);
            // The camera moves by the distance between the friend and the world point now under
            // the place, which brings the friend exactly there.
            Camera.Main.Transform.Position += friend.Transform.Position - Camera.Main.ToWorld(place);
            lessons.Stage.Frame();
            Transform body = Seen(lessons).Single().Body.Transform;
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(body.Rotation));
            // This is the end of the arrow away from its tip, 60 units from the middle. Unturned,
            // the arrow points down and the end lies above; turned by 90 degrees it points right
            // and the end lies to the left. Clamping leaves a point inside the free area
            // unchanged, so the equality means that it is inside.
            Vector2 end = ScreenPlace(body.Position + (60 * new Vector2(-sin, cos)));
            Assert.That(end, Is.EqualTo(Vector2.Clamp(end, least, most)), $"the friend is at {place}");
        }
    }

    [Test]
    public void AskingTheQuestLeavesAHeldStepAsItWas()
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(6);
        Ask();
        lessons.Stage.Press(Key.Escape);
        lessons.Stage.Run(1);
        Assert.That((lessons.Stage.All<UITaskMainInfoLogic>().Count, lessons.Stage.All<UIMessageBoxExLogic>().Count), Is.EqualTo((0, 0)), "Escape passes the step's words");

        Ask();
        lessons.Stage.Click("FindBtn");
        lessons.Stage.Run(1);
        // The piece does ask for an arrow, but none is visible while the held step shows its hand.
        Assert.That(Island.Pieces.Any(piece => piece.isShowArrow) && !Seen(lessons).Any(), "no arrow stands beside the hand");

        void Ask()
        {
            lessons.Stage.Click("TaskList/1_CreatePiece_PR_C4");
            lessons.Stage.Run(1);
        }
    }

    [Test]
    public void WhoAsksIsLedToThePieceWhileNoStepHoldsTheView()
    {
        using var lessons = new LessonStage();
        lessons.SkipTo(13);
        // The camera is moved away first, so that arriving within one unit of the piece's camera
        // place shows a real move.
        Camera.Main.Transform.Position -= new Vector2(1200, 0);
        Island.CameraQuickGo("PR_C4");
        lessons.Stage.Run(1);
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, PieceAt(29, 8).CameraPlace), Is.LessThan(1));

        UIPiece mana = PieceManager.Instance.CreatePieceById("Mana1", TileAt(27, 9))!;
        Camera.Main.Transform.Position -= new Vector2(1200, 0);
        Island.GoToMana();
        lessons.Stage.Run(1);
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, mana.CameraPlace), Is.LessThan(1));
    }

    private static IEnumerable<LessonArrow> Seen(LessonStage lessons) => lessons.Stage.All<LessonArrow>().Where(arrow => arrow.IsSeen);

    private sealed class Counter : Component
    {
        /// <summary>
        /// The number of arrows seen in the frame before.
        /// </summary>
        private int _before;

        public LessonStage? Lessons { get; set; }

        /// <summary>Arrows that were seen in one frame.</summary>
        public int Most { get; private set; }

        // The arrows have settled at the end of the frame before, but for one that the player's move has made since.
        protected override void OnFrame()
        {
            // The smaller count of two frames in a row is taken, so an extra arrow must last for
            // two frames to count. Counts of 1, 2, 1 give a most of 1, while 1, 2, 2 give 2. The
            // right side is worked out before the assignment, so _before still holds the old
            // count.
            int seen = Lessons is null ? 0 : Seen(Lessons).Count();
            (Most, _before) = (Math.Max(Most, Math.Min(seen, _before)), seen);
        }
    }
}
