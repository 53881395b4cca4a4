/*
 * Checks that the random numbers repeat after a known count and that RandBound picks by weight.
 * Both tests take 5000 draws through Draw.
 */
using Engine.Testing;

namespace Game.Tests.Core;

public sealed class RandomUtilsTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheNumbersComeRoundAgain()
    {
        int[] first = Draw(5000, () => RandomUtils.Random(0, 1000));

        // The second 5000 draws equal the first in order, so any change to the length of the cycle
        // shows here.
        Assert.That(Draw(5000, () => RandomUtils.Random(0, 1000)), Is.EqualTo(first));
        Assert.That(first.Distinct().Count(), Is.GreaterThan(900));
    }

    /// <summary>
    /// For weights 1;2;1 the ends count half a unit and the middle two, out of three: 833, 3333 and
    /// 833. An expected " 5000" has an empty name and means that nothing is picked.
    /// </summary>
    [TestCase("a;b;c", "1;2;1", "a 833, b 3333, c 833", TestName = "the ends have half a unit less")]
    [TestCase(" a;b ", "1;0", "a 5000", TestName = "blanks around the list")]
    [TestCase("a;b", "1; 1", "a 2500, b 2500")]
    [TestCase("a;b", "1", " 5000")]
    [TestCase("a;b", "0;-3", " 5000")]
    [TestCase("", "", " 5000")]
    public void PicksByWeight(string values, string weights, string picked)
    {
        string?[] picks = Draw(5000, () => RandomUtils.RandBound(values, weights, ';'));
        (string Value, int Count)[] expected = [.. picked.Split(", ").Select(part => (part.Split(' ')[0], int.Parse(part.Split(' ')[1])))];

        Assert.That(picks.Distinct().Count(), Is.EqualTo(expected.Length));
        foreach ((string value, int count) in expected)
            Assert.That(picks.Count(pick => (pick ?? "") == value), Is.EqualTo(count).Within(150), value);
    }

    private static T[] Draw<T>(int count, Func<T> draw) => [.. Enumerable.Range(0, count).Select(_ => draw())];
}
