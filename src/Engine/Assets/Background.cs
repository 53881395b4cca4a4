namespace Engine.Assets;

/// <summary>Runs work that waits for the network or a disk on another thread.</summary>
public static class Background
{
    /// <summary>Runs <paramref name="work"/> on another thread and then <paramref name="then"/> on the main one. An error is logged, and <paramref name="then"/> does not run.</summary>
    public static void Run<T>(Func<T> work, Action<T> then)
    {
        World world = World.Current;
        List<Task> running = world.Service<Work>().Running;
        running.RemoveAll(static task => task.IsCompleted);
        running.Add(Task.Run(() =>
        {
            try
            {
                T result = work();
                world.Post(() => then(result));
            }
            catch (Exception error)
            {
                world.Post(() => world.Reports(error, null));
            }
        }));
    }

    /// <summary>Lets a test or demo wait until all work has ended. What follows it runs in the next frame.</summary>
    public static void WaitForAll() => Task.WaitAll([.. World.Current.Service<Work>().Running]);

    private sealed class Work
    {
        public List<Task> Running { get; } = [];
    }
}
