namespace Engine;

/// <summary>The log, for developers. Works from any thread.</summary>
public static class Log
{
    private const string MostSevere = "Error";

    /// <summary>Tells each line, on the main thread.</summary>
    public static Signal<(string Severity, string Text)> Written => World.Current.LogWritten;

    /// <summary>Logs only errors, for a published game.</summary>
    public static bool OnlyErrors
    {
        get => World.Current.LogsOnlyErrors;
        set => World.Current.LogsOnlyErrors = value;
    }

    /// <summary>Some hook, listener or routine has thrown in this run. Lines that are only logged as errors do not count.</summary>
    public static bool HasCaughtError => World.Current.HasFailed;

    public static void Info(string text) => Write("Info", text);

    public static void Warn(string text) => Write("Warn", text);

    public static void Error(string text) => Write(MostSevere, text);

    /// <summary>Reports an error that the caller recovers from, like one in a hook: the game goes on, a test fails.</summary>
    /// <param name="error">What was caught.</param>
    /// <param name="where">What was being done; stands before the error.</param>
    public static void Error(Exception error, string where) => World.Current.Report(error, where + ": ");

    /// <summary>One line for each error, however many senders it passes on its way.</summary>
    internal static void ListenerFailed(string message, Exception error)
    {
        const string Known = "logged";
        if (error.Data.Contains(Known))
            return;
        error.Data[Known] = true;
        Error($"消息执行异常 {message} {error}");
    }

    /// <summary>Whoever fails to write a line down harms neither the others nor the code that logs it. His error is no new line, which he would fail at again.</summary>
    private static void Tell(World world, string severity, string text) => world.LogWritten.SendToAll((severity, text), error => world.FirstError ??= error);

    /// <summary>Before there is a game, nobody else could be told that this fails.</summary>
    private static void Print(string severity, string text)
    {
        try
        {
            Console.Error.WriteLine($"{severity}: {text}");
        }
        catch (Exception)
        {
        }
    }

    private static void Write(string severity, string text)
    {
        World? world = World.CurrentOrOrigin;
        if (world is null)
            Print(severity, text);
        else if (world.LogsOnlyErrors && severity != MostSevere)
            return;
        else if (world.IsOnThisThread)
            Tell(world, severity, text);
        else
            world.Post(() => Tell(world, severity, text));
    }
}
