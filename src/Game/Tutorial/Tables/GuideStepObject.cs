using System.Numerics;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "GuideStep": a step of the first lessons.</summary>
public sealed record GuideStepObject
{
    public int Id { get; init; }

    public int Group { get; init; }

    /// <summary>Pieces that are laid out when the step begins.</summary>
    [Piece]
    public IReadOnlyList<string> PieceList { get; init; } = [];

    /// <summary>The cell where the pointing hand sets out; 0, 0: no hand.</summary>
    public Vector2 HandStartPos { get; init; }

    public Vector2 HandEndPos { get; init; }

    [Row("Quest")]
    public string QuestId { get; init; } = "";

    /// <summary>Parts of the main screen that can be seen from now on.</summary>
    public IReadOnlyList<string> ShowModule { get; init; } = [];

    [Piece]
    public PieceIdObject? PieceId { get; init; }

    [Template]
    public string PopupName { get; init; } = "";

    [TextKey]
    public string Content { get; init; } = "";

    /// <summary>Pieces, areas, quests or scenes; any of them ends the step.</summary>
    public IReadOnlyList<string> CompleteCondition { get; init; } = [];

    /// <summary>The step lasts until it is completed. The lesson itself switches this off then.</summary>
    public bool isWaiting { get; set; }

    /// <summary>The map stands still, and only the piece under the hand can be taken.</summary>
    public bool isLockMap { get; init; }

    public IReadOnlyList<Vector2> MaskTile { get; init; } = [];

    public IReadOnlyList<Vector2> TileLight { get; init; } = [];
}
