namespace Quillmere;

/// <summary>A window that waits its turn.</summary>
public sealed class CallbackObejct(ModuleEnum moduleName, UIArgs options, object?[] args)
{
    public ModuleEnum moduleName { get; } = moduleName;

    /// <summary>Handed to the window's Create.</summary>
    public object?[] args { get; } = args;

    /// <summary>Game seconds that it has to wait still.</summary>
    public float delay { get; internal set; } = options.delay;

    public int priority { get; } = options.priority;

    public bool isHideUI { get; } = options.isHideUI;

    /// <summary>Its turn has come, and only once: who has queued it may note that.</summary>
    /// <returns>What it is about is still there.</returns>
    internal bool TakeTurn() => options.isDue is null || options.isDue();
}
