/*
 * Tests the random choices of LotteryRules by repeating them and comparing the distinct results
 * with the full expected set, so both a forbidden and a missing result fail.
 */
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Shop.Market;

public sealed class LotteryRulesTests
{
    private const int Draws = 200;

    [TestCase("1", 169235, new[] { 4 })]
    [TestCase("1", 169234, new[] { 0, 1, 2, 3 })]
    [TestCase("0", 200000, new[] { 0, 1, 2, 3 })]
    [TestCase("nonsense", 200000, new[] { 0, 1, 2, 3 })]
    public void TheLastColumnNeedsTheRemoteSwitchAndANewVersion(string remote, int version, int[] columns)
    {
        using var stage = new Stage();
        Assert.That(Enumerable.Range(0, Draws).Select(_ => LotteryRules.ChooseColumn(remote, version)).Distinct(), Is.EquivalentTo(columns));
    }

    /// <summary>
    /// Column 1 holds 0.0004 and 0.002, so only row 2 wins. Column 2 is beyond the weights of row 1
    /// and zero in row 2: Draw gives null, which OfType drops.
    /// </summary>
    [TestCase(0, new[] { 1, 2 })]
    [TestCase(1, new[] { 2 })]
    [TestCase(2, new int[0])]
    public void OnlyRowsWithAThousandthOfWeightInTheColumnWin(int column, int[] winners)
    {
        using var stage = new Stage();
        LotteryObject[] rows = [new() { Uid = 1, Weights = [0.5f, 0.0004f] }, new() { Uid = 2, Weights = [0.5f, 0.002f, 0] }];
        Assert.That(Enumerable.Range(0, Draws).Select(_ => LotteryRules.Draw(rows, column)?.Uid).OfType<int>().Distinct(), Is.EquivalentTo(winners));
    }
}
