using System.Globalization;
using Engine;

/// <summary>
/// Writes every line of the log into a file, so that one can read afterwards what happened. A new file begins at each start and
/// when one is full. The file before it is kept, because it may tell of a crash.
/// </summary>
public sealed class LOG : Singleton<LOG>
{
    private const int MostBytes = 2_000_000;

    private StreamWriter? _file;

    /// <summary>Begins to write down what is logged from now on.</summary>
    public static void RegLogHander(bool isSaveLog)
    {
        if (isSaveLog)
            Instance.Open();
    }

    protected override void OnDestroy() => _file?.Dispose();

    private void Open()
    {
        if (_file is not null)
            return;
        BeginFile();
        if (_file is not null)
            Listen(Log.Written, line => Write(line.Text));
    }

    private void BeginFile()
    {
        _file?.Dispose();
        _file = null;
        try
        {
            string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "Log")).FullName;
            string path = Path.Combine(folder, "output_log.txt");
            // A link stays: somebody wants the log elsewhere.
            if (new FileInfo(path) is { Exists: true, LinkTarget: null })
                File.Move(path, Path.Combine(folder, "output_log.old.txt"), overwrite: true);
            _file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"initLogFile errormsg:{error.Message}");
        }
    }

    private void Write(string text)
    {
        if (_file?.BaseStream is { CanSeek: true, Position: >= MostBytes })
            BeginFile();
        if (_file is not { } file)
            return;
        try
        {
            file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Computer.Now:yyyy-MM-dd HH:mm:ss}: {text}"));
        }
        catch (IOException error)
        {
            // Dropped first, because the next line is logged too and would fail to be written again.
            _file = null;
            Log.Error($"writeLogToFile errormsg:{error.Message}");
        }
    }
}
