using System.Globalization;
using System.Text;
using Engine;

/// <summary>
/// Writes every line of the log into a file, so that one can read afterwards what happened. A new file begins at each start and
/// when one is full. The file before it is kept, because it may tell of a crash.
/// </summary>
public sealed class LogToFile : Singleton<LogToFile>
{
    private const int MostBytes = 2_000_000;

    private bool _isListening;
    private bool _isWriting;
    private StreamWriter? _file;

    /// <summary>Opens the file, unless one is open. False: nothing is written until the next call.</summary>
    public static void InitLogFile(bool bWrite)
    {
        LogToFile log = Instance;
        log._isWriting = bWrite;
        if (!bWrite || log._file is not null)
            return;
        log.BeginFile();
        if (log._file is null || log._isListening)
            return;
        log._isListening = true;
        log.Listen(Log.Written, LOG.LogHandlerCallback);
    }

    /// <summary>Adds a line, which reaches the disk with the next flush.</summary>
    /// <param name="log">The text.</param>
    /// <param name="logTag">Stands before the time, if it is above 0.</param>
    public static void WriteLogToFile(string log, int logTag) => WhileRunning(file => file.Write(log, logTag));

    /// <inheritdoc cref="WriteLogToFile"/>
    public static void WriteLogToFileFlush(string log, int logTag)
    {
        WriteLogToFile(log, logTag);
        WhileRunning(static file => file.Try("writeLogToFile", Flush));
    }

    public static void FlushLog() => WhileRunning(static file => file.Try(nameof(FlushLog), Flush));

    public static void OnDestory() => WhileRunning(static file => file.Close());

    protected override void OnDestroy() => Close();

    private static void Flush(StreamWriter file) => file.Flush();

    /// <summary>Something may still be logged when the game has ended.</summary>
    private static void WhileRunning(Action<LogToFile> act)
    {
        LogToFile? log = App.Manager<LogToFile>();
        if (log != null)
            act(log);
    }

    private void BeginFile()
    {
        Close();
        try
        {
            string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "Log")).FullName;
            string path = Path.Combine(folder, "output_log.txt");
            KeepOld(path, Path.Combine(folder, "output_log.old.txt"));
            // This encoding writes a sign for half a letter, where the usual one throws.
            _file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read), new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));
        }
        catch (Exception error)
        {
            Log.Error($"initLogFile errormsg:{error.Message}");
        }
    }

    /// <summary>Gives it up if another program holds one of the files: the new log is worth more.</summary>
    private static void KeepOld(string path, string old)
    {
        try
        {
            // A link stays: somebody wants the log elsewhere.
            if (new FileInfo(path) is { Exists: true, LinkTarget: null })
                File.Move(path, old, overwrite: true);
        }
        catch (Exception error)
        {
            Log.Warn($"The log before this one is not kept: {error.Message}");
        }
    }

    private void Write(string text, int tag)
    {
        if (!_isWriting)
            return;
        if (_file?.BaseStream is { CanSeek: true, Position: >= MostBytes })
            BeginFile();
        string before = tag > 0 ? string.Create(CultureInfo.InvariantCulture, $"[{tag}]") : "";
        Try("writeLogToFile", file => file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{before}{Computer.Now:yyyy-MM-dd HH:mm:ss}: {text}")));
    }

    private void Close()
    {
        Try("writeLogToFile", static file => file.Dispose());
        _file = null;
    }

    private void Try(string work, Action<StreamWriter> act)
    {
        if (_file is not { } file)
            return;
        try
        {
            act(file);
        }
        catch (Exception error)
        {
            // Dropped first, because the next line is logged too and would fail to be written again.
            _file = null;
            Log.Error($"{work} errormsg:{error.Message}");
        }
    }
}
