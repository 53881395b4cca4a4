using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Orders": a recipe.</summary>
public sealed record GameOrderObject
{
    /// <summary>The recipe, and the dish that it makes.</summary>
    [Piece]
    public string Uid { get; init; } = "";

    /// <summary>Seconds of cooking.</summary>
    public float Delay { get; init; }

    /// <summary>Ingredients.</summary>
    [Piece]
    public IReadOnlyList<CurrencyObject> Prices { get; init; } = [];

    /// <summary>What is inside the dish.</summary>
    [Piece]
    public IReadOnlyList<CurrencyObject> Rewards { get; init; } = [];
}
