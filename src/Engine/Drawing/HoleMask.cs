/*
 * Collects the holes that add themselves while switched on, and draws its rectangle as one quad
 * whose texture has them cut out. The texture is borrowed from a shared pool at the first Draw and
 * given back on switching off. Touches are tested against the holes' full rectangles, not the
 * texture.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>A sheet with soft holes, for lessons: it covers all but what the player should use now.</summary>
public sealed class HoleMask : Graphic
{
    private readonly List<Hole> _holes = [];
    private readonly List<HoleShape> _open = [];
    private HoleSheet? _sheet;

    internal void Add(Hole hole) => _holes.Add(hole);

    internal void Remove(Hole hole) => _holes.Remove(hole);

    internal override bool IsOpenAt(Vector2 screenPoint)
    {
        foreach (Hole hole in _holes)
        {
            if (hole.RectTransform.Contains(screenPoint))
                return true;
        }
        return false;
    }

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha)
    {
        _sheet ??= World.Current.Service<HoleSheets>().Take();
        Rect area = RectTransform.AreaNow;
        // Areas go from hole to world to this mask, whose coordinates the sheet is cut in; without
        // an inverse, as at scale 0, cutting is skipped.
        if (Matrix3x2.Invert(Transform.WorldMatrix, out Matrix3x2 fromWorld))
        {
            _open.Clear();
            foreach (Hole hole in _holes)
                _open.Add(new HoleShape(hole.RectTransform.AreaNow.Under(hole.Transform.WorldMatrix * fromWorld), hole.IsRound, hole.Strength));
            _sheet.Cut(area, CollectionsMarshal.AsSpan(_open));
        }
        list.Quad(_sheet.Texture, toPixels, area, new Rect(0, 0, 1, 1), Tinted.Packed(alpha), PackedLook);
    }

    protected override void OnSwitchedOff()
    {
        if (_sheet is null)
            return;
        World.Current.Service<HoleSheets>().GiveBack(_sheet);
        // The pool may now hand it to another mask, so the next Draw must take one anew.
        _sheet = null;
    }
}
