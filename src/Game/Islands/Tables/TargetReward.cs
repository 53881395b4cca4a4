using Quillmere.Tables;

namespace Quillmere;

/// <summary>So many of one thing; the currencies have names of their own here.</summary>
public sealed record TargetReward
{
    [Piece(Also = "coin|crystal|energy")]
    public string Item { get; init; } = "";

    public int Num { get; init; }
}
