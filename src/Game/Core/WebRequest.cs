using System.Text;

namespace Quillmere;

/// <summary>One exchange with a server. It runs in the background; a routine waits for <see cref="IsDone"/>.</summary>
public sealed class WebRequest
{
    private const float UsualPatience = 120;
    private const int LargestAnswer = 64 * 1024 * 1024;

    private readonly Task<Answer> _answer;

    private WebRequest(string address, HttpContent? content, float seconds, int maxBytes) => _answer = Connection.Instance.Ask(address, content, seconds, maxBytes);

    public bool IsDone => _answer.IsCompleted;

    /// <summary>Empty after a success.</summary>
    public string Error => _answer.Result.Error;

    /// <summary>The status of the server's answer; 0 if there was none.</summary>
    public int Status => _answer.Result.Status;

    public byte[] Bytes => _answer.Result.Bytes;

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Only https is allowed, except for a server on this computer.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)
        && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));

    /// <summary>The system believes that this server can be reached.</summary>
    public static bool IsReachable(string address) =>
        (Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.IsLoopback)
        || System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();

    /// <param name="maxBytes">A longer answer is a failure.</param>
    public static WebRequest Get(string address, int maxBytes = LargestAnswer) => new(address, null, UsualPatience, maxBytes);

    /// <param name="seconds">After which it has failed.</param>
    public static WebRequest Post(string address, HttpContent content, float seconds = UsualPatience) => new(address, content, seconds, LargestAnswer);

    /// <summary>Lets a test or demo wait until all servers have answered.</summary>
    public static void WaitForAll() => Connection.Instance.WaitForAll();

    private sealed record Answer(string Error, int Status, byte[] Bytes);

    private sealed class Connection : Singleton<Connection>
    {
        private readonly HttpClient _client = new() { Timeout = Timeout.InfiniteTimeSpan };
        private readonly List<Task> _running = [];

        public Task<Answer> Ask(string address, HttpContent? content, float seconds, int maxBytes)
        {
            _running.RemoveAll(static task => task.IsCompleted);
            Task<Answer> answer = IsSafe(address)
                ? Task.Run(() => Exchange(address, content, seconds, maxBytes))
                : Task.FromResult(new Answer("The address is not safe: it has to begin with https.", 0, []));
            _running.Add(answer);
            return answer;
        }

        public void WaitForAll() => Task.WaitAll([.. _running]);

        protected override void OnDestroy() => _client.Dispose();

        private async Task<Answer> Exchange(string address, HttpContent? content, float seconds, int maxBytes)
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
            try
            {
                using var question = new HttpRequestMessage(content is null ? HttpMethod.Get : HttpMethod.Post, address) { Content = content };
                using HttpResponseMessage reply = await _client.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, patience.Token);
                await reply.Content.LoadIntoBufferAsync(maxBytes, patience.Token);
                byte[] bytes = await reply.Content.ReadAsByteArrayAsync(patience.Token);
                return new Answer(reply.IsSuccessStatusCode ? "" : $"The server answered {(int)reply.StatusCode}.", (int)reply.StatusCode, bytes);
            }
            catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException or ObjectDisposedException)
            {
                // The exception's message is left out, because it names the server and errors go into logs.
                return new Answer(error is HttpRequestException { HttpRequestError: not HttpRequestError.Unknown } web ? $"{web.HttpRequestError}" : error.Message, 0, []);
            }
            finally
            {
                content?.Dispose();
            }
        }
    }
}
