using Engine;
using Engine.Assets;

namespace Pelmor;

/// <summary>
/// Loads assets from bundles and keeps them as long as they are referenced. Each load takes a reference, which the
/// matching unload gives back.
/// </summary>
public sealed partial class Assets : Singleton<Assets>
{
    /// <summary>The folder of bundles and manifest, below the content folder.</summary>
    public const string Bundles = "Bundles";

    /// <summary>The manifest.</summary>
    public const string Versions = "versions.bundle";

    /// <summary>The folder under which the manifest has the tables.</summary>
    public const string Tables = "Tables";

    private const string KVersions = "version";
    private const string TAG = "[Assets]";

    private static readonly string[] WebStarts = ["http://", "https://", "file://", "ftp://", "jar:file://"];

    /// <summary>The key with which the tables are enciphered. Never log it.</summary>
    public static string DecodeKey => Quillmere.Settings.TableKey;

    /// <summary>Where to look for an asset that the manifest does not know by its bare path.</summary>
    public List<string> searchPaths { get; } = [Tables];

    /// <summary>Takes what lies in no bundle from <see cref="assetLoader"/>, and the manifest from <see cref="versionsLoader"/>.</summary>
    public bool development { get; set; }

    public Func<string, Type, object?>? assetLoader { get; set; }

    public Func<Versions>? versionsLoader { get; set; }

    /// <summary>Called with the address of each asset that is loaded.</summary>
    public Action<string>? onAssetLoaded { get; set; }

    public Action<string>? onAssetUnloaded { get; set; }

    /// <summary>Logs each load and unload.</summary>
    public bool loggable { get; set; }

    /// <summary>The folder of the bundles that came with the game.</summary>
    public string basePath
    {
        get => field.Length > 0 ? field : Path.Combine(App.ContentFolder, Bundles) + "/";
        set;
    } = "";

    /// <summary>The folder of what was downloaded; below it each bundle has a folder that is named by its checksum.</summary>
    public string updatePath
    {
        get => field.Length > 0 ? field : Path.Combine(App.DataFolder, Bundles) + "/";
        set;
    } = "";

    /// <summary>The manifest that came with the game.</summary>
    public Versions buildinVersions { get; private set; } = new();

    /// <summary>The manifest in use.</summary>
    public Versions currentVersions { get; private set; } = new();

    /// <summary>The manifest has been read.</summary>
    public bool IsInitialized { get; private set; }

    private Dictionary<string, string> AssetToBundles { get; } = [];

    private Dictionary<string, List<string>> BundleToChildren { get; } = [];

    private List<string> ActiveVariants { get; } = [];

    /// <summary>Reads the manifest.</summary>
    /// <param name="completed">Gets the error; an empty text after a success.</param>
    public void Initialize(Action<string> completed)
    {
        if (development)
        {
            if (versionsLoader is not null)
            {
                ReloadVersions(versionsLoader());
                completed("");
            }
            return;
        }

        bool isNewInstallation;
        try
        {
            buildinVersions = Json.Read<Versions>(File.ReadAllText(GetLocalURL(Versions)));
            isNewInstallation = IsNewer(buildinVersions.ver, Preferences.Get(KVersions));
            ReloadVersions((isNewInstallation ? null : FindUpdate()) ?? buildinVersions);
        }
        catch (Exception error)
        {
            completed($"{Versions}: {error.Message}");
            return;
        }
        completed("");
        // What was fetched for an older version is out of date.
        if (isNewInstallation)
            DeleteUpdate();
    }

    /// <summary>Loads at once: the request is done when this returns, but for one from the web. Takes a reference.</summary>
    public AssetRequest LoadAsset(string path, Type type) => LoadAsset(path, type, isAsync: false);

    /// <summary>Loads in the background. Takes a reference.</summary>
    public AssetRequest LoadAssetAsync(string path, Type type) => LoadAsset(path, type, isAsync: true);

    public void UnloadAsset(AssetRequest request) => request.Release();

    /// <summary>Unloads all unreferenced assets in the next frame.</summary>
    public void RemoveUnusedAssets() => updateUnusedAssetsNow = true;

    /// <summary>The keys of all assets.</summary>
    public IReadOnlyCollection<string> GetAllAssetPaths() => AssetToBundles.Keys;

    /// <summary>Loads at once. Takes a reference.</summary>
    internal BundleRequest LoadBundle(string name) => LoadBundle(name, isAsync: false);

    /// <summary>Queues a bundle for loading in the background. Takes a reference.</summary>
    internal BundleRequest LoadBundleAsync(string name) => LoadBundle(name, isAsync: true);

    /// <summary>The bundles that a bundle needs.</summary>
    internal IReadOnlyList<string> GetChildren(string bundle) => BundleToChildren.GetValueOrDefault(bundle) ?? [];

    private static bool IsWeb(string path) => WebStarts.Any(start => path.StartsWith(start, StringComparison.Ordinal));

    private AssetRequest LoadAsset(string path, Type type, bool isAsync)
    {
        (string key, string bundle) = IsWeb(path) ? (path, "") : GetSearchPath(path);
        if (AssetRequests.TryGetValue(key, out AssetRequest? request))
        {
            if (!isAsync)
                request.LoadImmediate();
            if (!LoadingAssets.Contains(request))
                LoadingAssets.Add(request);
        }
        else
        {
            request = (bundle.Length > 0, isAsync) switch
            {
                (true, true) => new BundleAssetAsyncRequest(bundle) { name = key, url = key, assetType = type },
                (true, false) => new BundleAssetRequest(bundle) { name = key, url = key, assetType = type },
                _ when IsWeb(key) => new WebAssetRequest { name = key, url = key, assetType = type },
                _ => new AssetRequest { name = key, url = key, assetType = type },
            };
            Say("LoadAsset:" + key);
            AssetRequests.Add(key, request);
            LoadingAssets.Add(request);
            request.Load();
        }
        request.Retain();
        return request;
    }

    private BundleRequest LoadBundle(string name, bool isAsync)
    {
        name = RemapVariantName(name);
        if (BundleRequests.TryGetValue(name, out BundleRequest? request))
        {
            if (!isAsync)
                request.LoadImmediate();
        }
        else
        {
            string url = GetDataPath(name) + name;
            request = IsWeb(url) ? new WebBundleRequest { name = name, url = url }
                : isAsync ? new BundleAsyncRequest { name = name, url = url }
                : new BundleRequest { name = name, url = url };
            BundleRequests.Add(name, request);
            if (request is BundleAsyncRequest or WebBundleRequest)
            {
                ToloadBundles.Add(request);
            }
            else
            {
                Say("LoadBundle: " + url);
                LoadingBundles.Add(request);
                request.Load();
            }
        }
        request.Retain();
        return request;
    }

    private void ReloadVersions(Versions versions)
    {
        BundleToChildren.Clear();
        foreach (BundleRef bundle in versions.bundles)
            BundleToChildren[bundle.name] = [.. bundle.children.Select(child => versions.bundles[child].name)];
        AssetToBundles.Clear();
        foreach (AssetRef asset in versions.assets)
            AssetToBundles[$"{versions.dirs[asset.dir]}/{asset.name}"] = versions.bundles.ElementAtOrDefault(asset.bundle)?.name ?? "";
        ActiveVariants.Clear();
        ActiveVariants.AddRange(versions.activeVariants);
        currentVersions = versions;
        IsInitialized = true;

        Say(TAG + "Initialize");
        Say($"Development:{development}");
        Say($"Platform:{platform}");
        Say($"UpdatePath:{updatePath}");
        Say($"DownloadURL:{downloadURL}");
        Say($"UpdateUnusedAssetsImmediate:{updateUnusedAssetsImmediate}");
        Say($"Version:{versions.ver}");
    }

    /// <summary>An absent part ranks below any other: 1.2 is older than 1.2.0. What cannot be read is older than everything.</summary>
    private static bool IsNewer(string version, string other) =>
        Version.TryParse(version, out Version? now) && (!Version.TryParse(other, out Version? before) || now > before);

    private (string Key, string Bundle) GetSearchPath(string path)
    {
        if (AssetToBundles.TryGetValue(path, out string? bundle))
            return (path, bundle);
        foreach (string folder in searchPaths)
        {
            string whole = $"{folder}/{path}";
            if (development && File.Exists(whole))
                return (whole, "");
            if (AssetToBundles.TryGetValue(whole, out bundle))
                return (whole, bundle);
        }
        return (path, "");
    }

    /// <summary>A file of the game's own. It is read without a protocol on every system.</summary>
    private string GetLocalURL(string fileName) => basePath + fileName;

    /// <summary>The folder of a bundle. One that an update has changed comes from the server if its file has gone.</summary>
    private string GetDataPath(string name)
    {
        if (currentVersions == buildinVersions || currentVersions.GetBundle(name) is not { } bundle)
            return basePath;
        if (File.Exists(GetUpdateFolder(bundle) + name))
            return GetUpdateFolder(bundle);
        return buildinVersions.GetBundle(name)?.EqualsWithContent(bundle) == false ? GetDownloadURL("") : basePath;
    }

    /// <summary>Of several variants of a bundle, the one whose variant stands first among the active ones.</summary>
    private string RemapVariantName(string name)
    {
        const int Absent = int.MaxValue - 1;

        string wanted = name.Split('.')[0];
        string? best = null;
        int bestRank = int.MaxValue;
        foreach (string candidate in ActiveVariants)
        {
            if (candidate.Split('.') is not [string bundle, string variant, ..] || bundle != wanted)
                continue;
            int rank = ActiveVariants.IndexOf(variant) is >= 0 and int place ? place : Absent;
            if (rank < bestRank)
                (best, bestRank) = (candidate, rank);
        }
        if (bestRank == Absent)
            Log.Warn("Ambiguous asset bundle variant chosen because there was no matching active variant: " + best);
        return best ?? name;
    }

    private void Say(string what)
    {
        if (loggable)
            Log.Info(what);
    }
}
