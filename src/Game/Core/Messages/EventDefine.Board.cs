using Engine;
using Quillmere;

namespace CorvellGame;

/// <content>Merges, fog and touches on the main island.</content>
public static partial class EventDefine
{
    public static readonly Message MERGE = new("Merge");

    /// <summary>More than four pieces merge. Sent before the merge itself.</summary>
    public static readonly Message<int> SUPER_MERGE = new("Super_Merge");

    public static readonly Message MERGE_MANA = new("merge_mana");
    public static readonly Message<int> SUPER_MERGE_MANA = new("super_merge_mana");

    /// <summary>The id of the area.</summary>
    public static readonly Message<string> FOG_CLEARED = new("fog_cleared");

    public static readonly Message<int> MOVE_PIECE_FINISHED = new("move_piece_finished");
    public static readonly Message MAP_POINTER_DOWN = new("map_pointer_down");
    public static readonly Message RETURN_TO_START_POS = new("return_to_start_pos");

    /// <summary>Nobody sends it.</summary>
    public static readonly Message MAP_STOP_MOVING = new("map_stop_moving");

    /// <summary>What a merge made last, by the word for its kind: "Building", "Plant", "Resource" and so on.</summary>
    public const string PIECES_MERGED = "pieces_merged_{0}";

    public static Message<MergeObject> GetEvent(string format, string kind) =>
        new(string.Format(System.Globalization.CultureInfo.InvariantCulture, format, kind));
}
