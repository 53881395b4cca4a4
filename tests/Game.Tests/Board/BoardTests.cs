/*
 * Merges pieces by a real mouse drag in a game started anew for each test, and reads the outcome
 * from the tile where the piece was dropped.
 */
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Board;

public sealed class BoardTests
{
    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ThreeCansBecomeTamsin()
    {
        _game.Stage.Picture("Board/start");
        _game.Drag(25, 11, 27, 11);
        _game.Stage.Run(1);
        Assert.That(PieceAt(27, 11).obid, Is.EqualTo("NPC_A"));
        _game.Stage.Picture("Board/tamsin");
    }
}
