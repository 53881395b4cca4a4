using Engine;
using Quillmere;

namespace CorvellGame;

/// <content>Buildings, castles and mines.</content>
public static partial class EventDefine
{
    /// <summary>A worker has finished a building.</summary>
    public static readonly Message<MergeObject> BUILDING_ACTIVE = new("Building_Active");

    /// <summary>The red workers on the board, whenever one of them or the number of free workers has changed.</summary>
    public static readonly Message<List<UIPiece>> RED_WORKER_FINISHED_TIP = new("red_worker_finished_tip");

    public static readonly Message<Mine> USE_MINE = new("Use_Mine");
    public static readonly Message<Castle> USE_MONUMENT = new("Use_Monument");
    public static readonly Message<Castle> USE_CASTLE = new("use_castle");
}
