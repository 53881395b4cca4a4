using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>The quads of a text for one place and one scale. They are kept until something about it changes.</summary>
internal sealed class PaintedText
{
    // Two lists, because all outlines lie below all letters: otherwise each outline would cover the edge of the letter before.
    private readonly List<Quad> _outlines = [];
    private readonly List<Quad> _signs = [];
    private readonly List<(Patch Patch, Rect Area)> _pictures = [];
    private readonly Letters _letters = World.Current.Service<Letters>();
    private int _generation;
    private Font? _ownFont;

    public bool IsCurrent => _generation == _letters.Generation;

    /// <param name="text">Broken into lines.</param>
    /// <param name="area">Of the label.</param>
    /// <param name="align">See <see cref="Label.Align"/>.</param>
    /// <param name="shrink">How much smaller it is than its sizes say.</param>
    /// <param name="scale">Pixels for one unit.</param>
    /// <param name="ownFont">Parts in other fonts have their colours; null: the colour of the label is for all.</param>
    public void Paint(TextLines text, Rect area, Vector2 align, float shrink, float scale, Font? ownFont)
    {
        _ownFont = ownFont;
        _generation = _letters.Generation;
        _outlines.Clear();
        _signs.Clear();
        _pictures.Clear();
        _signs.EnsureCapacity(text.Signs.Length);
        float top = area.Top - ((area.Height - (text.Height * shrink)) * (1 - align.Y));
        foreach (Line line in text.Lines)
        {
            float left = area.X + ((area.Width - (line.Width * shrink)) * align.X);
            float middle = top - (line.Height * shrink / 2);
            Paint(text, line, left, middle, shrink, scale);
            top -= line.Height * shrink;
        }
        GatherPages(_outlines);
        GatherPages(_signs);
    }

    /// <param name="list">The list of this frame.</param>
    /// <param name="toPixels">From the label's coordinates to pixels.</param>
    /// <param name="letters">The packed colour of the label.</param>
    /// <param name="others">What outlines, pictures and coloured parts are multiplied with.</param>
    /// <param name="look">See <see cref="Corner.Look"/>.</param>
    public void Draw(DrawList list, in Matrix3x2 toPixels, uint letters, in Color others, uint look)
    {
        Draw(_outlines, list, toPixels, letters, others, look);
        Draw(_signs, list, toPixels, letters, others, look);
        foreach ((Patch patch, Rect area) in _pictures)
            list.Quad(patch, toPixels, area, others.Packed(), look);
    }

    private static void Draw(List<Quad> quads, DrawList list, in Matrix3x2 toPixels, uint letters, in Color others, uint look)
    {
        Color? last = null;
        uint packed = letters;
        foreach (ref readonly Quad quad in CollectionsMarshal.AsSpan(quads))
        {
            if (quad.Color != last)
            {
                last = quad.Color;
                packed = last is { } own ? (own * others).Packed() : letters;
            }
            list.Quad(quad.Page.Texture, toPixels, quad.Area, quad.Uv, packed, look);
        }
    }

    private void Paint(TextLines text, in Line line, float left, float middle, float shrink, float scale)
    {
        float baseline = middle - (MiddleOf(text, line) * shrink);
        for (int i = line.First; i < line.End; i++)
        {
            Sign sign = text.Signs[i];
            SignStyle style = sign.Style with { Size = sign.Style.Size * shrink };
            if (sign.Picture is { } picture)
                _pictures.Add((picture.Patches[0], PictureInText.PlaceOf(picture, style.Size, left, middle)));
            else if (!sign.IsSpace)
                Paint(sign.Letter, style, new Vector2(left, baseline), scale);
            left += text.Advances[i] * shrink;
        }
    }

    private void Paint(int letter, in SignStyle style, Vector2 place, float scale)
    {
        Font font = style.Font;
        Face face = font.FaceFor(letter);
        // Faces that stand in for another are raised or lowered until their middles agree.
        place.Y += (font.Faces[0].Middle - face.Middle) * style.Size;
        float pixels = style.Size * scale;
        // A letter is painted for the part of a pixel at which it begins. Moved there later it would be blurred, and on whole
        // pixels the distances of letters would be uneven.
        int steps = (int)MathF.Round(place.X * scale * LetterKey.Steps);
        int shift = steps & (LetterKey.Steps - 1);
        float y = MathF.Round(place.Y * scale);
        if (font.OutlineWidth > 0)
            Add(_outlines, _letters.Get(LetterKey.Outline(face, letter, pixels, font)), new Vector2((float)steps / LetterKey.Steps, y), scale, font.OutlineColor);
        Color? color = style.Color ?? (_ownFont is null || font == _ownFont ? null : font.Color);
        Add(_signs, _letters.Get(LetterKey.Fill(face, letter, pixels, shift)), new Vector2((steps - shift) / LetterKey.Steps, y), scale, color);
    }

    /// <param name="quads">Where it belongs.</param>
    /// <param name="letter">Null: nothing of it can be seen.</param>
    /// <param name="start">Of the letter on its line, in pixels.</param>
    /// <param name="scale">Pixels for one unit.</param>
    /// <param name="color">Null: that of the label.</param>
    private static void Add(List<Quad> quads, PaintedLetter? letter, Vector2 start, float scale, Color? color)
    {
        if (letter is null)
            return;
        float x = start.X + letter.Left;
        float y = start.Y - letter.Top - letter.Height;
        quads.Add(new Quad(letter.Page, new Rect(x / scale, y / scale, letter.Width / scale, letter.Height / scale), letter.Uv, color));
    }

    /// <summary>Letters of two pages that take turns would be a batch each.</summary>
    private static void GatherPages(List<Quad> quads)
    {
        foreach (ref readonly Quad quad in CollectionsMarshal.AsSpan(quads))
        {
            if (quad.Page == quads[0].Page)
                continue;
            quads.Sort(static (left, right) => left.Page.Texture.CompareTo(right.Page.Texture));
            return;
        }
    }

    /// <summary>From the baseline to the middle of the line's largest letters.</summary>
    private static float MiddleOf(TextLines text, in Line line)
    {
        float size = 0;
        float middle = 0;
        for (int i = line.First; i < line.End; i++)
        {
            SignStyle style = text.Signs[i].Style;
            if (style.Size <= size)
                continue;
            size = style.Size;
            middle = style.Font.Faces[0].Middle * size;
        }
        return middle;
    }

    /// <param name="Page">Its texture.</param>
    /// <param name="Area">In the label's coordinates.</param>
    /// <param name="Uv">The part of the texture.</param>
    /// <param name="Color">Null: that of the label.</param>
    private readonly record struct Quad(Page Page, Rect Area, Rect Uv, Color? Color);
}
