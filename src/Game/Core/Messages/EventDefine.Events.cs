/*
 * Declares the signals for timed events, their tokens and the festival limit. Only TOKEN_UPDATED,
 * EVENTTYPE and EVENTREMAINDATE carry a value; the others tell just that something happened, so a
 * listener has to fetch the current state itself.
 */
using Engine;

namespace CorvellGame;

/// <content>Events that come and go with the calendar.</content>
public static partial class EventDefine
{
    public static readonly Message COLLECT_FIRE_FLY = new("collect_fire_fly");
    /// <summary>
    /// The type is written with its namespace because Quillmere is not imported here.
    /// </summary>
    public static readonly Message<Quillmere.RushDataSave> TOKEN_UPDATED = new("token_updated");
    /// <summary>
    /// This one and the next two have the same type, so the compiler does not notice if a sender
    /// and a listener pick different ones.
    /// </summary>
    public static readonly Message TOKEN_ICON_UPDATED = new("token_icon_updated");
    public static readonly Message TOKEN_ICON_UPDATED_ACTIVITY = new("token_icon_updated_activity");
    public static readonly Message TOKEN_ICON_UPDATED_EVENT = new("token_icon_updated_event");
    public static readonly Message SEASON_TOKEN_UPDATED = new("season_token_updated");
    public static readonly Message FESTIVAL_LIMIT_STATE_UPDATE = new("festival_limit_state_update");
    public static readonly Message RESET_FESTIVAL_LIMIT_DATA = new("reset_festival_limit_data");
    public static readonly Message FIREFLY_DATA_RESET = new("firefly_data_reset");
    public static readonly Message RELOAD_ACTIVITY_RUSH_CONFIG = new("reload_activity_rush_config");
    public static readonly Message RELOAD_EVENT_RUSH_CONFIG = new("reload_event_rush_config");
    public static readonly Message<string> EVENTTYPE = new("EventType");
    public static readonly Message<string> EVENTREMAINDATE = new("EventRemainDate");

    /// <summary>Nobody sends this one and the next.</summary>
    public static readonly Message TOKEN_ACTIVITY_ON = new("token_activity_on");

    public static readonly Message EVENT_TUTORIAL_ON_CONFIG = new("event_tutorial_on_config");
}
