/*
 * Checks how cameras turn places in the world into pixels and back, and what follows from it for
 * canvases, painted pictures and touches. Two cameras matter: Camera.Window looks at canvases that
 * fit the window, Camera.Main at the scene. The stage and the UI canvas come from DrawingTests,
 * whose window of 192 x 108 pixels shows 1920 x 1080 canvas units. Seen takes its places in those
 * units, also when the thing seen belongs to the scene.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class CameraTests : DrawingTests
{
    /// <summary>
    /// The tighter side sets the scale. At 1600 x 1200 that is the width, 1600 / 1920 = 5/6, so the
    /// height holds 1200 / (5/6) = 1440 units.
    /// </summary>
    [TestCase(1920, 1080, 1920, 1080)]
    [TestCase(1600, 1200, 1920, 1440, TestName = "a higher window shows more above and below")]
    [TestCase(2520, 1080, 2520, 1080, TestName = "a wider one shows more at the sides")]
    public void The_design_area_always_fits(int width, int height, float canvasWidth, float canvasHeight)
    {
        var corner = new SceneObject("Corner", UI);
        (corner.Transform as RectTransform)!.AnchorMin = Vector2.One;
        (corner.Transform as RectTransform)!.AnchorMax = Vector2.One;

        Stage.Backend.Window = (width, height);
        Stage.Frame();

        Assert.That((UI.Transform as RectTransform)!.Size, Is.EqualTo(new Vector2(canvasWidth, canvasHeight)));
        Assert.That(Camera.Window.ToScreen(corner.Transform.Position), Is.EqualTo(new Vector2(width, height)));
        // The window camera has its origin in the middle, so the upper right corner lies at half
        // the canvas size.
        Assert.That(Camera.Window.ToWorld(new Vector2(width, height)), Is.EqualTo(new Vector2(canvasWidth, canvasHeight) / 2));
    }

    [Test]
    public void The_scene_is_seen_through_its_camera()
    {
        Square("Tile", World.Current.Root, 20).Transform.Position = new Vector2(1000, 500);
        Camera.Main.Transform.Position = new Vector2(1000, 510);
        Camera.Main.Size = 54;

        // Size is half the height seen: 54 units on 54 pixels make one pixel a unit. The tile is
        // 10 units below the camera, so it is 10 pixels below the middle, at 54 - 10 = 44.
        Assert.That(Camera.Main.ToScreen(new Vector2(1000, 500)), Is.EqualTo(new Vector2(96, 44)));
        Assert.That(Camera.Main.ToWorld(new Vector2(96, 44)), Is.EqualTo(new Vector2(1000, 500)));
        Assert.That((Seen(0, -100), Seen(0, 100)), Is.EqualTo(("#ffffff", "#000000")));
        Assert.That(() => Camera.Main.Size = 0, Throws.ArgumentException);
    }

    [Test]
    public void It_paints_a_picture_of_any_size_without_the_windows_in_front()
    {
        Square("Tile", World.Current.Root, 20).Transform.Position = new Vector2(0, 30);
        Square("Window", UI, 5000);
        Camera.Main.Size = 50;

        // Paint hands back a function, and calling that gives the picture.
        Picture picture = Camera.Main.Paint(400, 300)();

        // Three pixels a unit.
        Assert.That((picture.Width, picture.Height), Is.EqualTo((400, 300)));
        // The tile reaches from 20 to 40 units above the middle, which is 60 to 120 pixels. The
        // samples lie one pixel to either side of both edges.
        Assert.That(
            new[] { 0, 59, 61, 119, 121 }.Select(up => ColorAt(picture, new Vector2(200, 150 + up))),
            Is.EqualTo(new[] { "#000000", "#000000", "#ffffff", "#ffffff", "#000000" }));
        // An ordinary frame does show the window: the tile does not reach the middle, so the white
        // comes from the UI.
        Assert.That(Seen(), Is.EqualTo("#ffffff"));
    }

    [Test]
    public void Each_scene_has_its_own_camera_and_what_is_kept_is_still_drawn()
    {
        UI.KeepAcrossScenes = true;
        Square("Kept", UI);
        Square("Gone", World.Current.Root, 1000);
        Camera.Main.Transform.Position = new Vector2(5000, 0);
        Camera before = Camera.Main;

        Scenes.Load("Elsewhere");
        Stage.Frame();

        // The local still holds the object, so it equals null only by the type's own operator,
        // once the camera is gone with its scene.
        Assert.That(before == null);
        Assert.That(Camera.Main.Transform.Position, Is.EqualTo(Vector2.Zero));
        Assert.That((Seen(), Seen(300)), Is.EqualTo(("#ffffff", "#000000")));
    }

    [TestCase(3.12f)]
    [TestCase(6f)]
    public void A_bubble_on_an_event_island_is_touched_where_it_is_seen(float zoom)
    {
        Camera.Main.Size = zoom;
        Camera.Main.Transform.Position = new Vector2(0.9f, -22.3f);
        var island = new SceneObject("Bubbles");
        island.Add<Canvas>().Camera = Camera.Main;
        // At this scale the bubble of 100 units is one world unit wide, from 1.5 to 2.5 across and
        // up to -22.5. The two touches lie 0.05 to either side of its right edge.
        island.Transform.SetScale(0.01f);
        Image bubble = Square("Bubble", island, 100);
        bubble.Transform.Position = new Vector2(2, -23);

        Vector2 inside = Camera.Main.ToScreen(new Vector2(2.45f, -22.55f));
        Vector2 outside = Camera.Main.ToScreen(new Vector2(2.55f, -22.55f));
        Assert.That(Picker.Under(inside), Is.EqualTo(new[] { bubble }));
        Assert.That(Picker.Under(outside), Is.Empty);
        Assert.That((bubble.RectTransform.Contains(inside), bubble.RectTransform.Contains(outside)), Is.EqualTo((true, false)));

        // A scale of zero cannot be turned back into local places, so touching must find nothing
        // instead of failing.
        bubble.Transform.SetScale(0);
        Assert.That((Picker.Under(inside).Count, bubble.RectTransform.Contains(inside)), Is.EqualTo((0, false)));
    }

    [Test]
    public void A_canvas_that_fits_the_window_no_longer_has_its_own_size_back()
    {
        var bubble = new SceneObject("Bubble").Transform as RectTransform;
        bubble!.Size = new Vector2(104, 77);
        var canvas = bubble.Host.Add<Canvas>();
        // Without a camera the canvas takes its size from the window. The size set before must be
        // remembered, as it returns once a camera or a parent ends the fitting.
        Assert.That(bubble.Size, Is.EqualTo(Screen.Design));

        canvas.Camera = Camera.Main;
        Assert.That(bubble.Size, Is.EqualTo(new Vector2(104, 77)));

        canvas.Camera = null;
        bubble.SetParent(UI.Transform, keepPlace: false);
        Assert.That(bubble.Size, Is.EqualTo(new Vector2(104, 77)));
    }
}
