using Engine;
using Engine.Assets;
using Quillmere;

namespace Pelmor;

/// <summary>Fetches an address in the background: from a server or, with "file://", one of the game's own files.</summary>
internal sealed class WebTransfer
{
    private const int LargestFile = 64 * 1024 * 1024;

    private readonly WebRequest? _request;
    private byte[]? _file;
    private string _fault = "";

    public WebTransfer(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? address) || !address.IsFile)
            _request = WebRequest.Get(url);
        else if (!IsOwn(address.LocalPath))
            _fault = "It is no file of the game.";
        else
            Background.Run(() => Read(address.LocalPath), read => (_file, _fault) = read);
    }

    public bool IsDone => _request?.IsDone ?? (_file is not null || _fault.Length > 0);

    /// <summary>0 to 1; it stays 0 if the server does not say how much will come.</summary>
    public float Progress => _request?.Progress ?? 0;

    /// <summary>Null until all is there.</summary>
    public byte[]? Bytes => !IsDone || Error.Length > 0 ? null : _request?.Bytes ?? _file;

    /// <summary>Empty if nothing went wrong.</summary>
    public string Error => _request?.Error ?? _fault;

    public void Cancel() => _request?.Cancel();

    private static bool IsOwn(string path) =>
        Array.Exists([App.ContentFolder, App.DataFolder], folder => Path.GetFullPath(path).StartsWith(Path.GetFullPath(folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal));

    private static (byte[]? File, string Fault) Read(string path)
    {
        try
        {
            return new FileInfo(path).Length > LargestFile ? (null, "The file is too large.") : (File.ReadAllBytes(path), "");
        }
        catch (Exception error)
        {
            return (null, error.Message);
        }
    }
}
