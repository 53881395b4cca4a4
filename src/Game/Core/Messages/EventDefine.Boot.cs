/*
 * Declares shared messages through which remote settings reach the code that uses them, so that
 * sender and listener need to agree only on a field here. Listeners turn the text into values
 * themselves. They have to test for the empty text first, because ToInt, ToFloat and ToBool in
 * Extension throw on it.
 */
using Engine;

namespace CorvellGame;

/// <content>Entries of the remote configuration. Each message carries the entry's raw text, empty if it is missing.</content>
public static partial class EventDefine
{
    public static readonly Message<string> VERSION_UPDATE = new("VERSION_UPDATE");
    public static readonly Message<string> AD_CONFIG = new("ad_config");
    public static readonly Message<string> INSERT_AD_CONFIG = new("insert_ad_config");
    public static readonly Message<string> NOTIFICATION_CONFIG = new("notification_config");
    public static readonly Message<string> OFFER_SWITCH = new("offer_switch");
    public static readonly Message<string> CLOUD_SAVE_SWITCH = new("cloud_save_switch");
    public static readonly Message<string> FESTIVAL_LIMIT_ADDITION_ON = new("festival_limit_addition_on");
    public static readonly Message<string> EVENT_CONFIG = new("event_config");
    public static readonly Message<string> FIREBASE_REQUEST_DONE = new("firebase_request_done");
    public static readonly Message<string> FIREFLY_CONFIG = new("firefly_config");
    /// <summary>
    /// The text drops part of the field's name, so a search for "season_event_config" does not lead
    /// here.
    /// </summary>
    public static readonly Message<string> SEASON_EVENT_CONFIG = new("sea_event_config");

    /// <summary>Always 0.</summary>
    public static readonly Message<long> REFRESH_ENERGY_LOTTERY = new("refresh_energy_lottery");

    /// <summary>Nobody sends it.</summary>
    public static readonly Message GA_READY = new("ga_ready");
}
