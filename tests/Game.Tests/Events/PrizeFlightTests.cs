/*
 * Checks the run-up with the ship at (0, 400): from (300, 0) the direction away from it is (0.6,
 * -0.8), and 200 units along that lead to (420, -160).
 */
using System.Numerics;
using Quillmere;

namespace Game.Tests.Events;

/// <summary>The swoop of a prize to its ship.</summary>
public sealed class PrizeFlightTests
{
    [TestCase(300, 0, 420, -160, TestName = "A prize takes its run-up away from the ship")]
    [TestCase(1, 0, 1, -200, TestName = "A prize below the ship drops straight down")]
    [TestCase(-300, 400, -300, 200, TestName = "A prize at the height of the ship drops straight down")]
    public void RunUp(float x, float y, float toX, float toY) =>
        Assert.That(Vector2.Distance(PrizeFlight.RunUpOf(new Vector2(x, y), new Vector2(0, 400)), new Vector2(toX, toY)), Is.LessThan(0.01f));
}
