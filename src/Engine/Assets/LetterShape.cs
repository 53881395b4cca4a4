using System.Numerics;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine.Assets;

/// <summary>
/// The outline of a letter, as straight edges in the pixels of its mask. Many letters are made of strokes that lie over each
/// other. The font reader's painter adds up their soft edges to dark spots, so we paint by the winding rule ourselves.
/// </summary>
internal sealed class LetterShape
{
    /// <summary>Each row of pixels is sampled along so many lines; along a line the cover is exact.</summary>
    private const int LinesPerRow = 16;

    /// <summary>Pixels by which a curve may miss its true line.</summary>
    private const float Flatness = 0.1f;

    private readonly LetterMask _mask;
    private readonly List<Edge> _edges = [];

    /// <param name="corners">Of all closed lines around the letter, in the units of its font.</param>
    /// <param name="scale">Pixels for one of those units.</param>
    /// <param name="shift">How far to the right of a whole pixel the letter begins.</param>
    /// <param name="mask">Is painted into.</param>
    public LetterShape(ReadOnlySpan<stbtt_vertex> corners, float scale, float shift, LetterMask mask)
    {
        const byte Move = 1;
        const byte Line = 2;
        _mask = mask;
        Vector2 pen = default;
        foreach (stbtt_vertex corner in corners)
        {
            Vector2 to = InMask(corner.x, corner.y);
            if (corner.type == Line)
                AddEdge(pen, to);
            else if (corner.type != Move)
                AddCurve(pen, InMask(corner.cx, corner.cy), to); // TrueType has no curves with two handles.
            pen = to;
        }
        _edges.Sort(static (a, b) => a.FirstLine.CompareTo(b.FirstLine));

        Vector2 InMask(short x, short y) => new((x * scale) + shift - mask.Left, (-y * scale) - mask.Top);
    }

    public void Paint()
    {
        // For each pixel of the row, how much more of it is covered than of the pixel before.
        Span<float> steps = new float[_mask.Width + 2];
        Span<Edge> crossed = new Edge[_edges.Count];
        int count = 0;
        int next = 0;
        for (int line = 0; line < _mask.Height * LinesPerRow; line++)
        {
            while (next < _edges.Count && _edges[next].FirstLine <= line)
                crossed[count++] = _edges[next++];
            count = MoveDown(crossed[..count], line);
            Cover(steps, crossed[..count]);
            if ((line + 1) % LinesPerRow == 0)
                FinishRow(steps, _mask.Pixels.AsSpan(line / LinesPerRow * _mask.Width, _mask.Width));
        }
    }

    /// <summary>Drops the edges that have ended, orders the others from left to right on this line, and tells how many they are.</summary>
    private static int MoveDown(Span<Edge> edges, int line)
    {
        int count = 0;
        for (int i = 0; i < edges.Length; i++)
        {
            Edge edge = edges[i];
            if (line >= edge.EndLine)
                continue;
            edge.X = edge.FirstX + (edge.Slope * (line - edge.FirstLine));
            // By insertion, because the order seldom changes from one line to the next.
            int place = count++;
            for (; place > 0 && edges[place - 1].X > edge.X; place--)
                edges[place] = edges[place - 1];
            edges[place] = edge;
        }
        return count;
    }

    private static void Cover(Span<float> steps, ReadOnlySpan<Edge> edges)
    {
        int winding = 0;
        foreach (Edge edge in edges)
        {
            bool wasInside = winding != 0;
            winding += edge.Direction;
            if (wasInside == (winding != 0))
                continue;
            float x = Math.Clamp(edge.X, 0, steps.Length - 2);
            int pixel = (int)x;
            float step = wasInside ? -1 : 1;
            steps[pixel] += step * (pixel + 1 - x);
            steps[pixel + 1] += step * (x - pixel);
        }
    }

    private static void FinishRow(Span<float> steps, Span<byte> row)
    {
        float cover = 0;
        for (int x = 0; x < row.Length; x++)
        {
            cover += steps[x];
            row[x] = (byte)Math.Clamp((cover * byte.MaxValue / LinesPerRow) + 0.5f, 0, byte.MaxValue);
        }
        steps.Clear();
    }

    private void AddCurve(Vector2 from, Vector2 handle, Vector2 to)
    {
        // A curve cut into n edges misses its line by its bend divided by n squared.
        float bend = (from - (2 * handle) + to).Length() / 4;
        int parts = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(bend / Flatness)));
        Vector2 pen = from;
        for (int i = 1; i <= parts; i++)
        {
            float part = (float)i / parts;
            Vector2 point = i == parts ? to : Vector2.Lerp(Vector2.Lerp(from, handle, part), Vector2.Lerp(handle, to, part), part);
            AddEdge(pen, point);
            pen = point;
        }
    }

    private void AddEdge(Vector2 from, Vector2 to)
    {
        (Vector2 top, Vector2 bottom, int direction) = from.Y < to.Y ? (from, to, 1) : (to, from, -1);
        // Lines run through the middles of their strips.
        float topLine = (top.Y * LinesPerRow) - 0.5f;
        float bottomLine = (bottom.Y * LinesPerRow) - 0.5f;
        int first = (int)MathF.Ceiling(topLine);
        int end = (int)MathF.Ceiling(bottomLine);
        if (first == end)
            return;
        float slope = (bottom.X - top.X) / (bottomLine - topLine);
        _edges.Add(new Edge(first, end, top.X + (slope * (first - topLine)), slope, direction));
    }

    private record struct Edge(int FirstLine, int EndLine, float FirstX, float Slope, int Direction)
    {
        /// <summary>Where it crosses the line that is being painted.</summary>
        public float X { get; set; }
    }
}
