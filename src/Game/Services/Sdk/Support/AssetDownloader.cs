/*
 * Queues web requests and runs them one at a time, handing each answer to whoever asked. Download
 * either joins a task already queued for the address or appends a new one and, if no routine is
 * running, starts FetchAll. That routine takes tasks from the front of taskList, retries failures,
 * and passes a good answer to Deliver, which has Unpack turn it into text or a cached file before
 * the callbacks run. taskList and isRunning are the shared state: a task stays listed while it is
 * being fetched, so late askers can still join it.
 */
using System.Text;
using Engine;
using Quillmere;

namespace CorvellSDK;

/// <summary>Fetches one address after the other. Who asks for one that is waiting already shares its answer; after a failure nobody is called.</summary>
public sealed class AssetDownloader : Singleton<AssetDownloader>
{
    private const int LargestAnswer = 8 * 1024 * 1024;

    private readonly List<DownloadTask> taskList = [];
    private bool isRunning;

    /// <param name="delay">Kept for the caller's sake; it delays nothing.</param>
    /// <param name="callback">Gets the text.</param>
    public void DownloadContent(string url, float delay, int retry, Action<string> callback) => Download(true, url, delay, retry, false, callback);

    /// <param name="callback">Gets the path of the cached file.</param>
    public void DownloadFile(string url, float delay, int retry, Action<string> callback) => Download(false, url, delay, retry, false, callback);

    /// <inheritdoc cref="DownloadFile"/>
    public void DownloadFileDisableCache(string url, float delay, int retry, Action<string> callback) => Download(false, url, delay, retry, true, callback);

    public void Download(bool isContent, string url, float delay, int retry, bool disableCache, Action<string> callback)
    {
        // The address alone decides the match, so a joining request adds only its callback; the
        // retry count of the first one stays in force.
        if (taskList.Find(task => task.url == url) is { } waiting)
        {
            waiting.Callbacks.Add(callback);
            return;
        }
        taskList.Add(new DownloadTask(url, isContent, delay, retry, disableCache, [callback]));
        if (!isRunning)
            Run(FetchAll());
    }

    public bool IsTaskExisted(string hashKey) => taskList.Exists(task => task.hashKey == hashKey);

    public static bool IsAssetCached(string url) => File.Exists(CacheFile(url));

    /// <summary>Empty if it was never fetched.</summary>
    public static string GetCachedAssetFilePath(string url) => IsAssetCached(url) ? CacheFile(url) : "";

    public static string DataAsText(byte[]? data) => Encoding.UTF8.GetString(data ?? []);

    /// <summary>
    /// The name is a hash of the whole address, so the same file under another query or folder gets
    /// a cache entry of its own.
    /// </summary>
    private static string CacheFile(string url) => Path.Combine(App.DataFolder, CorvellUtils.Md5Sum(url));

    private static void Deliver(DownloadTask task, byte[] data)
    {
        // Null means that the file could not be written. The callbacks are then not called, just
        // as after a failed request.
        if (Unpack(task, data) is not { } answer)
            return;
        foreach (Action<string> callback in task.Callbacks)
        {
            // Caught for each callback separately, so that one that throws neither keeps the
            // others from their answer nor ends the routine with isRunning still set.
            try
            {
                callback(answer);
            }
            catch (Exception error)
            {
                Log.Error(error, nameof(AssetDownloader));
            }
        }
    }

    private static string? Unpack(DownloadTask task, byte[] data)
    {
        if (task.isContent)
            return DataAsText(data);
        try
        {
            // CreateFile writes beside the target and then moves it, so IsAssetCached does not
            // find a half-written file under the final name.
            CorvellUtils.CreateFile(CacheFile(task.url), data);
            return CacheFile(task.url);
        }
        catch (Exception error)
        {
            Log.Warn($"A download cannot be kept: {error.Message}");
            return null;
        }
    }

    private IEnumerator<Wait> FetchAll()
    {
        isRunning = true;
        while (taskList is [DownloadTask task, ..])
        {
            WebRequest request;
            int retries = task.retry;
            // The first request is not counted as a retry. With retry = 1, a failure lowers
            // retries from 1 to 0 and asks again; a second failure finds 0 and leaves the loop,
            // which makes two requests at most.
            do
            {
                request = WebRequest.Get(task.url, LargestAnswer);
                yield return Wait.Until(() => request.IsDone);
            }
            while (request.Error.Length > 0 && retries-- > 0);
            // Taken out first, so that a callback may ask for the same address again.
            taskList.RemoveAt(0);
            if (request.Error.Length == 0)
                Deliver(task, request.Bytes);
            else
                CorvellUtils.Log($"A download has failed: {request.Error}");
        }
        // Requests made by callbacks are picked up by the loop above, because isRunning is still
        // true then. Nothing is awaited between finding the list empty and this line.
        isRunning = false;
    }

    private sealed record DownloadTask(string url, bool isContent, float delay, int retry, bool disableCache, List<Action<string>> Callbacks)
    {
        public string hashKey => CorvellUtils.Md5Sum(url);
    }
}
