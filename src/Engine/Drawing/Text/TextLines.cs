using System.Runtime.InteropServices;

namespace Engine.Drawing.Text;

/// <summary>A text that has been read and measured, and its lines for one width.</summary>
internal sealed class TextLines
{
    // Sums of lengths lose their last digits; a text that was measured must still fit into its own width.
    private const float Tolerance = 0.05f;

    private readonly List<Sign> _signs;
    private readonly float[] _advances;
    private readonly List<Line> _lines = [];
    private float _width = float.NaN;
    private bool _balances;

    public TextLines(string text, SignStyle style, bool hasTags = true)
    {
        _signs = Markup.Read(text, style, hasTags);
        _advances = new float[_signs.Count];
        for (int i = 0; i < _signs.Count; i++)
            _advances[i] = AdvanceOf(i);
        FullWidth = Break(float.PositiveInfinity);
    }

    /// <summary>Without breaks other than its own.</summary>
    public float FullWidth { get; }

    public ReadOnlySpan<Sign> Signs => CollectionsMarshal.AsSpan(_signs);

    public ReadOnlySpan<float> Advances => _advances;

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>The height of all lines.</summary>
    public float Height { get; private set; }

    /// <summary>Puts it into lines that are not wider than this, unless a single word is; tells how wide the widest one is.</summary>
    /// <param name="width">Of the room.</param>
    /// <param name="balances">Makes the lines of each paragraph about equally long, without adding one.</param>
    public float Break(float width, bool balances = false)
    {
        float widest = 0;
        if (_width != width || _balances != balances)
        {
            (_width, _balances) = (width, balances);
            _lines.Clear();
            for (int first = 0; first <= _signs.Count; first = _lines[^1].End + 1)
            {
                int count = AddParagraph(first, width + Tolerance);
                if (balances && count > 1)
                    Balance(first, count, width + Tolerance);
            }
        }
        Height = 0;
        foreach (Line line in _lines)
        {
            widest = MathF.Max(widest, line.Width);
            Height += line.Height;
        }
        return widest;
    }

    /// <summary>Adds the lines up to the text's next own break, and tells how many they are.</summary>
    private int AddParagraph(int first, float width)
    {
        int before = _lines.Count;
        do
            first = AddLine(first, width);
        while (first == _lines[^1].End);
        return _lines.Count - before;
    }

    /// <summary>Breaks the last paragraph anew, in the least width in which it needs no more lines.</summary>
    private void Balance(int first, int count, float width)
    {
        int before = _lines.Count - count;
        float tooNarrow = 0;
        while (width - tooNarrow > 1)
        {
            float tried = (tooNarrow + width) / 2;
            if (Retry(tried) > count)
                tooNarrow = tried;
            else
                width = tried;
        }
        Retry(width);

        int Retry(float room)
        {
            _lines.RemoveRange(before, _lines.Count - before);
            return AddParagraph(first, room);
        }
    }

    /// <summary>Adds the line that begins at a sign, and tells where the next one does.</summary>
    private int AddLine(int first, float width)
    {
        float x = 0;
        float solid = 0;
        int lastBreak = first;
        float widthAtBreak = 0;
        for (int i = first; i < _signs.Count; i++)
        {
            Sign sign = _signs[i];
            if (sign.IsBreak)
                return Add(i, x, i + 1);
            if (i > first && LineBreaks.IsBetween(_signs[i - 1], sign))
            {
                lastBreak = i;
                widthAtBreak = solid;
            }
            x += _advances[i];
            if (sign.IsSpace)
                continue;
            solid = x;
            if (x > width && lastBreak > first)
                return Add(lastBreak, widthAtBreak, lastBreak);
        }
        return Add(_signs.Count, x, _signs.Count + 1);

        int Add(int end, float lineWidth, int next)
        {
            _lines.Add(new Line(first, end, lineWidth, HeightOf(first, end)));
            return next;
        }
    }

    private float HeightOf(int first, int end)
    {
        float height = 0;
        for (int i = first; i < end; i++)
        {
            SignStyle style = _signs[i].Style;
            height = MathF.Max(height, style.Size * style.Font.LineHeight);
        }
        // An empty line is as high as the one before the break that ends it.
        if (height == 0 && _signs.Count > 0)
        {
            SignStyle style = _signs[Math.Min(first, _signs.Count - 1)].Style;
            height = style.Size * style.Font.LineHeight;
        }
        return height;
    }

    private float AdvanceOf(int index)
    {
        Sign sign = _signs[index];
        if (sign.IsBreak)
            return 0;
        if (sign.Picture is { } picture)
            return PictureInText.AdvanceOf(picture, sign.Style.Size);

        Face face = sign.Style.Font.FaceFor(sign.Letter);
        float advance = face.File.Advance(sign.Letter);
        if (index + 1 < _signs.Count && _signs[index + 1] is { Picture: null, IsBreak: false } next && next.Style.Font.FaceFor(next.Letter) == face)
            advance += face.File.Kerning(sign.Letter, next.Letter);
        return advance * face.Scale * sign.Style.Size;
    }
}

/// <param name="First">Its first sign.</param>
/// <param name="End">The sign after its last one.</param>
/// <param name="Width">Without spaces at a break.</param>
/// <param name="Height">The distance to the next line.</param>
internal readonly record struct Line(int First, int End, float Width, float Height);
