/*
 * Checks that a timed job gives its worker back when it is stopped or runs out, and that a stopped
 * job does not run its end. The first test starts a job through the real buttons, stops it, starts
 * it again and lets it run out across a kill and two hours of sleep. The second drives PieceWork
 * directly and counts the calls of its callback.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>A worker's job on a piece ends once, whenever its time is up.</summary>
public sealed class PieceWorkTests
{
    private const int X = 27;
    private const int Y = 11;

    [TestCase("OB1_A", TestName = "a last cut")]
    [TestCase("OB3_A", TestName = "a short cut")]
    [TestCase("PR_C4", TestName = "a clearing")]
    public void JobIsCancelledAndEndsTheNextTimeWhileTheGameIsClosed(string obid)
    {
        using var game = new BoardStage();
        LayOut((obid, X, Y));
        int workers = DataUser.Instance.dataUserSave.curWorker;
        // Without uses and loot a plant is withered, and a tap on it offers clearing.
        if (PieceAt(X, Y).data is Plant plant)
            (plant.curLimit, plant.loots) = (0, []);
        Begin();
        PieceAt(X, Y).StopWork();
        Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(workers));
        Begin();

        game.Stage.Restart(isKilled: true);
        game.Stage.Sleep(TimeSpan.FromHours(2));
        game.Arrive();

        Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(workers));
        // The count alone would not show a worker's figure left standing on the piece.
        Assert.That(PieceAt(X, Y).Host.Transform.Child("char_worker1"), Is.Null);
        game.Tap(X, Y);
        game.Stage.Run(1);
        Assert.That(Island.Pieces.Select(piece => piece.obid), Has.Some.Not.EqualTo(obid), "the loot has fallen");

        // StopWork has to come between two calls, as each expects one worker fewer than at the
        // start.
        void Begin()
        {
            game.Tap(X, Y);
            game.Stage.Run(0.7f);
            game.Stage.Click(obid == "PR_C4" ? "UIRemoveTips/CleartBtn" : "UIRemoveObstacle/ClickBtn");
            game.Stage.Frame();
            Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(workers - 1));
        }
    }

    [Test]
    public void JobThatWasStoppedIsNotFinishedByItsWindow()
    {
        using var game = new BoardStage();
        LayOut(("A1", X, Y));
        int ends = 0;
        PieceWork? work = PieceWork.Begin(PieceAt(X, Y), Utils.GetTimeStamp(), length: 100, () => ends++, showsTime: false);
        work?.Tap();
        game.Stage.Run(1);
        // The job is already stopped, so ends must stay 0 here and after the sleep.
        work?.End();
        game.Stage.Sleep(TimeSpan.FromSeconds(100));
        game.Stage.Run(2);
        Assert.That(ends, Is.Zero);
    }
}
