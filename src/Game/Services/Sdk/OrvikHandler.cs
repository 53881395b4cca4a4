namespace CorvellGame;

/// <summary>
/// Carries work from any thread to the main one, where it runs in the next frame and in the order of its arrival. Only the
/// main thread may ask for <c>Instance</c>, so whoever answers from elsewhere keeps the handler.
/// </summary>
public sealed class OrvikHandler : Singleton<OrvikHandler>
{
    private readonly Queue<Action> executeOnMainThreadQueue = new();
    private readonly int _mainThread = Environment.CurrentManagedThreadId;

    public void ExecuteOnMainThread(Action action)
    {
        lock (executeOnMainThreadQueue)
            executeOnMainThreadQueue.Enqueue(action);
    }

    /// <summary>Runs the action at once if this is the main thread, and else queues it.</summary>
    public void ExecuteAtOnceOrQueue(Action action)
    {
        if (Environment.CurrentManagedThreadId == _mainThread)
            action();
        else
            ExecuteOnMainThread(action);
    }

    public void RemoveFromParent() => Destroy();

    protected override void OnFrame()
    {
        while (TakeNext() is { } action)
            action();
    }

    private Action? TakeNext()
    {
        lock (executeOnMainThreadQueue)
            return executeOnMainThreadQueue.TryDequeue(out Action? action) ? action : null;
    }
}
