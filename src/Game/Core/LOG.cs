/// <summary>Hands what the game logs to <see cref="LogToFile"/>.</summary>
public static class LOG
{
    /// <summary>Begins to write down what is logged from now on.</summary>
    public static void RegLogHander(bool isSaveLog) => LogToFile.InitLogFile(isSaveLog);

    public static void LogHandlerCallback((string Severity, string Text) line) => LogToFile.WriteLogToFileFlush(line.Text, 0);

    public static void FlushLog() => LogToFile.FlushLog();

    /// <summary>Closes the file. What is logged afterwards goes nowhere.</summary>
    public static void OnDestory() => LogToFile.OnDestory();
}
