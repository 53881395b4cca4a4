using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows what the characters of an event island exchange, and what its areas pay.</summary>
public sealed partial class EventChangeManager : Singleton<EventChangeManager>
{
    private const int UsualFogReward = 10;

    internal List<EventFogRewardModel> FogRewards { get => field ??= GameTables.EventFogReward.Rows(); set; }

    /// <summary>The event energy for clearing an area. An island with a row of its own never falls back on the common one.</summary>
    public int GetEventFogClearReward(string fogUid)
    {
        RushDataSave slot = DataRush.Instance.EventSlot;
        EventFogRewardModel? row = !slot.HasEvent ? null
            : FogRewards.Find(island => island.Name == slot.currentRush) ?? FogRewards.Find(island => island.Name == DataRush.EventType);
        return row?.FogUnlockRewardList.FirstOrDefault(area => area.FogUid == fogUid)?.UnlockReward ?? UsualFogReward;
    }
}
