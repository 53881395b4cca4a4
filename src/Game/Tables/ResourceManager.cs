using System.Text;
using System.Text.Json;
using Engine.Assets;
using Pelmor;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Reads the game's tables. It keeps none of them: each belongs to the manager that asked for it.</summary>
public sealed partial class ResourceManager : Singleton<ResourceManager>
{
    private const string TableEnding = ".json.bytes";

    private bool _isReadAhead;

    /// <summary>What the handles in <see cref="GameTables"/> read their rows with.</summary>
    internal static T LoadTable<T>(Table table)
    {
        string text = LoadXxteaJson(table.Name);
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException error)
        {
            throw new BrokenAssetException(table.Name, $"{error.Path}: {error.Message}", error);
        }
    }

    /// <summary>The plain text of a table.</summary>
    public static string LoadXxteaJson(string name) => Decipher(name, LoadEnciphered(name), Assets.DecodeKey);

    public void Init() => ReadAhead();

    /// <summary>
    /// Parses every table once on other cores and throws the result away. The first row of each class is slow, because
    /// its reader is built and compiled then; this takes that time off the start of the game.
    /// </summary>
    public void ReadAhead()
    {
        if (_isReadAhead)
            return;
        _isReadAhead = true;
        string key = Assets.DecodeKey;
        (Table Table, byte[] Enciphered)[] tables = [.. GameTables.All.Select(table => (table, LoadEnciphered(table.Name)))];
        // If a table is broken, its manager will say so.
        Task.Run(() => Parallel.ForEach(tables, entry => entry.Table.Parse(Decipher(entry.Table.Name, entry.Enciphered, key))));
    }

    private static byte[] LoadEnciphered(string name) => LoadBytes(name, TableEnding);

    private static byte[] LoadBytes(string name, string ending)
    {
        Assets assets = Assets.Instance;
        if (!assets.IsInitialized)
            assets.Initialize(error => ThrowIfAny(Assets.Versions, error));

        AssetRequest request = assets.LoadAsset(name + ending, typeof(TextAsset));
        return request.asset is TextAsset file
            ? file.bytes
            : throw new BrokenAssetException((request as BundleAssetRequest)?.assetBundleName ?? name, request.error.Length > 0 ? request.error : $"holds no \"{name}\"");
    }

    private static string Decipher(string name, byte[] enciphered, string key) =>
        Encoding.UTF8.GetString(Xxtea.Decrypt(enciphered, key) ?? throw new BrokenAssetException(name, "was enciphered with another key, or is damaged"));

    private static void ThrowIfAny(string asset, string error)
    {
        if (error.Length > 0)
            throw new BrokenAssetException(asset, error);
    }
}
