namespace Engine;

/// <summary>One name for the whole game, for whoever listens. Define each once, typed.</summary>
public readonly record struct Message(string Name)
{
    private Listeners<Action> Listeners => World.Current.Listeners<Action>(Name);

    /// <summary>When it returns, all listeners have run.</summary>
    public void Send() => Listeners.Send(static handler => handler());

    /// <summary>Listens for ever; components use their own Listen.</summary>
    public void Listen(Action handler) => Listen(null, handler);

    internal void Listen(EngineObject? owner, Action handler) => Listeners.Add(owner, handler);
}

/// <inheritdoc cref="Message"/>
public readonly record struct Message<T>(string Name)
{
    private Listeners<Action<T>> Listeners => World.Current.Listeners<Action<T>>(Name);

    /// <inheritdoc cref="Message.Send"/>
    public void Send(T value) => Listeners.Send(handler => handler(value));

    /// <inheritdoc cref="Message.Listen(Action)"/>
    public void Listen(Action<T> handler) => Listen(null, handler);

    internal void Listen(EngineObject? owner, Action<T> handler) => Listeners.Add(owner, handler);
}

/// <inheritdoc cref="Message"/>
public readonly record struct Message<T1, T2>(string Name)
{
    private Listeners<Action<T1, T2>> Listeners => World.Current.Listeners<Action<T1, T2>>(Name);

    /// <inheritdoc cref="Message.Send"/>
    public void Send(T1 first, T2 second) => Listeners.Send(handler => handler(first, second));

    /// <inheritdoc cref="Message.Listen(Action)"/>
    public void Listen(Action<T1, T2> handler) => Listen(null, handler);

    internal void Listen(EngineObject? owner, Action<T1, T2> handler) => Listeners.Add(owner, handler);
}

/// <inheritdoc cref="Message"/>
public readonly record struct Message<T1, T2, T3>(string Name)
{
    private Listeners<Action<T1, T2, T3>> Listeners => World.Current.Listeners<Action<T1, T2, T3>>(Name);

    /// <inheritdoc cref="Message.Send"/>
    public void Send(T1 first, T2 second, T3 third) => Listeners.Send(handler => handler(first, second, third));

    /// <inheritdoc cref="Message.Listen(Action)"/>
    public void Listen(Action<T1, T2, T3> handler) => Listen(null, handler);

    internal void Listen(EngineObject? owner, Action<T1, T2, T3> handler) => Listeners.Add(owner, handler);
}
