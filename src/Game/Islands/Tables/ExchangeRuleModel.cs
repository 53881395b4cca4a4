using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbexchangerule": all swaps that the hosts of an event island offer.</summary>
public sealed record ExchangeRuleModel
{
    public int Id { get; init; }

    public string Name { get; init; } = "";

    public IReadOnlyList<Rule> Rules { get; init; } = [];
}

/// <summary>A swap: what a host wants and what he gives for it.</summary>
public sealed record Rule
{
    private const int MostPieces = 99;

    public string RuleId { get; init; } = "";

    /// <summary>"CharacterA" or "CharacterB".</summary>
    public string RuleType { get; init; } = "";

    public IReadOnlyList<RuleObject> Needs { get; init; } = [];

    public IReadOnlyList<RuleObject> Result { get; init; } = [];

    /// <summary>It gives a piece that can be merged up to the wanted one, or another of that chain.</summary>
    public bool Feeds(string wanted, PieceTypesManager types) => types.GetPieceTypeByObid(wanted) is { } chain
        && Result.Any(piece => types.GetPieceTypeByObid(piece.Uid) is { } given && (given.categoryId, given.typeId) == (chain.categoryId, chain.typeId));

    /// <summary>It takes one or two kinds of known pieces, and gives one or two.</summary>
    public bool IsSound(Predicate<string> isKnown) => Array.TrueForAll([Needs, Result], pieces =>
        pieces is [_] or [_, _] && pieces.DistinctBy(piece => piece.Uid).Count() == pieces.Count && pieces.All(piece => piece.Amount is > 0 and <= MostPieces && isKnown(piece.Uid)));
}

public sealed record RuleObject
{
    [Piece]
    public string Uid { get; init; } = "";

    public int Amount { get; init; }
}
