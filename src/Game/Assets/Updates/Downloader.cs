using System.Globalization;
using Engine;

namespace Pelmor;

/// <summary>A queue of files to fetch. One that fails is fetched again, until it succeeds.</summary>
public sealed class Downloader
{
    private const float BYTES_2_MB = 1f / 1048576;
    private const int Kilobyte = 1024;

    private readonly List<Download> _downloads = [];
    private readonly List<Download> _progressing = [];
    private readonly List<Download> _prepared = [];
    private int _index;
    private double _startTime;
    private double _lastTime;
    private long _lastSize;
    private bool _paused;

    /// <summary>So many files come at the same time.</summary>
    public int maxDownloads { get; set; } = 3;

    public IReadOnlyList<Download> downloads => _downloads;

    /// <summary>Told how many bytes have come, how many will, and how many a second.</summary>
    public Action<long, long, float>? onUpdate { get; set; }

    public Action? onFinished { get; set; }

    public bool isDone { get; private set; }

    /// <summary>The bytes that were missing when the files were added.</summary>
    public long size { get; private set; }

    /// <summary>So many of them are there.</summary>
    public long position { get; private set; }

    /// <summary>Bytes a second.</summary>
    public float speed { get; private set; }

    /// <summary>Seconds between two reports.</summary>
    public float sampleTime { get; set; } = 1;

    /// <summary>Such as "1.50MB/s".</summary>
    public static string GetDisplaySpeed(float downloadSpeed) => downloadSpeed switch
    {
        >= Kilobyte * Kilobyte => Write(downloadSpeed * BYTES_2_MB, "MB/s"),
        >= Kilobyte => Write(downloadSpeed / Kilobyte, "KB/s"),
        _ => Write(downloadSpeed, "B/s"),
    };

    /// <summary>Such as "1.50MB". Kilobytes are whole ones: 1,536 bytes are "1.00KB".</summary>
    public static string GetDisplaySize(long downloadSize) => downloadSize switch
    {
        >= Kilobyte * Kilobyte => Write(downloadSize * BYTES_2_MB, "MB"),
        >= Kilobyte => Write(downloadSize / Kilobyte, "KB"),
        _ => Write(downloadSize, "B"),
    };

    public void AddDownload(string url, string filename, string hash, long len)
    {
        var download = new Download { url = url, filename = filename, hash = hash, len = len };
        _downloads.Add(download);
        size += len - (new FileInfo(download.tempPath) is { Exists: true } begun ? begun.Length : 0);
    }

    public void Start()
    {
        (_index, _lastSize, _lastTime, isDone) = (0, 0, 0, false);
        _startTime = Time.RealNow;
        _prepared.AddRange(_downloads);
    }

    public void Pause()
    {
        if (_paused)
            return;
        _paused = true;
        _progressing.ForEach(download => download.Pause());
    }

    public void UnPause()
    {
        if (!_paused)
            return;
        _paused = false;
        _progressing.ForEach(download => download.UnPause());
    }

    /// <summary>Forgets all files. What has come of them stays in the cache.</summary>
    public void Clear()
    {
        _progressing.ForEach(download => download.Pause());
        _progressing.Clear();
        _prepared.Clear();
        _downloads.Clear();
        (_lastSize, _lastTime, _index, _startTime, size, position) = (0, 0, 0, 0, 0, 0);
        // Otherwise an empty queue would report that all has come.
        isDone = true;
    }

    internal void Update()
    {
        if (_paused || isDone)
            return;
        StartPrepared();
        foreach (Download download in _progressing.ToArray())
        {
            download.Update();
            if (download.isFinished)
                Settle(download);
        }
        position = _downloads.Sum(download => download.position - download.len) + size;
        Report();
        if (_index == _downloads.Count)
            Finish();
    }

    private static string Write(float number, string unit) => string.Create(CultureInfo.InvariantCulture, $"{number:f2}{unit}");

    /// <summary>A mistake of a listener must not stop the queue.</summary>
    private static void Tell(Action listener)
    {
        try
        {
            listener();
        }
        catch (Exception error)
        {
            Log.Error(error, nameof(Downloader));
        }
    }

    private void StartPrepared()
    {
        // Files with the same content have the same place in the cache, so they come one after the other.
        while (_progressing.Count < maxDownloads && _prepared.Find(next => !_progressing.Exists(other => other.tempPath == next.tempPath)) is { } download)
        {
            _prepared.Remove(download);
            _progressing.Add(download);
            Log.Info("Start Download:" + download.url);
            download.Start();
        }
    }

    private void Settle(Download download)
    {
        string error = download.error;
        try
        {
            if (error.Length == 0)
                download.Copy();
        }
        catch (Exception fault)
        {
            error = fault.Message;
        }
        if (error.Length == 0)
        {
            _progressing.Remove(download);
            _index++;
            Log.Info("Finish Download：" + download.url);
            return;
        }
        Log.Error($"Download Error:{download.url}, {error}");
        download.Retry();
        Log.Info("Retry Download：" + download.url);
    }

    private void Finish()
    {
        isDone = true;
        if (onFinished is { } listener)
            Tell(listener);
    }

    private void Report()
    {
        double time = Time.RealNow - _startTime;
        if (time - _lastTime < sampleTime)
            return;
        speed = (float)((position - _lastSize) / (time - _lastTime));
        (_lastTime, _lastSize) = (time, position);
        if (onUpdate is { } listener)
            Tell(() => listener(position, size, speed));
    }
}
