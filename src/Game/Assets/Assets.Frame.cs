/*
 * Moves loads and unloads along once a frame, through lists that requests pass from one to the
 * next. An asset request stays in LoadingAssets until its Update returns false; then it goes to
 * LoadedAssets, or is released if it failed. Once unreferenced, it is unloaded by way of
 * UnusedAssets. Bundles go from ToloadBundles to LoadingBundles, and leave through UnusedBundles
 * when they are done and unreferenced. AssetRequests and BundleRequests let later loads share a
 * request, so an unloaded one is taken out of them.
 */
using Engine;

namespace Pelmor;

/// <content>The work of each frame: finished requests are reported, and unreferenced assets are unloaded.</content>
public sealed partial class Assets
{
    /// <summary>So many bundles are read at the same time.</summary>
    private const int MAX_BUNDLES_PERFRAME = 10;

    private bool updateUnusedAssetsNow;

    /// <summary>Lets go of unused assets in every frame, not only after <see cref="RemoveUnusedAssets"/>.</summary>
    public bool updateUnusedAssetsImmediate { get; set; }

    private Dictionary<string, AssetRequest> AssetRequests { get; } = [];

    private List<AssetRequest> LoadingAssets { get; } = [];

    private List<AssetRequest> LoadedAssets { get; } = [];

    private List<AssetRequest> UnusedAssets { get; } = [];

    private Dictionary<string, BundleRequest> BundleRequests { get; } = [];

    private List<BundleRequest> LoadingBundles { get; } = [];

    private List<BundleRequest> UnusedBundles { get; } = [];

    /// <summary>Bundles that are queued for loading.</summary>
    private List<BundleRequest> ToloadBundles { get; } = [];

    protected override void OnFrame()
    {
        UpdateDownloads();
        UpdateAssets();
        UpdateScenes();
        UpdateBundles();
    }

    private void UpdateAssets()
    {
        // Walked by index, because a handler of onAssetLoaded may load more assets and so append
        // to this list. Each removal steps i back, or the next request would be skipped.
        for (int i = 0; i < LoadingAssets.Count; i++)
        {
            AssetRequest request = LoadingAssets[i];
            if (request.Update())
                continue;
            LoadingAssets.RemoveAt(i--);
            if (request.error.Length > 0)
                DropFailed(request);
            else
                ReportLoaded(request);
        }

        if (updateUnusedAssetsNow || updateUnusedAssetsImmediate)
            CollectUnused();
        foreach (AssetRequest request in UnusedAssets)
        {
            onAssetUnloaded?.Invoke(request.url);
            AssetRequests.Remove(request.url);
            request.Unload();
            Say("UnloadAsset:" + request.url);
        }
        UnusedAssets.Clear();
    }

    private void ReportLoaded(AssetRequest request)
    {
        onAssetLoaded?.Invoke(request.url);
        // LoadAsset puts a known request into LoadingAssets again, so it can be reported more than
        // once, but must stand here only once.
        if (!LoadedAssets.Contains(request))
            LoadedAssets.Add(request);
    }

    private static void ReleaseFailed(AssetRequest request)
    {
        // Gives one reference back in place of the caller, which is why LoadSceneAsync checks
        // IsUnused before it releases the running scene.
        request.Release();
        Log.Error($"加载失败：{request.url}({request.error})");
    }

    private void DropFailed(AssetRequest request)
    {
        ReleaseFailed(request);
        if (request.IsUnused)
            UnusedAssets.Add(request);
    }

    private void CollectUnused()
    {
        for (int i = 0; i < LoadedAssets.Count; i++)
        {
            AssetRequest request = LoadedAssets[i];
            request.UpdateRequires();
            if (!request.IsUnused)
                continue;
            LoadedAssets.RemoveAt(i--);
            // A request that was loaded, asked for again and then failed is already here through
            // DropFailed. A second entry would unload it twice.
            if (!UnusedAssets.Contains(request))
                UnusedAssets.Add(request);
        }
        updateUnusedAssetsNow = false;
    }

    private void UpdateBundles()
    {
        StartWaitingBundles();
        for (int i = 0; i < LoadingBundles.Count; i++)
        {
            if (!LoadingBundles[i].Update())
                LoadingBundles.RemoveAt(i--);
        }
        foreach (BundleRequest request in BundleRequests.Values)
        {
            // An unreferenced bundle that is still loading is kept until it is done.
            if (request.isDone && request.IsUnused)
                UnusedBundles.Add(request);
        }
        foreach (BundleRequest request in UnusedBundles)
        {
            request.Unload();
            Say("UnloadBundle:" + request.url);
            BundleRequests.Remove(request.name);
        }
        UnusedBundles.Clear();
    }

    private void StartWaitingBundles()
    {
        // Takes from the front, as i is back at 0 after each removal. With 8 bundles loading and 5
        // unloaded ones queued, two start and three wait for a later frame.
        for (int i = 0; i < ToloadBundles.Count && LoadingBundles.Count < MAX_BUNDLES_PERFRAME; i++)
        {
            BundleRequest request = ToloadBundles[i];
            ToloadBundles.RemoveAt(i--);
            if (request.loadState is LoadState.Init)
            {
                Say($"Remove {request.name} from to load bundles by init state.");
                LoadingBundles.Add(request);
                request.Load();
            }
            else
            {
                // The bundle was loaded synchronously while it stood in the queue.
                Say($"Remove {request.name} from to load bundles by loaded state.");
            }
        }
    }
}
