namespace Quillmere.Content.Pictures;

/// <summary>Finds places for rectangles on a page: each goes as far up as it fits.</summary>
internal sealed class Skyline(int width, int height)
{
    /// <summary>Where the free room begins, from left to right.</summary>
    private readonly List<Ledge> _ledges = [new(0, 0, width)];

    /// <summary>How far down the page is used.</summary>
    public int Used { get; private set; }

    public (int X, int Y)? Place(int placedWidth, int placedHeight)
    {
        int best = -1;
        int bestY = height - placedHeight + 1;
        for (int i = 0; i < _ledges.Count; i++)
        {
            if (TopOver(i, placedWidth) is int y && y < bestY)
                (best, bestY) = (i, y);
        }
        if (best < 0)
            return null;

        int x = _ledges[best].X;
        Cover(best, new Ledge(x, bestY + placedHeight, placedWidth));
        Used = Math.Max(Used, bestY + placedHeight);
        return (x, bestY);
    }

    /// <summary>How high a rectangle can move that begins at a ledge; null if it sticks out at the right.</summary>
    private int? TopOver(int first, int placedWidth)
    {
        int right = _ledges[first].X + placedWidth;
        if (right > width)
            return null;
        int y = 0;
        for (int i = first; i < _ledges.Count && _ledges[i].X < right; i++)
            y = Math.Max(y, _ledges[i].Y);
        return y;
    }

    private void Cover(int first, Ledge placed)
    {
        int right = placed.X + placed.Width;
        int covered = first;
        while (covered < _ledges.Count && _ledges[covered].X + _ledges[covered].Width <= right)
            covered++;
        if (covered < _ledges.Count && _ledges[covered].X < right)
        {
            Ledge cut = _ledges[covered];
            _ledges[covered] = new Ledge(right, cut.Y, cut.X + cut.Width - right);
        }
        _ledges.RemoveRange(first, covered - first);
        _ledges.Insert(first, placed);
    }

    private readonly record struct Ledge(int X, int Y, int Width);
}
