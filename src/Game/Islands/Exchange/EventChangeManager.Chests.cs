using Quillmere.Tables;

namespace Quillmere;

/// <content>The prize chests of the event islands.</content>
public sealed partial class EventChangeManager
{
    internal List<EventChestSpecialModel> PrizeChests { get => field ??= GameTables.EventChestSpecial.Rows(); set; }

    /// <summary>Those of the island that is shown.</summary>
    public IReadOnlyList<EventSpecialChestModel> CurrentChests => GetChestList(GameManager.Instance.currentLandName)?.EventChests ?? [];

    /// <summary>Null for an island without prize chests.</summary>
    public EventChestSpecialModel? GetChestList(string eventName) => PrizeChests.Find(island => island.Name == eventName);

    /// <summary>What a prize chest of the island that is shown pays; null for any other piece.</summary>
    public OrderedDictionary<string, int>? GetChestRewards(string obid) => CurrentChests.FirstOrDefault(chest => chest.Itemid == obid) is { } row
        ? new(row.ChestRewardList.AggregateBy(reward => reward.Item, 0, (sum, reward) => sum + reward.Num))
        : null;
}
