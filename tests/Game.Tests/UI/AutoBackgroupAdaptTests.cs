/*
 * Checks in three shapes of window that a background of 1920 by 1080 is scaled just enough to
 * cover it.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.UI;

public sealed class AutoBackgroupAdaptTests
{
    [TestCase(2400, 1080)]
    [TestCase(1280, 960)]
    [TestCase(3840, 2160)]
    public void ABackgroundCoversTheWindow(int width, int height)
    {
        using var stage = new Stage(width, height);
        var window = new SceneObject("Window");
        window.Add<Canvas>();
        var background = new SceneObject("Background", window);
        ((RectTransform)background.Transform).Size = new Vector2(1920, 1080);
        background.Add<AutoBackgroupAdapt>();
        stage.Frame();

        // Evenly scaled for 2400 by 1080 it needs a factor of 1.25, which gives 2400 by 1350. The
        // smaller quotient below is then 2400 / 2400 = 1.
        Vector2 covered = new Vector2(1920, 1080) * background.Transform.LocalScale * Screen.Ratio;
        Assert.That(covered.X, Is.GreaterThanOrEqualTo(width - 0.1f));
        Assert.That(covered.Y, Is.GreaterThanOrEqualTo(height - 0.1f));
        Assert.That(Math.Min(covered.X / width, covered.Y / height), Is.EqualTo(1).Within(0.001f), "and is no larger than it must be");
    }
}
