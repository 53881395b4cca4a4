using System.Text;
using Engine;

namespace Pelmor;

/// <summary>For those who want to know what is loaded, and where it came from.</summary>
public sealed partial class Assets
{
    /// <summary>The file behind a path: what was fetched goes before what came with the game.</summary>
    public static string GetAssetsPath(string path)
    {
        string fetched = Path.Combine(App.DataFolder, Bundles, path);
        return (File.Exists(fetched) ? fetched : Path.Combine(App.ContentFolder, path)).Replace('\\', '/');
    }

    /// <summary>All that is held, a line for each.</summary>
    public string DumpAssets()
    {
        var text = new StringBuilder();
        List<SceneAssetRequest> beside = _runningScene?.additives ?? [];
        text.Append("Scene:").AppendLine(_runningScene?.name);
        Add("Additive:", beside.Count, beside.Where(scene => !scene.IsUnused).Select(scene => scene.name));
        Add("Asset:", AssetRequests.Count, AssetRequests.Keys);
        Add("Bundle:", BundleRequests.Count, BundleRequests.Keys);
        return text.ToString();

        void Add(string what, int count, IEnumerable<string> names)
        {
            text.Append(what).Append(count).AppendLine();
            foreach (string name in names)
                text.Append('\t').AppendLine(name);
        }
    }
}
