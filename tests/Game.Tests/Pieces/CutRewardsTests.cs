/*
 * Checks what a cut or a merge pays the player and which floating labels announce it. Begin builds
 * a stage, saves a level and restarts the game so that it takes effect; the tests then lay pieces
 * around one tile, act on them by tap or drag and compare the wallet, the labels and the last
 * coin_get report. Expected amounts come from the tables of PieceManager, which the merge test
 * first overwrites with its own numbers. The last test asks PieceManager directly, without
 * touching the board.
 */
using CorvellGame;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>What cuts and merges pay, and the labels that tell it.</summary>
public sealed class CutRewardsTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// Evaluated anew at each use, so two assertions in one test can see different labels as time
    /// runs.
    /// </summary>
    private IEnumerable<string> Labels => _game.Stage.All<Label>().Where(label => label.Name == "AmountText").Select(label => label.Text);

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        // Far from the next level, which would bring more.
        SaveLevel(6);
        _game.Restart(isKilled: false);
    }

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// The paying row follows the cuts done, not the level in the piece's name: OB5_A with 3 cuts
    /// pays by OB3_A, HL4_A with 4 by OB4_A.
    /// </summary>
    [TestCase("OB5_A", 3, "OB3_A", TestName = "a cut of an obstacle")]
    [TestCase("OB3_A", 3, "OB3_A", TestName = "its last cut")]
    [TestCase("HL4_A", 3, "OB3_A", TestName = "a cut of a resource")]
    [TestCase("HL4_A", 4, "OB4_A", TestName = "the last cut of a resource")]
    public void CutPaysAtOnceAndShowsOneCurrencyAfterTheOther(string obid, int cut, string row)
    {
        LayOut((obid, X, Y));
        var obstacle = (Obstacle)PieceAt(X, Y).data;
        (obstacle.cutTimes, obstacle.loots) = (cut, new() { ["A1"] = 1 });
        OrderedDictionary<Define.Currency, int> rewards = PieceManager.Instance.GetObstacleConfig(row)!.stepRewards;
        (int coins, int exp) = (rewards[Define.Currency.COIN], rewards[Define.Currency.EXP]);
        (int coin, int exp) before = (User.coin, User.exp);

        _game.Tap(X, Y);
        // No time has run since the tap, so the wallet must already hold both sums while the coin
        // label still stands alone; the one for experience has to follow within 0.55 s.
        Assert.That((User.coin - before.coin, User.exp - before.exp), Is.EqualTo((coins, exp)));
        Assert.That(Labels, Is.EqualTo(new[] { $"+  <sprite name=img_coin> {coins}" }));
        _game.Stage.Run(0.55f);
        _game.Stage.Picture($"Pieces/cut-pays-{obid}-{cut}");
        Assert.That(Labels, Does.Contain($"+  <sprite name=img_level_star> {exp}"));
        _game.Stage.Run(1);
        Assert.That(Reports.Last("coin_get"), Does.Contain("\"change_type\":\"piece\""));
    }

    [Test]
    public void MergeShowsTheSumOfItsNewPieces()
    {
        LayOut(("PR_C3", X - 2, Y), ("PR_C3", X, Y), ("PR_C3", X, Y + 1), ("PR_C3", X + 1, Y), ("PR_C3", X + 1, Y + 1));
        // The table is changed in place before the drag. Five PR_C3 are expected to pay for two
        // new pieces, so 5, 3 and 1 appear as 10, 6 and 2.
        OrderedDictionary<Define.Currency, int> rewards = PieceManager.Instance.GetCreateReward("PR_C4")!;
        (rewards[Define.Currency.COIN], rewards[Define.Currency.EXP], rewards[Define.Currency.CRYSTAL]) = (5, 3, 1);

        _game.Drag(X - 2, Y, X, Y);
        _game.Stage.Run(0.8f);
        _game.Stage.Picture("Pieces/merge-pays");
        Assert.That(Labels, Is.EquivalentTo(new[] { "+  <sprite name=img_coin> 10", "+  <sprite name=img_level_star> 6", "+  <sprite name=img_diamond> 2" }));
        _game.Stage.Run(1);
        Assert.That(Reports.Last("coin_get"), Does.Contain("\"pieceNums\":5").And.Contain("\"pieceId\":\"PR_C3\""));
    }

    [Test]
    public void WithoutAnEventFamiliesGiveNothing()
    {
        // Is.Empty does not accept null, so the two loot calls must return an empty dictionary,
        // whereas the reward has to be null itself.
        Assert.That(PieceManager.Instance.GetMayRemoveObstacleLoots("Ev_OBA", obLevel: 3, isLast: true)?.Keys, Is.Empty);
        Assert.That(PieceManager.Instance.GetRemoveObstacleLoots("Ev_OBA", obLevel: 2, isLast: false)?.Keys, Is.Empty);
        Assert.That(PieceManager.Instance.GetRemoveObstacleReward("Ev_OBA", obLevel: 99), Is.Null);
    }
}
