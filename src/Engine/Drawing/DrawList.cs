using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>The quads of one frame. They are recorded here and uploaded once.</summary>
internal sealed class DrawList
{
    private readonly List<Batch> _batches = [];
    private Corner[] _corners = new Corner[4 * 4096];
    private int _count;
    private int _texture = -1;
    private (int X, int Y, int Width, int Height) _clip;
    private (int X, int Y, int Width, int Height) _clipOfBatch;

    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, _count);

    public void Begin(int windowWidth, int windowHeight)
    {
        _count = 0;
        _batches.Clear();
        _texture = -1;
        _clip = (0, 0, windowWidth, windowHeight);
    }

    /// <summary>From now on nothing is drawn outside this rectangle (pixels from the lower left).</summary>
    public void Clip(int x, int y, int width, int height) => _clip = (x, y, width, height);

    /// <summary>Adds one quad.</summary>
    /// <param name="texture">The backend's number.</param>
    /// <param name="toPixels">From the coordinates of <paramref name="area"/> to pixels of the window.</param>
    /// <param name="area">Where it lies, y upwards.</param>
    /// <param name="uv">The part of the texture, from its upper left corner.</param>
    /// <param name="color">Premultiplied, see <see cref="Color.Packed"/>.</param>
    /// <param name="look">See <see cref="Corner.Look"/>.</param>
    public void Quad(int texture, in Matrix3x2 toPixels, in Rect area, in Rect uv, uint color, uint look = 0)
    {
        Span<Corner> corners = Next(texture);
        Vector2 start = Vector2.Transform(new Vector2(area.X, area.Y), toPixels);
        var right = new Vector2(area.Width * toPixels.M11, area.Width * toPixels.M12);
        var up = new Vector2(area.Height * toPixels.M21, area.Height * toPixels.M22);
        corners[0] = new Corner(start.X, start.Y, uv.X, uv.Top, color, look);
        corners[1] = new Corner(start.X + right.X, start.Y + right.Y, uv.Right, uv.Top, color, look);
        corners[2] = new Corner(start.X + right.X + up.X, start.Y + right.Y + up.Y, uv.Right, uv.Y, color, look);
        corners[3] = new Corner(start.X + up.X, start.Y + up.Y, uv.X, uv.Y, color, look);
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
            Span<Corner> corners = Next(texture);
            corners[0] = At(outline[0], toPixels, area, uv, color, look);
            corners[1] = At(outline[i], toPixels, area, uv, color, look);
            corners[2] = At(outline[i + 1], toPixels, area, uv, color, look);
            corners[3] = At(outline[Math.Min(i + 2, outline.Length - 1)], toPixels, area, uv, color, look);
        }
    }

    /// <summary>The finished batches; each ends where the next one begins.</summary>
    public ReadOnlySpan<Batch> End()
    {
        Span<Batch> batches = CollectionsMarshal.AsSpan(_batches);
        for (int i = 0; i < batches.Length; i++)
        {
            int end = i + 1 < batches.Length ? batches[i + 1].First : _count;
            batches[i] = batches[i] with { Count = end - batches[i].First };
        }
        return batches;
    }

    private static Corner At(Vector2 point, in Matrix3x2 toPixels, in Rect area, in Rect uv, uint color, uint look)
    {
        Vector2 pixel = Vector2.Transform(point, toPixels);
        float u = uv.X + (uv.Width * (point.X - area.X) / area.Width);
        float v = uv.Top - (uv.Height * (point.Y - area.Y) / area.Height);
        return new Corner(pixel.X, pixel.Y, u, v, color, look);
    }

    /// <summary>Room for one more quad.</summary>
    private Span<Corner> Next(int texture)
    {
        if (texture != _texture || _clip != _clipOfBatch)
        {
            _texture = texture;
            _clipOfBatch = _clip;
            _batches.Add(new Batch(texture, _clip.X, _clip.Y, _clip.Width, _clip.Height, _count, 0));
        }
        if (_count + 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);
        _count += 4;
        return _corners.AsSpan(_count - 4, 4);
    }
}
