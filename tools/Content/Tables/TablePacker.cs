using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Engine.Assets;
using Pelmor;

namespace Quillmere.Content.Tables;

/// <summary>
/// Enciphers the tables and lays them into bundles: one for those that the game reads at its start, one for each event
/// island, and one for the saves that the debug panel can load. Then it writes the manifest that tells where each of them lies.
/// </summary>
internal static class TablePacker
{
    private const string StartBundle = "tables.bundle";
    private const string SaveBundle = "saves.bundle";
    private const int KeyLength = 30;

    private static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <param name="sourceFolder">The folder "content" of the checkout.</param>
    /// <param name="outFolder">The content folder of the game.</param>
    /// <param name="ownKey">The key of a published game; null: that of the settings.</param>
    public static void Pack(string sourceFolder, string outFolder, string? ownKey)
    {
        OrderedDictionary<string, string> settings = Json.Read<OrderedDictionary<string, string>>(File.ReadAllText(Path.Combine(sourceFolder, Settings.FileName)));
        string key = ownKey ?? settings.GetValueOrDefault(nameof(Settings.TableKey), "");
        settings[nameof(Settings.TableKey)] = key;
        if (key.Length != KeyLength || !key.All(char.IsAsciiLetterOrDigit))
            throw new ContentException($"content/{Settings.FileName}(1,1): error: The key of the tables has {KeyLength} letters and digits.");

        string tables = Path.Combine(sourceFolder, Checkout.TableFolder);
        TableAsset[] assets =
        [
            .. Directory.EnumerateFiles(tables, "*.json", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(tables, file).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)
                .Select(path => Encipher(tables, path, key)),
            // Saves are somebody's, and stay out of a published game.
            .. Directory.EnumerateFiles(tables, "*.bin.bytes").Where(_ => ownKey is null).Order(StringComparer.Ordinal)
                .Select(file => new TableAsset(Assets.Tables, Path.GetFileName(file), SaveBundle, File.ReadAllBytes(file))),
        ];
        if (assets.CountBy(asset => (asset.Bundle, asset.Name)).FirstOrDefault(count => count.Value > 1) is { Value: > 0 } twice)
            throw new ContentException($"content/{Checkout.TableFolder}(1,1): error: There are several tables \"{twice.Key.Name}\" in one bundle. Give them different names.");

        string bundles = Directory.CreateDirectory(Path.Combine(outFolder, Assets.Bundles)).FullName;
        SortedDictionary<string, byte[]> files = new(StringComparer.Ordinal);
        foreach (IGrouping<string, TableAsset> bundle in assets.GroupBy(asset => asset.Bundle))
            files.Add(bundle.Key, AssetBundle.Write([.. bundle.Select(asset => KeyValuePair.Create(asset.Name, asset.Content))]));
        PackedFile.Replace(
        [
            .. files.Select(file => (Path.Combine(bundles, file.Key), file.Value)),
            (Path.Combine(bundles, Assets.Versions), Encoding.UTF8.GetBytes(Json.Write(Describe(assets, files)))),
            (Path.Combine(outFolder, Settings.FileName), Encoding.UTF8.GetBytes(Json.Write(settings))),
        ]);
        foreach (string old in Directory.EnumerateFiles(bundles).Where(file => Path.GetFileName(file) is var name && name != Assets.Versions && !files.ContainsKey(name)))
            File.Delete(old);
    }

    /// <param name="tables">The folder of all tables.</param>
    /// <param name="path">The table's file, relative to that folder.</param>
    private static TableAsset Encipher(string tables, string path, string key)
    {
        string folder = Path.GetDirectoryName(path) ?? "";
        bool isIsland = folder.Length > 0 && File.Exists(Path.Combine(tables, folder, folder + ".json"));
        return new TableAsset(
            folder.Length > 0 ? $"{Assets.Tables}/{folder}" : Assets.Tables,
            Path.GetFileName(path) + ".bytes",
            isIsland ? folder + ".bundle" : StartBundle,
            Xxtea.Encrypt(Squeeze(Path.Combine(tables, path), path), key));
    }

    /// <summary>Without spaces and line ends, so that they make no difference to the game's files.</summary>
    private static byte[] Squeeze(string file, string path)
    {
        try
        {
            using var table = JsonDocument.Parse(File.ReadAllText(file));
            using var memory = new MemoryStream();
            using (var writer = new Utf8JsonWriter(memory, Compact))
                table.WriteTo(writer);
            return memory.ToArray();
        }
        catch (JsonException error)
        {
            throw new ContentException($"content/{Checkout.TableFolder}/{path}({error.LineNumber + 1},{error.BytePositionInLine + 1}): error: This is no JSON: {error.Message}", error);
        }
    }

    private static Versions Describe(TableAsset[] assets, SortedDictionary<string, byte[]> files)
    {
        List<string> folders = [.. assets.Select(asset => asset.Folder).Distinct().Order(StringComparer.Ordinal)];
        List<string> names = [.. files.Keys];
        return new Versions
        {
            ver = typeof(TablePacker).Assembly.GetName().Version?.ToString(3) ?? "", // The build gives every program the game's version.
            dirs = folders,
            assets = [.. assets.Select(asset => new AssetRef { name = asset.Name, bundle = names.IndexOf(asset.Bundle), dir = folders.IndexOf(asset.Folder) })],
            bundles =
            [
                .. files.Select((file, i) => new BundleRef
                {
                    name = file.Key,
                    len = file.Value.Length,
                    hash = Convert.ToHexStringLower(SHA256.HashData(file.Value)),
                    crc = Utility.GetCRC32Hash(file.Value),
                    id = i,
                    location = BundleRef.InBuild,
                }),
            ],
        };
    }

    /// <param name="Folder">As the manifest calls it.</param>
    /// <param name="Bundle">The file that it lies in.</param>
    /// <param name="Content">Enciphered, but for saves.</param>
    private sealed record TableAsset(string Folder, string Name, string Bundle, byte[] Content);
}
