using System.Text;
using System.Text.Json;
using Engine.Assets;
using Pelmor;

namespace Quillmere;

/// <summary>Reads the game's tables. It keeps none of them: each belongs to the manager that asked for it.</summary>
public sealed class ResourceManager : Singleton<ResourceManager>
{
    private const string TableEnding = ".json.bytes";

    /// <summary>All rows of a table: a list of them, a map or a single one, as the table is built.</summary>
    public static T LoadTable<T>(string name)
    {
        string text = LoadXxteaJson(name);
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException error)
        {
            throw new BrokenAssetException(name, $"{error.Path}: {error.Message}", error);
        }
    }

    /// <summary>The plain text of a table.</summary>
    public static string LoadXxteaJson(string name)
    {
        Assets assets = Assets.Instance;
        if (!assets.IsInitialized)
            assets.Initialize(error => ThrowIfAny(Assets.Versions, error));

        AssetRequest request = assets.LoadAsset(name + TableEnding, typeof(TextAsset));
        if (request.asset is not TextAsset table)
            throw new BrokenAssetException((request as BundleAssetRequest)?.assetBundleName ?? name, request.error.Length > 0 ? request.error : $"holds no \"{name}\"");
        byte[] plain = Xxtea.Decrypt(table.bytes, Assets.DecodeKey)
            ?? throw new BrokenAssetException(name, "was enciphered with another key, or is damaged");
        return Encoding.UTF8.GetString(plain);
    }

    private static void ThrowIfAny(string asset, string error)
    {
        if (error.Length > 0)
            throw new BrokenAssetException(asset, error);
    }
}
