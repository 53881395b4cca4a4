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

    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, _count);

    public void Begin(int windowWidth, int windowHeight)
    {
        _count = 0;
        _batches.Clear();
        _texture = -1;
        _clip = (0, 0, windowWidth, windowHeight);
    }

    /// <summary>From now on nothing is drawn outside this rectangle (pixels from the lower left).</summary>
    public void Clip(int x, int y, int width, int height)
    {
        if (_clip == (x, y, width, height))
            return;
        _clip = (x, y, width, height);
        _texture = -1;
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
        if (texture != _texture)
        {
            _texture = texture;
            _batches.Add(new Batch(texture, _clip.X, _clip.Y, _clip.Width, _clip.Height, _count, 0));
        }
        if (_count + 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);

        Vector2 start = Vector2.Transform(new Vector2(area.X, area.Y), toPixels);
        var right = new Vector2(area.Width * toPixels.M11, area.Width * toPixels.M12);
        var up = new Vector2(area.Height * toPixels.M21, area.Height * toPixels.M22);
        Span<Corner> corners = _corners.AsSpan(_count, 4);
        corners[0] = new Corner(start.X, start.Y, uv.X, uv.Top, color, look);
        corners[1] = new Corner(start.X + right.X, start.Y + right.Y, uv.Right, uv.Top, color, look);
        corners[2] = new Corner(start.X + right.X + up.X, start.Y + right.Y + up.Y, uv.Right, uv.Y, color, look);
        corners[3] = new Corner(start.X + up.X, start.Y + up.Y, uv.X, uv.Y, color, look);
        _count += 4;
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
}
