using Engine;
using Quillmere;

namespace CorvellGame;

/// <content>What pieces do and what is done to them.</content>
public static partial class EventDefine
{
    public static readonly Message USE_WORKER = new("Use_Worker");
    public static readonly Message PIECE_DESTROY = new("piece_destroy");
    public static readonly Message PLANT_RECOVER = new("Plant_Recover");
    public static readonly Message NPC_RECOVER = new("NPC_Recover");
    public static readonly Message CASTLE_ACTIVE = new("Castle_Active");
    public static readonly Message NEW_CHARACTER_UNLOCKED = new("New_Character_Unlocked");
    public static readonly Message COMPLETE_ORDER_REWARDED = new("Complete_Order_Rewarded");
    public static readonly Message<int> LAST_REMOVE_OBSTACLE_TIME = new("Last_Remove_Obstacle_Time");

    /// <summary>The amount is negative.</summary>
    public static readonly Message<Define.Currency, int> MAP_RESOURCE_DATA_EXCHANGE_01 = new("map_resource_data_exchange_01");

    /// <summary>A new piece that the player can use.</summary>
    public static readonly Message<UIPiece> MAP_RESOURCE_DATA_EXCHANGE_02 = new("map_resource_data_exchange_02");

    /// <summary>What merged, and how many: before the merge, a level higher and as they were.</summary>
    public static readonly Message<MergeObject, IReadOnlyList<int>> MAP_RESOURCE_DATA_MERGE = new("map_resource_data_merge");

    /// <summary>The id of the chest.</summary>
    public static readonly Message<string> MAP_RESOURCE_DATA_CHEST = new("map_resource_data_chest");

    /// <summary>The id of the magic that was used up.</summary>
    public static readonly Message<string> MAP_RESOURCE_DATA_MAGIC = new("map_resource_data_magic");

    /// <summary>Sent before the energy of a job is taken.</summary>
    public static readonly Message<GamingData.WorkerWorking> WORKER_WORKING_EVENT = new("worker_working_event");

    /// <summary>A piece stands on the board, new or loaded.</summary>
    public static readonly Message<MergeObject> PIECE_CREATED = new("piece_created");

    public static readonly Message<Character> CHARACTER_CREATED = new("character_created");

    /// <summary>The player can see and use a piece; the codex notes the first of each.</summary>
    public static readonly Message<MergeObject> ACTUAL_UNLOCK_PIECE = new("actual_unlock_piece");

    /// <summary>The player has tapped a dish or collected a currency. Other pieces send nothing.</summary>
    public static readonly Message<MergeObject> CLICK_MAP_PIECE = new("Click_Map_Piece");
    public static readonly Message<Chest> OPEN_CHEST = new("Open_Chest");

    /// <summary>An obstacle of the main island was cut for the last time.</summary>
    public static readonly Message<Obstacle> OBSTACLE_REMOVED = new("obstacle_removed");

    /// <summary>Carries an <see cref="Obstacle"/>, or an <see cref="ObstaclePieceData"/> on an event island.</summary>
    public static readonly Message<BaseObject> OBSTACLE_CLEARED = new("obstacle_cleared");

    /// <summary>A plant was harvested.</summary>
    public static readonly Message<Plant> COLLECTION_REWARDED = new("Collection_Rewarded");

    /// <summary>Nobody sends it.</summary>
    public static readonly Message PIECES_LOOT = new("pieces_loot");
}
