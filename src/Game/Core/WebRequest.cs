using System.Text;

namespace Quillmere;

/// <summary>One exchange with a server. It runs in the background; a routine waits for <see cref="IsDone"/>.</summary>
public sealed class WebRequest
{
    private const float UsualPatience = 120;

    private readonly Task<Answer> _answer;

    private WebRequest(string address, HttpContent? content, float seconds) => _answer = Connection.Instance.Ask(address, content, seconds);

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

    public static WebRequest Get(string address) => new(address, null, UsualPatience);

    /// <param name="seconds">After which it has failed.</param>
    public static WebRequest Post(string address, HttpContent content, float seconds = UsualPatience) => new(address, content, seconds);

    /// <summary>Lets a test wait until all servers have answered.</summary>
    internal static void WaitForAll() => Connection.Instance.WaitForAll();

    private sealed record Answer(string Error, int Status, byte[] Bytes);

    private sealed class Connection : Singleton<Connection>
    {
        private const int LargestAnswer = 64 * 1024 * 1024;

        private readonly HttpClient _client = new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LargestAnswer };
        private readonly List<Task> _running = [];

        public Task<Answer> Ask(string address, HttpContent? content, float seconds)
        {
            _running.RemoveAll(static task => task.IsCompleted);
            Task<Answer> answer = IsSafe(address)
                ? Task.Run(() => Exchange(address, content, seconds))
                : Task.FromResult(new Answer("The address is not safe: it has to begin with https.", 0, []));
            _running.Add(answer);
            return answer;
        }

        public void WaitForAll() => Task.WaitAll([.. _running]);

        protected override void OnDestroy() => _client.Dispose();

        private async Task<Answer> Exchange(string address, HttpContent? content, float seconds)
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
            try
            {
                using HttpResponseMessage reply = content is null ? await _client.GetAsync(address, patience.Token) : await _client.PostAsync(address, content, patience.Token);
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
