namespace Engine;

/// <summary>One object tells whoever listens to it that something happened.</summary>
public sealed class Signal
{
    private readonly Listeners<Action> _listeners = new("");

    public void Send() => _listeners.Send(static handler => handler());

    /// <summary>Listens for ever; components use their own Listen.</summary>
    public void Listen(Action handler) => Listen(null, handler);

    internal void Listen(EngineObject? owner, Action handler) => _listeners.Add(owner, handler);
}

/// <summary>One object tells whoever listens to it what happened.</summary>
public sealed class Signal<T>
{
    private readonly Listeners<Action<T>> _listeners = new("");

    public void Send(T value) => _listeners.Send(handler => handler(value));

    /// <summary>Calls also those who come after one that throws, and hands each error to <paramref name="failed"/>.</summary>
    internal void SendToAll(T value, Action<Exception> failed) => _listeners.Send(handler => handler(value), failed);

    /// <summary>Listens for ever; components use their own Listen.</summary>
    public void Listen(Action<T> handler) => Listen(null, handler);

    internal void Listen(EngineObject? owner, Action<T> handler) => _listeners.Add(owner, handler);
}
