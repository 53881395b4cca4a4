/*
 * Each test plants one faulty table in a temporary checkout, runs CheckCommand over its folders
 * and looks for the expected message in what the command writes. Begin makes a new checkout for
 * every case and End disposes it, so no mistake of one case can show up in another. Told and the
 * chain test both go through Check, which also insists that the command reports failure.
 */
using CorvellGame;
using Quillmere;
using Quillmere.Content.Check;

namespace Content.Tests.Check;

/// <summary>Each case is a table with a mistake, and what people are told about it.</summary>
public sealed class TableMistakesTests
{
    private TemporaryCheckout _checkout = null!;

    [SetUp]
    public void Begin()
    {
        _checkout = new TemporaryCheckout();
        // The unknown text case asks for "tips.l" with a letter at the end; its suggestion
        // "tips.1" comes from this row.
        _checkout.Write("content/texts/tips.tsv", "key\tEnglish\ntips.1\tNo.\n");
    }

    [TearDown]
    public void End() => _checkout.Dispose();

    /// <summary>
    /// The numbers in brackets are line and column, both counted from 1, and they point at the
    /// member's name, not its value: here column 36 is the opening quote of the inner "Uid". For a
    /// duplicate they point at the second one. Told looks for a part of the output, so an expected
    /// message may stop early, as "This is no JSON" does.
    /// </summary>
    [TestCase("Castle", """[{"Uid": "AM_1", "PieceWeights": [{"Uid": "A33", "Weight": 1}]}]""", "(1,36): error: There is no piece \"A33\"; near it: A3, A1, A2", TestName = "an unknown piece")]
    [TestCase("Castle", """[{"Price": {"Currency": "coins", "Amount": 1}}]""", "(1,13): error: There is no currency \"coins\"; near it: Coins, Cash, Mana", TestName = "a currency with a small letter")]
    [TestCase("Castle", """[{"PieceWeights": [{"Uid": "A1"}, {"Uid": "A1"}]}]""", "(1,36): error: \"A1\" stands in this list already.", TestName = "a piece twice in a list")]
    [TestCase("Castle", """[{"Uid": "AM_1", "Prize": 5}]""", "(1,18): error: CastleObject has no \"Prize\"; near it: Price, Uid, Delay", TestName = "an unknown member")]
    [TestCase("Castle", """[{"Uid": "AM_1", "Delay": "5"}]""", "(1,18): error: Here a whole number is expected.", TestName = "a text for a number")]
    [TestCase("Castle", """[{"Uid": "AM_1", "Delay": -5}]""", "(1,18): error: Delay cannot be less than 0.", TestName = "less than nothing")]
    [TestCase("Castle", "[\n  {\"Uid\": \"AM_1\"},\n  {\"Uid\": \"AM_1\"}\n]", "(3,3): error: \"AM_1\" has a row already.", TestName = "a row twice")]
    [TestCase("Castle", "[\n  {\"Uid\": \"AM_1\"\n  {\"Uid\": \"AM_2\"}\n]", "(3,3): error: This is no JSON", TestName = "a missing comma")]
    [TestCase("Chests", """[{"PieceWeights": [{"Uid": "Mein3"}]}]""", "(1,21): error: There is no piece \"Mein3\"", TestName = "a misspelt word that chests understand")]
    [TestCase("Quest", """{"1_Hello": {}, "1_Hello": {}}""", "(1,17): error: \"1_Hello\" stands here already.", TestName = "a key twice")]
    [TestCase("Tips", """[{"Id": 1, "LocalizationID": "tips.l"}]""", "(1,12): error: There is no text \"tips.l\"; near it: tips.1", TestName = "an unknown text")]
    public void Told(string table, string json, string mistake) =>
        Assert.That(Check(table, json), Does.Contain($"content/tables/{table}.json{mistake}"));

    [Test]
    public void A_piece_above_the_top_of_its_chain()
    {
        // The top is read from ChainTops, so the test holds when the chain grows: one level above
        // it is the first that must be refused.
        int top = ChainTops.OfBuilding(Define.BuildingType.B);
        string told = Check("Castle", $$"""[{"PieceWeights": [{"Uid": "B{{top + 1}}"}, {"Uid": "E99_B20"}]}]""");
        Assert.That(told, Does.Match($"There is no piece \"B{top + 1}\".*; its chain ends with \"B{top}\" in ChainTops"));
        // The second chain has its end in PieceTypeRows; any number is accepted there, as long as
        // level 20 lies above it.
        Assert.That(told, Does.Match("There is no piece \"E99_B20\".*; its chain ends with \"E99_B\\d+\" in PieceTypeRows"));
    }

    private string Check(string table, string json)
    {
        _checkout.Write($"content/tables/{table}.json", json);
        StringWriter output = new();
        // A run that finds a mistake returns 1, so a table that passes by accident fails here,
        // before its text is compared.
        Assert.That(CheckCommand.Run(_checkout.Folders, output), Is.EqualTo(1));
        return output.ToString();
    }
}
