/*
 * Checks how prize chests and cleared areas add up to the share of an island that is done.
 */
using Quillmere;

namespace Game.Tests.Islands;

public sealed class LandProgressTests
{
    /// <summary>
    /// The rows fit 0.05 per counted chest plus 0.75 for the areas: 0.1 + 0.375 = 0.475. Without
    /// chests the areas weigh 0.9.
    /// </summary>
    [TestCase(4, 2, 20, 10, 0.475, TestName = "two chests and half of the areas")]
    [TestCase(4, 3, 7, 7, 0.9, TestName = "exactly nine tenths stay")]
    [TestCase(4, 4, 20, 19, 1, TestName = "more than that is full")]
    [TestCase(0, 0, 8, 4, 0.45, TestName = "an island without prize chests")]
    [TestCase(4, 0, 0, 0, 0.75, TestName = "an island of one area counts it as cleared")]
    [TestCase(4, 0, 7, -1, 0, TestName = "before the first area is laid out")]
    public void Summing(int chests, int countedChests, int areas, int cleared, decimal share) =>
        Assert.That(LandProgress.Sum(chests, countedChests, areas, cleared).Share, Is.EqualTo(share));
}
