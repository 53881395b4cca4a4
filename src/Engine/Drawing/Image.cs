using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>Shows a sprite; one with borders is stretched in nine parts.</summary>
public sealed class Image : Graphic, IMeasured
{
    public Sprite? Sprite { get; set; }

    /// <summary>How much of it is shown, 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    public FillFrom FillFrom { get; set; }

    /// <summary>Repeats the picture in place of stretching it.</summary>
    public bool Tiled { get; set; }

    /// <summary>Stands on its foot point in place of its middle.</summary>
    public bool Standing { get; set; }

    float IMeasured.WishedWidth => throw new NotImplementedException();

    public void SetNativeSize() => throw new NotImplementedException();

    float IMeasured.WishedHeight(float width) => throw new NotImplementedException();

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha) => throw new NotImplementedException();
}

/// <summary>The side at which a picture begins to fill.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,
    Around,
}
