/*
 * Gives the islands of events messages of their own beside those of the main island.
 * LAND_FOG_CLEARED and LAND_PIECE_CREATED are other objects with other texts than FOG_CLEARED and
 * PIECE_CREATED, so code that cares about both places has to listen to both. Pieces travel here as
 * PieceData, where PIECE_CREATED carries a MergeObject.
 */
using Engine;
using Quillmere;

namespace CorvellGame;

/// <content>Islands of events, and the way there and back.</content>
public static partial class EventDefine
{
    public static readonly Message SWAP_LAND = new("SWAP_LAND");
    public static readonly Message LAND_GAME_START = new("land_game_start");
    public static readonly Message LAND_GAME_LEAVE = new("land_game_leave");
    public static readonly Message UPDATE_PACKAGE_LIST = new("update_package_list");
    public static readonly Message<int> EVENT_ENERGY_UPDATED = new("event_energy_updated");
    /// <summary>
    /// Carries no time, unlike the message before it, which brings a number along.
    /// </summary>
    public static readonly Message EVENT_ENERGY_TIME_UPDATE = new("event_energy_time_update");
    public static readonly Message<string> LAND_FOG_CLEARED = new("land_fog_cleared");
    public static readonly Message<PieceData> LAND_PIECE_CREATED = new("land_piece_created");
    /// <summary>
    /// Has the same type as the next one, so mixing up the two still compiles.
    /// </summary>
    public static readonly Message<PieceData> LAND_ACTUAL_UNLOCK_PIECE = new("land_actual_unlock_piece");
    public static readonly Message<PieceData> EVENT_LAND_ACTUAL_UNLOCK_PIECE = new("event_land_actual_unlock_piece");
    /// <summary>
    /// Brings a string instead of the PieceData of the unlock messages above, so one handler cannot
    /// serve both kinds.
    /// </summary>
    public static readonly Message<string> LAND_NEW_PIECE_UNLOCKED = new("land_new_piece_unlocked");
    public static readonly Message<string> PIECEDISAPPEAR = new("PieceDisappear");
    public static readonly Message REFRESH_CHANGE = new("refresh_change");
    public static readonly Message<string> REFRESH_EVENT_PROGRESS = new("refresh_event_progress");
    public static readonly Message REFRESH_EVENT_CHANGE_PROGRESS = new("refresh_event_change_progress");
    public static readonly Message<string> REFRESH_EVENT_EXCHANGE_RULE_LIST = new("refresh_event_exchange_rule_list");
    public static readonly Message TRAVEL_REDPOINT = new("travel_redpoint");
    public static readonly Message ON_SHOW_TRAVEL_RED_TIPS = new("on_show_travel_red_tips");
}
