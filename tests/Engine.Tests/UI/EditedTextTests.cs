/*
 * Checks EditedText by itself, without a stage, through one test with many cases. Each case is
 * written as marked text: Letters and PlaceOf turn it into plain text and positions, the action
 * string picks one operation, and Describe writes the result back in the same notation for
 * comparison. Positions count runes, not chars.
 */
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class EditedTextTests
{
    // What is selected stands in brackets, from its start to the caret; without a selection there is only the caret.
    [TestCase("plum |jam", "type sweet ", "plum sweet |jam", TestName = "typing")]
    [TestCase("[plum| jam", "type red", "red| jam", TestName = "typing over a selection")]
    [TestCase("|plum[ jam", "type red", "red| jam", TestName = "typing over a selection that was made backwards")]
    [TestCase("jar|", "type \r\none\ntwo\t\n", "jarone two|", TestName = "pasting several lines")]
    [TestCase("Marmeladenglas|", "type 8901", "Marmeladenglas89|", TestName = "more letters than there may be")]
    [TestCase("a𠮷|b", "erase left", "a|b", TestName = "a letter of two characters goes as one")]
    [TestCase("plum jam|", "erase left word", "plum |", TestName = "erasing a word")]
    [TestCase("|", "erase left", "|", TestName = "erasing nothing")]
    [TestCase("pl[um|", "erase right", "pl|", TestName = "erasing a selection")]
    [TestCase("p[lu|m", "go left", "p|lum", TestName = "a step out of a selection stops at its edge")]
    [TestCase("p[lu|m", "select right", "p[lum|", TestName = "a step with the shift key")]
    [TestCase("a, plum| jam", "go left word", "a, |plum jam", TestName = "to the start of a word")]
    [TestCase("a|, plum jam", "go right word", "a, plum| jam", TestName = "to the end of a word")]
    [TestCase("a pl|um jam", "choose", "a [plum| jam", TestName = "a double click")]
    public void Editing(string before, string action, string after)
    {
        // "Marmeladenglas" has 14 letters, so of "8901" only "89" still fits.
        var text = new EditedText { Text = Letters(before), MaxLength = 16 };
        // The first move sets both ends of the selection, the second moves only the caret, so this
        // order is needed. "|plum[ jam" gives start 4 and caret 0; without a bracket both moves go
        // to the same place and nothing is selected.
        text.MoveTo(PlaceOf('[', before) ?? PlaceOf('|', before)!.Value, selects: false);
        text.MoveTo(PlaceOf('|', before)!.Value, selects: true);
        // Split into two parts at most, so typed text keeps its own spaces and "left word" stays
        // together.
        switch (action.Split(' ', 2))
        {
            case ["type", string typed]:
                text.Type(typed);
                break;
            case ["erase", string to]:
                text.Erase(Direction(to), byWord: to.EndsWith("word"));
                break;
            case ["go", string to]:
                text.Step(Direction(to), byWord: to.EndsWith("word"), selects: false);
                break;
            case ["select", string to]:
                text.Step(Direction(to), byWord: to.EndsWith("word"), selects: true);
                break;
            // "choose" has no second part, so it matches none of the patterns above.
            default:
                text.SelectWord(text.Caret);
                break;
        }
        Assert.That(Describe(text), Is.EqualTo(after));
    }

    private static int Direction(string to) => to.StartsWith("left") ? -1 : 1;

    private static string Letters(string marked) => marked.Replace("[", "").Replace("|", "");

    /// <summary>
    /// The other mark is taken out before counting: for the caret in "p[lu|m" the part "p[lu"
    /// becomes "plu", which gives 3. Null means that the mark is absent.
    /// </summary>
    private static int? PlaceOf(char mark, string marked) =>
        marked.Contains(mark) ? Letters(marked[..marked.IndexOf(mark)]).EnumerateRunes().Count() : null;

    private static string Describe(EditedText text)
    {
        // One entry per rune, so that Caret and Start can serve as indexes even behind a letter of
        // two chars.
        List<string> letters = [.. text.Text.EnumerateRunes().Select(letter => letter.ToString())];
        // The later mark first, so that the earlier one does not move it.
        letters.Insert(Math.Max(text.Caret, text.Start), text.Caret >= text.Start ? "|" : "[");
        // With both ends at one place the caret written above is enough.
        if (text.Caret != text.Start)
            letters.Insert(Math.Min(text.Caret, text.Start), text.Caret >= text.Start ? "[" : "|");
        return string.Concat(letters);
    }
}
