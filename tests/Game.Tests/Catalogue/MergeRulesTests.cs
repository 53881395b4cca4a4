/*
 * Checks two questions that decide a merge: IsSame, whether two pieces match, and
 * IsMergeableLevel, whether a piece can still rise. Pieces are made from their names by Make,
 * which marks buildings and specials as finished, because an unfinished one merges with nothing.
 * No Stage is set up, so what is tested here must work without loaded tables.
 */
using CorvellGame;
using Quillmere;

namespace Game.Tests.Catalogue;

/// <summary>Which pieces are the same, and which can be merged. None of it needs a game to run.</summary>
public sealed class MergeRulesTests
{
    /// <summary>
    /// A name without a number can still have a level: Boost_WR is level 5 and merges no further,
    /// while Boost_WR4 does. Boost_CR is level 4 and may still be merged.
    /// </summary>
    [TestCase("A1", true)]
    [TestCase("NPC_A1", true, TestName = "three last keepsakes bring a friend home")]
    [TestCase("NPC_A", false)]
    [TestCase("PR_A3", true)]
    [TestCase("PR_A4", false, TestName = "a plant that bears")]
    [TestCase("PR_K3", true, TestName = "melons come late, but they grow")]
    [TestCase("OB3_A", false)]
    [TestCase("HL3_A", true)]
    [TestCase("HL2_A", false)]
    [TestCase("CH2_A", true)]
    [TestCase("CH3_A", false)]
    [TestCase("SK3_PR", false)]
    [TestCase("Boost_CR", true)]
    [TestCase("Boost_WR4", true)]
    [TestCase("Boost_WR", false)]
    [TestCase("RC_A", false)]
    [TestCase("AM", false)]
    [TestCase("MN_A", false)]
    public void CanBeMerged(string obid, bool expected)
    {
        MergeObject piece = Make(obid);

        Assert.That(piece.IsMergeableLevel(piece.level), Is.EqualTo(expected));
    }

    [TestCase("A")]
    [TestCase("SN_D")]
    [TestCase("Soft")]
    [TestCase("Hard")]
    public void TheLastPieceOfAChainMergesNoMore(string chain)
    {
        // The top is looked up through the first piece of the chain. For a chain that ends at 7,
        // the piece of level 6 must be mergeable and that of level 7 not.
        int top = ChainTops.Of(PieceGrammar.GetPieceInfo(chain + "1")) ?? 0;
        MergeObject last = Make($"{chain}{top}"), before = Make($"{chain}{top - 1}");

        Assert.That((before.IsMergeableLevel(before.level), last.IsMergeableLevel(last.level)), Is.EqualTo((true, false)));
    }

    /// <summary>
    /// The constructors cut a level down to the top of the chain, so the name they build is one
    /// that exists.
    /// </summary>
    [Test]
    public void ALevelBeyondTheChainIsItsLastOne() =>
        Assert.That(
            (new Building(Define.BuildingType.A, 20).obid, new Special(Define.SpecialType.D, 20).obid),
            Is.EqualTo(($"A{ChainTops.OfBuilding(Define.BuildingType.A)}", $"SN_D{ChainTops.Special}")));

    /// <summary>
    /// Both sides are made separately even when the names are equal, so sameness has to come from
    /// type, letter and level and not from being one object. A finished ball matches A2 but not
    /// another ball.
    /// </summary>
    [TestCase("A3", "A3", true)]
    [TestCase("A3", "B3", false)]
    [TestCase("A3", "NPC_A3", false)]
    [TestCase("NPC_D3", "NPC_D3", true)]
    [TestCase("NPC_D", "NPC_D", false, TestName = "a friend is like nobody else")]
    [TestCase("HL1_A", "HL1_A", true)]
    [TestCase("HL1_A", "OB1_A", false)]
    [TestCase("Soft2", "Hard2", false)]
    [TestCase("CH1_A", "CH1_A", true)]
    [TestCase("CH1_A", "E1_CH1_A", false)]
    [TestCase("CH1_TR", "CH1_GN", false)]
    [TestCase("CH_Free", "CH_Free", false, TestName = "chests that are given away stay alone")]
    [TestCase("Boost_CR2", "Boost_CR2", true)]
    [TestCase("Boost_CR2", "A2", false)]
    [TestCase("Boost_CR", "A2", true, TestName = "a finished magic ball stands for anything")]
    [TestCase("Boost_CR", "Boost_CR", false)]
    public void AreTheSame(string one, string other, bool expected) =>
        Assert.That(Make(one).IsSame(Make(other)), Is.EqualTo(expected));

    [Test]
    public void AnUnfinishedBuildingMergesWithNothing()
    {
        // The constructor leaves isBuildingActive unset, and the test asks from both sides because
        // either piece may be the one that is dragged.
        var unfinished = new Building(CorvellGame.Define.BuildingType.A, 3);
        MergeObject finished = Make("A3");

        Assert.That((unfinished.IsSame(finished), finished.IsSame(unfinished), unfinished.IsMergeableLevel(3)), Is.EqualTo((false, false, false)));
    }

    /// <summary>Buildings are built.</summary>
    private static MergeObject Make(string obid)
    {
        MergeObject piece = PieceFactory.Create(obid)!; // The names above are right.
        // Pieces of other types have no such switch here and are returned as the factory made
        // them.
        switch (piece)
        {
            case Building building:
                building.isBuildingActive = true;
                break;
            case Special special:
                special.isBuildingActive = true;
                break;
        }
        return piece;
    }
}
