/*
 * Rolls loot from the loaded tables and checks that amounts, names and weights keep within their
 * rules. Begin loads the managers on a fresh Stage before each test; a test then sets the level by
 * event or puts a TestIsland into PieceManager where the roll depends on friends or mines. Rolls
 * are random, so the tests repeat them and judge the set of results.
 */
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Catalogue;

public sealed class LootTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        PieceTypesManager.Instance.Init();
        PieceManager.Instance.LoadData();
        LevelManager.Instance.LoadLevelData();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void EveryCutGivesPiecesThatExist(
        [Values(1, 10, 32)] int level,
        [Values(Define.Character.A, Define.Character.B, Define.Character.L)] Define.Character friend)
    {
        const int Rolls = 1000;
        // The level has to be announced before the rolls, and the island set too, since the loot
        // is checked against both.
        EventDefine.LEVEL_DATA_INIT.Send(level);
        PieceManager.Instance.Island = new TestIsland { NextCharacter = friend };

        foreach (string cut in ObstacleCheck.Cuts)
        {
            ObstacleConfig row = PieceManager.Instance.GetObstacleConfig(cut)!; // Every cut has one, says the content check.
            // The most a cut may give is the fixed amount plus the upper ends of the three ranges,
            // and at least 1 even if they are all zero.
            int most = Math.Max(1, row.pieceAmount + row.charactersAmount.Max + row.productionAmount.Max + row.holdersAmount.Max);
            HashSet<string> found = [];
            HashSet<int> amounts = [];
            for (int i = 0; i < Rolls; i++)
            {
                OrderedDictionary<string, int> loots = PieceManager.Instance.GetRemoveObstacleLoots(cut, PieceManager.AnyLevel, isLast: true)!;
                found.UnionWith(loots.Keys);
                amounts.Add(loots.Values.Sum());
            }

            Assert.That((amounts.Min() > 0, amounts.Max() <= most), Is.EqualTo((true, true)), cut);
            Assert.That(found.Where(obid => !IsPiece(obid)), Is.Empty, cut);
            // A keepsake reads as a DECORATION and must belong to the friend who is next.
            Assert.That(found.Select(PieceGrammar.GetPieceInfo).Where(piece => piece.pieceType is Define.PieceType.DECORATION && piece.characterType != friend), Is.Empty, cut);
        }

        // The castle in hand gives "Dynamic_A1" its name when the piece drops.
        static bool IsPiece(string obid) =>
            obid is "Dynamic_A1" or "Dynamic_A2"
            || (PieceTypesManager.Instance.GetPieceTypeByObid(obid) is not null && ChainTops.Of(PieceGrammar.GetPieceInfo(obid)) is var top && (top is null || PieceGrammar.GetPieceInfo(obid).level <= top));
    }

    /// <summary>
    /// Level 2 adds PR_A1 behind the PR_C1 of level 1, so weights pile up from level to level
    /// instead of starting anew.
    /// </summary>
    [Test]
    public void LaterLevelsOverrideEarlierOnes()
    {
        EventDefine.LEVEL_UP.Send(1);
        Assert.That(string.Join(' ', PieceManager.Instance.plantLootWeight.Keys), Is.EqualTo("PR_C1"));

        EventDefine.LEVEL_UP.Send(2);
        Assert.That(string.Join(' ', PieceManager.Instance.plantLootWeight.Keys), Is.EqualTo("PR_C1 PR_A1"));
        Assert.That(PieceManager.Instance.ordersLootWeight, Has.Count.EqualTo(3));
    }

    [Test]
    public void ResourcesAreFoundOnceTheirMineStands([Values] bool hasMine)
    {
        PieceManager.Instance.Island = new TestIsland { HasMines = hasMine };
        // Only a cut whose row allows holders can show the difference a mine makes.
        string cut = ObstacleCheck.Cuts.First(name => PieceManager.Instance.GetObstacleConfig(name)!.holdersAmount.Max > 0);
        // Nothing is rolled until Any runs. With a mine it stops at the first HL1_ name; without
        // one it goes through all 100 rolls.
        IEnumerable<string> loots = Enumerable.Range(0, 100).SelectMany(_ => PieceManager.Instance.GetRemoveObstacleLoots(cut, PieceManager.AnyLevel, isLast: false)!.Keys);

        Assert.That(loots.Any(name => name.StartsWith("HL1_", StringComparison.Ordinal)), Is.EqualTo(hasMine));
    }

    /// <summary>
    /// No TestIsland is set here, so NextCharacter has to follow the collection that the test
    /// updates.
    /// </summary>
    [Test]
    public void FriendsWhoAreHomeAreNoLongerNext()
    {
        CollectionManager.Instance.LoadData();
        DataCollection.Instance.UpdateCollection(new Character(Define.Character.A));

        Assert.That(PieceManager.Instance.Island.NextCharacter, Is.EqualTo(Define.Character.B));
    }

    /// <summary>
    /// A map that is empty or has only zero weights picks nothing, which joins to an empty string.
    /// </summary>
    [TestCase("a 0 b 5 c 5", "b c")]
    [TestCase("a 0", "")]
    [TestCase("", "")]
    public void PicksOnlyWhatHasWeight(string weights, string picked)
    {
        string[] parts = weights.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        OrderedDictionary<string, int> map = new(parts.Chunk(2).Select(pair => KeyValuePair.Create(pair[0], int.Parse(pair[1]))));

        IEnumerable<string> picks = Enumerable.Range(0, 200).Select(_ => PieceManager.GetPieceByWeight(map)).Distinct().Order();
        Assert.That(string.Join(' ', picks), Is.EqualTo(picked));
    }
}
