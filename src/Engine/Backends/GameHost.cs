using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Engine.Backends;

/// <summary>Puts the layers of the engine together and runs its frames: for the window, for tests and for tools alike.</summary>
public sealed class GameHost : IDisposable
{
    private readonly World _world;
    private readonly IBackend _backend;
    private readonly PreferenceStore _preferences;
    private readonly NoticeBoard _notices;
    private readonly Action<float> _runWhileHeld;
    private bool _isPaused;

    /// <param name="backend">The window, or what stands for it.</param>
    /// <param name="folders">Where content and saved files lie.</param>
    /// <param name="seed">Of the game's random numbers.</param>
    public GameHost(IBackend backend, GameFolders folders, int seed)
    {
        _backend = backend;
        _world = new World(seed, backend) { Folders = folders };
        _world.Scenes.Maker = Templates.MakeScene;
        _world.Enter();
        Painter.Enter(_world);
        Layouts.Enter(_world);
        DeviceReader.Enter(_world);
        MotionSteps.Enter(_world);
        _preferences = _world.Service<PreferenceStore>();
        _notices = _world.Service<NoticeBoard>();
        _runWhileHeld = RunWhileHeld;
        _world.At(FrameStep.Saving, _preferences.SaveChanges);
        // The first scene is made now, so that a test which counts objects does not take it for a leak.
        _ = _world.Root;
    }

    /// <summary>The player's local time. Once it is set, the game uses that time and asks no time server.</summary>
    public DateTime Now
    {
        get => _world.Computer.Now;
        set
        {
            _world.Computer.Now = value;
            _world.Computer.IsChosen = true;
        }
    }

    internal World World => _world;

    /// <summary>What a stage does in the next frame, besides the player.</summary>
    internal List<DeviceEvent> Played { get; } = [];

    /// <summary>Runs one frame; false once the game is over.</summary>
    /// <param name="seconds">Since the frame before.</param>
    public bool Frame(float seconds)
    {
        // The pause still shows the time at which the computer fell asleep.
        if (!_isPaused && _world.Computer.HasSlept)
        {
            SetPaused(true);
            _world.Computer.Look();
            SetPaused(false);
        }
        _world.Computer.Look();
        _world.DeviceEvents.Clear();
        bool isOpen = _backend.Read(_world.DeviceEvents, _runWhileHeld);
        _world.DeviceEvents.AddRange(Played);
        Played.Clear();
        Run(isOpen, seconds);
        if (isOpen && _world.Ending == Ending.None)
            return true;
        SetPaused(true);
        return false;
    }

    public void Dispose()
    {
        // A click on one of them would have no window to bring back.
        _notices.Clear();
        _world.Leave();
        _preferences.Dispose();
        _backend.Dispose();
    }

    /// <summary>The player moves or resizes the window, and the backend does not return from its reading until he lets go.</summary>
    private void RunWhileHeld(float seconds)
    {
        _world.Computer.Look();
        Run(isOpen: true, seconds);
        // Otherwise the frame that goes on afterwards would take the same for new.
        _world.DeviceEvents.Clear();
    }

    /// <summary>Runs a frame with what has happened to the devices.</summary>
    private void Run(bool isOpen, float seconds)
    {
        foreach (DeviceEvent change in _world.DeviceEvents)
        {
            if (change.Kind is DeviceEventKind.Pause or DeviceEventKind.Resume)
                SetPaused(change.Kind == DeviceEventKind.Pause);
            else if (change.Kind == DeviceEventKind.Notice)
                Tell(_notices.ReportClick, change.Notice);
            else if (change.Kind == DeviceEventKind.MemoryLow)
                Tell(static signal => signal.Send(), _world.MemoryLow);
        }
        if (isOpen && _isPaused)
            _notices.ShowWhatIsDue();
        if (isOpen && !_isPaused && _world.Ending == Ending.None)
        {
            _world.Clock.Advance(seconds);
            _world.RunFrame();
        }
    }

    private void SetPaused(bool isPaused)
    {
        if (_isPaused == isPaused)
            return;
        _isPaused = isPaused;
        if (!isPaused)
            _notices.Clear();
        Tell(static signal => signal.Send(), isPaused ? _world.Paused : _world.Resumed);
        if (isPaused)
            _preferences.Flush();
    }

    /// <summary>Runs the game's listeners outside its frame, where nobody else would catch their errors.</summary>
    private void Tell<T>(Action<T> send, T what)
    {
        try
        {
            send(what);
        }
        catch (Exception error) when (_world.Reports(error, null))
        {
        }
    }
}
