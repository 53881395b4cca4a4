namespace Engine;

internal interface IListeners
{
    int Count { get; }
}

/// <summary>Who listens to one signal or message, in the order in which they came.</summary>
internal sealed class Listeners<THandler>(string name) : IListeners
    where THandler : Delegate
{
    // Replaced as a whole, so a listener may come or go while a message is on its way.
    private Entry[] _entries = [];

    public int Count => _entries.Length;

    /// <param name="owner">Ends the listening with its own life; null: for ever.</param>
    /// <param name="handler">Called with each message.</param>
    public void Add(EngineObject? owner, THandler handler)
    {
        var entry = new Entry(this, handler);
        owner?.Own(entry);
        _entries = [.. _entries, entry];
    }

    /// <summary>Calls everybody.</summary>
    /// <param name="call">Calls one of them.</param>
    /// <param name="failed">Takes the error of each who throws. Null: the error is logged and goes on to the sender, and later ones are not called.</param>
    public void Send(Action<THandler> call, Action<Exception>? failed = null)
    {
        foreach (Entry entry in _entries)
        {
            if (entry.HasEnded)
                continue;
            try
            {
                call(entry.Handler);
            }
            catch (Exception error) when (failed is not null)
            {
                failed(error);
            }
            catch (Exception error)
            {
                Log.ListenerFailed(name, error);
                throw;
            }
        }
    }

    private sealed class Entry(Listeners<THandler> list, THandler handler) : IOwned
    {
        public THandler Handler => handler;

        public bool HasEnded { get; private set; }

        public bool IsMotion => false;

        public void End()
        {
            HasEnded = true;
            list._entries = [.. list._entries.Where(entry => entry != this)];
        }
    }
}
