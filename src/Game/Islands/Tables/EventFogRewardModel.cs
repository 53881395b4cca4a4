namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbeventfogreward": the event energy for each area that is cleared.</summary>
public sealed record EventFogRewardModel
{
    public int Id { get; init; }

    /// <summary>An event island, or "EventIsland" for all that have no row.</summary>
    public string Name { get; init; } = "";

    public IReadOnlyList<FogUnLockReward> FogUnlockRewardList { get; init; } = [];
}

public sealed record FogUnLockReward
{
    public string FogUid { get; init; } = "";

    public int UnlockReward { get; init; }
}
