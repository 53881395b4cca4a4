using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;

namespace Quillmere;

/// <summary>One exchange with a server. It runs in the background; a routine waits for <see cref="IsDone"/>.</summary>
public sealed class WebRequest
{
    private const float UsualPatience = 120;
    private const int LargestAnswer = 64 * 1024 * 1024;

    /// <summary>Bytes in a second. A file on a slower line has failed.</summary>
    private const int SlowestLine = 16 * 1024;

    private readonly CancellationTokenSource _cancelled = new();
    private readonly Task<Answer> _answer;
    private long _position;
    private long _length;

    private WebRequest(string address, HttpContent? content, float seconds, Stream into, long maxBytes) =>
        _answer = Connection.Instance.Ask(address, client => Exchange(client, address, content, seconds, into, maxBytes));

    public bool IsDone => _answer.IsCompleted;

    /// <summary>Empty after a success.</summary>
    public string Error => _answer.Result.Error;

    /// <summary>The status of the server's answer; 0 if there was none.</summary>
    public int Status => _answer.Result.Status;

    public byte[] Bytes => _answer.Result.Bytes;

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>How much is there, with what a resumed file had already.</summary>
    public long Position => Volatile.Read(ref _position);

    /// <summary>0 to 1; it stays 0 if the server does not say how much will come.</summary>
    public float Progress => Volatile.Read(ref _length) is > 0 and long length ? (float)Position / length : 0;

    /// <summary>Only https is allowed, except for a server on this computer.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)
        && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));

    /// <summary>The system believes that this server can be reached.</summary>
    public static bool IsReachable(string address) =>
        (Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.IsLoopback)
        || System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();

    /// <param name="maxBytes">A longer answer is a failure.</param>
    public static WebRequest Get(string address, int maxBytes = LargestAnswer) => new(address, null, UsualPatience, new MemoryStream(), maxBytes);

    /// <summary>Writes a file, and goes on from where it stands. A server that cannot do so sends it from the beginning.</summary>
    /// <param name="maxBytes">A longer file is a failure; nothing beyond is written.</param>
    public static WebRequest Get(string address, FileStream into, long maxBytes) => new(address, null, UsualPatience + (maxBytes / SlowestLine), into, maxBytes);

    /// <param name="seconds">After which it has failed.</param>
    public static WebRequest Post(string address, HttpContent content, float seconds = UsualPatience) => new(address, content, seconds, new MemoryStream(), LargestAnswer);

    /// <summary>Lets a test or demo wait until all servers have answered.</summary>
    public static void WaitForAll() => Connection.Instance.WaitForAll();

    /// <summary>Hangs up.</summary>
    public void Cancel() => _cancelled.Cancel();

    private async Task<Answer> Exchange(HttpClient client, string address, HttpContent? content, float seconds, Stream into, long maxBytes)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_cancelled.Token);
        patience.CancelAfter(TimeSpan.FromSeconds(seconds));
        try
        {
            // On Linux this asks whether there is an OpenSSL that .NET knows. Without one the first https ends the game, and any server may lead there.
            if (!AesGcm.IsSupported)
                return new Answer("This computer lacks OpenSSL 3.", 0, []);
            using var question = new HttpRequestMessage(content is null ? HttpMethod.Get : HttpMethod.Post, address) { Content = content };
            if (into.Position > 0)
                question.Headers.Range = new RangeHeaderValue(into.Position, null);
            using HttpResponseMessage reply = await client.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            if (reply.RequestMessage?.RequestUri is not { } source || !IsSafe(source.AbsoluteUri))
                return new Answer("The server leads to an address that is not safe.", 0, []);
            if (!reply.IsSuccessStatusCode)
                into = new MemoryStream();
            else if (reply.StatusCode != HttpStatusCode.PartialContent)
                into.SetLength(0);
            string error = await Receive(reply.Content, into, maxBytes, patience.Token) ? "" : $"The answer is longer than {maxBytes} bytes.";
            if (!reply.IsSuccessStatusCode)
                error = $"The server answered {(int)reply.StatusCode}.";
            return new Answer(error, (int)reply.StatusCode, (into as MemoryStream)?.ToArray() ?? []);
        }
        catch (Exception error)
        {
            // The exception's message is left out, because it names the server and errors go into logs.
            return new Answer(error is HttpRequestException { HttpRequestError: not HttpRequestError.Unknown } web ? $"{web.HttpRequestError}" : error.Message, 0, []);
        }
        finally
        {
            content?.Dispose();
        }
    }

    /// <summary>False if there would be more than the limit.</summary>
    private async Task<bool> Receive(HttpContent content, Stream into, long maxBytes, CancellationToken cancelled)
    {
        const int BlockLength = 64 * 1024;

        Volatile.Write(ref _length, into.Position + (content.Headers.ContentLength ?? -into.Position));
        using Stream source = await content.ReadAsStreamAsync(cancelled);
        byte[] block = new byte[BlockLength];
        for (int count; (count = await source.ReadAsync(block, cancelled)) > 0;)
        {
            if (into.Position + count > maxBytes)
                return false;
            await into.WriteAsync(block.AsMemory(0, count), cancelled);
            Volatile.Write(ref _position, into.Position);
        }
        return true;
    }

    private sealed record Answer(string Error, int Status, byte[] Bytes);

    private sealed class Connection : Singleton<Connection>
    {
        /// <summary>Made by the first request, in the background, because making it takes longer than a frame may.</summary>
        private readonly Lazy<HttpClient> _client = new(static () => new HttpClient { Timeout = Timeout.InfiniteTimeSpan });
        private readonly List<Task> _running = [];

        public Task<Answer> Ask(string address, Func<HttpClient, Task<Answer>> exchange)
        {
            _running.RemoveAll(static task => task.IsCompleted);
            Task<Answer> answer = IsSafe(address)
                ? Task.Run(() => exchange(_client.Value))
                : Task.FromResult(new Answer("The address is not safe: it has to begin with https.", 0, []));
            _running.Add(answer);
            return answer;
        }

        public void WaitForAll() => Task.WaitAll([.. _running]);

        protected override void OnDestroy()
        {
            if (_client.IsValueCreated)
                _client.Value.Dispose();
        }
    }
}
