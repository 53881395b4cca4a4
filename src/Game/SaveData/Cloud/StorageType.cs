namespace Quillmere;

/// <summary>Why a copy of the island is sent to the server. The names stand in the table "CloudSaveSwitch".</summary>
public enum StorageType
{
    None = 0,
    LevelUp = 1,
    FogCleared = 2,

    /// <summary>The player was away for a while.</summary>
    Offline = 3,

    /// <summary>The player asked for it.</summary>
    Force = 4,

    /// <summary>The player bought something.</summary>
    Offer = 5,
}
