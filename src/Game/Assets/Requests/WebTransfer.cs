using Engine.Assets;

namespace Pelmor;

/// <summary>Fetches an address in the background: from a server or, with "file://", from this computer.</summary>
internal sealed class WebTransfer : IDisposable
{
    private const int BlockLength = 64 * 1024;

    private readonly CancellationTokenSource _cancelled = new();
    private readonly Task<byte[]> _task;
    private float _progress;

    public WebTransfer(string url)
    {
        HttpClient client = Web.Client;
        _task = Task.Run(() => Fetch(client, new Uri(url), _cancelled.Token));
    }

    public bool IsDone => _task.IsCompleted;

    /// <summary>0 to 1; it stays 0 if the server does not say how much will come.</summary>
    public float Progress => Volatile.Read(ref _progress);

    /// <summary>Null until all is there.</summary>
    public byte[]? Bytes => _task.IsCompletedSuccessfully ? _task.Result : null;

    /// <summary>Empty if nothing went wrong.</summary>
    public string Error => _task.Exception?.GetBaseException().Message ?? (_task.IsCanceled ? "The server took too long." : "");

    public void Dispose()
    {
        _cancelled.Cancel();
        _cancelled.Dispose();
    }

    private async Task<byte[]> Fetch(HttpClient client, Uri address, CancellationToken cancelled)
    {
        if (address.IsFile)
            return await File.ReadAllBytesAsync(address.LocalPath, cancelled).ConfigureAwait(false);

        using HttpResponseMessage response = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, cancelled).ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        long? length = response.Content.Headers.ContentLength;
        using Stream source = await response.Content.ReadAsStreamAsync(cancelled).ConfigureAwait(false);
        using var received = new MemoryStream();
        var block = new byte[BlockLength];
        for (int count; (count = await source.ReadAsync(block, cancelled).ConfigureAwait(false)) > 0;)
        {
            received.Write(block, 0, count);
            if (length > 0)
                Volatile.Write(ref _progress, (float)received.Length / length.Value);
        }
        return received.ToArray();
    }
}
