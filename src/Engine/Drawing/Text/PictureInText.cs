using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>How large a picture is between letters, and where it lies.</summary>
internal static class PictureInText
{
    /// <summary>In sizes of the font. Pictures want to be larger than letters to weigh as much.</summary>
    private const float Height = 1.25f;

    /// <summary>To what follows, because outlines of letters need some room.</summary>
    private const float Gap = 0.12f;

    public static float AdvanceOf(Sprite picture, float size) => WidthOf(picture, size) + (Gap * size);

    /// <summary>The place of what its page holds.</summary>
    /// <param name="picture">The picture.</param>
    /// <param name="size">Of the font, in units.</param>
    /// <param name="left">Where it begins.</param>
    /// <param name="middle">The middle of the letters beside it.</param>
    public static Rect PlaceOf(Sprite picture, float size, float left, float middle)
    {
        var figure = new Vector2(WidthOf(picture, size), Height * size);
        var area = new Rect(left, middle - (figure.Y / 2), figure.X, figure.Y);
        return new SpriteShape(picture, area, isTiled: false).PlaceOf(picture.Shown);
    }

    private static float WidthOf(Sprite picture, float size) => Height * size * picture.Size.X / picture.Size.Y;
}
