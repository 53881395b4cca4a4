namespace Engine.Motion;

/// <summary>Plays the clips of a controller on its object and those below it. While a clip plays it wins over tweens.</summary>
public sealed class Animator : Component
{
    /// <summary>A loop that nobody sees is shown once in so many frames.</summary>
    private const int FramesOutOfView = 8;

    private readonly List<HeldProperty> _held = [];
    private readonly List<HeldProperty> _heldByTrack = [];
    private readonly Dictionary<string, float> _parameters = [];
    private HashSet<string>? _triggers;
    private Controller? _controller;
    private ClipState? _state;
    private float _time;
    private int _nextCall;
    private int _playedInFrame;
    private int _plays;
    private bool _mayChange;
    private bool _isOver;

    /// <summary>The name of its controller, such as "Windows2"; empty: none.</summary>
    [ContentName(ContentKind.Controller)]
    public string Controller
    {
        get => _controller is null ? "" : _controller.Name;
        set
        {
            if (value == Controller)
                return;
            MustLive();
            _controller = value.Length == 0 ? null : World.Current.Service<Controllers>().Get(value);
            _state = null;
            PlayStart();
        }
    }

    /// <summary>The state that plays or has played last; empty before the first.</summary>
    public string State => _state is null ? "" : _state.Name;

    /// <summary>How much of the clip has passed; 1 at its end, and where there is none.</summary>
    public float Progress => _state is { Seconds: > 0 } state ? Math.Min(1, _time / state.Seconds) : 1;

    /// <summary>How fast clips run; 0 shows the first picture of the one that is played next.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The clip has begun to play but was not shown yet.</summary>
    internal bool IsFresh { get; private set; }

    /// <summary>It stands on the list of those that play.</summary>
    internal bool IsEnlisted { get; set; }

    /// <summary>Plays a state from its start. One that does not exist changes nothing.</summary>
    /// <param name="state">Its name.</param>
    /// <param name="done">Called after the length of the clip, whatever happens to it; in the next frame where there is none.</param>
    public void Play(string state, Action? done = null)
    {
        MustLive();
        if (done is not null)
            After(Length(state), done);
        if (IsOn && _controller is not null && _controller.States.TryGetValue(state, out ClipState? found))
            Play(found);
    }

    /// <summary>This state is under way. False also while the animator is switched off, when waiting for its end would be in vain.</summary>
    public bool IsPlaying(string state) => IsOn && !_isOver && _state?.Name == state;

    /// <summary>Seconds; 0 for an unknown state.</summary>
    public float Length(string state) =>
        _controller is not null && _controller.States.TryGetValue(state, out ClipState? found) ? found.Seconds : 0;

    /// <summary>Sets what the controller's states ask for.</summary>
    public void Set(string parameter, float value)
    {
        MustLive();
        _parameters[parameter] = value;
        _mayChange = true;
        Enlist();
    }

    /// <summary>Sets a parameter to 1 until one change of state has followed it.</summary>
    public void Trigger(string parameter)
    {
        Set(parameter, 1);
        (_triggers ??= []).Add(parameter);
    }

    /// <summary>Ends the clip and puts back all that it has moved, also while the animator is switched off.</summary>
    public void PutBack()
    {
        MustLive();
        _state = null;
        _plays++;
        LetGo();
    }

    /// <summary>Moves the clip on; false once it rests.</summary>
    internal bool Advance(Clock clock)
    {
        if (!IsOn || _state is null)
            return false;
        if (_mayChange)
            FollowParameters();
        if (_isOver)
            return false;

        ClipState state = _state;
        // No time has passed yet for what was started in this frame.
        float passed = _playedInFrame == clock.Frame ? 0 : clock.Delta * Speed;
        if (state.SpeedParameter.Length > 0)
            passed *= _parameters.GetValueOrDefault(state.SpeedParameter, 1);
        if (IsFresh)
            Hold(state);
        _time += passed;
        return GoOn(state);
    }

    protected override void OnSwitchedOn() => PlayStart();

    private void PlayStart()
    {
        if (!IsOn)
            return;
        if (_controller?.Start is { } start)
            Play(start);
        else
            LetGo();
    }

    private void Play(ClipState state)
    {
        Enter(state, time: 0);
        _playedInFrame = World.Current.Clock.Frame;
        Enlist();
    }

    private void Enter(ClipState state, float time)
    {
        _state = state;
        _time = time;
        _nextCall = 0;
        _plays++;
        _isOver = false;
        _mayChange = state.Changes.Count > 0;
        IsFresh = true;
    }

    private void Enlist()
    {
        if (IsOn)
            World.Current.Service<AnimatorRunner>().Add(this);
    }

    /// <summary>Plays what is due. Returns whether there is more to come.</summary>
    private bool GoOn(ClipState state)
    {
        int plays = _plays;
        while (state.IsLoop && _time >= state.Seconds)
        {
            Call(state, state.Seconds);
            if (plays != _plays)
                return true;
            _time -= state.Seconds;
            _nextCall = 0;
        }
        Call(state, _time);
        // One of those that were called may have started another clip or switched the object off.
        if (plays != _plays || !IsOn)
            return IsOn;

        _isOver = !state.IsLoop && _time >= state.Seconds - Course.Tolerance;
        if (_isOver && state.Then.Count > 0)
        {
            ClipState next = _controller!.States[Pick(state.Then)]; // It has a state, so there is a controller.
            Enter(next, Math.Max(0, _time - state.Seconds));
            Hold(next);
            Show(next);
            return true;
        }
        if (!MayWait(state))
            Show(state);
        if (_isOver)
            _held.RemoveAll(static held => held.IsAtRest);
        // A call at the very end may have set a parameter.
        return !_isOver || _mayChange;
    }

    /// <summary>Hundreds of bubbles breathe outside the window. Their time runs on, but they are moved only now and then.</summary>
    private bool MayWait(ClipState state)
    {
        int frame = World.Current.Clock.Frame;
        Transform place = Transform;
        bool isOutOfView = place.Gathered.Count > 0 && place.LastInView < frame - 1;
        // Its place in the canvas spreads the turns over the frames.
        return state.IsLoop && isOutOfView && _playedInFrame != frame && (frame + (place.Gathered.Offset / place.Gathered.Count)) % FramesOutOfView != 0;
    }

    private void FollowParameters()
    {
        _mayChange = false;
        foreach (Change change in _state!.Changes) // Only asked while there is one.
        {
            if (_parameters.TryGetValue(change.Parameter, out float value) && value == change.Value)
            {
                if (_triggers is not null && _triggers.Remove(change.Parameter))
                    _parameters.Remove(change.Parameter);
                Play(_controller!.States[change.Go]);
                return;
            }
        }
    }

    /// <summary>Takes what the state moves and puts back what it does not.</summary>
    private void Hold(ClipState state)
    {
        IsFresh = false;
        _heldByTrack.Clear();
        foreach (Track track in state.Tracks)
            _heldByTrack.Add(Hold(track));
        for (int i = _held.Count - 1; i >= 0; i--)
        {
            if (_heldByTrack.Contains(_held[i]))
                continue;
            _held[i].LetGo();
            _held.RemoveAt(i);
        }
    }

    private HeldProperty Hold(Track track)
    {
        Transform target = track.Of.Length == 0 ? Transform : Transform.Child(track.Of)
            ?? throw new InvalidOperationException($"The controller \"{Controller}\" moves \"{track.Of}\", which \"{Name}\" does not have.");
        foreach (HeldProperty known in _held)
        {
            if (known.Is(track.Kind, target))
                return known;
        }
        var held = new HeldProperty(track.Kind, target);
        _held.Add(held);
        return held;
    }

    private void LetGo()
    {
        foreach (HeldProperty held in _held)
            held.LetGo();
        _held.Clear();
    }

    private void Show(ClipState state)
    {
        for (int i = 0; i < state.Tracks.Count; i++)
            _heldByTrack[i].Show(state.Tracks[i].At(_time));
    }

    private void Call(ClipState state, float until)
    {
        int plays = _plays;
        while (plays == _plays && _nextCall < state.Calls.Count && state.Calls[_nextCall].At <= until + Course.Tolerance)
        {
            ClipCall call = state.Calls[_nextCall++];
            foreach (IAnimationEvents listener in Host.Components.OfType<IAnimationEvents>().ToArray())
                World.Current.Guard(() => listener.OnAnimationEvent(call.Name, call.Value), this);
        }
    }

    private static string Pick(IReadOnlyList<string> states) =>
        states.Count == 1 ? states[0] : states[World.Current.Service<Chance>().Random.Next(states.Count)];
}
