using System.Text.Json;
using Engine.Assets;

namespace CorvellSDK;

/// <summary>The advert library's records, as JSON in the preferences. They are no part of the island and its copies.</summary>
public static class GameSaveData
{
    public static void DefaultSave(string name, object data)
    {
        if (!global::GameSaveData.Instance.IsLocked)
            Preferences.SetRecord(name, data);
    }

    /// <summary>It is on the disk when this returns.</summary>
    public static void Save(string name, object data)
    {
        DefaultSave(name, data);
        Preferences.Flush();
    }

    /// <summary>Null if there is none. For one that cannot be read, the last good copy steps in.</summary>
    /// <param name="isSound">Refuses a record that was read and makes no sense.</param>
    public static T? Load<T>(string name, Func<T, bool>? isSound = null)
    {
        if (GetData(name).Length == 0)
            return default;
        foreach (string text in new[] { GetData(name), Preferences.GetGood(name) })
        {
            try
            {
                if (Json.Read<T>(text) is var record && (isSound?.Invoke(record) ?? true))
                    return record;
            }
            catch (JsonException error)
            {
                CorvellUtils.Log($"{name} load data exp: {error.Message}");
            }
        }
        return default;
    }

    public static string GetData(string name) => Preferences.Get(name);

    public static bool Exist(string name) => Preferences.Has(name);
}
