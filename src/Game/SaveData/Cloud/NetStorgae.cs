using System.Net.Http.Headers;
using System.Text.Json;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// Speaks with the server that keeps a copy of each island. All operations are routines; each ends with one call of
/// <c>success</c> or <c>fail</c>. The account's id is the only key to the copy, so never log it.
/// </summary>
public sealed class NetStorgae : Singleton<NetStorgae>
{
    /// <summary>The server has no copy of this account.</summary>
    public const int NoCopy = 13010;

    private const string Nonsense = "The server's answer cannot be read.";

    /// <summary>The server; empty: there is none. The remote configuration may name another at any time.</summary>
    public static string GetUrl() => FirebaseManager.Instance.GetConfig(FireBaseDefine.RemoteConfigSaveServer, Settings.SaveServer);

    /// <summary>The address of the compensations for one computer; empty: there is none.</summary>
    public static string GetUserCompensateUrl(string deviceId)
    {
        string folder = FirebaseManager.Instance.GetConfig(FireBaseDefine.RemoteConfigCompensationServer, "");
        if (folder.Length == 0)
            folder = Settings.CompensationServer;
        return folder.Length == 0 ? "" : $"{folder}{Uri.EscapeDataString(deviceId)}.json";
    }

    /// <summary>Sends a file, as it is now, with a few figures about the island.</summary>
    public IEnumerator<Wait> PutFile(string filePath, OrderedDictionary<string, string> customData, Action success, Action<string> fail)
    {
        if (!File.Exists(filePath))
        {
            fail("filePath not exit");
            yield break;
        }
        byte[] content;
        try
        {
            content = File.ReadAllBytes(filePath);
        }
        catch (Exception error)
        {
            fail(error.Message);
            yield break;
        }
        var file = new ByteArrayContent(content);
        file.Headers.ContentType = new MediaTypeHeaderValue("application/octet-stream");
        var form = new MultipartFormDataContent
        {
            { file, "file", Path.GetFileName(filePath) },
            { new StringContent(DataUser.Instance.GetFacebookUserId()), "uid" },
            { new StringContent(Json.Write(customData)), "custommetadata" },
            { new StringContent("uoload"), "method" },
        };
        WebRequest request = WebRequest.Post(GetUrl(), form);
        yield return Wait.Until(() => request.IsDone);
        // A server may take a copy without a word.
        bool isTaken = request.Error.Length == 0 && request.Text.Length == 0;
        if (isTaken || Read(request, (error, _) => fail(error)) is not null)
            success();
    }

    /// <summary>Fetches the copy into a file.</summary>
    public IEnumerator<Wait> GetFile(string filePath, string backupPath, Action success, Action<string> fail)
    {
        WebRequest request = Ask("download", filePath);
        yield return Wait.Until(() => request.IsDone);
        if (Read(request, (error, _) => fail(error)) is { } reply)
            yield return Routine.Run(DownloadFile(reply.data, backupPath, success, fail));
    }

    /// <summary>Asks for the figures that were sent with the copy.</summary>
    /// <param name="filePath">The file as it was sent.</param>
    /// <param name="success">Gets them.</param>
    /// <param name="fail">Gets the error and its number, such as <see cref="NoCopy"/>.</param>
    public IEnumerator<Wait> GetMteaData(string filePath, Action<OrderedDictionary<string, string>> success, Action<string, int> fail)
    {
        WebRequest request = Ask("getmeta", filePath);
        yield return Wait.Until(() => request.IsDone);
        if (Read(request, fail) is not { } reply)
            yield break;
        if (Parse<OrderedDictionary<string, string>>(reply.data) is { } figures)
            success(figures);
        else
            fail(Nonsense, request.Status);
    }

    /// <summary>Deletes the copy.</summary>
    public IEnumerator<Wait> DeleteArchive(Action success, Action<string> fail)
    {
        WebRequest request = Ask("delete");
        yield return Wait.Until(() => request.IsDone);
        if (Read(request, (error, _) => fail(error)) is not null)
            success();
    }

    /// <summary>Fetches any file.</summary>
    public IEnumerator<Wait> DownloadFile(string url, string backupPath, Action success, Action<string> fail)
    {
        WebRequest request = WebRequest.Get(url);
        yield return Wait.Until(() => request.IsDone);
        string error = request.Error.Length > 0 ? request.Error : Write(backupPath, request.Bytes);
        if (error.Length > 0)
            fail(error);
        else
            success();
    }

    /// <summary>Fetches a text.</summary>
    public IEnumerator<Wait> DownloadFile(string url, Action<string> success, Action<string> fail)
    {
        WebRequest request = WebRequest.Get(url);
        yield return Wait.Until(() => request.IsDone);
        if (request.Error.Length > 0)
            fail(request.Error);
        else
            success(request.Text);
    }

    /// <param name="method">What to do.</param>
    /// <param name="filePath">With which file; null: with all that the account has.</param>
    private static WebRequest Ask(string method, string? filePath = null) => WebRequest.Post(GetUrl(), new FormUrlEncodedContent(
    [
        new("uid", DataUser.Instance.GetFacebookUserId()),
        .. filePath is null ? Array.Empty<KeyValuePair<string, string>>() : [new("name", Path.GetFileName(filePath))],
        new("method", method),
    ]));

    /// <summary>The answer of a successful request. Otherwise calls <paramref name="fail"/> and returns null.</summary>
    private static StorageData? Read(WebRequest request, Action<string, int> fail)
    {
        if (request.Error.Length > 0)
            fail(request.Error, request.Status);
        else if (Parse<StorageData>(request.Text) is not { } reply)
            fail(Nonsense, request.Status);
        else if (reply.code != 0)
            fail(reply.msg, reply.code);
        else
            return reply;
        return null;
    }

    private static T? Parse<T>(string text)
        where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static string Write(string path, byte[] bytes)
    {
        try
        {
            File.WriteAllBytes(path, bytes);
            return "";
        }
        catch (Exception error)
        {
            return error.Message;
        }
    }

    /// <summary>What the server answers.</summary>
    public sealed class StorageData
    {
        public string data { get; set; } = "";

        public string msg { get; set; } = "";

        /// <summary>0: it went well.</summary>
        public int code { get; set; }
    }
}
