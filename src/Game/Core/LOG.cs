using System.Globalization;
using Engine;

/// <summary>Writes every line of the log into a file, so that one can read afterwards what happened. Each start begins a new file.</summary>
public sealed class LOG : Singleton<LOG>
{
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
        try
        {
            string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "Log")).FullName;
            var file = new FileStream(Path.Combine(folder, "output_log.txt"), FileMode.Create, FileAccess.Write, FileShare.Read);
            _file = new StreamWriter(file) { AutoFlush = true };
            Listen(Log.Written, line => Write(line.Text));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"initLogFile errormsg:{error.Message}");
        }
    }

    private void Write(string text)
    {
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
