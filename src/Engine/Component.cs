using System.Reflection;

namespace Engine;

/// <summary>One ability of a scene object. The hooks are empty here, so nobody needs a call to <c>base</c>.</summary>
public abstract class Component : EngineObject
{
    private static readonly Lock HooksLock = new();
    private static readonly Dictionary<Type, Hooks> HooksOfTypes = [];

    private SceneObject? _host;
    private bool _enabled = true;
    private bool _wasAdded;

    [Flags]
    internal enum Hooks
    {
        None = 0,
        FirstFrame = 1,
        Frame = 2,
        LateFrame = 4,
    }

    public override string Name
    {
        get => _host is null ? GetType().Name : _host.Name;
        set => Host.Name = value;
    }

    public SceneObject Host => _host ?? throw new InvalidOperationException($"A {GetType().Name} lives on an object. Make it with SceneObject.Add.");

    public Transform Transform => Host.Transform;

    public RectTransform RectTransform =>
        Host.Transform as RectTransform ?? throw new InvalidOperationException($"\"{Name}\" has no rectangle.");

    /// <summary>The host's switch.</summary>
    public bool Active
    {
        get => Host.Active;
        set => Host.Active = value;
    }

    /// <summary>This component's own switch.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            MustLive();
            _enabled = value;
            if (_host is { IsBuilding: false })
            {
                RefreshOn();
                OnEnabledChanged();
            }
        }
    }

    /// <summary>Enabled, on an active object, and past <c>OnAdded</c>.</summary>
    internal bool IsOn { get; private set; }

    internal bool HadFirstFrame { get; private set; }

    /// <summary>Its last hooks have begun.</summary>
    internal bool IsEnding { get; private set; }

    /// <summary>Which of the lists of the frame this component stands on.</summary>
    internal Hooks Enlisted { get; set; }

    /// <summary>Which of the hooks of the frame its class really has.</summary>
    internal Hooks Used { get; private set; }

    public override void Destroy()
    {
        if (IsDestroyed || IsEnding)
            return;
        if (this is Transform)
            throw OutlivesNoObject();
        RunDestroy();
        _host?.Remove(this);
    }

    internal void MoveIn(SceneObject host)
    {
        _host = host;
        Used = HooksOf(GetType());
    }

    internal void RunAdded()
    {
        if (_wasAdded || IsDestroyed)
            return;
        _wasAdded = true;
        Guard(static component => component.OnAdded());
    }

    /// <summary>Runs <c>OnSwitchedOn</c> or <c>OnSwitchedOff</c> if one of them is due.</summary>
    internal void RefreshOn()
    {
        bool isOn = _enabled && _wasAdded && !IsEnding && Host.IsActiveInScene;
        if (isOn == IsOn)
            return;
        IsOn = isOn;
        if (!isOn)
        {
            Guard(static component => component.OnSwitchedOff());
            return;
        }
        Guard(static component => component.OnSwitchedOn());
        if (IsOn && Used != Hooks.None)
            World.Current.Enlist(this);
    }

    internal void RunFirstFrame()
    {
        HadFirstFrame = true;
        Guard(static component => component.OnFirstFrame());
    }

    internal void RunFrame() => Guard(static component => component.OnFrame());

    internal void RunLateFrame() => Guard(static component => component.OnLateFrame());

    internal static InvalidOperationException OutlivesNoObject() =>
        new("A transform lives as long as its object. Destroy the object.");

    internal void RunDestroy()
    {
        if (IsDestroyed || IsEnding)
            return;
        IsEnding = true;
        if (IsOn)
        {
            IsOn = false;
            Guard(static component => component.OnSwitchedOff());
        }
        if (_wasAdded)
            Guard(static component => component.OnDestroy());
        EndOwned();
        IsDestroyed = true;
    }

    internal void StopOwnMotion() => EndOwned(motionOnly: true);

    /// <summary>For parts of the engine that draw or measure differently while switched off.</summary>
    private protected virtual void OnEnabledChanged()
    {
    }

    /// <summary>Runs at creation, also on an inactive object.</summary>
    protected virtual void OnAdded()
    {
    }

    protected virtual void OnSwitchedOn()
    {
    }

    /// <summary>Runs once, before the first <c>OnFrame</c> and before it is drawn.</summary>
    protected virtual void OnFirstFrame()
    {
    }

    protected virtual void OnFrame()
    {
    }

    /// <summary>Runs after all other work of the frame.</summary>
    protected virtual void OnLateFrame()
    {
    }

    /// <summary>Runs also when its object only goes back to a pool.</summary>
    protected virtual void OnSwitchedOff()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    /// <summary>Starts steps with waits between them; they end with this component.</summary>
    protected Routine Run(IEnumerator<Wait> steps, string tag = "") => Routine.Start(this, steps, tag);

    /// <summary>Runs an action once, after so many game seconds.</summary>
    protected Routine After(float seconds, Action action)
    {
        return Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    /// <summary>Runs an action again and again, the first time after <paramref name="seconds"/>.</summary>
    protected Routine Every(float seconds, Action action)
    {
        return Run(Steps());

        IEnumerator<Wait> Steps()
        {
            // Counted from the start, so that the frames do not make it later each time.
            double next = Time.Now;
            while (true)
            {
                next += seconds;
                yield return Wait.Seconds((float)Math.Max(0, next - Time.Now));
                action();
            }
        }
    }

    protected void Listen(Signal signal, Action handler) => signal.Listen(this, handler);

    protected void Listen<T>(Signal<T> signal, Action<T> handler) => signal.Listen(this, handler);

    protected void Listen(Message message, Action handler) => message.Listen(this, handler);

    protected void Listen<T>(Message<T> message, Action<T> handler) => message.Listen(this, handler);

    protected void Listen<T1, T2>(Message<T1, T2> message, Action<T1, T2> handler) => message.Listen(this, handler);

    protected void Listen<T1, T2, T3>(Message<T1, T2, T3> message, Action<T1, T2, T3> handler) => message.Listen(this, handler);

    private static Hooks HooksOf(Type type)
    {
        lock (HooksLock)
        {
            if (HooksOfTypes.TryGetValue(type, out Hooks known))
                return known;

            Hooks hooks = Own(nameof(OnFirstFrame), Hooks.FirstFrame) | Own(nameof(OnFrame), Hooks.Frame) | Own(nameof(OnLateFrame), Hooks.LateFrame);
            HooksOfTypes[type] = hooks;
            return hooks;
        }

        Hooks Own(string hook, Hooks flag) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType == typeof(Component) ? Hooks.None : flag;
    }

    /// <summary>An error in a hook is reported with class and object, and the frame goes on.</summary>
    private void Guard(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception error) when (World.Current.Reports(error, this))
        {
        }
    }
}
