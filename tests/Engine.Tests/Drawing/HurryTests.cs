/*
 * Runs the stage with DrawsEachFrame off and checks that this stays unnoticed: a picture taken is
 * up to date, and a graphic that throws while drawing still fails the run.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

/// <summary>A stage without a window leaves out the drawing that nobody would see.</summary>
public sealed class HurryTests : DrawingTests
{
    /// <summary>
    /// NUnit runs the base class's SetUp first, so the stage already exists here.
    /// </summary>
    [SetUp]
    public void Hurry() => Stage.DrawsEachFrame = false;

    [Test]
    public void Whoever_looks_sees_the_last_frame()
    {
        Image square = Square("Square", UI);
        // The colour changes each time, so a picture left from the frame before would be wrong.
        for (int frame = 0; frame < 20; frame++)
        {
            square.Color = frame % 2 == 0 ? new Color(1, 0, 0) : new Color(0, 1, 0);

            Assert.That(Seen(), Is.EqualTo(frame % 2 == 0 ? "#ff0000" : "#00ff00"));
        }
    }

    [Test]
    public void What_cannot_be_drawn_still_fails_the_test()
    {
        new SceneObject("Broken", UI).Add<Unpaintable>();

        // Nobody takes a picture here, so the failure must come from the run itself.
        Assert.That(() => Stage.Run(1), Throws.InvalidOperationException);
    }

    private sealed class Unpaintable : Graphic
    {
        internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha) => throw new InvalidOperationException("There is no paint.");
    }
}
