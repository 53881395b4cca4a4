/*
 * Mistakes in recipes are tested at two depths. Whole rows go through PaintCommand in a temporary
 * checkout, which must return 1 and print a single line that names the picture. Single recipes go
 * straight to Recipe.Follow, where the code that draws asks for its words by position or name and
 * a RecipeException tells what was not understood.
 */
using Quillmere.Art;
using Quillmere.Content.Pictures;

namespace Content.Tests.Pictures;

/// <summary>What happens to somebody who misspells a recipe.</summary>
public sealed class RecipeTests
{
    /// <summary>
    /// Messages that end in a blank or comma are only beginnings, as the test compares the start of
    /// the line. In the row with blanks for tabs, the whole row stands where the name would be.
    /// </summary>
    [TestCase("A1\tBuilding\ttent", "A1: 'tent' is no layer.")]
    [TestCase("A1\tBuilding\tcaly:tent", "A1: There is no kind of layer 'caly'; near it: clay, ")]
    [TestCase("A1\tBuilding\tclay:tent + size:92px", "A1: The size '92px' is no number.")]
    [TestCase("A1\tBuilding\tclay:tent + emblem:star@1o,2", "A1: '1o' is no number.")]
    [TestCase("A1\tBuilding\tclay:tent!tnt:35d0ff", "A1: 'clay:tent!tnt:35d0ff' is no layer.")]
    [TestCase("A1\tBuildings\tclay:tent", "A1: There is no folder 'Buildings'; near it: Building, ")]
    [TestCase("A1 Building clay:tent\tTent\t", "A1 Building clay:tent\tTent\t: Tabs must stand ")]
    [TestCase("B1\tBuilding\tclay:tent", "B1: Two pictures have this name.")]
    public void A_row_that_cannot_be_read_is_refused_in_one_line(string row, string message)
    {
        using TemporaryCheckout checkout = new();
        // A good row for B1 comes first, so the last case, which uses that name again, is a
        // duplicate.
        checkout.Write("tools/Art/design/pictures.tsv", $"picture\tfolder\tsource\nB1\tBuilding\tclay:haybale\n{row}\n");
        StringWriter output = new();

        Assert.That(PaintCommand.Run(checkout.Folders.Root, [], output), Is.EqualTo(1));
        // One line only: a stack trace or a second message would fail here.
        Assert.That(output.ToString().TrimEnd().Split('\n'), Has.Length.EqualTo(1).And.One.StartsWith(message));
    }

    [Test]
    public void A_sign_without_its_blanks_still_joins_two_layers() =>
        Assert.That(new PictureRow("A1", "Building", "clay:tent +size:92").Size, Is.EqualTo(92));

    /// <summary>
    /// Word 0 is the kind, word 1 a number, word 2 a colour, and further words are switches.
    /// "basket" alone is fine, since missing words are no mistake.
    /// </summary>
    [TestCase("basket:3:ff8fbx", "'ff8fbx' is no colour.")]
    [TestCase("basket:two", "'two' is no number.")]
    [TestCase("basket:3:ff8fb0:opne", "'basket' does not know 'opne'; near it: open.")]
    [TestCase("basket:3:ff8fb0:open", "")]
    [TestCase("basket", "")]
    public void Every_word_must_be_understood(string recipe, string message)
    {
        // Stays empty when nothing is thrown, which is what the cases with an empty message
        // expect.
        string found = "";
        try
        {
            // Asking is what makes a word known: "opne" is refused because none of these three
            // calls accounts for it, and the suggestion "open" is the switch asked for here.
            Recipe.Follow(recipe, words => (words.Number(1), words.Colour(2, 0), words.Has("open")));
        }
        catch (RecipeException mistake)
        {
            found = mistake.Message;
        }

        Assert.That(found, Is.EqualTo(message));
    }
}
