namespace Quillmere;

/// <summary>One wait of the <see cref="TimerManager"/>.</summary>
/// <param name="id">The name by which it can be ended.</param>
/// <param name="cycle">Milliseconds until it runs again; 0: it runs once.</param>
/// <param name="handler">Returns whether it wants to run again.</param>
internal sealed class Timer(int id, long cycle, Func<int, bool> handler)
{
    public int Id => id;

    public long Cycle => cycle;

    public Func<int, bool> Handler => handler;

    /// <summary>Milliseconds of the manager's clock.</summary>
    public long Deadline { get; set; }

    /// <summary>The place on a wheel where it waits.</summary>
    public List<Timer>? Slot { get; set; }

    public bool IsDeleted { get; private set; }

    public void Delete()
    {
        IsDeleted = true;
        Slot?.Remove(this);
        Slot = null;
    }
}
