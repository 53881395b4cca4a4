/*
 * Checks chests and packs as they behave on the board: what opening them puts out and reports,
 * which ones a finished castle rolls anew, and how often each seed is drawn. Contents and weights
 * are set by hand first, so that the outcome depends only on the rule under test.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>Chests and packs on the board.</summary>
public sealed class ChestTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// The chest holds 3 A1 and 1 B1. Room for 5 takes all four, and only then is OPEN_CHEST sent;
    /// room for 2 takes two A1 and leaves the rest; a full board takes none, yet the report is
    /// still made. A pack makes no report and sends no event.
    /// </summary>
    [TestCase("CH1_A", 5, "\"change_type\":\"build\",\"id\":{\"A1\":3,\"B1\":1}", 1, TestName = "a chest that is emptied")]
    [TestCase("CH1_TR", 2, "\"change_type\":\"ruby\",\"id\":{\"A1\":2}", 0, TestName = "a chest that keeps a rest")]
    [TestCase("CH_NPC", 0, "\"change_type\":\"npc\",\"id\":{}", 0, TestName = "a chest on a full board")]
    [TestCase("SK1_PR", 5, null, 0, TestName = "a pack")]
    public void OpeningIsReported(string obid, int room, string? report, int counted)
    {
        LayOut((obid, X, Y));
        PieceAt(X, Y).data.loots = new() { ["A1"] = 3, ["B1"] = 1 };
        // Fills the board with F1 until exactly the wanted number of tiles is free.
        while (Island.GetEmptyGrassCount() > room)
            PieceManager.Instance.CreatePieceById("F1", Island.grassList.First(BoardTiles<UIGrass>.IsFree));
        int opened = 0;
        EventDefine.OPEN_CHEST.Listen(_ => opened++);

        PieceAt(X, Y).OpenUI();
        _game.Stage.Run(1);
        _game.Stage.Click("OpenBtn");
        _game.Stage.Run(2);

        Assert.That(Reports.Last("open_chest"), report is null ? Is.Null : Does.Contain(report));
        Assert.That(opened, Is.EqualTo(counted));
        Assert.That(Island.GetAllPiecesByObid("A1"), Has.Count.EqualTo(Math.Min(room, 3)));
    }

    [TestCase("CH1_GN", true)]
    [TestCase("CH1_A", false)]
    public void FinishedCastleRollsOnlyTheChestsOfWorkersAnew(string obid, bool rollsAnew)
    {
        LayOut((obid, X, Y));
        MergeObject chest = PieceAt(X, Y).data;
        // The four M1 are a marker: a new roll replaces them but must keep their number, so the
        // total is 4 in both cases.
        chest.loots = new() { ["M1"] = 4 };
        _game.Stage.Frame();
        EventDefine.CASTLE_ACTIVE.Send();
        _game.Stage.Run(0.2f);
        Assert.That(chest.loots.ContainsKey("M1"), Is.EqualTo(!rollsAnew));
        Assert.That(chest.loots.Values.Sum(), Is.EqualTo(4));
    }

    /// <summary>The draw halves its two ends: in the table's order the light seeds would both be ends, and come half as often.</summary>
    [Test]
    public void SeedsAreDrawnHeaviestFirst()
    {
        OrderedDictionary<string, int> weights = PieceManager.Instance.plantLootWeight;
        weights.Clear();
        (weights["PR_A1"], weights["PR_B1"], weights["PR_C1"]) = (1, 3, 1);
        Dictionary<string, int> drawn = GameManager.Instance.ReCalSKPackObjects(new SKPack(1), plantCount: 4000, resCount: 0, charCount: 0).ToDictionary();
        // Each end loses half a unit of weight. Sorted as B, A, C the shares are 2.5, 1 and 0.5 of
        // 4, so 4000 draws give about 2500, 1000 and 500; in the table's order A, B, C they would
        // be 500, 3000 and 500. Chance strays by about 31 at most as a standard deviation, so 130
        // leaves a little over four of them.
        Assert.That((drawn["PR_B1"], drawn["PR_A1"], drawn["PR_C1"]), Is.EqualTo((2500, 1000, 500)).Within(130));
    }
}
