using System.Numerics;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "GuideStep": a step of the first lessons.</summary>
public sealed record GuideStepObject
{
    private const string PopupPrefix = "UIGuide";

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

    /// <summary>The step lasts until it is completed. It is switched off then, on the copy of the row that is played.</summary>
    public bool isWaiting { get; set; }

    /// <summary>The map stands still, and only the piece under the hand can be taken.</summary>
    public bool isLockMap { get; init; }

    public IReadOnlyList<Vector2> MaskTile { get; init; } = [];

    public IReadOnlyList<Vector2> TileLight { get; init; } = [];

    internal bool HasHand => HandStartPos != Vector2.Zero && HandEndPos != Vector2.Zero;

    /// <summary>The digit after "UIGuide" in the popup's name; -1 without a popup.</summary>
    internal int PopupKind => PopupName.IndexOf(PopupPrefix, StringComparison.Ordinal) is >= 0 and var at && at + PopupPrefix.Length < PopupName.Length ? PopupName[at + PopupPrefix.Length] - '0' : -1;

    /// <summary>Its popup takes the clicks and waits for one.</summary>
    internal bool IsCard => PopupKind == 2;

    /// <summary>The cell that a tile of this table means.</summary>
    internal static GridCell CellOf(Vector2 tile) => BoardGrid.ToCell(new PositionObject((int)tile.X, (int)tile.Y));

    /// <summary>Its middle in the world.</summary>
    internal static Vector2 PlaceOf(Vector2 tile) => BoardGrid.ToWorld(CellOf(tile));
}
