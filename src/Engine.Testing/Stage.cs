using System.Diagnostics;
using System.Numerics;
using System.Runtime.ExceptionServices;
using Engine.Backends;

namespace Engine.Testing;

/// <summary>A whole game that code plays: in tests without window, sound or wall clock, or in a real window.</summary>
public sealed class Stage : IDisposable
{
    private readonly List<Uri> _openedPages = [];
    private readonly (int Width, int Height) _size;
    private IBackend _backend;
    private GameHost _host;
    private string? _ownFolder;
    private double _played;
    private double _skipped;
    private long _lastFrame = Stopwatch.GetTimestamp();
    private Vector2 _finger;
    private bool _hasBegun;
    private bool _isNowUnread;

    /// <param name="width">Of the screen, in pixels.</param>
    /// <param name="height">The same.</param>
    /// <param name="seed">All chance of the game comes from it.</param>
    public Stage(int width = 1920, int height = 1080, int seed = 1)
    {
        _size = (width, height);
        Seed = seed;
        _ownFolder = NewFolder();
        (_backend, _host) = Open(_ownFolder);
        Zone = TimeZoneInfo.Utc;
        Extras = [];
        _host.Now = new DateTime(2026, 6, 1, 12, 0, 0);
    }

    /// <summary>In a real window and in real time, beside the player. Errors are only logged here.</summary>
    public Stage(IBackend window, GameFolders folders)
        : this(window, new GameHost(window, folders, Environment.TickCount))
    {
    }

    /// <summary>The same in a game that was started by somebody else.</summary>
    public Stage(IBackend window, GameHost game) => (_backend, _host) = (window, game);

    /// <summary>What stands for the window in a test.</summary>
    public HeadlessBackend Backend =>
        _backend as HeadlessBackend ?? throw new InvalidOperationException("This stage has a real window.");

    /// <summary>What was handed to the browser, over all restarts. A stage without a window opens none.</summary>
    public IReadOnlyList<Uri> OpenedPages => _openedPages;

    /// <summary>The game has ended, or its window was closed.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Objects, listeners, routines and tweens alive, to find what somebody left behind.</summary>
    public string Left => _host.World.Left;

    /// <summary>
    /// The player's local time, at first noon of 1 June 2026, a Monday. Moves on with the frames. The game reads it at its start and
    /// then counts by itself, so in a running game <see cref="Sleep"/> lets time pass.
    /// </summary>
    public DateTime Now
    {
        get => _host.World.Computer.Now;
        set
        {
            _host.World.Computer.Now = value;
            _isNowUnread = _hasBegun && !AsksForTime;
        }
    }

    /// <summary>The player's time zone, at first that of world time.</summary>
    public TimeZoneInfo Zone
    {
        get => _host.World.Computer.Zone;
        set => _host.World.Computer.Zone = value;
    }

    /// <summary>Whether the game asks the network for the time, as it does for a player. Otherwise it believes <see cref="Now"/>.</summary>
    public bool AsksForTime
    {
        get => !_host.World.Computer.IsChosen;
        set => _host.World.Computer.IsChosen = !value;
    }

    /// <summary>The <see cref="App.Has">extras</see> that run, also after a restart; null: all. Without a window there are none at first.</summary>
    public IReadOnlyList<string>? Extras
    {
        get => _host.World.Extras;
        set => _host.World.Extras = value;
    }

    /// <summary>Lower it, to fifteen or so, to get through hours of play in less time.</summary>
    public int FramesPerSecond { get; set; } = 60;

    /// <summary>For whoever measures or counts what is drawn. Without a window most frames are else drawn only if a test looks at them.</summary>
    public bool DrawsEachFrame
    {
        get;
        set
        {
            field = value;
            Backend.IsInHurry = !value;
        }
    }

    /// <summary>What a frame in a real window counts, to get through long play there; null: as long as it takes.</summary>
    public float? SecondsOfFrame { get; set; }

    /// <summary>The folder artifacts/pictures, beside the packed content.</summary>
    public string PictureFolder => Path.GetFullPath(Path.Combine(_host.World.Folders.Content, "..", "pictures"));

    /// <summary>All chance of the game comes from it, from the next start on.</summary>
    public int Seed { get; set; }

    /// <summary>Runs after each frame of a test. What it throws ends the play in the middle of whatever the test does.</summary>
    public Action? AfterFrame { get; set; }

    private float FrameLength => 1f / FramesPerSecond;

    private bool IsInWindow => _ownFolder is null;

    /// <summary>Runs a frame, usually a sixtieth of a second; in a window, as long as it takes. The first error of the frame is thrown.</summary>
    public void Frame()
    {
        if (_isNowUnread)
            throw new InvalidOperationException("Now was set, but a running game counts by itself. Let time pass with Sleep, or start the game anew with Restart.");
        _hasBegun = true;
        float seconds = IsInWindow ? SecondsOfFrame ?? (float)Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds : FrameLength;
        _lastFrame = Stopwatch.GetTimestamp();
        _played += IsInWindow ? seconds : 1.0 / FramesPerSecond;
        IsOver |= !_host.Frame(seconds);
        ThrowFirstError();
        AfterFrame?.Invoke();
    }

    public void Run(float seconds)
    {
        if (IsInWindow)
        {
            long start = Stopwatch.GetTimestamp();
            while (Stopwatch.GetElapsedTime(start).TotalSeconds < seconds && !IsOver)
                Frame();
            return;
        }
        // Frames are counted here, because a paused game has no time.
        for (int frames = (int)MathF.Round(seconds / FrameLength); frames > 0; frames--)
            Frame();
    }

    /// <summary>
    /// An active object with this name. A path such as "UIShop/Buy" says what it stands below. Of several windows the front one
    /// counts; within it the name has to be the only one.
    /// </summary>
    public T Find<T>(string name)
        where T : Component => StageSearch.Find<T>(_host.World.Root, name);

    /// <summary>All active ones, from the back to the front.</summary>
    public IReadOnlyList<T> All<T>()
        where T : class => _host.World.Root.GetAll<T>();

    /// <summary>What a label says.</summary>
    public string Text(string label) => Find<Drawing.Label>(label).Text;

    /// <summary>Presses the middle of an object and lets go. Fails if something else is in front of it.</summary>
    public void Click(string name)
    {
        Press(Where(name));
        Release();
    }

    /// <summary>The same on a touch screen. All other fingers are the mouse.</summary>
    public void Tap(string name)
    {
        Vector2 place = Where(name);
        Happen(new DeviceEvent(DeviceEventKind.FingerDown, Finger: 1, place));
        Happen(new DeviceEvent(DeviceEventKind.FingerUp, Finger: 1, place));
    }

    /// <summary>As <see cref="Click"/>, for somebody who does not know what is open.</summary>
    /// <returns>False: a finger cannot reach it now, and nothing was pressed.</returns>
    public bool TryClick(string name)
    {
        if (TryWhere(name) is not { } point)
            return false;
        Press(point);
        Release();
        return true;
    }

    /// <summary>A pixel of an object where a finger reaches it; null if it is not there, or all covered.</summary>
    public Vector2? TryWhere(string name) => StageSearch.FreePoint(_host.World.Root, name);

    /// <summary>The middle of an object in pixels. Fails if a finger would not reach it there.</summary>
    public Vector2 Where(string name) => StageSearch.FreePoint(Find<RectTransform>(name));

    /// <summary>The same, whatever is in front of it there.</summary>
    public static Vector2 MiddleOf(Component shown) => StageSearch.ToScreen(shown.RectTransform, shown.RectTransform.Area.Center);

    /// <summary>The button, bubble or window that would take a touch at this point; null: the island does.</summary>
    public static SceneObject? InFront(Vector2 screenPoint) => Drawing.Picker.Under(screenPoint) is [Drawing.Graphic front, ..] ? front.Host : null;

    /// <summary>Puts a finger down, in pixels from the lower left corner.</summary>
    public void Press(Vector2 screenPoint)
    {
        _finger = screenPoint;
        Happen(new DeviceEvent(DeviceEventKind.FingerDown, Position: screenPoint));
    }

    /// <summary>Moves the finger that is down.</summary>
    public void MoveTo(Vector2 screenPoint, float seconds = 0.3f)
    {
        Vector2 from = _finger;
        int steps = Math.Max(1, (int)MathF.Round(seconds / FrameLength));
        for (int i = 1; i <= steps; i++)
        {
            _finger = Vector2.Lerp(from, screenPoint, i / (float)steps);
            Happen(new DeviceEvent(DeviceEventKind.FingerMove, Position: _finger));
        }
    }

    public void Release() => Happen(new DeviceEvent(DeviceEventKind.FingerUp, Position: _finger));

    /// <summary>Takes an object by its middle and lets go of it elsewhere.</summary>
    public void Drag(string name, Vector2 toScreenPoint, float seconds = 0.3f)
    {
        Press(Where(name));
        MoveTo(toScreenPoint, seconds);
        Release();
    }

    /// <summary>Turns the wheel; positive notches go up.</summary>
    public void Scroll(float notches, Vector2 screenPoint) =>
        Happen(new DeviceEvent(DeviceEventKind.Wheel, Position: screenPoint, Notches: notches));

    /// <summary>Turns the wheel over the middle of an object.</summary>
    public void Scroll(float notches, string name) => Scroll(notches, StageSearch.FreePoint(Find<RectTransform>(name)));

    public void Press(Key key)
    {
        Happen(new DeviceEvent(DeviceEventKind.KeyDown, Key: key));
        Happen(new DeviceEvent(DeviceEventKind.KeyUp, Key: key));
    }

    /// <summary>Types into the field that is being edited.</summary>
    public void Type(string text) => Happen(new DeviceEvent(DeviceEventKind.Text, Text: text));

    /// <summary>Pauses the game as its window's button would. Time goes on with the frames, but none of them runs.</summary>
    public void Minimise() => Happen(new DeviceEvent(DeviceEventKind.Pause));

    public void Restore() => Happen(new DeviceEvent(DeviceEventKind.Resume));

    /// <summary>Lets time pass in which no frame runs, as if the computer slept. The next frame tells the game.</summary>
    public void Sleep(TimeSpan time) => _skipped += time.TotalSeconds;

    /// <summary>Saves what the last frame shows as a PNG file in <see cref="PictureFolder"/>. The name may begin with folders.</summary>
    public void Picture(string name) => _backend.TakePicture().Save(Path.Combine(PictureFolder, name + ".png"));

    /// <summary>Ends the game and starts it again with the same saved files, at the same time of day.</summary>
    /// <param name="isKilled">The game gets no chance to save at its end; only the files that it has written already stay.</param>
    public void Restart(bool isKilled = false)
    {
        string folder = _ownFolder ?? throw new InvalidOperationException("Only a stage without a window can start again.");
        (DateTime now, TimeZoneInfo zone, IReadOnlyList<string>? extras) = (Now, Zone, Extras);
        _isNowUnread = false;
        if (isKilled)
        {
            // The new game gets a copy of the files, so that it misses what the old one still writes while it is disposed.
            _ownFolder = NewFolder();
            CopySave(folder, _ownFolder);
        }
        else
        {
            App.Quit();
            Frame();
        }
        _host.Dispose();
        if (isKilled)
            Directory.Delete(folder, recursive: true);
        (_backend, _host) = Open(_ownFolder);
        (IsOver, _hasBegun) = (false, false);
        (Zone, _host.Now, Extras) = (zone, now, extras);
    }

    /// <summary>Copies what the game has saved so far into a folder, in place of what lies there. The real program can start from it.</summary>
    public void KeepSave(string folder)
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        CopySave(_host.World.Folders.Data, folder);
    }

    public void Dispose()
    {
        _host.Dispose();
        if (_ownFolder is not null)
            Directory.Delete(_ownFolder, recursive: true);
        // What goes wrong in the last hooks fails the test too.
        ThrowFirstError();
    }

    private static string NewFolder() => Directory.CreateTempSubdirectory("quillmere-test-").FullName;

    private static void CopySave(string from, string to)
    {
        // A file that ends in ".new" is still being written and is never read.
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories).Where(static file => !file.EndsWith(".new", StringComparison.Ordinal)))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            new FileInfo(copy).Directory?.Create();
            File.Copy(file, copy);
        }
    }

    private (IBackend Backend, GameHost Host) Open(string folder)
    {
        var backend = new HeadlessBackend(_size.Width, _size.Height) { IsInHurry = !DrawsEachFrame };
        var host = new GameHost(backend, GameFolders.Find(folder, AppContext.BaseDirectory), Seed);
        host.World.Computer.CountBy(() => _skipped + _played);
        host.World.UrlOpener = _openedPages.Add;
        return (backend, host);
    }

    private void Happen(DeviceEvent change)
    {
        _host.Played.Add(change);
        Frame();
    }

    private void ThrowFirstError()
    {
        if (_host.World.FirstError is not { } error)
            return;
        _host.World.FirstError = null;
        if (!IsInWindow)
            ExceptionDispatchInfo.Throw(error);
    }
}
