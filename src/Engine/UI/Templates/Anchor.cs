using System.Numerics;

namespace Engine.UI;

/// <summary>Where an object hangs in its parent, from words such as "top right", "wide bottom" or "fill".</summary>
internal readonly record struct Anchor(Vector2 Min, Vector2 Max)
{
    public static Anchor Middle { get; } = new(new Vector2(0.5f), new Vector2(0.5f));

    /// <summary>The point of the object that hangs there, unless it is given.</summary>
    public Vector2 Pivot => (Min + Max) / 2;

    public bool IsWide => Min.X != Max.X;

    public bool IsHigh => Min.Y != Max.Y;

    public static Anchor Read(string text)
    {
        Anchor anchor = Middle;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            (Vector2? x, Vector2? y) = Part(word)
                ?? throw new FormatException($"\"{word}\" is no anchor; there are left, center, right and wide, top, middle, bottom and high, and fill for both");
            Vector2 across = x ?? new Vector2(anchor.Min.X, anchor.Max.X);
            Vector2 upwards = y ?? new Vector2(anchor.Min.Y, anchor.Max.Y);
            anchor = new Anchor(new Vector2(across.X, upwards.X), new Vector2(across.Y, upwards.Y));
        }
        return anchor;
    }

    /// <summary>From and to, 0 to 1, across and upwards, as far as the word says; null for other words.</summary>
    public static (Vector2? X, Vector2? Y)? Part(string word) => word switch
    {
        "left" => (new Vector2(0), null),
        "center" => (new Vector2(0.5f), null),
        "right" => (new Vector2(1), null),
        "wide" => (new Vector2(0, 1), null),
        "bottom" => (null, new Vector2(0)),
        "middle" => (null, new Vector2(0.5f)),
        "top" => (null, new Vector2(1)),
        "high" => (null, new Vector2(0, 1)),
        "fill" => (new Vector2(0, 1), new Vector2(0, 1)),
        _ => null,
    };
}
