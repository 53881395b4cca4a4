using System.Text;
using Engine;

namespace Pelmor;

/// <content>Tells what is loaded and from where, for debugging.</content>
public sealed partial class Assets
{
    /// <summary>The file behind a path. A downloaded file wins over the one that came with the game.</summary>
    public static string GetAssetsPath(string path)
    {
        string fetched = Path.Combine(App.DataFolder, Bundles, path);
        return (File.Exists(fetched) ? fetched : Path.Combine(App.ContentFolder, path)).Replace('\\', '/');
    }

    /// <summary>All loaded assets, one a line.</summary>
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
