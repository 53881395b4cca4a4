using System.Numerics;

namespace Engine;

/// <summary>
/// One running game: everything that the static classes (Time, App, Scenes …) are a front for. Each test has its own,
/// so nothing of one test reaches the next.
/// </summary>
internal sealed class World
{
    [ThreadStatic]
    private static World? _onThisThread;

    // Flows into background work that the game starts, so that App.Post there reaches the right game.
    private static readonly AsyncLocal<World?> Origin = new();

    private readonly List<Action>[] _steps = [.. Enum.GetValues<FrameStep>().Select(_ => new List<Action>())];
    private readonly Dictionary<Type, object> _services = [];
    private readonly List<Component> _waitingForFirstFrame = [];
    private readonly List<Component> _withFrame = [];
    private readonly List<Component> _withLateFrame = [];
    private readonly List<(double At, EngineObject What)> _toDestroy = [];
    private readonly Lock _postedLock = new();
    private readonly Queue<Action> _posted = new();
    private readonly Dictionary<string, object> _messages = [];
    private readonly Dictionary<Type, Component> _managers = [];
    private readonly List<(string What, Func<int> Count)> _left = [];
    private SceneObject? _root;

    public World(int seed, IBackend backend)
    {
        Backend = backend;
        Random = new Random(seed);
        Clock = new Clock();
        Routines = new RoutineRunner(this);
        Scenes = new SceneList(this);
        At(FrameStep.Posted, RunPosted);
        At(FrameStep.Scene, Scenes.Change);
        At(FrameStep.FirstFrames, RunFirstFrames);
        At(FrameStep.Frames, () => RunEach(_withFrame, Component.Hooks.Frame, static component => component.RunFrame()));
        At(FrameStep.Routines, Routines.Step);
        At(FrameStep.LateFrames, () => RunEach(_withLateFrame, Component.Hooks.LateFrame, static component => component.RunLateFrame()));
        At(FrameStep.Destroying, DestroyWhatIsDue);
        At(FrameStep.LastFirstFrames, RunFirstFrames);
        CountLeft("objects", () => _root is null ? 0 : CountBelow(_root.Transform));
        CountLeft("listeners", () => _messages.Values.OfType<IListeners>().Sum(list => list.Count));
        CountLeft("routines", () => Routines.Count);
    }

    /// <summary>The game that runs on this thread.</summary>
    public static World Current => _onThisThread ?? throw new InvalidOperationException("No game runs on this thread. Work from outside enters through App.Post; tests begin with a Stage.");

    /// <summary>The game that runs on this thread, or that started the work which runs here.</summary>
    public static World? CurrentOrOrigin => _onThisThread ?? Origin.Value;

    public IBackend Backend { get; }

    /// <summary>What the player did since the frame before.</summary>
    public List<DeviceEvent> DeviceEvents { get; } = [];

    public Clock Clock { get; }

    public ComputerClock Computer { get; } = new();

    /// <summary>Null: all of them. See <see cref="App.Has"/>.</summary>
    public IReadOnlyList<string>? Extras { get; set; }

    public Random Random { get; set; }

    public RoutineRunner Routines { get; }

    /// <summary>Told at once of each change that can move or resize something in a layout.</summary>
    public ILayoutWatcher? Layouts { get; set; }

    /// <summary>Told at once of each object that comes, goes or changes its place in the order of drawing.</summary>
    public IDrawingWatcher? Drawings { get; set; }

    /// <summary>The first error since the last look, for the stage to throw.</summary>
    public Exception? FirstError { get; set; }

    public Signal Paused { get; } = new();

    public Signal Resumed { get; } = new();

    public Signal MemoryLow { get; } = new();

    public Signal<(string Severity, string Text)> LogWritten { get; } = new();

    public bool LogsOnlyErrors { get; set; }

    public SceneList Scenes { get; }

    public GameFolders Folders { get; set; } = new("", "");

    public Ending Ending { get; set; }

    /// <summary>Opens a page in the browser; tests write the address down instead.</summary>
    public Action<Uri> UrlOpener { get; set; } = App.OpenInBrowser;

    public bool IsOnThisThread => _onThisThread == this;

    /// <summary>Everything in the scene hangs below it.</summary>
    public SceneObject Root
    {
        get
        {
            if (_root is null)
            {
                _root = new SceneObject("Scene", null, withRectangle: true, isBuilding: true);
                Drawings?.Furnish(_root);
                _root.FinishBuilding();
            }
            return _root;
        }
    }

    /// <summary>What is alive, to find what somebody left behind: "12 objects, 3 listeners, 0 routines …".</summary>
    public string Left => string.Join(", ", _left.Select(entry => $"{entry.Count()} {entry.What}"));

    /// <summary>Makes this the game of the thread.</summary>
    public void Enter()
    {
        _onThisThread = this;
        Origin.Value = this;
    }

    /// <summary>Destroys all objects and frees the thread for another game.</summary>
    public void Leave()
    {
        _root?.Destroy();
        if (_onThisThread == this)
            _onThisThread = null;
        Origin.Value = null;
    }

    /// <summary>Destroys the scene with all but the objects that outlive it, and gives the next one its root.</summary>
    public SceneObject ReplaceRoot()
    {
        SceneObject? old = _root;
        _root = null;
        SceneObject root = Root;
        if (old is null)
            return root;
        foreach (Transform child in old.Transform.Children.ToArray())
        {
            if (child.Host.KeepAcrossScenes)
                child.SetParent(root.Transform, keepPlace: false);
        }
        old.Destroy();
        return root;
    }

    /// <summary>The one object of a class that belongs to this game; the engine's higher layers keep their state in such objects.</summary>
    public T Service<T>()
        where T : class, new()
    {
        if (_services.TryGetValue(typeof(T), out object? service))
            return (T)service;
        var made = new T();
        _services[typeof(T)] = made;
        return made;
    }

    /// <summary>Adds work to each frame.</summary>
    public void At(FrameStep step, Action work) => _steps[(int)step].Add(work);

    /// <summary>Adds a number to <see cref="Left"/>.</summary>
    public void CountLeft(string what, Func<int> count) => _left.Add((what, count));

    /// <summary>Runs one frame after its device events were read and its time was set.</summary>
    public void RunFrame()
    {
        foreach (List<Action> step in _steps)
        {
            for (int i = 0; i < step.Count; i++)
                Guard(step[i], null);
        }
    }

    /// <summary>Runs <c>OnFirstFrame</c> of all that came on since, and of what is made there.</summary>
    public void RunFirstFrames()
    {
        const int Endless = 1_000_000;
        for (int i = 0; i < _waitingForFirstFrame.Count; i++)
        {
            Component component = _waitingForFirstFrame[i];
            if (i == Endless)
            {
                _waitingForFirstFrame.Clear();
                throw new InvalidOperationException($"First frames never end: {component} is one of those that keep making objects.");
            }
            component.Enlisted &= ~Component.Hooks.FirstFrame;
            if (!component.IsOn || component.HadFirstFrame)
                continue;
            component.RunFirstFrame();
            if (component.IsOn)
                Enlist(component);
        }
        _waitingForFirstFrame.Clear();
    }

    public void Post(Action action)
    {
        lock (_postedLock)
            _posted.Enqueue(action);
    }

    /// <summary>Runs a hook or handler of the game. An error is logged, and the frame goes on.</summary>
    public void Guard(Action action, EngineObject? where)
    {
        try
        {
            action();
        }
        catch (Exception error) when (Reports(error, where))
        {
        }
    }

    /// <summary>An error was reported in this run.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Logs an error with the place it came from, once; always answers true, so it can stand in a filter.</summary>
    public bool Reports(Exception error, EngineObject? where)
    {
        Report(error, where is null ? "" : $"{where.GetType().Name} on \"{where.Name}\": ");
        return true;
    }

    /// <param name="error">Reported only once.</param>
    /// <param name="where">Stands before it in the log.</param>
    public void Report(Exception error, string where)
    {
        const string Known = "reported";
        if (error.Data.Contains(Known))
            return;
        error.Data[Known] = true;
        FirstError ??= error;
        HasFailed = true;
        Log.Error(where + error);
    }

    /// <summary>The listeners of a message; two types under one name are an error.</summary>
    public Listeners<THandler> Listeners<THandler>(string message)
        where THandler : Delegate
    {
        if (!_messages.TryGetValue(message, out object? listeners))
        {
            listeners = new Listeners<THandler>(message);
            _messages[message] = listeners;
        }
        return listeners as Listeners<THandler>
            ?? throw new InvalidOperationException($"The message \"{message}\" is used with {typeof(THandler)}, but also with {listeners.GetType().GenericTypeArguments[0]}. One name has one type.");
    }

    /// <summary>The only one of its kind: found in the scene or made at first use. Once destroyed it stays null.</summary>
    public T? Manager<T>()
        where T : Component, new()
    {
        if (_managers.TryGetValue(typeof(T), out Component? known))
            return known == null ? null : (T)known;

        T? found = Root.GetAll<T>(inactive: true).FirstOrDefault();
        if (found != null)
        {
            _managers[typeof(T)] = found;
            return found;
        }
        return MakeManager<T>();
    }

    /// <summary>A method of its own, because its lambda would otherwise allocate at every call of the caller.</summary>
    private T MakeManager<T>()
        where T : Component, new()
    {
        var manager = new T();
        var host = new SceneObject("(singleton) " + typeof(T).FullName) { KeepAcrossScenes = true };
        // Known before its first hook, so that it may ask for itself while it is being made.
        host.Add(manager, isKnown: () => _managers[typeof(T)] = manager);
        return manager;
    }

    public void DestroyLater(EngineObject what, float after)
    {
        what.MustLive();
        if (what is Transform)
            throw Component.OutlivesNoObject();
        _toDestroy.Add((Clock.Now + after, what));
    }

    /// <summary>Puts a component that was switched on onto the lists of its hooks.</summary>
    public void Enlist(Component component)
    {
        if (!component.HadFirstFrame)
        {
            if ((component.Enlisted & Component.Hooks.FirstFrame) == 0)
            {
                component.Enlisted |= Component.Hooks.FirstFrame;
                _waitingForFirstFrame.Add(component);
            }
            return;
        }
        Add(_withFrame, Component.Hooks.Frame);
        Add(_withLateFrame, Component.Hooks.LateFrame);

        void Add(List<Component> list, Component.Hooks hook)
        {
            if ((component.Used & hook) == 0 || (component.Enlisted & hook) != 0)
                return;
            component.Enlisted |= hook;
            list.Add(component);
        }
    }

    public void LayoutChanged(RectTransform rectangle) => Layouts?.Changed(rectangle);

    public void SettleLayouts() => Layouts?.Settle();

    public void DrawingChanged(SceneObject changed)
    {
        if (!changed.IsBuilding)
            Drawings?.Changed(changed);
    }

    /// <summary>From the screen to the world that an object stands in.</summary>
    public Vector2 ScreenToWorld(SceneObject where, Vector2 screenPoint) =>
        Drawings is null ? screenPoint : Drawings.ScreenToWorld(where, screenPoint);

    private static int CountBelow(Transform transform) => 1 + transform.Children.Sum(CountBelow);

    private void RunPosted()
    {
        Action[] due;
        lock (_postedLock)
        {
            if (_posted.Count == 0)
                return;
            due = [.. _posted];
            _posted.Clear();
        }
        foreach (Action action in due)
            Guard(action, null);
    }

    private static void RunEach(List<Component> list, Component.Hooks hook, Action<Component> run)
    {
        // Those that come on meanwhile wait for the next frame.
        int count = list.Count;
        bool someAreOff = false;
        for (int i = 0; i < count; i++)
        {
            if (list[i].IsOn)
                run(list[i]);
            someAreOff |= !list[i].IsOn;
        }
        if (someAreOff)
            Delist(list, hook);
    }

    // On its own, because a method that holds a capturing lambda makes garbage even when it never gets there.
    private static void Delist(List<Component> list, Component.Hooks hook) => list.RemoveAll(component =>
    {
        if (component.IsOn)
            return false;
        component.Enlisted &= ~hook;
        return true;
    });

    private void DestroyWhatIsDue()
    {
        // From the first to the last, because destroying one object may schedule more.
        for (int i = 0; i < _toDestroy.Count; i++)
        {
            if (_toDestroy[i].At > Clock.Now + Clock.Tolerance)
                continue;
            EngineObject what = _toDestroy[i].What;
            _toDestroy.RemoveAt(i--);
            what.Destroy();
        }
    }
}

/// <summary>The steps of a frame, in their order.</summary>
internal enum FrameStep
{
    Window,
    Posted,
    Scene,
    Touch,
    FirstFrames,
    Frames,
    Routines,
    Tweens,
    Animators,
    Particles,
    LateFrames,
    Destroying,
    LastFirstFrames,
    Saving,
    Layouts,
    Drawing,
}

/// <summary>How the program goes on after this frame.</summary>
internal enum Ending
{
    None,
    Quit,
    Restart,
}

/// <summary>Keeps layouts up to date; implemented in the folder UI.</summary>
internal interface ILayoutWatcher
{
    /// <summary>The size, the children or the content of this rectangle changed.</summary>
    void Changed(RectTransform rectangle);

    /// <summary>Works out all layouts that wait; does nothing while it is at it.</summary>
    void Settle();
}

/// <summary>What the layouts remember of one rectangle.</summary>
internal interface ILayoutBox
{
    /// <summary>The rectangle may have another size now, because something above it has.</summary>
    void SizeChanged();
}

/// <summary>Keeps the lists of what is drawn; implemented in the folder Drawing.</summary>
internal interface IDrawingWatcher
{
    /// <summary>Gives the root of a new scene its camera and its canvas.</summary>
    void Furnish(SceneObject root);

    /// <summary>This object came, went or changed its place in the order of drawing.</summary>
    void Changed(SceneObject changed);

    /// <summary>From the screen to the world, as the camera that shows this object sees it.</summary>
    Vector2 ScreenToWorld(SceneObject where, Vector2 screenPoint);
}
