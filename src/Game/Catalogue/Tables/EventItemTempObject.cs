using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "EventItemTemp": a family of pieces that looks different at each event.</summary>
public sealed record EventItemTempObject
{
    /// <summary>The family, such as "Ev_B"; "Ev_B3" is then its third piece.</summary>
    public string Template { get; init; } = "";

    public IReadOnlyList<EventPieceObject> EventList { get; init; } = [];
}

/// <summary>The pieces that a family has at one event, in the order of their levels.</summary>
public sealed record EventPieceObject
{
    public string eventName { get; init; } = "";

    [Piece]
    public IReadOnlyList<string> PieceList { get; init; } = [];
}
