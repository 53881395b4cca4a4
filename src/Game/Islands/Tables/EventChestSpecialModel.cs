using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbeventchestspecial": the prize chests of an event island.</summary>
public sealed record EventChestSpecialModel
{
    public int Id { get; init; }

    public string Name { get; init; } = "";

    public IReadOnlyList<EventSpecialChestModel> EventChests { get; init; } = [];
}

public sealed record EventSpecialChestModel
{
    [Piece]
    public string Itemid { get; init; } = "";

    public IReadOnlyList<TargetReward> ChestRewardList { get; init; } = [];
}
