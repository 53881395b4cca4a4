/*
 * Checks which pieces turn into coins when a recovery event is sent or the game starts again, and
 * which stay. Each test lays a row of pieces, triggers recovery and reads the same tiles back, so
 * the coins are expected in the order of the pieces they replace.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>Pieces that have lost their use become coins, and no others do.</summary>
public sealed class RecoveryTests
{
    private const int X = 24;
    private const int Y = 11;

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void PlantsRetireAtTheirLevel()
    {
        OrderedDictionary<string, PiecesReproductionObject> rows = PiecesReproductionManager.Instance.pieces;
        // The row is replaced by a changed copy: level 11 must still leave PR_B4 alone, and level
        // 12 retire it.
        rows["PR_B4"] = rows["PR_B4"] with { EndLevel = 12 };
        string[] plants = ["PR_B1", "PR_B2", "PR_B3", "PR_B4", "PR_B4", "PR_B5", "PR_A2"];
        LayOutRow(plants);
        ((Plant)PieceAt(X + 4, Y).data).curLimit = 0;

        Reach(11);
        Assert.That(Row(plants.Length), Is.EqualTo(plants));
        Reach(12);
        // The fifth plant has no uses left and yields Soft2, while the other PR_B4 yields Soft3.
        Assert.That(Row(plants.Length), Is.EqualTo(["Soft1", "Soft2", "Soft2", "Soft3", "Soft2", "Soft1", "PR_A2"]));

        static void Reach(int level)
        {
            // UpdateExp takes a difference, hence the subtraction.
            DataUser.Instance.UpdateExp(ExpOfLevel(level) - DataUser.Instance.dataUserSave.exp, onlyData: false);
            EventDefine.PLANT_RECOVER.Send();
        }
    }

    [TestCase(false, TestName = "decorations retire when their character is made")]
    [TestCase(true, TestName = "decorations retire at the next start")]
    public void DecorationsOfAnUnlockedCharacterRetire(bool restarts)
    {
        LayOutRow(["NPC_D1", "NPC_D3", "NPC_D4", "NPC_D7", "NPC_E1", "NPC_D"]);
        if (restarts)
            _game.Restart(isKilled: false);
        else
            EventDefine.NPC_RECOVER.Send();
        // NPC_D itself stands in the row, so its decorations retire; NPC_E1 stays, as no NPC_E is
        // there.
        Assert.That(Row(6), Is.EqualTo(["Soft1", "Soft2", "Soft3", "Soft3", "NPC_E1", "NPC_D"]));
    }

    private static void LayOutRow(string[] obids) => LayOut([.. obids.Select((obid, i) => (obid, X + i, Y))]);

    private static string[] Row(int count) => [.. Enumerable.Range(X, count).Select(x => PieceAt(x, Y).obid)];
}
