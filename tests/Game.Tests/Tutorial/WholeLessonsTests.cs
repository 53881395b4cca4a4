/*
 * Plays the whole tutorial with three kinds of player: one who only follows the hints, one who
 * tries the wrong things first, and one whose game is killed in the middle of steps. PlayUntil
 * calls the given move until the wanted step is reached, so each move looks at the current step
 * and decides whether to interfere or to leave the turn to the simple player. For the first player
 * a Watcher in the scene adds up, frame by frame, how long the words of a step could be read. The
 * tests end with AssertAllIsCleared, which finds anything that the lessons leave behind.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Game.Tests.Play;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Tutorial.LessonStage;

namespace Game.Tests.Tutorial;

/// <summary>From an empty folder to the farewell.</summary>
[Parallelizable(ParallelScope.All)]
public sealed class WholeLessonsTests
{
    [Test]
    public void WhoOnlyFollowsSeesEveryHintAndCard()
    {
        using var lessons = new LessonStage();
        // A component of the scene, so it counts in the frames that pass while the player moves.
        // It must exist before the first step.
        Watcher watcher = new SceneObject("Watcher").Add<Watcher>();

        lessons.PlayUntil(End, () =>
        {
            // One picture for each step. An open window puts it off, except in steps with a locked
            // map or a card, which are painted at once.
            if (!watcher.Painted.Contains(Reached) && (!PlayersHand.HasWindow || Row.isLockMap || Row.IsCard))
            {
                watcher.Painted.Add(Reached);
                lessons.Stage.Picture($"Lessons/step-{Reached:00}");
                TestContext.Out.WriteLine($"{lessons.Played:mm\\:ss} step {Reached}, level {LevelManager.Instance.currentLevel}");
            }
            lessons.Player.Follow();
        });

        // The table gives the expected steps, so a new row with words must be readable too. The
        // order does not matter.
        Assert.That(watcher.Read, Is.EquivalentTo(GameTables.GuideStep.Rows().Where(row => row.PopupName.Length > 0).Select(row => row.Id)));
        Assert.That(watcher.Crowded, Is.Empty, "cards and windows at once");
        Assert.That(lessons.Player.Errors, Is.Empty);
        lessons.AssertAllIsCleared();
    }

    [Test]
    public void AContraryPlayerGetsThereToo()
    {
        using var lessons = new LessonStage(seed: 2);
        lessons.PlayUntil(13, () => Contradict(lessons));
        Assert.That((Count("NPC_A"), Count("PR_C4")), Is.EqualTo((1, 1)));

        // A restart lets the friends ask again, so he cooks for the beach before he has cut anything.
        lessons.Player.LeavesObstacles = true;
        // The wish to leave obstacles alone is set before the kill, and Kill hands it on to the
        // new player.
        lessons.PlayUntil(16);
        lessons.Kill();
        DataUser.Instance.UpdateExp(ExpOfLevel(2), onlyData: false);
        // Stops after 300 moves if the quest is never paid, and the check below then lists what
        // was paid.
        for (int i = 0; i < 300 && !DataQuest.Instance.CheckQuestRewarded("10_OpenChest"); i++)
            lessons.Player.Move();
        // The second fog is gone while the lesson of the obstacles still waits: progress out of
        // order must not push the lessons on.
        Assert.That((Reached, DataMap.Instance.IsClearArea("Fog 3_1")), Is.EqualTo((16, true)), string.Join(' ', lessons.Paid));
        lessons.Player.LeavesObstacles = false;

        lessons.PlayUntil(26);
        lessons.PlayUntil(27, () =>
        {
            // Before each move in step 26 the tiles that step 27 needs are filled again if they
            // are empty. The ball and its pair must get these places nevertheless.
            foreach ((string obid, UIGrass tile) in new[] { ("K1", TileAt(20, 11)), ("L1", TileAt(22, 10)), ("M1", TileAt(22, 11)) }.Where(each => each.Item2.Piece == null))
                PieceManager.Instance.CreatePieceById(obid, tile);
            lessons.Player.Move();
        });
        Assert.That(new[] { PieceAt(20, 11), PieceAt(22, 10), PieceAt(22, 11) }.Select(piece => piece.obid), Is.EqualTo(["Boost_CR", "PR_A2", "PR_A2"]));
        lessons.PlayUntil(End, () => Contradict(lessons));

        Assert.That(lessons.Player.Errors, Is.Empty);
        lessons.AssertAllIsCleared();
    }

    /// <summary>Two games, because a kill in step 18 lets the player run past the next one. The steps left out end at once.</summary>
    [TestCase(new[] { 1, 2, 3, 5, 6, 7, 8, 9, 10, 11, 13, 14, 15, 16, 17, 18, 22, 23, 24, 26, 27, 28, 29 })]
    [TestCase(new[] { 19, 20 })]
    public void KilledInEachStep(int[] steps)
    {
        using var lessons = new LessonStage();
        HashSet<int> killedIn = [];
        int globes = 0;
        lessons.PlayUntil(End, () =>
        {
            int step = Reached;
            // Noted before the kill, to see afterwards that the ball was neither lost nor given
            // again.
            if (step == 27)
                globes = Count("Boost_CR");
            // Steps that are not listed, or were killed already, are played normally, so each
            // listed step is killed once.
            if (!steps.Contains(step) || !killedIn.Add(step))
            {
                lessons.Player.Move();
                return;
            }
            // Must be asked before the kill. A step that is noted as done, or whose row gives
            // pieces, may not begin again. Any other has to begin again as the same step.
            bool isOver = DataGuide.Instance.CheckGuide(step) || Row.PieceList.Count > 0;
            lessons.Kill();
            // The range from step to step means equality. It gives both branches the same type.
            Assert.That(Reached, isOver ? Is.InRange(step + 1, End) : Is.InRange(step, step));
            if (step == 27)
                Assert.That(Count("Boost_CR"), Is.EqualTo(globes).And.Positive);
            if (step == 13)
                Assert.That((Count("PR_C4"), Count("PR_C3")), Is.EqualTo((1, 0)));
        });

        // Fails if a listed step was passed without a kill, which would otherwise go unseen.
        Assert.That(killedIn, Is.EquivalentTo(steps));
        Assert.That(Count("NPC_A"), Is.EqualTo(1));
        // Only the quests of the story must be paid a single time. Others are left out of the
        // comparison.
        Assert.That(lessons.Paid.Where(questId => QuestManager.Instance.quests[questId].questType == Define.QuestType.STORY), Is.Unique.And.Contain("1_CreatePiece_PR_C4"));
        lessons.AssertAllIsCleared();
    }

    /// <summary>Tries everything else first, and then takes the other target where a step has two.</summary>
    private static void Contradict(LessonStage lessons)
    {
        // Wrong moves make sense only while a hand is shown and the step waits for the player.
        // Otherwise he makes an ordinary move.
        if (Guide.curStepObject is not { HasHand: true, isWaiting: true } step)
        {
            lessons.Player.Move();
            return;
        }
        lessons.Stage.Run(1);
        // Taken after a second of rest, so that movement still going on is not mistaken for a
        // change.
        string before = Layout();
        lessons.Stage.Scroll(3, Screen.Size / 2);
        // In the moving step either of the masked trees may be moved, so both are spared.
        // Elsewhere only the piece under the hand is right.
        List<Vector2> right = step.Id == GuideManager.MovingStep ? [.. step.MaskTile] : [step.HandStartPos];
        // Without a locked map nothing is dragged here, as the filter then lets no piece through.
        // The list is copied because the drags could change the pieces.
        foreach (UIPiece piece in Island.Pieces.Where(piece => step.isLockMap && piece.Tile.FogStatus == TileFog.None && !right.Exists(place => piece.Tile.Cell == GuideStepObject.CellOf(place))).ToList())
        {
            lessons.Stage.Press(ScreenPlace(piece.Figure?.Center ?? default));
            lessons.Stage.MoveTo(ScreenPlace(GuideStepObject.PlaceOf(step.HandEndPos)), seconds: 0.2f);
            lessons.Stage.Release();
        }
        lessons.Stage.Press(Key.Escape);
        lessons.Stage.Run(1);
        lessons.Stage.Press(Key.Escape);
        lessons.Stage.Run(1);
        // There is no held board to compare in such a step, so the button is clicked and the turn
        // ends.
        if (!step.isLockMap)
        {
            lessons.Stage.Click("NextBtn");
            lessons.Stage.Run(1);
            return;
        }
        // Now the right piece itself is dropped in a corner of the screen. It has to go home like
        // the others.
        lessons.Stage.Press(ScreenPlace(PieceAt((int)step.HandStartPos.X, (int)step.HandStartPos.Y).Figure?.Center ?? default));
        lessons.Stage.MoveTo(new Vector2(Screen.Size.X - 5, 5));
        lessons.Stage.Release();
        lessons.Stage.Run(1);
        Assert.That((Reached, Layout()), Is.EqualTo((step.Id, before)), "a wrong move changes nothing");

        // Takes the last lit tile that holds a piece and is neither start nor end of the hand. If
        // there is none, the end of the hand is used instead of the default (0, 0).
        lessons.Player.DragAsShown(step.TileLight.LastOrDefault(
            tile => tile != step.HandStartPos && tile != step.HandEndPos && TileAt((int)tile.X, (int)tile.Y).Piece != null, step.HandEndPos));
        lessons.Stage.Run(1.5f);
        Assert.That(Reached, Is.GreaterThan(step.Id));

        // Camera, zoom and the tile of each piece in one text, so a single comparison finds any of
        // them changed.
        static string Layout() => $"{Camera.Main.Transform.Position} {Camera.Main.Size} " + string.Join(' ', Island.Pieces.Select(piece => piece.obid + piece.Tile.GrassIndex));
    }

    /// <summary>Notes in every frame what can be read.</summary>
    private sealed class Watcher : Component
    {
        private readonly Dictionary<int, float> _seconds = [];

        /// <summary>The steps whose words were on the screen for a second, with no other window over them.</summary>
        public IEnumerable<int> Read => _seconds.Where(each => each.Value >= 1).Select(each => each.Key);

        public HashSet<int> Crowded { get; } = [];

        /// <summary>
        /// Filled by the test and not by the watcher, to paint a step only once.
        /// </summary>
        public HashSet<int> Painted { get; } = [];

        protected override void OnFrame()
        {
            if (Guide.curStepObject is not { isWaiting: true, PopupName.Length: > 0 } step)
                return;
            // These steps bring a window of their own, so one open window is allowed for them and
            // none for the others. End - 1 is the last step, 29.
            bool ownsWindow = step.PopupKind is 3 or 4 || step.Id == End - 1;
            if (UIManager.Instance.GetUICount() <= (ownsWindow ? 1 : 0))
                _seconds[step.Id] = _seconds.GetValueOrDefault(step.Id) + Time.Delta;
            else if (step.IsCard)
                Crowded.Add(step.Id);
        }
    }
}
