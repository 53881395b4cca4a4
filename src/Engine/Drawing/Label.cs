using System.Numerics;

namespace Engine.Drawing;

/// <summary>Shows a text, with tags for colour, size, font and pictures.</summary>
public sealed class Label : Graphic, IMeasured
{
    public string Text { get; set; } = "";

    /// <summary>A text key; the label follows the language.</summary>
    public string? Key { get; set; }

    /// <summary>A font of Fonts.xml.</summary>
    public string Font { get; set; } = "";

    /// <summary>0: the font's own.</summary>
    public float FontSize { get; set; }

    /// <summary>0 left or bottom, 0.5 middle, 1 right or top.</summary>
    public Vector2 Align { get; set; } = new(0.5f, 0.5f);

    public bool Wrap { get; set; }

    /// <summary>Shrinks down to this before it overflows; 0: keeps its size.</summary>
    public float SmallestSize { get; set; }

    bool IMeasured.GivesWay => Wrap || SmallestSize > 0;

    float IMeasured.WishedWidth => throw new NotImplementedException();

    float IMeasured.WishedHeight(float width) => throw new NotImplementedException();

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha)
    {
        if (Text.Length > 0)
            throw new NotImplementedException();
    }
}
