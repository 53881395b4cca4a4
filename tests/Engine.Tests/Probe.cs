namespace Engine.Tests;

/// <summary>Writes down each hook that runs on it, and lets a test act inside one.</summary>
internal sealed class Probe : Component
{
    private readonly Dictionary<string, Action> _actions = [];

    /// <summary>The hooks of all probes of this game, such as "a.Frame".</summary>
    public static List<string> Log => World.Current.Service<List<string>>();

    /// <summary>The log since the last call, in one line.</summary>
    public static string Read()
    {
        string line = string.Join(' ', Log);
        Log.Clear();
        return line;
    }

    /// <summary>Does something whenever a hook runs, such as "FirstFrame".</summary>
    public Probe When(string hook, Action action)
    {
        _actions[hook] = action;
        return this;
    }

    public new void Listen<T>(Message<T> message, Action<T> handler) => base.Listen(message, handler);

    public new Routine Run(IEnumerator<Wait> steps, string tag = "") => base.Run(steps, tag);

    public new Routine After(float seconds, Action action) => base.After(seconds, action);

    public new Routine Every(float seconds, Action action) => base.Every(seconds, action);

    protected override void OnAdded() => Note("Added");

    protected override void OnSwitchedOn() => Note("SwitchedOn");

    protected override void OnFirstFrame() => Note("FirstFrame");

    protected override void OnFrame() => Note("Frame");

    protected override void OnLateFrame() => Note("LateFrame");

    protected override void OnSwitchedOff() => Note("SwitchedOff");

    protected override void OnDestroy() => Note("Destroy");

    private void Note(string hook)
    {
        Log.Add($"{Name}.{hook}");
        _actions.GetValueOrDefault(hook)?.Invoke();
    }
}
