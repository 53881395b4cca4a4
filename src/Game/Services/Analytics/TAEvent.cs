using Engine.Assets;

namespace CorvellGame;

/// <summary>How a property of the player changes.</summary>
public enum TAEventType
{
    /// <summary>Set the first time and never again.</summary>
    ONCE = 0,
    ADD = 1,
    SET = 2,
}

/// <summary>Notes what happens in the game. Nothing leaves the player's computer: the notes are lines of a file in the data folder.</summary>
public static class TAEvent
{
    public const string USER_COIN = "user_coin";
    public const string USER_COIN_COST = "user_coin_cost";
    public const string USER_RUBY = "user_ruby";
    public const string USER_RUBY_COST = "user_ruby_cost";
    public const string USER_LEVEL = "user_level";
    public const string USER_EXP = "user_exp";
    public const string USER_ISLAND = "user_island";
    public const string COIN_COST = "coin_cost";
    public const string RUBY_COST = "ruby_cost";
    public const string ENERGY_COST = "energy_cost";
    public const string SETTING_PROCESS = "setting_process";
    public const string CLOUD_SAVE = "cloud_save";

    /// <summary>The key of the device's id in the preferences.</summary>
    public const string DeviceIdKey = "device_id";

    /// <param name="key">What happened.</param>
    /// <param name="prop">How, where, how much …; text and numbers.</param>
    public static void SendEvent(string key, IReadOnlyDictionary<string, object?> prop) => EventFile.Instance.Write("event", key, prop);

    public static void SendSimpleEvent(string key) => SendEvent(key, new Dictionary<string, object?>());

    /// <summary>Notes a property of the player.</summary>
    public static void SendUserProps(TAEventType type, string key, object val) =>
        EventFile.Instance.Write($"user {type}", key, new Dictionary<string, object?> { ["value"] = val });

    /// <summary>Tells one computer from the next and says nothing else: a random text, made once.</summary>
    public static string GetDeviceId()
    {
        if (!Preferences.Has(DeviceIdKey))
            Preferences.Set(DeviceIdKey, Guid.NewGuid().ToString("N"));
        return Preferences.Get(DeviceIdKey);
    }

    public static string GetDistinctId() => GetDeviceId();
}
