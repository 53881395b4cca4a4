using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>
/// The quads of one frame. They are recorded here, and what can be seen of them is uploaded once. A quad joins an earlier batch of
/// its texture where nothing painted since then lies under it: so a hundred buttons with their texts are two batches, not two hundred.
/// </summary>
internal sealed class DrawList
{
    /// <summary>The clip of quads that nothing cuts off.</summary>
    public const int WholeWindow = 0;

    private const int CornersInQuad = 4;

    private readonly List<OpenBatch> _open = [];
    private readonly List<Batch> _batches = [];

    // The hue is kept with the clip: it holds for a whole batch too, and the quads need not carry it.
    private readonly List<(int X, int Y, int Width, int Height, float Hue)> _clips = [];
    private readonly PaintedCells _painted = new();
    private readonly SeenQuads _seen = new();
    private Quad[] _quads = new Quad[4096];
    private Corner[] _corners = [];
    private int[] _batchOfSeen = [];
    private int _count;
    private int _clip;

    /// <summary>In pixels.</summary>
    public Rect Window { get; private set; }

    public void Begin(int windowWidth, int windowHeight)
    {
        Window = new Rect(0, 0, windowWidth, windowHeight);
        _count = 0;
        _clips.Clear();
        Clip(0, 0, windowWidth, windowHeight);
    }

    /// <summary>From now on nothing is drawn outside this rectangle (pixels from the lower left).</summary>
    public void Clip(int x, int y, int width, int height) => Use((x, y, width, height, 0));

    /// <summary>From now on, until the next clip, colours are turned by so many degrees.</summary>
    public void TurnHue(float hue) => Use(_clips[_clip] with { Hue = hue });

    /// <summary>Adds one quad.</summary>
    /// <param name="texture">The backend's number.</param>
    /// <param name="toPixels">From the coordinates of <paramref name="area"/> to pixels of the window.</param>
    /// <param name="area">Where it lies, y upwards.</param>
    /// <param name="uv">The part of the texture, from its upper left corner.</param>
    /// <param name="color">Premultiplied, see <see cref="Color.Packed"/>.</param>
    /// <param name="look">See <see cref="Corner.Look"/>.</param>
    public void Quad(int texture, in Matrix3x2 toPixels, in Rect area, in Rect uv, uint color, uint look = 0) =>
        Lay(ref Add(texture, null, default, color, look), toPixels, new Vector2(area.X, area.Y), new Vector2(area.Right, area.Top), uv);

    /// <summary>Adds a whole patch.</summary>
    public void Quad(Patch patch, in Matrix3x2 toPixels, in Rect area, uint color, uint look) =>
        Quad(patch, toPixels, new Vector2(area.X, area.Y), new Vector2(area.Right, area.Top), patch.Shown, color, look);

    /// <summary>Adds some pixels of a patch's picture between two corners. Patches that name the same edge meet without a gap.</summary>
    public void Quad(Patch patch, in Matrix3x2 toPixels, Vector2 lowerLeft, Vector2 upperRight, in Rect pixels, uint color, uint look)
    {
        (int texture, Rect uv) = patch.Place();
        Rect shown = patch.Shown;
        Vector2 step = uv.Size / shown.Size;
        uv = new Rect(uv.X + ((pixels.X - shown.X) * step.X), uv.Y + ((pixels.Y - shown.Y) * step.Y), pixels.Width * step.X, pixels.Height * step.Y);
        Lay(ref Add(texture, patch, Vector2.One / step, color, look), toPixels, lowerLeft, upperRight, uv);
    }

    /// <summary>
    /// Tells that a rectangle will be wholly hidden by what is added next. The patches of a wide picture cannot tell it
    /// themselves where they meet.
    /// </summary>
    public void Hide(in Matrix3x2 toPixels, in Rect area)
    {
        if (_clip != WholeWindow || toPixels is not { M12: 0, M21: 0 })
            return;
        ref Quad quad = ref Add(0, null, default, 0, 0);
        Lay(ref quad, toPixels, new Vector2(area.X, area.Y), new Vector2(area.Right, area.Top), default);
        quad.OnlyHides = true;
    }

    /// <summary>Adds a part of a patch with any straight edges, as long as it bends outwards everywhere.</summary>
    /// <param name="patch">What it shows.</param>
    /// <param name="toPixels">From the coordinates of <paramref name="area"/> to pixels of the window.</param>
    /// <param name="outline">The corners of the part, at least three.</param>
    /// <param name="area">Where the whole patch would lie, y upwards.</param>
    /// <param name="color">Premultiplied, see <see cref="Color.Packed"/>.</param>
    /// <param name="look">See <see cref="Corner.Look"/>.</param>
    public void Part(Patch patch, in Matrix3x2 toPixels, ReadOnlySpan<Vector2> outline, in Rect area, uint color, uint look)
    {
        (int texture, Rect uv) = patch.Place();
        Matrix3x2 toUv = Matrix3x2.CreateTranslation(-area.X, -area.Top) * new Matrix3x2(uv.Width / area.Width, 0, 0, -uv.Height / area.Height, uv.X, uv.Y);
        // A fan of quads from the first corner on; if their number is odd, the last quad is a triangle.
        for (int i = 1; i + 1 < outline.Length; i += 2)
        {
            ref Quad quad = ref Add(texture, patch, patch.Shown.Size / uv.Size, color, look);
            quad.IsUpright = false;
            (quad.LowerLeft, quad.LowerLeftUv) = At(outline[0], toPixels);
            (quad.LowerRight, quad.LowerRightUv) = At(outline[i], toPixels);
            (quad.UpperRight, quad.UpperRightUv) = At(outline[i + 1], toPixels);
            (quad.UpperLeft, quad.UpperLeftUv) = At(outline[Math.Min(i + 2, outline.Length - 1)], toPixels);
        }

        (Vector2 Pixel, Vector2 Uv) At(Vector2 point, in Matrix3x2 placing) => (Vector2.Transform(point, placing), Vector2.Transform(point, toUv));
    }

    /// <summary>Adds a triangle, as a quad with two equal corners.</summary>
    /// <param name="patch">What it shows.</param>
    /// <param name="pixels">Its three corners in the window.</param>
    /// <param name="places">Their places on the patch, 0 to 1 from its upper left corner.</param>
    /// <param name="color">Premultiplied, see <see cref="Color.Packed"/>.</param>
    /// <param name="look">See <see cref="Corner.Look"/>.</param>
    public void Triangle(Patch patch, ReadOnlySpan<Vector2> pixels, ReadOnlySpan<Vector2> places, uint color, uint look)
    {
        (int texture, Rect uv) = patch.Place();
        var start = new Vector2(uv.X, uv.Y);
        ref Quad quad = ref Add(texture, patch, patch.Shown.Size / uv.Size, color, look);
        quad.IsUpright = false;
        (quad.LowerLeft, quad.LowerLeftUv) = (pixels[0], start + (places[0] * uv.Size));
        (quad.LowerRight, quad.LowerRightUv) = (pixels[1], start + (places[1] * uv.Size));
        (quad.UpperRight, quad.UpperRightUv) = (pixels[2], start + (places[2] * uv.Size));
        (quad.UpperLeft, quad.UpperLeftUv) = (quad.UpperRight, quad.UpperRightUv);
    }

    /// <summary>Draws and shows all of it.</summary>
    public void Send(IBackend backend)
    {
        int corners = Close();
        backend.Draw(_corners.AsSpan(0, corners), CollectionsMarshal.AsSpan(_batches));
    }

    /// <inheritdoc cref="IBackend.Paint"/>
    public Func<Picture> Paint(IBackend backend)
    {
        int corners = Close();
        return backend.Paint((int)Window.Width, (int)Window.Height, _corners.AsSpan(0, corners), CollectionsMarshal.AsSpan(_batches));
    }

    /// <summary>Writes the corners of what can be seen, and the batches.</summary>
    /// <returns>The number of corners.</returns>
    private int Close()
    {
        (_, _, int width, int height, _) = _clips[WholeWindow];
        ReadOnlySpan<SeenQuads.Seen> seen = _seen.Find(_quads.AsSpan(0, _count), width, height);
        if (_batchOfSeen.Length < seen.Length)
        {
            _batchOfSeen = new int[2 * seen.Length];
            _corners = new Corner[2 * seen.Length * CornersInQuad];
        }
        _open.Clear();
        _painted.Begin(width, height);
        for (int i = seen.Length - 1; i >= 0; i--)
        {
            ref Quad quad = ref _quads[seen[i].Quad];
            quad.Patch?.Await();
            quad.Level = LevelOf(quad);
            _batchOfSeen[i] = Join(quad, seen[i]);
        }

        CloseBatches();
        Span<OpenBatch> open = CollectionsMarshal.AsSpan(_open);
        for (int i = seen.Length - 1; i >= 0; i--)
        {
            ref int next = ref open[_batchOfSeen[i]].Next;
            Write(_quads[seen[i].Quad], seen[i], _corners.AsSpan(next, CornersInQuad));
            next += CornersInQuad;
        }
        return seen.Length * CornersInQuad;
    }

    private static void Lay(ref Quad quad, in Matrix3x2 toPixels, Vector2 lowerLeft, Vector2 upperRight, in Rect uv)
    {
        quad.LowerLeft = Vector2.Transform(lowerLeft, toPixels);
        quad.LowerRight = Vector2.Transform(new Vector2(upperRight.X, lowerLeft.Y), toPixels);
        quad.UpperRight = Vector2.Transform(upperRight, toPixels);
        quad.UpperLeft = Vector2.Transform(new Vector2(lowerLeft.X, upperRight.Y), toPixels);
        quad.LowerLeftUv = new Vector2(uv.X, uv.Top);
        quad.LowerRightUv = new Vector2(uv.Right, uv.Top);
        quad.UpperRightUv = new Vector2(uv.Right, uv.Y);
        quad.UpperLeftUv = new Vector2(uv.X, uv.Y);
        quad.IsUpright = toPixels is { M12: 0, M21: 0 } && quad.UpperRight.Y > quad.LowerLeft.Y && quad.UpperRight.X != quad.LowerLeft.X;
    }

    private static int LevelOf(in Quad quad)
    {
        float across = ((quad.LowerRightUv - quad.LowerLeftUv) * quad.TextureSize).LengthSquared() / (quad.LowerRight - quad.LowerLeft).LengthSquared();
        float upwards = ((quad.UpperLeftUv - quad.LowerLeftUv) * quad.TextureSize).LengthSquared() / (quad.UpperLeft - quad.LowerLeft).LengthSquared();
        return Batch.LevelFor(MathF.Sqrt(MathF.Max(across, upwards)));
    }

    private static void Write(in Quad quad, in SeenQuads.Seen seen, Span<Corner> corners)
    {
        if (!quad.IsUpright)
        {
            corners[0] = CornerOf(quad, quad.LowerLeft, quad.LowerLeftUv);
            corners[1] = CornerOf(quad, quad.LowerRight, quad.LowerRightUv);
            corners[2] = CornerOf(quad, quad.UpperRight, quad.UpperRightUv);
            corners[3] = CornerOf(quad, quad.UpperLeft, quad.UpperLeftUv);
            return;
        }
        Vector2 step = (quad.UpperRightUv - quad.LowerLeftUv) / (quad.UpperRight - quad.LowerLeft);
        Vector2 least = quad.LowerLeftUv + ((seen.Least - quad.LowerLeft) * step);
        Vector2 most = quad.UpperRightUv + ((seen.Most - quad.UpperRight) * step);
        corners[0] = CornerOf(quad, seen.Least, least);
        corners[1] = CornerOf(quad, new Vector2(seen.Most.X, seen.Least.Y), new Vector2(most.X, least.Y));
        corners[2] = CornerOf(quad, seen.Most, most);
        corners[3] = CornerOf(quad, new Vector2(seen.Least.X, seen.Most.Y), new Vector2(least.X, most.Y));
    }

    private static Corner CornerOf(in Quad quad, Vector2 place, Vector2 uv) => new(place.X, place.Y, uv.X, uv.Y, quad.Color, quad.Look);

    private void Use(in (int, int, int, int, float) clip)
    {
        _clip = _clips.LastIndexOf(clip);
        if (_clip >= 0)
            return;
        _clip = _clips.Count;
        _clips.Add(clip);
    }

    private ref Quad Add(int texture, Patch? patch, Vector2 textureSize, uint color, uint look)
    {
        if (_count == _quads.Length)
            Array.Resize(ref _quads, 2 * _count);
        ref Quad quad = ref _quads[_count++];
        (quad.Texture, quad.Patch, quad.TextureSize, quad.Color, quad.Look, quad.Clip, quad.OnlyHides) = (texture, patch, textureSize, color, look, _clip, false);
        return ref quad;
    }

    /// <summary>Counts a quad into the earliest batch that is allowed, because then the fewest later quads are forced behind it.</summary>
    private int Join(in Quad quad, in SeenQuads.Seen seen)
    {
        Span<OpenBatch> open = CollectionsMarshal.AsSpan(_open);
        int batch = 0;
        // Quads of the first batch never hinder a later one, so they skip the cells altogether.
        if (open.Length != 1 || !open[0].Takes(quad))
        {
            PaintedCells.Cells cells = _painted.Under(seen.Least, seen.Most);
            batch = Math.Max(_painted.Newest(cells), 0);
            while (batch < open.Length && !open[batch].Takes(quad))
                batch++;
            if (batch == open.Length)
                _open.Add(new OpenBatch { Texture = quad.Texture, Clip = quad.Clip, IsPlain = quad.IsPlain, Level = quad.Level });
            _painted.Paint(cells, batch);
        }
        CollectionsMarshal.AsSpan(_open)[batch].Count += CornersInQuad;
        return batch;
    }

    /// <summary>Gives each batch its range of the corners.</summary>
    private void CloseBatches()
    {
        _batches.Clear();
        int first = 0;
        foreach (ref OpenBatch open in CollectionsMarshal.AsSpan(_open))
        {
            (int x, int y, int width, int height, float hue) = _clips[open.Clip];
            _batches.Add(new Batch(open.Texture, x, y, width, height, first, open.Count, hue, open.IsPlain, open.Level));
            open.Next = first;
            first += open.Count;
        }
    }

    /// <summary>A batch that still grows.</summary>
    private struct OpenBatch
    {
        public int Texture;
        public int Clip;
        public bool IsPlain;
        public int Level;
        public int Count;

        /// <summary>Where its next corner is written.</summary>
        public int Next;

        public readonly bool Takes(in Quad quad) => Texture == quad.Texture && Clip == quad.Clip && Level == quad.Level && IsPlain == quad.IsPlain;
    }
}
