/*
 * Opens the tips at the nearest zoom, checks that the camera is still there, and five seconds
 * later that it is at the farthest.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>The wheel zooms.</summary>
public sealed class ScaleTipsDemo : IslandDemo
{
    protected override void Open()
    {
        // Starting at the near end makes the last check prove a real zoom.
        Camera.Main.Size = PinchZoom.Nearest;
        Windows.ScaleTips().Open();
    }

    protected override void Steps()
    {
        Step("the small island draws back", () => Assert.That(Camera.Main.Size, Is.EqualTo(PinchZoom.Nearest)));
        Step("the real one follows", () =>
        {
            Stage.Run(5);
            Assert.That(Camera.Main.Size, Is.EqualTo(PinchZoom.Farthest));
        });
    }
}
