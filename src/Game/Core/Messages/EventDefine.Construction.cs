using Engine;
using Quillmere;

namespace CorvellGame;

/// <content>Buildings, castles and mines.</content>
public static partial class EventDefine
{
    /// <summary>A worker has finished a building.</summary>
    public static readonly Message<MergeObject> BUILDING_ACTIVE = new("Building_Active");

    public static readonly Message<Mine> USE_MINE = new("Use_Mine");
    public static readonly Message<Castle> USE_MONUMENT = new("Use_Monument");
    public static readonly Message<Castle> USE_CASTLE = new("use_castle");
}
