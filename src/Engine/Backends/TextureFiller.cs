using System.Runtime.InteropServices;

namespace Engine.Backends;

/// <summary>
/// Reads whole pages in the background and hands them to the graphics card a few rows at a time, so that no frame is held up.
/// Only a frame that shows something of a page before it is there has to wait for it.
/// </summary>
internal sealed class TextureFiller(QuadRenderer renderer) : IDisposable
{
    private readonly List<Filling> _all = [];
    private Task _reading = Task.CompletedTask;

    /// <param name="texture">A new one.</param>
    /// <param name="width">Of the texture.</param>
    /// <param name="height">Of the texture.</param>
    /// <param name="read">Writes all pixels; runs on another thread.</param>
    public void Add(int texture, int width, int height, Action<Span<byte>> read)
    {
        _all.Add(new Filling(texture, width, height, read));
        if (_all.Count == 1)
            ReadNext();
    }

    /// <summary>Begins to read another page, unless one is being read: each uses all cores.</summary>
    public void ReadNext()
    {
        if (_reading.IsCompleted && _all.Find(static filling => !filling.IsRead) is { } next)
            _reading = Task.Run(next.Read);
    }

    /// <summary>Finishes what these batches show.</summary>
    public void Finish(ReadOnlySpan<Batch> batches)
    {
        if (_all.Count == 0)
            return;
        foreach (Batch batch in batches)
        {
            if (_all.Find(filling => filling.Texture == batch.Texture) is not { } needed)
                continue;
            needed.Read();
            while (needed.Upload(renderer))
            {
            }
            Remove(needed);
        }
    }

    /// <summary>Brings a page that nothing shows yet a little further. A software driver takes long over its first rows.</summary>
    public void Continue()
    {
        if (_all.Find(static filling => filling.IsRead) is { } next && !next.Upload(renderer))
            Remove(next);
    }

    public void Dispose()
    {
        _reading.Wait();
        foreach (Filling filling in _all)
            filling.Dispose();
    }

    private void Remove(Filling filling)
    {
        _all.Remove(filling);
        filling.Dispose();
    }

    /// <summary>One page on its way, with its smaller copies.</summary>
    private sealed unsafe class Filling(int texture, int width, int height, Action<Span<byte>> read) : IDisposable
    {
        /// <summary>A graphics card takes this much in well under a millisecond.</summary>
        private const int PixelsAtOnce = 1 << 20;

        private readonly Lock _lock = new();
        private uint* _pixels;
        private int _level;
        private int _row;
        private volatile bool _isRead;

        public int Texture { get; } = texture;

        public bool IsRead => _isRead;

        /// <summary>Does the work, or waits for the thread that is at it.</summary>
        public void Read()
        {
            lock (_lock)
            {
                if (_isRead)
                    return;
                // Not from the managed heap: pages are large, and it would keep their memory long afterwards.
                _pixels = (uint*)NativeMemory.AllocZeroed((nuint)Start(MemoryTexture.SmallestLevel + 1), sizeof(uint));
                try
                {
                    read(new Span<byte>(_pixels, width * height * sizeof(uint)));
                }
                catch (Exception error)
                {
                    Log.Error(error.Message);
                }
                for (int level = 0; level < MemoryTexture.SmallestLevel; level++)
                    PixelMath.Halve(_pixels + Start(level), Width(level), Height(level), _pixels + Start(level + 1));
                _isRead = true;
            }
        }

        /// <summary>Hands over the next rows; false if those were the last.</summary>
        public bool Upload(QuadRenderer renderer)
        {
            int rows = Math.Min(Height(_level) - _row, Math.Max(1, PixelsAtOnce / Width(_level)));
            renderer.Fill(Texture, _level, Width(_level), Height(_level), _row, new ReadOnlySpan<uint>(_pixels + Start(_level) + (_row * Width(_level)), rows * Width(_level)));
            _row += rows;
            if (_row < Height(_level))
                return true;
            _row = 0;
            return ++_level <= MemoryTexture.SmallestLevel;
        }

        public void Dispose() => NativeMemory.Free(_pixels);

        private int Width(int level) => Math.Max(1, width >> level);

        private int Height(int level) => Math.Max(1, height >> level);

        /// <summary>Pixels before this level.</summary>
        private int Start(int level)
        {
            int start = 0;
            for (int i = 0; i < level; i++)
                start += Width(i) * Height(i);
            return start;
        }
    }
}
