using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>One picture or letter in the window, or a part of one.</summary>
internal struct Quad
{
    /// <summary>The corners as the picture has them, wherever turning and mirroring have put them.</summary>
    public Vector2 LowerLeft, LowerRight, UpperRight, UpperLeft;

    /// <summary>Their places on the texture.</summary>
    public Vector2 LowerLeftUv, LowerRightUv, UpperRightUv, UpperLeftUv;
    public uint Color;
    public uint Look;
    public int Texture;
    public int Clip;

    /// <summary>A rectangle that is neither turned nor upside down, so that it can be cut along the window's pixels.</summary>
    public bool IsUpright;

    /// <summary>Null for letters and other textures that are always there.</summary>
    public Patch? Patch;

    /// <summary>In pixels; 0 for letters and the like, which need not know it.</summary>
    public Vector2 TextureSize;

    /// <summary>See <see cref="Batch"/>. Known once it is seen.</summary>
    public int Level;

    /// <summary>Paints nothing, but tells that the quads in front of it leave nothing open here.</summary>
    public bool OnlyHides;

    /// <summary>See <see cref="Batch"/>. Letters are never plain: it would not make them cheaper, and white ones would be parted from the others.</summary>
    public readonly bool IsPlain => Patch is not null && Color == uint.MaxValue && Look == 0;

    public readonly Vector2 Least => Vector2.MinNative(Vector2.MinNative(LowerLeft, LowerRight), Vector2.MinNative(UpperRight, UpperLeft));

    public readonly Vector2 Most => Vector2.MaxNative(Vector2.MaxNative(LowerLeft, LowerRight), Vector2.MaxNative(UpperRight, UpperLeft));
}

/// <summary>
/// Finds what can be seen of a frame's quads. Filling pixels is what a weak graphics card is slow at, and most of the sea lies
/// under the ground, and most of the ground under the fog.
/// </summary>
internal sealed class SeenQuads
{
    /// <summary>One more quad costs about as much as filling so many cells.</summary>
    private const int CellsWorthAQuad = 80;

    /// <summary>Quads of which less than this part of the window is seen hide too little to pay for noting it.</summary>
    private const int PartOfWindowWorthCovering = 300;

    private readonly CoveredCells _covered = new();
    private readonly List<Seen> _seen = [];

    /// <summary>From the front to the back.</summary>
    public ReadOnlySpan<Seen> Find(ReadOnlySpan<Quad> quads, int windowWidth, int windowHeight)
    {
        _seen.Clear();
        _covered.Begin(windowWidth, windowHeight);
        int leastCover = _covered.Count / PartOfWindowWorthCovering;
        for (int i = quads.Length - 1; i >= 0; i--)
        {
            ref readonly Quad quad = ref quads[i];
            (Vector2 least, Vector2 most) = (quad.Least, quad.Most);
            if (quad.OnlyHides)
            {
                _covered.Cover(least, most);
                continue;
            }
            (int count, CoveredCells.Cells open) = _covered.OpenIn(_covered.Under(least, most));
            if (count == 0)
                continue;
            if (!quad.IsUpright)
            {
                _seen.Add(new Seen(i, least, most));
                continue;
            }
            AddOpen(new Seen(i, least, most), count, open);
            if (quad is { Patch: { Solid: { } solid } patch, Clip: DrawList.WholeWindow, Color: >= 0xff000000 } && count >= leastCover)
                _covered.Cover(solid, quad.LowerLeft, quad.UpperRight, ShownOf(patch, quad), open);
        }
        return CollectionsMarshal.AsSpan(_seen);
    }

    private static Rect ShownOf(Patch patch, in Quad quad)
    {
        Rect uv = patch.Place().Uv;
        Vector2 pixels = patch.Shown.Size / uv.Size;
        Vector2 start = (quad.UpperLeftUv - new Vector2(uv.X, uv.Y)) * pixels;
        Vector2 size = (quad.LowerRightUv - quad.UpperLeftUv) * pixels;
        return new Rect(start.X, start.Y, size.X, size.Y);
    }

    private void AddOpen(in Seen whole, int count, in CoveredCells.Cells open)
    {
        if (count == 0)
            return;
        if (open.Count - count < CellsWorthAQuad)
        {
            _seen.Add(new Seen(
                whole.Quad,
                Vector2.MaxNative(whole.Least, new Vector2(open.Left, open.Bottom) * CoveredCells.CellSize),
                Vector2.MinNative(whole.Most, new Vector2(open.Right, open.Top) * CoveredCells.CellSize)));
            return;
        }
        (CoveredCells.Cells first, CoveredCells.Cells second) = open.Halves;
        (count, first) = _covered.OpenIn(first);
        AddOpen(whole, count, first);
        (count, second) = _covered.OpenIn(second);
        AddOpen(whole, count, second);
    }

    /// <summary>A rectangle of the window in which a quad has to be drawn.</summary>
    internal readonly record struct Seen(int Quad, Vector2 Least, Vector2 Most);
}
