namespace Engine;

/// <summary>Several steps with waits between them.</summary>
public sealed class Routine : IOwned, IRunning
{
    private readonly World _world;
    private readonly EngineObject? _owner;
    private readonly IEnumerator<Wait> _steps;
    private Wait _wait;
    private int _frame;
    private double _until;

    private Routine(EngineObject? owner, IEnumerator<Wait> steps, string tag)
    {
        _world = World.Current;
        _owner = owner;
        _steps = steps;
        Tag = tag;
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>An error has ended it. Whoever waits for it goes on all the same.</summary>
    public bool HasFailed { get; private set; }

    bool IOwned.IsMotion => true;

    internal string Tag { get; }

    /// <summary>It waits for something that may end at any moment of a frame.</summary>
    internal bool WaitsForOther => _wait.Other is not null;

    internal bool IsDue => _wait switch
    {
        { Other: { } other } => !other.IsRunning,
        { Test: { } test } => test(),
        _ => _world.Clock.Frame >= _frame
            && (_wait.IsReal ? _world.Clock.RealNow : _world.Clock.Now) >= _until - Clock.Tolerance,
    };

    /// <summary>Starts a routine without an owner, which runs until its end. The first step runs inside this call.</summary>
    public static Routine Run(IEnumerator<Wait> steps, string tag = "") => Start(null, steps, tag);

    public static void StopTagged(string tag) => World.Current.Routines.StopTagged(tag);

    /// <summary>Ends it; stopping an ended one does nothing.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        _owner?.Disown(this);
    }

    void IOwned.End() => IsRunning = false;

    internal static Routine Start(EngineObject? owner, IEnumerator<Wait> steps, string tag)
    {
        var routine = new Routine(owner, steps, tag);
        owner?.Own(routine);
        routine._world.Routines.Add(routine);
        routine.GoOn();
        return routine;
    }

    /// <summary>Runs on to the next wait that is not over yet.</summary>
    internal void GoOn()
    {
        while (IsRunning)
        {
            if (!Step())
            {
                Stop();
                return;
            }
            _wait = _steps.Current;
            _frame = _world.Clock.Frame + Math.Max(1, _wait.FrameCount);
            _until = (_wait.IsReal ? _world.Clock.RealNow : _world.Clock.Now) + _wait.Length;
            // What has ended already costs no frame.
            if (_wait.Other is not { IsRunning: false })
                return;
        }
    }

    private bool Step()
    {
        try
        {
            return _steps.MoveNext();
        }
        catch (Exception error) when (_world.Reports(error, _owner))
        {
            HasFailed = true;
            return false;
        }
    }
}

/// <summary>What a routine waits for. A routine or a tween is also a wait: for its end.</summary>
public readonly record struct Wait
{
    public static Wait Frame => Frames(1);

    internal int FrameCount { get; private init; }

    internal float Length { get; private init; }

    internal bool IsReal { get; private init; }

    internal Func<bool>? Test { get; private init; }

    internal IRunning? Other { get; private init; }

    public static implicit operator Wait(Routine routine) => For(routine);

    public static Wait Frames(int count) => new() { FrameCount = count };

    /// <summary>Game seconds.</summary>
    public static Wait Seconds(float seconds) => new() { Length = seconds };

    public static Wait RealSeconds(float seconds) => new() { Length = seconds, IsReal = true };

    /// <summary>Asks once a frame.</summary>
    public static Wait Until(Func<bool> test) => new() { Test = test };

    internal static Wait For(IRunning other) => new() { Other = other };
}

/// <summary>Something whose end can be waited for.</summary>
internal interface IRunning
{
    bool IsRunning { get; }
}

/// <summary>Moves all routines on, once a frame.</summary>
internal sealed class RoutineRunner(World world)
{
    private readonly List<Routine> _all = [];

    public int Count => _all.Count(routine => routine.IsRunning);

    public void Add(Routine routine) => _all.Add(routine);

    public void StopTagged(string tag)
    {
        foreach (Routine routine in _all.ToArray())
        {
            if (routine.Tag == tag)
                routine.Stop();
        }
    }

    public void Step()
    {
        // Those that start meanwhile have done their first step already.
        int count = _all.Count;
        for (int i = 0; i < count; i++)
        {
            if (_all[i].IsRunning && !_all[i].WaitsForOther)
                GoOnIfDue(_all[i]);
        }
        GoOnAfterOthers();
        if (_all.Exists(static routine => !routine.IsRunning))
            _all.RemoveAll(static routine => !routine.IsRunning);
    }

    /// <summary>Whoever waits for a routine or tween that has just ended goes on in the same frame.</summary>
    public void GoOnAfterOthers()
    {
        bool somebodyWentOn;
        do
        {
            somebodyWentOn = false;
            for (int i = 0; i < _all.Count; i++)
            {
                if (_all[i].IsRunning && _all[i].WaitsForOther)
                    somebodyWentOn |= GoOnIfDue(_all[i]);
            }
        }
        while (somebodyWentOn);
    }

    private bool GoOnIfDue(Routine routine)
    {
        try
        {
            if (!routine.IsDue)
                return false;
        }
        catch (Exception error) when (world.Reports(error, null))
        {
            // Its wait condition threw, and would throw again in every frame.
            routine.Stop();
            return false;
        }
        routine.GoOn();
        return true;
    }
}
