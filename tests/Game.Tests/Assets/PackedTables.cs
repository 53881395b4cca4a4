/*
 * Encrypts the given tables into one bundle, writes a manifest that lists them, and points the
 * asset manager's base path at the folder that holds both. Tests may then alter the manifest and
 * write it again, or touch the files directly. Disposing deletes the folder.
 */
using System.Text;
using Engine.Assets;
using Pelmor;
using Quillmere;

namespace Game.Tests.Assets;

/// <summary>A few tables, packed into a folder of a test's own. The game that runs on this thread reads from there.</summary>
internal sealed class PackedTables : IDisposable
{
    private const string Bundle = "tables.bundle";

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmere-tables-").FullName;

    public PackedTables(params IEnumerable<(string Name, string Text)> tables)
        : this(Pelmor.Assets.DecodeKey, tables)
    {
    }

    /// <summary>
    /// A key other than the game's own yields tables that the game cannot decrypt.
    /// </summary>
    public PackedTables(string key, params IEnumerable<(string Name, string Text)> tables)
    {
        // A table "Constants" becomes the asset "Constants.json.bytes". The bundle and the
        // manifest both take their names from this array, so they agree.
        KeyValuePair<string, byte[]>[] assets = [.. tables.Select(table => KeyValuePair.Create(table.Name + ".json.bytes", Xxtea.Encrypt(Encoding.UTF8.GetBytes(table.Text), key)))];
        File.WriteAllBytes(BundleFile, AssetBundle.Write(assets));
        Manifest = new Versions
        {
            ver = "1.2.0",
            dirs = ["Tables"],
            assets = [.. assets.Select(asset => new AssetRef { name = asset.Key })],
            bundles = [new BundleRef { name = Bundle, location = 1 }],
        };
        WriteManifest();
        // The slash is needed because file names are appended to this path as plain text.
        Pelmor.Assets.Instance.basePath = _folder + "/";
    }

    public string BundleFile => Path.Combine(_folder, Bundle);

    public string ManifestFile => Path.Combine(_folder, "versions.bundle");

    public Versions Manifest { get; }

    /// <summary>After a change of the <see cref="Manifest"/>.</summary>
    public void WriteManifest() => File.WriteAllText(ManifestFile, Json.Write(Manifest));

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
