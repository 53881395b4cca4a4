using Engine;
using Engine.Assets;
using Quillmere;

namespace Pelmor;

/// <summary>How a fetched file is checked.</summary>
public enum VerifyBy
{
    Size = 0,
    CRC = 1,
}

/// <summary>Fetches one file. What has come of it lies in the cache until all is there and checked, so it can go on after a pause or another start.</summary>
public sealed class Download
{
    private FileStream? _stream;
    private WebRequest? _request;

    /// <summary>Tells a check whether it is still wanted.</summary>
    private int _attempt;

    /// <summary>Where the file goes.</summary>
    public required string filename { get; init; }

    public required string url { get; init; }

    /// <summary>Bytes.</summary>
    public required long len { get; init; }

    /// <summary>The expected CRC-32.</summary>
    public required string hash { get; init; }

    /// <summary>Empty if nothing went wrong.</summary>
    public string error { get; private set; } = "";

    /// <summary>So many bytes are there.</summary>
    public long position { get; private set; }

    /// <summary>It is there and checked, or has failed.</summary>
    public bool isFinished { get; private set; }

    public string tempPath => Path.Combine(Assets.CacheFolder, hash.ToLowerInvariant());

    public void Start()
    {
        _attempt++;
        (error, isFinished) = ("", false);
        try
        {
            Directory.CreateDirectory(Assets.CacheFolder);
            // Shared, because a transfer that was cancelled may hold the file for another moment.
            _stream = new FileStream(tempPath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
            position = _stream.Seek(0, SeekOrigin.End);
        }
        catch (Exception fault)
        {
            (error, isFinished) = (fault.Message, true);
            return;
        }
        if (position < len)
            _request = WebRequest.Get(url, _stream, len);
        else
            Check();
    }

    /// <summary>Keeps what has come.</summary>
    public void Pause() => Cancel(save: true);

    public void UnPause() => Start();

    /// <summary>From the beginning.</summary>
    public void Retry()
    {
        Cancel(save: false);
        Start();
    }

    public void Cancel(bool save)
    {
        _attempt++;
        _request?.Cancel();
        Close();
        if (save)
            return;
        try
        {
            if (File.Exists(tempPath))
                File.Delete(tempPath);
        }
        catch (Exception fault)
        {
            Log.Warn($"What has come of {url} cannot be deleted: {fault.Message}");
        }
    }

    /// <summary>Looks whether the transfer has ended.</summary>
    public void Update()
    {
        if (_request is null)
            return;
        position = _request.Position > 0 ? _request.Position : position;
        if (_request.IsDone)
            Finish();
    }

    /// <summary>Puts the file where it belongs, whole or not at all.</summary>
    public void Copy()
    {
        new FileInfo(filename).Directory?.Create();
        File.Move(tempPath, filename, overwrite: true);
        Preferences.Set(filename, hash);
    }

    public override string ToString() => $"{url}, size:{len}, hash:{hash}";

    private void Finish()
    {
        if (_request is { Error.Length: > 0 } failed)
        {
            error = failed.Status > 0 ? $"Error downloading [{url}]: [{failed.Status}] [{failed.Error}]" : $"Error downloading [{url}]: [{failed.Error}]";
            isFinished = true;
            Close();
        }
        else
        {
            Check();
        }
    }

    private void Close()
    {
        _stream?.Dispose();
        (_stream, _request) = (null, null);
    }

    /// <summary>Reads the file on another thread, because a large one would hold up the frame.</summary>
    private void Check()
    {
        Close();
        int attempt = _attempt;
        VerifyBy verifyBy = Assets.Instance.verifyBy;
        string path = tempPath;
        Background.Run(() => FindFault(path, verifyBy), fault =>
        {
            if (attempt == _attempt)
                (error, isFinished) = (fault, true);
        });
    }

    private string FindFault(string path, VerifyBy verifyBy)
    {
        try
        {
            using FileStream file = File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
            // After a power cut a manifest must not be there without its files.
            file.Flush(flushToDisk: true);
            if (file.Length != len)
                return $"文件长度校验不通过，期望值:{len}，实际值:{file.Length}";
            string sum = verifyBy == VerifyBy.CRC ? Utility.GetCRC32Hash(file) : hash;
            return Utility.IsSame(sum, hash) ? "" : $"文件hash校验不通过，期望值:{hash}，实际值:{sum}";
        }
        catch (Exception fault)
        {
            return fault.Message;
        }
    }
}
