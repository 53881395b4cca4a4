/*
 * Tiles one sprite across a list of rectangles, with a single tile grid for all of them, so the
 * pattern runs on from one to the next. Setting the sprite or the areas works out opacity and
 * bounds once. KeepPictures tests those bounds as a whole, while Draw tests each area by itself.
 */
using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>Shows a repeated picture in some rectangles only, as one wide piece of it.</summary>
public sealed class Carpet : Graphic
{
    private const uint Opaque = 0xff000000;

    private Rect _extent;
    private bool _isOpaque;

    public Sprite? Sprite
    {
        get;
        set
        {
            MustLive();
            field = value;
            // Opaque only if the solid part of each patch spans its full shown width over its full
            // height; one patch without a solid part is enough to fail.
            _isOpaque = value is not null && value.Patches.All(static patch => patch.Solid is { } solid && solid.Between(0, patch.Shown.Height) is (0, int right) && right >= patch.Shown.Width);
        }
    }

    /// <summary>Where it lies. The rectangles may touch, but not overlap.</summary>
    public IReadOnlyList<Rect> Areas
    {
        get;
        set
        {
            MustLive();
            field = value;
            // One box around all areas, gaps included: areas from x 0 to 10 and 50 to 60 give 0 to
            // 60. The list is kept by reference, so changing it later leaves this box stale;
            // assign it again instead.
            _extent = value.Count == 0 ? default : Rect.Around([.. value.SelectMany(area => new[] { new Vector2(area.X, area.Y), new Vector2(area.Right, area.Top) })]);
            Transform.Moved();
        }
    } = [];

    /// <summary>A corner of one of the pictures. Moving it slides the picture below the areas.</summary>
    public Vector2 Start { get; set; }

    internal override Rect Extent => _extent;

    internal override void KeepPictures(in Matrix3x2 view, in Rect near)
    {
        if (Sprite is null || !_extent.Under(Transform.WorldMatrix * view).Touches(near))
            return;
        foreach (Patch patch in Sprite.Patches)
            _ = patch.Place();
    }

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha)
    {
        uint color = Tinted.Packed(alpha);
        if (Sprite is null || color == 0)
            return;
        var shape = new SpriteShape(Sprite, new Rect(Start.X, Start.Y, 0, 0), isTiled: true);
        var pen = new SpritePen(list, toPixels, Sprite, color, PackedLook);
        // Alpha is the top byte, so 0xfeffffff is already too faint to hide anything.
        bool hides = _isOpaque && color >= Opaque;
        foreach (Rect area in Areas)
        {
            if (!area.Under(toPixels).Touches(list.Window))
                continue;
            if (hides)
                list.Hide(toPixels, area);
            pen.DrawTiles(shape, area);
        }
    }
}
