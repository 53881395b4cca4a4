namespace Engine.Motion;

/// <summary>
/// Something that changes over time: a property on its way to a value, a pause, or a sequence of these. It begins in the
/// tween step of a frame, so there is time to set it up and to chain it, and it ends with the object that it belongs to.
/// </summary>
public sealed class Tween : IOwned, IRunning
{
    private readonly TweenRunner _runner;
    private readonly EngineObject _owner;
    private readonly Course _course;
    private Action? _began;
    private Action? _done;
    private float _delay;
    private float _waited;
    private int _rounds = 1;
    private int _round;
    private bool _returns;
    private bool _hasBegun;
    private bool _isDropped;

    /// <param name="owner">The tween ends with it.</param>
    /// <param name="property">What it moves; a newer tween on the same property of the same owner takes over.</param>
    /// <param name="course">What it goes through.</param>
    internal Tween(EngineObject owner, Property property, Course course)
    {
        _runner = World.Current.Service<TweenRunner>();
        _owner = owner;
        _course = course;
        Property = property;
        MadeInFrame = World.Current.Clock.Frame;
        owner.Own(this);
        _runner.Add(this);
    }

    /// <summary>How fast it runs; may change at any time.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Also true while it waits for its delay or for its turn in a sequence.</summary>
    public bool IsRunning { get; private set; } = true;

    bool IOwned.IsMotion => true;

    internal EngineObject Owner => _owner;

    internal Property Property { get; }

    internal int MadeInFrame { get; private set; }

    internal bool IsRealTime { get; private set; }

    /// <summary>A sequence moves it on.</summary>
    internal bool IsInSequence { get; private set; }

    public static implicit operator Wait(Tween tween) => Wait.For(tween);

    /// <summary>Sets all values between two numbers, one each frame.</summary>
    public static Tween Value(EngineObject owner, float from, float to, float seconds, Action<float> set) =>
        new(owner, Property.None, new Movement(seconds, () => part => set(float.Lerp(from, to, part))));

    /// <summary>Does nothing for a while, as a step of a sequence.</summary>
    public static Tween Pause(EngineObject owner, float seconds) =>
        new(owner, Property.None, new Movement(seconds, () => static _ => { }));

    /// <summary><see cref="Eases.OutQuad"/> unless told otherwise. A <see cref="Curve"/> is an ease too.</summary>
    public Tween Ease(Ease ease)
    {
        MustNotHaveBegun();
        if (_course is not Movement movement)
            throw new InvalidOperationException("Then and With return the whole sequence, which has no ease. Give it to the single steps.");
        movement.Ease = ease;
        return this;
    }

    public Tween Delay(float seconds)
    {
        MustNotHaveBegun();
        _delay = seconds;
        return this;
    }

    /// <param name="times">0: for ever.</param>
    /// <param name="back">To and fro; each way counts.</param>
    public Tween Loop(int times = 0, bool back = false)
    {
        MustNotHaveBegun();
        if (back && _course is Sequence)
            throw new InvalidOperationException("A sequence cannot run backwards. Add the way back as further steps.");
        _rounds = times;
        _returns = back;
        return this;
    }

    /// <summary>Runs on while game time stands still. In a sequence it counts for all steps.</summary>
    public Tween RealTime()
    {
        MustNotHaveBegun();
        IsRealTime = true;
        return this;
    }

    /// <summary>Returns the sequence: first this one, then <paramref name="next"/>.</summary>
    public Tween Then(Tween next) => Chain(new Sequence(this, next), next);

    /// <summary>Returns the sequence: first this one, then a call.</summary>
    public Tween Then(Action action) => Then(Pause(_owner, 0).Done(action));

    /// <summary>Returns the sequence in which <paramref name="beside"/> runs together with the last step.</summary>
    public Tween With(Tween beside)
    {
        if (_course is not Sequence sequence || !IsRunning)
            return Chain(new Sequence(null, this, beside), beside);
        beside.JoinSequence();
        sequence.Add(beside);
        return this;
    }

    /// <summary>Calls when it begins, after its delay.</summary>
    public Tween Began(Action action)
    {
        _began += action;
        return this;
    }

    /// <summary>Calls only if it really reaches its end, and not if it was stopped or replaced.</summary>
    public Tween Done(Action action)
    {
        _done += action;
        return this;
    }

    /// <summary>Ends it where it is.</summary>
    public void Stop()
    {
        _isDropped = true;
        End();
        _course.Stop();
    }

    /// <summary>Jumps to the end and calls <see cref="Done"/>. An endless to and fro ends where it began.</summary>
    public void Finish()
    {
        if (!IsRunning)
            return;
        if (!_hasBegun)
            Begin();
        if (!IsRunning)
            return;
        _course.Finish(backwards: _returns && _rounds % 2 == 0);
        Complete();
    }

    void IOwned.End() => Stop();

    /// <summary>Moves on by so many seconds and returns what was left over at its end, or <see cref="Course.StillRunning"/>.</summary>
    internal float Advance(float seconds)
    {
        float left = seconds * Speed;
        if (_waited < _delay - Course.Tolerance)
        {
            _waited += left;
            if (_waited < _delay - Course.Tolerance)
                return Course.StillRunning;
            left = Math.Max(0, _waited - _delay);
        }

        while (IsRunning)
        {
            float before = left;
            left = Move(before);
            if (left < 0)
                return Course.StillRunning;
            if (!IsRunning)
                break;
            _round++;
            if (_round == _rounds)
            {
                Complete();
                break;
            }
            _course.Repeat(backwards: _returns && _round % 2 == 1);
            // A round that takes no time would never let the frame end.
            if (left >= before)
                return Course.StillRunning;
        }
        return Speed > 0 ? left / Speed : 0;
    }

    /// <summary>A newer tween takes over its property.</summary>
    internal void GiveWay()
    {
        _course.GiveWay();
        End();
    }

    /// <summary>Gets ready for another round of its sequence, unless somebody has stopped it for good.</summary>
    internal void Renew()
    {
        if (_isDropped || _owner.IsDestroyed)
            return;
        if (!IsRunning)
            _owner.Own(this);
        IsRunning = true;
        _hasBegun = false;
        _waited = 0;
        _round = 0;
        _course.Repeat(backwards: false);
    }

    private Tween Chain(Sequence sequence, Tween next)
    {
        if (IsInSequence)
            throw new InvalidOperationException("This tween stands in a sequence already. Go on with the one that Then or With returned.");
        next.JoinSequence();
        IsInSequence = true;
        return new Tween(_owner, Property.None, sequence) { IsRealTime = IsRealTime || next.IsRealTime, MadeInFrame = MadeInFrame };
    }

    private void JoinSequence()
    {
        if (_hasBegun || IsInSequence)
            throw new InvalidOperationException("Only a new tween can become a further step of a sequence; this one runs already or stands in another one.");
        IsInSequence = true;
    }

    private void Begin()
    {
        _hasBegun = true;
        if (Property != Property.None)
            _runner.TakeOver(this);
        _course.Begin();
        if (_began is not null)
            World.Current.Guard(_began, _owner);
    }

    /// <summary>An error ends this tween; a sequence that contains it goes on.</summary>
    private float Move(float seconds)
    {
        try
        {
            if (!_hasBegun)
                Begin();
            return IsRunning ? _course.Advance(seconds) : seconds;
        }
        catch (Exception error) when (World.Current.Reports(error, _owner))
        {
            Stop();
            return seconds;
        }
    }

    private void Complete()
    {
        End();
        if (_done is not null)
            World.Current.Guard(_done, _owner);
    }

    private void End()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        _owner.Disown(this);
        _runner.Release(this);
    }

    private void MustNotHaveBegun()
    {
        if (_hasBegun)
            throw new InvalidOperationException("This tween runs already. Set it up in the frame in which it is made.");
    }
}
