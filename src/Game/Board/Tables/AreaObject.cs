using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Areas", or of an event island's fogs: land that lies under fog until the player clears it.</summary>
public sealed record AreaObject
{
    /// <summary>Where the badge stands.</summary>
    public PositionObject Center { get; init; }

    /// <summary>The lowest level of the player at which it can be cleared.</summary>
    public int Level { get; init; }

    /// <summary>The quest that opens an island.</summary>
    [Row("Quest")]
    public string Quest { get; init; } = "";

    /// <summary>The character that the player must have.</summary>
    [Piece]
    public string Piece { get; init; } = "";

    /// <summary>What stands there when the fog is cleared.</summary>
    [Piece]
    public OrderedDictionary<string, IReadOnlyList<PositionObject>> Pieces { get; init; } = [];

    public IReadOnlyList<PositionObject> Positions { get; init; } = [];

    [Currency]
    public CurrencyObject? Price { get; init; }

    [Currency]
    public CurrencyObject? Reward { get; init; }

    /// <summary>Event islands only: false for land that is open from the beginning.</summary>
    public bool IsActive { get; init; }

    /// <summary>Event islands only: the piece whose discovery unlocks the area stands first.</summary>
    [Piece]
    public IReadOnlyList<string> Locks { get; init; } = [];

    public string Uid { get; init; } = "";

    /// <summary>A ring of obstacles closes off some of its cells; they stay enclosed until a path is cut to them.</summary>
    public bool isActivePurpleFog { get; init; }

    /// <summary>The product of the store that buys an island.</summary>
    [Product]
    public string PurchaseKey { get; init; } = "";

    /// <summary>The area that must be clear before this one can be cleared.</summary>
    [Row("Areas")]
    public string PreviousFog { get; init; } = "";
}
