using System.Runtime.InteropServices;

namespace Engine.Backends;

/// <summary>A backend without a window: events come from the test, sounds go into a list, and pictures are painted only when asked for.</summary>
public sealed class HeadlessBackend(int width, int height) : IBackend
{
    private readonly Dictionary<int, MemoryTexture> _textures = [];
    private readonly List<PlayedSound> _sounds = [];
    private Corner[] _corners = [];
    private Batch[] _batches = [];
    private int _batchCount;

    /// <summary>A test may resize it between two frames.</summary>
    public (int Width, int Height) Window { get; set; } = (width, height);

    /// <summary>What the next frame will read.</summary>
    public List<DeviceEvent> Events { get; } = [];

    /// <summary>False: as if the player had closed the window.</summary>
    public bool IsOpen { get; set; } = true;

    /// <summary>Everything that was ever played, the newest last.</summary>
    public IReadOnlyList<PlayedSound> Sounds => _sounds;

    /// <summary>How much the last frame drew.</summary>
    public (int Quads, int Batches) Drawn => (_batches[.._batchCount].Sum(batch => batch.Count) / 4, _batchCount);

    /// <summary>The field that the player edits; null: typed text would not arrive.</summary>
    public Rect? TypesInto { get; private set; }

    public string Clipboard { get; private set; } = "";

    public bool Read(List<DeviceEvent> events)
    {
        events.AddRange(Events);
        Events.Clear();
        return IsOpen;
    }

    public int CreateTexture(int width, int height, bool repeat)
    {
        int texture = _textures.Count + 1;
        _textures[texture] = new MemoryTexture(width, height, repeat);
        return texture;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba) =>
        _textures[texture].Update(x, y, width, height, rgba);

    /// <summary>Most tests never take a picture, so the pixels are read only when one does.</summary>
    public void FillTexture(int texture, int width, int height, Action<Span<byte>> read) => _textures[texture].FillLater(read);

    public void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches)
    {
        // The arrays are kept and only ever grow: a quiet frame must leave no garbage here either.
        if (_corners.Length < corners.Length)
            _corners = new Corner[corners.Length * 2];
        if (_batches.Length < batches.Length)
            _batches = new Batch[batches.Length * 2];
        corners.CopyTo(_corners);
        batches.CopyTo(_batches);
        _batchCount = batches.Length;
    }

    public Picture TakePicture()
    {
        var painter = new QuadPainter(Window.Width, Window.Height);
        painter.Draw(_corners, _batches[.._batchCount], _textures);
        return new Picture(Window.Width, Window.Height, MemoryMarshal.AsBytes(painter.Pixels).ToArray());
    }

    public void TypeInto(Rect? field) => TypesInto = field;

    public void Copy(string text) => Clipboard = text;

    public int Play(string soundFile, float volume, bool endless)
    {
        _sounds.Add(new PlayedSound(soundFile, volume, endless));
        return _sounds.Count;
    }

    public void SetSound(int playing, float volume, bool paused) => _sounds[playing - 1].Set(volume, paused);

    public void Dispose()
    {
    }
}
