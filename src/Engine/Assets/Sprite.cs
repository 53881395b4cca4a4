using System.Numerics;

namespace Engine.Assets;

/// <summary>A picture from an atlas. Its measures are pixels of the picture as it was painted, y downwards.</summary>
public sealed class Sprite
{
    internal Sprite(string name, Vector2 pixels, Rect shown, Rect uv, Page page)
        : this(name, pixels, shown, [new PaintedPatch(shown, uv, page)])
    {
    }

    internal Sprite(string name, Vector2 pixels, Rect shown, Patch[] patches)
    {
        Name = name;
        Pixels = pixels;
        Shown = shown;
        Patches = patches;
    }

    public string Name { get; }

    /// <summary>In units, without the shadow around it.</summary>
    public Vector2 Size => new((Pixels.X - Outside.Width) / PixelsPerUnit, (Pixels.Y - Outside.Height) / PixelsPerUnit);

    /// <summary>Width and height of the whole picture, with the shadow around it.</summary>
    internal Vector2 Pixels { get; }

    internal float PixelsPerUnit { get; init; } = 1;

    /// <summary>What is not stretched when it is drawn in nine parts, from the edges of the whole picture.</summary>
    internal Sides Border { get; init; }

    /// <summary>How far shadow and lip reach beyond the rectangle of the widget.</summary>
    internal Sides Outside { get; init; }

    /// <summary>The point that belongs on a tile's centre; null for pictures that stand nowhere.</summary>
    internal Vector2? Foot { get; init; }

    /// <summary>The figure without its shadow.</summary>
    internal Rect Body { get; init; }

    /// <summary>How a button with this picture looks under a finger; null: it has no other picture for that.</summary>
    internal Sprite? Pressed { get; set; }

    /// <summary>The part of the picture that its patches hold; the rest is empty.</summary>
    internal Rect Shown { get; }

    internal Patch[] Patches { get; }
}

/// <summary>A texture that code paints, such as one with letters.</summary>
internal abstract class Page
{
    /// <summary>The backend's number for it; making it ready if need be.</summary>
    public abstract int Texture { get; }
}
