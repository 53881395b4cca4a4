using System.Diagnostics;
using Engine;

namespace Quillmere;

/// <summary>
/// One row of a list of calls that run in a fixed order, such as those of the start or of a new day. A row without a call
/// is a placeholder and names the feature that will fill it.
/// </summary>
public sealed record Step(string Name, Action? Call, string ComesWith)
{
    /// <summary>The call without its number: "MapManager.Init".</summary>
    public string Subject => Name[(Name.IndexOf(' ') + 1)..];

    public static Step Do(string name, Action call) => new(name, call, "");

    public static Step Later(string name, string comesWith) => new(name, null, comesWith);

    /// <summary>Runs the row and tells the log how long it took, or what it waits for.</summary>
    /// <param name="list">What the log calls the list.</param>
    public void Run(string list)
    {
        if (Call is null)
        {
            Log.Info($"{list} {Name}: not built yet ({ComesWith})");
            return;
        }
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

    private void Guard(string list, Action? call)
    {
        try
        {
            call?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{list} {Name}");
        }
    }
}
