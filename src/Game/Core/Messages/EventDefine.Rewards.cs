using Engine;

namespace CorvellGame;

/// <content>The codex.</content>
public static partial class EventDefine
{
    /// <summary>The id of a piece that was never seen before.</summary>
    public static readonly Message<string> NEW_PIECE_UNLOCKED = new("new_piece_unlocked");

    public static readonly Message COLLECTION_REDPOINT = new("Collection_RedPoint");

    /// <summary>Nobody sends it.</summary>
    public static readonly Message CURRENCY_FLY_ANIMATE = new("Currency_Fly_Animate");
}
