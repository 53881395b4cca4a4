using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// The quads of one frame. They are recorded here and uploaded once. A quad joins an earlier batch of its texture where
/// nothing painted since then lies under it: so a hundred buttons with their texts are two batches, not two hundred.
/// </summary>
internal sealed class DrawList
{
    private const int CornersInQuad = 4;

    private readonly List<OpenBatch> _open = [];
    private readonly List<Batch> _batches = [];
    private readonly List<(int X, int Y, int Width, int Height)> _clips = [];
    private readonly List<int> _next = [];
    private readonly PaintedCells _painted = new();
    private Corner[] _corners = new Corner[CornersInQuad * 4096];
    private Corner[] _sorted = [];
    private int[] _batchOfQuad = new int[4096];
    private int _count;
    private bool _isInOrder;
    private int _clip;

    /// <summary>All corners in the order in which they came.</summary>
    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, _count);

    public void Begin(int windowWidth, int windowHeight)
    {
        _count = 0;
        _isInOrder = true;
        _open.Clear();
        _clips.Clear();
        _painted.Begin(windowWidth, windowHeight);
        Clip(0, 0, windowWidth, windowHeight);
    }

    /// <summary>From now on nothing is drawn outside this rectangle (pixels from the lower left).</summary>
    public void Clip(int x, int y, int width, int height)
    {
        _clip = _clips.LastIndexOf((x, y, width, height));
        if (_clip >= 0)
            return;
        _clip = _clips.Count;
        _clips.Add((x, y, width, height));
    }

    /// <summary>Adds one quad.</summary>
    /// <param name="texture">The backend's number.</param>
    /// <param name="toPixels">From the coordinates of <paramref name="area"/> to pixels of the window.</param>
    /// <param name="area">Where it lies, y upwards.</param>
    /// <param name="uv">The part of the texture, from its upper left corner.</param>
    /// <param name="color">Premultiplied, see <see cref="Color.Packed"/>.</param>
    /// <param name="look">See <see cref="Corner.Look"/>.</param>
    public void Quad(int texture, in Matrix3x2 toPixels, in Rect area, in Rect uv, uint color, uint look = 0)
    {
        Vector2 start = Vector2.Transform(new Vector2(area.X, area.Y), toPixels);
        var right = new Vector2(area.Width * toPixels.M11, area.Width * toPixels.M12);
        var up = new Vector2(area.Height * toPixels.M21, area.Height * toPixels.M22);
        Span<Corner> corners = Room();
        corners[0] = new Corner(start.X, start.Y, uv.X, uv.Top, color, look);
        corners[1] = new Corner(start.X + right.X, start.Y + right.Y, uv.Right, uv.Top, color, look);
        corners[2] = new Corner(start.X + right.X + up.X, start.Y + right.Y + up.Y, uv.Right, uv.Y, color, look);
        corners[3] = new Corner(start.X + up.X, start.Y + up.Y, uv.X, uv.Y, color, look);
        Add(texture, corners);
    }

    /// <summary>Adds a part of a picture with any straight edges, as long as it bends outwards everywhere.</summary>
    /// <param name="texture">The backend's number.</param>
    /// <param name="toPixels">From the coordinates of <paramref name="area"/> to pixels of the window.</param>
    /// <param name="outline">The corners of the part, at least three.</param>
    /// <param name="area">Where the whole picture would lie, y upwards.</param>
    /// <param name="uv">The whole picture on its texture.</param>
    /// <param name="color">Premultiplied, see <see cref="Color.Packed"/>.</param>
    /// <param name="look">See <see cref="Corner.Look"/>.</param>
    public void Part(int texture, in Matrix3x2 toPixels, ReadOnlySpan<Vector2> outline, in Rect area, in Rect uv, uint color, uint look = 0)
    {
        // A fan of quads from the first corner on; if their number is odd, the last quad is a triangle.
        for (int i = 1; i + 1 < outline.Length; i += 2)
        {
            Span<Corner> corners = Room();
            corners[0] = At(outline[0], toPixels, area, uv, color, look);
            corners[1] = At(outline[i], toPixels, area, uv, color, look);
            corners[2] = At(outline[i + 1], toPixels, area, uv, color, look);
            corners[3] = At(outline[Math.Min(i + 2, outline.Length - 1)], toPixels, area, uv, color, look);
            Add(texture, corners);
        }
    }

    /// <summary>Draws and shows all of it.</summary>
    public void Send(IBackend backend)
    {
        _batches.Clear();
        int first = 0;
        foreach (OpenBatch open in _open)
        {
            (int x, int y, int width, int height) = _clips[open.Clip];
            _batches.Add(new Batch(open.Texture, x, y, width, height, first, open.Count));
            first += open.Count;
        }
        backend.Draw(_isInOrder ? Corners : Sorted(), CollectionsMarshal.AsSpan(_batches));
    }

    private static Corner At(Vector2 point, in Matrix3x2 toPixels, in Rect area, in Rect uv, uint color, uint look)
    {
        Vector2 pixel = Vector2.Transform(point, toPixels);
        float u = uv.X + (uv.Width * (point.X - area.X) / area.Width);
        float v = uv.Top - (uv.Height * (point.Y - area.Y) / area.Height);
        return new Corner(pixel.X, pixel.Y, u, v, color, look);
    }

    private Span<Corner> Room()
    {
        if (_count == _corners.Length)
        {
            Array.Resize(ref _corners, _corners.Length * 2);
            Array.Resize(ref _batchOfQuad, _batchOfQuad.Length * 2);
        }
        return _corners.AsSpan(_count, CornersInQuad);
    }

    private void Add(int texture, ReadOnlySpan<Corner> corners)
    {
        int batch = BatchFor(texture, corners);
        _isInOrder &= batch == _open.Count - 1;
        CollectionsMarshal.AsSpan(_open)[batch].Count += CornersInQuad;
        _batchOfQuad[_count / CornersInQuad] = batch;
        _count += CornersInQuad;
    }

    private int BatchFor(int texture, ReadOnlySpan<Corner> corners)
    {
        Span<OpenBatch> open = CollectionsMarshal.AsSpan(_open);
        // Quads of the first batch never hinder a later one, so a board with one texture skips the cells altogether.
        if (open.Length == 1 && open[0].Takes(texture, _clip))
            return 0;

        // The earliest batch that is allowed, because then the fewest later quads are forced behind it.
        PaintedCells.Cells cells = _painted.Under(corners);
        int batch = Math.Max(_painted.Newest(cells), 0);
        while (batch < open.Length && !open[batch].Takes(texture, _clip))
            batch++;
        if (batch == open.Length)
            _open.Add(new OpenBatch { Texture = texture, Clip = _clip });
        _painted.Paint(cells, batch);
        return batch;
    }

    /// <summary>The corners batch by batch.</summary>
    private ReadOnlySpan<Corner> Sorted()
    {
        if (_sorted.Length < _count)
            _sorted = new Corner[_corners.Length];
        _next.Clear();
        foreach (Batch batch in _batches)
            _next.Add(batch.First);
        Span<int> next = CollectionsMarshal.AsSpan(_next);
        for (int from = 0; from < _count; from += CornersInQuad)
        {
            ref int to = ref next[_batchOfQuad[from / CornersInQuad]];
            _corners.AsSpan(from, CornersInQuad).CopyTo(_sorted.AsSpan(to, CornersInQuad));
            to += CornersInQuad;
        }
        return _sorted.AsSpan(0, _count);
    }

    /// <summary>A batch that still grows.</summary>
    private struct OpenBatch
    {
        public int Texture;
        public int Clip;
        public int Count;

        public readonly bool Takes(int texture, int clip) => Texture == texture && Clip == clip;
    }
}
