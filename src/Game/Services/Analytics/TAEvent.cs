using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellGame;

/// <summary>How a property of the player changes, or what a global event does to the one before.</summary>
public enum TAEventType
{
    /// <summary>Set the first time and never again.</summary>
    ONCE = 0,
    ADD = 1,
    SET = 2,
}

/// <summary>Notes what happens in the game. Nothing leaves the player's computer: the notes are lines of a file in the data folder.</summary>
public static partial class TAEvent
{
    /// <summary>The key of the device's id in the preferences.</summary>
    public const string DeviceIdKey = "device_id";

    private static readonly Dictionary<string, object?> NoProperties = [];

    /// <summary>From here on a server's list may switch names off, and each event carries the state of the island.</summary>
    public static void Init()
    {
        SetUserId();
        LoadEventConfig(isUpdate: false);
        SendSimpleEvent("app_start");
        App.Paused.Listen(static () =>
        {
            SendSimpleEvent("app_pause");
            EventFile.Instance.Save();
        });
        App.Resumed.Listen(static () => SendSimpleEvent("app_return"));
        SendSimpleEvent(TA_Enable_Auto_Track);
        TADynamicData.Instance.IsRegistered = true;
    }

    public static void SetUserId()
    {
        AttributionEvents.SetCustomUser(GetDistinctId());
        SendDevdiceOnceEvent(NEW_DEVICE, new Dictionary<string, object?> { [DEVICE_ID] = GetDeviceId() });
        AttributionEvents.Send(AttributionEvents.AF_REAL_USER, "real_user", "1");
        FirebaseEvent.Instance.OnEvent(FirebaseEvent.FA_REAL_USER);
    }

    /// <param name="isUpdate">Fetches the list of names without asking whether the stored one is the newest.</param>
    public static void LoadEventConfig(bool isUpdate) => EventWhitelist.Instance.Load(isUpdate);

    public static bool IsEventEnabled(string key) => EventWhitelist.Instance.Allows(key);

    /// <param name="key">What happened.</param>
    /// <param name="prop">How, where, how much …; text and numbers.</param>
    public static void SendEvent(string key, IReadOnlyDictionary<string, object?> prop) => Track("event", key, prop);

    public static void SendSimpleEvent(string key) => SendEvent(key, NoProperties);

    /// <summary>Notes a property of the player.</summary>
    public static void SendUserProps(TAEventType type, string key, object val)
    {
        if (IsEventEnabled(key) && Enum.IsDefined(type) && (type != TAEventType.ONCE || IsFirst($"first_user_{key}")))
            EventFile.Instance.Write($"user {type}", key, new Dictionary<string, object?> { ["value"] = val });
    }

    /// <summary>Notes an event that counts once for this computer, or that adds to or replaces the last of its name.</summary>
    public static void SendGlobalEvent(TAEventType type, string key, IReadOnlyDictionary<string, object?> prop)
    {
        switch (type)
        {
            case TAEventType.ONCE when IsEventEnabled(key) && IsFirst($"first_event_{key}"):
                Track("first", key, prop);
                break;
            case TAEventType.ADD:
                Track("updatable", key, prop);
                break;
            case TAEventType.SET:
                Track("overwritable", key, prop);
                break;
        }
    }

    public static void SendDevdiceOnceEvent(string key, IReadOnlyDictionary<string, object?> prop) => SendGlobalEvent(TAEventType.ONCE, key, prop);

    public static void SendAdEvent(string key, string adType, string adName, string? situation)
    {
        var properties = new OrderedDictionary<string, object?> { [AD_TYPE] = adType, [AD_SOURCE] = adName };
        if (!string.IsNullOrEmpty(situation))
            properties[AD_SITUATION] = situation;
        SendEvent(key, properties);
    }

    /// <summary>Tells one computer from the next and says nothing else: a random text, made once.</summary>
    public static string GetDeviceId()
    {
        if (!Preferences.Has(DeviceIdKey))
            Preferences.Set(DeviceIdKey, Guid.NewGuid().ToString("N"));
        return Preferences.Get(DeviceIdKey);
    }

    public static string GetDistinctId() => GetDeviceId();

    /// <param name="mark">The preference that remembers it.</param>
    private static bool IsFirst(string mark)
    {
        if (Preferences.Has(mark))
            return false;
        Preferences.Set(mark, 1);
        return true;
    }

    private static void Track(string kind, string key, IReadOnlyDictionary<string, object?> prop)
    {
        if (IsEventEnabled(key))
            EventFile.Instance.Write(kind, key, prop, TADynamicData.Instance is { IsRegistered: true } state ? state.GetDynamicSuperProperties() : null);
    }
}
