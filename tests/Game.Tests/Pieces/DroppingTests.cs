/*
 * Follows loot from the moment it is dropped until it has landed: its trail, its bubble and the
 * time at which it becomes visible. Each test gets a new stage, causes a drop through GameManager
 * or by opening a chest, and then runs the clock in steps to look at the scene between them.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>What is seen while loot falls, and what stays of it.</summary>
public sealed class DroppingTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    private IEnumerable<Particles> Streaks => _game.Stage.All<Particles>().Where(particles => particles.Name == "Streak");

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TrailEndsWithTheJumpButLastsForAWholeDrag()
    {
        Drop("F1");
        _game.Stage.Run(1.2f);
        // Comparing with a list of one also proves that there is a single streak, not merely that
        // it is over.
        Assert.That(Streaks.Select(streak => streak.IsOver), Is.EqualTo(new[] { true }));

        // By now the trail is back in the pool, where the mark and the drag find it.
        _game.Stage.Run(1);
        Island.CameraMoveToPiece(PieceAt(X, Y));
        _game.Stage.Run(0.5f);
        Assert.That(Streaks, Is.Empty, "the camera's mark only glitters");
        _game.Stage.Run(2);
        PieceAt(X, Y).ShowEffects();
        _game.Stage.Run(2);
        // Two seconds are longer than the 1.2 s after which the trail of the drop was over, so a
        // trail still running here belongs to the drag.
        Assert.That(Streaks.Select(streak => streak.IsOver), Is.EqualTo(new[] { false }));
    }

    [Test]
    public void BubbleOfADroppedTreeStandsOverTheTree()
    {
        UIPiece tree = Drop("PR_C4");
        _game.Stage.Run(1.5f);
        Assert.That(_game.Stage.All<UILootTips>().Single().Transform.Position - tree.Transform.Position, Is.EqualTo(new Vector2(0, 80)));
    }

    [Test]
    public void ContentsAreOwnedAtOnceAndSeenWhenTheChestBursts()
    {
        LayOut(("CH1_A", X, Y));
        PieceAt(X, Y).data.loots = new() { ["F1"] = 1 };
        ((UIChest)PieceAt(X, Y)).OpenChest();
        // Looked up before any time runs: the loot must already be on the island, though it is
        // invisible at 0.2 s and seen in mid-jump at 0.4 s.
        UIPiece loot = Island.GetAllPiecesByObid("F1").Single();
        _game.Stage.Run(0.2f);
        Assert.That(loot.Host.Require<CanvasGroup>().Alpha, Is.Zero);
        _game.Stage.Run(0.2f);
        Assert.That((loot.isJump, loot.Host.Require<CanvasGroup>().Alpha, loot.Tile.Locked), Is.EqualTo((true, 1f, false)));
    }

    /// <summary>
    /// Drops one piece from the tile of a B1 and returns it. Single fails unless exactly one has
    /// that id, so the id must not be B1 itself.
    /// </summary>
    private static UIPiece Drop(string obid)
    {
        LayOut(("B1", X, Y));
        GameManager.Instance.LooksDrop(PieceAt(X, Y).Tile, new Dictionary<string, int> { [obid] = 1 });
        return Island.GetAllPiecesByObid(obid).Single();
    }
}
