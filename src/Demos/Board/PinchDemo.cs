/*
 * Lays a ground under the main camera and zooms it with the wheel through a UILeanPinchCamera. The
 * steps build on each other: the second leaves the camera at its upper limit of 800, and the third
 * starts from there.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Two fingers or the wheel bring a meadow nearer, and what lies between them stays there.</summary>
public sealed class PinchDemo : Demo
{
    private readonly Vector2 _flower = new(1300, 700);
    private (Vector2 Place, float Size) _before;

    private static Camera Eye => Camera.Main;

    /// <summary>
    /// The main camera outlives the demo, so its place and size go back to what Build has noted.
    /// </summary>
    public override void Leave()
    {
        (Eye.Transform.Position, Eye.Size) = _before;
        base.Leave();
    }

    protected override void Build()
    {
        _before = (Eye.Transform.Position, Eye.Size);
        Templates.Make("Prefabs/Demos/Ground").Require<Canvas>().Camera = Eye;
        UILeanPinchCamera pinch = new SceneObject("Pinch").Add<UILeanPinchCamera>();
        (pinch.Zoom, pinch.Clamp, pinch.ClampMin, pinch.ClampMax) = (Eye.Size, true, 200, 800);
        pinch.Relative = true;
    }

    protected override void Steps()
    {
        // The world point under the pointer is noted before the zoom. Afterwards it must still be
        // less than a pixel from the same place on the screen.
        Step("comes nearer", () =>
        {
            (Vector2 there, float size) = (Eye.ToWorld(_flower), Eye.Size);
            Stage.Scroll(2, _flower);
            Assert.That(Eye.Size, Is.LessThan(size));
            Assert.That(Vector2.Distance(Eye.ToScreen(there), _flower), Is.LessThan(1));
        });
        Step("goes no further than its limit", () =>
        {
            for (int i = 0; i < 20; i++)
                Stage.Scroll(-1, _flower);
            Assert.That(Eye.Size, Is.EqualTo(800));
        });
        Step("follows slowly", () =>
        {
            UILeanPinchCamera pinch = Stage.Find<UILeanPinchCamera>("Pinch");
            // With dampening the camera only nears its goal: right after the scroll its size lies
            // between the old 800 and the new Zoom.
            pinch.Dampening = 5;
            Stage.Scroll(2, _flower);
            Assert.That(Eye.Size, Is.LessThan(800).And.GreaterThan(pinch.Zoom));
        });
    }
}
