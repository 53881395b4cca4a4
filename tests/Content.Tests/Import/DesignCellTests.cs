/*
 * A DesignCell wraps the text of one cell, and the property that is read decides how the text is
 * understood. Mistakes go to a callback, here the Add of a shared list, instead of being thrown.
 * One test reads good cells in each notation and expects that list to stay empty; the other reads
 * bad ones and expects a single entry.
 */
using Quillmere;
using Quillmere.Content.Import;

namespace Content.Tests.Import;

public sealed class DesignCellTests
{
    private readonly List<string> _mistakes = [];

    /// <summary>
    /// NUnit by default runs the cases of a class on one instance, so without clearing, the
    /// mistakes of earlier cases would be counted again.
    /// </summary>
    [SetUp]
    public void Begin() => _mistakes.Clear();

    [Test]
    public void Every_way_to_read_a_cell()
    {
        Assert.That(Cell("Coins 20 Energy 5").Amounts, Is.EqualTo(new[] { Amount("Coins", 20), Amount("Energy", 5) }));
        // Amounts may be parted by a semicolon as well as by a mere blank.
        Assert.That(Cell("CH1_TR 1 ; Soft2 3").Amounts, Is.EqualTo(new[] { Amount("CH1_TR", 1), Amount("Soft2", 3) }));
        Assert.That(Cell("A1:60 A2:25").Weights, Is.EqualTo(new[] { new WeightObject { Uid = "A1", Weight = 60 }, new WeightObject { Uid = "A2", Weight = 25 } }));
        Assert.That(Cell("PR_C5:3").Counts, Is.EqualTo(new[] { Amount("PR_C5", 3) }));
        Assert.That(Cell("1-2").Range, Is.EqualTo(new MinMaxObject(1, 2)));
        Assert.That(Cell("24,9").Cell, Is.EqualTo(new PositionObject(24, 9)));
        Assert.That(Cell("0.12").Fraction, Is.EqualTo(0.12f));
        Assert.That(Cell("-1").Number, Is.EqualTo(-1));
        Assert.That(Cell("7-11:5 12-17:6").Hours, Is.EqualTo(new[] { new LifeTimeObject(7, 11, 5), new LifeTimeObject(12, 17, 6) }));
        // A plus parts the conditions. The first word is the name and the rest, blanks included,
        // its argument: "Fog 2_1" stays whole, and "tutorial" gets an empty one.
        Assert.That(Cell("tutorial + FogCleared Fog 2_1").Conditions, Is.EqualTo(new[] { ("tutorial", ""), ("FogCleared", "Fog 2_1") }));

        OrderedDictionary<string, IReadOnlyList<PositionObject>> places = Cell("B1 @ 24,9 25,9 ; A1 @ 3,4").Places;
        Assert.That(places.Keys, Is.EqualTo(new[] { "B1", "A1" }), "the order counts");
        Assert.That(places["B1"], Is.EqualTo(new[] { new PositionObject(24, 9), new PositionObject(25, 9) }));
        // Checked last, so that it covers all the reads above.
        Assert.That(_mistakes, Is.Empty);
    }

    /// <summary>
    /// Among these are a name without its amount, a comma where a fraction needs a point, and a
    /// name that is given places twice.
    /// </summary>
    [TestCase("Coins 20 Energy", nameof(DesignCell.Amounts))]
    [TestCase("Coins many", nameof(DesignCell.Amounts))]
    [TestCase("A1", nameof(DesignCell.Weights))]
    [TestCase("A1:x", nameof(DesignCell.Weights))]
    [TestCase("1", nameof(DesignCell.Range))]
    [TestCase("24", nameof(DesignCell.Cell))]
    [TestCase("0,12", nameof(DesignCell.Fraction))]
    [TestCase("A1 24,9", nameof(DesignCell.Places))]
    [TestCase("A1 @ 2,4 ; A1 @ 3,4", nameof(DesignCell.Places))]
    [TestCase("maybe", nameof(DesignCell.Flag))]
    public void What_cannot_be_read_is_reported(string text, string member)
    {
        // The getter is called by name because reading the property is what parses the text. A
        // getter that threw would fail the test, as a mistake has to be reported.
        typeof(DesignCell).GetProperty(member)!.GetValue(Cell(text));

        // Exactly one: a single bad cell must not be reported twice.
        Assert.That(_mistakes, Has.Count.EqualTo(1));
    }

    private static CurrencyObject Amount(string name, int amount) => new() { Currency = name, Amount = amount };

    private DesignCell Cell(string text) => new(text, _mistakes.Add);
}
