using System.Diagnostics;
using Engine;

namespace Quillmere;

/// <summary>One row of a list of calls that run in a fixed order, such as those of the start or of a new day.</summary>
public sealed record Step(string Name, Action Call)
{
    /// <summary>The call without its number: "MapManager.Init".</summary>
    public string Subject => Name[(Name.IndexOf(' ') + 1)..];

    public static Step Do(string name, Action call) => new(name, call);

    /// <summary>Runs the row and tells the log how long it took.</summary>
    /// <param name="list">What the log calls the list.</param>
    public void Run(string list)
    {
        long start = Stopwatch.GetTimestamp();
        Call();
        Log.Info($"{list} {Name}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
    }

    /// <summary>The same for a list in which one row's failure must not keep the others from running.</summary>
    /// <inheritdoc cref="Run"/>
    public void TryRun(string list) => Guard(list, () => Run(list));

    /// <summary>Like <see cref="TryRun"/>, but logs only a failure: for a list that runs again and again.</summary>
    /// <inheritdoc cref="Run"/>
    public void TryRunQuietly(string list) => Guard(list, Call);

    private void Guard(string list, Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{list} {Name}");
        }
    }
}
