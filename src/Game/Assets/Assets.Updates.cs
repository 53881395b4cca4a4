using System.Text;
using System.Text.Json;
using CorvellGame;
using CorvellSDK;
using Engine;
using Engine.Assets;
using Quillmere;

namespace Pelmor;

/// <content>
/// Newer tables from a server. Each file lies in a folder that is named by its checksum, so an update never touches the files
/// of the one in use. Its manifest is written last, and counts from the next start on.
/// </content>
public sealed partial class Assets
{
    private const int LargestManifest = 4 * 1024 * 1024;

    /// <summary>How often the game was started with an update since the island last stood.</summary>
    private const string KStarts = "version_starts";

    private const int MostStarts = 3;

    /// <summary>What a server offers, while its files are being fetched.</summary>
    private Versions? _offered;

    private NetworkMonitor? _monitor;

    /// <summary>For what is still being fetched, and for the manifest of an update.</summary>
    public static string CacheFolder => Path.Combine(App.DataFolder, "Cache");

    public VerifyBy verifyBy { get; set; } = VerifyBy.CRC;

    /// <summary>Fetches everything in place of single patches.</summary>
    public bool updateAll { get; set; }

    /// <summary>The patches that a game wants before it begins.</summary>
    public List<string> patches4Init { get; } = [];

    /// <summary>The folder of the newer tables, ends with a slash.</summary>
    public string downloadURL
    {
        get => field.Length > 0 ? field : Quillmere.Settings.DownloadServer;
        set;
    } = "";

    /// <summary>The folder below it for this kind of computer.</summary>
    public string platform { get; set; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "OSX" : "Linux";

    /// <summary>The server has something newer, and not all of it is here.</summary>
    public bool HasOffer => _offered is not null;

    /// <summary>An update is whole, and waits for the next start.</summary>
    public bool HasUpdate { get; private set; }

    /// <summary>The queues that are not done.</summary>
    public List<Downloader> Downloaders { get; } = [];

    /// <summary>How the network is; tests have one that comes and goes.</summary>
    internal Func<NetworkReachability>? Network { get; set; }

    private static string UpdateFile => Path.Combine(CacheFolder, Versions);

    /// <summary>Asks the server for its manifest. It changes nothing yet.</summary>
    /// <param name="completed">Gets the error; an empty text after a success, also if the server has nothing newer.</param>
    public void DownloadVersions(Action<string> completed)
    {
        string url = GetDownloadURL(Versions);
        Say("DownloadVersions:" + url);
        Run(Ask());

        IEnumerator<Wait> Ask()
        {
            WebRequest request = WebRequest.Get(url, LargestManifest);
            yield return Wait.Until(() => request.IsDone);
            _offered = null;
            string error = request.Error.Length > 0 ? request.Error : Consider(request.Bytes);
            if (error.Length > 0)
                Log.Warn($"The server's manifest is of no use: {error}");
            completed(error);
        }
    }

    /// <summary>Queues the new files of some patches.</summary>
    /// <param name="patches">Their names.</param>
    /// <param name="handler">Has to be started. Null if nothing is new.</param>
    public bool DownloadAll(IReadOnlyCollection<string> patches, out Downloader? handler)
    {
        if (updateAll)
            return DownloadAll(out handler);
        Versions wanted = _offered ?? currentVersions;
        IEnumerable<BundleRef> files = patches.Where(patch => Preferences.Get(patch) != wanted.ver).SelectMany(wanted.GetFiles).DistinctBy(bundle => bundle.name);
        return Queue(files, out handler, () =>
        {
            foreach (string patch in patches)
                Preferences.Set(patch, wanted.ver);
        });
    }

    /// <summary>Queues all new files.</summary>
    /// <param name="handler">As above.</param>
    public bool DownloadAll(out Downloader? handler) => Queue((_offered ?? currentVersions).bundles, out handler, static () => { });

    public void Pause()
    {
        _monitor?.Pause();
        Downloaders.ForEach(queue => queue.Pause());
    }

    public void UnPause()
    {
        _monitor?.UnPause();
        Downloaders.ForEach(queue => queue.UnPause());
    }

    /// <summary>Gives the update up that the game has started with, because something in it cannot be read.</summary>
    /// <returns>False if the game runs as it was packed, or if the next start would find the update again.</returns>
    public bool DropUpdate(string reason)
    {
        if (!IsInitialized || currentVersions == buildinVersions)
            return false;
        Log.Error($"The update {currentVersions.ver} is dropped: {reason}");
        DeleteUpdate();
        return !File.Exists(UpdateFile) || Preferences.Flush();
    }

    internal string GetDownloadURL(string fileName) => $"{downloadURL}{platform}/{fileName}";

    protected override void OnDestroy() => Downloaders.ForEach(queue => queue.Clear());

    private static Versions LoadVersions(string filename)
    {
        try
        {
            return File.Exists(filename) ? Json.Read<Versions>(File.ReadAllText(filename)) : new Versions();
        }
        catch (Exception error)
        {
            Log.Error($"{filename} cannot be read: {error.Message}");
            return new Versions();
        }
    }

    /// <summary>Remembers what a server offers if it is newer than what is in use.</summary>
    /// <returns>What is wrong with it.</returns>
    private string Consider(byte[] manifest)
    {
        try
        {
            Versions offered = Json.Read<Versions>(Encoding.UTF8.GetString(manifest));
            if (offered.FindFault() is { Length: > 0 } fault)
                return $"it {fault}.";
            if (IsNewer(offered.ver, currentVersions.ver))
                _offered = offered;
            else
                Log.Info($"The server's tables have the version {offered.ver}, which is no newer than {currentVersions.ver}.");
            return "";
        }
        catch (JsonException)
        {
            return "it is no JSON.";
        }
    }

    private bool Queue(IEnumerable<BundleRef> bundles, out Downloader? handler, Action finished)
    {
        handler = null;
        foreach (BundleRef bundle in bundles.Where(IsNew))
            (handler ??= new Downloader()).AddDownload(GetDownloadURL(bundle.name), GetUpdateFolder(bundle) + bundle.name, bundle.crc, bundle.len);
        if (handler is null)
        {
            Adopt();
            return false;
        }
        handler.onFinished = finished + Adopt;
        Downloaders.Add(handler);
        return true;
    }

    /// <summary>It came neither with the game nor from a server.</summary>
    private bool IsNew(BundleRef bundle)
    {
        string file = GetUpdateFolder(bundle) + bundle.name;
        return !buildinVersions.Contains(bundle) && !(File.Exists(file) && Utility.IsSame(Preferences.Get(file), bundle.crc));
    }

    private string GetUpdateFolder(BundleRef bundle) => $"{updatePath}{bundle.crc.ToLowerInvariant()}/";

    /// <summary>Lets the offered tables count from the next start on, if all of their files are there.</summary>
    private void Adopt()
    {
        if (_offered is not { } offered || offered.bundles.Exists(IsNew))
            return;
        try
        {
            CorvellUtils.CreateFile(UpdateFile, Encoding.UTF8.GetBytes(Json.Write(offered)));
        }
        catch (Exception error)
        {
            Log.Error($"The update cannot be kept: {error.Message}");
            return;
        }
        Preferences.Set(KVersions, offered.ver);
        (_offered, HasUpdate) = (null, true);
        DeleteUnused([.. offered.bundles.Concat(currentVersions.bundles).Select(GetUpdateFolder)]);
    }

    /// <summary>Removes what older updates have left.</summary>
    private void DeleteUnused(HashSet<string> used)
    {
        try
        {
            foreach (string folder in Directory.Exists(updatePath) ? Directory.GetDirectories(updatePath) : [])
            {
                if (!used.Contains(folder + "/"))
                    Directory.Delete(folder, recursive: true);
            }
        }
        catch (Exception error)
        {
            Log.Warn($"Files of an old update were left behind: {error.Message}");
        }
    }

    /// <summary>The manifest of an update that is whole and newer than the game; null if there is none. Any other is dropped.</summary>
    private Versions? FindUpdate()
    {
        if (!File.Exists(UpdateFile))
            return null;
        Versions update = LoadVersions(UpdateFile);
        // The file of one that was dropped may still be there, because it could not be deleted.
        bool isInstalled = IsNewer(Preferences.Get(KVersions), buildinVersions.ver);
        if (isInstalled && IsNewer(update.ver, buildinVersions.ver))
        {
            string fault = update.FindFault();
            // Tables can also make the game hang, and then nothing is left that could notice it.
            if (fault.Length == 0 && Preferences.GetInt(KStarts) >= MostStarts)
                fault = $"has not brought the island in {MostStarts} starts";
            if (fault.Length == 0 && update.bundles.Find(bundle => !buildinVersions.Contains(bundle) && !IsWhole(bundle)) is { } torn)
                fault = $"has a damaged file {torn.name}";
            if (fault.Length == 0)
            {
                Preferences.Set(KStarts, Preferences.GetInt(KStarts) + 1);
                Listen(EventDefine.GAME_START, static () => Preferences.Delete(KStarts));
                return update;
            }
            Log.Error($"The update {update.ver} is dropped: it {fault}.");
        }
        DeleteUpdate();
        return null;
    }

    private bool IsWhole(BundleRef bundle)
    {
        try
        {
            return bundle.Holds(File.ReadAllBytes(GetUpdateFolder(bundle) + bundle.name));
        }
        catch (Exception error)
        {
            Log.Warn($"{bundle.name} cannot be read: {error.Message}");
            return false;
        }
    }

    private void DeleteUpdate()
    {
        try
        {
            if (File.Exists(UpdateFile))
                File.Delete(UpdateFile);
            if (Directory.Exists(updatePath))
                Directory.Delete(updatePath, recursive: true);
        }
        catch (Exception error)
        {
            Log.Warn($"Files of an update were left behind: {error.Message}");
        }
        Preferences.Set(KVersions, buildinVersions.ver);
        Preferences.Delete(KStarts);
    }

    private void UpdateDownloads()
    {
        if (Downloaders.Count == 0)
            return;
        _monitor ??= new NetworkMonitor(Network ?? ReadNetwork) { onReachabilityChanged = OnReachablityChanged };
        _monitor.Update();
        for (int i = 0; i < Downloaders.Count; i++)
        {
            Downloaders[i].Update();
            if (!Downloaders[i].isDone)
                continue;
            Say($"RemoveDownloader:{i}");
            Downloaders.RemoveAt(i--);
        }
        if (Downloaders.Count == 0)
            _monitor = null;
    }

    private NetworkReachability ReadNetwork() =>
        WebRequest.IsReachable(downloadURL) ? NetworkReachability.ReachableViaLocalAreaNetwork : NetworkReachability.NotReachable;

    /// <summary>Transfers do not survive a change of the network, so they are begun again where they were.</summary>
    private void OnReachablityChanged(NetworkReachability reachability)
    {
        Downloaders.ForEach(queue => queue.Pause());
        if (reachability != NetworkReachability.NotReachable)
            Downloaders.ForEach(queue => queue.UnPause());
    }
}
