using System.Runtime.InteropServices;

namespace Engine.Backends;

/// <summary>
/// Reads parts of textures in the background and hands a few of them to the graphics card in each frame. Only a frame that
/// shows a part before it is there reads that part itself.
/// </summary>
internal sealed class TextureFiller(QuadRenderer renderer) : IDisposable
{
    /// <summary>What one frame hands over in advance; a graphics card takes it in well under a millisecond.</summary>
    private const int PixelsInFrame = 1 << 19;

    /// <summary>No more parts than these are held in memory on their way.</summary>
    private const int PartsAtOnce = 16;

    private readonly List<Filling> _waiting = [];
    private readonly List<Filling> _due = [];
    private Task _reading = Task.CompletedTask;

    public void Add(TexturePart part)
    {
        // A part whose place is taken before it has arrived must not arrive afterwards.
        Forget(other => other.Texture == part.Texture && other.X == part.X && other.Y == part.Y);
        _waiting.Add(new Filling(part));
    }

    public void Await(TexturePart part)
    {
        int index = _waiting.FindIndex(filling => filling.Part == part);
        if (index < 0)
            return;
        _due.Add(_waiting[index]);
        _waiting.RemoveAt(index);
    }

    /// <summary>Drops parts that have not arrived yet.</summary>
    public void Forget(Predicate<TexturePart> isMeant)
    {
        foreach (Filling filling in _waiting.FindAll(filling => isMeant(filling.Part)))
        {
            filling.Dispose();
            _waiting.Remove(filling);
        }
    }

    /// <summary>Hands over all that is awaited, and then some of what was read ahead.</summary>
    public void HandOver()
    {
        if (_due.Count > 0)
            FinishDue();
        for (int pixels = 0; pixels < PixelsInFrame && _waiting is [{ IsRead: true } next, ..]; pixels += next.Part.Width * next.Part.Height)
        {
            next.HandOver(renderer);
            _waiting.RemoveAt(0);
        }
    }

    /// <summary>Begins to read the next parts, unless some are being read.</summary>
    public void ReadAhead()
    {
        if (_waiting.Count > 0 && _reading.IsCompleted)
            _reading = Read([.. _waiting.Take(PartsAtOnce)]);
    }

    public void Dispose()
    {
        foreach (Filling filling in _waiting.Concat(_due))
            filling.Dispose();
        _reading.Wait();
    }

    private static Task Read(List<Filling> fillings) => Task.Run(() => fillings.ForEach(static filling => filling.Read()));

    private void FinishDue()
    {
        foreach (Filling[] some in _due.Chunk(PartsAtOnce))
        {
            Parallel.ForEach(some, static filling => filling.Read());
            foreach (Filling filling in some)
                filling.HandOver(renderer);
        }
        _due.Clear();
    }

    /// <summary>One part on its way, with its smaller copies.</summary>
    private sealed unsafe class Filling(TexturePart part) : IDisposable
    {
        private readonly Lock _lock = new();
        private uint* _pixels;
        private volatile bool _isRead;

        public TexturePart Part { get; } = part;

        public bool IsRead => _isRead;

        /// <summary>Does the work, or waits for the thread that is at it.</summary>
        public void Read()
        {
            lock (_lock)
            {
                if (_isRead)
                    return;
                // Not from the managed heap, which would keep the memory long afterwards.
                _pixels = (uint*)NativeMemory.AllocZeroed((nuint)Start(Batch.SmallestLevel + 1), sizeof(uint));
                try
                {
                    Part.Read(new Span<byte>(_pixels, Start(1) * sizeof(uint)));
                }
                catch (Exception error)
                {
                    Log.Error(error.Message);
                }
                for (int level = 0; level < Batch.SmallestLevel; level++)
                    PixelMath.Halve(_pixels + Start(level), Part.Width >> level, Part.Height >> level, _pixels + Start(level + 1));
                _isRead = true;
            }
        }

        public void HandOver(QuadRenderer renderer)
        {
            for (int level = 0; level <= Batch.SmallestLevel; level++)
            {
                var pixels = new ReadOnlySpan<uint>(_pixels + Start(level), Start(level + 1) - Start(level));
                renderer.Fill(Part.Texture, level, Part.X >> level, Part.Y >> level, Part.Width >> level, pixels);
            }
            Dispose();
        }

        public void Dispose()
        {
            lock (_lock)
            {
                // The reading thread may still come to it.
                _isRead = true;
                NativeMemory.Free(_pixels);
                _pixels = null;
            }
        }

        /// <summary>Pixels before this level.</summary>
        private int Start(int level)
        {
            int start = 0;
            for (int i = 0; i < level; i++)
                start += (Part.Width >> i) * (Part.Height >> i);
            return start;
        }
    }
}
