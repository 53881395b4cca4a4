/*
 * Pins down what PieceGrammar.GetPieceInfo reads out of a piece name: type, letter and level.
 * Names lists pairs of a name and the expected PieceInfo, and the one test runs through them. An
 * expected PieceInfo is a new object, so the comparison goes by value, and a member that is left
 * out stands for its default. An empty PieceInfo therefore means that the name says nothing.
 */
using CorvellGame;
using Quillmere;
using static CorvellGame.Define.PieceType;

namespace Game.Tests.Catalogue;

public sealed class PieceGrammarTests
{
    /// <summary>
    /// Adding a kind of name to the grammar calls for a line here, with a near miss next to it that
    /// must not be read the same way.
    /// </summary>
    private static IEnumerable<TestCaseData> Names()
    {
        yield return Named("", new PieceInfo());
        // A letter alone is no building; it takes a number, and that may have two digits as in
        // A12.
        yield return Named("A", new PieceInfo());
        yield return Named("A12", new PieceInfo { pieceType = BUILDING, objType = Define.BuildingType.A, level = 12 });
        yield return Named("AM", new PieceInfo { pieceType = CASTLE, objType = Define.BuildingType.A });
        // The ending Fake does not matter for a castle, but see the mine MN_A2Fake below.
        yield return Named("MMFake", new PieceInfo { pieceType = CASTLE, objType = Define.BuildingType.M });
        yield return Named("NPC_A", new PieceInfo { pieceType = CHARACTER, characterType = Define.Character.A });
        yield return Named("NPC_D3", new PieceInfo { pieceType = DECORATION, characterType = Define.Character.D, level = 3 });
        // Q is no known friend, so the type is set and the character stays at its default.
        yield return Named("NPC_Q", new PieceInfo { pieceType = CHARACTER });
        yield return Named("Worker1", new PieceInfo { pieceType = CHARACTER });
        // The word has to stand at the beginning, so Worker1 is a character and ZooWorker1 is
        // nothing.
        yield return Named("ZooWorker1", new PieceInfo());
        yield return Named("PR_C4", new PieceInfo { pieceType = PLANT, plantType = Define.PlantType.C, level = 4 });
        yield return Named("Z_PR_A1", new PieceInfo());
        yield return Named("Soft3", new PieceInfo { pieceType = CURRENCY, currencyType = Define.Currency.COIN, level = 3 });
        yield return Named("Hard1", new PieceInfo { pieceType = CURRENCY, currencyType = Define.Currency.CRYSTAL, level = 1 });
        yield return Named("MN_A", new PieceInfo { pieceType = MINE, objType = Define.BuildingType.A });
        yield return Named("MN_B1", new PieceInfo { pieceType = MINE, objType = Define.BuildingType.B, level = 1 });
        yield return Named("MN_A_lock", new PieceInfo { pieceType = MINE, objType = Define.BuildingType.A });
        // This one is still a mine but loses both letter and level, whereas MN_A_lock keeps its
        // letter.
        yield return Named("MN_A2Fake", new PieceInfo { pieceType = MINE });
        yield return Named("OB3_B", new PieceInfo { pieceType = OBSTACLE, objType = Define.BuildingType.B, level = 3 });
        yield return Named("OB1_TT", new PieceInfo { pieceType = OBSTACLE, objType = Define.BuildingType.TT, level = 1 });
        // The letter is read as that of a plant, yet there is no piece type, so the name is
        // neither an obstacle nor a plant.
        yield return Named("OB_PR_B", new PieceInfo { plantType = Define.PlantType.B });
        yield return Named("HL2_A", new PieceInfo { pieceType = RESOURCE, objType = Define.BuildingType.A, level = 2 });
        yield return Named("HLD2_MN", new PieceInfo { pieceType = RESOURCE });
        yield return Named("RC_AZ", new PieceInfo { pieceType = FOOD });
        yield return Named("CH2_A", new PieceInfo { pieceType = CHEST, objType = Define.BuildingType.A, level = 2 });
        // TR is no building letter, so only type and level are set.
        yield return Named("CH3_TR", new PieceInfo { pieceType = CHEST, level = 3 });
        yield return Named("CH_Free", new PieceInfo { pieceType = CHEST, level = 1 });
        yield return Named("SN_CH_A_Rich", new PieceInfo { pieceType = CHEST, objType = Define.BuildingType.A, level = 1 });
        // The event prefix is skipped, and its 99 must not be taken for the level, which is the 2
        // behind CH.
        yield return Named("E99_CH2_B", new PieceInfo { pieceType = CHEST, objType = Define.BuildingType.B, level = 2 });
        // Being shaped like a chest is not enough: HD is not accepted as TR is, and the whole name
        // yields nothing.
        yield return Named("CH1_HD", new PieceInfo());
        yield return Named("E_CH_Super", new PieceInfo());
        yield return Named("SK1_PR", new PieceInfo { pieceType = SK, level = 1 });
        // Without a number the boosts have the level of the finished piece, 4 for this one and 5
        // for the next; a number, as in Boost_WR2, takes precedence.
        yield return Named("Boost_CR", new PieceInfo { pieceType = BOOST_CR, level = 4 });
        yield return Named("Boost_WR", new PieceInfo { pieceType = BOOST_WR, level = 5 });
        yield return Named("Boost_WR2", new PieceInfo { pieceType = BOOST_WR, level = 2 });
        yield return Named("SN_B7", new PieceInfo { pieceType = SN, specialType = Define.SpecialType.B, level = 7 });
        yield return Named("Dynamic_A1", new PieceInfo());
        // With no letter before the underscore the name still reads as a building of letter A.
        yield return Named("_3", new PieceInfo { pieceType = BUILDING, objType = Define.BuildingType.A, level = 3 });

        // The display name is set by hand because an empty argument would leave nothing to tell
        // the case by.
        static TestCaseData Named(string obid, PieceInfo info) => new TestCaseData(obid, info).SetArgDisplayNames(obid.Length == 0 ? "nothing" : obid);
    }

    [TestCaseSource(nameof(Names))]
    public void What_a_name_says(string obid, PieceInfo info) => Assert.That(PieceGrammar.GetPieceInfo(obid), Is.EqualTo(info));
}
