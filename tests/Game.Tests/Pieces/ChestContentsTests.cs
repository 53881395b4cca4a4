/*
 * Rolls the contents of chests and packs over and over and checks the rules that hold for any
 * outcome: how many pieces come, that each is known, and whose keepsakes may be among them. Roll
 * picks the calculation for a chest or a pack, and ChestContents.RollAgain replaces contents
 * already rolled. The rolls are random, so no test expects an exact list, only ranges, totals and
 * prefixes.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Pieces;

/// <summary>What lies in chests and packs, rolled a hundred times each.</summary>
public sealed class ChestContentsTests
{
    private const int Rolls = 100;
    /// <summary>
    /// Three levels for every letter, in the order CH1_A, CH2_A, CH3_A and so on, followed by the
    /// ones that don't fit this pattern.
    /// </summary>
    internal static readonly string[] Chests =
    [
        .. from letter in ChainTops.Letters
           from level in Enumerable.Range(1, 3)
           select $"CH{level}_{letter}",
        "CH1_TR", "CH2_TR", "CH3_TR", "CH1_GN", "CH2_GN", "CH3_GN", "CH_Free", "CH_NPC", "SK1_PR", "SK2_PR", "SK3_PR",
    ];

    private BoardStage _game = null!;

    /// <summary>
    /// Whatever is not a Chest is taken to be an SKPack; any other kind of piece throws at the
    /// cast.
    /// </summary>
    internal static OrderedDictionary<string, int> Roll(MergeObject giver) =>
        giver is Chest chest ? GameManager.Instance.CalChestObjects(chest) : GameManager.Instance.CalSKPackObjects((SKPack)giver);

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(10), onlyData: false);
        _game.Stage.Run(1);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ContentsKeepToTheirRowAndToTheirNumberAtALevelUp()
    {
        foreach (string obid in Chests)
        {
            MergeObject giver = PieceFactory.CreateKnown(obid);
            ChestObject row = (giver is SKPack ? ChestsManager.Instance.GetSKPack(obid) : ChestsManager.Instance.GetChest(obid))!;
            // PieceAmount is a fixed number and so counts towards both bounds. With ranges of 1 to
            // 2, 0 to 1 and 0 to 0 and a PieceAmount of 2, the total may be 3 to 5.
            int least = row.ProductionAmount.Min + row.ResourcesAmount.Min + row.CharactersAmount.Min + row.PieceAmount;
            int most = row.ProductionAmount.Max + row.ResourcesAmount.Max + row.CharactersAmount.Max + row.PieceAmount;
            for (int i = 0; i < Rolls; i++)
            {
                // RollAgain works from the loots the giver holds, so the first roll has to be
                // stored before it is called.
                giver.loots = Roll(giver);
                int count = giver.loots.Values.Sum();
                Assert.That(count, Is.InRange(least, most), obid);
                Assert.That(giver.loots.Keys.Where(piece => PieceFactory.Create(piece) is null), Is.Empty, obid);
                // The pieces may change when rolled again, but their total may not.
                Assert.That(ChestContents.RollAgain(giver).Values.Sum(), Is.EqualTo(count), obid);
            }
        }
    }

    [Test]
    public void ALevelTakesNoKeepsakesFromAChestWhenAllFriendsAreHome()
    {
        MergeObject suitcase = PieceFactory.CreateKnown("CH_NPC");
        suitcase.loots = Roll(suitcase);
        int count = suitcase.loots.Values.Sum();
        // Brings friends home from A onwards until GetNextChracter has nobody left to name, so the
        // test keeps up with a longer cast.
        for (Define.Character friend = Define.Character.A; CollectionManager.Instance.GetNextChracter() is not null; friend++)
            DataCollection.Instance.UpdateCollection(new Character(friend));

        suitcase.loots = ChestContents.RollAgain(suitcase);
        Assert.That(suitcase.loots.Values.Sum(), Is.EqualTo(count));
        // With nobody left to find, what remains after the ids are resolved must be Soft pieces.
        Assert.That(PiecesReproductionManager.Instance.GetObidByCharacterId(suitcase.loots).Keys, Has.All.StartsWith("Soft"));
    }

    [Test]
    public void NobodyFindsKeepsakesOfFriendsWhoAreHome()
    {
        DataCollection.Instance.UpdateCollection(new Character(Define.Character.A));
        DataCollection.Instance.UpdateCollection(new Character(Define.Character.B));
        foreach (string obid in Chests)
        {
            MergeObject chest = PieceFactory.CreateKnown(obid);
            for (int i = 0; i < Rolls; i++)
            {
                OrderedDictionary<string, int> found = PiecesReproductionManager.Instance.GetObidByCharacterId(Roll(chest));
                // A and B are home, so C is next and the only one whose keepsakes may turn up. A
                // roll without any keepsake passes as well.
                Assert.That(found.Keys.Where(piece => piece.StartsWith("NPC_", StringComparison.Ordinal)), Has.All.StartsWith("NPC_C"), obid);
            }
        }
    }
}
