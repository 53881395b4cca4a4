/*
 * ImportedContent gathers tables and texts in memory, and Save writes them below the folders of a
 * checkout and returns the paths of the files it changed. The tests fill it, save into a temporary
 * checkout and compare the files character by character, since layout and row order are part of
 * what is promised. The text test also starts from an existing file, because Save merges with what
 * is there.
 */
using Quillmere;
using Quillmere.Content.Import;
using Quillmere.Tables;

namespace Content.Tests.Import;

public sealed class ImportedContentTests
{
    private TemporaryCheckout _checkout = null!;

    [SetUp]
    public void Begin() => _checkout = new TemporaryCheckout();

    [TearDown]
    public void End() => _checkout.Dispose();

    [Test]
    public void Tables_have_a_row_a_line_and_nothing_that_says_nothing()
    {
        ImportedContent content = new();
        // The weight of 0 is given on purpose: a zero that was set must be written, not dropped as
        // empty.
        content.Add(GameTables.Level, [new LevelObject
        {
            Index = 1,
            OrdersWeights = [new WeightObject { Uid = "RC_A", Weight = 0 }],
            Price = new CurrencyObject { Currency = "Experience", Amount = 50 },
        }]);
        // Rows that share a key are gathered in one list: both places of A1 stand under a single
        // "A1", in the order they were added.
        content.Add(GameTables.Guide, [("A1", new PositionObject(0, 2)), ("A1", new PositionObject(3, 4)), ("B1", new PositionObject(5, 6))]);
        content.Add(GameTables.Quest, [("1_Hello", new QuestObject { PieceObid = "" })]);

        content.Save(_checkout.Folders);

        // The blank line before the closing quotes stands for the line break at the end of the
        // file.
        Assert.That(_checkout.Read("content/tables/Level.json"), Is.EqualTo("""
            [
              {"Index": 1, "OrdersWeights": [{"Uid": "RC_A", "Weight": 0}], "Price": {"Currency": "Experience", "Amount": 50}}
            ]

            """));
        Assert.That(_checkout.Read("content/tables/Guide_001.json"), Is.EqualTo("""
            {
              "A1": [
                {"X": 0, "Y": 2},
                {"X": 3, "Y": 4}
              ],
              "B1": [
                {"X": 5, "Y": 6}
              ]
            }

            """));
        // The braces close right around the member, so the quest's unset members are not written,
        // while the empty text is.
        Assert.That(_checkout.Read("content/tables/Quest.json"), Does.Contain("""{"PieceObid": ""}"""), "an empty piece means any, a missing one none");
    }

    [Test]
    public void A_changed_English_text_loses_its_translations()
    {
        const string Header = "key\tEnglish\tFrench\tGerman\tPortuguese\tSimplified\tTaiwan\n";
        // The row "by.hand" is not part of the import below, and the import names tips.2 before
        // tips.1.
        _checkout.Write("content/texts/tips.tsv", Header + "tips.1\tNo room!\tPlein !\tKein Platz!\tCheio!\t满了！\t滿了！\nby.hand\tMine\t\t\t\t\t\ntips.2\tNo.\tNon.\tNein.\tNão.\t不。\t不。\n");
        ImportedContent content = new();
        content.AddText("tips", "tips.2", "No.");
        content.AddText("tips", "tips.1", "No room at all!");

        Assert.That(content.Save(_checkout.Folders), Is.EqualTo(new[] { "content/texts/tips.tsv" }));

        // Imported rows come first, in import order, and the others follow. tips.2 keeps its
        // translations because its English is the same; tips.1 has new English, so its five
        // translations become empty cells.
        Assert.That(_checkout.Read("content/texts/tips.tsv"), Is.EqualTo(Header + "tips.2\tNo.\tNon.\tNein.\tNão.\t不。\t不。\ntips.1\tNo room at all!\t\t\t\t\t\nby.hand\tMine\t\t\t\t\t\n"));
        Assert.That(content.Save(_checkout.Folders), Is.Empty, "a second import changes nothing");
    }
}
