namespace Engine.Assets;

/// <summary>Finds places on a page for rectangles that come in any order. Each goes where it leaves the narrowest rest.</summary>
internal sealed class FreeRoom(int width, int height)
{
    /// <summary>All empty rectangles that cannot be made larger; they overlap.</summary>
    private readonly List<Box> _free = [new(0, 0, width, height)];

    public (int X, int Y)? Place(int placedWidth, int placedHeight)
    {
        (Box? best, int leastRest) = (null, int.MaxValue);
        foreach (Box box in _free)
        {
            int rest = Math.Min(box.Right - box.Left - placedWidth, box.Bottom - box.Top - placedHeight);
            if (rest >= 0 && rest < leastRest)
                (best, leastRest) = (box, rest);
        }
        if (best is not { Left: int x, Top: int y })
            return null;
        Take(new Box(x, y, x + placedWidth, y + placedHeight));
        return (x, y);
    }

    private void Take(Box taken)
    {
        Box[] rests = [.. _free.Where(taken.Touches).SelectMany(box => box.Beside(taken))];
        _free.RemoveAll(taken.Touches);
        // The larger ones first, so that those which lie within them are recognised.
        foreach (Box rest in rests.OrderByDescending(static rest => (rest.Right - rest.Left) * (rest.Bottom - rest.Top)))
        {
            if (rest.Right > rest.Left && rest.Bottom > rest.Top && !_free.Exists(rest.LiesIn))
                _free.Add(rest);
        }
    }

    private readonly record struct Box(int Left, int Top, int Right, int Bottom)
    {
        public bool Touches(Box other) => Left < other.Right && other.Left < Right && Top < other.Bottom && other.Top < Bottom;

        public bool LiesIn(Box other) => Left >= other.Left && Top >= other.Top && Right <= other.Right && Bottom <= other.Bottom;

        public Box[] Beside(Box taken) =>
            [this with { Right = taken.Left }, this with { Left = taken.Right }, this with { Bottom = taken.Top }, this with { Top = taken.Bottom }];
    }
}
