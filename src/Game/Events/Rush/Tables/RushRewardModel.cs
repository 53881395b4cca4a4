using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbrushreward": the tokens that pieces pay at an event.</summary>
public sealed record RushRewardModel
{
    /// <summary>An event, or "EventIsland" for all event islands together.</summary>
    public string Name { get; init; } = "";

    public IReadOnlyList<CreateReward> CreateRewardList { get; init; } = [];
}

public sealed record CreateReward
{
    [Piece(Also = "Event_CH(5|10)_Token", Families = true)]
    public string Uid { get; init; } = "";

    public string Currency { get; init; } = "";

    public int Amount { get; init; }
}
