using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>Remembers where in the window something opaque lies, so that what is behind it can be left out. One bit stands for each cell.</summary>
internal sealed class CoveredCells
{
    public const int CellSize = 8;

    private const int CellsInWord = 64;

    /// <summary>So many pixels wide the edge of a picture turns soft when it is drawn smaller.</summary>
    private const float SoftEdge = 1.25f;

    private ulong[] _words = [];
    private int _wordsInRow;
    private int _columns;
    private int _rows;
    private Vector2 _window;

    /// <summary>Of the whole window.</summary>
    public int Count => _columns * _rows;

    public void Begin(int windowWidth, int windowHeight)
    {
        _window = new Vector2(windowWidth, windowHeight);
        _columns = (windowWidth + CellSize - 1) / CellSize;
        _rows = (windowHeight + CellSize - 1) / CellSize;
        _wordsInRow = (_columns + CellsInWord - 1) / CellsInWord;
        if (_words.Length < _wordsInRow * _rows)
            _words = new ulong[_wordsInRow * _rows];
        Array.Clear(_words);
    }

    /// <summary>The cells that a rectangle of pixels touches.</summary>
    public Cells Under(Vector2 least, Vector2 most)
    {
        least = Vector2.ClampNative(least, Vector2.Zero, _window) / CellSize;
        most = Vector2.ClampNative(most, Vector2.Zero, _window) / CellSize;
        return new Cells((int)least.X, (int)least.Y, (int)MathF.Ceiling(most.X), (int)MathF.Ceiling(most.Y));
    }

    /// <summary>How many of these cells are open, and the smallest rectangle around those.</summary>
    public (int Count, Cells Around) OpenIn(in Cells cells)
    {
        (int count, int left, int bottom, int right, int top) = (0, int.MaxValue, int.MaxValue, 0, 0);
        for (int word = cells.Left / CellsInWord; word * CellsInWord < cells.Right; word++)
        {
            ulong asked = Bits(word, cells.Left, cells.Right);
            ulong columns = 0;
            for (int row = cells.Bottom; row < cells.Top; row++)
            {
                ulong open = asked & ~_words[(row * _wordsInRow) + word];
                if (open == 0)
                    continue;
                columns |= open;
                count += BitOperations.PopCount(open);
                bottom = Math.Min(bottom, row);
                top = Math.Max(top, row + 1);
            }
            if (columns == 0)
                continue;
            left = Math.Min(left, (word * CellsInWord) + BitOperations.TrailingZeroCount(columns));
            right = ((word + 1) * CellsInWord) - BitOperations.LeadingZeroCount(columns);
        }
        return (count, new Cells(left, bottom, right, top));
    }

    /// <summary>Notes the cells that an opaque quad hides wholly.</summary>
    /// <param name="solid">Of the patch that it shows.</param>
    /// <param name="from">Its lower left corner in the window; for a mirrored quad, the lower right.</param>
    /// <param name="to">The opposite corner, which lies higher.</param>
    /// <param name="shown">The pixels of the patch between the two, y downwards.</param>
    /// <param name="open">Outside of these cells there is nothing left to hide.</param>
    public void Cover(SolidPart solid, Vector2 from, Vector2 to, in Rect shown, in Cells open)
    {
        float across = (to.X - from.X) / shown.Width;
        float down = shown.Height / (to.Y - from.Y);
        // An enlarged picture has a soft edge of one of its own pixels.
        float soft = MathF.Max(SoftEdge, MathF.Max(MathF.Abs(across), 1 / down));
        int end = Math.Min(open.Top, (int)MathF.Floor((to.Y - soft) / CellSize));
        for (int row = Math.Max(open.Bottom, (int)MathF.Ceiling((from.Y + soft) / CellSize)); row < end; row++)
        {
            float below = to.Y - (row * CellSize);
            (int first, int last) = solid.Between(shown.Y + ((below - CellSize - soft) * down), shown.Y + ((below + soft) * down));
            float start = float.MaxNative(first - shown.X, 0);
            float stop = float.MinNative(last - shown.X, shown.Width);
            if (start >= stop)
                continue;
            (start, stop) = across > 0 ? (start, stop) : (stop, start);
            int left = Math.Max(open.Left, (int)MathF.Ceiling((from.X + (start * across) + soft) / CellSize));
            int right = Math.Min(open.Right, (int)((from.X + (stop * across) - soft) / CellSize));
            for (int word = left / CellsInWord; left < right && word * CellsInWord < right; word++)
                _words[(row * _wordsInRow) + word] |= Bits(word, left, right);
        }
    }

    /// <summary>Notes the cells that lie wholly in a rectangle.</summary>
    public void Cover(Vector2 least, Vector2 most)
    {
        least = Vector2.ClampNative(least, Vector2.Zero, _window) / CellSize;
        most = Vector2.ClampNative(most, Vector2.Zero, _window) / CellSize;
        (int left, int right) = ((int)MathF.Ceiling(least.X), (int)most.X);
        for (int row = (int)MathF.Ceiling(least.Y); row < (int)most.Y; row++)
        {
            for (int word = left / CellsInWord; left < right && word * CellsInWord < right; word++)
                _words[(row * _wordsInRow) + word] |= Bits(word, left, right);
        }
    }

    /// <summary>Those bits of a word that stand for the columns from left to before right.</summary>
    private static ulong Bits(int word, int left, int right)
    {
        int first = word * CellsInWord;
        return (ulong.MaxValue << Math.Max(left - first, 0)) & (ulong.MaxValue >> Math.Max(first + CellsInWord - right, 0));
    }

    /// <summary>A rectangle of cells; right and top are the first ones outside.</summary>
    internal readonly record struct Cells(int Left, int Bottom, int Right, int Top)
    {
        public int Count => (Right - Left) * (Top - Bottom);

        /// <summary>Cut across its longer side.</summary>
        public (Cells First, Cells Second) Halves =>
            Right - Left > Top - Bottom
                ? (this with { Right = (Left + Right) / 2 }, this with { Left = (Left + Right) / 2 })
                : (this with { Top = (Bottom + Top) / 2 }, this with { Bottom = (Bottom + Top) / 2 });
    }
}
