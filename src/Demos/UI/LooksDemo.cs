/*
 * Shows a hue, a wipe and a spin that change by themselves. The first step compares all three
 * before and after a quarter of a second, and the second stops them at fixed values.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>A house in other colours, a wipe, and a gem that turns.</summary>
public sealed class LooksDemo : Demo
{
    private const float SecondsForAllHues = 6;

    protected override void Build()
    {
        Templates.Make("Prefabs/Demos/Looks");
        GraphicHSV house = Stage.Find<GraphicHSV>("Hues/House");
        // Goes 60 degrees a second, so 15 in the quarter second of the first step. Hue 360 is the
        // same colour as 0, so the loop has no visible jump.
        Tween.Value(house, 0, 360, SecondsForAllHues, hue => house.hue = hue).Ease(Eases.Linear).Loop();
    }

    protected override void Steps()
    {
        Step("goes on", () =>
        {
            (float Hue, Rect? Wipe, float Spin) before = Now();
            Stage.Run(0.25f);
            Assert.That(Now().Hue, Is.Not.EqualTo(before.Hue));
            Assert.That(Now().Wipe, Is.Not.EqualTo(before.Wipe));
            Assert.That(Now().Spin, Is.Not.EqualTo(before.Spin));
        });
        Step("holds still", () =>
        {
            GraphicHSV house = Stage.Find<GraphicHSV>("Hues/House");
            // The motion stops first, or it would write over the fixed hue.
            house.Host.StopMotion();
            house.hue = 200;
            Stage.Find<Animator>("Window").Enabled = false;
            Stage.Find<UIMaskAnimation>("Picture").ScaleOffset = new Vector4(0.5f, 1, 0, 0);
            Stage.Find<MeshView>("Model").Spin = 10;
        });
    }

    /// <summary>
    /// The hue is read from the image and not from the GraphicHSV, so the check covers what is
    /// drawn. An image without a Look counts as 0.
    /// </summary>
    private (float Hue, Rect? Wipe, float Spin) Now() =>
        (Stage.Find<Image>("Hues/House").Look?.Hue ?? 0, Stage.Find<ClipArea>("Frame").Part, Stage.Find<MeshView>("Model").Spin);
}
