using System.Numerics;

namespace Engine.Motion;

/// <summary>A way through several points, on which equal parts are equally long.</summary>
internal sealed class Route
{
    /// <summary>Straight pieces for each bend; enough that nobody sees them.</summary>
    private const int PiecesForEachBend = 16;

    private readonly List<Vector2> _points = [];
    private readonly List<float> _lengths = [];
    private readonly float[] _stops;

    /// <param name="start">Where it begins.</param>
    /// <param name="points">Where it leads through.</param>
    /// <param name="isCurved">Round the corners.</param>
    public Route(Vector2 start, IReadOnlyList<Vector2> points, bool isCurved)
    {
        Vector2[] stops = [start, .. points];
        _stops = new float[stops.Length];
        Add(start);
        for (int i = 1; i < stops.Length; i++)
        {
            if (isCurved && stops[i] != stops[i - 1])
                AddBend(stops, i);
            Add(stops[i]);
            _stops[i] = _lengths[^1];
        }
    }

    private float Length => _lengths[^1];

    /// <summary>The place at this part of the way; below 0 and above 1 it goes straight on.</summary>
    public Vector2 At(float part)
    {
        if (Length == 0)
            return _points[0];
        float length = part * Length;
        int next = _lengths.BinarySearch(length);
        next = Math.Clamp(next < 0 ? ~next : next, 1, _points.Count - 1);
        float before = _lengths[next - 1];
        return Vector2.Lerp(_points[next - 1], _points[next], (length - before) / (_lengths[next] - before));
    }

    /// <summary>How many of the points lie behind this part of the way; the start is one of them.</summary>
    public int Passed(float part)
    {
        int passed = 0;
        while (passed < _stops.Length && _stops[passed] <= (part * Length) + (Length * 1e-5f))
            passed++;
        return passed;
    }

    private void Add(Vector2 point)
    {
        float step = _points.Count == 0 ? 0 : Vector2.Distance(_points[^1], point);
        // Two points on one spot would leave a piece without direction.
        if (step == 0 && _points.Count > 0)
            return;
        _lengths.Add(_points.Count == 0 ? 0 : Length + step);
        _points.Add(point);
    }

    /// <summary>The inner points of a Catmull-Rom curve from the stop before to this one.</summary>
    private void AddBend(Vector2[] stops, int to)
    {
        Vector2 a = stops[to - 1];
        Vector2 b = stops[to];
        Vector2 before = Neighbour(stops, to - 1, -1, b);
        Vector2 after = Neighbour(stops, to, 1, a);
        // Knots by the root of the distance, so that the curve makes no loops where points lie close together.
        float first = MathF.Sqrt(Vector2.Distance(before, a));
        float middle = MathF.Sqrt(Vector2.Distance(a, b));
        float last = MathF.Sqrt(Vector2.Distance(b, after));
        Vector2 leaving = Slope(before, a, b, first, middle) * middle;
        Vector2 arriving = Slope(a, b, after, middle, last) * middle;
        for (int i = 1; i < PiecesForEachBend; i++)
            Add(Hermite(a, leaving, b, arriving, (float)i / PiecesForEachBend));
    }

    /// <summary>The next other point in one direction; at the ends the mirrored one, so that the curve begins and ends straight.</summary>
    private static Vector2 Neighbour(Vector2[] stops, int from, int direction, Vector2 opposite)
    {
        for (int i = from + direction; i >= 0 && i < stops.Length; i += direction)
        {
            if (stops[i] != stops[from])
                return stops[i];
        }
        return (2 * stops[from]) - opposite;
    }

    private static Vector2 Slope(Vector2 before, Vector2 at, Vector2 after, float timeBefore, float timeAfter) =>
        ((at - before) / timeBefore) - ((after - before) / (timeBefore + timeAfter)) + ((after - at) / timeAfter);

    private static Vector2 Hermite(Vector2 from, Vector2 leaving, Vector2 to, Vector2 arriving, float part)
    {
        float square = part * part;
        float cube = square * part;
        return (((2 * cube) - (3 * square) + 1) * from) + ((cube - (2 * square) + part) * leaving)
            + (((3 * square) - (2 * cube)) * to) + ((cube - square) * arriving);
    }
}
