using System.Numerics;
using System.Runtime.InteropServices;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine.Assets;

/// <summary>
/// The outline of a letter. Many letters are made of strokes that lie over each other. Painted at once, their soft edges
/// would add up to dark spots, so they come in layers in which nothing overlaps.
/// </summary>
internal sealed class LetterShape
{
    private readonly List<List<stbtt_vertex>> _layers = [];

    /// <param name="corners">Of all lines around it, one line after the other.</param>
    public LetterShape(ReadOnlySpan<stbtt_vertex> corners)
    {
        List<Contour> contours = Split(corners);
        if (contours.Count == 0)
            return;
        // Holes run the other way round than outlines, and the largest contour is always an outline.
        float outside = contours.MaxBy(contour => MathF.Abs(contour.Area))!.Area;
        List<Contour> strokes = contours.FindAll(contour => contour.Area * outside > 0);
        foreach (Contour hole in contours.Where(contour => contour.Area * outside <= 0))
        {
            Contour? around = strokes.Where(stroke => stroke.Holds(hole.Start)).MinBy(stroke => MathF.Abs(stroke.Area));
            around?.Corners.AddRange(hole.Corners);
        }
        PutIntoLayers(strokes);
    }

    public int LayerCount => _layers.Count;

    public Span<stbtt_vertex> Layer(int index) => CollectionsMarshal.AsSpan(_layers[index]);

    private static List<Contour> Split(ReadOnlySpan<stbtt_vertex> corners)
    {
        const byte Move = 1;
        List<Contour> contours = [];
        int start = 0;
        for (int i = 1; i <= corners.Length; i++)
        {
            if (i < corners.Length && corners[i].type != Move)
                continue;
            contours.Add(new Contour(corners[start..i]));
            start = i;
        }
        return contours;
    }

    private void PutIntoLayers(List<Contour> strokes)
    {
        List<List<Contour>> layers = [];
        foreach (Contour stroke in strokes)
        {
            List<Contour>? free = layers.Find(layer => !layer.Exists(stroke.Touches));
            if (free is null)
            {
                free = [];
                layers.Add(free);
                _layers.Add([]);
            }
            free.Add(stroke);
            _layers[layers.IndexOf(free)].AddRange(stroke.Corners);
        }
    }

    /// <summary>One closed line, with the holes inside it.</summary>
    private sealed class Contour
    {
        private readonly Vector2[] _points;
        private readonly Vector2 _least;
        private readonly Vector2 _most;

        public Contour(ReadOnlySpan<stbtt_vertex> corners)
        {
            Corners = [.. corners];
            _points = [.. Corners.Select(corner => new Vector2(corner.x, corner.y))];
            _least = _points.Aggregate(Vector2.Min);
            _most = _points.Aggregate(Vector2.Max);
            for (int i = 0; i < _points.Length; i++)
            {
                Vector2 next = _points[(i + 1) % _points.Length];
                Area += (_points[i].X * next.Y) - (next.X * _points[i].Y);
            }
        }

        public List<stbtt_vertex> Corners { get; }

        public Vector2 Start => _points[0];

        /// <summary>Twice the area; its sign tells which way round the line runs.</summary>
        public float Area { get; }

        public bool Touches(Contour other) =>
            _least.X <= other._most.X && other._least.X <= _most.X && _least.Y <= other._most.Y && other._least.Y <= _most.Y;

        /// <summary>Whether a line from the point to the right crosses this one an odd number of times.</summary>
        public bool Holds(Vector2 point)
        {
            bool isInside = false;
            for (int i = 0; i < _points.Length; i++)
            {
                Vector2 from = _points[i];
                Vector2 to = _points[(i + 1) % _points.Length];
                if (from.Y > point.Y != to.Y > point.Y && point.X < from.X + ((to.X - from.X) * (point.Y - from.Y) / (to.Y - from.Y)))
                    isInside = !isInside;
            }
            return isInside;
        }
    }
}
