namespace Engine.Backends;

/// <summary>A backend without a window: events come from the test, sounds go into a list, and pictures are painted only when asked for.</summary>
public sealed class HeadlessBackend(int width, int height) : IBackend
{
    /// <summary>In a hurry one frame of so many is drawn, so that what cannot be drawn still shows itself.</summary>
    private const int FramesInHurry = 8;

    private readonly Dictionary<int, MemoryTexture> _textures = [];
    private readonly List<PlayedSound> _sounds = [];
    private Corner[] _corners = [];
    private Batch[] _batches = [];
    private int _batchCount;
    private Action? _skipped;
    private int _frames;
    private int _lastTexture;
    private int _lastNotice;

    /// <summary>A test may resize it between two frames.</summary>
    public (int Width, int Height) Window { get; set; } = (width, height);

    /// <summary>What the next frame will read.</summary>
    public List<DeviceEvent> Events { get; } = [];

    /// <summary>So many frames run while the next one reads, as if the player moved the window.</summary>
    public int HeldFrames { get; set; }

    /// <summary>False: as if the player had closed the window.</summary>
    public bool IsOpen { get; set; } = true;

    /// <summary>Leaves out most frames at which nobody looks. Drawing them would take most of the time of a long game.</summary>
    public bool IsInHurry { get; set; }

    /// <summary>Everything that was ever played, the newest last.</summary>
    public IReadOnlyList<PlayedSound> Sounds => _sounds;

    /// <summary>The files that would now be ready to be heard at once.</summary>
    public HashSet<string> PreparedSounds { get; } = [];

    /// <summary>How much the last frame drew.</summary>
    public (int Quads, int Batches) Drawn
    {
        get
        {
            CatchUp();
            return (_batches[.._batchCount].Sum(batch => batch.Count) / 4, _batchCount);
        }
    }

    /// <summary>How often the last frame painted each pixel of the window.</summary>
    public double Layers => Overdraw.Of(Corners, Window);

    /// <summary>What all textures would take on a graphics card, without their smaller copies.</summary>
    public long TextureBytes => _textures.Values.Sum(texture => 4L * texture.Width * texture.Height);

    /// <summary>How many parts of textures a real window would have read so far.</summary>
    public int Filled { get; private set; }

    /// <summary>The field that the player edits; null: typed text would not arrive.</summary>
    public Rect? TypesInto { get; private set; }

    public string Clipboard { get; private set; } = "";

    /// <summary>What the desktop shows now, the newest last; null: it shows no notices at all.</summary>
    public List<(int Number, string Title, string Message)>? Notices { get; set; } = [];

    /// <summary>Of the last frame.</summary>
    internal ReadOnlySpan<Corner> Corners
    {
        get
        {
            int count = 4 * Drawn.Quads;
            return _corners.AsSpan(0, count);
        }
    }

    /// <summary>Of the last frame.</summary>
    internal ReadOnlySpan<Batch> Batches
    {
        get
        {
            CatchUp();
            return _batches.AsSpan(0, _batchCount);
        }
    }

    public bool Read(List<DeviceEvent> events, Action<float> meanwhile)
    {
        events.AddRange(Events);
        Events.Clear();
        for (; HeldFrames > 0; HeldFrames--)
            meanwhile(1 / 60f);
        return IsOpen;
    }

    public int CreateTexture(int width, int height, bool repeat, bool isMask = false)
    {
        int texture = ++_lastTexture;
        _textures[texture] = new MemoryTexture(width, height, repeat);
        return texture;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba) =>
        _textures[texture].Update(x, y, width, height, rgba);

    /// <summary>Nothing is read ahead here, so a part that is shown without being awaited is missing in the picture.</summary>
    public void FillTexture(TexturePart part) => Filled++;

    /// <summary>Most tests never take a picture, so the pixels are read only when one does.</summary>
    public void Await(TexturePart part) => _textures[part.Texture].FillLater(part);

    public void DeleteTexture(int texture) => _textures.Remove(texture);

    public bool Skips(Action draw)
    {
        _skipped = IsInHurry && ++_frames % FramesInHurry != 0 ? draw : null;
        return _skipped is not null;
    }

    public void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches)
    {
        _skipped = null;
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
        CatchUp();
        return QuadPainter.Paint(Window.Width, Window.Height, _corners, _batches[.._batchCount], _textures);
    }

    /// <summary>Painted at once, because the textures live on.</summary>
    public Func<Picture> Paint(int width, int height, ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches)
    {
        Picture picture = QuadPainter.Paint(width, height, corners.ToArray(), batches.ToArray(), _textures);
        return () => picture;
    }

    public void TypeInto(Rect? field) => TypesInto = field;

    public void Copy(string text) => Clipboard = text;

    public void Minimise() => Events.Add(new DeviceEvent(DeviceEventKind.Pause));

    public int ShowNotice(string title, string message)
    {
        if (Notices is null)
            return 0;
        Notices.Add((++_lastNotice, title, message));
        return _lastNotice;
    }

    public void RemoveNotice(int number) => Notices?.RemoveAll(notice => notice.Number == number);

    public int Play(string soundFile, float volume, bool endless)
    {
        _sounds.Add(new PlayedSound(soundFile, volume));
        return _sounds.Count;
    }

    public void PrepareSound(string soundFile) => PreparedSounds.Add(soundFile);

    public void SetSound(int playing, float volume, bool paused) => _sounds[playing - 1].Set(volume, paused);

    public void Dispose()
    {
    }

    /// <summary>Draws the last frame if it was skipped.</summary>
    private void CatchUp()
    {
        Action? draw = _skipped;
        _skipped = null;
        draw?.Invoke();
    }
}
