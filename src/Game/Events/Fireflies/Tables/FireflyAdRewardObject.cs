using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "FireflyAdRewards": what the ad of a firefly may pay.</summary>
public sealed record FireflyAdRewardObject
{
    /// <summary>The place in the window, 1 to 3.</summary>
    public int Uid { get; init; }

    /// <summary>{0} is the letter of the current castle or of the next character.</summary>
    [Piece(Also = @"(NPC_)?\{0\}[1-9]")]
    public CurrencyObject? Reward { get; init; }

    [TextKey]
    public string Description { get; init; } = "";
}
