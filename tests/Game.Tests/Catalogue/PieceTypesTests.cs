/*
 * Checks the table of piece types: how many rows each category has, what chosen rows contain, and
 * how rows are found by id, by name and along a chain. One PieceTypesManager is loaded once and
 * shared by the tests, which only read from it. A row has a level, its place in the chain, and a
 * realLevel; they differ because unfinished pieces take places of their own.
 */
using Quillmere;

namespace Game.Tests.Catalogue;

public sealed class PieceTypesTests
{
    /// <summary>
    /// An instance of its own, so the tests need neither a Stage nor the shared Instance.
    /// </summary>
    private readonly PieceTypesManager _types = new();

    [OneTimeSetUp]
    public void Load() => _types.Init();

    [Test]
    public void Every_piece_has_one_row()
    {
        // Where PieceTypeRows lets a chain grow, its category grows here.
        const string RowsOfCategories = """
            100 288, 101 168, 102 86, 300 168, 500 39, 510 3, 520 10, 530 1, 540 78, 549 6, 550 11, 551 3, 570 7, 700 6, 710 6, 720 8, 730 3, 740 1, 750 2,
            900 9, 1100 52, 1101 1, 1300 55, 1301 10, 1500 12, 1700 137, 1701 190, 1800 78, 1900 91, 2100 85, 2200 282, 2300 16, 2301 16, 2302 16, 2303 16,
            2500 185, 2700 13, 2900 31, 3000 4, 3001 2, 9800 2, 9900 2, 9901 6, 9990 36
            """;

        // The counts in the list add up to this 2241, so a chain that grows changes both.
        Assert.That(_types.pieceTypes, Has.Count.EqualTo(2241));
        Assert.That(
            _types.pieceTypes.Values.CountBy(type => type.categoryId).OrderBy(category => category.Key).Select(category => $"{category.Key} {category.Value}"),
            Is.EqualTo(RowsOfCategories.Split(',', StringSplitOptions.TrimEntries)));
    }

    // Saved games hold these numbers and names.
    [TestCase(1000101, "A1", 1, 1)]
    [TestCase(1000103, "A3Fake", 3, 3)]
    [TestCase(1000104, "A3", 4, 3)]
    [TestCase(1000418, "D10", 18, 0)]
    [TestCase(1001216, "L9", 16, 9)]
    [TestCase(1000190, "AMFake", 90, 90)]
    [TestCase(1000191, "AM", 91, 91)]
    [TestCase(1019904, "E99_B3", 4, 3)]
    [TestCase(3000100, "NPC_A", 0, 0)]
    [TestCase(5500000, "E_CH_Super", 0, 0)]
    [TestCase(9000104, "Boost_CR", 4, 4)]
    [TestCase(11005201, "RC_AZ", 1, 1)]
    [TestCase(13000704, "PR_G4", 4, 4)]
    [TestCase(17011702, "H2_OB2_B", 2, 2)]
    [TestCase(19000101, "MN_A1Fake,MN_A", 1, 1)]
    [TestCase(19000102, "MN_A1", 2, 1)]
    [TestCase(19000202, "MN_B1", 2, 2)]
    [TestCase(19000107, "MN_A4Fake", 7, 7)]
    [TestCase(21000117, "EXT_A9Fade", 17, 17)]
    [TestCase(22009608, "E_SP_TA8", 8, 8)]
    [TestCase(99900001, "Dynamic_A1", 1, 1)]
    public void Rows(int id, string obid, int level, int realLevel)
    {
        // For A3Fake and A3 the levels are 3 and 4 while both have realLevel 3. In the rows above,
        // the last two digits of the id equal the level, as in 1000104.
        PieceType row = _types.GetPieceTypeById(id)!;

        Assert.That((row.obid, row.level, row.realLevel), Is.EqualTo((obid, level, realLevel)));
        Assert.That(_types.PieceTypeToID(row), Is.EqualTo($"{id}"));
        // The lookup takes the whole text of a row with two names as well, and must return the
        // very same object.
        Assert.That(_types.GetPieceTypeByObid(obid), Is.SameAs(row));
    }

    /// <summary>
    /// Either name of a row that has two leads to it; an unknown name and null give null instead of
    /// an exception.
    /// </summary>
    [TestCase("MN_A", ExpectedResult = 19000101, TestName = "the second name of a row")]
    [TestCase("MN_A1Fake", ExpectedResult = 19000101, TestName = "the first name of a row")]
    [TestCase("A20", ExpectedResult = null, TestName = "above the top")]
    [TestCase(null, ExpectedResult = null, TestName = "no name")]
    public int? By_name(string? obid) => _types.GetPieceTypeByObid(obid)?.id;

    [Test]
    public void Along_a_chain()
    {
        PieceType tent = _types.GetPieceTypeByObid("A1")!;

        // The level counts places in the chain: A3 is at 4, and with two places for each further
        // house A7 is at 2 * 7 - 2 = 12.
        Assert.That(_types.GetPieceTypeByLevel(tent, 12)?.obid, Is.EqualTo("A7"));
        Assert.That(_types.GetPieceTypeByLevel(tent, 89), Is.Null, "between the last house and the castle there is nothing");
        // The castle AM closes the chain at 91, right after AMFake at 90, so the highest level is
        // not the number of rows.
        Assert.That(_types.GetPieceTypeMaxLevel(tent), Is.EqualTo(91));
        Assert.That(_types.GetPieceTypeMaxLevel(_types.GetPieceTypeByObid("MN_A")!), Is.EqualTo(7));
    }
}
