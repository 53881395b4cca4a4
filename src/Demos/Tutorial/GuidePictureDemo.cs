/*
 * Opens the mask around a sprite, then closes it and checks that no guide picture is left.
 */
using System.Numerics;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The mask whose only light is about a picture.</summary>
public sealed class GuidePictureDemo : LessonSceneDemo
{
    /// <summary>
    /// Asks for the mask control at each use and keeps no reference.
    /// </summary>
    private static GuideMaskControl Sheet => UIControl.Shown.guideMaskControl;

    protected override void Open() => Sheet.creGameMask(Sprites.Get("Boost_CR"), new Vector2(200, 60));

    protected override void Steps() => Step("day comes back", () =>
    {
        Sheet.closeGameMask();
        Assert.That(Stage.All<GuidePicture>(), Is.Empty);
    });
}
