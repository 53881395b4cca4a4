namespace Engine.Testing;

/// <summary>Measures what some work leaves for the garbage collector.</summary>
public static class Garbage
{
    private const int Tries = 5;

    /// <summary>
    /// The least of several tries, in bytes: while the machine is busy the runtime allocates a little of its own here and
    /// there, but garbage of ours comes every time.
    /// </summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int i = 0; i < Tries && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
