using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere;

/// <content>The steps of the running events, and the tokens that each piece pays.</content>
public sealed partial class RushManager
{
    private OrderedDictionary<string, List<RushObject>> eventRushObjs { get; set; } = [];
    private OrderedDictionary<string, List<RushObject>> activityRushObjs { get; set; } = [];
    private List<RushRewardModel> rushRewardObjs { get; set; } = [];

    /// <summary>Reads the table that each slot's event began with.</summary>
    public void LoadRushData()
    {
        eventRushObjs = TableOf(Slots.EventSlot);
        activityRushObjs = TableOf(Slots.MainSlot);
    }

    public void LoadRushRewardData() => rushRewardObjs = GameTables.RushReward.Rows();

    public void ReLoadEventRushData() => eventRushObjs = Reload(Slots.EventSlot, DataUser.Instance.GetNewEventRushOnline(), "rush_event");

    public void ReLoadActivityRushData() => activityRushObjs = Reload(Slots.MainSlot, DataUser.Instance.GetNewActivityRushOnline(), "rush_activity");

    /// <summary>The steps of the main slot's event; null if it has none.</summary>
    public List<RushObject>? GetCurrActivityData() => Slots.MainSlot.HasEvent ? activityRushObjs.GetValueOrDefault(Slots.MainSlot.currentRush) : null;

    /// <summary>The steps of the event slot's island, or those that all islands share; null if it has none.</summary>
    public List<RushObject>? GetCurrEventData() =>
        Slots.EventSlot.HasEvent ? eventRushObjs.GetValueOrDefault(Slots.EventSlot.currentRush) ?? eventRushObjs.GetValueOrDefault(DataRush.EventType) : null;

    /// <summary>A slot with its steps. A free one has none.</summary>
    public RushTrack TrackOf(RushDataSave slot) => new(slot, (slot.IsMain ? GetCurrActivityData() : GetCurrEventData()) ?? []);

    public RushObject? GetStepRushData(int step, RushDataSave slot) => TrackOf(slot).Steps.FirstOrDefault(row => row.Step == step);

    /// <summary>The tokens that a piece pays at the event of the island that is shown.</summary>
    public int GetToken(string obid)
    {
        RushDataSave slot = Slots.GetRushData(DataRush.ActivityType);
        if (slot.IsMain)
            return GetRushRewardData(obid)?.Amount ?? 0;
        return RewardsOf(slot.currentRush).Concat(RewardsOf(DataRush.EventType))
            .FirstOrDefault(reward => PieceManager.Instance.GetObidByTemplateObid(reward.Uid) == obid)?.Amount ?? 0;
    }

    /// <summary>What a piece pays at the rush of the main island; null: nothing.</summary>
    public CreateReward? GetRushRewardData(string obid) => RewardsOf(Slots.MainSlot.currentRush).FirstOrDefault(reward => reward.Uid == obid);

    private static OrderedDictionary<string, List<RushObject>> Reload(RushDataSave slot, bool isCurrent, string report)
    {
        if (!isCurrent)
            slot.dataJson = "";
        OrderedDictionary<string, List<RushObject>> table = TableOf(slot);
        Slots.Save();
        TAEvent.SendEvent(report, new Dictionary<string, object?> { ["type"] = slot.dataJson.Contains("CH1_GN", StringComparison.Ordinal) ? "building_chest" : "common" });
        return table;
    }

    /// <summary>The table whose text the slot keeps. If that has no sound steps for its event, the slot gets the shipped one.</summary>
    private static OrderedDictionary<string, List<RushObject>> TableOf(RushDataSave slot)
    {
        if (!slot.HasEvent)
            return [];
        GroupedTable<RushObject> shipped = slot.IsMain ? GameTables.RushActivity : GameTables.RushEvent;
        string shippedText = ResourceManager.LoadXxteaJson(shipped.Name);
        if (!string.IsNullOrWhiteSpace(slot.dataJson) && slot.dataJson != shippedText)
        {
            if (Read(slot, out string mistake) is { } table)
                return table;
            Log.Warn($"The steps of \"{slot.currentRush}\" are taken from \"{shipped.Name}\", because the table that came with it cannot be used: {mistake}");
        }
        slot.dataJson = shippedText;
        return shipped.Rows();
    }

    private static OrderedDictionary<string, List<RushObject>>? Read(RushDataSave slot, out string mistake)
    {
        try
        {
            var table = Json.Read<OrderedDictionary<string, List<RushObject>>>(slot.dataJson);
            mistake = table.GetValueOrDefault(slot.currentRush) is { } steps ? RushCheck.MistakeOfRemote(steps) : "It lacks this event.";
            return mistake.Length == 0 ? table : null;
        }
        catch (Exception error)
        {
            mistake = error.Message;
            return null;
        }
    }

    private IReadOnlyList<CreateReward> RewardsOf(string name) => rushRewardObjs.Find(row => row.Name == name)?.CreateRewardList ?? [];
}
